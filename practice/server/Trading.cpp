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

// Lets two players swap things and gold, each keeping one side of the deal in player.trade. Meet
// opens both sides, Offer and TakeBack change one's own, and Lock fixes it and shows it to the
// other. Once both are locked, Finish notes who agrees and swaps when both do. Until then the bags
// stay untouched, since the trade holds only copies. A partner of 0 means no trade, and the
// world's own people answer at once with a fixed present.
constexpr int trade = -86;
enum Action { ask, agree, offer, cancel, takeBack, lock, showOffer, finish };

void Begin(Player &player, Person &partner) {
    // The whole trade is replaced, so things, gold and locks of an earlier one do not carry over.
    player.trade = {.partner = partner.id};
    player.Tell(trade, Payload().Byte(agree).Int(partner.id));
}

std::vector<Item> OfferedBy(const Player &player) {
    const auto things = std::views::values(player.trade.things);
    return {things.begin(), things.end()};
}

// Nothing stops anybody from using or spending it before the other one agrees.
bool HasWhatItPromised(const Player &player) {
    // The trade holds copies, so they are compared with what is in the bag now. Of 3 promised
    // pieces, 5 still there will do, but 2 will not.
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

// Nothing is checked here: HasWhatItPromised must have held just before, or quantities and gold
// could fall below zero.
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
        // Within the two seconds the trade may have ended. Finishing or leaving it resets partner
        // and agreement, and then nobody is told anything.
        if (partner != other.id || !agrees) return;
        player.Notice(fmt::format("Bạn đã đồng ý. Chờ {} đồng ý nữa là xong", other.name));
        other.Notice(fmt::format("{} đã đồng ý giao dịch, đang chờ bạn", player.name));
    });
}

void Receive(Player &player, const std::vector<Item> &items, std::int64_t gold) {
    for (const Item &item : items) player.Gain(item);
    player.gold += gold;
    player.TellBag();
    player.TellMoney();
    player.trade = {};
    player.Tell(trade, Payload().Byte(finish));
    player.Notice("Giao dịch thành công");
}

// What the practice world's own people give, whatever they get.
const std::vector<Item> present{NewItem(22, 3)};

// ---- What one trader asks for. The other is no player when it is one of the world's own people.

void Meet(World &world, Player &player, Action action, MessageReader &reader) {
    Person *partner = player.FindHere(reader.ReadInt());
    if (!partner || partner == &player || dynamic_cast<Pupil *>(partner)) return;
    auto *other = dynamic_cast<Player *>(partner);
    // Asking another player only passes the invitation on; the trade opens when that one sends
    // agree. One of the world's own people cannot answer, so there asking is enough.
    if (action == ask && other) {
        player.Notice(fmt::format("Đã mời {} giao dịch", other->name));
        return other->Tell(trade, Payload().Byte(ask).Int(player.id));
    }
    // Beginning again would wipe what both may have laid down already.
    if (other && other->trade.partner == player.id) return;  // each has asked the other
    if (other && other->trade.partner != 0)
        return player.Notice(fmt::format("{} đang giao dịch với người khác", other->name));
    // Any trade the player still has with somebody else ends first, for both sides, before the new
    // one takes its place.
    LeaveTrade(world, player);
    Begin(player, *partner);
    if (other) Begin(*other, player);
}

void Offer(Player &player, MessageReader &reader) {
    constexpr int money = 255;
    const int slot = reader.ReadUnsignedByte(), amount = reader.ReadInt();
    if (slot == money) {
        // With 400 gold, an offer of 900 becomes 400 and a negative one 0.
        player.trade.gold = std::clamp<std::int64_t>(amount, 0, player.gold);
    } else if (slot < static_cast<int>(player.bag.size()) && player.bag[slot].IsThere()) {
        // Laying down the same slot again replaces the earlier offer instead of adding to it.
        Item &thing = player.trade.things[slot] = player.bag[slot];
        // An amount of 0 or less means the whole stack, and more than there is means the same: 10
        // out of 4 gives 4.
        if (amount > 0) thing.quantity = std::min(amount, thing.quantity);
    }
}

void TakeBack(Player &player, MessageReader &reader) {
    const int slot = reader.ReadUnsignedByte();
    player.trade.things.erase(slot);
    player.Tell(trade, Payload().Byte(offer).Byte(slot));
}

void Lock(World &world, Player &player, Player *other) {
    // A player who no longer has the things must not show them to the other, so the trade ends
    // instead.
    if (!HasWhatItPromised(player)) return LeaveTrade(world, player);
    player.trade.isLocked = true;
    other ? Show(*other, OfferedBy(player), player.trade.gold) : Show(player, present, 0);
}

// Both have seen all.
void Finish(World &world, Player &player, Player *other) {
    player.trade.agrees = true;
    // A lock holds the offer, not the bag, so things may have been spent since. The other side is
    // checked only if it has agreed too, because only then does the swap follow now.
    if (!HasWhatItPromised(player) || (other && other->trade.agrees && !HasWhatItPromised(*other)))
        return LeaveTrade(world, player);
    if (!other) {
        Give(player);
        return Receive(player, present, 0);
    }
    if (!other->trade.agrees) return TellWhoWaits(world, player, *other);
    // Both offers are copied out first, because Receive clears the trade of the one it serves, and
    // the second call still needs what the first one gave.
    const auto given = OfferedBy(player), back = OfferedBy(*other);
    const std::int64_t givenGold = player.trade.gold, backGold = other->trade.gold;
    // Both give before either receives, so new things cannot get into the slots that Give still
    // has to take from.
    Give(player);
    Give(*other);
    Receive(player, back, backGold);
    Receive(*other, given, givenGold);
}

}  // namespace

void LeaveTrade(World &world, Player &player) {
    auto *other = dynamic_cast<Player *>(world.FindPerson(player.trade.partner));
    for (Player *one : {&player, other}) {
        // Whoever is in no trade is passed over, so Meet can call this without asking first.
        if (!one || one->trade.partner == 0) continue;
        one->trade = {};
        one->Tell(trade, Payload().Byte(finish));
        one->Notice("Giao dịch đã bị hủy");
    }
}

// Somebody who stands there wants to trade.
void InviteToTrade(World &, Player &player) {
    // The first fitting person in the zone is chosen, and the player gets the same message as if
    // that one had asked.
    for (const Person *other : player.zone->People())
        if (other != &player && !dynamic_cast<const Pupil *>(other))
            return player.Tell(trade, Payload().Byte(ask).Int(other->id));
}

void Trade(World &world, Player &player, MessageReader &reader) {
    const auto action = static_cast<Action>(reader.ReadByte());
    // These two open a trade, so they come before the search for a partner, which the other
    // actions need.
    if (action == ask || action == agree) return Meet(world, player, action, reader);
    Person *partner = world.FindPerson(player.trade.partner);
    if (!partner) return;
    auto *other = dynamic_cast<Player *>(partner);
    const bool isLocked = player.trade.isLocked;
    if (action == cancel) return LeaveTrade(world, player);
    if (action == offer && !isLocked) return Offer(player, reader);
    if (action == takeBack && !isLocked) return TakeBack(player, reader);
    if (action == lock && !isLocked) return Lock(world, player, other);
    // Agreeing counts only after both sides are locked, so neither can change what the other has
    // seen. One of the world's own people never locks and is not waited for.
    if (action == finish && isLocked && (!other || other->trade.isLocked)) Finish(world, player, other);
}

}  // namespace practice
