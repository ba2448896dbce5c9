/*
 * Says what kinds of monsters there are and where they live. Each zone goes through the spots of
 * its own place when it is made, finds the kind by its id and puts one monster on every ground
 * that bears the mark. A spot whose kind is missing from the first table would therefore break the
 * making of that zone.
 */
#include <algorithm>

#include "practice/land/Place.h"
#include "practice/server/Content.h"

namespace practice {

std::span<const MonsterKind> MonsterKinds() {
    // A zone lifts the home of those whose way of moving is 4 or more off the ground.
    constexpr int stands = 0, walks = 1, runs = 2, flies = 4;
    constexpr int seaDart = 1, leafDart = 4, stoneDart = 5;
    // Ids of items, which have to match those in the table of items.
    constexpr int peach = 22, mushroom = 23, fish = 24, daisy = 25;
    static constexpr MonsterKind kinds[] = {
        {0, "Bù nhìn rơm", stands, 100, 0, 0},
        {1, "Ốc hoa", walks, 70, 60, 1, leafDart, daisy},
        {2, "Nhím đất", walks, 250, 60, 2, stoneDart, daisy},
        {3, "Gà rừng", walks, 400, 70, 2, leafDart, peach},
        {4, "Nấm đi dạo", walks, 250, 50, 1, leafDart, mushroom},
        {5, "Dơi đêm", flies, 600, 60, 2, stoneDart, mushroom},
        {6, "Hải âu cướp cá", flies, 500, 80, 2, seaDart, fish},
        {7, "Cua đá", walks, 900, 50, 1, stoneDart, fish},
        {8, "Rùa con", walks, 700, 50, 1, seaDart, fish},
        {BossKind::Turtle, "Rùa núi", walks, 9'000, 0, 2, stoneDart, fish},
        {58, "Nghé rừng", runs, 1'600, 70, 2, leafDart, peach},
        {73, "Cáo tre", runs, 1'200, 80, 3, leafDart, peach},
        {BossKind::Guardian, "Nghê canh cổng", stands, 12'000, 0, 0, stoneDart, daisy},
        {BossKind::Toad, "Vua cóc", walks, 15'000, 0, 2, leafDart, peach},
        {BossKind::Bear, "Gấu trống", stands, 20'000, 0, 0, stoneDart, peach},
        {74, "Hoa nắp", stands, 1'500, 0, 0, leafDart, daisy},
    };
    return kinds;
}

// Null if there is no such kind. Ids have gaps and follow no order, hence the search.
const MonsterKind *FindMonsterKind(int id) {
    const auto found = std::ranges::find(MonsterKinds(), id, &MonsterKind::id);
    return found == MonsterKinds().end() ? nullptr : &*found;
}

std::span<const MonsterSpot> MonsterSpots() {
    using enum land::PlaceId;
    // Place, mark, kind and level. A mark counts only within its place, so 'a' can come up in
    // each. The order of rows decides the order of monsters in a zone, by which clients know them.
    // From level 7 on a monster can come back larger: those in the cave, at 6, never do, those in
    // the bamboo, at 8, do.
    static constexpr MonsterSpot spots[] = {
        {meadow, 'a', 1, 1},
        {meadow, 'b', 2, 2},
        {meadow, 'c', 3, 3},
        {meadow, 'd', 0, 1},
        {valley, 'a', 3, 4},
        {cave, 'a', 4, 6},
        {cave, 'b', 5, 6},
        {bamboo, 'a', 73, 8},
        {forest, 'a', 3, 5},
        {shore, 'a', 7, 5},
        {shore, 'c', 6, 5},
        {shore, 'e', 8, 5},
        {bones, 'a', BossKind::Guardian, 0},
        {bones, 'b', BossKind::Toad, 10},
        {bones, 'c', BossKind::Bear, 12},
        {bones, 'd', BossKind::Turtle, 8},
        {bones, 'e', 74, 7},
        {bones, 'f', 58, 9},
        {purpleHill, 'a', 4, 7},
        {purpleHill, 'b', 8, 8},
        {purpleHill, 'c', 5, 9},
        {ruinsOnFire, 'a', 58, 12},
        {ruinsOnFire, 'b', 73, 12},
        {ruinsOnFire, 'c', 2, 13},
        {ruinsOnFire, 'd', 5, 13},
        {ruinsInFog, 'a', 73, 14},
        {ruinsInFog, 'b', 7, 14},
        {ruinsInFog, 'c', 58, 15},
        {ruinsInFog, 'd', 5, 15},
        {goldenMeadow, 'a', 2, 7},
        {starValley, 'a', 58, 9},
        {starValley, 'b', 5, 9},
    };
    return spots;
}

}  // namespace practice
