#include "practice/server/Answers.h"
#include "screens/DragonSummon.h"
#include "screens/GameScreen.h"
#include "tests/support/WorldTest.h"

namespace {

using DragonSummonTest = WorldTest;

// Its question comes with it, and stays until it is answered.
TEST_F(DragonSummonTest, GrantsAWishAndLeaves) {
    practice::Player &player = Enter(0, {300, 200});
    const auto gold = player.gold;
    world.Say("gọi rồng");
    Await("ước");
    Tap(20, 100);
    Tap("vàng");
    Await("Điều ước của bạn");
    EXPECT_GT(player.gold, gold);
    for (int step = 0; step < 300; ++step) Step();
    EXPECT_FALSE(DragonSummon::overlayActive);
}

TEST_F(DragonSummonTest, OwnOneDarkensOnlyItsPlace) {
    constexpr int village = 0, meadow = 1, enter = -5, zone = 1;
    practice::Player &player = Enter(village, {300, 200});
    GameScreen::AskForChat();
    Step();
    Type("/rong");
    PressKey(enter);
    Step(2);
    for (const auto &[place, isDark] : {std::pair{village, true}, {meadow, false}, {village, true}}) {
        if (place != player.place) {
            practice::EnterPlace(world, player, place, zone);
            AwaitRequest("shows the map");
        }
        EXPECT_EQ(DragonSummon::overlayActive, isDark) << place;
    }
}

TEST_F(DragonSummonTest, HoldsNobodyWhoHasLeft) {
    constexpr int meadow = 1;
    practice::Player &player = Enter(0, {300, 200});
    world.Say("gọi rồng");
    Await("ước");
    practice::EnterPlace(world, player, meadow, 1);
    AwaitRequest("shows the map");
    EXPECT_FALSE(DragonSummon::summonCameraLock);
    world.Say("rồng đi");
    Step(2);
    EXPECT_FALSE(DragonSummon::overlayActive);
}

}  // namespace
