/*
 * Packs the sketches of an animation into rows on one sheet and writes a table of where each part
 * lies and where each frame shows it. Adding a frame settles its place at once; table and sheet
 * are both derived from those places. The table counts logical pixels, the sheet Strip::scale
 * times as many.
 */
#include "practice/art/Animation.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "practice/art/Strip.h"
#include "practice/art/TableBytes.h"

namespace art {

void Animation::Add(Sketch frame, int raised) {
    constexpr int last = 255, gap = 1;  // a part starts at one byte and is as long as one byte tells
    // Rounded outwards to whole pixels: an extent from -3.4 to 5.2 gives x = -4 and a width of 10.
    const Extent around = frame.Around();
    const int x = static_cast<int>(std::floor(around.left)), y = static_cast<int>(std::floor(around.top));
    const int width = static_cast<int>(std::ceil(around.right)) - x;
    const int height = static_cast<int>(std::ceil(around.bottom)) - y;
    // Only the start has to fit into a byte: a part 40 wide may still start at 250, and the next
    // one then begins a new row.
    if (left > last) {
        left = 0;
        top += row;
        row = 0;
    }
    if (top > last || width > last || height > last || parts.size() > 127)
        throw std::length_error("an animation is too large");
    frames.push_back(static_cast<int>(parts.size()));
    parts.push_back({std::move(frame), x, y, width, height, left, top, raised});
    left += width + gap;
    row = std::max(row, height + gap);
}

// Takes the number of a frame, not of a part, and throws if there is none: after two Adds,
// Repeat(0) makes the frames 0, 1, 0.
void Animation::Repeat(int frame) {
    frames.push_back(frames.at(frame));
}

std::vector<std::uint8_t> Animation::Table() const {
    TableBytes table;
    table.Byte(static_cast<int>(parts.size()));
    for (std::size_t i = 0; i < parts.size(); ++i) {
        table.Byte(static_cast<int>(i));
        for (int value : {parts[i].left, parts[i].top, parts[i].width, parts[i].height}) table.Byte(value);
    }
    table.Short(static_cast<int>(frames.size()));
    for (int frame : frames) {
        constexpr int partsInFrame = 1;
        table.Byte(partsInFrame);
        table.Short(parts[frame].x);
        table.Short(parts[frame].y - parts[frame].raised);
        table.Byte(frame);
    }
    table.Shorts(sequence);
    // A member isn't moved on return by itself; without std::move the bytes would be copied.
    return std::move(table.bytes);
}

Picture Animation::Sheet() const {
    constexpr int scale = Strip::scale;
    int width = 0, height = 0;
    for (const Part &part : parts) {
        width = std::max(width, part.left + part.width);
        height = std::max(height, part.top + part.height);
    }
    Picture sheet(width * scale, height * scale);
    for (const Part &part : parts)
        sheet.Draw(part.sketch.Painted(part.x, part.y, part.width, part.height, scale), part.left * scale,
                   part.top * scale);
    return sheet;
}

void Animation::Save(const Folder &folder, const std::string &name, const std::string &tableFolder) const {
    folder.Save(tableFolder + name + "/data", Table());
    folder.Save("res/x4" + name + "/img", Sheet());
}

}  // namespace art
