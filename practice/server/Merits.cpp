// What a player has achieved, and the talent that they were born with.

#include <algorithm>
#include <array>
#include <fmt/format.h>
#include <iterator>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// This number is both the command of the window's messages and the first half of each key that
// this window puts into player.gifts, so its rewards can't be mistaken for gifts taken in other
// windows.
constexpr int merits = -76;

// A lambda without captures turns into a plain function pointer, which is what lets the table
// below be constexpr. Whether a merit is earned is worked out from the player's present state at
// each call and stored nowhere; only the taking of a reward is remembered.
struct Merit {
    const char *name, *description;
    int rubies;
    bool (*isEarned)(const Player &player);
};
// A merit's position here is its identity: ShowMerits sends them in this order, RewardMerit gets
// the index back from the client, and player.gifts holds it.
constexpr Merit all[] = {
    {"Người làng mình", "Xong việc đầu tiên ở làng", 5, [](const Player &player) { return player.task > 0; }},
    {"Có bạn có bè", "Kết bạn với một người", 3,
     [](const Player &player) { return !player.friends.empty(); }},
    {"Tay khỏe chân nhanh", "Đạt 5.000 sức mạnh", 10,
     [](const Player &player) { return player.power >= 5'000; }},
    {"Người sưu tầm", "Có thẻ của ba loài quái", 8,
     [](const Player &player) {
         // A card that has only counted defeats still has level 0 and doesn't count. More than 2
         // means that the third levelled card earns the merit.
         return std::ranges::count_if(player.cards, [](const auto &each) { return each.second.level > 0; }) >
                2;
     }},
    {"Thầy giáo trẻ", "Nhận một đệ tử", 20, [](const Player &player) { return player.disciple != nullptr; }},
    {"Chân trời mới", "Đến một hành tinh khác", 15,
     [](const Player &player) {
         return std::ranges::any_of(player.deedsEver, [&](const auto &each) {
             const auto &[what, where] = each.first;
             // The second half of the key names a place only for Enter deeds, so the test of what
             // has to come first: && keeps FindPlace from being asked about other deeds. A race
             // has the same number as its home planet.
             return what == TaskStep::Enter && land::FindPlace(where)->plan.planet != player.race;
         });
     }},
};

bool IsRewarded(const Player &player, int merit) {
    return player.gifts.contains({merits, merit});
}

struct Talent {
    int icon;
    const char *text;  // its value follows
    // Both ends can be drawn. For the third talent the percentage isn't a bonus but the share of
    // HP below which it works.
    int least, most;
};
// Player::talent is an index into this table, and AddTalent compares it with the names in the enum
// below, so the two must keep the same order.
constexpr Talent talents[] = {
    {567, "Khỏe như trâu: HP +", 5, 20},
    {569, "Hít thở sâu: KI +", 5, 25},
    {568, "Tay sắt: đánh mạnh khi HP dưới ", 10, 50},
    {719, "Mắt tinh: chí mạng +", 1, 5},
};
enum { Health, Energy, IronHand, SharpEye };  // as above
constexpr int world = 5;                      // it speaks for itself

// Gold is taken only once the draw has succeeded: too little gold or an unlucky first throw leaves
// both purse and talent as they were. The new talent may be the same as the old one, with another
// percentage.
void Draw(Player &player) {
    constexpr int price = 100, cloudy = 6;
    if (player.gold < price) return player.Notice("Bạn không đủ vàng để mở nội tại");
    if (Dice(cloudy) == 0) return player.Notice("Lần này chưa mở được, bạn không mất vàng. Thử lại nhé!");
    player.gold -= price;
    player.TellMoney();
    player.talent = Dice(std::size(talents));
    const Talent &talent = talents[player.talent];
    // The + 1 makes the highest value reachable: for 5 to 20 this is 5 + Dice(16), and Dice(16)
    // gives 0 to 15.
    player.talentPercent = talent.least + Dice(talent.most - talent.least + 1);
    TellTalent(player);
    // Player::Whole includes the talent, so the strength that the client knows is out of date by
    // now.
    player.TellStats();
}

}  // namespace

void ShowMerits(Player &player) {
    constexpr int list = 0;
    Payload payload;
    payload.Byte(list).Byte(std::size(all));
    for (int i = 0; const Merit &merit : all) {
        payload.Text(merit.name).Text(merit.description).Short(merit.rubies);
        // The two flags are separate, so the client can tell a merit that is earned but not yet
        // paid. The index moves on inside the last call, its only use in the round.
        payload.Flag(merit.isEarned(player)).Flag(IsRewarded(player, i++));
    }
    player.Tell(merits, payload);
}

void RewardMerit(World &, Player &player, MessageReader &reader) {
    constexpr int rewarded = 1;
    const int index = reader.ReadByte();
    // The index comes from the client, so it has to be checked before it reaches the table.
    if (index < 0 || index >= std::ssize(all)) return;
    if (!all[index].isEarned(player)) return player.Notice("Bạn chưa đạt được thành tích này");
    // The insertion tests and records in one go, so a second request finds the key there and is
    // turned away before any rubies are added.
    if (!player.gifts.insert({merits, index}).second) return player.Notice("Bạn đã nhận thưởng này rồi");
    player.rubies += all[index].rubies;
    player.TellMoney();
    player.Tell(merits, Payload().Byte(rewarded).Byte(index));
}

// Player::Whole calls this last, so the percentages apply to what clothes, emblem and cards have
// already made. Calling player.Whole() in here would therefore never end.
void AddTalent(const Player &player, Strength &whole) {
    const int percent = player.talentPercent;
    if (player.talent == Health) whole.hp += whole.hp * percent / 100;
    if (player.talent == Energy) whole.mp += whole.mp * percent / 100;
    // With 30 percent and 1'000 whole HP this holds below 300 HP, and a damage of 15 becomes 15 +
    // 7 = 22. As it depends on the present HP, the result of Whole can change from one blow to the
    // next.
    if (player.talent == IronHand && player.hp * 100 < whole.hp * percent) whole.damage += whole.damage / 2;
    if (player.talent == SharpEye) whole.critical += percent;
}

void TellTalent(Player &player) {
    constexpr int inner = 112, talent = 0;
    const Talent &mine = talents[player.talent];
    player.Tell(inner, Payload().Byte(talent).Short(mine.icon).Text(
                           fmt::format("{}{}%", mine.text, player.talentPercent)));
}

// All there are; the game can try for one of them.
void ListTalents(World &, Player &player) {
    constexpr int inner = 112, lists = 1, count = 1;
    Payload payload;
    payload.Byte(lists).Byte(count).Text("Nội\ntại").Byte(std::size(talents));
    for (const Talent &talent : talents)
        payload.Short(talent.icon).Text(fmt::format("{}{}% đến {}%", talent.text, talent.least, talent.most));
    player.Tell(inner, payload);
}

void ChangeTalent(World &everything, Player &player, MessageReader &) {
    // These follow the order of the choices in the last Ask of this function, as an answer is the
    // index of a choice.
    enum { showsAll, refuses, changes };
    // This may run after ChangeTalent has returned. It refers to the world and the player
    // themselves, not to locals, so these two must outlive the question.
    const auto hear = [&](int answer) {
        if (answer == showsAll) ListTalents(everything, player);
        if (answer != changes) return;
        Ask(player, world, "Mở lại nội tại tốn 100 vàng, điều đang có sẽ mất. Bạn chắc chứ?",
            {"Đồng ý", "Từ chối"}, [&player](int answer) {
                if (answer == 0) Draw(player);
            });
    };
    Ask(player, world, "Nội tại là điều bạn giỏi từ khi sinh ra. Bạn muốn làm gì?",
        {"Xem\ntất cả", "Từ chối", "Mở\nnội tại"}, hear);
}

}  // namespace practice
