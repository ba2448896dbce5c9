#pragma once

#include <filesystem>
#include <optional>
#include <vector>

#include "host/Bytes.h"
#include "host/Descriptor.h"

namespace host {

// Whole files. Any thread may call. Failures are thrown, except where something else is said.
class Files {
public:
    // Where this player's data and settings live; Replace makes the folders when they are missing.
    static std::filesystem::path DataFolder();
    static std::filesystem::path SettingsFolder();
    static void SetDataFolder(std::filesystem::path folder);

    // Nothing when there is no such file, as far as anybody can tell; throws when it is there but can't be
    // read.
    static std::optional<Bytes> Read(const std::filesystem::path &file, std::size_t most = SIZE_MAX);

    // Old content or new content, never a mixture, whenever the program or the machine stops. Only this user
    // may read the file. Waiting for the disk takes longer than many a frame; without it, a machine that
    // stops in the next moment may lose the file: good enough for what can be had again.
    static void Replace(const std::filesystem::path &file, const Bytes &content, bool waitForDisk = true);

    // A damaged file stays beside the one that takes its place: as a hidden one, with ".damaged" behind its
    // name.
    static void SetAside(const std::filesystem::path &file);

    // Programs that do something to a folder one after the other: until the result ends, or its program does.
    static Descriptor Lock(const std::filesystem::path &folder);

    static bool Exists(const std::filesystem::path &file);
    static bool Delete(const std::filesystem::path &file);  // false when it resists

    // Plain files only, without the hidden ones (".name"): those belong to the host.
    static std::vector<std::filesystem::path> List(const std::filesystem::path &folder);
};

}  // namespace host
