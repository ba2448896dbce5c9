/*
 * Lists the levels with the number at which each begins, from the lowest up.
 */
#include "practice/server/Content.h"

namespace practice {

std::span<const Level> Levels() {
    // The numbers must keep rising from 0, so that there is a level for beginners too. The last
    // ones need 64 bits.
    static constexpr Level levels[] = {
        {"Tân binh", 0},
        {"Tập sự sơ cấp", 3'000},
        {"Tập sự trung cấp", 15'000},
        {"Tập sự cao cấp", 40'000},
        {"Chiến binh cấp 1", 90'000},
        {"Chiến binh cấp 2", 170'000},
        {"Chiến binh cấp 3", 340'000},
        {"Chiến binh cấp 4", 700'000},
        {"Cao thủ cấp 1", 1'500'000},
        {"Cao thủ cấp 2", 15'000'000},
        {"Cao thủ cấp 3", 150'000'000},
        {"Huyền thoại cấp 1", 1'500'000'000},
        {"Huyền thoại cấp 2", 5'000'000'000},
        {"Huyền thoại cấp 3", 10'000'000'000},
        {"Huyền thoại cấp 4", 40'000'000'000},
    };
    return levels;
}

}  // namespace practice
