/*
 * Holds the table from which Scenery lays out and paints each type of map. Of looks a type up
 * once, when a Scenery is made, and the Scenery then keeps the reference. That is sound because
 * the rows are constant and live as long as the program. Everything in a row refers to strips by
 * their position, so inserting or reordering strips means changing the masks and the suns' strip
 * numbers too.
 */
#include "world/SceneryKind.h"

#include <map>

namespace {

using enum SceneryKind::Side;
// Negative, so that they cannot be mistaken for a 0xRRGGBB colour.
constexpr int none = SceneryKind::none, own = SceneryKind::own, nearer = SceneryKind::nearer;

// A strip reads y, standsOn, shiftX, shiftY, then below and speed where they differ from own and
// 0. In type 0, {90, 0b11, 3, 3} has its bottom edge 90 under the top of strip 0's height, and a
// camera x of 80 moves it 10 pixels left. Larger shifts look farther away. A strip that uses
// nearer must not be the first, since its colour comes from the strip before it. Named fields have
// to keep the order in which the struct declares them.
const std::map<int, SceneryKind> kinds{
    {0,
     {.strips = {{70, 0b1, 1, 2}, {90, 0b11, 3, 3}, {120, 0b111, 5, 4}, {170, 0b1111, 7, 6}},
      .fillsAbove = true}},
    {1,
     {.strips = {{120, 0b1, 1, 1}, {160, 0b11, 2, 2, none}, {70, 0b11, 3, 3, none}, {45, 0b11, 7, 6, none}},
      .actorYOffset = 7}},
    {2,
     {.strips = {{150, 0b1, 1, 1},
                 {90, 0b11, 2, 2},
                 {50, 0b111, 3, 5, own, 2},
                 {40, 0b1111, 7, 8, nearer},
                 {40, 0b11111, 8, 10}},
      .suns = {{0, Middle, 50, 4, -40}},
      .sunsShowOnlyInSpecialSky = true,
      .fillsAbove = true}},
    {3, {.strips = {{10, 0b1, 1, 0}, {90, 0b1, 2, 0, none}, {80, 0b101, 3, 2}}, .fixedAt = 325}},
    {4,
     {.strips = {{130, 0b1, 1, 1}, {130, 0b11, 2, 2, own, 1}, {110, 0b111, 3, 3}, {50, 0b111, 7, 7, none}},
      .suns = {{2, Middle, 30, 3, 0}},
      .sunsShowOnlyInSpecialSky = true,
      .fillsAbove = true}},
    {5,
     {.strips =
          {{40, 0b1, 1, 2}, {50, 0b11, 2, 6, none}, {65, 0b111, 3, 10, none}, {115, 0b1111, 7, 15, none}},
      .suns = {{8, Middle, -50, 3, 20}, {8, Middle, 50, 3, 30}, {7, Middle, 20, 3, -30}},
      .fillsAbove = true}},
    {6,
     {.strips = {{100, 0b1, 1, 2, own, 2},
                 {70, 0b11, 2, 3},
                 {80, 0b111, 3, 4, none},
                 {95, 0b1111, 7, 7},
                 {110, 0b11111, 8, 10}},
      .suns = {{5, Right, 0, 4, 0}, {6, Right, -100, 4, 20}, {6, Right, -40, 4, 60}},
      .fillsAbove = true}},
    {7,
     {.strips = {{20, 0b1, 1, 3}, {35, 0b11, 2, 4, none}, {55, 0b111, 3, 5, none}, {25, 0b111, 7, 6}},
      .suns = {{3, Right, 0, 3, -80}, {4, Right, -100, 3, -30}},
      .sunsShowOnlyInSpecialSky = true,
      .fillsAbove = true}},
    {8,
     {.strips = {{47, 0, 1, 1}, {37, 0b10, 2, 2}, {77, 0b110, 3, 4}, {87, 0b1110, 7, 8}},
      .suns = {{9, Middle, -30, 3, 60}, {10, Middle, 20, 3, 10}},
      .fillsAbove = true,
      .actorYOffset = 8}},
    {9,
     {.strips = {{100, 0b1, 1, 2}, {122, 0b11, 2, 3, none}, {172, 0b111, 3, 5, none}, {172, 0b1111, 7, 8}},
      .suns = {{11, Right, 0, 4, 20}, {12, Right, -80, 4, 40}, {12, Right, -160, 4, 60}},
      .fillsAbove = true}},
    {10,
     {.strips = {{-45, 0b1, 1, 0, none}, {-55, 0b11, 2, 2}},
      .suns = {{13, Right, 0, 1, -30}, {14, Right, -80, 1, 0}},
      .fixedAt = 380}},
    {11,
     {.strips = {{60, 0b1, 1, 2}, {65, 0b11, 2, 3}, {50, 0b111, 0, 6}},
      .suns = {{15, Middle, -30, 2, -30}},
      .fillsAbove = true,
      .actorYOffset = 7}},
    {12,
     {.strips = {{40, 0, 1, 2, 0xDBFFFF, 2}, {0, 0, 2, 3, 0xDBFFFF, 1}, {-40, 0, 3, 4, 0xDBFFFF}},
      .fill = 0x8BCAFF}},
    {13, {.strips = {{-80, 0, 1, 5, none}, {-80, 0, 2, 0}}, .fill = 0xE8F8F8}},
    {15, {.strips = {{-20, 0, 1, 2}, {-100, 0, 2, 3}}, .fill = 0x282848}},
    {16,
     {.strips = {{75, 0b1, 1, 2}, {125, 0b11, 3, 3}, {175, 0b111, 5, 4}, {265, 0b1111, 7, 6}},
      .suns = {{160, Left, 90, 2, 5},
               {161, Left, 170, 2, -20},
               {160, Left, 250, 2, -50},
               {160, Left, 320, 2, -30},
               {161, Left, 400, 2, -50},
               {161, Left, 450, 2, 0},
               {160, Left, 500, 2, -40}},
      .fillsAbove = true}},
    {19,
     {.strips = {{150, 0b1, 1, 1},
                 {90, 0b11, 2, 2, own, 2},
                 {50, 0b111, 3, 5, own, 1},
                 {40, 0b1111, 7, 8, nearer},
                 {40, 0b11111, 8, 10}},
      .fillsAbove = true}},
};

// The strips equal those of type 16, but the sun is the usual one, whose picture carries the
// number of the type asked for. Only this row sets fillsBehind, which needs at least two strips.
const SceneryKind anyOther{
    .strips = {{75, 0b1, 1, 2}, {125, 0b11, 3, 3}, {175, 0b111, 5, 4}, {265, 0b1111, 7, 6}},
    .suns = {SceneryKind::usualSun},
    .fillsAbove = true,
    .fillsBehind = true};

}  // namespace

// Never fails: types 14, 17 and 18, for example, have no row and get anyOther.
const SceneryKind &SceneryKind::Of(int type) {
    auto found = kinds.find(type);
    return found == kinds.end() ? anyOther : found->second;
}
