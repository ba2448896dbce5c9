#pragma once

#include <filesystem>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/Bytes.h"

namespace host {

// Whole files. Any thread may call. Failures are thrown, except where something else is said.
class Files {
public:
    // Where this player's data and settings live; Replace makes the folders when they are missing.
    static std::filesystem::path DataFolder();
    static std::filesystem::path SettingsFolder();
    static void SetDataFolder(std::filesystem::path folder);

    // Nothing when there is no such file; throws when it is there but can't be read.
    static constexpr std::size_t whole = -1;
    static std::optional<Bytes> Read(const std::filesystem::path &file, std::size_t most = whole);

    // Old content or new content, never a mixture, whenever the program or the machine stops. Only this user
    // may read the file. Waiting for the disk takes longer than many a frame; without it, a machine that
    // stops in the next moment may lose the file: good enough for what can be had again.
    static void Replace(const std::filesystem::path &file, const Bytes &content, bool waitForDisk = true);

    // The same for a file that isn't there yet; false when somebody else made it first.
    static bool Create(const std::filesystem::path &file, const Bytes &content);

    static bool Exists(const std::filesystem::path &file);
    static bool Delete(const std::filesystem::path &file);  // false when it resists

    // Plain files only, without the hidden ones (".name"): those belong to the host.
    static std::vector<std::filesystem::path> List(const std::filesystem::path &folder);
};

// What comes with the program: pictures, sounds, fonts, maps. Paths use "/", start at the resource folder and
// can't leave it, not even through a link. Any thread may call.
class Resources {
public:
    static void SetFolder(std::filesystem::path folder);  // until then, nothing is found

    // The first file whose name is `path` and one of the endings: "res/mymap/3" finds "3.bytes". Nothing when
    // there is none, the path is not allowed, or the file can't be read; the log says so once.
    using Endings = std::initializer_list<std::string_view>;
    static std::optional<Bytes> Read(std::string_view path, Endings endings = {"", ".bytes", ".txt"},
                                     std::size_t most = Files::whole);
    static bool Has(std::string_view path, Endings endings = {"", ".bytes", ".txt"});  // says nothing
};

}  // namespace host
