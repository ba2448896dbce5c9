#include "actors/Player.h"
#include "messages/MessageHandler.h"
#include "net/Transaction.h"
#include "screens/CommandMenu.h"
#include "screens/Conversation.h"
#include "screens/GameScreen.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/Marquee.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/ServerTexts.h"
#include "screens/login/Connections.h"
#include "tests/support/WorldTest.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/StatusNotice.h"

namespace {

using LeavingGameTest = WorldTest;

TEST_F(LeavingGameTest, ConnectionLostWithEverythingOpen) {
    ExpectError("game panel: ");
    const std::string old = "chuyện cũ";
    const auto game = GameScreen::Instance();
    game->SwitchToMe();

    // Each open thing takes taps or keys, or shows the text.
    StatusNotice::Show(old, "", 0);
    NoticeBubble::ShowNotice(old);
    ServerTexts::AddRunningNotice(old);
    ServerTexts::SetTopText(old);
    Marquee::Add(old);
    GamePanel::instance->isShown = true;
    CommandMenu::instance->Open({Make<Command>(old, game, 1)});
    InputPrompt::Instance()->Ask({.title = old}, nullptr);
    for (int i = 0; i < 2; ++i)  // the second waits
        Conversation::Tell([old] { InfoPopup::ShowPagedText(old, nullptr); });
    InfoPopup::ShowScrollingText(old, nullptr);
    Player::controlsLocked = true;
    Step(2);
    EXPECT_TRUE(Shows(old));

    Connections::Raise({ConnectionEvent::Kind::Lost, true});
    Step(200);  // what happened stays to be read
    Tap("OK");
    EXPECT_FALSE(Shows(old));
    Await(" connected");
    Tap("Chơi mới");
    AwaitRequest("is ready");

    GameScreen::Instance()->SwitchToMe();
    Step(300);
    EXPECT_FALSE(Shows(old));
}

TEST_F(LeavingGameTest, TheServerIsOffUntilItIsThereAgain) {
    constexpr int toRead = 120;
    GameScreen::Instance()->SwitchToMe();
    Connections::Raise({ConnectionEvent::Kind::Lost, true});
    Await(" connected");
    Step(toRead);
    EXPECT_TRUE(Shows("mất sóng"));
    StepUntil([] { return !Shows("mất sóng"); });
}

// Some have nothing to say to some requests, and nothing happens near the player.
TEST_F(LeavingGameTest, AQuietServerIsNotOff) {
    constexpr int bosses = -58, nobody = 99;
    Enter(village, {300, 200});
    Step(60);
    int answers = 0;
    changes = [&](int command, Bytes &) { return command == bosses && ++answers > 1; };  // it may miss one
    StatusNotice::ShowWaiting();
    RequestService::SendOpenNpcMenu(nobody);
    Step(20 * 60);
    EXPECT_FALSE(Shows("mất sóng"));
    EXPECT_TRUE(Transaction::BeginUnanswered());
}

// It was only silent for a while.
TEST_F(LeavingGameTest, AServerThatSpeaksAgainIsNotOff) {
    GameScreen::Instance()->SwitchToMe();
    Dialogs::ShowServerOff();
    Step(600);
    EXPECT_TRUE(Shows("mất sóng"));
    for (int second = 0; second < 7; ++second) {
        Receive(93, practice::Payload().Text("Chào").GetBytes());
        Step(60);
    }
    EXPECT_FALSE(Shows("mất sóng"));
}

}  // namespace
