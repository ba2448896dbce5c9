/*
 * Holds the skills of each race and works out what their levels cost and do. Every skill owns a
 * run of level ids that begins at its firstLevel, and FindSkillKind leads from such an id back to
 * the skill. The tables give the values of level 1, from which EffectOf and ManaOf derive those of
 * higher levels.
 */
#include <array>

#include "practice/server/Content.h"

namespace practice {
namespace {

constexpr int attacks = 1, helpsOthers = 2, helpsOneself = 3, special = 4;
// How mana is counted. Only a fixed amount grows with the level, see ManaOf.
constexpr int fixed = 0, perCent = 1, everything = 2;

// The game plays the animation that has the number of a skill's level, and knows some skills by their id.
constexpr SkillKind terraces[] = {
    {0, "Đấm ruộng bậc thang", "Cú đấm của người cày ruộng", attacks, fixed, 0, 1, 500, 32, 30, 100,
     "Sức đánh #%"},
    {1, "Luồng nắng", "Gom nắng vào lòng bàn tay và đẩy đi", attacks, fixed, 7, 10, 1'000, 130, 90, 110,
     "Sức đánh #%"},
    {6, "Chớp sáng", "Làm chói mắt những ai đứng gần", helpsOneself, perCent, 42, 20, 20'000, 100, 60, 3,
     "Choáng # giây"},
    {9, "Đấm mặt trời", "Mạnh gấp đôi nhưng tốn HP", attacks, fixed, 63, 15, 1'000, 32, 30, 150,
     "Sức đánh #%"},
    {10, "Quả cầu mùa hè", "Gom năng lượng của cả cánh đồng", attacks, everything, 70, 50, 120'000, 200, 120,
     500, "Sức đánh #%"},
    {19, "Khiên tre", "Đan nan tre quanh mình, không đòn nào lọt qua", helpsOneself, perCent, 135, 10, 60'000,
     0, 0, 10, "Che chở # giây"},
    {24, "Vầng dương", "Nâng mặt trời lên rồi thả xuống", special, perCent, 142, 50, 300'000, 400, 200, 900,
     "Sức đánh #%"},
};
// The runs of level ids must not overlap, not even between races, since the search goes through
// all three tables and takes the first match. The closest ones begin 7 apart.
constexpr SkillKind corals[] = {
    {2, "Đấm sóng", "Cú đấm mềm như nước mà nặng như đá", attacks, fixed, 14, 1, 500, 32, 30, 100,
     "Sức đánh #%"},
    {3, "Tia san hô", "Một tia sáng thẳng như cành san hô", attacks, fixed, 21, 10, 1'000, 130, 90, 110,
     "Sức đánh #%"},
    {7, "Nước lành", "Hồi phục cho bạn bè", helpsOthers, perCent, 49, 15, 10'000, 100, 60, 30, "Hồi phục #%"},
    {17, "Mưa đấm", "Nhiều cú đấm trong một nhịp thở", attacks, fixed, 107, 15, 1'500, 32, 30, 140,
     "Sức đánh #%"},
    {11, "Tia biển sâu", "Đứng yên, tích tụ, rồi xuyên qua tất cả", attacks, everything, 77, 50, 120'000, 250,
     60, 500, "Sức đánh #%"},
    {23, "Dây rong", "Rong biển quấn chặt đối thủ", attacks, perCent, 114, 10, 20'000, 130, 90, 4,
     "Trói # giây", Condition::Vines},
    {25, "Sóng thần", "Cả biển đứng dậy", special, perCent, 149, 50, 300'000, 400, 200, 900, "Sức đánh #%"},
};
constexpr SkillKind stars[] = {
    {4, "Đấm sao băng", "Nhanh đến mức chỉ thấy vệt sáng", attacks, fixed, 28, 1, 500, 32, 30, 100,
     "Sức đánh #%"},
    {5, "Cầu lửa sao", "Một ngôi sao nhỏ ném đi", attacks, fixed, 35, 10, 1'000, 130, 90, 110, "Sức đánh #%"},
    {8, "Hít thở đêm", "Ngồi yên để hồi phục HP và KI", helpsOneself, perCent, 56, 0, 30'000, 0, 0, 5,
     "Hồi phục #% mỗi giây"},
    {13, "Hóa khổng lồ", "Lớn lên và mạnh hơn trong chốc lát", helpsOneself, perCent, 91, 10, 120'000, 0, 0,
     30, "Sức đánh +#%"},
    {14, "Tự phát sáng", "Bùng nổ cùng tất cả chung quanh", attacks, everything, 98, 50, 180'000, 120, 120,
     300, "Sức đánh #%"},
    {20, "Bước sao", "Hiện ra ngay bên cạnh đối thủ", attacks, fixed, 128, 20, 5'000, 250, 150, 140,
     "Sức đánh #%"},
    {22, "Ru đêm", "Hát cho đối thủ ngủ quên", attacks, perCent, 121, 10, 20'000, 130, 90, 4, "Ru ngủ # giây",
     Condition::Sleep},
    {26, "Thiên hà", "Một dải ngân hà trong tay", special, perCent, 156, 50, 300'000, 400, 200, 900,
     "Sức đánh #%"},
};
// A race's number is the index, so the order matters.
constexpr std::array<std::span<const SkillKind>, raceCount> byRace{terraces, corals, stars};

}  // namespace

// A race that doesn't exist throws std::out_of_range.
std::span<const SkillKind> SkillsOf(int race) {
    return byRace.at(race);
}

// The level id may be any in a skill's run, not just the first.
const SkillKind *FindSkillKind(int levelId) {
    for (const auto &skills : byRace)
        for (const SkillKind &skill : skills)
            if (levelId >= skill.firstLevel && levelId < skill.firstLevel + levelsPerSkill) return &skill;
    // The id lies in a gap between two runs or outside them all.
    return nullptr;
}

// Each level costs eight times the one before: 4'000 for the second, 32'000 for the third, 256'000
// for the fourth. The first is free; the formula alone would ask 500 for it.
std::int64_t PotentialFor(int level) {
    return level < 2 ? 0 : 500ll << (3 * (level - 1));
}

// Adds a tenth of the first level's value for each further level, rounded down. It multiplies
// before it divides, or small values would never grow: 3 at level 5 is 3 + 12 / 10 = 4, and 100 at
// level 7 is 160.
static int Grown(int value, int level) {
    return value + value * (level - 1) / 10;
}

int EffectOf(const SkillKind &skill, int level) {
    return Grown(skill.effect, level);
}

// A fixed 15 becomes 18 at level 3. A share of 50 per cent stays 50 at every level.
int ManaOf(const SkillKind &skill, int level) {
    return skill.manaKind == fixed ? Grown(skill.mana, level) : skill.mana;
}

}  // namespace practice
