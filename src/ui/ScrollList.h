#pragma once

#include <cstdint>
#include <functional>

#include "core/Array.h"
#include "core/Ref.h"
#include "gfx/Box.h"

// What a pointer step did to a list.
struct SmallRecord {
    bool isDragging = false;
    int index = -1;  // the item under a tap or a long press
    bool tapped = false;
};

// The scrolling behind every list, grid and long text that is dragged with a finger: eases, flings and tells
// taps from drags. It draws nothing: its owner moves its own painting by the shown offset.
class ScrollList : public virtual Object {
public:
    void SetUp(int newItemCount, int newItemSize, int x, int y, int width, int height, bool isVertical,
               int newColumns);
    void SetViewAndContent(const Array<int> &itemSizes, int x, int y, int width, int height, bool isVertical);
    void Reset();
    void ScrollToCentre(int position);

    void Update();              // once a step
    SmallRecord UpdateTouch();  // once a step while the list takes input
    void TurnWithWheel();       // UpdateTouch does so, too
    void ReadOn();              // a long text is moved by the arrows, too; once a step, with all the rest
    bool IsPulled() const;      // by a finger that has moved too far for a tap

    // ---- Rows that may be told anew while somebody reaches for one.

    struct Rows {
        int count;
        std::function<std::int64_t(int row)> subject;  // what it is about
        std::function<Box(int row)> place;             // where it is now, on the screen
    };
    struct Row {
        int place = -1;
        std::int64_t subject = 0;
    };
    // Once a step, instead of UpdateTouch: the row that was tapped; -1: none. A tap is for what lay there
    // when the finger came down, and where something else has just come to lie there is none.
    int TakeTap(const Rows &rows);

    // The same in parts, for who does more with a touch. And where the chosen row is by now; -1: it is gone.
    int TellRows(const Rows &rows, int chosen = -1);
    Row RowAt(int place) const;       // none: `place` is -1
    Row TouchedRow(int place) const;  // the same, when the finger has just come down there
    int Find(const Row &row) const;   // where it is now; -1: it is gone

    // Pixels; `shown` eases towards `target` and may pass the ends while dragging.
    int targetX = 0, targetY = 0, shownX = 0, shownY = 0;
    int maxX = 0, maxY = 0;
    int viewX = 0, viewY = 0, viewWidth = 0, viewHeight = 0;
    bool dragging = false;
    int selectedIndex = 0;  // -1: none
    int itemSize = 0, itemCount = 0, columns = 1;
    bool vertical = true;

    Box View() const { return {viewX, viewY, viewWidth + 1, viewHeight + 1}; }

private:
    void SetView(int x, int y, int width, int height, bool isVertical);
    void SetContent(int length);
    int ItemAt(int offset) const;
    void Drag();
    bool Release();  // whether it was a tap

    // The list's own axis.
    int &Target() { return vertical ? targetY : targetX; }
    int &Shown() { return vertical ? shownY : shownX; }
    int Max() const { return vertical ? maxY : maxX; }
    static int PointerAlong(bool isVertical);

    Array<std::int64_t> subjects, subjectsBefore;  // of the rows: now, and before they last changed
    Row touched;
    std::int64_t changesSince = -1'000, changedAt = -1'000, restedAt = -1'000;  // milliseconds

    int remainderX = 0, remainderY = 0;  // sixteenths of a pixel
    int dragSteps = 0;
    Table<int, 3> history{};  // of the pointer, newest first
    bool wasFlinging = false;
    int flingSpeed = 0;  // hundredths of a pixel a step
};
