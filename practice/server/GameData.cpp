// What the game wants to know before it starts: names and looks of everything that there is. Clients keep it
// from run to run and ask only for what has another version.

#include <algorithm>
#include <functional>
#include <string_view>

#include "core/MessageReader.h"
#include "practice/art/people/Figures.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/Png.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Versions, maps, skills and items share the command `data` and differ by the kind in their first
// byte. Figures have a command of their own and carry no kind.
constexpr int data = -28, figures = -87, resources = -74, tileRules = -82, decorations = -31;
constexpr int versions = 4, mapData = 6, skillData = 7, itemData = 8;  // kinds of data

// Looks at the bytes in place, without a copy. std::hash promises equal results only within one
// run of the program, so the same content may have another version in the next.
std::size_t HashOf(const Bytes &content) {
    return std::hash<std::string_view>()({reinterpret_cast<const char *>(content.data()), content.size()});
}

// What clients keep, in the parts that it is sent in. Its version follows from what it says. That is a single
// byte: of 255 changes, one goes unnoticed.
struct Kept {
    explicit Kept(std::vector<Payload> content) : parts(std::move(content)) {
        std::size_t hash = 0;
        // Multiplying before each addition makes the order of the parts count: hashes a and b give
        // 31a + b, not the same as b and a. The loop reads `parts`, since `content` has been moved
        // from by now.
        for (const Payload &part : parts) hash = hash * 31 + HashOf(part.GetBytes());
        // Gives 1 to 255 and so fits a byte without being 0: a hash of 509 becomes 255, one of 510
        // becomes 1.
        version = static_cast<int>(1 + hash % 255);
    }
    std::vector<Payload> parts;
    int version = 0;
};

// Each part travels as a message of its own, with the same kind and version in front.
void Send(Client &client, int kind, const Kept &kept) {
    for (const Payload &part : kept.parts)
        client.Send(data, Payload().Byte(kind).Byte(kept.version).Raw(part.GetBytes()));
}

// For tables that clients index by a thing's id: gaps are filled with `gap`.
template <class Kinds, class Kind, class Write>
void WriteByIndex(const Kinds &kinds, int from, int to, const Kind &gap, Write write) {
    // From `from` up to but not including `to`, one entry is written for each id, so the place in
    // the table gives the id. With kinds 0 and 2 and an end of 3, that is kind 0, the gap, kind 2.
    // The kinds need no order; of two with the same id, the first counts.
    for (int id = from; id < to; ++id) {
        const auto found = std::ranges::find(kinds, id, &Kind::id);
        write(found == kinds.end() ? gap : *found);
    }
}

template <class Kinds>
int EndOf(const Kinds &kinds) {
    // One past the highest id, not the number of kinds: ids 0, 1 and 5 give 6. There must be at
    // least one kind, as max has no answer for an empty range.
    return std::ranges::max(kinds, {}, &std::ranges::range_value_t<Kinds>::id).id + 1;
}

// Clients know a larger world than ours: where nobody can get has no name.
void WriteMapNames(Payload &payload) {
    constexpr int end = 165;
    payload.Byte(end);
    for (int id = 0; id < end; ++id) {
        const land::Place *place = land::FindPlace(id);
        payload.Text(place ? place->plan.name : "");
    }
}

void WriteSkillLevels(Payload &payload, const SkillKind &skill, int count, std::int64_t toLearn) {
    payload.Byte(count);
    for (int level = 1; level <= count; ++level) {
        constexpr int unused = 0;
        // The levels of a skill have consecutive ids: with a firstLevel of 14, level 3 is 16. Only
        // level 1 costs `toLearn`; the higher ones cost what PotentialFor says for their level.
        payload.Short(skill.firstLevel + level - 1)
            .Byte(level)
            .Long(level == 1 ? toLearn : PotentialFor(level));
        payload.Short(ManaOf(skill, level)).Int(skill.cooldown);
        // Reach grows with the level, twice as fast sideways as up and down: a rangeX of 30 is 50
        // at level 5, a rangeY of 30 is 40.
        payload.Short(skill.rangeX + 4 * level).Short(skill.rangeY + 2 * level).Byte(unused);
        payload.Short(EffectOf(skill, level)).Short(unused).Text("");
    }
}

// `levels` is a parameter because monsters' skills have one level where players' skills have
// levelsPerSkill. It is written here as well as in WriteSkillLevels, before the levels themselves.
void WriteSkill(Payload &payload, const SkillKind &skill, int levels, std::int64_t toLearn) {
    constexpr int firstIcon = 400;
    payload.Byte(skill.id).Text(skill.name).Byte(levels).Byte(skill.manaKind).Byte(skill.type);
    payload.Short(firstIcon + skill.id).Text(skill.effectText).Text(skill.description);
    WriteSkillLevels(payload, skill, levels, toLearn);
}

// The game has as many animations as there are skill levels: those that nobody can learn belong to monsters.
void WriteMonsterSkills(Payload &payload) {
    // One mark for each skill level. fill_n checks no bounds, so firstLevel + levelsPerSkill must
    // not exceed skillLevelCount for any skill that is learned.
    std::vector<bool> isTaken(skillLevelCount);
    for (int race = 0; race < raceCount; ++race)
        for (const SkillKind &skill : SkillsOf(race))
            std::fill_n(isTaken.begin() + skill.firstLevel, levelsPerSkill, true);

    std::vector<SkillKind> skills;
    // Every level left over becomes a skill with a single level. They all share one id; what tells
    // them apart is firstLevel, which is sent as the id of that level.
    for (int id = 0; id < skillLevelCount; ++id) {
        if (!isTaken[id])
            skills.push_back({.id = 60, .name = "", .description = "", .firstLevel = id, .effectText = ""});
    }
    payload.Text("Quái vật").Byte(static_cast<int>(skills.size()));
    for (const SkillKind &skill : skills) WriteSkill(payload, skill, 1, 0);
}

void WriteItemKinds(Payload &payload, int from, int to) {
    // Fills ids that no item has, so that those after them keep their place.
    constexpr ItemKind gap{-1, ItemKind::Other, "?", "", 0};
    WriteByIndex(ItemKinds(), from, to, gap, [&](const ItemKind &item) {
        constexpr int unused = 0;
        payload.Byte(item.type).Byte(item.race).Text(item.name).Text(item.description).Byte(unused);
        payload.Long(item.powerNeeded).Short(item.icon).Short(item.part).Flag(item.isStack);
    });
}

Payload DescribeFigures() {
    Payload payload;
    const auto &records = art::FigureRecords();
    // The fourth record is recognized by its address and sent with the icon sheet worked in.
    // `record` must therefore stay a reference, since a copy would have another address.
    for (const auto &record : records) payload.Block(&record == &records[3] ? WithIconSheet(record) : record);
    return payload;
}

Payload DescribeMaps() {
    Payload payload;
    WriteMapNames(payload);

    // The length goes ahead of the table and must be the same end that WriteByIndex gets, or a
    // reader would take the next table's bytes for this one's. The same holds for the monsters
    // below.
    payload.Byte(EndOf(NpcKinds()));
    constexpr NpcKind nobody{-1, "", -1, -1, -1};
    WriteByIndex(NpcKinds(), 0, EndOf(NpcKinds()), nobody, [&](const NpcKind &npc) {
        constexpr int menuEntries = 0;  // the server says them when somebody asks
        payload.Text(npc.name).Short(npc.head).Short(npc.body).Short(npc.leg).Byte(menuEntries);
    });

    payload.Byte(EndOf(MonsterKinds()));
    constexpr MonsterKind nothing{-1, "", 0, 1, 0, 0};
    WriteByIndex(MonsterKinds(), 0, EndOf(MonsterKinds()), nothing, [&](const MonsterKind &monster) {
        payload.Byte(monster.moves).Text(monster.name).Int(monster.hp);
        payload.Byte(monster.range).Byte(monster.speed).Byte(monster.dart);
    });
    return payload;
}

Payload DescribeSkills() {
    constexpr const char *races[raceCount] = {"Ruộng bậc thang", "San hô", "Ánh sao"};
    Payload payload;
    payload.Byte(raceCount);
    for (const char *race : races) payload.Text(race);
    // One more than there are races: the last group is the one that WriteMonsterSkills adds.
    payload.Byte(raceCount + 1);
    for (int race = 0; race < raceCount; ++race) {
        payload.Text(races[race]).Byte(static_cast<int>(SkillsOf(race).size()));
        // `known` counts the skills of the race that came before, so the first costs
        // PotentialFor(0) to learn and the second PotentialFor(1). The order of SkillsOf thus
        // decides the price.
        for (int known = 0; const SkillKind &skill : SkillsOf(race))
            WriteSkill(payload, skill, levelsPerSkill, PotentialFor(known++));
    }
    WriteMonsterSkills(payload);
    return payload;
}

// In four parts; the last one completes it.
std::vector<Payload> DescribeItems() {
    constexpr int options = 0, firstItems = 1, animatedHeads = 100, moreItems = 2, split = 100;
    Payload optionData;
    optionData.Byte(options).Int(static_cast<int>(OptionKinds().size()));
    for (const OptionKind &option : OptionKinds()) optionData.Text(option.text).Byte(option.type);

    Payload first;
    // Items 0 to 99 go here, those from 100 to the end in `more`. Both calls use `split` as their
    // border, so no id is left out or sent twice.
    first.Byte(firstItems).Short(split);
    WriteItemKinds(first, 0, split);

    constexpr int tables = 1, heads[] = {542, 543};
    Payload headData;
    // One table of two heads; the 2 counts those that follow it and has to change with them.
    headData.Byte(animatedHeads).Short(tables).Byte(2).Short(heads[0]).Short(heads[1]);

    const int end = EndOf(ItemKinds());
    Payload more;
    more.Byte(moreItems).Short(split).Short(end);
    WriteItemKinds(more, split, end);
    return {optionData, first, headData, more};
}

struct Everything {
    // The inner braces make a list of the single payload. DescribeItems returns a list already and
    // needs none.
    Kept figures{{DescribeFigures()}}, maps{{DescribeMaps()}}, skills{{DescribeSkills()}},
        items{DescribeItems()};
};

const Everything &All() {
    // Built at the first call and kept until the program ends, so versions and contents come from
    // the same object and agree. What changes in the tables after that call does not reach
    // clients.
    static const Everything all;
    return all;
}

}  // namespace

void SendVersions(Client &client) {
    constexpr int unused = 0;
    Payload payload;
    payload.Byte(versions);
    // The versions carry no names, so their order is what tells them apart.
    for (const Kept *kept : {&All().figures, &All().maps, &All().skills, &All().items})
        payload.Byte(kept->version);
    payload.Byte(unused);
    payload.Byte(static_cast<int>(Levels().size()));
    for (const Level &level : Levels()) payload.Long(level.power);
    client.Send(data, payload);
}

void SendFigures(World &, Client &client, MessageReader &) {
    const Kept &kept = All().figures;
    // Only the front part is sent, which is enough as long as figures are made of a single
    // payload.
    client.Send(figures, Payload().Byte(kept.version).Raw(kept.parts.front().GetBytes()));
}

void SendMapData(World &, Client &client, MessageReader &) {
    Send(client, mapData, All().maps);
}

void SendSkillData(World &, Client &client, MessageReader &) {
    Send(client, skillData, All().skills);
}

void SendItemData(World &, Client &client, MessageReader &) {
    Send(client, itemData, All().items);
}

// Everything else that players need comes with the game.
static int ResourceVersion(const Client &client) {
    // Each zoom has its own icon sheet and so its own version, from 1 to 1'000'000. OfferResources
    // and SendResources both ask here and name the same number for the same sheet.
    return static_cast<int>(1 + HashOf(IconSheet(client.zoom)) % 1'000'000);
}

// Step 0 of the exchange; steps 1 to 3 are in SendResources.
void OfferResources(Client &client) {
    client.Send(resources, Payload().Byte(0).Int(ResourceVersion(client)));
}

void SendResources(World &, Client &client, MessageReader &reader) {
    enum Step { wantsList = 1, wantsFiles = 2 };
    constexpr int count = 1;
    const int step = reader.ReadByte();
    // Tells how many files step 2 will send, so `count` must grow with them.
    if (step == wantsList) client.Send(resources, Payload().Byte(1).Short(count));
    if (step != wantsFiles) return;
    client.Send(resources, Payload().Byte(2).Text("img/Big4.png").Block(IconSheet(client.zoom)));
    // Sent after the file, so that the sheet is on its way before the version that stands for it.
    client.Send(resources, Payload().Byte(3).Int(ResourceVersion(client)));
}

void SendGroundRules(Client &client) {
    constexpr int tileSets = 9;
    Payload rules;
    rules.Byte(tileSets);
    // All sets get the same rules, written out once for each.
    for (int set = 0; set < tileSets; ++set) {
        rules.Byte(static_cast<int>(land::TileRules().size()));
        for (const land::TileRule &rule : land::TileRules()) {
            rules.Int(rule.flags).Byte(static_cast<int>(rule.tiles.size()));
            for (int tile : rule.tiles) rules.Byte(tile);
        }
    }
    client.Send(tileRules, rules);

    // Clients know them by their place in this list. The feet of those who walk stand a little below the
    // upper edge of the ground, what stands behind or before them a little above or below that. What hangs
    // begins behind the ceiling's ragged edge.
    constexpr int behindFeet = 7, beforeFeet = 17, layerBefore = 3, behindCeiling = -8;
    // Takes the last decoration for the one with the highest number. One with a higher number
    // further up in the list would be cut off.
    const int end = static_cast<int>(land::Decorations().back().thing) + 1;
    Payload list;
    list.Short(end);
    for (int id = 0; id < end; ++id) {
        const auto found = std::ranges::find(land::Decorations(), land::Thing(id), &land::Decoration::thing);
        // Numbers without a decoration get a default one, so that the others keep their place.
        const land::Decoration decoration = found == land::Decorations().end() ? land::Decoration{} : *found;
        const int foot = land::tileSize + (decoration.layer == layerBefore ? beforeFeet : behindFeet);
        constexpr int moreValues = 0;
        // Centers the picture on its tile. One wider than the tile starts left of it: 10 more than
        // tileSize gives -5.
        list.Short(id).Byte(decoration.layer).Short((land::tileSize - decoration.width) / 2);
        // This is the upper edge, counted down from the top of the tile. A picture as high as a
        // tile starts at 7, or at 17 in the layer before the players; what hangs starts at -8,
        // whatever its height.
        list.Short(decoration.hangs ? behindCeiling : foot - decoration.height).Byte(moreValues);
    }
    client.Send(decorations, list);
}

}  // namespace practice
