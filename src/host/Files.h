#pragma once

#include <filesystem>
#include <optional>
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
    static std::optional<Bytes> Read(const std::filesystem::path &file, std::size_t most = SIZE_MAX);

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

}  // namespace host
