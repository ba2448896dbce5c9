// What the client itself has to do: notices, skill rows, things that it keeps for the server.

#include "actors/AuraCharacter.h"
#include "actors/CharacterLooks.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "actors/items/ItemTemplateTable.h"
#include "auto/AutoFight.h"
#include "core/Message.h"
#include "core/RecordStore.h"
#include "host/Log.h"
#include "messages/CommandTable.h"
#include "net/RequestService.h"
#include "screens/hud/LuckyNumber.h"
#include "screens/hud/Marquee.h"
#include "screens/hud/ServerTexts.h"
#include "screens/hud/SkillBar.h"
#include "ui/ClientOptions.h"
#include "world/CraterBar.h"
#include "world/World.h"

namespace {

// ---- Texts over the game.

void ShowTopText(Message &message) {
    ServerTexts::SetTopText(message.Reader().ReadUtf());
}

void DrawNumber(Message &message) {
    MessageReader &reader = message.Reader();
    // This byte isn't used, but must be read to reach the two texts.
    reader.ReadByte();
    // The digits come first in the message, and the order of the declarations keeps it so.
    const std::string digits = reader.ReadUtf(), notice = reader.ReadUtf();
    LuckyNumber::Draw(digits, notice);
}

void RunNotice(Message &message) {
    ServerTexts::AddRunningNotice(message.Reader().ReadUtf());
}

void QueueNotice(Message &message) {
    Marquee::Add(message.Reader().ReadUtf());
}

void ShowBesideBars(Message &message) {
    MessageReader &reader = message.Reader();
    const std::string text = reader.ReadUtf();
    const int a = reader.ReadShort(), b = reader.ReadShort(), seconds = reader.ReadShort();
    Player::Me()->SetCountdownNotice(text, a, b, seconds);
}

// ---- The player's skills and things.

void SetSkillRows(Message &message) {
    constexpr int slots = 10;
    // The message holds exactly ten ids without a count, and the same ten fill the keys, the
    // buttons on the screen and the current skill.
    const Bytes ids = message.Reader().ReadBytes(slots);
    SkillBar::SetKeySkills(ids);
    SkillBar::SetOnScreenSkills(ids);
    SkillBar::SetCurrentSkill(ids);
}

void ChangeItem(Message &message) {
    // The numbers are those of the message: 0 is what the player wears, 1 is the bag.
    enum { Worn, InBag };
    constexpr int none = -1;
    MessageReader &reader = message.Reader();
    const int list = reader.ReadByte(), index = reader.ReadUnsignedByte(), templateId = reader.ReadShort();
    // With a template id of -1 the handler stops before it reads quantity, texts and options, and
    // the slot stays as it is.
    if (templateId == none) return;
    const int quantity = reader.ReadInt();
    const std::string info = reader.ReadUtf(), content = reader.ReadUtf();
    Array<Ref<ItemOption>> options;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // Read in a statement of its own, because C++ doesn't fix the order in which arguments of
        // a call are evaluated. Two reads inside Make could swap id and value.
        const int option = reader.ReadUnsignedByte();
        options.push_back(Make<ItemOption>(option, reader.ReadInt()));
    }

    Player &player = *Player::Me();
    if (list != Worn && list != InBag) return;
    const Ref<Item> item = (list == Worn ? player.bodyItems : player.bagItems)[index];
    // The item in the slot is changed in place, so whoever holds a reference to it sees the
    // change. An empty slot isn't filled.
    if (!item) return;
    item->itemTemplate = ItemTemplateTable::GetById(templateId);
    item->quantity = quantity;
    item->info = info;
    item->content = content;
    // A message without options leaves the old ones; it can't clear them.
    if (!options.empty()) item->options = options;
    // Comes last, because the new template and quantity may change how many beans the player has.
    World::CountBeans();
}

// ---- What the player may do here, and what shows.

void AllowAutoFight(Message &message) {
    // Just the value 1 allows it; any other byte switches it off.
    AutoFight::autoFightEnabled = message.Reader().ReadByte() == 1;
}

void OfferAccountDeletion(Message &message) {
    ClientOptions::accountDeletionOn = message.Reader().ReadByte() == 1;
}

void ShowNameIcon(Message &message) {
    Player::Me()->looks->hasNameIcon = message.Reader().ReadByte() == 1;
}

void ChangeAura(Message &message) {
    Player::Me()->auraId = message.Reader().ReadShort();
}

// ---- What bursts out of the ground: a plant, or, when its bar is full, a crater.

void StartEvent(Message &message) {
    constexpr int plantsGrow = 101;
    const int mode = message.Reader().ReadByte();
    // Mode 101 starts the growth of all persons on the map. CraterBar::Fill below gets the mode in
    // either case, 101 included.
    if (mode == plantsGrow)
        for (const Ref<AuraCharacter> &npc : World::npcs) npc->growth.Begin();
    CraterBar::Fill(mode);
}

// ---- Data that the server keeps here, by number: other records have names.

void KeepData(Message &message) {
    MessageReader &reader = message.Reader();
    // The id is read before the call, as the order of its arguments isn't fixed. The nested length
    // is certain to be read before the bytes that it measures.
    const int id = reader.ReadInt();
    RecordStore::SaveDownload(std::to_string(id), reader.ReadBytes(reader.ReadUnsignedShort()));
}

void ReturnData(Message &message) {
    // The reply starts with 1, the same number as the kind under which this handler is registered
    // below.
    constexpr int answer = 1, missing = -1;
    const int id = message.Reader().ReadInt();
    // The key is made in the same way as in KeepData, so 12 finds what was saved under "12".
    const auto data = RecordStore::LoadDownload(std::to_string(id));
    // When nothing is stored under the id, -1 goes back in its place, so that the server can tell
    // missing data from its answer.
    RequestService::SendStoredData(answer, data ? id : missing, data);
}

// Nothing is shown of it.
void LogAdvert(Message &message) {
    host::Log::Information("SHOW AD public ID= " + message.Reader().ReadUtf());
}

}  // namespace

void CommandFamilies::AddOrders(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Early, {
                                {-117, StartEvent},
                                {-116, AllowAutoFight, Answers::ToPlayer},
                                {-115, ShowBesideBars},
                                {-113, SetSkillRows},
                                {93, RunNotice},
                                {98, QueueNotice},
                                {100, ChangeItem},
                                {121, LogAdvert},
                            });
    table.AddKinds(Stage::Early, -126, {{0, ShowTopText}, {1, DrawNumber}});
    // KeepData and ReturnData are two kinds of command -110: the server stores with 0 and asks
    // with 1.
    table.AddKinds(Stage::Early, -110, {{0, KeepData}, {1, ReturnData}});
    table.Add(Stage::Main, {{69, OfferAccountDeletion}});
    table.AddKinds(Stage::Main, -28, {{36, ShowNameIcon}});
    table.AddKinds(Stage::Main, 24, {{0, ChangeAura}});
}
