#pragma once

#include <cstdint>
#include <vector>

#include "practice/art/Sketch.h"

namespace art {

// What the game's tables are written with: the highest byte first.
class TableBytes {
public:
    void Byte(int value) { bytes.push_back(static_cast<std::uint8_t>(value)); }
    void Short(int value) {
        Byte(value >> 8);
        Byte(value);
    }
    void Shorts(const std::vector<int> &values) {
        Short(static_cast<int>(values.size()));
        for (int value : values) Short(value);
    }

    std::vector<std::uint8_t> bytes;
};

// Small pictures that share five sheets. Where each of them lies is known before anything is painted.
class Album {
public:
    static constexpr int firstId = 2000, sheets = 5;

    // How a table names a picture and where it puts its upper left corner.
    struct Frame {
        int id = 0, x = 0, y = 0;
    };
    Frame Add(Sketch sketch);

    void Arrange();  // when all have been added
    std::vector<std::uint8_t> Table() const;
    Picture Sheet(int number) const;  // with Strip::scale pixels for each logical one

private:
    struct Entry {
        Sketch sketch;
        int x, y, width, height;  // in the sketch
        int sheet = 0, left = 0, top = 0;
    };
    std::vector<Entry> entries;
};

}  // namespace art
