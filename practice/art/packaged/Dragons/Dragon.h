#pragma once

#include <string>
#include <vector>

#include "practice/art/Figure.h"

namespace art {

// What one dragon is, as plain data: its colours, its temper, and the way that its body lies along. The rest
// is the same for all. Positions are logical pixels; (0, 0) is the ground where it was called.
struct Dragon {
    struct Coat {
        Tint scales, belly, mane, horn;
        Colour eye, light;  // the light is all around it
    } coat;

    // From where the balls burst, to the tip of the tail, along the body to the head, and on to where it
    // flies off: a smooth line that bends towards these points.
    std::vector<Point> way;
    int tail, head;  // the points where they rest

    float thickness;                             // of the body where it is broadest
    float chest, hips;                           // where its limbs grow, so far behind the head
    float look;                                  // how the head is turned from the way, in degrees
    bool isMirrored = false;                     // it looks to the left
    float wave, seconds;                         // how far the body sways, and how long one breath lasts
    float ground;                                // how far the light reaches below the ground
    enum { leaves, drops, flames, flakes } air;  // what drifts about it

    struct Files {
        std::string idle, enter, leave, ballsIdle, ballsOut, sheet;
    } files;
};

// Everything that hangs on its bones, in its colours.
struct DragonDrawings {
    DragonDrawings(const Dragon &dragon, Sheet &sheet);

    // The body, drawn `girth` thick: a slice continues in the next one, `pace` further. One for slender parts
    // has the scales of two.
    static constexpr float girth = 36, pace = 20;
    Sheet::Drawing slice, slenderSlice, fin, lock, tuft;

    Sheet::Drawing skull, jaw, horn, farHorn, ear, brow, eye, lid, beard;
    static constexpr float whiskerPace = 12;
    Sheet::Drawing whisker;  // a slice of one
    Sheet::Drawing thigh, shin, hand, claw;
    Sheet::Drawing cloud, glow, ray, star, ring, ball, speck;
};

// Draws its sheet and writes its five files.
void DrawDragon(const Dragon &dragon, const Folder &folder);

}  // namespace art
