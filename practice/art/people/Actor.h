#pragma once

#include <map>
#include <vector>

#include "practice/art/Picture.h"
#include "practice/art/people/Figures.h"

namespace art {

// Puts people together from the tables and sheets alone, by the game's own rules.
class Actor {
public:
    int head, body, legs;

    // Four pixels for each logical one; (x, y) is where the feet are. `direction` is 1 to the right, else -1.
    void Draw(Picture &onto, int x, int y, int direction, int frame) const;

    // One small image, by its upper left corner, or its upper right one when it is mirrored.
    static void DrawImage(Picture &onto, int id, int x, int y, bool isMirrored);

    // One step of a small effect that started at (x, y); steps begin anew.
    static void DrawSpark(Picture &onto, int number, int step, int x, int y, int direction);
};

}  // namespace art
