/*
 * Turns the server's description of a character into its fields, always in the order of the
 * message, since no field carries a name or length of its own. Read takes the common part, and
 * ReadClothes takes a short tail that the caller asks for separately. Equipment, bag and chest go
 * through ReadThings, which replaces the whole list but carries over moves still under way.
 * WriteMoney reads no message: it renews the stored money texts after the sums have changed.
 */
#include "messages/CharacterRecord.h"

#include <algorithm>

#include "actors/CharacterLooks.h"
#include "actors/Disciple.h"
#include "actors/Player.h"
#include "actors/TimedEntry.h"
#include "actors/items/Item.h"
#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "messages/Reading.h"
#include "screens/gamepanel/GamePanel.h"
#include "world/World.h"

// Some say with their first letter in which colour they are written.
static void ReadName(Character &character, MessageReader &reader) {
    character.name = reader.ReadUtf();
    // Both are settled before the letter is cut off. "$Ana" becomes "Ana" with bodyHiddenA set; a
    // name without either sign is kept whole and leaves both flags alone.
    const bool isBlue = character.name.starts_with('$'), isYellow = character.name.starts_with('#');
    if (isBlue) character.looks->bodyHiddenA = true;
    if (isYellow) character.looks->bodyHiddenB = true;
    if (isBlue || isYellow) character.name.erase(0, 1);
}

void CharacterRecord::Read(Character &character, MessageReader &reader) {
    constexpr int ofRace = -1, untouchable[] = {11, 12};
    character.levelIndex = reader.ReadUnsignedByte();
    character.isUntargetable = reader.ReadBoolean();
    character.pkMode = reader.ReadByte();
    reader.ReadUnsignedByte();  // which skills it can learn
    character.race = reader.ReadByte();
    character.head = reader.ReadShort();
    ReadName(character, reader);
    character.SetHp(ReadAmount(reader));
    // The shown health starts level with the real one.
    character.displayedHp = character.hp;
    character.maxHp = ReadAmount(reader);
    // Must come before the check further down, so that one who arrives with no health does not
    // rise out.
    if (character.hp == 0) character.state = Character::Dead;
    character.body = reader.ReadShort();
    character.leg = reader.ReadShort();
    character.backItem = reader.ReadUnsignedByte();
    character.snapsShadow = true;
    reader.ReadByte();
    // The flag is not part of this record; it is tested as the looks already hold it, and
    // ReadRaceLooks is where it is told.
    if (character.looks->raceDefaultFlag == ofRace) character.ApplyRaceFlag();
    // A body or leg of -1 means the default one and is replaced at once, so the -1 is not left as
    // a part number.
    if (character.body == ofRace) character.SetDefaultBody();
    if (character.leg == ofRace) character.SetDefaultLeg();
    const int x = reader.ReadShort(), y = reader.ReadShort();
    character.MoveTo(x, y, 1);
    character.SetLastPosition(x, y, 0);  // without a copy elsewhere
    character.FindGroundBelow();
    if (!character.IsDead()) character.StartRisingOut();
    character.hpRegen = reader.ReadShort();
    character.mpRegen = reader.ReadShort();

    // The message tells the full list, so the old one is emptied first; otherwise a second record
    // would add the same effects again.
    character.timedEffects.RemoveAllElements();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const int kind = reader.ReadUnsignedByte();
        reader.ReadInt();  // its number
        reader.ReadInt();  // and how long it lasts: the server ends it
        character.timedEffects.AddElement(Make<TimedEntry>(kind, reader.ReadShort()));
        // Kinds 11 and 12 make the character untargetable even if the flag read earlier said
        // otherwise; other kinds leave that flag alone.
        for (int hidden : untouchable)
            if (kind == hidden) character.isUntargetable = true;
    }
}

void CharacterRecord::ReadClothes(Character &character, MessageReader &reader) {
    character.auraId = reader.ReadShort();
    character.setEffectId = reader.ReadByte();
    character.hatId = reader.ReadShort();
}

// What was asked for is still under way, though all of them are told anew; unless one like it has gone, and
// the next has moved up.
static void ReadThings(Array<Ref<Item>> &things, Item::Place place, MessageReader &reader) {
    Array<Ref<Item>> told = Item::ReadSlots(reader);
    // Counts the items like the given one and passes over empty slots.
    const auto count = [](const Array<Ref<Item>> &all, const Item &kind) {
        return std::ranges::count_if(all, [&](const auto &item) { return item && item->IsLike(kind); });
    };
    for (int i = 0; i < told.Size(); ++i) {
        if (!told[i]) continue;
        told[i]->place = place;
        const Ref<Item> before = things.Has(i) ? things[i] : nullptr;
        // The move is kept only if the slot holds a like item and there are no fewer of them than
        // before. With two alike in slots 1 and 2 and one told in slot 1, 1 is less than 2: it may
        // be the second one moved up, so the move is dropped.
        if (before && before->IsLike(*told[i]) && count(told, *before) >= count(things, *before))
            told[i]->move = before->move;
    }
    // Replaced last, because the comparison above still needs the old list.
    things = std::move(told);
    GamePanel::ThingsChanged();
}

void CharacterRecord::ReadEquipment(Character &character, MessageReader &reader) {
    // Starts from the default parts, so taking off a shirt or trousers shows at once; what is worn
    // then overrides them below.
    character.SetDefaultBodyAndLeg();
    // Told by identity, not by id. Whoever is neither the player nor this disciple is taken for
    // the second disciple.
    const bool isDisciple = &character == Disciple::MyDisciple().Get();
    ReadThings(character.bodyItems,
               character.isMe ? Item::Worn
               : isDisciple   ? Item::OnDisciple
                              : Item::OnSecondDisciple,
               reader);
    for (const Ref<Item> &item : character.bodyItems) {
        if (!item || !item->itemTemplate) continue;
        if (item->itemTemplate->type == ItemTemplate::Shirt) character.body = item->itemTemplate->part;
        if (item->itemTemplate->type == ItemTemplate::Trousers) character.leg = item->itemTemplate->part;
    }
}

void CharacterRecord::ReadBag(Player &player, MessageReader &reader) {
    ReadThings(player.bagItems, Item::Bag, reader);
    // Follows the reading, when the new bag is already in place.
    World::CountBeans();
}

void CharacterRecord::ReadBox(Player &player, MessageReader &reader) {
    ReadThings(player.boxItems, Item::Chest, reader);
}

void CharacterRecord::WriteMoney(Player &player) {
    // All three texts are renewed together, so a caller need not say which sum has changed.
    player.goldText = TextFormat::FormatAmountShort(player.gold);
    player.gemsText = TextFormat::FormatAmountShort(player.gems);
    player.rubiesText = TextFormat::FormatAmountShort(player.rubies);
}
