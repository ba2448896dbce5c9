// Exchanging things with another player: both lay down what they give, lock it and agree.

#include <algorithm>
#include <fmt/format.h>
#include <ranges>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int trade = -86, notice = -25;
enum Action { ask, agree, offer, cancel, takeBack, lock, showOffer, finish };

void Begin(Player &player, Person &partner) {
    player.trade = {.partner = partner.id};
    player.Tell(trade, Payload().Byte(agree).Int(partner.id));
}

std::vector<Item> OfferedBy(const Player &player) {
    const auto things = std::views::values(player.trade.things);
    return {things.begin(), things.end()};
}

// Nothing stops anybody from using or spending it before the other one agrees.
bool HasWhatItPromised(const Player &player) {
    return player.gold >= player.trade.gold &&
           std::ranges::all_of(player.trade.things, [&](const auto &each) {
               const auto &[slot, thing] = each;
               const Item &there = player.bag.at(slot);
               return there.kind == thing.kind && there.options == thing.options &&
                      there.quantity >= thing.quantity;
           });
}

void Show(Player &to, const std::vector<Item> &items, std::int64_t gold) {
    Payload payload;
    payload.Byte(showOffer).Int(static_cast<std::int32_t>(gold)).Byte(static_cast<int>(items.size()));
    for (const Item &item : items) {
        payload.Short(item.kind).Int(item.quantity).Byte(static_cast<int>(item.options.size()));
        for (const auto &[id, value] : item.options) payload.Short(id).Short(value);
    }
    to.Tell(trade, payload);
}

void Give(Player &from) {
    for (const auto &[slot, thing] : from.trade.things) {
        Item &item = from.bag.at(slot);
        item.quantity -= thing.quantity;
        if (item.quantity == 0) item = {};
    }
    from.gold -= from.trade.gold;
}

// Nobody reads that somebody waits when both agree at once.
void TellWhoWaits(World &world, Player &player, Player &other) {
    constexpr int seconds = 2;
    world.Later(seconds, [&player, &other] {
        const auto &[partner, things, gold, isLocked, agrees] = player.trade;
        if (partner != other.id || !agrees) return;
        player.TellText(notice, fmt::format("Bạn đã đồng ý. Chờ {} đồng ý nữa là xong", other.name));
        other.TellText(notice, fmt::format("{} đã đồng ý giao dịch, đang chờ bạn", player.name));
    });
}

void Receive(Player &player, const std::vector<Item> &items, std::int64_t gold) {
    for (const Item &item : items) player.Gain(item);
    player.gold += gold;
    player.TellBag();
    player.TellMoney();
    player.trade = {};
    player.Tell(trade, Payload().Byte(finish));
    player.TellText(notice, "Giao dịch thành công");
}

// What the practice world's own people give, whatever they get.
const std::vector<Item> present{NewItem(22, 3)};

}  // namespace

void LeaveTrade(World &world, Player &player) {
    auto *other = dynamic_cast<Player *>(world.FindPerson(player.trade.partner));
    for (Player *one : {&player, other}) {
        if (!one || one->trade.partner == 0) continue;
        one->trade = {};
        one->Tell(trade, Payload().Byte(finish));
        one->TellText(notice, "Giao dịch đã bị hủy");
    }
}

// Somebody who stands there wants to trade.
void InviteToTrade(World &, Player &player) {
    for (const Person *other : player.zone->People())
        if (other != &player && !dynamic_cast<const Pupil *>(other))
            return player.Tell(trade, Payload().Byte(ask).Int(other->id));
}

void Trade(World &world, Player &player, MessageReader &reader) {
    const int action = reader.ReadByte();
    if (action == ask || action == agree) {
        Person *partner = player.FindHere(reader.ReadInt());
        if (!partner || partner == &player || dynamic_cast<Pupil *>(partner)) return;
        auto *other = dynamic_cast<Player *>(partner);
        if (action == ask && other) {
            player.TellText(notice, fmt::format("Đã mời {} giao dịch", other->name));
            return other->Tell(trade, Payload().Byte(ask).Int(player.id));
        }
        if (other && other->trade.partner == player.id) return;  // each has asked the other
        if (other && other->trade.partner != 0)
            return player.TellText(notice, fmt::format("{} đang giao dịch với người khác", other->name));
        LeaveTrade(world, player);
        Begin(player, *partner);
        if (other) Begin(*other, player);
        return;
    }

    constexpr int money = 255;
    auto &[partnerId, things, gold, isLocked, agrees] = player.trade;
    Person *partner = world.FindPerson(partnerId);
    auto *other = dynamic_cast<Player *>(partner);
    if (!partner) return;
    if (action == offer && !isLocked) {
        const int slot = reader.ReadUnsignedByte(), amount = reader.ReadInt();
        if (slot == money) {
            gold = std::clamp<std::int64_t>(amount, 0, player.gold);
        } else if (slot < static_cast<int>(player.bag.size()) && player.bag[slot].IsThere()) {
            Item &thing = things[slot] = player.bag[slot];
            if (amount > 0) thing.quantity = std::min(amount, thing.quantity);
        }
    } else if (action == takeBack && !isLocked) {
        const int slot = reader.ReadUnsignedByte();
        things.erase(slot);
        player.Tell(trade, Payload().Byte(offer).Byte(slot));
    } else if (action == lock && !isLocked) {
        if (!HasWhatItPromised(player)) return LeaveTrade(world, player);
        isLocked = true;
        other ? Show(*other, OfferedBy(player), gold) : Show(player, present, 0);
    } else if (action == cancel) {
        LeaveTrade(world, player);
    } else if (action == finish && isLocked && (!other || other->trade.isLocked)) {  // both have seen all
        agrees = true;
        if (!HasWhatItPromised(player) || (other && other->trade.agrees && !HasWhatItPromised(*other)))
            return LeaveTrade(world, player);
        const auto given = OfferedBy(player);
        const std::int64_t givenGold = gold;
        if (!other) {
            Give(player);
            return Receive(player, present, 0);
        }
        if (!other->trade.agrees) return TellWhoWaits(world, player, *other);
        const auto back = OfferedBy(*other);
        const std::int64_t backGold = other->trade.gold;
        Give(player);
        Give(*other);
        Receive(player, back, backGold);
        Receive(*other, given, givenGold);
    }
}

}  // namespace practice
