#pragma once

#include <string>

#include "core/Array.h"
#include "screens/SpeechBubble.h"

// Notices beside the player's character, which it follows. There are two.
class NoticeBubble : public virtual Object {
public:
    void AddNotice(const std::string &text, int kind);
    void StepFrame();
    void Paint(GraphicsContext &g) const;
    void Clear();

    // What the server or a window has to say, in the game screen's first bubble.
    static void ShowNotice(const std::string &text);

    static const Ref<NoticeBubble> noticeBubble, chatBubble;  // of the server, of other players

    // Who speaks to players of this race: small images, told by the server.
    static inline Array<Array<int>> faces;
    static int FaceOf(int race) { return faces.Has(race) && faces[race].Has(2) ? faces[race][2] : 0; }

    SpeechBubble speech;
    bool isShown = true;
    int speakerId = 0;

private:
    void FollowPlayer();

    static constexpr int hiddenY = -40;
    int x = 0, y = hiddenY, targetX = 0, targetY = hiddenY;
    int remainderX = 0, remainderY = 0;  // sixteenths of a pixel
    int side = 1;
    bool isLeaving = false;
};
