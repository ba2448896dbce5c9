#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "practice/server/Item.h"

// What is in the practice world: tables that read like a list. Places and their ground are in practice/land.
// What all of it looks like is in practice/art: monsters/Monsters.cpp by the number of their kind, for people
// people/Wardrobe.cpp by the numbers of heads, bodies and legs, for things sent/Icons.cpp.
namespace practice {

// Small pictures of their own; those of most things come in four colours.
inline constexpr int daisyIcon = 502, dragonFaces = 503;  // one for each kind of dragon
inline constexpr int flagIcons = 508;                     // one for each side to fight on
inline constexpr int mothIcon = 513;
inline constexpr int monsterIcons = 600;  // by the number of their kind, for their cards

// content/Items.cpp
struct ItemKind {
    enum Type {
        Shirt,
        Trousers,
        Gloves,
        Shoes,
        Radar,
        Costume,
        Bean,
        Treasure = 8,
        Gold,
        Gems,
        Back,
        Stone = 14,
        Mount = 23,
        Other = 27,
        Charm = 29,
        Rubies = 34
    };

    int id;
    Type type;
    const char *name;
    const char *description;
    int icon;
    // That it shows on its wearer, or which thing on the back. A costume's heads follow each other by race.
    int part = -1;
    int race = 3;  // 3: for all
    std::int64_t price = 0;
    std::int64_t powerNeeded = 0;
    bool isStack = false;
    std::vector<Item::Option> options = {};  // that each one has when it is new

    bool IsWorn() const { return type <= Costume || type == Back || type == Mount; }
    bool IsFood() const { return id >= 21 && id <= 24; }  // it heals who eats it
};
std::span<const ItemKind> ItemKinds();
const ItemKind *FindItemKind(int id);

struct OptionKind {
    const char *text;  // "#" stands for the value
    int type;
};
std::span<const OptionKind> OptionKinds();

// content/Skills.cpp
enum class Condition { None, Vines = 32, Shield, Flames = 39, Stars, Sleep, Ice };
struct SkillKind {
    int id;
    const char *name;
    const char *description;
    int type;        // 1 attacks, 2 helps others, 3 helps oneself, 4 special
    int manaKind;    // 0 a fixed amount, 1 per cent, 2 all
    int firstLevel;  // the id of its first level; the others follow
    int mana, cooldown, rangeX, rangeY, effect;
    const char *effectText;
    Condition condition = Condition::None;  // in which it leaves whom it hits, instead of hurting
};
inline constexpr int everythingAtOnce = 14;  // hurts when it bursts, not while it is gathered
inline constexpr int levelsPerSkill = 7, skillLevelCount = 196, raceCount = 3;
std::span<const SkillKind> SkillsOf(int race);
const SkillKind *FindSkillKind(int levelId);

// What level 1 to 7 of a skill is like.
std::int64_t PotentialFor(int level);
int EffectOf(const SkillKind &skill, int level);
int ManaOf(const SkillKind &skill, int level);

// content/Levels.cpp
struct Level {
    const char *title;
    std::int64_t power;  // from which it is reached
};
std::span<const Level> Levels();

// content/Npcs.cpp
struct NpcKind {
    int id;
    const char *name;
    int head, body, leg;
};
std::span<const NpcKind> NpcKinds();
const NpcKind &NpcKindOf(int id);
struct NpcSpot {
    int place;
    char mark;  // in the place's drawing
    int kind;
};
std::span<const NpcSpot> NpcSpots();

// content/Talks.cpp
struct Choice {  // that somebody offers
    const char *caption;
    enum What {
        Nothing,
        Say,
        Heal,
        GiveGift,
        OpenShop,
        OpenChest,
        Fly,
        ShowRanking,
        ShowMerits,
        TakeDisciple,
        OpenMarket,
        OpenMailbox,
        OpenSmithy,
        OfferWheel,
        GrantWish,
        ReadNews,
        OpenMissionBook
    } what;
    int value = 0;  // which shop, place, smith or wish
    const char *words = "";
};
struct Talk {
    int npc;
    const char *greeting;
    std::vector<Choice> choices;
};
std::span<const Talk> Talks();

// content/Shops.cpp
struct Shop {
    enum Type { ForMoney, ForPotential } type;
    struct Tab {
        const char *title;  // two lines
        std::vector<int> items;
    };
    std::vector<Tab> tabs;
};
std::span<const Shop> Shops();

// content/Tasks.cpp
struct TaskStep {
    enum What {
        TalkTo,
        Enter,
        Defeat,
        Fetch,
        Choose,  // what somebody offers
        DefeatBoss,
        WinDuel,
        Harvest,
        Improve,
        WriteToClan,
        Never
    } what;
    int whom;  // a character, a place, a kind of monster or of item, a Choice::What
    const char *text;
    int npc, place;  // to which the game points
    const char *hint;
    int count = 1;
};
struct Task {
    int id;
    const char *name, *description;
    std::vector<TaskStep> steps;
    std::int64_t power = 0, gold = 0;
    const char *thanks = "";
};
std::span<const Task> Tasks();

// What the season's book asks for: each day the same, and something else in each week of a month.
struct Mission {
    const char *name, *description;
    TaskStep::What what;
    int whom, count;  // or anybody
    int reward, quantity, points;
    bool isVaried = false;  // each of them counts once
    static constexpr int anybody = -1;
};
inline constexpr int daily = 0, weeksOfMonth = 4;
std::span<const Mission> Missions(int week);  // or daily

// content/Residents.cpp
struct Deed {
    enum What { Run, Jump, Land, Say, Wait, Dress, Spar } what;
    int amount = 0;  // to which column of the map, how many seconds, which shirt
    const char *words = "";
};
struct ResidentKind {
    const char *name;
    int race, head, shirt;  // the trousers are the next kind of item
    std::int64_t power;
    int place, column;
    std::vector<Deed> deeds;
    int back = Item::none;  // what it carries there
};
std::span<const ResidentKind> ResidentKinds();

// content/Monsters.cpp
struct MonsterKind {
    int id;
    const char *name;
    int moves;  // 0 stands, 1 to 3 walk, 4 flies, 5 flies and lands
    int hp;
    int range, speed;
    int dart = 0;   // that it throws
    int drops = 0;  // a kind of item, besides gold
};
// The large ones, which the game has classes of their own for.
struct BossKind {
    enum { Turtle = 9, Guardian = 70, Toad, Bear };
};
std::span<const MonsterKind> MonsterKinds();
const MonsterKind *FindMonsterKind(int id);
struct MonsterSpot {
    int place;
    char mark;
    int kind;
    int level;
};
std::span<const MonsterSpot> MonsterSpots();

}  // namespace practice
