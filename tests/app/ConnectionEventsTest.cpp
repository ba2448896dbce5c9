#include "core/Failure.h"
#include "core/SystemUtil.h"
#include "net/GameSession.h"
#include "net/RequestService.h"
#include "net/SecondSession.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/StartupScreen.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Peer.h"
#include "ui/Dialogs.h"
#include "ui/ScreenBase.h"

namespace {

using Kind = ConnectionEvent::Kind;

constexpr bool mainSession = true, secondSession = false;

class ConnectionEventsTest : public CanvasTest {
protected:
    ConnectionEventsTest() {
        LoginScreen::FillServerTable("A:127.0.0.1:1:0,B:127.0.0.2:2:0,C:127.0.0.3:3:0,0,0");
        sent.ConnectSecond();
        SystemUtil::extraText = "a";
    }

    // The commands of the requests that the events bring about.
    std::string Happen(std::initializer_list<ConnectionEvent> events) {
        for (const ConnectionEvent &event : events) Connections::Raise(event);
        Step();
        std::string commands, line;
        for (std::istringstream lines(sent.Take()); std::getline(lines, line);) {
            commands += line.substr(0, line.find(':')) + ' ';
        }
        return commands;
    }
};

TEST_F(ConnectionEventsTest, EachSessionIsHeardForItself) {
    const struct {
        const char *name;
        std::initializer_list<ConnectionEvent> events;
        const char *sent;
        bool isConnected, goesBack;
    } tests[] = {
        {"both connect",
         {{Kind::Connected, mainSession}, {Kind::Connected, secondSession}},
         "-29 126 second 126 ",
         true},
        {"the second first",
         {{Kind::Connected, secondSession}, {Kind::Connected, mainSession}},
         "second 126 -29 126 ",
         true},
        {"the main one is lost while the second connects",
         {{Kind::Lost, mainSession}, {Kind::Connected, secondSession}},
         "",
         false,
         true},
        {"the main one is lost after the second connected",
         {{Kind::Connected, secondSession}, {Kind::Lost, mainSession}},
         "second 126 ",
         false,
         true},
        {"the second is lost in the game", {{Kind::Lost, secondSession}}, ""},
    };
    for (const auto &test : tests) {
        SCOPED_TRACE(test.name);
        ScreenBase::current = Make<ScreenBase>();
        LoginScreen::connectionState = -1;
        EXPECT_EQ(Happen(test.events), test.sent);
        EXPECT_EQ(LoginScreen::connectionState == LoginScreen::connected, test.isConnected);
        EXPECT_EQ(ScreenBase::current == LoginScreen::instance, test.goesBack);
    }
}

TEST_F(ConnectionEventsTest, AFailingHandlerRunsOnceAndHoldsNobodyUp) {
    ExpectError("connection: it jams");
    struct : GameSession::StandIn {
        void Connect() override {}
        bool IsConnected() const override { return true; }
        void Close() override { throw Failure("it jams"); }
    } game;
    GameSession::standIn = &game;
    EXPECT_EQ(Happen({{Kind::Lost, mainSession}, {Kind::Connected, secondSession}}), "second 126 ");
    EXPECT_TRUE(HasLogged("it jams"));
    EXPECT_EQ(Happen({}), "");
    GameSession::standIn = nullptr;
}

// The next server may name another second one, which wouldn't be connected while the old one is.
TEST_F(ConnectionEventsTest, TheSecondSessionEndsWithTheMainOne) {
    Peer peer;
    for (Kind end : {Kind::Failed, Kind::Lost, Kind::Failed}) {
        host::Clock::Advance(50);
        SecondSession::Connect("127.0.0.1", peer.port);
        EXPECT_NO_THROW(peer.Accept());
        Happen({{end, mainSession}});
    }
}

TEST_F(ConnectionEventsTest, ADownloadThatBreaksIsOfferedAgain) {
    struct : GameSession::StandIn {
        void Connect() override {}
        bool IsConnected() const override { return true; }
        void Close() override {}
    } game;
    GameSession::standIn = &game;
    RequestService::resourceViaMainSession = true;  // what was asked for before the second session was there
    LoginScreen::instance->ResetAndShow();
    Happen({{Kind::Lost, secondSession}});
    EXPECT_TRUE(LoginScreen::downloadIdle);
    GameSession::standIn = nullptr;
}

TEST_F(ConnectionEventsTest, StartingUpTriesTwoServersAndThenLetsThePlayerChoose) {
    ScreenBase::current = Make<StartupScreen>();
    LoginScreen::TakeServer(LoginScreen::servers[1]);
    LoginScreen::SaveChoice();
    std::string tried;
    for (int failures = 0; failures < 3; ++failures) {
        Happen({{Kind::Failed, mainSession}});
        tried += fmt::format("{}:{} ", LoginScreen::selectedServer.host, LoginScreen::selectedServer.port);
        Connections::CloseAll();
        host::Clock::Advance(1000);
    }
    EXPECT_EQ(tried, "127.0.0.1:1 127.0.0.3:3 127.0.0.2:2 ");
    EXPECT_TRUE(Dialogs::current);
    EXPECT_EQ(ScreenBase::current, LoginScreen::instance);
}

}  // namespace
