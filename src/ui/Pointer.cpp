/*
 * Turns presses, drags and releases into the state that screens ask for, and filters taps aimed at
 * what has just been replaced. Press decides through Rests whether a touch is ignored, Drag ends
 * its being a tap, and Release raises isUp unless it is ignored. An ignored touch still sets
 * isDown and isTap, so isUp is what tells that it counts.
 */
#include "ui/Pointer.h"

#include <cstdlib>
#include <utility>

#include "core/GameTime.h"

bool Pointer::IsInRect(int left, int top, int width, int height) {
    return (isDown || isUp) && x >= left && x <= left + width && y >= top && y <= top + height;
}

bool Pointer::IsTapIn(const Box &area) {
    return isUp && isTap && area.Has(x, y) && area.Has(pressX, pressY);
}

bool Pointer::IsHoverInRect(int left, int top, int width, int height) {
    return hoverX >= left && hoverX <= left + width && hoverY >= top && hoverY <= top + height;
}

void Pointer::Clear() {
    isTap = isUp = isDown = false;
    dragsView = false;
    afterglow = 0;
}

void Pointer::IgnoreDoubleTap(int untilPause, int millis) {
    isIgnored = isDown;
    restMillis = millis;
    restMillisUntilPause = untilPause;
    changedAt = GameTime::now;
}

void Pointer::Rest(const Box &area, const Box &seenPart) {
    std::erase_if(resting, [](const Resting &rest) { return GameTime::now - rest.since >= reaction; });
    resting.push_back({area, seenPart, GameTime::now});
}

bool Pointer::Rests(int newX, int newY) {
    constexpr int near = 20, haste = 250;  // milliseconds
    for (const auto &[area, seenPart, since] : resting)
        if (GameTime::now - since < reaction && area.Has(newX, newY) && seenPart.Has(newX, newY)) return true;
    if (std::abs(newX - pressX) > near || std::abs(newY - pressY) > near) return false;
    const std::int64_t pause = GameTime::now - pressedAt;
    const std::int64_t seen = GameTime::now - changedAt;
    // Last press at 0, change at 100, restMillis 1'000: a press nearby at 900 has seen 800 and is
    // ignored, while one at 1'050 comes after a pause, needs just 400 and counts with 950.
    return seen < (pause < impatience ? restMillis : reaction) ||
           (pause < haste && seen < restMillisUntilPause);
}

void Pointer::Press(int newX, int newY) {
    // Must come first, as Rests compares with the previous press, which is overwritten below.
    isIgnored = Rests(newX, newY);
    if (!isIgnored) restMillisUntilPause = 0;
    pressedAt = GameTime::now;
    isDown = isTap = true;
    isUp = isDragging = false;
    pressX = x = newX;
    pressY = y = newY;
}

void Pointer::Drag(int newX, int newY) {
    constexpr int steadyHand = 9;
    if (std::abs(newX - pressX) > steadyHand || std::abs(newY - pressY) > steadyHand) {
        isDown = isDragging = true;
        // Drag doesn't set it again, so a finger that comes back to its start is no tap.
        isTap = false;
    }
    x = newX;
    y = newY;
    trailIndex = (trailIndex + 1) % static_cast<int>(trail.size());
    trail[trailIndex] = PositionRecord(x, y);
}

void Pointer::Release(int newX, int newY) {
    isDown = isDragging = false;
    isUp = !std::exchange(isIgnored, false);
    x = newX;
    y = newY;
}
