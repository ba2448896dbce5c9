/*
 * Plays whole stretches of the game through the client, with taps and held keys, and compares what
 * the client then shows with the practice server's own hero. The fixture's helpers repeat a key or
 * hold it until a condition on either side comes true, and the tests chain them: get into the
 * world, walk, act, compare. Server state is read and changed directly while the client learns of
 * it by messages, so the world has to be stepped, or a request awaited, before both sides can
 * agree. The last test needs no world and checks the mission tables alone.
 */
#include <algorithm>
#include <cstdlib>
#include <random>
#include <utility>

#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "actors/items/Item.h"
#include "app/MainCanvas.h"
#include "net/RequestService.h"
#include "practice/server/Answers.h"
#include "screens/login/LoginScreen.h"
#include "tests/support/WorldTest.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

class JourneyTest : public WorldTest {
protected:
    // Gets a new character into the world through the screens. It hides the inherited Enter, which
    // takes a place and a spot, so tests that want that one write WorldTest::Enter.
    void Enter() {
        Tap("Chơi mới");
        Await("Bắt đầu");
        Step();
        Type("Bé Na");
        Tap("Bắt đầu");
        AwaitRequest("shows the map");
    }

    // Holds the key until isThere() is true, for 1200 steps at the most. The key is released
    // before the assertion, so a walk that fails leaves no key pressed for what follows.
    void Walk(int key, auto isThere) {
        constexpr int patience = 1200;
        MainCanvas::Instance()->KeyPressed(key);
        for (int step = 0; !isThere() && step < patience; ++step) Step();
        MainCanvas::Instance()->KeyReleased(key);
        ASSERT_TRUE(isThere());
    }

    // To whoever stands at this mark of the map.
    void WalkTo(char mark) {
        constexpr int near = 20;
        const int there = land::FindPlace(TileMap::mapId)->Marked(mark).front().x;
        // A reference, so that the condition below sees the position change with each step; a copy
        // would stay where the walk began.
        const int &x = Player::Me()->x;
        // With the mark at 300 and the player at 100, Right is held until x lies between 281 and
        // 319. Who is near already doesn't move.
        Walk(x < there ? KeyCode::Right : KeyCode::Left, [&] { return std::abs(x - there) < near; });
    }

    // The new map id isn't enough to go on with: the request that follows it has to be seen as
    // well.
    void WalkTo(int map, int key) {
        Walk(key, [map] { return TileMap::mapId == map; });
        AwaitRequest("shows the map");
    }

    // Presses the key that talks, fights and picks up.
    void Act(auto isDone) {
        constexpr int patience = 300, between = 20;
        // The condition is checked before each press, so nothing is pressed when it holds already.
        // The steps in between give a press time to take effect.
        for (int press = 0; !isDone() && press < patience; ++press) {
            PressKey(KeyCode::Enter);
            Step(between);
        }
        ASSERT_TRUE(isDone());
    }

    // Looked up afresh on each call, so that no reference has to outlast a new login. The
    // character must exist, so Enter comes first.
    practice::Player &Hero() const { return *world.FindCharacter("Bé Na"); }
};

TEST_F(JourneyTest, ThePlayerFindsBackToWhereItLeft) {
    constexpr int zone = 3;
    Enter();
    WalkTo(meadow, KeyCode::Right);
    const Player &player = *Player::Me();
    const int ground = player.y, above = ground - 200;  // no jump leads there
    // Up is held until the player is more than 200 above the ground; then 300 steps without a key
    // must bring it back to the very same height.
    Walk(KeyCode::Up, [&] { return player.y < above; });
    Step(300);
    EXPECT_EQ(player.y, ground);
    WalkTo(village, KeyCode::Left);
    WalkTo(meadow, KeyCode::Right);
    RequestService::SendChangeZone(zone);
    AwaitRequest("shows the map");
    EXPECT_EQ(TileMap::zoneId, zone);

    // A copy, so that what the client shows after the return is compared with where the hero stood
    // before it.
    const land::Spot left = Hero().at;
    constexpr int moths = 36;
    // Given on the server's side; after the return, the client must show both the pet and what is
    // worn on the back.
    Hero().worn[practice::Person::back] = {.kind = moths};
    practice::Hatch(world, Hero());
    LoginScreen::returnRequested = true;
    Tap("Chơi tiếp");
    AwaitRequest("shows the map");
    EXPECT_TRUE(World::monsters.Contains(Player::Me()->petMonster));
    EXPECT_EQ(TileMap::mapId, meadow);
    EXPECT_EQ(Player::Me()->x, left.x);
    EXPECT_EQ(Player::Me()->y, left.y);
    EXPECT_EQ(Player::Me()->backItem, Hero().BackThing());
}

TEST_F(JourneyTest, ShipsFlyToTheSecondPlanetAndBack) {
    constexpr char stationMaster = '1';
    WorldTest::Enter(station, land::FindPlace(station)->Marked(stationMaster).front());
    // The order matters: the second flight starts where the first one landed, and both places need
    // a station master at the same mark.
    for (const auto &[choice, place] : {std::pair{"Osvane", coralStation}, {"Trái Đất", station}}) {
        WalkTo(stationMaster);
        Act([&] { return Shows(choice); });
        Tap(choice);
        AwaitRequest("shows the map");
        EXPECT_EQ(TileMap::mapId, place);
    }
    WalkTo(stationMaster);  // who has landed can walk
}

TEST_F(JourneyTest, ALongWayLeadsBackIntoTheWorld) {
    Enter();
    for (const char *way : {"du hành", "lặn biển"}) {
        world.Say(way);
        // Without this wait the last check of the round could be met by the game that was still
        // open before the journey began.
        StepUntil([] { return !ScreenBase::IsInGame(); });
        AwaitRequest("arrive at once");
        AwaitRequest("shows the map");
        EXPECT_TRUE(ScreenBase::IsInGame()) << way;
    }
    world.Say("nhắc nhở");
    Await("Nhớ uống nước");
}

TEST_F(JourneyTest, PurseAndBagAreAlwaysWhatTheServerHas) {
    constexpr int deals = 100, forGold = 0, fromBag = 1, agreed = 1, use = 0;
    constexpr int goods[] = {21, 22, 6, 18, 29, 33};
    Enter();
    practice::Player &hero = *world.FindCharacter("Bé Na");
    hero.gold = 50'000;
    // The gold was set behind the client's back, and only the server knows of it until this
    // message.
    hero.TellMoney();
    // The seed is fixed, so that a failing run can be repeated.
    std::minstd_rand dice(3);
    for (int deal = 0; deal < deals; ++deal) {
        // Drawn without a look at what lies in the slot, so requests for empty slots can be among
        // the deals.
        const int slot = static_cast<int>(dice() % hero.bag.size());
        switch (dice() % 3) {
            case 0:
                RequestService::SendBuyItem(forGold, goods[dice() % std::size(goods)], 1 + dice() % 3);
                break;
            case 1: RequestService::SendItemAction7(agreed, fromBag, slot); break;
            default: RequestService::SendUseItem(use, fromBag, slot, -1);
        }
        Step();
    }
    Step();
    const Player &player = *Player::Me();
    EXPECT_EQ(player.gold, hero.gold);
    // Must hold before the loop, which uses the client's slot numbers to index the server's bag.
    ASSERT_EQ(player.bagItems.Size(), static_cast<int>(hero.bag.size()));
    for (int slot = 0; slot < player.bagItems.Size(); ++slot) {
        const Ref<Item> item = player.bagItems[slot];
        // An empty slot is a null item on the client and the kind none on the server; quantities
        // are compared only where there is an item.
        EXPECT_EQ(item ? item->itemTemplate->id : practice::Item::none, hero.bag[slot].kind) << slot;
        if (item) {
            EXPECT_EQ(item->quantity, hero.bag[slot].quantity) << slot;
        }
    }
}

TEST_F(JourneyTest, WhatThePlayerHasCountsAtOnce) {
    constexpr int daisy = 25, snail = 1, book = 30, bagToChest = 1, use = 0, fromBag = 1;
    Enter();
    practice::Player &hero = Hero();
    hero.taskStep = 2;
    hero.taskCount = 1;
    hero.bag[1] = practice::NewItem(daisy);
    // One more snail ends step 2, and the daisy in the bag meets step 3 at once, so the hero lands
    // on step 4.
    practice::Advance(hero, practice::TaskStep::Defeat, snail);
    EXPECT_EQ(hero.taskStep, 4) << "a daisy is there already";

    constexpr int oldMaster = 0, ownWays = 2;
    // The news is read before the task that asks for it is set. Talking to the master then leads
    // from step 0 over step 1 straight to step 2.
    practice::Advance(hero, practice::TaskStep::Choose, practice::Choice::ReadNews);
    hero.task = ownWays;
    hero.taskStep = 0;
    practice::Advance(hero, practice::TaskStep::TalkTo, oldMaster);
    EXPECT_EQ(hero.taskStep, 2) << "it has read the news already";
    Step();
    EXPECT_EQ(Player::Me()->task->stepIndex, hero.taskStep);

    hero.potential = practice::PotentialFor(3);
    hero.bag[2] = practice::NewItem(book);
    RequestService::SendUseItem(use, fromBag, 2, -1);
    Step();
    // With the potential for level 3, the book must lead to the third level of the third skill,
    // not to its first.
    EXPECT_EQ(hero.skills.back(), practice::SkillsOf(hero.race)[2].firstLevel + 2);

    // The daisy in bag slot 1 has to join the one in the chest instead of taking a slot of its
    // own: 1 + 1 = 2.
    hero.chest[3] = practice::NewItem(daisy);
    RequestService::SendMoveItem(bagToChest, 1);
    Step();
    EXPECT_EQ(hero.chest[3].quantity, 2);
}

// It takes a while, as plays do.
using TaskPlay = JourneyTest;

TEST_F(TaskPlay, TheFirstTaskLeadsFromTheMasterToTheMeadowAndBack) {
    enum { GoToMeadow = 1, BringDaisies = 4 };
    Enter();
    // Noted before anything is done, to show at the end that the finished task has paid.
    const auto gold = Hero().gold;
    const int task = Hero().task;
    Act([&] { return Hero().taskStep == GoToMeadow; });
    Tap("Đóng");
    WalkTo(meadow, KeyCode::Right);
    Walk(KeyCode::Right, [] { return Player::Me()->x > 250; });
    Act([&] { return Hero().taskStep == BringDaisies; });

    WalkTo(village, KeyCode::Left);
    const int stall = land::FindPlace(village)->Marked('2').front().x;
    // The player comes from the right, so one bound is enough: it stops at the first x below the
    // stall's mark plus 20.
    Walk(KeyCode::Left, [&] { return Player::Me()->x < stall + 20; });
    Act([&] { return Hero().task > task; });
    EXPECT_GT(Hero().gold, gold);
    EXPECT_EQ(Player::Me()->gold, Hero().gold);
}

TEST_F(TaskPlay, TheLastTaskShowsWhatElseThereIs) {
    enum { ReadNews = 1, OpenBook, ShowMerits };
    constexpr char master = '1', postwoman = '6';
    practice::Player &hero = WorldTest::Enter(village, land::FindPlace(village)->Marked(master).front());
    const int last = static_cast<int>(practice::Tasks().size()) - 1;
    // Begins with the last task but one, so that showing the merits, its final step, moves the
    // hero on to the last. The client has to be told, as the task was changed on the server's
    // side.
    hero.task = last - 1;
    practice::TellTask(hero);
    Act([&] { return hero.taskStep == ReadNews; });
    Tap("Đóng");
    WalkTo(postwoman);
    Act([] { return Shows("Bảng tin"); });
    Tap("Bảng tin");
    StepUntil([&] { return hero.taskStep == OpenBook; });
    PressKey(KeyCode::RightSoft);
    Act([] { return Shows("Hộp thư"); });
    Tap("Sổ");
    StepUntil([&] { return hero.taskStep == ShowMerits; });
    PressKey(KeyCode::RightSoft);
    WalkTo(master);
    Act([] { return Shows("Thành"); });
    Tap("Thành");
    Await("Người làng mình");
    EXPECT_EQ(hero.task, last);
}

// Of things that are there, and no more than there are.
TEST(Missions, CanBeDone) {
    using namespace practice;
    // Daily missions are handled like one more week, so a single loop covers both kinds.
    for (int week = daily; week <= weeksOfMonth; ++week) {
        for (const Mission &mission : Missions(week)) {
            SCOPED_TRACE(mission.name);
            EXPECT_TRUE(FindItemKind(mission.reward));
            const auto isMonster = [&](const MonsterSpot &spot) { return spot.kind == mission.whom; };
            // Only missions to defeat a certain kind are held to this: at least one spot must have
            // such a monster.
            EXPECT_TRUE(mission.what != TaskStep::Defeat || mission.whom == Mission::anybody ||
                        std::ranges::any_of(MonsterSpots(), isMonster));
            // A varied mission wants a different place or person each time. If there were ten
            // places, one that asks to enter eleven could never be finished.
            const auto most = mission.what == TaskStep::Enter ? land::Places().size() : NpcKinds().size();
            EXPECT_TRUE(!mission.isVaried || mission.count <= static_cast<int>(most));
        }
    }
}

}  // namespace
