// What a player has achieved, and the talent that they were born with.

#include <algorithm>
#include <array>
#include <iterator>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int merits = -76;

struct Merit {
    const char *name, *description;
    int rubies;
    bool (*isEarned)(const Player &player);
};
constexpr Merit all[] = {
    {"Người làng mình", "Xong việc đầu tiên ở làng", 5, [](const Player &player) { return player.task > 0; }},
    {"Có bạn có bè", "Kết bạn với một người", 3,
     [](const Player &player) { return !player.friends.empty(); }},
    {"Tay khỏe chân nhanh", "Đạt 5.000 sức mạnh", 10,
     [](const Player &player) { return player.power >= 5'000; }},
    {"Người sưu tầm", "Có thẻ của ba loài quái", 8,
     [](const Player &player) { return player.cards.size() > 2; }},
    {"Thầy giáo trẻ", "Nhận một đệ tử", 20, [](const Player &player) { return player.disciple != nullptr; }},
    {"Chân trời mới", "Mang trong người 50 ngọc", 15, [](const Player &player) { return player.gems >= 50; }},
};

bool IsRewarded(const Player &player, int merit) {
    return player.gifts.contains({merits, merit});
}

struct Talent {
    int icon;
    const char *text;
};
constexpr Talent talents[] = {
    {567, "Khỏe như trâu: thêm 5% HP"},
    {569, "Hít thở sâu: thêm 8% KI"},
    {568, "Tay sắt: thêm 3% sức đánh khi HP dưới một nửa"},
    {719, "Mắt tinh: thêm 2% chí mạng"},
};

}  // namespace

void ShowMerits(Player &player) {
    constexpr int list = 0;
    Payload payload;
    payload.Byte(list).Byte(std::size(all));
    for (int i = 0; const Merit &merit : all) {
        payload.Text(merit.name).Text(merit.description).Short(merit.rubies);
        payload.Flag(merit.isEarned(player)).Flag(IsRewarded(player, i++));
    }
    player.Tell(merits, payload);
}

void RewardMerit(World &, Player &player, MessageReader &reader) {
    constexpr int rewarded = 1;
    const int index = reader.ReadByte();
    if (index < 0 || index >= std::ssize(all)) return;
    if (!all[index].isEarned(player) || !player.gifts.insert({merits, index}).second) return;
    player.rubies += all[index].rubies;
    player.TellMoney();
    player.Tell(merits, Payload().Byte(rewarded).Byte(index));
}

void TellTalent(Player &player) {
    constexpr int inner = 112, talent = 0;
    const Talent &mine = talents[player.talent];
    player.Tell(inner, Payload().Byte(talent).Short(mine.icon).Text(mine.text));
}

// All there are; the game can try for one of them.
void ListTalents(World &, Player &player) {
    constexpr int inner = 112, lists = 1, count = 1;
    Payload payload;
    payload.Byte(lists).Byte(count).Text("Thiên\nphú").Byte(std::size(talents));
    for (const Talent &talent : talents) payload.Short(talent.icon).Text(talent.text);
    player.Tell(inner, payload);
}

void ChangeTalent(World &, Player &player, MessageReader &) {
    player.talent = (player.talent + 1) % static_cast<int>(std::size(talents));
    TellTalent(player);
}

}  // namespace practice
