/*
 * Opens the radar cards in the practice world and checks that a completed card strengthens the
 * player, and that cards which arrive late don't change the screen.
 */
#include "practice/server/Answers.h"
#include "screens/GameScreen.h"
#include "screens/RadarCardScreen.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"

namespace {

class RadarCardsTest : public WorldTest {};

TEST_F(RadarCardsTest, GetBetterWithWhatWasDefeated) {
    constexpr int snail = 1;
    practice::Player &player = Enter(village, {300, 200});
    // Three defeats fill the card, which the screen shows as (3/3) and the first Enter then turns
    // into level 1.
    for (int defeated = 0; defeated < 3; ++defeated) practice::CountForCard(player, snail);
    const std::int64_t damage = player.Whole().damage;
    RadarCardScreen::Open();
    Await("Nhím đất");
    PressKey(KeyCode::Left);
    Await("(3/3)");
    PressKey(KeyCode::Enter);
    Await("Lv.1 Ốc hoa");
    EXPECT_GT(player.Whole().damage, damage) << "what is green counts before the card is in use";
    PressKey(KeyCode::Enter);
    Step(30);
    SavePicture("radar-cards", Painted(1152, 660, PaintAll));
}

TEST_F(RadarCardsTest, ThatComeLateDontBringThePlayerBack) {
    Enter(village, {300, 200});
    RadarCardScreen::Open();
    // Left before the answer is there: the cards must still be stored.
    GameScreen::Instance()->SwitchToMe();
    Step(30);
    EXPECT_FALSE(RadarCardScreen::allCards.IsEmpty());
    EXPECT_TRUE(ScreenBase::IsInGame());
}

}  // namespace
