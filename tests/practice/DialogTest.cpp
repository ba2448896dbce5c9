#include "actors/Player.h"
#include "app/MainCanvas.h"
#include "practice/server/Answers.h"
#include "screens/InfoPopup.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/WorldTest.h"
#include "ui/KeyCode.h"
#include "windows/WorldMapWindow.h"

namespace {

using DialogTest = WorldTest;

TEST_F(DialogTest, HearsWhatThePlayerAnswers) {
    world.Say("menu");
    Tap("Hái đào");
    AwaitRequest("chooses entry 2");

    world.Say("hỏi");
    Await("chú mèo");
    Tap(285, 280);  // the field
    Type("Miu");
    Tap("Đồng ý");
    AwaitRequest("answers question 1 with \"Miu\"");
}

// The first key closes it; the second is for the login below, which makes the world answer.
TEST_F(DialogTest, TalksUntilThePlayerHasRead) {
    world.Say("cuộn");
    Await("Chào mừng bạn đến với thế giới luyện tập");
    PressKey(KeyCode::Enter);
    Step();
    EXPECT_FALSE(Shows("Chào mừng bạn"));
}

// Nobody walks off with a tap beside what is said to them, and who leaves with a key reads on.
TEST_F(DialogTest, KeepsTheWordsOpenUntilTheyAreClosed) {
    Enter(village, {720, 432});
    Step(60);
    const Ref<Player> player = Player::Me();
    const int x = player->x;
    world.Say("trang");
    Await("Đóng");
    CanvasTest::Tap(60, 200);
    Step(60);
    EXPECT_EQ(player->x, x);
    MainCanvas::Instance()->KeyPressed(KeyCode::Left);
    Step(100);
    MainCanvas::Instance()->KeyReleased(KeyCode::Left);
    EXPECT_NE(player->x, x);
    EXPECT_TRUE(InfoPopup::currentPopup);
    PressKey(KeyCode::Enter);
    EXPECT_FALSE(InfoPopup::currentPopup);
    PressKey('r');
    Await("Chat");
}

// Whoever is asked and never answers leaves the player free to say something.
TEST_F(DialogTest, ChatsWhileNobodyAnswers) {
    practice::Player &player = Enter(village, {720, 432});
    Step(60);
    player.Tell(33, practice::Payload().Text("Hỏi thăm"));
    Tap("Hỏi thăm");
    delay = 60'000;
    Step(60);
    PressKey('r');
    Step(5);
    EXPECT_TRUE(Shows("Chat"));
}

// What lies over the game makes room for what the server asks, and a key leads back to it.
TEST_F(DialogTest, AsksInFrontOfWhateverIsOpen) {
    Enter(village, {300, 200});
    const struct {
        const char *name;
        std::function<void()> open;
        std::function<bool()> isOpen;
    } cases[] = {{"the map", WorldMapWindow::Open, WorldMapWindow::IsOpen},
                 {"the panel", [] { GamePanel::Open(GamePanel::Page::Main); },
                  [] { return GamePanel::instance->isShown; }}};
    for (const auto &[name, open, isOpen] : cases) {
        SCOPED_TRACE(name);
        open();
        Step(40);
        world.Say("nhập");
        Await("Giới thiệu");
        Tap("Đóng");
        Step(40);
        if (isOpen()) PressKey(KeyCode::RightSoft);
        Step(40);
        EXPECT_FALSE(isOpen());
        EXPECT_TRUE(ScreenBase::IsInGame());
    }
}

// Whatever ends a menu ends its question too: nothing else would.
TEST_F(DialogTest, AsksNobodyWhoHasDied) {
    practice::Player &player = Enter(village, {300, 200});
    world.Say("chọn");
    Await("Bạn muốn làm gì");
    player.hp = 0;
    practice::Die(player);
    Tap("Kiệt sức");
    Await("Hồi sinh");
}

}  // namespace
