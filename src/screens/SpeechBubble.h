#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"

class GraphicsContext;
class Image;

// One text that waits for its turn in a bubble.
class BubbleText : public virtual Object {
public:
    explicit BubbleText(std::string text) : text(std::move(text)) {}

    std::string text;
    int showTicks = 20;  // steps
};

// Short texts shown one after another: above a head, or beside the player.
class SpeechBubble : public virtual Object {
public:
    enum Kind { ByLength = 0, Held = 1 };  // stays as long as it is, or until others come
    void AddText(const std::string &text, int kind);
    void StepFrame();
    void Paint(GraphicsContext &g, int x, int y, int side) const;  // 1: its tip is to the right
    void Clear();

    ObjectList<Ref<BubbleText>> texts;
    Ref<BubbleText> currentText;
    int tick = 0;  // steps that it has been shown
    int emptyCountdown = 0;
    static constexpr int wrapWidth = 100;
    Array<std::string> lines;  // of the current text

private:
    void LayoutCurrentText();

    int lastKind = ByLength;
    int boxX = 0, boxY = 0, boxWidth = 0, boxHeight = 0;
};
