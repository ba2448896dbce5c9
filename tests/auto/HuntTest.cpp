/*
 * Runs a practice server and the game client side by side, step by step, and checks how the
 * automatic hunt behaves: what it strikes, what holds it back, what it picks up and how it finds
 * its way back. A test enters a place, changes the hero on the server's side, sends the news with
 * a Tell call, sets static switches such as Settings::killMonsters and lets time pass. Results are
 * mostly read from the server's records, such as falls, gems and bag. The hero exists twice, as
 * practice::Player there and as Player::Me() in the client, so moving him by hand means setting
 * both.
 */
#include <deque>
#include <functional>

#include "actors/CharacterConditions.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "app/MainCanvas.h"
#include "auto/AutoPlaySettings.h"
#include "auto/AutoStrike.h"
#include "auto/BossFocus.h"
#include "auto/DiscipleBeans.h"
#include "auto/MapExitWalker.h"
#include "auto/ModFunctions.h"
#include "core/GameTime.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "screens/GameScreen.h"
#include "tests/support/WorldTest.h"
#include "ui/Dialogs.h"
#include "world/MapGateway.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

using Settings = AutoPlaySettings;

constexpr int scarecrow = 0, snail = 1, hedgehog = 2, hen = 3;
// Waits are written as seconds times this, so Step(5 * stepsPerSecond) runs 300 steps.
constexpr int stepsPerSecond = 60;

class Hunt : public WorldTest {
protected:
    // Gives a hero who strikes hard and lasts long, so that a test about the hunt isn't decided by
    // his death. Two seconds pass before killMonsters goes on: the client has the new stats by
    // then, and a test starts counting with no falls yet.
    practice::Player &EnterMeadow() {
        practice::Player &hero = Enter(meadow, {300, 400});
        hero.own.damage = 5'000;
        // Both the full and the present health are raised; with own.hp alone he would start nearly
        // empty and want beans first.
        hero.own.hp = hero.hp = 100'000;
        hero.TellStats();
        hero.TellHealth();
        Step(2 * stepsPerSecond);
        Settings::killMonsters = true;
        return hero;
    }
    // Puts the hero at the x of the first person with a negative id, which is how a boss is told
    // from players here. Client and server get the same x, and y stays as it was. Without such a
    // person the result is null, so callers assert it before they use it.
    static practice::Person *BossBeside(practice::Player &hero) {
        for (practice::Person *person : hero.zone->People()) {
            if (person->id >= 0) continue;
            Player::Me()->x = hero.at.x = person->at.x;
            return person;
        }
        return nullptr;
    }
    static constexpr int any = -1;
    // Adds up the falls the server has counted for the monsters of the zone the hero is in now.
    // After a change of zone the sum is that of the new zone, so it can go down as well as up. The
    // default kind, -1, takes in every kind.
    static int Falls(const practice::Player &hero, int kind = any) {
        int falls = 0;
        // A hero who is between two places may have no zone; that counts as no falls.
        if (!hero.zone) return falls;
        for (const practice::Monster &monster : hero.zone->monsters)
            if (kind == any || monster.kind->id == kind) falls += monster.falls;
        return falls;
    }
};

class Prey : public Hunt, public testing::WithParamInterface<bool> {};

// Runs once on foot and once with teleporting. Two of the four kinds are chosen, and within a
// minute each of them has to fall at least three times while the other two stay untouched.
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
    // At least six monsters have fallen by now, so no more than four things on the ground means
    // that the hunter does collect them.
    EXPECT_LE(hero.zone->items.size(), 4u);
}

// The parameter is teleportToTarget: false gives the name OnFoot, true gives AtOnce.
INSTANTIATE_TEST_SUITE_P(, Prey, testing::Bool(),
                         [](const auto &info) { return info.param ? "AtOnce" : "OnFoot"; });

// ---- When nobody hunts.

struct Reason {
    const char *name;
    // Called when the hunt is already switched on, so it has to stop a hunt that would otherwise
    // begin.
    std::function<void(practice::Player &)> arise;

    // Lets GoogleTest print a case by its name; it couldn't show a std::function in a readable
    // way.
    friend void PrintTo(const Reason &reason, std::ostream *out) { *out << reason.name; }
};

class NoHunt : public Hunt, public testing::WithParamInterface<Reason> {};

// Each reason alone has to hold the hunt back for five seconds, although killMonsters stays on and
// monsters stand about.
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
                    Reason{"Walking", [](auto &) { MainCanvas::Instance()->KeyPressed(KeyCode::Right); }},
                    Reason{"OnlySuperMonsters",
                           [](auto &) {
                               // The switch alone would change nothing among plain monsters. Only
                               // with bossLevel set on each monster the client knows is there
                               // nothing left that may be struck.
                               Settings::avoidSuperMonsters = true;
                               for (const Ref<Monster> &monster : World::monsters) monster->bossLevel = 1;
                           }},
                    Reason{"Spellbound", [](auto &) { Player::Me()->conditions->ice.Begin(60); }}),
    [](const auto &info) { return info.param.name; });

// Beside a door there is a moment to decide.
TEST_F(Hunt, LetsThePlayerGoToAWayOut) {
    Enter(shore, {700, 400});
    Settings::killMonsters = Settings::teleportToTarget = true;
    Step(3 * stepsPerSecond);
    MapExitWalker::GoLeft();
    // Taken after GoLeft has moved the player, so the check is about what follows: with
    // teleporting on, the hunt could carry him off at once, but he has to stand still for two more
    // seconds.
    const int x = Player::Me()->x;
    Step(2 * stepsPerSecond);
    EXPECT_EQ(Player::Me()->x, x);
}

// What comes up while nobody is there to answer it doesn't end the hunt.
TEST_F(Hunt, WaitsForThePlayerButNotForEver) {
    // The message is never answered. After 10 seconds nothing has fallen yet; 40 seconds later at
    // least three monsters have, so the hunt must have resumed well before the 50th second.
    practice::Player &hero = EnterMeadow();
    Dialogs::ShowOk("Máy chủ sắp bảo trì");
    Step(10 * stepsPerSecond);
    EXPECT_EQ(Falls(hero), 0);
    Step(40 * stepsPerSecond);
    EXPECT_GT(Falls(hero), 2);
}

// First half a minute of fruitless blows, which must not be taken for a lost server as long as
// answers come. Then answers are held up for 20 seconds, the notice has to appear, and it has to
// go again once they arrive.
TEST_F(Hunt, TellsThatTheServerIsGone) {
    const std::string isGone = "mất sóng";
    EnterMeadow().own.damage = 1;  // there is always somebody left to strike
    Step(30 * stepsPerSecond);
    EXPECT_FALSE(Shows(isGone));
    delay = 20'000;
    Await(isGone);
    StepUntil([&] { return !Shows(isGone); });  // it speaks again
}

// Health of 1 calls for a bean, and the ice keeps the hero from fighting, so eating can't depend
// on a hunt that is going on. Within a second exactly one of the ten beans is gone.
TEST_F(Hunt, EatsABeanWhileItCannotFight) {
    practice::Player &hero = EnterMeadow();
    hero.bag[0] = {.kind = 21, .quantity = 10};
    hero.TellBag();
    hero.hp = 1;
    hero.TellHealth();
    Player::Me()->conditions->ice.Begin(60);
    Step(stepsPerSecond);
    EXPECT_EQ(hero.bag[0].quantity, 9);

    delay = 100'000;  // a server that says nothing for so long would still take them all
    // The client's own figure is set by hand, since no news of the lost health will come through
    // in time.
    Player::Me()->hp = 1;
    // Four rounds of 11 seconds leave 44 seconds to ask again and again, with the server's hero
    // kept at 1 so that another bean would be accepted each time. Only one more may go, from 9 to
    // 8.
    for (int i = 0; i < 4; ++i) {
        hero.hp = 1;
        Step(11 * stepsPerSecond);
    }
    EXPECT_EQ(hero.bag[0].quantity, 8);
}

// Up there each jump costs energy, too.
TEST_F(Hunt, OfATiredBeginnerGoesOnWithoutBeans) {
    constexpr int bat = 5;
    practice::Player &hero = Enter(cave, {1'200, 432});
    hero.bag[0] = {};
    hero.TellBag();
    hero.mp = 0;
    hero.TellHealth();
    delay = 400;
    Settings::killMonsters = true;
    Settings::killTemplateList = {bat};
    Step(60 * stepsPerSecond);
    EXPECT_GT(Falls(hero), 0);
}

TEST_F(Hunt, DoesNotWaitForMonstersInGateways) {
    practice::Player &hero = EnterMeadow();
    const Ref<MapGateway> gateway = TileMap::gateways.FirstElement();
    // Makes every monster one that is gone and will return in the middle of a gateway. Waiting at
    // its home would carry the hero through to the next map, so he has to be in the meadow still
    // after five seconds.
    for (const Ref<Monster> &monster : World::monsters) {
        monster->state = Monster::Gone;
        monster->homeX = (gateway->left + gateway->right) / 2;
        monster->homeY = gateway->bottom;
    }
    Step(5 * stepsPerSecond);
    EXPECT_EQ(hero.place, meadow);
}

// ---- Things on the ground.

TEST_F(Hunt, GoesOnBesideThingsThatCannotBeHad) {
    practice::Player &hero = EnterMeadow();
    constexpr int peach = 22, gem = 77, somebody = 77;
    const std::string isFull = "Hành Trang Đã Đầy";
    const int gems = hero.gems;
    // With every slot taken by a thing that doesn't pile up, the peach finds no room. The gem
    // still counts, as it goes to hero.gems and not into the bag.
    for (practice::Item &slot : hero.bag) slot = {.kind = 6};  // none of them makes a pile
    hero.TellBag();
    practice::LayDown(world, *hero.zone, {.kind = gem}, hero.at, hero.id);
    practice::LayDown(world, *hero.zone, {.kind = peach}, hero.at, hero.id);
    // The last argument is the owner's id. This thing belongs to somebody else, so it stays on the
    // ground for good and must not hold up the hunt. That 77 is also the gem's kind has no
    // meaning.
    practice::LayDown(world, *hero.zone, {.kind = 76}, hero.at, somebody);
    // He enters the same zone anew with the things already lying there.
    practice::EnterPlace(world, hero, meadow, hero.zoneNumber);
    Await(isFull);
    Step(8 * stepsPerSecond);
    EXPECT_EQ(hero.gems, gems + 1);
    EXPECT_GT(Falls(hero), 2);
    EXPECT_FALSE(Shows(isFull));  // once is enough, but for whoever wants it

    practice::LayDown(world, world.GetZone(station, hero.zoneNumber), {.kind = peach}, {300, 300}, hero.id);
    hero.at = {300, 300};
    practice::EnterPlace(world, hero, station, hero.zoneNumber);
    Await(isFull);
    StepUntil([&] { return !Shows(isFull); });
    // The notice has come once and gone by itself. Pressing the key is the player's own wish, so
    // it is told again, and as soon as a slot is free the peach has to be picked up.
    MainCanvas::Instance()->KeyPressed(KeyCode::Enter);
    Await(isFull);
    hero.bag[0] = {};
    hero.TellBag();
    StepUntil([&] { return hero.bag[0].kind == peach; });
}

// ---- The way back.

struct Mishap {
    const char *name;
    // Runs after the place has been remembered and with the slow server already set, so the way
    // back has to cope with late answers.
    std::function<void(practice::World &, practice::Player &)> happen;

    friend void PrintTo(const Mishap &mishap, std::ostream *out) { *out << mishap.name; }
};

class WayHome : public Hunt, public testing::WithParamInterface<Mishap> {};

TEST_P(WayHome, LeadsBackToThePlaceAndTheHuntGoesOn) {
    practice::Player &hero = EnterMeadow();
    const int x = 500, before = 3;
    // Moved on both sides before RememberPlace, so that the remembered spot isn't simply the one
    // where he came in.
    hero.at.x = Player::Me()->x = x;
    Settings::goBackOn = true;
    Settings::RememberPlace();
    ModFunctions::autoReviveOn = true;  // where the player fell; the way home costs nothing
    const int gems = hero.gems;
    delay = 400;
    GetParam().happen(world, hero);
    // Stops as soon as three monsters have fallen, or after 90 seconds. Falls looks at the hero's
    // present zone only, which is why place and zone are checked as well.
    for (int second = 0; second < 90 && Falls(hero) < before; ++second) Step(stepsPerSecond);
    // Reviving on the spot would have cost a gem; the same number shows that he walked.
    EXPECT_EQ(hero.gems, gems);
    EXPECT_EQ(hero.place, meadow);
    EXPECT_EQ(hero.zoneNumber, Settings::goBackZone);
    EXPECT_GE(Falls(hero), before);
}

INSTANTIATE_TEST_SUITE_P(, WayHome,
                         testing::Values(Mishap{"FromAnotherZone",
                                                [](practice::World &world, practice::Player &hero) {
                                                    practice::EnterPlace(world, hero, land::meadow, 2);
                                                }},
                                         Mishap{"AfterADefeat",
                                                [](practice::World &, practice::Player &hero) {
                                                    hero.hp = 0;
                                                    practice::Die(hero);
                                                }}),
                         [](const auto &info) { return info.param.name; });

// It is asked for a few times; then any other is as good for a while.
TEST_F(Hunt, AFullZoneIsLeftAlone) {
    practice::Player &hero = EnterMeadow();
    constexpr int second = 2, fifteen = 15;
    Settings::goBackOn = true;
    Settings::RememberPlace();
    // A deque, because emplace_back leaves references to its elements valid. The zone goes on
    // using the persons that entered it, and a vector would move them as it grows.
    std::deque<practice::Person> crowd;
    practice::EnterPlace(world, hero, meadow, second);
    for (int id = 0; id < fifteen; ++id)
        world.GetZone(meadow, Settings::goBackZone).Enter(crowd.emplace_back(id + 1, "Khách", 0, 64));
    Step(80 * stepsPerSecond);
    EXPECT_EQ(hero.zoneNumber, second);
    EXPECT_GT(Falls(hero), 2);
    // They leave for the second half of the test, but also because the crowd is destroyed before
    // the world of the fixture.
    for (practice::Person &person : crowd) person.zone->Leave(person);
    Step(80 * stepsPerSecond);
    EXPECT_EQ(hero.zoneNumber, Settings::goBackZone);
}

// ---- Small services.

TEST_F(Hunt, IsRevivedWhileThereAreGems) {
    practice::Player &hero = Enter(meadow, {300, 400});
    hero.gems = 2;
    hero.rubies = 0;
    hero.TellMoney();
    ModFunctions::autoReviveOn = true;
    // Two gems pay for two revivals: 2 to 1, then 1 to 0. Having none left doesn't turn the
    // service off yet; that happens at the third defeat, when there is nothing to pay with.
    for (const int left : {1, 0, 0}) {
        EXPECT_TRUE(ModFunctions::autoReviveOn);
        hero.hp = 0;
        practice::Die(hero);
        Step(5 * stepsPerSecond);
        EXPECT_EQ(hero.gems, left);
    }
    EXPECT_FALSE(ModFunctions::autoReviveOn);
}

// With killPlayers on, the boss has to keep his full health, although the hero stands right beside
// him. He loses some only when both BossFocus and AutoStrike are on.
TEST_F(Hunt, TheBossIsAimedAtAndStruckOnlyWhenThePlayerWantsIt) {
    practice::Player &hero = Enter(valley, {800, 400});
    const practice::Person *boss = BossBeside(hero);
    ASSERT_TRUE(boss);
    Settings::killPlayers = true;  // he is none
    Step(5 * stepsPerSecond);
    EXPECT_EQ(boss->hp, boss->own.hp);
    Settings::killPlayers = false;
    BossFocus::isOn = AutoStrike::isOn = true;
    Step(5 * stepsPerSecond);
    EXPECT_LT(boss->hp, boss->own.hp);
}

TEST_F(Hunt, WhoeverGetsAwayFromTheBossCanTalkInPeace) {
    constexpr int besideTheMaster = 450;
    practice::Player &hero = Enter(valley, {800, 400});
    practice::Person *boss = BossBeside(hero);
    ASSERT_TRUE(boss);
    boss->LetsHit(hero);
    const Ref<Player> player = Player::Me();
    // Waits until the fight is real on both sides: the client has the boss in focus and the server
    // has taken health from the hero.
    StepUntil([&] { return player->focusCharacter && hero.hp < hero.own.hp; });
    player->x = hero.at.x = besideTheMaster;
    // Read after the jump away from the boss, so blows from before don't count. For ten seconds it
    // must not go down, and the focus has to pass to somebody to talk to.
    const std::int64_t hp = hero.hp;
    Step(10 * stepsPerSecond);
    EXPECT_GE(hero.hp, hp);
    EXPECT_TRUE(player->focusAura);
}

TEST_F(Hunt, AWeakDiscipleGetsABean) {
    practice::Player &hero = Enter(village, {300, 400});
    hero.bag[0] = {.kind = 21, .quantity = 10};
    hero.TellBag();
    practice::TakeDisciple(world, hero);
    Step(stepsPerSecond);
    // Lowered on the server without a Tell call, so the client has to learn of it by itself. One
    // bean out of ten must bring the disciple back to full health, and no second one may follow.
    hero.disciple->hp = 1;
    DiscipleBeans::isOnWhenWeak = true;
    Step(20 * stepsPerSecond);
    EXPECT_EQ(hero.disciple->hp, hero.disciple->Whole().hp);
    EXPECT_EQ(hero.bag[0].quantity, 9);
}

}  // namespace
