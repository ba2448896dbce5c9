// Those who learn from the player: what they wear, can do and are worth.

#include "actors/Disciple.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "actors/skills/SkillTable.h"
#include "core/Message.h"
#include "messages/CharacterRecord.h"
#include "messages/CommandTable.h"
#include "messages/Reading.h"
#include "screens/gamepanel/PanelPage.h"

namespace {

void SetHasDisciple(bool hasDisciple) {
    Player::Me()->server->hasDisciple = hasDisciple;
}

// Only the id -1 has a text after it; with other ids nothing more is read. An id that the table
// doesn't know gives an empty skill instead of null, so the list keeps one entry for each skill
// that was sent.
Ref<SkillLevel> ReadDiscipleSkill(MessageReader &reader) {
    constexpr int notLearned = -1;
    const int id = reader.ReadShort();
    auto skill = Make<SkillLevel>();
    if (id == notLearned)
        skill->text = reader.ReadUtf();
    else if (const Ref<SkillLevel> known = SkillTable::Get(id))
        return known;
    return skill;
}

// Both disciples come in the same form except for the armor, whose width the caller picks through
// readArmor; the wrong reader would shift the skills behind it. All but the equipment is read into
// locals before the first field changes, so a read that throws there leaves the disciple as it
// was.
void ReadDisciple(Disciple &disciple, MessageReader &reader, int (MessageReader::*readArmor)()) {
    const int head = reader.ReadShort();
    // The copy keeps its place at the equipment, while the original skips over it and goes on to
    // the values.
    MessageReader equipment = reader;  // worn when everything else is there
    Item::ReadSlots(reader);
    Table<double, 5> values{};
    // The places count: 0 and 1 become hp and its maximum, 2 and 3 mp and its maximum, 4 the
    // damage.
    for (double &value : values) value = ReadAmount(reader);
    const std::string name = reader.ReadUtf(), levelText = reader.ReadUtf();
    const std::int64_t power = reader.ReadLong(), potential = reader.ReadLong();
    const int status = reader.ReadByte(), stamina = reader.ReadUnsignedShort(),
              maxStamina = reader.ReadUnsignedShort();
    const int crit = reader.ReadUnsignedByte(), armor = (reader.*readArmor)();
    Array<Ref<SkillLevel>> skills;
    // A count of zero gives an empty list, which then replaces the former skills.
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) skills.push_back(ReadDiscipleSkill(reader));

    disciple.head = head;
    CharacterRecord::ReadEquipment(disciple, equipment);
    disciple.hp = values[0];
    disciple.maxHp = values[1];
    disciple.mp = values[2];
    disciple.maxMp = values[3];
    disciple.damage = values[4];
    disciple.name = name;
    disciple.levelText = levelText;
    disciple.power = power;
    disciple.potential = potential;
    disciple.discipleStatus = status;
    disciple.stamina = stamina;
    disciple.maxStamina = maxStamina;
    disciple.crit = crit;
    disciple.armor = armor;
    disciple.disciplesSkills = std::move(skills);
}

void TellOfDisciple(Message &message) {
    ReadDisciple(*Disciple::MyDisciple(), message.Reader(), &MessageReader::ReadUnsignedShort);
    PanelPage::Refresh(GamePanel::Page::Disciple);
}

// Here the armor takes an int, where the first disciple has an unsigned short.
void TellOfSecondDisciple(Message &message) {
    ReadDisciple(*Disciple::SecondDisciple(), message.Reader(), &MessageReader::ReadInt);
    using Page = GamePanel::Page;
    // The bag is opened as the second page only when ShowAwaited returns true.
    if (PanelPage::ShowAwaited(Page::SecondDisciple)) GamePanel::OpenSecond(Page::Bag);
}

void SetHasSecondDisciple(bool hasOne) {
    Player::Me()->server->hasPartner = hasOne;
}

// Only the looks change: three shorts in the order head, body, leg, which the list in the loop
// must keep.
void DressDisciple(Message &message) {
    MessageReader &reader = message.Reader();
    Character &disciple = *Disciple::MyDisciple();
    for (int *part : {&disciple.head, &disciple.body, &disciple.leg}) *part = reader.ReadShort();
}

// These are base values, kept apart from those that ReadDisciple sets. Three amounts come first,
// then two ints.
void ReadDiscipleStrength(Message &message) {
    MessageReader &reader = message.Reader();
    Disciple &disciple = *Disciple::MyDisciple();
    disciple.baseHp = ReadAmount(reader);
    disciple.baseMp = ReadAmount(reader);
    disciple.baseDamage = ReadAmount(reader);
    disciple.baseArmor = reader.ReadInt();
    disciple.baseCrit = reader.ReadInt();
}

}  // namespace

void CommandFamilies::AddDisciples(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Main, {{-109, ReadDiscipleStrength}});
    table.AddKinds(Stage::Main, -107,
                   {
                       {0, [](Message &) { SetHasDisciple(false); }},
                       {1, [](Message &) { SetHasDisciple(true); }},
                       {2, TellOfDisciple, Answers::Disciple},
                       {4, DressDisciple},
                   });
    table.AddKinds(Stage::Main, 3,
                   {
                       {0, [](Message &) { SetHasSecondDisciple(false); }},
                       {1, [](Message &) { SetHasSecondDisciple(true); }},
                       {2, TellOfSecondDisciple, Answers::Partner},
                   });
}
