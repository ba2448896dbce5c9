// What players own: wearing it, using it, keeping it, and what lies about.

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Indexes come from clients. One out of range and one of an empty slot both give nullptr, so
// callers need a single check.
Item *SlotOf(Bag &bag, int index) {
    return index >= 0 && index < static_cast<int>(bag.size()) && bag[index].IsThere() ? &bag[index] : nullptr;
}

// Into another bag: to others of its kind, or into the first free slot.
bool Put(Item &item, Bag &into) {
    // JoinOthers leaves item untouched, so it is emptied here; otherwise the things would exist
    // twice.
    if (JoinOthers(item, into)) {
        item = {};
        return true;
    }
    const auto free = std::ranges::find(into, Item::none, &Item::kind);
    if (free == into.end()) return false;
    // The free slot's emptiness comes back in the swap, which clears the place that item came
    // from. When there is no free slot, item keeps its content.
    std::swap(item, *free);
    return true;
}

int SlotFor(ItemKind::Type type) {
    // The other types are used directly as indexes into worn, so the order of ItemKind::Type has
    // to match the order of the slots on the body.
    return type == ItemKind::Back ? Person::back : type == ItemKind::Mount ? Person::mount : int{type};
}

void Wear(Player &player, Person &wearer, Item &item) {
    const ItemKind &kind = *FindItemKind(item.kind);
    constexpr int everybody = 3;
    if (!kind.IsWorn()) return player.Notice(fmt::format("{} không dùng được {}", wearer.name, kind.name));
    if (kind.race != everybody && kind.race != wearer.race)
        return player.Refuse("Trang bị này dành cho hành tinh khác");
    if (wearer.power < kind.powerNeeded)
        return player.Refuse(fmt::format("{} cần {} sức mạnh mới dùng được",
                                         &wearer == &player ? "Bạn" : wearer.name,
                                         TextFormat::FormatThousandsLong(kind.powerNeeded)));
    // What was worn lands in the slot that the new thing came from, so this needs no free slot. If
    // nothing was worn, that slot becomes empty. The refusals above return before anything has
    // moved.
    std::swap(item, wearer.worn[SlotFor(kind.type)]);
}

// To or from the body of a disciple or partner.
void DressPupil(Player &player, Pupil &pupil, bool wears, int index) {
    // The index counts slots of the player's bag when dressing, but of the pupil's body when
    // undressing.
    Item *item = SlotOf(wears ? player.bag : pupil.worn, index);
    if (!item) return;
    // Wear reports a refusal to the player but not to its caller, so the updates below are sent
    // even if nothing changed.
    if (wears)
        Wear(player, pupil, *item);
    else if (!Put(*item, player.bag))
        return player.Notice("Hành trang đã đầy");
    pupil.DressedAnew();
    player.TellBag();
    TellOfPupil(player, pupil);
    if (pupil.zone) pupil.zone->TellLooks(pupil);
}

// The item must be an element of player.bag, because its slot number is worked out from its
// address.
void Eat(Player &player, Item &item) {
    constexpr int bagItem = -36, quantity = 2;
    // Refused only if nobody would gain from it: a player who is rested can still eat for the sake
    // of a tired disciple.
    if (player.IsRested() && (!player.disciple || player.disciple->IsRested()))
        return player.Notice("HP và KI đang đầy, bạn để dành ăn sau nhé");
    const Strength whole = player.Whole();
    player.hp = whole.hp;
    player.mp = whole.mp;
    player.stamina = Player::mostStamina;
    player.TellStamina();
    if (player.disciple) {  // gets half of it
        const Strength disciples = player.disciple->Whole();
        player.disciple->hp = disciples.hp;
        player.disciple->mp = disciples.mp;
        TellHealthOfPupil(player, *player.disciple);
    }
    const int slot = static_cast<int>(&item - player.bag.data());
    // A used up item is reset, not erased, so that the slots behind it keep their numbers.
    if (--item.quantity == 0) item = {};
    // A reset Item has a quantity of 1 by default, so without IsThere() the client would be told
    // that one is left.
    player.Tell(bagItem, Payload().Byte(quantity).Byte(slot).Int(item.IsThere() ? item.quantity : 0));

    constexpr int mine = -30, hp = 5, mp = 6;
    player.Tell(mine, Payload().Byte(hp).Long(player.hp));
    player.Tell(mine, Payload().Byte(mp).Long(player.mp));
    if (player.zone) player.zone->TellHealth(player);
}

// Its picture beside the game counts down how long it helps.
void Charm(const World &world, Player &player, Item &item) {
    constexpr int timer = -106, seconds = 30;
    // The first use of a kind creates its entry with 0, which no step count from 0 upwards is
    // below, so it passes the check.
    int &until = player.charms[item.kind];
    if (world.stepCount < until)
        return player.Notice(
            fmt::format("{} vẫn đang có tác dụng, bạn để dành dùng sau nhé", FindItemKind(item.kind)->name));
    // The end is kept in world steps, while the client gets seconds for its countdown. Both come
    // from the same constant and have to stay together.
    until = world.stepCount + seconds * World::stepsPerSecond;
    // Must come before the item is used up: a reset item has no kind whose icon could be looked
    // up.
    player.Tell(timer, Payload().Short(FindItemKind(item.kind)->icon).Short(seconds));
    if (--item.quantity == 0) item = {};
    player.TellBag();
}

void SellGoldBar(Player &player, Item &item) {
    // One bar for each call, whatever the quantity. The amount is beyond 32 bits.
    player.gold += 20'000'000'000;
    if (--item.quantity == 0) item = {};
    player.TellBag();
    player.TellMoney();
}

void Drop(World &world, Player &player, Item &item) {
    if (!player.zone) return;
    constexpr int droppedByMe = -18, droppedByOther = -14;
    Zone &zone = *player.zone;
    // Taken from the address, so the item must lie in player.bag.
    const int slot = static_cast<int>(&item - player.bag.data());
    // The exchange empties the slot and lays down the whole stack in one step, so it is never in
    // both places. The reference points into zone.items and is only good until that list changes.
    const LyingItem &lying = LayDown(world, zone, std::exchange(item, {}), player.at, player.id);
    player.Tell(droppedByMe, Payload().Byte(slot).Short(lying.id).Short(lying.at.x).Short(lying.at.y));
    zone.Tell(
        droppedByOther,
        Payload().Int(player.id).Short(lying.id).Short(lying.item.kind).Short(lying.at.x).Short(lying.at.y),
        &player);
}

}  // namespace

void MoveItem(World &, Player &player, MessageReader &reader) {
    enum Way {
        chestToBag,
        bagToChest,
        // The value 2 is left out, so the ways after this one run from 4 (wear) to 9
        // (fromPartner). The comparisons below depend on this order.
        bodyToChest = 3,
        wear,
        takeOff,
        toDisciple,
        fromDisciple,
        toPartner,
        fromPartner
    };
    const int way = reader.ReadByte(), index = reader.ReadUnsignedByte();
    if (way >= toDisciple) {
        // Ways 6 and 7 are about the disciple, 8 and 9 about the partner.
        const auto &pupil = way <= fromDisciple ? player.disciple : player.partner;
        if (!pupil) return player.Notice(way <= fromDisciple ? "Bạn chưa có đệ tử" : "Bạn chưa có người iuu");
        return DressPupil(player, *pupil, way == toDisciple || way == toPartner, index);
    }
    Bag &from = way == chestToBag                      ? player.chest
                : way == bodyToChest || way == takeOff ? player.worn
                                                       : player.bag;
    Item *item = SlotOf(from, index);
    if (!item) return;
    if (way == wear) {
        Wear(player, player, *item);
    } else if (!Put(*item, way == chestToBag || way == takeOff ? player.bag : player.chest)) {
        return player.Notice(way == chestToBag || way == takeOff ? "Hành trang đã đầy" : "Rương đồ đã đầy");
    }
    player.TellBag();
    // Ways 0 to 3 touch the chest, and those from 3 on touch the body. Taking something from the
    // body to the chest is 3, so it sends both.
    if (way < wear) player.TellChest();
    if (way >= bodyToChest) player.TellWorn();
}

void UseItem(World &world, Player &player, MessageReader &reader) {
    enum Way { use, drop, agreeToDrop, agreeToUse };
    enum Place { body, bag, chest };
    const int way = reader.ReadByte(), place = reader.ReadByte();
    int index = reader.ReadUnsignedByte();
    constexpr int byKind = 255;
    // With this index a short follows that names the kind, and the first slot with it is used. If
    // there is none, index becomes the size of the bag, which SlotOf turns away. The short must be
    // read only in this case.
    if (index == byKind) {
        const auto found = std::ranges::find(player.bag, reader.ReadShort(), &Item::kind);
        index = static_cast<int>(found - player.bag.begin());
    }
    if (place == body && way == drop) return player.Notice("Bạn hãy cởi ra trước đã");
    // Only things in the bag can be used or dropped; a request for another place ends here without
    // an answer.
    Item *item = place == bag ? SlotOf(player.bag, index) : nullptr;
    if (!item) return;
    if (!player.IsAlive()) return player.Notice("Không thể thực hiện khi đang kiệt sức");

    constexpr int ask = -43;
    // This refers to the kind, not to the item, so it stays usable after the item has been reset.
    const ItemKind &kind = *FindItemKind(item->kind);
    // Dropping takes two messages: this one only asks, with the slot already resolved, and
    // agreeToDrop does it. Using has no such question here, so use and agreeToUse take the same
    // path below.
    if (way == drop) {
        return player.Tell(
            ask, Payload().Byte(1).Byte(place).Byte(index).Text(
                     fmt::format("Bạn có muốn bỏ {} xuống đất không? Sau một phút nó sẽ mất.", kind.name)));
    }
    if (way == agreeToDrop) return Drop(world, player, *item);
    constexpr int book = 30, turtleEgg = 32, goldBar = 457, capsule = 193, lastingCapsule = 194;
    // Particular kinds are handled before the general types, so a special thing gets its own
    // effect whatever its type is.
    if (kind.id == capsule) return OfferFlights(player, capsule);
    if (kind.id == lastingCapsule) return OfferFlights(player, Item::none);
    constexpr int cloudSeed = 992;
    if (kind.id == cloudSeed) return Fly(world, player, land::cloudGarden);
    // Outside a zone an egg falls through to the checks below.
    if (kind.id == turtleEgg && player.zone) {
        if (player.hasPet) return player.Notice("Bạn đã có rùa con rồi");
        Hatch(world, player);
        if (--item->quantity == 0) *item = {};
        return player.TellBag();
    }
    if (kind.id == book) {
        // The book is used up only after a skill has been learned, so a refusal costs nothing.
        if (!LearnNextSkill(player)) return player.Notice("Bạn đã biết mọi chiêu trong sách");
        if (--item->quantity == 0) *item = {};
        return player.TellBag();
    }
    if (kind.id == goldBar) return SellGoldBar(player, *item);
    if (kind.type == ItemKind::Charm) return Charm(world, player, *item);
    if (kind.IsFood()) return Eat(player, *item);
    player.Notice(fmt::format("Không thể dùng trực tiếp {}", kind.name));
}

void PickUp(World &world, Player &player, MessageReader &reader) {
    if (!player.zone) return;
    Zone &zone = *player.zone;
    const auto lying = std::ranges::find(zone.items, reader.ReadShort(), &LyingItem::id);
    constexpr int reach = 100;
    // Only the horizontal distance counts, and exactly 100 is still within reach.
    if (lying == zone.items.end() || std::abs(lying->at.x - player.at.x) > reach) return;

    // Compares the time that is left: LayDown gives a thing LyingItem::seconds, so more than that
    // less 10 remains only during its first ten seconds. Until then nobody but the owner may take
    // it.
    constexpr int protectedSteps = (LyingItem::seconds - 10) * World::stepsPerSecond;
    if (lying->owner != player.id && lying->vanishesAt - world.stepCount > protectedSteps)
        return player.Notice("Vật phẩm này của người khác");

    constexpr int iPickUp = -20, otherPicksUp = -19;
    const ItemKind &kind = *FindItemKind(lying->item.kind);
    // Read before Take, so the answer doesn't depend on what Take leaves in the item.
    const int amount = lying->item.quantity;
    Payload answer;
    answer.Short(lying->id).Text("").Short(amount);
    // Money goes straight to the purse without needing a slot, so it works with a full bag, and
    // its amount is written a second time.
    if (kind.type == ItemKind::Gold || kind.type == ItemKind::Gems) {
        if (kind.type == ItemKind::Gold) player.gold += amount;
        if (kind.type == ItemKind::Gems) player.gems += amount;
        answer.Short(amount);
    } else if (!player.Take(lying->item)) {
        // Returns before the erase, so the thing stays on the ground.
        return player.Notice("Hành trang đã đầy");
    }
    player.Tell(iPickUp, answer);
    zone.Tell(otherPicksUp, Payload().Short(lying->id).Int(player.id), &player);
    // Has to come after the messages, which still read the id through this iterator.
    zone.items.erase(lying);
    player.TellBag();
}

LyingItem &LayDown(World &world, Zone &zone, const Item &item, land::Spot at, int owner) {
    const int until = world.stepCount + LyingItem::seconds * World::stepsPerSecond;
    constexpr int mostIds = 32'767;  // clients know them by a short
    // Ids run from 1 to 32,767 and then start over: 32,767 % 32,767 + 1 is 1, so 0 isn't given
    // out.
    zone.lastItemId = zone.lastItemId % mostIds + 1;
    zone.items.push_back({zone.lastItemId, item, zone.place.GroundBelow(at), owner, until});
    return zone.items.back();
}

void StepItems(World &world, Zone &zone) {
    constexpr int vanishes = -21;
    std::erase_if(zone.items, [&](const LyingItem &lying) {
        const bool isOver = lying.vanishesAt <= world.stepCount;
        // The message goes out while the item still exists, as its id is gone once the predicate
        // has returned true and it is removed.
        if (isOver) zone.Tell(vanishes, Payload().Short(lying.id));
        return isOver;
    });
}

}  // namespace practice
