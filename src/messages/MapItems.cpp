// Things on the ground: how they get there, and who picks them up.

#include "actors/AnimatedSprite.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/effects/TargetEffect.h"
#include "actors/items/Item.h"
#include "core/Message.h"
#include "core/Utf8.h"
#include "host/Log.h"
#include "messages/CharacterRecord.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/Reading.h"
#include "net/Wait.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/ClientOptions.h"
#include "world/MapItem.h"
#include "world/World.h"

namespace {

// A server may say that a thing is gone before it says who has it.
struct Gone {
    // Filled by Vanish, once the thing has left World::mapItems. The Ref keeps it alive so that it
    // can still fly to its picker.
    Ref<MapItem> item;
    // While this wait runs, FindItem still finds the thing. After it, the entry counts for nothing
    // and the next Vanish clears it out.
    Wait picker{Answers::None, 1'000};
};
// Nothing but Vanish adds or clears entries here, so one whose wait is over can stay for a while.
// Whoever searches the list has to ask IsOver, as FindItem does.
Array<Gone> gone;

// A number is used again as soon as its thing flies to somebody.
Ref<MapItem> FindLying(int itemId) {
    for (const Ref<MapItem> &item : World::mapItems)
        if (item->itemId == itemId && !item->IsTaken()) return item;
    return nullptr;
}

// What lies on the map comes before what is gone, because numbers are used again. If thing 7 has
// vanished and a new 7 has appeared, FindItem(7) gives the new one, even while the old one still
// waits for its picker.
Ref<MapItem> FindItem(int itemId) {
    if (const Ref<MapItem> lying = FindLying(itemId)) return lying;
    for (const auto &[item, picker] : gone)
        if (item->itemId == itemId && !picker.IsOver()) return item;
    return nullptr;
}

void Appear(Message &message) {
    constexpr int withExtraValue = -2;
    MessageReader &reader = message.Reader();
    // Variables declared in one statement are set from left to right, so these reads follow the
    // order of the message. As arguments of a single call they would have no fixed order.
    const int itemId = reader.ReadShort(), templateId = reader.ReadShort();
    const int x = reader.ReadShort(), y = reader.ReadShort(), owner = reader.ReadInt();
    // The message has this further short when the owner is -2. For another owner nothing more is
    // read and the value is 0.
    const int extra = owner == withExtraValue ? reader.ReadShort() : 0;
    MapItem::PutOnMap(Make<MapItem>(owner, itemId, templateId, x, y, extra));
}

// Moves a thing from World::mapItems to gone. FindLying passes over what is already taken, so a
// thing in flight stays on the map until its flight is done with elsewhere.
void Vanish(Message &message) {
    const Ref<MapItem> item = FindLying(message.Reader().ReadShort());
    if (!item) return;
    World::mapItems.RemoveElement(item);
    std::erase_if(gone, [](const Gone &each) { return each.picker.IsOver(); });
    // The wait isn't named here and so takes its default from Gone, which gives this thing a full
    // wait of its own.
    gone.push_back({item});
}

// ---- Somebody throws something away.

void PlayerDrops(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
    const int slot = reader.ReadUnsignedByte();
    const int itemId = reader.ReadShort(), x = reader.ReadShort(), y = reader.ReadShort();
    // The template's id is needed to make the thing on the ground, so without an item or its
    // template nothing is put down. The beans and the panel are brought up to date either way.
    if (const Ref<Item> dropped = ItemCommands::TakeDropped(slot); dropped && dropped->itemTemplate) {
        const auto item = MapItem::CreateMoving(itemId, dropped->itemTemplate->id, player.x, player.y, x, y);
        item->LeaveAlone();  // nobody wants back what they throw away
        MapItem::PutOnMap(item);
    }
    World::CountBeans();
    GamePanel::ThingsChanged();
}

void CharacterDrops(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const Fight::Drop drop(reader);
    if (character)
        MapItem::PutOnMap(
            MapItem::CreateMoving(drop.itemId, drop.templateId, character->x, character->y, drop.x, drop.y));
}

// The milestones of power share this command and are read first: mostly nothing is left.
void MonsterDrops(Message &message) {
    constexpr int size = 9, puff = 60;
    MessageReader &reader = message.Reader();
    // Too few bytes for a monster and a drop mean that there is no drop to read. Reading on would
    // run past the end of the message.
    if (reader.Available() < size) return;
    const Ref<Monster> monster = ReadMonster(reader);
    const Fight::Drop drop(reader);
    // A monster that is already Gone is left alone, so telling of it twice brings neither a second
    // puff nor a second drop.
    if (!monster || monster->state == Monster::Gone) return;
    monster->state = Monster::Gone;
    TargetEffect::StartAt(puff, monster->x, monster->y, 1);
    drop.FallFrom(*monster, 0);
}

// ---- Somebody picks it up.

void FlyTo(MapItem &item, const Character &picker) {
    constexpr int handHeight = 10;
    item.StartMoveTo(picker.x, picker.y - handHeight);
}

void CharacterPicks(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<MapItem> item = FindItem(reader.ReadShort());
    const int pickerId = reader.ReadInt();
    if (!item || pickerId == Player::Me()->charId) return;  // the player hears of it in -20
    const Ref<Character> character = World::FindCharacterById(pickerId);
    if (!character) return World::mapItems.RemoveElement(item);  // somebody who isn't known here
    FlyTo(*item, *character);
    // The picker turns towards the thing: with the thing at 100 and the picker at 140 the
    // direction is -1. At the same x it keeps the direction it had.
    if (item->x != character->x) character->direction = item->x < character->x ? -1 : 1;
}

// What is money goes to the purse. Its amount comes with it.
struct Purse {
    int itemType;
    FlyingTexts::Kind textKind;
    void (*add)(Player &player, int amount);
};

// A row ties an item type to its floating text and to the sum it adds to. PlayerPicks goes by
// these rows alone to tell money from other things.
const Purse purses[] = {
    {ItemTemplate::Gold, FlyingTexts::Gold, [](Player &player, int amount) { player.gold += amount; }},
    {ItemTemplate::Gems, FlyingTexts::Gems, [](Player &player, int amount) { player.gems += amount; }},
    {ItemTemplate::Rubies, FlyingTexts::Rubies, [](Player &player, int amount) { player.rubies += amount; }},
};

// Gives null for what isn't money. The pointer leads into the constant table, so nobody has to
// free it.
const Purse *FindPurse(int itemType) {
    for (const Purse &purse : purses) {
        if (purse.itemType == itemType) return &purse;
    }
    return nullptr;
}

void PleaseFollower(const Player &player) {
    constexpr int collector = 4683, sparkle = 55;
    if (!player.follower || player.follower->imageId != collector) return;
    TargetEffect::StartAt(sparkle, player.follower->x, player.follower->y, 1);
    TargetEffect::StartAt(sparkle, player.x, player.y, 1);
}

// The message holds a thing's number, a notice and an amount, and for money a second amount. The
// thing has to be found first, since its type decides how much is read.
void PlayerPicks(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
    // The focus goes even if the thing isn't found, so the player doesn't stay aimed at it.
    player.focusItem = nullptr;
    const Ref<MapItem> item = FindItem(reader.ReadShort());
    if (!item) return;
    const Purse *purse = FindPurse(item->itemTemplate->type);
    const std::string notice = reader.ReadUtf();
    int amount = reader.ReadShort();
    if (purse) {
        // For money the second short replaces the first: after 1 and then 500, the purse grows by
        // 500 and the text shows 500 too.
        purse->add(player, amount = reader.ReadShort());
        CharacterRecord::WriteMoney(player);
    }
    FlyTo(*item, player);

    // A notice of a single character goes to the log instead of the screen. Like a longer one, it
    // ends the method here, without the sound and the follower's sparkle.
    if (Utf8::Length(notice) == 1) return host::Log::Error("strInf.Length =1:  " + notice);
    if (!notice.empty()) return NoticeBubble::ShowNotice(notice);
    if (purse) {
        Fight::Show(player, Fight::Gain(amount), -2, purse->textKind);
    } else {
        // An amount of 0 or less leaves the number out, so that just the name of the thing
        // follows.
        const std::string number = amount > 0 ? TextFormat::FormatThousands(amount) + " " : "";
        NoticeBubble::ShowNotice("Bạn nhận được " + number + item->itemTemplate->name);
    }
    ClientOptions::Instance()->PlayGift();
    if (amount > 0) PleaseFollower(player);
}

}  // namespace

void CommandFamilies::AddMapItems(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {
                                             {-21, Vanish},
                                             {-20, PlayerPicks},
                                             {-19, CharacterPicks},
                                             {-18, PlayerDrops},
                                             {-14, CharacterDrops},
                                             {68, Appear},
                                         });
    // Late handlers get a message after the Main ones and share its reader, so MonsterDrops begins
    // where a Main handler of 74 stopped.
    table.Add(CommandTable::Stage::Late, {{74, MonsterDrops}});
}
