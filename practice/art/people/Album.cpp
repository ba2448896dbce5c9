/*
 * Collects sketches, gives each one an id and a rectangle of whole pixels, and shares the small
 * ones out among the sheets. Add measures, Arrange finds the places, and Sheet and Loose paint
 * when asked. Arrange has to run after the last Add and before Table, Sheet or LooseIds, because
 * an entry counts as loose until it has been given a sheet.
 */
#include "practice/art/people/Album.h"

#include <algorithm>
#include <stdexcept>

#include "practice/art/Strip.h"

namespace art {

Album::Frame Album::Add(Sketch sketch, int largest) {
    // Measured before the sketch is moved away. Edges are rounded outwards: from -3.2 to 4.1 gives
    // x = -4, a width of 9 and a middle of 0.
    const Extent around = sketch.Around();
    Frame frame{firstId + static_cast<int>(entries.size())};
    // An empty sketch still takes an id and one pixel, so ids keep matching positions in
    // `entries`.
    if (around.IsEmpty()) {
        entries.push_back({std::move(sketch), 0, 0, 1, 1, false});
        return frame;
    }
    frame.x = static_cast<int>(std::floor(around.left));
    frame.y = static_cast<int>(std::floor(around.top));
    const int width = static_cast<int>(std::ceil(around.right)) - frame.x;
    const int height = static_cast<int>(std::ceil(around.bottom)) - frame.y;
    frame.middleX = frame.x + width / 2;
    frame.middleY = frame.y + height / 2;
    entries.push_back({std::move(sketch), frame.x, frame.y, width, height, width * height > largest});
    return frame;
}

void Album::Arrange() {
    // A picture may reach beyond the limit, but must start before it. Rows of like height waste little.
    constexpr int limit = 256, gap = 1;
    std::vector<int> order;
    for (int i = 0; i < static_cast<int>(entries.size()); ++i)
        if (!entries[i].isLoose) order.push_back(i);
    std::stable_sort(order.begin(), order.end(),
                     [this](int a, int b) { return entries[a].height > entries[b].height; });
    int sheet = 0, left = 0, top = 0, row = 0;
    for (int index : order) {
        Entry &entry = entries[index];
        // With `left` at 250, a picture 40 wide still goes in and ends at 290; the next one begins
        // a row.
        if (left >= limit) {
            left = 0;
            top += row;
            row = 0;
        }
        if (top >= limit) {
            top = 0;
            ++sheet;
        }
        entry.sheet = sheet;
        entry.left = left;
        entry.top = top;
        left += entry.width + gap;
        row = std::max(row, entry.height + gap);
    }
    if (sheet >= sheets) throw std::length_error("the sheets are full");
}

std::vector<std::uint8_t> Album::Table() const {
    TableBytes table;
    table.Short(firstId + static_cast<int>(entries.size()));
    // Ids below `firstId` get filler rows, so that a row's position in the table is its id.
    for (int id = 0; id < firstId; ++id) {
        table.Byte(loose);
        for (int value = 0; value < 4; ++value) table.Short(0);
    }
    for (const Entry &entry : entries) {
        table.Byte(entry.sheet);
        for (int value : {entry.left, entry.top, entry.width, entry.height}) table.Short(value);
    }
    return std::move(table.bytes);
}

Picture Album::Sheet(int number) const {
    constexpr int scale = Strip::scale;
    int width = 1, height = 1;
    for (const Entry &entry : entries) {
        if (entry.sheet != number) continue;
        width = std::max(width, entry.left + entry.width);
        height = std::max(height, entry.top + entry.height);
    }
    Picture sheet(width * scale, height * scale);
    for (const Entry &entry : entries) {
        if (entry.sheet == number)
            sheet.Draw(entry.sketch.Painted(entry.x, entry.y, entry.width, entry.height, scale),
                       entry.left * scale, entry.top * scale);
    }
    return sheet;
}

std::vector<int> Album::LooseIds() const {
    std::vector<int> ids;
    for (std::size_t i = 0; i < entries.size(); ++i)
        if (entries[i].sheet == loose) ids.push_back(firstId + static_cast<int>(i));
    return ids;
}

Picture Album::Loose(int id) const {
    // An id below `firstId` becomes a huge index, so `at` throws for it as for one past the end.
    const Entry &entry = entries.at(id - firstId);
    return entry.sketch.Painted(entry.x, entry.y, entry.width, entry.height, Strip::scale);
}

}  // namespace art
