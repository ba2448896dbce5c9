/*
 * Tests how the login screen finds its server, connects, tries again and downloads, mostly by
 * setting LoginScreen's static fields and stepping the game. Run moves a fake clock, so waiting
 * for seconds takes no real time; only Serve waits in real time, because its peer answers over a
 * socket. StartUp plays a new start of the game with settings and records kept, which is how the
 * tests see what was remembered. ShowMenu skips the start and puts up the menu in a given
 * connection state.
 */
#include <thread>

#include "core/MessageWriter.h"
#include "core/RecordStore.h"
#include "core/SystemUtil.h"
#include "gfx/Screen.h"
#include "host/Settings.h"
#include "messages/MessageHandler.h"
#include "net/GameSession.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/ServerSelectScreen.h"
#include "screens/login/StartupScreen.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Peer.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/InfoDialog.h"
#include "ui/ScreenBase.h"

namespace {

using Login = LoginScreen;

// Messages from the queue go to the real MessageHandler, so what a test receives has its full
// effect on the screens.
class LoginScreenTest : public CanvasTest {
protected:
    LoginScreenTest() { GameSession::SetHandler(MessageHandler::Instance()); }

    // Each step is 16 milliseconds of the fake clock, so 300 steps are 4.8 seconds. The queue is
    // drained before the step, and what has arrived counts in that same step.
    static void Run(int steps) {
        for (int i = 0; i < steps; ++i) {
            host::Clock::Advance(16);
            GameSession::DrainQueue();
            Step();
        }
    }

    // Connections and the start flag would otherwise carry over from the start before. After 31
    // steps the startup screen has either moved on to the choice of a server or is waiting for the
    // chosen one.
    static void StartUp() {
        Connections::CloseAll();
        StartupScreen::ClearStartFlag();
        ScreenBase::current = Make<StartupScreen>();
        Run(31);
    }

    static void Serve(Peer &peer) {
        peer.Accept();
        peer.SendKey({1, 2, 3});
        // The socket works on its own time, so this loop sleeps instead of moving the fake clock.
        // If ten seconds pass it just returns, and the caller's expectations have to notice.
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (Login::connectionState != Login::connected && std::chrono::steady_clock::now() < limit) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            GameSession::DrainQueue();
            Step();
        }
    }

    static void ShowMenu(int connectionState) {
        Dialogs::End();
        // Servers A and C are in region 0, B in 1 and D in 2. Port 1 stands in for a server that
        // doesn't answer.
        Login::FillServerTable("A:127.0.0.1:1:0,B:127.0.0.1:1:1,C:127.0.0.1:1:0,D:127.0.0.1:1:2,0,0");
        Login::TakeServer(Login::servers[0]);
        Login::resourcesReady = true;
        Login::autoConnect = false;
        Login::connectionState = connectionState;
        LoginScreen::instance->SwitchToMe();
    }
};

TEST_F(LoginScreenTest, ThePlayerChoosesAServerOnceAndIsConnectedFromThenOn) {
    Peer peer;
    host::Settings::Set("serverList", fmt::format("A:127.0.0.1:1:0,B:127.0.0.1:{}:0,0,0", peer.port));
    StartUp();
    ASSERT_EQ(ScreenBase::current, ServerSelectScreen::instance);
    EXPECT_EQ(GameSession::IsConnected(), false);
    // The mark starts on A, so one step to the right is B, the one with the peer's port.
    PressKey(KeyCode::Right);
    PressKey(KeyCode::Enter);
    EXPECT_EQ(ScreenBase::current, LoginScreen::instance);
    Serve(peer);
    EXPECT_TRUE(sent.Take().starts_with("-29: 02"));
    Run(2);
    EXPECT_FALSE(Dialogs::current);

    // The second start must not ask for a server again: it stays on the startup screen until the
    // peer answers.
    StartUp();
    EXPECT_EQ(ScreenBase::current, StartupScreen::instance);
    Serve(peer);
    Run(150);
    EXPECT_EQ(ScreenBase::current, LoginScreen::instance);
    EXPECT_EQ(Login::connectionState, Login::connected);
}

// The player's server is the second of three, and answers in the end.
TEST_F(LoginScreenTest, WhateverFailsAtAStartTheNextGoodOneIsOnTheChosenServer) {
    constexpr int serverList = -29;
    const std::string chosen = "B:127.0.0.1:2:0", others = "A:127.0.0.1:1:0,C:127.0.0.1:3:0";
    // Sends a server list as the server does: a byte 2, the list as text, and two more bytes.
    const auto tell = [&](const std::string &list) {
        MessageWriter message;
        message.WriteByte(2);
        message.WriteUtf(list + ",0,0");
        message.WriteByte(0);
        message.WriteByte(0);
        Receive(serverList, message.ToByteArray());
    };
    const auto set = [](const std::string &list) { host::Settings::Set("serverList", list + ",0,0"); };
    const struct {
        const char *what;
        std::function<void()> happens;
    } cases[] = {
        {"it is down", [] { Run(300); }},
        {"another one answers, and tells its list",
         [&] {
             // In this list the order is A, C, B. Going by the old index 1 would end on C, so the
             // choice has to be found again by what it is.
             Run(20);
             tell(others + ',' + chosen);
         }},
        {"only its own list names it",
         [&] {
             set(others);
             Login::SaveChoice();
         }},
        {"new settings have another order", [&] { set(others + ',' + chosen); }},
        {"the game's data were deleted, and it was chosen again",
         [] {
             RecordStore::DeleteAll();
             LoginScreen::instance->SelectServer(Login::selectedServer);
         }},
    };
    // Each case begins with B at index 1 and chosen, so the cases don't depend on each other. Then
    // comes a start during which something happens, and one more that has to end on B.
    for (const auto &[what, happens] : cases) {
        SCOPED_TRACE(what);
        set("A:127.0.0.1:1:0," + chosen + ",C:127.0.0.1:3:0");
        StartUp();
        LoginScreen::instance->SelectServer(Login::servers[1]);
        StartUp();
        happens();
        StartUp();
        EXPECT_EQ(Login::selectedServer.name, "B");
        EXPECT_EQ(LoginScreen::selectedServer.port, 2);
    }
}

// The text has none of the fields of a server. The player still gets to the choice, and the log
// names the setting.
TEST_F(LoginScreenTest, AListThatNobodyCanReadDoesNotKeepThePlayerOut) {
    host::Settings::Set("serverList", "Sao Mai");
    StartUp();
    EXPECT_EQ(ScreenBase::current, ServerSelectScreen::instance);
    EXPECT_TRUE(HasLogged("serverList"));
}

// F1 and F2 switch the region, the arrows move within it. F1 shows A and C, so Right goes from
// index 0 to 2, while F2 shows B and D. Moves past an edge stay put: Left from A is still 0, and a
// second Right from D is still 3.
TEST_F(LoginScreenTest, KeysChooseAmongTheServersOfARegion) {
    const struct {
        std::vector<int> keys;
        int server;
    } choices[] = {
        {{}, 0},
        {{KeyCode::Right}, 2},
        {{KeyCode::Left}, 0},
        {{KeyCode::Right, KeyCode::Down}, 2},
        {{KeyCode::F2}, 1},
        {{KeyCode::F2, KeyCode::Right, KeyCode::Right}, 3},
        {{KeyCode::F2, KeyCode::F1, KeyCode::Right}, 2},
    };
    for (const auto &choice : choices) {
        SCOPED_TRACE(fmt::format("{} keys, server {}", choice.keys.size(), choice.server));
        ShowMenu(Login::notConnected);
        ServerSelectScreen::instance->SwitchToMe();
        for (int key : choice.keys) PressKey(key);
        PressKey(KeyCode::Enter);
        EXPECT_EQ(Login::selectedServer, Login::servers[choice.server]);
        EXPECT_EQ(RecordStore::LoadInt("svselect"), choice.server);
        EXPECT_EQ(ScreenBase::current, LoginScreen::instance);
    }
}

TEST_F(LoginScreenTest, OnlyTheServerCanBeChangedBeforeItIsConnected) {
    // The same place as the first menu entry: 5 below top is the one to play, 65 below it the one
    // to change the server.
    const int middle = Screen::halfWidth, top = Screen::halfHeight - 45 + 28;
    const std::function<void()> plays[] = {[&] { Tap(middle, top + 5); }, [] { PressKey(KeyCode::Enter); }};
    for (const auto &play : plays) {
        ShowMenu(Login::connecting);
        play();
        EXPECT_EQ(sent.Take(), "");
        ShowMenu(Login::connected);
        // The press made while connecting must have been used up; it may not start the game as
        // soon as the connection is there.
        Step();
        EXPECT_EQ(sent.Take(), "") << "a key from before";
        play();
        EXPECT_EQ(sent.Take(), "-101: 00 00 01");
    }
    ShowMenu(Login::connecting);
    Tap(middle, top + 65);
    EXPECT_EQ(ScreenBase::current, ServerSelectScreen::instance);
}

// Nobody listens on the server's port.
TEST_F(LoginScreenTest, TriesAgainAndThenAsksWhetherToGoElsewhere) {
    ShowMenu(Login::notConnected);
    Login::autoConnect = true;
    const auto isAsking = [] { return Dialogs::current && Dialogs::current->leftCommand; };
    int steps = 0;
    for (; !isAsking() && steps < 1000; ++steps) Run(1);
    // About 400 steps of 16 milliseconds, which is 6.4 seconds of trying.
    EXPECT_NEAR(steps, 400, 5);
    PressKey(KeyCode::F2);
    EXPECT_FALSE(isAsking());
    // F2 declined, so the tries begin anew. The count goes on from the first question, which
    // leaves the second the rest of 2000 steps.
    for (; !isAsking() && steps < 2000; ++steps) Run(1);
    PressKey(KeyCode::F1);
    EXPECT_EQ(ScreenBase::current, ServerSelectScreen::instance);
    EXPECT_FALSE(Dialogs::current);
}

// ShowMenu switches autoConnect off, so nothing happens for ten steps. The tap on the entry to
// play is what starts the connection.
TEST_F(LoginScreenTest, WhoCalledTheConnectionOffGetsItByWantingToPlay) {
    ShowMenu(Login::notConnected);
    Run(10);
    EXPECT_FALSE(Dialogs::current);
    Tap(Screen::halfWidth, Screen::halfHeight - 45 + 28 + 5);
    Run(1);
    EXPECT_TRUE(Dialogs::current) << "it says that it connects";
}

TEST_F(LoginScreenTest, ClosesNoDialogButItsOwn) {
    ShowMenu(Login::notConnected);
    Login::autoConnect = true;
    Run(2);
    Dialogs::End();
    Login::cornerCommand->Perform();
    // Remembered in order to recognise this very question later, since a dialog of any other kind
    // could be open by then.
    const Ref<Command> yes = Dialogs::current->leftCommand;
    // Stays below the 400 steps after which the screen would ask a question of its own.
    Run(300);
    Login::connectionState = Login::connected;
    Run(2);
    ASSERT_TRUE(Dialogs::current);
    EXPECT_EQ(Dialogs::current->leftCommand, yes);
}

TEST_F(LoginScreenTest, DownloadsWhatIsMissingUntilThePlayerHasEnough) {
    ShowMenu(Login::connected);
    RecordStore::SaveString("acc", "thu");
    RecordStore::SaveString("ResVersion", "7");
    LoginScreen::instance->ShowInstance();
    EXPECT_TRUE(Login::resourcesReady) << "nothing is missing";

    LoginScreen::instance->ResetAndShow();
    EXPECT_EQ(sent.Take(), "-87:\n-74: 01");
    // Showing the menu again offers the download but must not send for it; that takes the key
    // press below.
    LoginScreen::instance->ShowInstance();
    EXPECT_EQ(sent.Take(), "");
    PressKey(KeyCode::Enter);
    EXPECT_EQ(sent.Take(), "-87:\n-74: 01");
    // Pressed during the download, the same key means that the player has enough. The version is
    // forgotten then, but the account has to stay.
    PressKey(KeyCode::Enter);
    EXPECT_TRUE(Login::resourcesReady);
    EXPECT_EQ(RecordStore::LoadString("ResVersion"), std::nullopt);
    EXPECT_EQ(RecordStore::LoadString("acc"), "thu");
}

TEST_F(LoginScreenTest, OnlyOneKindOfClientOpensItsLink) {
    Login::contactText = "not an address";
    for (const bool opens : {false, true}) {
        SystemUtil::clientType = opens ? 4 : 3;
        // The text can't be opened, so an attempt leaves one line in the log and no browser
        // appears. The difference is compared with the bool: 1 for client type 4, 0 for 3.
        const std::size_t before = LogLines().size();
        Login::OpenContactLink();
        EXPECT_EQ(LogLines().size() - before, opens);
    }
}

}  // namespace
