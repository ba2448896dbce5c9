#include "tests/support/WorldTest.h"

namespace {

using HudTest = WorldTest;

constexpr int meadow = 1;

TEST_F(HudTest, TheBarOfABattleShowsHowItStandsUntilItIsOver) {
    Enter(meadow, {300, 200});
    world.Say("chiến trường");
    Await("Làng Tre");
    Await("60");
    constexpr int battle = 20, isTold = 0, end = 2, won = 1;
    Receive(battle, {isTold, end, won});
    Step(2);
    EXPECT_FALSE(Shows("Làng Tre"));
}

TEST_F(HudTest, ADuelOnItsGroundHasThreeMinutes) {
    Enter(meadow, {300, 200});
    world.Say("võ đài");
    Await("179");
    world.Say("khán đài");
    Await("Sơn Tùng");
    Await("178");  // of those who are watched
}

}  // namespace
