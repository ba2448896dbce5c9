/*
 * Taps the player panel while answers are late or something else lies over it, and checks that
 * bag, body and tab change no more than they should. The fixture enters the village, lets the
 * first messages through, sets the delay and only then opens the panel, so the taps of both tests
 * run against slow answers.
 */
#include "actors/Player.h"
#include "actors/items/Item.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "tests/support/WorldTest.h"
#include "ui/Dialogs.h"

namespace {

class PlayerPanelTest : public WorldTest {
protected:
    PlayerPanelTest() : hero(Enter(village, {300, 200})) {
        Step(60);
        delay = 400;
        PlayerPanel::Open();
        Step(60);
    }

    static int Count(const Array<Ref<Item>> &items) {
        return static_cast<int>(
            std::ranges::count_if(items, [](const Ref<Item> &item) { return item != nullptr; }));
    }

    practice::Player &hero;
    const Ref<Player> me = Player::Me();
};

// Until the answer is there everything looks as before, and is tapped again.
TEST_F(PlayerPanelTest, ImpatientTapsMoveAThingOnce) {
    // Count skips empty slots, so one thing taken off shows as one less worn and one more carried,
    // whichever slot it lands in. Three rounds of taps must still give exactly that.
    const int worn = Count(me->bodyItems), carried = Count(me->bagItems);
    const Box left = PlayerPanel::Left();
    for (int i = 0; i < 3; ++i) {
        CanvasTest::Tap(left.x + 16, left.y + 16);
        Step();
        if (Shows("Lấy Ra")) Tap("Lấy Ra");
    }
    Step(120);
    EXPECT_EQ(Count(me->bodyItems), worn - 1);
    EXPECT_EQ(Count(me->bagItems), carried + 1);
}

TEST_F(PlayerPanelTest, TakesNoTapUnderWhatLiesOverIt) {
    const struct {
        const char *name;
        void (*open)();
    } covers[] = {{"dialog", [] { Dialogs::ShowOk("!"); }},
                  {"game panel", [] { GamePanel::Open(GamePanel::Page::Main); }}};
    for (const auto &[name, open] : covers) {
        SCOPED_TRACE(name);
        open();
        Step(2);
        const Box whole = PlayerPanel::Whole();
        CanvasTest::Tap(whole.x + 13 + 88 + 44, whole.y + 19);  // the next tab
        Step(2);
        EXPECT_EQ(PlayerPanel::currentTab, PlayerPanel::Bag);
        Dialogs::End();
    }
}

}  // namespace
