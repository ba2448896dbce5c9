#include <functional>

#include "actors/Character.h"
#include "actors/Monster.h"
#include "app/MainCanvas.h"
#include "auto/AutoPlaySettings.h"
#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "screens/GameScreen.h"
#include "tests/support/WorldTest.h"
#include "ui/Dialogs.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

using Settings = AutoPlaySettings;

constexpr int village = 0, meadow = 1, scarecrow = 0, snail = 1, hedgehog = 2, hen = 3;
constexpr int right = -4, stepsPerSecond = 60;

class Hunt : public WorldTest {
protected:
    practice::Player &EnterMeadow() {
        practice::Player &hero = Enter(meadow, {300, 400});
        hero.own.damage = 5'000;
        hero.own.hp = hero.hp = 100'000;
        hero.TellStats();
        hero.TellHealth();
        Step(2 * stepsPerSecond);
        Settings::killMonsters = true;
        return hero;
    }
    int Falls(const practice::Player &hero, int kind) const {
        int falls = 0;
        for (const practice::Monster &monster : hero.zone->monsters)
            if (monster.kind->id == kind) falls += monster.falls;
        return falls;
    }
    int Falls(const practice::Player &hero) const {
        int falls = 0;
        for (const practice::Monster &monster : hero.zone->monsters) falls += monster.falls;
        return falls;
    }
};

class Prey : public Hunt, public testing::WithParamInterface<bool> {};

TEST_P(Prey, IsOfTheChosenKindsAndLeavesItsThingsToTheHunter) {
    practice::Player &hero = EnterMeadow();
    const std::int64_t gold = hero.gold;
    delay = 400;
    Settings::teleportToTarget = GetParam();
    Settings::killTemplateList = {snail, hedgehog};
    Step(60 * stepsPerSecond);
    EXPECT_GT(Falls(hero, snail), 2);
    EXPECT_GT(Falls(hero, hedgehog), 2);
    EXPECT_EQ(Falls(hero, scarecrow) + Falls(hero, hen), 0);
    EXPECT_GT(hero.gold, gold);
    EXPECT_LE(hero.zone->items.size(), 4u);
}

INSTANTIATE_TEST_SUITE_P(, Prey, testing::Bool(),
                         [](const auto &info) { return info.param ? "AtOnce" : "OnFoot"; });

// ---- When nobody hunts.

struct Reason {
    const char *name;
    std::function<void(practice::Player &)> arise;
};

class NoHunt : public Hunt, public testing::WithParamInterface<Reason> {};

TEST_P(NoHunt, WhileThereIsAReason) {
    practice::Player &hero = EnterMeadow();
    GetParam().arise(hero);
    Step(5 * stepsPerSecond);
    EXPECT_EQ(Falls(hero), 0);
}

INSTANTIATE_TEST_SUITE_P(
    , NoHunt,
    testing::Values(Reason{"Typing", [](auto &) { GameScreen::AskForChat(); }},
                    Reason{"Asked", [](auto &) { Dialogs::Ask("Vào nhóm không?", [] {}); }},
                    Reason{"Walking", [](auto &) { MainCanvas::Instance()->KeyPressed(right); }},
                    Reason{"OnlySuperMonsters",
                           [](auto &) {
                               Settings::avoidSuperMonsters = true;
                               for (const Ref<Monster> &monster : World::monsters) monster->bossLevel = 1;
                           }},
                    Reason{"Spellbound", [](auto &) { Character::MyCharacter()->isFrozen = true; }}),
    [](const auto &info) { return info.param.name; });

// ---- Things on the ground.

TEST_F(Hunt, GoesOnBesideThingsThatCannotBeHad) {
    practice::Player &hero = EnterMeadow();
    constexpr int peach = 22, somebody = 77;
    for (practice::Item &slot : hero.bag) slot = {.kind = 6};  // none of them makes a pile
    hero.TellBag();
    practice::LayDown(world, *hero.zone, {.kind = peach}, hero.at, hero.id);
    practice::LayDown(world, *hero.zone, {.kind = 76}, hero.at, somebody);
    practice::EnterPlace(world, hero, meadow, hero.zoneNumber);
    Step(8 * stepsPerSecond);
    EXPECT_GT(Falls(hero), 2);
}

// ---- The way back.

TEST_F(Hunt, ComesBackToItsZoneAndPlace) {
    practice::Player &hero = EnterMeadow();
    constexpr int second = 2;
    Settings::killMonsters = false;
    Settings::goBackOn = true;
    Settings::RememberPlace();
    delay = 400;
    practice::EnterPlace(world, hero, meadow, second);
    hero.at = {600, 400};
    Step(10 * stepsPerSecond);
    EXPECT_EQ(hero.zoneNumber, Settings::goBackZone);
    EXPECT_EQ(hero.at.x, Settings::goBackX);
}

}  // namespace
