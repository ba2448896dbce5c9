#pragma once

#include <cstdint>
#include <vector>

#include "practice/art/Sketch.h"
#include "practice/art/TableBytes.h"

namespace art {

// Small pictures that share four sheets; large ones stay loose. Where each of them lies is known before
// anything is painted.
class Album {
public:
    static constexpr int firstId = 2000, sheets = 4;

    // How a table names a picture and where it puts its upper left corner.
    struct Frame {
        int id = 0, x = 0, y = 0;

        int middleX = 0, middleY = 0;  // for tables that name its middle
    };
    Frame Add(Sketch sketch, int largest = 1 << 20);  // what covers more pixels stays loose

    void Arrange();  // when all have been added
    std::vector<std::uint8_t> Table() const;

    // With Strip::scale pixels for each logical one.
    Picture Sheet(int number) const;
    std::vector<int> LooseIds() const;
    Picture Loose(int id) const;

private:
    static constexpr int loose = 255;  // no such sheet: the game looks for a file
    struct Entry {
        Sketch sketch;
        int x, y, width, height;  // in the sketch
        bool isLoose;
        int sheet = loose, left = 0, top = 0;
    };
    std::vector<Entry> entries;
};

}  // namespace art
