/*
 * Lists what each shop sells, tab by tab, by the ids of items.
 */
#include "practice/server/Content.h"

namespace practice {

// In the order of their ids.
std::span<const Shop> Shops() {
    // A shop's position is its id, so a new one belongs at the end: further up it would shift the
    // others.
    static const Shop shops[] = {
        {.type = Shop::ForMoney,
         .tabs = {{"Áo\nquần", {6, 7, 8, 9, 10, 11}},
                  {"Áo\nquý", {12, 13, 14, 15, 16, 17}},
                  {"Phụ\nkiện", {18, 19, 20, 31, 33, 34, 35, 36}},
                  {"Đi\nxa", {32, 193, 194, 396, 992}},
                  {"Nâng\ncấp", {29}}}},
        {.type = Shop::ForMoney, .tabs = {{"Đồ\năn", {21, 22, 24}}, {"Quà\nvặt", {381, 382, 383, 384, 385}}}},
        {.type = Shop::ForPotential, .tabs = {{"Sách\nvõ", {30}}}},
    };
    return shops;
}

}  // namespace practice
