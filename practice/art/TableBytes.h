#pragma once

#include <cstdint>
#include <vector>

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

}  // namespace art
