#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "practice/art/Picture.h"

namespace art {

// Where the drawn files go. Names start at the resource folder; missing folders are made.
class Folder {
public:
    explicit Folder(std::filesystem::path path) : path(std::move(path)) {}

    void Save(std::string_view name, const std::vector<std::uint8_t> &bytes) const;
    void Save(std::string_view name, std::string_view text) const;
    void Save(std::string_view name, const Picture &picture) const;  // as "name.png"

    // Art of the interface and the world: drawn with one pixel for each logical one, kept with four.
    void SaveArt(std::string_view name, const Picture &picture) const {
        Save("res/x4" + std::string(name), picture.Enlarged(4));
    }

    // Fine art that the game wants ready for every zoom: `Strip::scale` pixels for each logical one.
    void SaveForEachZoom(const std::string &name, const Picture &picture) const;

private:
    std::filesystem::path Ready(std::string_view name) const;

    std::filesystem::path path;
};

}  // namespace art
