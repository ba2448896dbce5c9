/*
 * Finds and reads files beneath one folder. Has and Read both go through Find, which refuses
 * unsuitable paths, tries the endings in order and checks where the real file lies. An empty path
 * from Find means that nothing was found, which is also the answer while no folder is set.
 */
#include "host/Resources.h"

#include <algorithm>
#include <mutex>

#include "host/Files.h"
#include "host/Log.h"

namespace host {
namespace {

namespace fs = std::filesystem;

std::mutex folderMutex;

fs::path &TheFolder() {
    static fs::path &folder = *new fs::path;
    return folder;
}

fs::path Find(std::string_view path, Resources::Endings endings) {
    fs::path folder;
    {
        // Held just for the copy, so that no thread waits for another one's disk.
        std::lock_guard lock(folderMutex);
        folder = TheFolder();
    }
    fs::path relative(path);
    bool isAllowed = !relative.is_absolute() && std::count(relative.begin(), relative.end(), "..") == 0 &&
                     path.find('\\') == path.npos;
    if (folder.empty() || !isAllowed) return {};

    for (auto ending : endings) {
        // With an error code these calls don't throw, so a missing file just leads to the next
        // ending.
        std::error_code missing;
        auto file = fs::canonical(folder / (std::string(path) + std::string(ending)), missing);
        if (missing || !fs::is_regular_file(file, missing)) continue;
        // Compared part by part, not as text: with the folder /a/res, the file /a/res2/x differs
        // at res2 and is refused.
        bool isInside =  // links can lead anywhere
            std::mismatch(folder.begin(), folder.end(), file.begin(), file.end()).first == folder.end();
        if (isInside) return file;
    }
    return {};
}

}  // namespace

void Resources::SetFolder(const std::string &folder) {
    std::lock_guard lock(folderMutex);
    // Links are resolved here because Find compares this with a canonical path.
    TheFolder() = fs::weakly_canonical(folder);
}

bool Resources::Has(std::string_view path, Endings endings) {
    return !Find(path, endings).empty();
}

std::optional<Bytes> Resources::Read(std::string_view path, Endings endings, std::size_t most) try {
    const fs::path file = Find(path, endings);
    if (!file.empty()) return Files::Read(file, most);
    Log::ErrorOnce("missing: " + std::string(path));
    return std::nullopt;
} catch (const std::exception &failure) {
    Log::ErrorOnce(failure.what());
    return std::nullopt;
}

}  // namespace host
