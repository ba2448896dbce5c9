// Making what one wears better, with stones and some luck.

#include <algorithm>
#include <fmt/format.h>
#include <initializer_list>
#include <iterator>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Improves what a player wears by a throw of the dice. OpenSmithy notes the smith on the player,
// and Combine reads that note when chosen slots arrive. The star smith first asks through Ask, so
// AddStar and AddLevel do their work in a handler that runs when the answer comes; elsewhere the
// try happens at once. Tries of both sorts end in TellOutcome, which reports the result and lists
// the things still there for another go.
constexpr int combine = -81, stone = 29, starSmith = 21;
enum Message { opens, chosen, succeeds, fails };

// Every message tells where the smith stands.
void TellSmithy(Player &player, Payload payload) {
    player.Tell(combine, payload.Short(player.smith).Short(player.at.x).Short(player.at.y));
}

// A missing option is added with value 0, so even looking changes the item. Fetch the reference
// anew for each option, because adding another may invalidate it.
Item::Option &OptionOf(Item &gear, int id) {
    const auto found = std::ranges::find(gear.options, id, &Item::Option::id);
    return found != gear.options.end() ? *found : gear.options.emplace_back(id, 0);
}

// The item is taken by copy on purpose: OptionOf may add the option, and that must not reach the
// real one. A missing option reads as 0.
int ValueOf(Item gear, int id) {
    return OptionOf(gear, id).value;
}

// What came of a try, and what is left for the next.
void TellOutcome(Player &player, bool isLucky, std::initializer_list<int> slots) {
    // This counts for the task whether the try succeeded or not.
    Advance(player, TaskStep::Improve, player.smith);
    TellSmithy(player, Payload().Byte(isLucky ? succeeds : fails));
    // The slots are gathered apart because their number has to go out before them. When the last
    // stone was used up, its slot is skipped and the number is 1 instead of 2.
    Payload rest;
    int left = 0;
    for (int slot : slots) {
        if (!player.bag[slot].IsThere()) continue;
        rest.Byte(slot);
        ++left;
    }
    TellSmithy(player, Payload().Byte(chosen).Byte(left).Raw(rest.GetBytes()));
}

// ---- The smith on the island asks before each try, and names the price.

constexpr int stars = 107, level = 72, hpPercent = 77, hpPerStar = 2;

int SlotOf(const Player &player, const Item &item) {
    // The item must be a reference into the bag itself, since the slot is its distance from the
    // first one. A copy would give a meaningless number.
    return static_cast<int>(&item - player.bag.data());
}

void AddStar(Player &player, int slot) {
    constexpr int percent = 100, luck = 60, prices[] = {1, 2, 3, 4, 5, 6, 7, 20}, most = std::size(prices);
    const Item &gear = player.bag[slot];
    const int now = ValueOf(gear, stars);
    // This keeps the index into prices within range. With 7 stars the next costs prices[7], which
    // is 20, and makes 8; with 8 there is no further price.
    if (now >= most) return Ask(player, starSmith, "Trang bị này đã có số sao tối đa", {"Đóng"}, [](int) {});
    const std::string words =
        fmt::format("Sao Pha Lê: {} thành {}\nHP +{}%\nTỉ lệ thành công: {}%\nCần {} ngọc", now, now + 1,
                    ValueOf(gear, hpPercent) + hpPerStar, luck, prices[now]);
    // The answer comes later, when the bag may look different. So the handler keeps the slot and a
    // copy of the item, and goes on only if the slot still holds its equal. That also keeps the
    // remembered star count and price right.
    Ask(player, starSmith, words, {"Nâng cấp\nmột sao", "Từ chối"}, [=, &player, asked = gear](int answer) {
        Item &gear = player.bag[slot];
        if (answer != 0 || gear != asked) return;
        if (player.gems < prices[now]) return player.Notice("Bạn không đủ ngọc");
        const bool isLucky = Dice(percent) < luck;
        // The gems are gone whether the try succeeds or not.
        player.gems -= prices[now];
        if (isLucky) {
            ++OptionOf(gear, stars).value;
            OptionOf(gear, hpPercent).value += hpPerStar;
        }
        player.TellMoney();
        player.TellBag();
        TellOutcome(player, isLucky, {slot});
    });
}

void AddLevel(Player &player, int slot, int stones) {
    constexpr int percent = 100, luck = 40, price = 500, damage = 0;
    constexpr int step = 2;
    const Item &gear = player.bag[slot];
    // Both are the values after success: a weapon with damage 10 and no level yet would get 12 and
    // level 1.
    const int next = ValueOf(gear, level) + 1, stronger = ValueOf(gear, damage) + step;
    const std::string words =
        fmt::format("Sau khi nâng cấp [+{}]\nTấn công +{}\nTỉ lệ thành công: {}%\nCần {} vàng và 1 đá mài",
                    next, stronger, luck, price);
    // With 380 gold the only button says that 120 are missing, and its handler does nothing.
    if (player.gold < price) {
        const std::string lack = fmt::format("Còn thiếu\n{} vàng", price - player.gold);
        return Ask(player, starSmith, words, {lack}, [](int) {});
    }
    const std::string agrees = fmt::format("Nâng cấp\n{} vàng", price);
    Ask(player, starSmith, words, {agrees, "Từ chối"}, [=, &player, asked = gear](int answer) {
        Item &gear = player.bag[slot];
        // Gold and stones may have been spent since the question, and the stone's slot may hold
        // something else, so all is checked again.
        if (answer != 0 || gear != asked || player.bag[stones].kind != stone || player.gold < price) return;
        const bool isLucky = Dice(percent) < luck;
        player.gold -= price;
        if (--player.bag[stones].quantity == 0) player.bag[stones] = {};
        if (isLucky) {
            OptionOf(gear, level).value = next;
            OptionOf(gear, damage).value = stronger;
        }
        player.TellMoney();
        player.TellBag();
        TellOutcome(player, isLucky, {slot, stones});
    });
}

}  // namespace

void OpenSmithy(Player &player, int smith) {
    player.smith = smith;
    if (smith == starSmith) {
        return TellSmithy(player, Payload()
                                      .Byte(opens)
                                      .Text("Chọn một trang bị để đính sao\nThêm đá mài để nâng cấp")
                                      .Text("Mỗi ngôi sao một ít ngọc, mỗi cấp 500 vàng và một viên đá mài"));
    }
    TellSmithy(
        player,
        Payload()
            .Byte(opens)
            .Text("Vào hành trang\nChọn một trang bị và một viên đá mài\nSau đó chọn 'Nâng cấp'")
            .Text("Mỗi lần tốn một viên đá mài. Thành công thì trang bị mạnh thêm, thất bại thì vẫn như cũ"));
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
        // The works follow each other at 0, 10, 20, 30 and 40 seconds, because the results run
        // from 4 to 8.
        world.Later(secondsEach * (result - joined), [&player, payload] {
            OpenSmithy(player);  // some works end with a closed window
            TellSmithy(player, payload);
        });
    }
}

void Combine(World &, Player &player, MessageReader &reader) {
    constexpr int combines = 1, percent = 100, luck = 70;
    if (reader.ReadByte() != combines) return OpenSmithy(player);
    // Of several stones or several other things, the last one named counts.
    Item *gear = nullptr, *stones = nullptr;
    for (int left = reader.ReadByte(); left > 0; --left) {
        const int slot = reader.ReadUnsignedByte();
        // The slot's byte has been read already, so skipping a bad one leaves the reader at the
        // next.
        if (slot >= static_cast<int>(player.bag.size()) || !player.bag[slot].IsThere()) continue;
        Item &item = player.bag[slot];
        (item.kind == stone ? stones : gear) = &item;
    }
    const bool isGear = gear && FindItemKind(gear->kind)->IsWorn();
    // Stones decide what the star smith does: with them he adds a level, without them a star.
    if (player.smith == starSmith && isGear && stones)
        return AddLevel(player, SlotOf(player, *gear), SlotOf(player, *stones));
    if (player.smith == starSmith && isGear) return AddStar(player, SlotOf(player, *gear));
    if (!isGear || !stones) {
        player.Notice("Cần một trang bị và một viên đá mài");
        return player.TellBag();  // as it was: they may go on
    }

    const bool isLucky = Dice(percent) < luck;
    if (isLucky) {
        constexpr int damage = 0, step = 2;
        OptionOf(*gear, damage).value += step;
    }
    // An emptied stack is cleared before the bag is told, so no slot keeps a stone with quantity 0
    // and TellOutcome leaves it out.
    if (--stones->quantity == 0) *stones = {};
    player.TellBag();
    TellOutcome(player, isLucky, {SlotOf(player, *gear), SlotOf(player, *stones)});
}

}  // namespace practice
