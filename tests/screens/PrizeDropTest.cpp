#include "actors/Player.h"
#include "practice/server/Answers.h"
#include "tests/support/WorldTest.h"
#include "ui/Keys.h"
#include "world/World.h"

namespace {

class PrizeDrop : public WorldTest {
protected:
    void BeginTurn() {
        world.Say("mưa quà");
        StepUntil([] { return !ScreenBase::IsInGame(); });
    }
    void OpenOnePrize() {
        BeginTurn();
        Step(150);  // they circle first
        PressKey('1');
        Step(60);
        PressKey(KeyCode::LeftSoft);
        AwaitRequest("the lucky round: 2");
    }
};

// Two daisies and a coin of a hundred are enough for three prizes, and for nothing in the next turn.
TEST_F(PrizeDrop, PlaysAloneUntilNothingIsLeft) {
    constexpr int daisy = 25;
    practice::Player &player = Enter(village, {600, 400});
    player.Take({.kind = daisy, .quantity = 2});
    player.gold = 150;
    player.TellBag();
    player.TellMoney();
    BeginTurn();
    delay = 8'000;  // from now on nothing is heard for so long
    PressKey('0');
    Await("Bạn không đủ vàng");
    AwaitRequest("the lucky round: 2");
    Await("Xin chờ");
    delay = 0;
    AwaitRequest("the lucky round: 0");
    Await("Bạn không đủ vàng");
    EXPECT_EQ(player.gold, 50);

    PressKey(KeyCode::RightSoft);
    Step();
    EXPECT_TRUE(ScreenBase::IsInGame());
}

// Who asks for another turn and goes before it comes doesn't want it any more.
TEST_F(PrizeDrop, LetsGoOfWhoHasLeft) {
    Enter(village, {600, 400});
    OpenOnePrize();
    Step(100);
    Keys::pressed[GameKey::LeftSoft] = Keys::pressed[GameKey::RightSoft] = true;
    AwaitRequest("the lucky round: 0");
    Step(60);
    EXPECT_TRUE(ScreenBase::IsInGame());
}

// The spell is a skill's, but only for show: no blow has been struck since the player logged in.
TEST_F(PrizeDrop, HurtsNobodyAimedAt) {
    practice::Player &hero = Enter(village, {600, 400});
    practice::Person other(world.NewId(), "Bạn Hiền", 1, 29);
    other.at = hero.at;
    hero.flag = 1;
    other.flag = 2;
    practice::TellFlag(hero);
    hero.zone->Enter(other);
    Step(60);
    Player::Me()->SetFocus(World::FindCharacterById(other.id));
    OpenOnePrize();
    EXPECT_EQ(other.hp, other.Whole().hp);
    hero.zone->Leave(other);
}

}  // namespace
