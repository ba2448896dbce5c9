/*
 * Holds the size and layer of everything that can stand on a map, in one constant table.
 * Decorations shows the whole table, and DecorationOf picks the row of one thing by searching for
 * it. Both refer to the table itself, so what they return stays valid for as long as the program
 * runs.
 */
#include "practice/land/Decoration.h"

#include <algorithm>

namespace land {
namespace {

using enum Thing;

// Higher numbers are nearer to the viewer. The hills and rock needles lie behind the ground, while
// flowers, reeds and golden grass may hide the feet of those who walk there.
constexpr int behindGround = 1, behindPeople = 2, beforePeople = 3;

// One row for each Thing, and a new Thing needs one too. The rows follow the enum, but a row's
// position is no id, because the enum has gaps: StarHouse is 29 and stands in the 27th row.
// HangingRoots alone sets the last field, which makes Place look for the ceiling above it instead
// of leaving it on the ground.
constexpr Decoration decorations[] = {
    {Banyan, 192, 156, behindPeople},
    {FruitTree, 108, 108, behindPeople},
    {BlossomTree, 108, 108, behindPeople},
    {Bamboo, 84, 132, behindPeople},
    {Palm, 84, 132, behindPeople},
    {Cottage, 132, 100, behindPeople},
    {TiledHouse, 156, 124, behindPeople},
    {Stall, 104, 80, behindPeople},
    {Gate, 168, 120, behindPeople},
    {Fence, 72, 28, behindPeople},
    {LanternPost, 28, 72, behindPeople},
    {Haystack, 60, 50, behindPeople},
    {Signpost, 32, 44, behindPeople},
    {Bush, 72, 30, behindPeople},
    {Flowers, 48, 20, beforePeople},
    {Reeds, 48, 30, beforePeople},
    {Rock, 54, 34, behindPeople},
    {Boat, 96, 44, behindPeople},
    {NetRack, 72, 52, behindPeople},
    {RedMushroom, 96, 112, behindPeople},
    {BlueMushroom, 64, 72, behindPeople},
    {Crystals, 52, 46, behindPeople},
    {HangingRoots, 84, 72, behindGround, true},
    {CoralTree, 96, 120, behindPeople},
    {CoralHouse, 120, 96, behindPeople},
    {StarTree, 96, 120, behindPeople},
    {StarHouse, 120, 96, behindPeople},
    {FarHill, 240, 110, behindGround},
    {RockNeedle, 120, 190, behindGround},
    {CoralFans, 60, 44, behindPeople},
    {Seaweed, 72, 30, behindPeople},
    {Cactus, 44, 56, behindPeople},
    {GoldenGrass, 48, 28, beforePeople},
    {BeanTree, 96, 96, behindPeople},
    {Well, 48, 58, behindPeople},
    {CaveMouth, 120, 92, behindPeople},
    {CaveExit, 84, 80, behindPeople},
    {Mailbox, 36, 46, behindPeople},
    {Temple, 236, 172, behindPeople},
    {Pagoda, 130, 300, behindPeople},
    {LanternShip, 216, 138, behindPeople},
    {Grandstand, 216, 104, behindPeople},
    {GardenWall, 240, 74, behindPeople},
    {LavaNeedle, 120, 190, behindGround},
};

}  // namespace

// The caller gets a view and no copy, with the rows in the order of the table.
std::span<const Decoration> Decorations() {
    return decorations;
}

// Compares the thing field row by row, which is quick enough for so short a table and doesn't mind
// the gaps in the ids.
const Decoration &DecorationOf(Thing thing) {
    // The result of the search is used without a test for the end, so thing must have a row. A
    // number cast from one of the enum's gaps, such as 11, breaks this rule.
    return *std::ranges::find(decorations, thing, &Decoration::thing);
}

}  // namespace land
