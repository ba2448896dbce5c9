/*
 * Checks the smith's page of the panel against the practice server: what a try uses up, what a
 * lost connection clears and that each result is played. Items are chosen in the second panel and
 * the try is started in the first, with isSecondFocused saying which one hears the keys.
 */
#include <gtest/gtest.h>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "practice/server/Answers.h"
#include "screens/gamepanel/CombinePage.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/login/Connections.h"
#include "tests/support/WorldTest.h"

namespace {

using CombinePageTest = WorldTest;

// What the smith has used up is gone from the list and from the bag, and nothing else.
TEST_F(CombinePageTest, SmithTakesOnlyWhatATryCosts) {
    constexpr int shirt = 6, stone = 29, firstInBag = 10;
    practice::Player &hero = Enter(village, {850, 200});
    hero.bag[0] = {.kind = shirt, .quantity = 1};
    hero.bag[1] = {.kind = stone, .quantity = 2};
    hero.TellBag();
    practice::OpenSmithy(hero);
    Await("Nâng cấp");
    Step(60);
    GamePanel &page = *GamePanel::instance;
    for (int slot : {0, 1}) {
        GamePanel::isSecondFocused = true;
        // Slot 0 of the bag is row 10 of the second panel, slot 1 is row 11.
        GamePanel::second->Select(firstInBag + slot);
        PressKey(KeyCode::Enter);
        Tap("Sử dụng");
        Step(30);
    }
    const Array<Ref<Item>> &bag = Player::Me()->bagItems;
    for (int stonesLeft : {1, 0}) {
        GamePanel::isSecondFocused = false;
        // The last row starts the try; the rows before it are the items.
        page.Select(page.rowCount - 1);
        PressKey(KeyCode::Enter);
        // Waits for the start before the end: otherwise the second wait would be over at once,
        // before anything had begun.
        StepUntil([] { return CombineAnimation::running != nullptr; });
        StepUntil([] { return !CombineAnimation::running; });
        Step(30);
        EXPECT_TRUE(bag[0] && bag[0]->isSelected);
        EXPECT_EQ(bag[1] ? bag[1]->quantity : 0, stonesLeft);
        // Shirt, stone and the starting row make 3. When the last stone is used up, 2 are left.
        EXPECT_EQ(page.rowCount, stonesLeft > 0 ? 3 : 2);
    }
}

TEST_F(CombinePageTest, SmithForgetsWhoseConnectionIsLost) {
    constexpr int stone = 29;
    practice::Player &hero = Enter(village, {850, 200});
    hero.bag[0] = {.kind = stone};
    hero.TellBag();
    practice::OpenSmithy(hero);
    Await("Nâng cấp");
    CombinePage::Use(Player::Me()->bagItems[0]);
    EXPECT_EQ(GamePanel::instance->rowCount, 2);

    Connections::Raise({ConnectionEvent::Kind::Lost, true});
    Tap("OK");
    Await(" connected");
    Tap("Chơi TK: mai");
    AwaitRequest("shows the map");
    practice::OpenSmithy(hero);
    Await("Thành công thì");
    // Without the lost connection the item and the starting row would still make 2.
    EXPECT_EQ(GamePanel::instance->rowCount, 0);
}

TEST_F(CombinePageTest, SmithShowsWhateverCameOfIt) {
    Enter(village, {850, 200});
    world.Say("lò rèn");
    // These words set off five works in a row; each must begin and end.
    for (int works = 5; works > 0; --works) {
        StepUntil([] { return CombineAnimation::running != nullptr; });
        StepUntil([] { return !CombineAnimation::running; });
    }
}

}  // namespace
