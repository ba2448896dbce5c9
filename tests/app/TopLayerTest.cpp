#include <fmt/format.h>
#include <functional>
#include <tuple>

#include "actors/Player.h"
#include "app/MainCanvas.h"
#include "gfx/Screen.h"
#include "practice/server/Answers.h"
#include "practice/server/Payload.h"
#include "screens/CommandMenu.h"
#include "screens/DragonSummon.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/HudIcons.h"
#include "screens/hud/TouchControls.h"
#include "screens/hud/TouchJoystick.h"
#include "tests/support/WorldTest.h"
#include "ui/Dialogs.h"
#include "ui/KeyCode.h"
#include "ui/Pointer.h"
#include "windows/LuckyWheelTab.h"
#include "windows/MissionBookPanel.h"
#include "windows/Sheet.h"

namespace {

using practice::Payload;

constexpr int guide = 5, second = 60;

// What a server puts before somebody who is busy with something else.
class TopLayerTest : public WorldTest {
protected:
    TopLayerTest() { Step(second); }

    practice::Player &hero = Enter(village, {130, 200});  // nobody to talk to is near

    struct Word {
        const char *name;
        int command;
        Payload payload;
    };
    const std::vector<Word> words = {
        {"an error", -26, Payload().Text("Đọc đi")},
        {"a question", -98, Payload().Byte(0).Text("Đọc đi").Text("x")},
        {"a question about a thing", 7, Payload().Byte(1).Short(0).Text("Đọc đi")},
        {"a text", 38, Payload().Short(guide).Text("Đọc đi").Short(0)},
        {"a long text", -70, Payload().Short(guide).Text("Đọc đi").Byte(0)},
        {"a menu", 32, Payload().Short(guide).Text("Đọc đi").Byte(1).Text("Được").Short(0)},
    };

    void Clear() {
        Dialogs::End();
        CommandMenu::instance->Drop();
        InfoPopup::CloseAll();
        Step(second);
    }
    void Press(int key, int pause) {
        MainCanvas::Instance()->KeyPressed(key);
        MainCanvas::Instance()->KeyReleased(key);
        Step(pause);
    }
    void TapQuickly(int x, int y) {
        MainCanvas::Instance()->PointerPressed(x, y);
        Step(2);
        MainCanvas::Instance()->PointerReleased(x, y);
        Step(6);
    }
};

// Somebody who fights presses Enter six times a second, or as often as a blow takes, or taps where the
// buttons come.
TEST_F(TopLayerTest, NobodyAnswersWhatTheyHaveNotRead) {
    for (const Word &word : words) {
        SCOPED_TRACE(word.name);
        for (const int blow : {10, 42}) {
            for (int i = 0; i < 3; ++i) Press(KeyCode::Enter, blow);
            hero.Tell(word.command, word.payload);
            for (int step = 0; step < 3 * second; step += blow) Press(KeyCode::Enter, blow);
            EXPECT_TRUE(Shows("Đọc đi"));
            Step(second);
            for (const int key : {KeyCode::Enter, KeyCode::LeftSoft}) Press(key, second);
            EXPECT_FALSE(Shows("Đọc đi"));
            Clear();
        }

        constexpr int buttonsX = 250, buttonsY = 290;
        TapQuickly(buttonsX, buttonsY);
        hero.Tell(word.command, word.payload);
        for (int i = 0; i < 6; ++i) TapQuickly(buttonsX, buttonsY);
        EXPECT_TRUE(Shows("Đọc đi"));
        Clear();
    }
}

// Its menu comes at once, but is seen only when all has been white.
TEST_F(TopLayerTest, NobodyWishesForWhatTheyHaveNotRead) {
    Press(KeyCode::Enter, second);
    world.Say("gọi rồng");
    StepUntil([] { return CommandMenu::instance->isOpen && !DragonSummon::HidesMenus(); });
    Press(KeyCode::Enter, second);
    EXPECT_TRUE(CommandMenu::instance->isOpen);
}

TEST_F(TopLayerTest, WhoeverPressesOnAndOnGetsThroughAtLast) {
    Press(KeyCode::Enter, 30);
    hero.Tell(words[0].command, words[0].payload);
    StepUntil([&] {
        Press(KeyCode::Enter, 30);
        return !Shows("Đọc đi");
    });
}

TEST_F(TopLayerTest, WordsStayUntilTheyAreRead) {
    const std::vector<Word> others = {
        {"the purse", 6, Payload().Long(100).Int(1).Int(1)},
        {"a line to all", 92, Payload().Text("").Text("Chào cả làng")},
        {"a notice", -25, Payload().Text("Xong rồi")},
        {"an order to stop", -28, Payload().Byte(35).Text("Dừng")},
        {"another error", -26, Payload().Text("Khác")},
        {"another text", 38, Payload().Short(guide).Text("Khác").Short(0)},
        {"another long text", -70, Payload().Short(guide).Text("Khác").Byte(0)},
    };
    for (const Word &word : words) {
        for (const Word &other : others) {
            const bool isStopped = word.command == 32 && other.command == -28;
            if (isStopped) continue;  // a menu is an order of its own
            SCOPED_TRACE(std::string(word.name) + ", then " + other.name);
            hero.Tell(word.command, word.payload);
            Step(5);
            hero.Tell(other.command, other.payload);
            Step(40);
            for (int read = 0; read < 2 && !Shows("Đọc đi"); ++read) Press(KeyCode::Enter, second);
            EXPECT_TRUE(Shows("Đọc đi"));
            Clear();
        }
    }
}

// The second half of a double tap does nothing to what lay below.
TEST_F(TopLayerTest, ADoubleTapClosesOneThing) {
    practice::OpenShop(hero, 0);
    Step(second);
    for (const Word &word : {words[0], words[4]}) {
        SCOPED_TRACE(word.name);
        hero.Tell(word.command, word.payload);
        Step(second);
        constexpr int closeX = 288, closeY = 300;
        for (int half = 0; half < 2; ++half) TapQuickly(closeX, closeY);
        EXPECT_FALSE(Shows("Đọc đi"));
        EXPECT_TRUE(GamePanel::instance->isShown);
        Step(second);
    }
}

// Beyond it, the same button leads on.
TEST_F(TopLayerTest, ADoubleTapLeadsThroughOneDoor) {
    constexpr int finger = 24, buttonAboveEdge = 66;
    TouchControls::joystickMode = 1;
    hero.task = 1;  // newcomers are kept in their village
    practice::TellTask(hero);
    practice::EnterPlace(world, hero, valley, 0);
    Step(second);
    const int buttonX = (TouchJoystick::right + TouchControls::skillBarX - finger) / 2;
    for (int half = 0; half < 2; ++half) TapQuickly(buttonX, Screen::height - buttonAboveEdge);
    Step(second);
    EXPECT_EQ(hero.place, cave);
}

// Its button lay over those of the game. Somebody else has closed it, or one tap was enough.
TEST_F(TopLayerTest, ATapTooLateForAPanelHitsNothingBelow) {
    constexpr int closeX = 240, closeY = 10;
    for (const bool isByTap : {false, true}) {
        SCOPED_TRACE(isByTap);
        GamePanel::Open(GamePanel::Page::Main);
        Step(second);
        if (isByTap) {
            TapQuickly(closeX, closeY);
            Step(second / 2);
        } else {
            GamePanel::instance->Close();
            Step();
        }
        EXPECT_FALSE(GamePanel::instance->isShown);
        TapQuickly(closeX, closeY);
        Step(second);
        EXPECT_FALSE(GameWindows::IsAnyWindowOpen());
    }
}

// It was meant for what lay there before.
TEST_F(TopLayerTest, AnImpatientTapDoesNothingToWhatTheFirstHasOpened) {
    world.Say("sứ mệnh");
    Tap("Mở Sổ SM");
    Await("Mua");
    const int buyX = Screen::halfWidth - 40, buyY = Sheet::Y(910);  // "Có" lies right below
    constexpr int wheelX = 233, wheelY = HudIcons::bottom - 12;
    for (const auto &[name, x, y] :
         {std::tuple("Mua Sổ Sứ Mệnh?", buyX, buyY), {"Quay X10", wheelX, wheelY}}) {
        for (const int pause : {20, 40}) {
            SCOPED_TRACE(fmt::format("{} after {} steps", name, pause));
            Step(second);
            TapQuickly(x, y);
            Step(pause);
            TapQuickly(x, y + 8);
            EXPECT_TRUE(Shows(name));
            Clear();
            if (LuckyWheelTab::isOpen) LuckyWheelTab::Close();
        }
        MissionBookPanel::Close();
    }
}

TEST_F(TopLayerTest, AnImpatientTapDoesNotEndTheTalkThatTheFirstHasBegun) {
    constexpr int talks = 32, x = 300, y = 100;
    TapQuickly(x, y);
    hero.Tell(talks, practice::Payload().Short(7).Text("Mua gì nào?").Byte(1).Text("Để sau").Short(0));
    Step(40);
    TapQuickly(x, y);
    Step(30);
    EXPECT_TRUE(CommandMenu::instance->isOpen);
    Step(second);
    TapQuickly(x, y);
    Step(30);
    EXPECT_FALSE(CommandMenu::instance->isOpen);
}

// On a phone it lies right under the row. And where a capsule was used lies a place to fly to.
TEST_F(TopLayerTest, AnImpatientTapBuysNothingAndFliesNowhere) {
    const auto expectRest = [&] {
        Step(30);
        EXPECT_TRUE(Pointer::Rests(Pointer::pressX, Pointer::pressY));
        EXPECT_FALSE(Pointer::Rests(Screen::halfWidth, Pointer::pressY));
    };
    practice::OpenShop(hero, 0);
    Tap("Áo chàm");
    Await("Mua 20 lần");
    expectRest();
    Clear();

    constexpr int capsule = 193;
    hero.bag[1] = {.kind = capsule, .quantity = 77};
    hero.TellBag();
    GamePanel::Open(GamePanel::Page::Bag);
    Tap("77");
    Tap("Sử dụng");
    Await("Về nhà");
    expectRest();
}

TEST_F(TopLayerTest, WhoeverSellsSomethingMayAgreeAtOnce) {
    constexpr int peach = 22;
    hero.bag[1] = {.kind = peach};
    hero.TellBag();
    practice::OpenShop(hero, 0);
    Step(second);
    delay = 100;
    ItemCommands::Perform(ItemCommands::Action::Sell, Player::Me()->bagItems[0]);
    Await("Bạn có muốn bán");
    Step();
    constexpr int toAnswer = 40;
    TapQuickly(Screen::halfWidth - toAnswer, Screen::height - 40);
    EXPECT_FALSE(Shows("Bạn có muốn bán"));

    // But not to something else, which comes while a server is slow to answer.
    delay = 20'000;
    Step(second);
    ItemCommands::Perform(ItemCommands::Action::Sell, Player::Me()->bagItems[1]);
    Step(3 * second);
    Receive(words[1].command, words[1].payload.GetBytes());
    Step();
    TapQuickly(Screen::halfWidth + toAnswer, Screen::height - 40);
    EXPECT_TRUE(Shows("Đọc đi"));
}

}  // namespace
