#include <algorithm>

#include "practice/server/Content.h"

namespace practice {

std::span<const MonsterKind> MonsterKinds() {
    constexpr int stands = 0, walks = 1, flies = 4;
    static constexpr MonsterKind kinds[] = {
        {0, "Bù nhìn rơm", stands, 100, 0, 0},    {1, "Ốc hoa", walks, 120, 60, 1},
        {2, "Nhím đất", walks, 250, 60, 2},       {3, "Gà rừng", walks, 400, 70, 2},
        {4, "Nấm đi dạo", walks, 800, 50, 1},     {5, "Dơi đêm", flies, 600, 60, 2},
        {6, "Hải âu cướp cá", flies, 500, 80, 2}, {7, "Cua đá", walks, 900, 50, 1},
    };
    return kinds;
}

const MonsterKind *FindMonsterKind(int id) {
    const auto found = std::ranges::find(MonsterKinds(), id, &MonsterKind::id);
    return found == MonsterKinds().end() ? nullptr : &*found;
}

std::span<const MonsterSpot> MonsterSpots() {
    constexpr int meadow = 1, valley = 2, cave = 3, bamboo = 27, shore = 42;
    static constexpr MonsterSpot spots[] = {
        {meadow, 'a', 1, 1}, {meadow, 'b', 2, 2}, {meadow, 'c', 3, 3}, {meadow, 'd', 0, 1},
        {valley, 'a', 3, 4}, {cave, 'a', 4, 6},   {cave, 'b', 5, 6},   {bamboo, 'a', 3, 5},
        {shore, 'a', 7, 5},  {shore, 'c', 6, 5},
    };
    return spots;
}

}  // namespace practice
