#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/Bytes.h"

namespace host {

// Whole files. Any thread may call.
class Files {
public:
    // Where this player's data lives; made when it is first asked for.
    static std::filesystem::path DataFolder();
    static void SetDataFolder(std::filesystem::path folder);

    // Nothing when there is no such file; throws when it is there but can't be read.
    static std::optional<Bytes> Read(const std::filesystem::path &file);

    // Old content or new content, never a mixture, whenever the machine stops. Missing folders are made.
    static void Replace(const std::filesystem::path &file, const Bytes &content);

    static bool Exists(const std::filesystem::path &file);
    static bool Delete(const std::filesystem::path &file);                            // false when it resists
    static std::vector<std::filesystem::path> List(const std::filesystem::path &folder);  // plain files only
};

// What comes with the program: pictures, sounds, fonts, maps. Paths use "/", start at the resource folder and
// can't leave it. Any thread may call.
class Resources {
public:
    static void SetFolder(std::filesystem::path folder);

    // The file of exactly this name, or the one with this name and an ending ("res/mymap/3" finds "3.bytes").
    static std::optional<Bytes> Read(std::string_view path);

    // Where a resource with one of these endings lies; nothing when it is missing or the path is not allowed.
    static std::optional<std::filesystem::path> Find(std::string_view path,
                                                     std::initializer_list<std::string_view> endings);
};

}  // namespace host
