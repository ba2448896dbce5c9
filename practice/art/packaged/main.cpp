// Draws one family of what players see and hear into a resource folder, and lists its files.

#include <cstdio>
#include <exception>
#include <filesystem>
#include <string>

#include "practice/art/packaged/Family.h"

// It is drawn apart, so that nobody sees half a picture, and moved when all of it is there.
static void Draw(const std::filesystem::path &folder, const std::filesystem::path &list) {
    const std::filesystem::path apart = list.string() + ".new";
    std::filesystem::remove_all(apart);
    art::DrawFamily(art::Folder(apart));
    std::string names;
    for (const auto &entry : std::filesystem::recursive_directory_iterator(apart)) {
        if (!entry.is_regular_file()) continue;
        const std::filesystem::path name = entry.path().lexically_relative(apart);
        std::filesystem::create_directories((folder / name).parent_path());
        std::filesystem::rename(entry.path(), folder / name);
        names += name.string() + '\n';
    }
    std::filesystem::remove_all(apart);
    art::Folder(list.parent_path()).Save(list.filename().string(), names);
}

int main(int count, char **arguments) {
    if (count != 3) {
        std::fprintf(stderr, "%s FOLDER LIST\n", arguments[0]);
        return 2;
    }
    try {
        Draw(arguments[1], arguments[2]);
        return 0;
    } catch (const std::exception &failure) {
        std::fprintf(stderr, "%s: %s\n", arguments[0], failure.what());
        return 1;
    }
}
