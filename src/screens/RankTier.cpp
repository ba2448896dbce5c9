/*
 * Holds the fixed table of ranks and records the tier and time reported for each player, in two
 * maps that share the player's id as key.
 */
#include "screens/RankTier.h"

// Thresholds rise from row to row. A stored tier is a row's index, so moving a row changes what
// stored tiers mean.
const Table<RankTier::Tier, 9> RankTier::tiers{{{
    {"Đồng", "Khởi đầu của mọi chiến binh.", "Ngàn dặm đường bắt đầu từ bước chân này.", 0, 0},
    {"Bạc", "Ánh bạc của kẻ đã nếm mùi chiến trận.", "Bạn không còn là tân binh nữa.", 100000, 5},
    {"Vàng", "Vàng ròng thử lửa, tên tuổi vang xa.", "Kẻ thù đã biết phải dè chừng bạn.", 200000, 7},
    {"Băng Lam", "Thép tôi trong sấm sét, ý chí bất khuất.", "Mỗi cú đấm mang uy lực của tia chớp.", 500000,
     10},
    {"Kim Cương", "Cứng nhất, sáng nhất, không gì phá nổi.", "Sức mạnh đã được tôi luyện tới cực hạn.",
     1000000, 14},
    {"Lục Bảo", "Ánh ngọc xanh huyền bí của bậc cường giả.", "Khí chất vương giả toả từ mỗi đòn đánh.",
     2000000, 19},
    {"Huyết Phượng", "Từ tro tàn trỗi dậy, thiêu rụi đối thủ.", "Càng bị dồn ép, càng bùng cháy dữ dội.",
     5000000, 25},
    {"Hoàng Kim", "Đôi cánh vàng vượt xa mọi giới hạn.", "Cả vũ trụ phải ngước nhìn chiến binh này.",
     10000000, 32},
    {"Thiên Sứ", "Huyền thoại sống của vũ trụ Zorvaan.", "Đứng trên đỉnh cao, vạn vật quy phục.", 20000000,
     40},
}}};

void RankTier::SetPlayerTier(int playerId, int tier, std::int64_t time) {
    constexpr std::size_t most = 10'000;  // of whom few are still here
    // At the limit both maps are emptied together, even if this player is already known, so no
    // time outlives its tier.
    if (playerTiers.size() >= most) {
        playerTiers.clear();
        playerTimes.clear();
    }
    playerTiers[playerId] = tier;
    if (time >= 0) playerTimes[playerId] = time;
}
