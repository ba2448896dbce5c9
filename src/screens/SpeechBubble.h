#pragma once

#include <cstdint>
#include <string>

#include "core/ObjectList.h"

// One text that waits for its turn in a bubble.
class BubbleText : public virtual Object {
public:
    explicit BubbleText(std::string text) : text(std::move(text)) {}

    std::string text;
    int showTicks = 20;
};

// Short texts shown one after another: above a head, or beside the player.
class SpeechBubble : public virtual Object {
public:
    void AddText(const std::string &text, int kind) {}  // Not built yet.
    void Clear() { texts.RemoveAllElements(); }

    ObjectList<Ref<BubbleText>> texts;
    Ref<BubbleText> currentText;
    int lastKind = 0;
    int emptyCountdown = 0;
};
