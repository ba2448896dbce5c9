// Draws everything that players see and hear into a resource folder: practice-art FOLDER [FAMILY...]

#include <algorithm>
#include <cstdio>
#include <exception>
#include <future>
#include <string_view>
#include <vector>

#include "practice/art/Families.h"

namespace {

struct Family {
    // What the command line has to spell exactly to choose this family.
    std::string_view name;
    void (*draw)(const art::Folder &);
};

constexpr Family families[] = {
    {"fonts", art::DrawFonts}, {"scenery", art::DrawScenery}, {"interface", art::DrawInterface},
    {"logo", art::DrawLogo},   {"sounds", art::DrawSounds},
};

}  // namespace

int main(int count, char **arguments) {
    if (count < 2) {
        std::fputs("practice-art FOLDER [FAMILY...]\n", stderr);
        return 2;
    }
    const art::Folder folder(arguments[1]);
    // With only the folder given, this range is empty, and an empty list means that all families
    // are drawn.
    const std::vector<std::string_view> wanted(arguments + 2, arguments + count);

    std::vector<std::future<void>> running;
    // The families run at the same time, and each task holds its own copy of folder.
    for (const Family &family : families)
        if (wanted.empty() || std::find(wanted.begin(), wanted.end(), family.name) != wanted.end())
            running.push_back(std::async(std::launch::async, family.draw, folder));

    int failed = 0;
    for (auto &one : running) {
        // get() waits for the task and throws again what the task has thrown. Catching inside the
        // loop lets the other families finish and report too; one failure is enough for exit code
        // 1.
        try {
            one.get();
        } catch (const std::exception &failure) {
            std::fprintf(stderr, "practice-art: %s\n", failure.what());
            ++failed;
        }
    }
    return failed ? 1 : 0;
}
