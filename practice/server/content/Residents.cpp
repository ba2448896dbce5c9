/*
 * Describes the world's own inhabitants: how they look, where they start and what they do, one
 * deed after another. Clothes, places and things on their backs are given by number, which must
 * agree with the tables of items and places.
 */
#include "practice/server/Content.h"

namespace practice {

std::span<const ResidentKind> ResidentKinds() {
    using enum Deed::What;
    constexpr int village = 0, meadow = 1;
    // The trousers have the id after the shirt's: 6 goes with 7, 14 with 15. Another set can be
    // used here only if its ids are neighbours too.
    constexpr int indigo = 6, leather = 8, jade = 12, festival = 14;  // shirts with their trousers
    constexpr int basket = 33, carp = 35;
    // The first one changes back to indigo in the last deed, and so ends in the clothes of the
    // start. The third has nothing on the back and leaves that field out.
    static const ResidentKind kinds[] = {
        {.name = "Minh Anh",
         .race = 0,
         .head = 30,
         .shirt = indigo,
         .power = 24'000,
         .place = village,
         .column = 24,
         .deeds = {{Run, 40},
                   {Say, 0, "Chào bạn! Hôm nay trời đẹp quá."},
                   {Wait, 4},
                   {Jump},
                   {Land},
                   {Wait, 2},
                   {Run, 22},
                   {Wait, 3},
                   {Dress, festival},
                   {Say, 0, "Áo mới của mình có đẹp không?"},
                   {Wait, 6},
                   {Dress, indigo}},
         .back = basket},
        {.name = "Hải Đăng",
         .race = 1,
         .head = 29,
         .shirt = leather,
         .power = 180'000,
         .place = village,
         .column = 58,
         .deeds = {{Wait, 5},
                   {Run, 68},
                   {Say, 0, "Ai đi ra đồi hoa cúc với mình không?"},
                   {Wait, 5},
                   {Run, 52},
                   {Wait, 3}},
         .back = carp},
        {.name = "Bảo Trân",
         .race = 2,
         .head = 27,
         .shirt = jade,
         .power = 2'000'000,
         .place = meadow,
         .column = 8,
         .deeds = {{Run, 30},
                   {Jump},
                   {Land},
                   {Wait, 2},
                   {Say, 0, "Coi chừng mấy con nhím nhé!"},
                   {Wait, 4},
                   {Run, 8},
                   {Wait, 2}}},
    };
    return kinds;
}

}  // namespace practice
