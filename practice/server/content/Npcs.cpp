#include <algorithm>

#include "practice/land/Place.h"
#include "practice/server/Content.h"

namespace practice {

// The game does something of its own with 3 to 6, 50 and 51, and hides 7 to 9 and 16 from beginners.
// A head's portrait wears what its face says: who dresses otherwise needs a head of its own.
std::span<const NpcKind> NpcKinds() {
    static constexpr NpcKind kinds[] = {
        {0, "Thầy Lâm Phong", 33, 40, 41},
        {1, "Trưởng lão Ovar", 36, 46, 47},
        {2, "Chỉ huy Teris", 38, 18, 19},
        {3, "Rương đồ", -1, -1, -1},
        {4, "Đậu thần", -1, -1, -1},
        {5, "Mèo Vàng", -1, -1, -1},  // speaks for the world itself
        {6, "Khu vực", -1, -1, -1},
        {7, "Bà Mây", 35, 44, 45},
        {8, "Ông Rêu", 37, 48, 49},
        {9, "Cô Sao", 39, 50, 51},
        {10, "Trạm trưởng Trái Đất", 77, 18, 19},
        {11, "Trạm trưởng Osvane", 36, 46, 47},
        {12, "Trạm trưởng Torreb", 38, 18, 19},
        {13, "Thầy Vọng Nguyệt", 34, 42, 43},
        {14, "Cô Lành", 52, 53, 54},
        {15, "Cu Tí", 55, 14, 15},
        {17, "Cô Én", 56, 22, 23},
        {19, "Chú Xoay", 78, 20, 21},
        {21, "Cô Thợ Đá", 79, 16, 17},
    };
    return kinds;
}

const NpcKind &NpcKindOf(int id) {
    return *std::ranges::find(NpcKinds(), id, &NpcKind::id);
}

std::span<const NpcSpot> NpcSpots() {
    using enum land::PlaceId;
    static constexpr NpcSpot spots[] = {
        {village, '1', 0},        {village, '2', 7},        {village, '3', 14},
        {village, '4', 3},        {village, '5', 4},        {village, '6', 17},
        {valley, '1', 13},        {shore, '1', 15},         {station, '1', 10},
        {coralStation, '1', 11},  {coralTown, '1', 8},      {coralTown, '2', 14},
        {coralVillage, '1', 1},   {coralVillage, '2', 9},   {starStation, '1', 12},
        {starVillage, '1', 2},    {starVillage, '2', 9},    {firstHouse, '4', 3},
        {firstHouse, '5', 4},     {firstHouse + 1, '4', 3}, {firstHouse + 1, '5', 4},
        {firstHouse + 2, '4', 3}, {firstHouse + 2, '5', 4}, {island, '1', 21},
        {temple, '1', 19},
    };
    return spots;
}

}  // namespace practice
