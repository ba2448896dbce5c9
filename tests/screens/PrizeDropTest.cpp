#include "tests/support/WorldTest.h"

namespace {

using PrizeDrop = WorldTest;

// Two daisies and a coin of a hundred are enough for three prizes, and for nothing in the next turn.
TEST_F(PrizeDrop, PlaysAloneUntilNothingIsLeft) {
    constexpr int village = 0, daisy = 25, rightSoft = -7;
    practice::Player &player = Enter(village, {600, 400});
    player.Take({.kind = daisy, .quantity = 2});
    player.gold = 150;
    player.TellBag();
    player.TellMoney();
    world.Say("mưa quà");
    while (ScreenBase::IsInGame()) Step();
    PressKey('0');
    Await("Bạn không đủ vàng");
    AwaitRequest("the lucky round: 2");
    AwaitRequest("the lucky round: 0");
    Await("Bạn không đủ vàng");
    EXPECT_EQ(player.gold, 50);

    PressKey(rightSoft);
    Step();
    EXPECT_TRUE(ScreenBase::IsInGame());
}

}  // namespace
