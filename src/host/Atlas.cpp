/*
 * Packs pictures into a page as horizontal shelves, each with a list of free gaps. Take cuts from
 * the leftmost gap that is wide enough; Return puts the room back and joins it with free room
 * beside it. A Room that dies, on whatever thread, only notes its place under the page's mutex.
 * ReuseDropped later hands these places to Return, so other threads never touch the shelves.
 */
#include "host/Atlas.h"

#include <algorithm>

namespace host {

// The lowest shelf that is high enough; a new one is cut from an empty one unless little height would be
// lost.
Shelves::Place Shelves::FindShelf(int neededWidth, int neededHeight) {
    constexpr int step = 8;  // heights in steps, so that a shelf fits more than one kind of picture
    // Rounded up to the next step: 13 gives 16, 16 stays, 17 gives 24.
    const int height = (neededHeight + step - 1) / step * step;
    auto hasRoom = [&](const Shelf &shelf) {
        return shelf.height >= neededHeight &&
               std::any_of(shelf.gaps.begin(), shelf.gaps.end(),
                           [&](const Gap &gap) { return gap.width >= neededWidth; });
    };
    Place used = shelves.end(), empty = shelves.end();
    for (Place shelf = shelves.begin(); shelf != shelves.end(); ++shelf) {
        if (!hasRoom(*shelf)) continue;
        Place &best = IsEmpty(*shelf) ? empty : used;
        if (best == shelves.end() || shelf->height < best->height) best = shelf;
    }
    // A used shelf may be half as high again as the rounded height, so 24 for 16. Without an empty
    // shelf to cut, a higher one is accepted too.
    const bool usedFits = used != shelves.end() && used->height <= height + height / 2;
    if (usedFits || empty == shelves.end()) return used;

    // The upper part keeps its y and the rest becomes an empty shelf below. The insertion may move
    // the whole vector, so the place is taken anew from its result.
    if (empty->height > height) {
        const Shelf rest{empty->y + height, empty->height - height, {{0, width}}};
        empty->height = height;
        empty = shelves.insert(empty + 1, rest) - 1;
    }
    return empty;
}

std::optional<Shelves::Spot> Shelves::Take(int neededWidth, int neededHeight) {
    const Place shelf = FindShelf(neededWidth, neededHeight);
    if (shelf == shelves.end()) return std::nullopt;
    auto gap = std::find_if(shelf->gaps.begin(), shelf->gaps.end(),
                            [&](const Gap &gap) { return gap.width >= neededWidth; });
    const Spot spot{gap->x, shelf->y};
    gap->x += neededWidth;
    gap->width -= neededWidth;
    if (gap->width == 0) shelf->gaps.erase(gap);
    return spot;
}

void Shelves::Return(Spot spot, int usedWidth) {
    // The y is enough to find the shelf: it cannot change while something lies there, since only
    // empty shelves are cut or joined.
    const Place shelf =
        std::find_if(shelves.begin(), shelves.end(), [&](const Shelf &shelf) { return shelf.y == spot.y; });
    auto &gaps = shelf->gaps;
    auto next = std::find_if(gaps.begin(), gaps.end(), [&](const Gap &gap) { return gap.x > spot.x; });
    auto gap = gaps.insert(next, {spot.x, usedWidth});
    // The right neighbour comes first, because joining with the left one erases this gap itself.
    if (gap + 1 != gaps.end() && gap->x + gap->width == (gap + 1)->x) {
        gap->width += (gap + 1)->width;
        gaps.erase(gap + 1);
    }
    if (gap != gaps.begin() && (gap - 1)->x + (gap - 1)->width == gap->x) {
        (gap - 1)->width += gap->width;
        gaps.erase(gap);
    }
    if (IsEmpty(*shelf)) JoinNeighbours(shelf);
}

void Shelves::JoinNeighbours(Place shelf) {
    if (shelf + 1 != shelves.end() && IsEmpty(*(shelf + 1))) {
        shelf->height += (shelf + 1)->height;
        shelves.erase(shelf + 1);
    }
    if (shelf != shelves.begin() && IsEmpty(*(shelf - 1))) {
        (shelf - 1)->height += shelf->height;
        shelves.erase(shelf);
    }
}

void Page::ReuseDropped() {
    std::lock_guard lock(mutex);
    for (const Dropped &room : dropped) shelves.Return(room.spot, room.width);
    dropped.clear();
}

Room::~Room() {
    std::lock_guard lock(page->mutex);
    page->dropped.push_back({spot, width});
}

}  // namespace host
