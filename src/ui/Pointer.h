#pragma once

#include <cstdint>

#include "core/Array.h"
#include "gfx/Box.h"
#include "ui/PositionRecord.h"

// The mouse or finger, in logical pixels. A tap is isTap with isUp; whoever acts on it clears isUp.
class Pointer {
public:
    static inline bool isDown = false, isTap = false, isUp = false, isDragging = false;
    static inline int x = 0, y = 0;
    static inline int pressX = 0, pressY = 0;  // where it went down, and when
    static inline std::int64_t pressedAt = -1'000;
    static inline int hoverX = 0, hoverY = 0;  // of a mouse, also while no button is down
    static inline int wheelRows = 0;           // turned in this step, for the list under the mouse

    // What a touch has begun, until something else takes it.
    static inline bool dragsView = false;
    static inline int afterglow = 0;  // so many steps longer, what was tapped shines

    static inline Table<PositionRecord, 4> trail{};  // the last drag positions, written in turn
    static inline int trailIndex = 0;                // the one written last

    static bool IsInRect(int x, int y, int width, int height);  // down there, or just let go
    static bool IsTapIn(const Box &area);                       // pressed and let go there, without a drag
    static bool IsHoverInRect(int x, int y, int width, int height);
    static void Clear();

    // Something else lies there now. For a second, whoever taps where they have just tapped means what was
    // there before: such a tap does nothing, nor does one that has begun already. Anywhere else it counts at
    // once. Somebody who taps again and again may have to pause, or to go on for so long.
    static constexpr int reaction = 400, impatience = 1000;  // milliseconds
    static void IgnoreDoubleTap(int untilPause = 0, int millis = impatience);
    // The same for every tap there: nobody can have meant what has come by itself.
    static void Rest(const Box &area = everywhere, const Box &seenPart = everywhere);
    static bool Rests(int x, int y);  // a tap there would do nothing yet

    static void Press(int x, int y);
    static void Drag(int x, int y);
    static void Release(int x, int y);

private:
    static inline bool isIgnored = false;  // until it is let go
    static inline int restMillis = reaction, restMillisUntilPause = 0;
    static inline std::int64_t changedAt = -1'000;

    static constexpr Box everywhere{-0x10000, -0x10000, 0x20000, 0x20000};
    struct Resting {
        Box area, seenPart;
        std::int64_t since;
    };
    static inline Array<Resting> resting;
};
