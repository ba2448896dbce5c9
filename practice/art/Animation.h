#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "practice/art/Folder.h"
#include "practice/art/Sketch.h"

namespace art {

// Monsters and large effects as the game reads them: one picture with everything that is seen, and a table of
// what each frame shows. Frames are seen from the feet, or from where the effect is.
class Animation {
public:
    void Add(Sketch frame, int raised = 0);  // by so many pixels
    void Repeat(int frame);                  // the next frame looks like an earlier one

    // The order in which frames are played, where the game has none of its own.
    std::vector<int> sequence;

    std::vector<std::uint8_t> Table() const;
    Picture Sheet() const;  // with Strip::scale pixels for each logical one

    // Into "/effectdata/17" and the like, where the game looks for both. Tables of monsters have no zoom.
    void Save(const Folder &folder, const std::string &name, const std::string &tableFolder) const;

private:
    struct Part {
        Sketch sketch;
        int x, y, width, height;  // in the sketch
        int left, top;            // on the sheet
        int raised;
    };
    std::vector<Part> parts;
    std::vector<int> frames;  // the part that each of them shows
    int left = 0, top = 0, row = 0;
};

}  // namespace art
