// Making what one wears better, with stones and some luck.

#include <algorithm>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int combine = -81, stone = 29, smith = 7;

// Every message tells where the smith stands.
void TellSmithy(Player &player, Payload payload) {
    player.Tell(combine, payload.Short(smith).Short(player.at.x).Short(player.at.y));
}

}  // namespace

void OpenSmithy(Player &player) {
    constexpr int open = 0;
    TellSmithy(player,
               Payload()
                   .Byte(open)
                   .Text("Vào hành trang\nChọn một trang bị và một viên đá mài\nSau đó chọn 'Nâng cấp'")
                   .Text("Thành công thì trang bị mạnh thêm, thất bại chỉ mất viên đá"));
}

// Great smiths can do more than this one: here it shows what, one after the other.
void ShowGreatWorks(World &world, Player &player) {
    enum Result { joined = 4, gathered, changed, combined, fellApart };
    constexpr int secondsEach = 10, before = 6, after = 12;
    for (int result = joined; result <= fellApart; ++result) {
        Payload payload;
        payload.Byte(result);
        if (result == changed) payload.Short(FindItemKind(before)->icon);
        if (result != fellApart) payload.Short(FindItemKind(after)->icon);
        world.Later(secondsEach * (result - joined), [&player, payload] {
            OpenSmithy(player);  // some works end with a closed window
            TellSmithy(player, payload);
        });
    }
}

void Combine(World &, Player &player, MessageReader &reader) {
    enum Result { chosen = 1, succeeds, fails };
    constexpr int combines = 1, percent = 100, luck = 70;
    if (reader.ReadByte() != combines) return OpenSmithy(player);
    Item *gear = nullptr, *stones = nullptr;
    for (int left = reader.ReadByte(); left > 0; --left) {
        const int slot = reader.ReadUnsignedByte();
        if (slot >= static_cast<int>(player.bag.size()) || !player.bag[slot].IsThere()) continue;
        Item &item = player.bag[slot];
        (item.kind == stone ? stones : gear) = &item;
    }
    constexpr int notice = -25;
    if (!gear || !stones || FindItemKind(gear->kind)->type > ItemKind::Costume) {
        player.TellText(notice, "Cần một trang bị và một viên đá mài");
        return player.TellStats();
    }

    const bool isLucky = Dice(percent) < luck;
    if (isLucky) {
        constexpr int damage = 0, step = 2;
        const auto better = std::ranges::find(gear->options, damage, &Item::Option::id);
        if (better != gear->options.end())
            better->value += step;
        else
            gear->options.push_back({damage, step});
    }
    if (--stones->quantity == 0) *stones = {};
    player.TellBag();
    TellSmithy(player, Payload().Byte(isLucky ? succeeds : fails));
    Payload rest;
    rest.Byte(chosen).Byte(stones->IsThere() ? 2 : 1).Byte(static_cast<int>(gear - player.bag.data()));
    if (stones->IsThere()) rest.Byte(static_cast<int>(stones - player.bag.data()));
    TellSmithy(player, rest);
}

}  // namespace practice
