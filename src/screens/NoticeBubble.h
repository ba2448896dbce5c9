#pragma once

#include <string>

#include "screens/SpeechBubble.h"

class GraphicsContext;

// Notices beside the player's character. The game screen keeps two: the server's notices, other players'
// chat.
class NoticeBubble : public virtual Object {
public:
    static Ref<NoticeBubble> Instance();

    void AddNotice(const std::string &text, int kind) {}  // Not built yet.
    void Paint(GraphicsContext &g) {}                     // Not built yet.
    void Clear() { speech.Clear(); }
    void ResetOffsets() {}  // Not built yet.

    SpeechBubble speech;
    bool isShown = true;
    int speakerId = 0;
};
