// Draws one family of what players see and hear into a resource folder.

#include <cstdio>
#include <exception>

#include "practice/art/packaged/Family.h"

int main(int count, char **arguments) {
    if (count != 2) {
        std::fprintf(stderr, "%s FOLDER\n", arguments[0]);
        return 2;
    }
    try {
        art::DrawFamily(art::Folder(arguments[1]));
        return 0;
    } catch (const std::exception &failure) {
        std::fprintf(stderr, "%s: %s\n", arguments[0], failure.what());
        return 1;
    }
}
