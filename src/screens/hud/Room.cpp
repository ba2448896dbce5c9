/*
 * Keeps the boxes taken so far, by column, and finds room among them. Free and Between see only
 * what Take has added since the last Clear, so the order of the calls decides who makes way.
 */
#include "screens/hud/Room.h"

#include <algorithm>

#include "gfx/Screen.h"

static Table<Array<Box>, 3> taken;

void Room::Clear() {
    for (Array<Box> &column : taken) column.clear();
}

void Room::Take(Column column, const Box &place) {
    taken[column].push_back(place);
}

Box Room::Free(Column column, Box wanted) {
    // The place sinks pixel by pixel. If none is free above the bottom of the screen, the wanted
    // one is returned, even though it may overlap others.
    for (Box place = wanted; place.Bottom() < Screen::height; ++place.y) {
        if (std::ranges::any_of(taken[column], [&](const Box &other) { return other.Overlaps(place); }))
            continue;
        if (column != Middle) return place;
        const Box between = Between(place.y, place.Bottom());
        const int left = std::max(place.x, between.x), right = std::min(place.Right(), between.Right());
        // Of a wanted width of 100, 50 left between the sides is enough; with 49 the search goes
        // on further down.
        if (right - left >= wanted.width / 2) return {left, place.y, right - left, place.height};
    }
    return wanted;
}

Box Room::Between(int top, int bottom) {
    constexpr int gap = 6;
    const Box strip{0, top, Screen::width, bottom - top};
    int left = 0, right = Screen::width;
    for (const Box &place : taken[Left])
        if (place.Overlaps(strip)) left = std::max(left, place.Right() + gap);
    for (const Box &place : taken[Right])
        if (place.Overlaps(strip)) right = std::min(right, place.x - gap);
    return {left, top, right - left, bottom - top};
}
