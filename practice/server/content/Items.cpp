/*
 * Describes all items and the options they can carry, and finds them by number. The items and the
 * options of new ones stand in two tables, which AllKinds joins once, when somebody first asks;
 * ItemKinds and FindItemKind both read that joined list. The options have a table of their own,
 * which OptionKinds spreads out so that an option's number is its index. What the functions hand
 * out points into lists that stay unchanged until the program ends, so callers may keep it.
 */
#include <algorithm>

#include "practice/art/sent/Icons.h"
#include "practice/server/Content.h"

namespace practice {
namespace {

// The pictures that there are, each in four colours.
enum Icon {
    // The order counts, since a picture's place here is added to the number of a colour. There are
    // sixteen, from 0 to 15, which is just the distance between two colours: a seventeenth would
    // show the first picture in the next colour.
    Potion,
    ShirtIcon,
    Jewel,
    Peach,
    Sword,
    Scroll,
    TrousersIcon,
    Mushroom,
    Hat,
    Lantern,
    Star,
    BeanIcon,
    Pouch,
    Fan,
    Egg,
    Fish
};
// Each colour takes up sixteen numbers: red 64 to 79, blue 80 to 95, green 96 to 111, violet 112
// to 127. A blue shirt is 1 + 80 = 81.
constexpr int Red = 64, Blue = 80, Green = 96, Violet = 112;  // the number 0 has a meaning of its own

using enum ItemKind::Type;
using enum art::Ware;

// The rows follow no order of ids, so an item must be looked up by its id and not by its position.
// Other tables name items by these ids: shops, monsters, what residents wear. A row that stops
// early leaves the remaining fields at their defaults. No row gives options, because those come
// from newOptions. Prices go up to 80'000'000'000, which doesn't fit into 32 bits, so sums with
// them need a 64-bit type.
constexpr ItemKind itemKinds[] = {
    // What everybody starts in, by race
    {0, Shirt, "Áo vải ruộng", "Áo của người vùng ruộng bậc thang", ShirtIcon + Blue, 2, 0, 100},
    {1, Shirt, "Áo san hô", "Dệt từ sợi san hô mềm", ShirtIcon + Green, 13, 1, 100},
    {2, Shirt, "Áo ánh sao", "Ấm như đêm hè đầy sao", ShirtIcon + Violet, 8, 2, 100},
    {3, Trousers, "Quần vải ruộng", "Quần của người vùng ruộng bậc thang", TrousersIcon + Blue, 1, 0, 80},
    {4, Trousers, "Quần san hô", "Dệt từ sợi san hô mềm", TrousersIcon + Green, 12, 1, 80},
    {5, Trousers, "Quần ánh sao", "Ấm như đêm hè đầy sao", TrousersIcon + Violet, 7, 2, 80},

    // Clothes for sale
    {6, Shirt, "Áo chàm", "Áo nhuộm chàm của nhà nông", ShirtIcon + Blue, 14, 3, 500},
    {7, Trousers, "Quần chàm", "Quần nhuộm chàm của nhà nông", TrousersIcon + Blue, 15, 3, 400},
    {8, Shirt, "Áo da lữ khách", "Đã đi qua bảy ngọn núi", LeatherShirt, 16, 3, 2'000},
    {9, Trousers, "Quần da lữ khách", "Đã đi qua bảy ngọn núi", LeatherTrousers, 17, 3, 1'600},
    {10, Shirt, "Giáp sơn mài", "Hai mươi lớp sơn, không một vết xước", LacquerShirt, 18, 3, 12'000, 5'000},
    {11, Trousers, "Quần giáp sơn mài", "Hai mươi lớp sơn, không một vết xước", LacquerTrousers, 19, 3,
     10'000, 5'000},
    {12, Shirt, "Áo ngọc bích", "Áo của các nhà sư trên núi", JadeShirt, 20, 3, 30'000, 20'000},
    {13, Trousers, "Quần ngọc bích", "Quần của các nhà sư trên núi", JadeTrousers, 21, 3, 25'000, 20'000},
    {14, Shirt, "Áo lễ hội", "Chỉ vàng thêu hoa cúc", FestiveShirt, 22, 3, 60'000, 40'000},
    {15, Trousers, "Quần lễ hội", "Chỉ vàng thêu hoa cúc", FestiveTrousers, 23, 3, 50'000, 40'000},
    {16, Shirt, "Áo trinh sát đêm", "Tối như đáy giếng làng", NightShirt, 24, 3, 90'000, 80'000},
    {17, Trousers, "Quần trinh sát đêm", "Tối như đáy giếng làng", NightTrousers, 25, 3, 80'000, 80'000},
    {18, Gloves, "Găng tay tre", "Nhẹ mà chắc", BambooGloves, -1, 3, 800},
    {19, Shoes, "Giày cỏ", "Bước đi không tiếng động", GrassShoes, -1, 3, 700},
    {20, Radar, "Đèn dò đường", "Sáng lên khi có quái vật ở gần", Lantern + Red, -1, 3, 1'500},

    // To eat, to use, to collect
    {21, Bean, "Đậu thần", "Hồi phục HP và KI", BeanIcon + Green, -1, 3, 100, 0, true},
    {22, Other, "Đào chín", "Ngọt và mọng nước, hồi phục HP và KI", Peach + Red, -1, 3, 50, 0, true},
    {23, Other, "Nấm xanh", "Chỉ mọc trong hang tối, hồi phục HP và KI", Mushroom + Blue, -1, 3, 80, 0, true},
    {24, Other, "Cá khô", "Quà của biển, hồi phục HP và KI", Fish + Blue, -1, 3, 60, 0, true},
    {25, Treasure, "Hoa cúc vàng", "Bà Mây đang tìm nó", daisyIcon, -1, 3, 40, 0, true},
    {76, Gold, "Vàng", "", Pouch + Red},
    {77, Gems, "Ngọc xanh", "", Jewel + Blue},
    {28, Rubies, "Hồng ngọc", "", Jewel + Red},
    {76, Gold, "Vàng", "", Pouch + Red},  // the game marks prices with these two
    {77, Gems, "Ngọc xanh", "", Jewel + Blue},
    {29, Stone, "Đá mài", "Dùng để nâng cấp trang bị", Whetstone, -1, 3, 1'000, 0, true},
    {30, Other, "Sách võ", "Biết ngay chiêu kế tiếp, dù chưa đủ tiềm năng", Scroll + Red, -1, 3, 3'000},
    {33, Back, "Gùi trái cây", "Đầy ắp, mà sao nhẹ thế", FruitBasket, 1, 3, 1'200},
    {34, Back, "Kiếm gỗ", "Thầy bảo: chưa được mài", WoodenSword, 2, 3, 2'500},
    {35, Back, "Cá chép giấy", "Bơi trong gió", Fish + Violet, 3, 3, 1'800},
    {36, Back, "Bướm đêm", "Đi đâu cũng có bướm theo", mothIcon, 254, 3, 8'000},
    {396, Mount, "Rồng con", "Bạn bay cao là rồng đến đón, khỏi tốn KI", BabyDragon, -1, 3, 15'000},
    {32, Other, "Trứng rùa", "Nở ra một chú rùa con giúp chủ trong 10 phút", Egg + Green, -1, 3, 2'000},
    {31, Costume, "Mũ lá", "Che nắng che mưa", Hat + Green, 68, 3, 3'000},

    // Flags to fight under
    {40, Other, "Không cờ", "Hòa bình", flagIcons},
    {41, Other, "Cờ đỏ", "Đấu với mọi cờ khác màu", flagIcons + 1},
    {42, Other, "Cờ xanh", "Đấu với mọi cờ khác màu", flagIcons + 2},
    {43, Other, "Cờ tím", "Đấu với mọi cờ khác màu", flagIcons + 3},
    {44, Other, "Cờ sao", "Đấu với mọi cờ khác màu", flagIcons + 4},

    // What players travel with
    {193, Other, "Viên dịch chuyển", "Đưa bạn đến một nơi đã biết, một lần", BlueCapsule, -1, 3, 300, 0,
     true},
    {194, Other, "Viên dịch chuyển đặc biệt", "Đưa bạn đến một nơi đã biết, bao nhiêu lần cũng được",
     VioletCapsule, -1, 3, 20'000},

    // What helps for half a minute
    {381, Charm, "Bánh tét lửa", "Ấm bụng trong 30 giây", RiceCake, -1, 3, 150, 0, true},
    {382, Charm, "Trà sen mát", "Mát lòng trong 30 giây", LotusTea, -1, 3, 150, 0, true},
    {383, Charm, "Kẹo gừng", "Ấm người trong 30 giây", GingerSweet, -1, 3, 150, 0, true},
    {384, Charm, "Nước dừa xiêm", "Đỡ khát trong 30 giây", Coconut, -1, 3, 150, 0, true},
    {385, Charm, "Chè bưởi", "Vui vẻ trong 30 giây", PomeloSoup, -1, 3, 150, 0, true},
    {457, Treasure, "Thỏi vàng", "Đổi được 20 tỉ vàng", GoldBar, -1, 3, 80'000'000'000, 0, true},
    {673, Treasure, "Túi gấm đánh rơi", "Chắc có người đang tìm nó", Pouch + Violet},
    {992, Other, "Hạt giống mây", "Gieo xuống là thấy mình trong Vườn Mây", CloudSeed, -1, 3, 5'000},
};

// What things do, by the numbers that the game has pictures and places for.
enum Does {
    // Names without a number count on from the one before: FightsFlags is 12, KiPercent 103 and
    // StarPlaces 107. A new name put in between would shift those that follow it up to the next
    // explicit number, and with them what clients show.
    Attack,
    Armour,
    Hp,
    Ki,
    Critical,
    Dodging = 8,
    Peaceful = 11,
    FightsFlags,
    SunSeal = 36,
    AttackPercent = 50,
    Level = 72,
    HpPercent = 77,
    Stars = 102,
    KiPercent,
    WithstandsCold = 106,
    StarPlaces
};
// Sorted by id, and the last row must have the highest one, because OptionKinds takes its size
// from it. Options that no code here refers to by name have their bare number.
constexpr struct {
    int id;
    OptionKind kind;
} optionKinds[] = {
    {Attack, {"Tấn công +#", 0}},
    {Armour, {"Giáp +#", 0}},
    {Hp, {"HP +#", 0}},
    {Ki, {"KI +#", 0}},
    {Critical, {"Chí mạng +#%", 1}},
    {5, {"Sát thương chí mạng +#%", 1}},
    {6, {"HP +#K", 0}},
    {7, {"KI +#K", 0}},
    {Dodging, {"Né đòn +#%", 1}},
    {9, {"Không thể giao dịch", 2}},
    {10, {"Hạn sử dụng # ngày", 2}},
    {Peaceful, {"Không đấu với ai", 2}},
    {FightsFlags, {"Đấu với mọi cờ khác màu", 2}},
    {SunSeal, {"Ấn mặt trời", 2}},
    {AttackPercent, {"Sức đánh +#%", 1}},
    {Level, {"Cấp #", 2}},
    {HpPercent, {"HP +#%", 1}},
    {Stars, {"# sao", 2}},
    {KiPercent, {"KI +#%", 1}},
    {WithstandsCold, {"Chống lạnh", 2}},
    {StarPlaces, {"# chỗ đính sao", 2}},
};

// Of new clothes, and of flags.
constexpr struct {
    // There is one row for each option, so an item with several has several rows, which needn't be
    // neighbours. Item 14 ends up with Armour 45, HpPercent 8, StarPlaces 3 and SunSeal 1, in the
    // order of the rows.
    int item;
    Item::Option option;
} newOptions[] = {
    {0, {Armour, 2}},       {3, {Hp, 20}},
    {1, {Armour, 2}},       {4, {Hp, 20}},
    {2, {Armour, 2}},       {5, {Hp, 20}},
    {6, {Armour, 4}},       {7, {Hp, 30}},
    {8, {Armour, 8}},       {9, {Hp, 60}},
    {10, {Armour, 16}},     {11, {Hp, 120}},
    {12, {Armour, 30}},     {12, {HpPercent, 5}},
    {13, {Hp, 200}},        {13, {KiPercent, 5}},
    {14, {Armour, 45}},     {14, {HpPercent, 8}},
    {14, {StarPlaces, 3}},  {15, {Hp, 300}},
    {15, {KiPercent, 8}},   {15, {StarPlaces, 3}},
    {16, {Armour, 70}},     {16, {HpPercent, 12}},
    {16, {Stars, 8}},       {16, {StarPlaces, 8}},
    {17, {Hp, 500}},        {17, {AttackPercent, 6}},
    {17, {Stars, 2}},       {17, {StarPlaces, 5}},
    {18, {Attack, 6}},      {19, {Ki, 40}},
    {20, {Critical, 2}},    {31, {WithstandsCold, 0}},
    {14, {SunSeal, 1}},     {19, {Dodging, 5}},
    {40, {Peaceful, 0}},    {41, {FightsFlags, 0}},
    {42, {FightsFlags, 0}}, {43, {FightsFlags, 0}},
    {44, {FightsFlags, 0}},
};

// The table above is constant, so the options go into a copy of it. The copy is made in the first
// call and never changed again, which keeps pointers to its elements valid.
const std::vector<ItemKind> &AllKinds() {
    static const auto all = [] {
        std::vector<ItemKind> kinds(std::begin(itemKinds), std::end(itemKinds));
        // The result of the search is used unchecked: an item that is named in newOptions but
        // missing from itemKinds would write past the end of the list.
        for (const auto &[item, option] : newOptions)
            std::ranges::find(kinds, item, &ItemKind::id)->options.push_back(option);
        return kinds;
    }();
    return all;
}

}  // namespace

// It's the joined list, options included, and not the bare table.
std::span<const ItemKind> ItemKinds() {
    return AllKinds();
}

// Goes through the list from the front and gives the first item with that id, or null if there is
// none, so callers with an id from outside must check.
const ItemKind *FindItemKind(int id) {
    const auto found = std::ranges::find(AllKinds(), id, &ItemKind::id);
    return found == AllKinds().end() ? nullptr : &*found;
}

// Callers can use an option's number directly as an index, as long as it is below the size.
std::span<const OptionKind> OptionKinds() {
    static const auto all = [] {
        // The last row has 107, which makes 108 entries. They all start out with an empty text,
        // and numbers that no option has, such as 13 to 35, stay that way.
        std::vector<OptionKind> kinds(std::rbegin(optionKinds)->id + 1, {"", 0});
        // Writes each option to the place of its own id. With a higher id further up in the table
        // this would go past the end.
        for (const auto &[id, kind] : optionKinds) kinds[id] = kind;
        return kinds;
    }();
    return all;
}

}  // namespace practice
