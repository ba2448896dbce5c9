/*
 * Keeps the list of boxes taken on the screen and finds free places beside them. A search reserves
 * nothing, so callers of Near, FreeNear or Across have to call Take with the result themselves.
 * The searches see the boxes with their gap, so a free result keeps 2 pixels away from them.
 */
#include "ui/Room.h"

#include <algorithm>
#include <climits>

#include "core/Array.h"
#include "gfx/Screen.h"

namespace {

constexpr int gap = 2;

Array<Box> taken;  // with the gap around them

// One of those in the way.
const Box *Obstacle(const Box &place) {
    const auto found = std::ranges::find_if(taken, [&](const Box &other) { return other.Overlaps(place); });
    return found == taken.end() ? nullptr : &*found;
}

bool IsOnScreen(const Box &place) {
    return place.x >= 0 && place.y >= 0 && place.Right() <= Screen::width && place.Bottom() <= Screen::height;
}

}  // namespace

void Room::Clear() {
    taken.clear();
}

void Room::Take(const Box &place) {
    taken.push_back(place.Grown(gap));
}

Room::Meanwhile::Meanwhile() : before(taken.size()) {}

Room::Meanwhile::~Meanwhile() {
    // Drops what was added since, which holds as long as the list hasn't been cleared in between.
    taken.resize(before);
}

static Box MovedInside(Box place) {
    // The 0 wins, so a box wider than the screen starts at the left edge.
    place.x = std::max(std::min(place.x, Screen::width - place.width), 0);
    place.y = std::max(std::min(place.y, Screen::height - place.height), 0);
    return place;
}

Box Room::Near(const Box &wanted) {
    return FreeNear(wanted).value_or(MovedInside(wanted));
}

std::optional<Box> Room::FreeNear(const Box &wanted) {
    const Box start = MovedInside(wanted);
    if (!Obstacle(start)) return start;

    // The nearest one touches an edge of something, or lies straight above or below.
    std::optional<Box> nearest;
    int least = INT_MAX;
    const auto tryColumn = [&](int x) {
        const int aside = (x - start.x) * (x - start.x);
        if (aside >= least) return;
        for (const bool isUp : {false, true}) {
            Box place{x, start.y, start.width, start.height};
            // From y 50 with height 10, a box from 48 to 70 sends it down to 70 or up to 38, and
            // up wins with 144 against 400. The loop needs boxes that just touch not to count as
            // overlapping, or it wouldn't end.
            while (const Box *other = Obstacle(place))
                place.y = isUp ? other->y - place.height : other->Bottom();
            const int distance = aside + (place.y - start.y) * (place.y - start.y);
            if (distance >= least || !IsOnScreen(place)) continue;
            least = distance;
            nearest = place;
        }
    };
    tryColumn(start.x);
    for (const Box &other : taken) {
        tryColumn(other.x - start.width);
        tryColumn(other.Right());
    }
    return nearest;
}

Box Room::Across(const Box &wanted) {
    for (Box strip = wanted; strip.Bottom() <= Screen::height;) {
        int left = strip.x, right = strip.Right(), next = Screen::height;
        for (const Box &other : taken) {
            if (!other.Overlaps(strip)) continue;
            next = std::min(next, other.Bottom());
            // Twice the box's middle against the width: one from 0 to 60 on a screen of 240 lies
            // left and moves the left end to 60.
            if (other.x + other.Right() < Screen::width)
                left = std::max(left, other.Right());
            else
                right = std::min(right, other.x);
        }
        if (right - left >= wanted.width / 2) return {left, strip.y, right - left, strip.height};
        // Goes on below the overlapping box that ends first.
        strip.y = next;
    }
    return wanted;
}
