/*
 * Checks automatic travel from one map to another: the search for a path, the use of capsules, the
 * reasons for which a trip ends, and the single steps to a map's exits. Most trips go through
 * TravelController::StartTrip and are followed with AwaitEnd, after which the server's hero tells
 * where he really is. The tables behind it, TravelLinkTable and TravelPathSearch, are also tested
 * without a trip. Delay widens the gap in which client and server disagree, which is where several
 * of these cases happen.
 */
#include "actors/Player.h"
#include "auto/AutoActions.h"
#include "auto/MapExitWalker.h"
#include "auto/TravelController.h"
#include "auto/TravelLinkTable.h"
#include "auto/TravelPathSearch.h"
#include "core/GameTime.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/WorldTest.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "world/TileMap.h"

namespace {

constexpr int capsule = 193, lastingCapsule = 194;

class TravelTest : public WorldTest {
protected:
    // Starts at the first spot marked '1' on the village's map, so the village has to have at
    // least one such mark.
    practice::Player &EnterVillage() { return Enter(village, land::FindPlace(village)->Marked('1').front()); }

    // True once it is there; the trip is over then.
    static constexpr int minute = 60 * 60;
    // Steps until the trip is over, or until the given number of steps, 18'000 by default, is used
    // up. It doesn't tell success from giving up, so tests check hero.place afterwards.
    void AwaitEnd(int steps = 5 * minute) {
        for (; TravelController::IsTravelling() && steps > 0; --steps) Step();
        EXPECT_FALSE(TravelController::IsTravelling());
    }
    // Adds up quantities over all slots, so it doesn't matter where the things lie or how many
    // piles they make.
    static int CountOf(const practice::Player &hero, int kind) {
        int count = 0;
        for (const practice::Item &item : hero.bag) count += item.kind == kind ? item.quantity : 0;
        return count;
    }
};

TEST_F(TravelTest, LeadsToTheFarthestPlaceAndBack) {
    practice::Player &hero = EnterVillage();
    delay = 400;
    TravelController::StartTrip(starVillage);
    AwaitEnd();
    EXPECT_EQ(hero.place, starVillage);

    // With capsules in the bag the long way back has to take at most half a minute, cost one of
    // the three and leave no list open.
    hero.bag[1] = {.kind = capsule, .quantity = 3};
    hero.TellBag();
    Step(60);
    TravelController::StartTrip(village);
    Await("Dùng viên dịch chuyển");
    AwaitEnd(minute / 2);
    EXPECT_EQ(hero.place, village);
    EXPECT_EQ(CountOf(hero, capsule), 2);
    EXPECT_FALSE(GamePanel::instance->isShown);

    // A trip this short isn't worth a capsule, so two have to be left.
    TravelController::StartTrip(meadow);  // a few steps
    AwaitEnd();
    EXPECT_EQ(hero.place, meadow);
    EXPECT_EQ(CountOf(hero, capsule), 2);
}

TEST_F(TravelTest, EveryPlaceThatIsOfferedCanBeReached) {
    practice::Player &hero = EnterVillage();
    for (const TravelLinkTable::Region &region : TravelLinkTable::Destinations()) {
        for (const int map : region.maps) {
            TravelController::StartTrip(map);
            AwaitEnd();
            EXPECT_EQ(hero.place, map);
            // Brings the hero back for the next destination. The client has to have arrived and
            // finished its change of map, or the next trip would be planned from the wrong place.
            practice::Fly(world, hero, village);
            StepUntil([] { return TileMap::mapId == village && !AutoActions::IsChangingMap(); });
        }
    }
    // A flight offered in a conversation must lead to a place the server knows; the name of the
    // speaker is printed if it doesn't.
    for (const practice::Talk &talk : practice::Talks())
        for (const practice::Choice &choice : talk.choices)
            EXPECT_TRUE(choice.what != practice::Choice::Fly || land::FindPlace(choice.value)) << talk.npc;
}

TEST_F(TravelTest, ACapsuleIsGoneWhenItsBearerIs) {
    constexpr int home = 1;
    practice::Player &hero = EnterVillage();
    hero.bag[0] = {.kind = capsule};
    const int before = CountOf(hero, capsule);
    hero.TellBag();
    Step(60);
    TravelController::OpenDestinationMenu();  // which says where it would be spent
    Tap("Trái Đất");
    Await("tối đa 1 Viên dịch chuyển");
    AutoActions::UseTravelCapsule();
    Await("Về nhà");
    // Using the capsule only brings up the list of destinations; it is still there. Choosing an
    // entry takes the hero away and costs exactly one.
    EXPECT_EQ(CountOf(hero, capsule), before);
    TravelController::ChooseTransportEntry(home);
    Step(60);
    EXPECT_NE(hero.place, village);
    EXPECT_EQ(CountOf(hero, capsule), before - 1);
}

TEST_F(TravelTest, EndsWhenItCantGoOn) {
    practice::Player &hero = EnterVillage();
    // Makes sure that the trip is under way, so that a later "not travelling" means it has ended
    // and not that it never began.
    const auto start = [&](int map) {
        TravelController::StartTrip(map);
        Step(30);
        EXPECT_TRUE(TravelController::IsTravelling());
    };
    start(starVillage);
    // A held arrow key is the player's own walk and ends the trip. It is let go before the next
    // one starts, which it would end as well.
    Keys::held[GameKey::Left] = true;
    Step(60);
    Keys::held[GameKey::Left] = false;
    EXPECT_FALSE(TravelController::IsTravelling()) << "the player walks";

    constexpr int market = 84;  // the station's master doesn't offer it
    // The path leads by way of the station, so that is as far as the hero gets.
    start(market);
    AwaitEnd();
    EXPECT_EQ(hero.place, station);

    constexpr int beyondGateway = 44;
    start(beyondGateway);
    AwaitEnd();
    Await("Chưa thể đi tiếp");

    start(village);
    // Defeat in the middle of a trip: the journey has to end and not be taken up again from where
    // he comes back to life.
    hero.hp = 0;
    hero.TellHealth();
    AwaitEnd();
    EXPECT_EQ(hero.place, village) << "after a defeat";
}

TEST_F(TravelTest, EndsWithOneTapEvenWhileTheWorldIsWaitedFor) {
    practice::Player &hero = EnterVillage();
    delay = 400;
    TravelController::StartTrip(starVillage);
    Step(6);
    // Only a tenth of a second has passed, and the first gateway is already being used while the
    // server's answer is awaited.
    EXPECT_TRUE(AutoActions::IsChangingMap());
    CanvasTest::Tap(300, 200);
    Step(60);
    EXPECT_FALSE(TravelController::IsTravelling());
    // The change that had been asked for can't be called back, so he arrives in the meadow, the
    // first stop after the village. What the tap prevents is the next one.
    EXPECT_EQ(hero.place, meadow);
}

TEST_F(TravelTest, EndsWhenTheGuideHasSomethingElseToSay) {
    constexpr int speaks = 38, guide = 10;
    practice::Player &hero = EnterVillage();
    TravelController::StartTrip(station);
    AwaitEnd();
    delay = 400;
    TravelController::StartTrip(starVillage);
    Step(6);
    // Sent by hand in place of the guide's usual answer. The trip has to see that it isn't the
    // offer it waits for and give up within 60 steps, with the hero still at the station.
    Receive(speaks, practice::Payload().Short(guide).Text("Hôm nay tàu nghỉ").GetBytes());
    AwaitEnd(60);
    EXPECT_EQ(hero.place, station);
}

// The server doesn't answer who uses a capsule: the trip goes on, and the next list is the player's.
TEST_F(TravelTest, WaitsForAListInVainOnlyForAWhile) {
    practice::Player &hero = EnterVillage();
    hero.bag[1] = {.kind = lastingCapsule};
    hero.TellBag();
    Step(30);
    // Taken away on the server without telling the client, which still believes in the capsule and
    // tries to use it. No list will come, so the trip has to go on by foot.
    hero.bag[1] = {};
    TravelController::StartTrip(station);
    AwaitEnd();
    EXPECT_EQ(hero.place, station);
    // A list that comes after the trip is over must be shown to the player, not answered by a trip
    // still hoping for one.
    practice::OfferFlights(hero);
    Await("Về nhà");
}

TEST_F(TravelTest, ASeedLeadsToTheCloudsAndNoWayBack) {
    constexpr int seed = 992, garden = 161;
    practice::Player &hero = EnterVillage();
    hero.bag[1] = {.kind = seed};
    hero.TellBag();
    Step(30);
    TravelController::StartTrip(garden);
    AwaitEnd();
    EXPECT_EQ(hero.place, garden);
    // The link to the garden runs one way only, so the search has to say that there is no path,
    // though the hero has just come from there.
    TravelController::StartTrip(village);
    Await("Không thể tìm thấy đường đi");
}

TEST_F(TravelTest, OneStepLeadsToEachEndOfTheMapAndIntoTheHouse) {
    constexpr int besideEdge = 100;
    practice::Player &hero = EnterVillage();
    // Read in the village, since the width changes with the map.
    const int end = TileMap::pixelWidth;
    MapExitWalker::GoRight();
    EXPECT_GT(Player::Me()->x, end - besideEdge);
    MapExitWalker::GoLeft();
    EXPECT_LT(Player::Me()->x, besideEdge);
    MapExitWalker::GoCentre();
    // Long enough to arrive in the house, but short enough that the next step still counts as
    // meant for the village and is ignored.
    Step(45);
    EXPECT_EQ(hero.place, firstHouse);
    const int x = Player::Me()->x;
    MapExitWalker::GoLeft();  // it was still meant for the village
    EXPECT_EQ(Player::Me()->x, x);
    Step(90);
    // After a further 90 steps the same call works again. The house has no exit on that side, so
    // he ends up near its left edge without leaving it.
    MapExitWalker::GoLeft();  // there is no exit: the ground will do
    Step(60);
    EXPECT_LT(Player::Me()->x, besideEdge);
    EXPECT_EQ(hero.place, firstHouse);
}

TEST_F(TravelTest, OfSeveralDoorsTheOneIsMeantWhereOneStands) {
    const land::Place::Gateway &first = land::FindPlace(cave)->gateways.front();
    // Stands in the middle of the first of several gateways, at its foot, so that GoCentre has to
    // take this one.
    const practice::Player &hero = Enter(cave, {(first.left + first.right) / 2, first.bottom});
    Step(100);
    MapExitWalker::GoCentre();
    StepUntil([&] { return hero.place == first.to; });
}

TEST_F(TravelTest, FindsTheWay) {
    EnterVillage();
    TravelLinkTable table;
    // The graph has to be built before a path can be looked for.
    table.RebuildGraph();
    // The path holds both ends, so from a place to itself it has one entry, and it is empty when
    // the goal is unknown, as with 999.
    const struct {
        int from, to;
        Array<int> path;
    } cases[] = {
        {village, village, {village}},
        {village,
         starVillage,
         {village, meadow, valley, station, starStation, starValley, goldenMeadow, starVillage}},
        {bamboo, station, {bamboo, cave, valley, station}},  // not through the future
        {102, station, {102, station}},
        {village, 999, {}},
    };
    for (const auto &[from, to, path] : cases)
        EXPECT_EQ(TravelPathSearch::FindPath(table, from, to), path) << from << " to " << to;

    // An entry may carry the words for the former place in front of the name, and both forms have
    // to give the same map. A name that isn't known gives -1, with or without them.
    const struct {
        const char *text;
        int map;
    } places[] = {{"Về nhà", firstHouse},       {"Trạm tàu vũ trụ", station},
                  {"Làng Brisko", starVillage}, {"Về chỗ cũ: Làng Brisko", starVillage},
                  {"Về chỗ cũ: Rừng đá", -1},   {"Nơi không có", -1}};
    for (const auto &[text, map] : places)
        EXPECT_EQ(TravelLinkTable::MapIdOfTransportEntry(text), map) << text;
}

}  // namespace
