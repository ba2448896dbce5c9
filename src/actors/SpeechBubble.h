#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "gfx/Box.h"

class Character;
class GraphicsContext;
struct MarkedFonts;

// One text that waits for its turn in a bubble. The game panel's lists are made of them too.
class BubbleText : public virtual Object {
public:
    explicit BubbleText(std::string text) : text(std::move(text)) {}

    std::string text;
    int showTicks = 20;        // steps
    bool isTimed = false;      // by the clock instead
    Ref<Character> character;  // who says it to everybody, or whom a row of a list is about
    bool isServerChat = false;
    bool isOnline = false;
};

// Short texts shown one after another: above a head, or beside the player.
class SpeechBubble : public virtual Object {
public:
    // As long as the text is; nothing at all, until others come; by the clock.
    enum Kind { ByLength = 0, Silent = 1, Timed = 3 };
    void AddText(const std::string &text, int kind);
    void AddText(const Ref<BubbleText> &entry, int kind);
    void DropOldest(int count);
    void TakeBack(const std::string &beginning);  // what begins so isn't true any more
    void Clear();

    void StepFrame();
    void ShowNext();
    bool CountTime();  // a step of the current text: true once its time is over
    void BeginTimeAnew();

    // Above a point; with side 1 its tip comes from the left, with -1 from the right, with 0 it has none.
    void Paint(GraphicsContext &g, int x, int y, int side) const;

    ObjectList<Ref<BubbleText>> texts;
    Ref<BubbleText> currentText;
    int emptyCountdown = 0;

    Box box;                     // from the point; laid out for the current text
    int asideX = 0, asideY = 0;  // where something lies there

private:
    // What is said to everybody lets words to the player alone pass, and is the first to go when there is too
    // much. The end when none of it waits.
    int FirstWaitingForAll() const;
    void LayoutCurrentText();
    void LayoutNotice();
    void LayoutChat();
    void PaintNotice(GraphicsContext &g, int side) const;
    void PaintChat(GraphicsContext &g) const;
    void PaintLines(GraphicsContext &g, const MarkedFonts &fonts, int x, int y, int align) const;
    int MillisLeft() const;

    int lastKind = ByLength;
    int tick = 0;  // steps that the current text has been shown
    std::int64_t shownSince = 0;
    Array<std::string> lines;
};
