// What the player wears, carries and keeps, trades and has improved.

#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "actors/items/ItemTemplateTable.h"
#include "auto/AutoUpgrade.h"
#include "auto/Crystallizing.h"
#include "core/Message.h"
#include "messages/CharacterRecord.h"
#include "messages/CommandTable.h"
#include "screens/ItemCommands.h"
#include "screens/PlayerRequests.h"
#include "screens/gamepanel/ChestPage.h"
#include "screens/gamepanel/CombinePage.h"
#include "screens/gamepanel/TradePage.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/Dialogs.h"
#include "world/World.h"

namespace {

// ---- Things.

void ChangeEquipment(Message &message) {
    MessageReader &reader = message.Reader();
    // Kind 0 is the one handled here; with another, nothing more is read and nothing changes.
    if (reader.ReadByte() != 0) return;
    Player::Me()->ApplyPendingParts();
    Player::Me()->head = reader.ReadShort();
    CharacterRecord::ReadEquipment(*Player::Me(), reader);
}

// The values are those sent by the server: 0, 1 and 2. The bag's handler compares them with the
// byte it reads, the box's handlers are registered under them.
enum ItemChange { All, Opens, Amount };  // of the bag and the box

void ChangeAmount(Array<Ref<Item>> &items, MessageReader &reader) {
    // The quantity is the new total, not a difference: 5 means that five are there now, however
    // many there were.
    const int slot = reader.ReadUnsignedByte(), quantity = reader.ReadInt();
    // A reference into the list, so that setting it to null below empties the slot itself. The
    // slot stays in place, and the numbers of those behind it don't shift.
    Ref<Item> &item = items[slot];
    if (quantity == 0) {
        item = nullptr;
    } else {
        item->quantity = quantity;
        item->move = {};  // so many stay
    }
    GamePanel::ThingsChanged();
}

void ChangeBag(Message &message) {
    MessageReader &reader = message.Reader();
    // Opens has no branch of its own for the bag: it ends the notice and refreshes the pages, but
    // reads nothing further.
    const int change = reader.ReadByte();
    Dialogs::EndNotice();  // the purchase has been made
    if (change == All) CharacterRecord::ReadBag(*Player::Me(), reader);
    if (change == Amount) ChangeAmount(Player::Me()->bagItems, reader);
    // Beans are counted and the pages told after the bag has been changed, whichever way it was,
    // so that they work with its new content.
    World::CountBeans();
    CombinePage::BagChanged();
    TradePage::BagChanged();
}

void OpenBox(Message &message) {
    // The byte is read right now, while the capture is made, and not when the panel has closed:
    // the callback keeps no hold on the message, which may be gone by then.
    PlayerPanel::WhenClosed([isOwn = message.Reader().ReadByte() == 1] { ChestPage::Open(isOwn); });
}

void AskToUse(Message &message) {
    MessageReader &reader = message.Reader();
    // Kind, place and index are read into names first, because C++ doesn't fix the order in which
    // arguments are evaluated. The text comes last in the message and can be read in the call.
    const int kind = reader.ReadByte(), place = reader.ReadUnsignedByte(), index = reader.ReadUnsignedByte();
    ItemCommands::AskToUse(reader.ReadUtf(), kind, place, index);
}

void AskToSell(Message &message) {
    MessageReader &reader = message.Reader();
    // The index is a short here, where the question about using a thing has a single byte.
    const int place = reader.ReadUnsignedByte(), index = reader.ReadShort();
    ItemCommands::AskToSell(reader.ReadUtf(), place, index);
}

// What a worn thing gains with time.
void ReadItemExtraOptions(Message &message) {
    MessageReader &reader = message.Reader();
    // This is another reference to the worn item, not a copy of it, so what is set below shows on
    // the player.
    const Ref<Item> item = Player::Me()->bodyItems[reader.ReadUnsignedByte()];
    item->extraValue = reader.ReadInt();
    item->extraLevel = reader.ReadByte();
    // The message brings the full list. Without this the options would pile up with each one
    // received.
    item->extraOptions.RemoveAllElements();
    // No count is sent: the options fill the rest of the message. Each takes three bytes, one for
    // the id and two for the value, so six bytes left are two options.
    while (reader.Available() > 0) {
        const int id = reader.ReadUnsignedByte();
        item->extraOptions.AddElement(Make<ItemOption>(id, reader.ReadUnsignedShort()));
    }
}

// ---- Trading.

TradeOffer ReadOffer(MessageReader &reader) {
    // An offer that arrives is complete, so it is marked as locked from the start.
    TradeOffer offer{.isLocked = true};
    offer.gold = reader.ReadInt();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const auto item = Make<Item>();
        item->itemTemplate = ItemTemplateTable::GetById(reader.ReadShort());
        item->quantity = reader.ReadInt();
        // The count is read before ReadOptions begins, as arguments are evaluated before the call,
        // so the reader then stands at the first option.
        item->options = Item::ReadOptions(reader, reader.ReadUnsignedByte());
        offer.things.AddElement(item);
    }
    return offer;
}

void BeginTrade(Message &message) {
    // If the partner isn't known here, no page opens and the message has no effect.
    if (const Ref<Character> partner = World::FindCharacterById(message.Reader().ReadInt()))
        TradePage::Open(partner);
}

// ---- Combining. Every message ends with who does it, and where.

struct Smith {
    int id, x, y;
};

// Values in braces are evaluated from left to right, so y is read after the id and x. Callers must
// have read all that comes before the smith.
Smith ReadSmith(MessageReader &reader) {
    const int id = reader.ReadShort(), x = reader.ReadShort();
    return {id, x, reader.ReadShort()};
}

void OpenSmithy(Message &message) {
    MessageReader &reader = message.Reader();
    const std::string instructions = reader.ReadUtf(), promise = reader.ReadUtf();
    // Place and id are both read, but the page needs just the id.
    CombinePage::Open(instructions, promise, ReadSmith(reader).id);
}

void ChooseThings(Message &message) {
    MessageReader &reader = message.Reader();
    // The count fixes the size, then the loop overwrites each slot number in place.
    Array<int> slots(reader.ReadUnsignedByte());
    for (int &slot : slots) slot = reader.ReadUnsignedByte();
    // The page is brought up to date first; then the two helpers hear of it.
    CombinePage::KeepOnly(slots);
    AutoUpgrade::HearThings();
    Crystallizing::HearThings();
}

void Show(Message &message, const CombineAnimation::Outcome &outcome) {
    // The smith ends the message, so any icon must have been read by the caller. The page shows
    // the outcome before AutoUpgrade hears whether it succeeded.
    const Smith smith = ReadSmith(message.Reader());
    CombinePage::ShowOutcome(outcome, smith.id, smith.x, smith.y);
    AutoUpgrade::HearResult(outcome.succeeds);
}

// Kind and result are template arguments, which makes every combination a plain function that fits
// the table. Such a message carries nothing but the smith.
template <CombineAnimation::Kind kind, bool succeeds>
void ShowOutcome(Message &message) {
    Show(message, {.kind = kind, .succeeds = succeeds});
}

// For kinds that send the icon of what was made. `succeeds` isn't set here and keeps the default
// of Outcome.
template <CombineAnimation::Kind kind>
void ShowSuccess(Message &message) {
    const int icon = message.Reader().ReadShort();
    Show(message, {.kind = kind, .icon = icon});
}

void ShowChange(Message &message) {
    // Two separate declarators, evaluated in this order: the icon shown at first is sent before
    // the final one.
    const int shownIcon = message.Reader().ReadShort(), icon = message.Reader().ReadShort();
    Show(message, {.kind = CombineAnimation::Change, .icon = icon, .shownIcon = shownIcon});
}

}  // namespace

void CommandFamilies::AddInventory(CommandTable &table) {
    // These handlers get the message from its first byte on. That is why ChangeBag reads its kind
    // itself and can share the refresh at its end among all kinds.
    table.Add(CommandTable::Stage::Main, {
                                             {-43, AskToUse, Answers::ToPlayer},
                                             {-37, ChangeEquipment, Answers::ToPlayer},
                                             {-36, ChangeBag, Answers::Bag},
                                             {7, AskToSell, Answers::ToPlayer},
                                             {90, ReadItemExtraOptions},
                                         });
    // Here the first byte has chosen the handler already, and the handlers read on behind it.
    table.AddKinds(
        CommandTable::Stage::Main, -35,
        {
            {All, [](Message &message) { CharacterRecord::ReadBox(*Player::Me(), message.Reader()); }},
            {Opens, OpenBox, Answers::ToPlayer},
            {Amount, [](Message &message) { ChangeAmount(Player::Me()->boxItems, message.Reader()); }},
        });
    table.AddKinds(
        CommandTable::Stage::Main, -86,
        {
            {0, [](Message &message) { PlayerRequests::AskAcceptTrade(message.Reader().ReadInt()); }},
            {1, BeginTrade, Answers::ToPlayer},
            {2, [](Message &message) { TradePage::TakeBack(message.Reader().ReadUnsignedByte()); }},
            {6, [](Message &message) { TradePage::ShowPartners(ReadOffer(message.Reader())); }},
            {7, [](Message &) { TradePage::End(); }, Answers::Trade},
        });
    using Animation = CombineAnimation;
    // Success and failure of one kind have numbers of their own: 2 and 3 for Improve, 7 and 8 for
    // CombineAll. So 8 shows CombineAll with succeeds false.
    table.AddKinds(CommandTable::Stage::Main, -81,
                   {
                       {0, OpenSmithy, Answers::ToPlayer},
                       {1, ChooseThings, Answers::Smithy},
                       {2, ShowOutcome<Animation::Improve, true>, Answers::Smithy},
                       {3, ShowOutcome<Animation::Improve, false>, Answers::Smithy},
                       {4, ShowSuccess<Animation::Join>, Answers::Smithy},
                       {5, ShowSuccess<Animation::Gather>, Answers::Smithy},
                       {6, ShowChange, Answers::Smithy},
                       {7, ShowSuccess<Animation::CombineAll>, Answers::Smithy},
                       {8, ShowOutcome<Animation::CombineAll, false>, Answers::Smithy},
                   });
}
