// How the server describes what its game is made of.

#include <algorithm>
#include <utility>

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/Templates.h"
#include "actors/items/ItemOption.h"
#include "actors/items/ItemTemplateTable.h"
#include "actors/skills/SkillGroup.h"
#include "actors/skills/SkillTable.h"
#include "core/Guard.h"
#include "core/MessageReader.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "messages/GameData.h"
#include "world/TileMap.h"

namespace {

// So many entries, one after the other. They are made as they are read: a wrong count ends with the data.
template <class Entry>
auto ReadList(int count, Entry entry) {
    // The element type is whatever `entry` returns, so the same loop builds lists of texts, of
    // records or of other lists. `entry` gets the position, which callers can use as an id. A
    // count of zero or less gives an empty list.
    Array<decltype(entry(0))> list;
    for (int i = 0; i < count; ++i) list.push_back(entry(i));
    return list;
}

// One byte says how many texts follow, so there are 255 at most.
Array<std::string> ReadTexts(MessageReader &reader) {
    return ReadList(reader.ReadUnsignedByte(), [&](int) { return reader.ReadUtf(); });
}

// The id isn't sent: it is the place in the list. The fields must be read in the order sent, since
// the next person begins where this one ends.
Ref<NpcTemplate> ReadPerson(MessageReader &reader, int id) {
    auto person = Make<NpcTemplate>();
    person->id = id;
    person->name = reader.ReadUtf();
    person->head = reader.ReadShort();
    person->body = reader.ReadShort();
    person->leg = reader.ReadShort();
    // A list of lists: first the number of menu entries, then for each entry its own count and its
    // texts.
    person->menu = ReadList(reader.ReadUnsignedByte(), [&](int) { return ReadTexts(reader); });
    return person;
}

// As with people, the place in the list becomes the id, so the server can't leave one out without
// moving those behind it.
Ref<MonsterTemplate> ReadMonster(MessageReader &reader, int id) {
    auto monster = Make<MonsterTemplate>();
    monster->templateId = id;
    monster->moveKind = reader.ReadByte();
    monster->name = reader.ReadUtf();
    monster->hp = reader.ReadInt();
    monster->patrolRange = reader.ReadByte();
    monster->speed = reader.ReadByte();
    monster->projectileKind = reader.ReadByte();
    return monster;
}

Ref<SkillLevel> ReadSkillLevel(MessageReader &reader, const Ref<SkillTemplate> &skill) {
    auto level = Make<SkillLevel>();
    level->skillTemplate = skill;
    level->skillId = reader.ReadShort();
    level->point = reader.ReadByte();
    level->powerRequired = reader.ReadLong();
    level->manaCost = reader.ReadShort();
    level->cooldown = reader.ReadInt();
    level->rangeX = reader.ReadShort();
    level->rangeY = reader.ReadShort();
    // Not kept, but it has to be read: otherwise effectValue would begin one byte early. The short
    // after effectValue is passed over for the same reason.
    reader.ReadByte();
    level->effectValue = reader.ReadShort();
    reader.ReadShort();
    level->text = reader.ReadUtf();
    return level;
}

// The levels go to `levels`, too, which keeps them.
Ref<SkillTemplate> ReadSkill(MessageReader &reader, Array<Ref<SkillLevel>> &levels) {
    auto skill = Make<SkillTemplate>();
    skill->id = reader.ReadByte();
    skill->name = reader.ReadUtf();
    skill->maxPoint = reader.ReadByte();
    skill->manaUseKind = reader.ReadByte();
    skill->type = reader.ReadByte();
    skill->iconId = reader.ReadShort();
    skill->levelText = reader.ReadUtf();
    skill->description = reader.ReadUtf();
    // The description is split once, here, for the screen as it is now. A screen of 240 by 320
    // gets lines up to 130 wide, one of 240 by 208 gets 100.
    const bool isSmallScreen = Screen::width == 128 || Screen::height <= 208;
    skill->descriptionLines =
        BitmapFont::fontDarkGreen->SplitLines(skill->description, isSmallScreen ? 100 : 130);
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // Skill and level point to each other, and the same level object goes into both lists: a
        // change made through one is seen through the other.
        levels.push_back(ReadSkillLevel(reader, skill));
        skill->levels.push_back(levels.back());
    }
    return skill;
}

// `levels` is handed through to each skill, so that after the last group it holds the levels of
// all groups in the order read.
Ref<SkillGroup> ReadSkillGroup(MessageReader &reader, int index, Array<Ref<SkillLevel>> &levels) {
    auto group = Make<SkillGroup>();
    group->index = index;
    group->name = reader.ReadUtf();
    group->skills = ReadList(reader.ReadUnsignedByte(), [&](int) { return ReadSkill(reader, levels); });
    return group;
}

Ref<ItemOptionTemplate> ReadOption(MessageReader &reader, int id) {
    auto option = Make<ItemOptionTemplate>();
    option->id = id;
    option->name = reader.ReadUtf();
    option->type = reader.ReadByte();
    return option;
}

Ref<ItemTemplate> ReadItem(MessageReader &reader, int id) {
    auto item = Make<ItemTemplate>();
    item->id = static_cast<std::int16_t>(id);
    item->type = reader.ReadByte();
    item->race = reader.ReadByte();
    item->name = reader.ReadUtf();
    item->description = reader.ReadUtf();
    reader.ReadByte();
    item->powerNeeded = reader.ReadLong();
    item->iconId = reader.ReadShort();
    item->part = reader.ReadShort();
    item->isStackable = reader.ReadBoolean();
    return item;
}

void ReadItems(MessageReader &reader, int part) {
    // The first part sends just its end, as it begins at 0; others send both. With first 800 and
    // end 1000, 200 items follow, with the ids 800 to 999.
    const int first = part == GameData::FirstItems ? 0 : reader.ReadShort(), end = reader.ReadShort();
    const auto items = ReadList(end - first, [&](int i) { return ReadItem(reader, first + i); });
    // Cleared after the whole part has been read, so a part that breaks off leaves the old table
    // as it was. Later parts add to what the first one put in.
    if (part == GameData::FirstItems) ItemTemplateTable::Clear();
    for (const Ref<ItemTemplate> &item : items) ItemTemplateTable::Put(item);
}

}  // namespace

void GameData::ReadMonsterTemplates(MessageReader &reader) {
    reader.ReadByte();  // the version
    auto mapNames = ReadTexts(reader);
    auto people = ReadList(reader.ReadUnsignedByte(), [&](int id) { return ReadPerson(reader, id); });
    auto monsters = ReadList(reader.ReadUnsignedByte(), [&](int id) { return ReadMonster(reader, id); });
    // Nothing is replaced until all three lists have been read: if a read fails above, the old
    // tables stay together.
    TileMap::mapNames = std::move(mapNames);
    AuraCharacter::npcTemplates = std::move(people);
    Monster::templates = std::move(monsters);
}

void GameData::ReadSkillTemplates(MessageReader &reader) {
    reader.ReadByte();
    auto classNames = ReadTexts(reader);
    Array<Ref<SkillLevel>> levels;
    auto groups =
        ReadList(reader.ReadUnsignedByte(), [&](int index) { return ReadSkillGroup(reader, index, levels); });
    Templates::classNames = std::move(classNames);
    Templates::skillGroups = std::move(groups);
    // The table is built anew from the flat list, after the last read, so that it holds the same
    // level objects as the groups do.
    SkillTable::Clear();
    for (const Ref<SkillLevel> &level : levels) SkillTable::Add(level);
}

int GameData::ReadItemTemplates(MessageReader &reader) {
    reader.ReadByte();
    const int part = reader.ReadByte();
    switch (part) {
        case Options: {
            constexpr int most = 0x10000;  // things name them by a short
            // A count of 70000 would be cut to 65536. The list is assigned when it is complete, so
            // a failure keeps the old options.
            Templates::itemOptionTemplates =
                ReadList(std::min(reader.ReadInt(), most), [&](int id) { return ReadOption(reader, id); });
            break;
        }
        case FirstItems:
        case MoreItems: ReadItems(reader, part); break;
        case AnimatedHeads:  // one can play without them
            // A failure in here ends with the guard: the old heads stay, and the part is still
            // reported as received.
            Guarded("animated heads", [&] {
                Templates::animatedHeads = ReadList(reader.ReadShort(), [&](int) {
                    return ReadList(reader.ReadUnsignedByte(), [&](int) { return reader.ReadShort(); });
                });
            });
            break;
    }
    // The caller learns from this which part has come. A part that the switch doesn't know changes
    // no table, but its number is returned all the same.
    return part;
}
