#include "tests/support/PlayTest.h"

namespace {

using namespace std::chrono_literals;
using practice::Manners;

constexpr const char *serverIsOff = "Máy chủ tắt hoặc mất sóng";

// What a player sees first.
constexpr const char *chooseServer = R"(
until Init Scale
40 picture choice.png
45 press 576 330
47 release 576 330
)";

using ConnectionPlay = PlayTest;

// With the shortest key and with the longest one.
TEST_F(ConnectionPlay, ConnectsByItselfAfterTheFirstChoice) {
    StartServer({.keySize = 1});
    Start(std::string(chooseServer) + R"(
until SET CLIENT TYPE
20 picture login.png
21 quit
)");
    Finish();

    StartServer({.keySize = 127});
    Start(R"(
until SET CLIENT TYPE
160 picture login-again.png
161 quit
)");
    Finish();
    for (int connection = 0; connection < 4; ++connection) Await("is a client");
}

TEST_F(ConnectionPlay, GetsBackInAfterTheServerWasGone) {
    StartServer({.opensSecond = false});
    Start(std::string(chooseServer) + R"(
until SEND MSG: -29
until Connection refused
20 picture waiting.png
until Connection refused
until Connection refused
until Connection refused
150 picture question.png
151 press 654 586
153 release 654 586
until Read cmd= -77
20 picture back.png
21 quit
)",
          "--fast");
    Await("is a client");
    server.reset();
    for (int attempt = 0; attempt < 4; ++attempt) Await("Connection refused");
    StartServer();
    Finish();
    EXPECT_TRUE(Shows("question.png", serverIsOff));
}

struct BadServer {
    const char *name;
    Manners manners;
    int attempts = 1;  // that the player's client makes before a good server takes over
    const char *play = "";
    const char *message = nullptr;  // that the play's picture shows
};

class BadServerPlay : public PlayTest, public testing::WithParamInterface<BadServer> {};

TEST_P(BadServerPlay, NeverHoldsThePlayerUp) {
    auto [name, manners, attempts, play, message] = GetParam();
    manners.opensSecond = false;
    ChooseServer();
    StartServer(manners);
    Start(std::string(play) + R"(
until SET CLIENT TYPE
2 quit
)");
    for (int attempt = 0; attempt < attempts; ++attempt) Await("is gone");
    StartServer();
    Finish();
    if (message) {
        EXPECT_TRUE(Shows("message.png", message));
    }
}

constexpr const char *failsTwice = R"(
until connect fail
until connect fail
5 picture message.png
)";
constexpr const char *restart = "vui lòng khởi động lại";

const BadServer badServers[] = {
    {"ClosesAtOnce", {.closesAfter = 0ms}, 2, failsTwice, restart},
    {"HasNoKey", {.keySize = 0}, 2, failsTwice, restart},
    {"Stalls", {.stalls = true}, 1, "165 picture message.png\n", serverIsOff},
    {"ClosesSoon", {.closesAfter = 100ms}},
    {"ClosesLater", {.closesAfter = 1s}},
    {"CutsMessages", {.cutsFrames = true}},
};

void PrintTo(const BadServer &server, std::ostream *out) {
    *out << server.name;
}

INSTANTIATE_TEST_SUITE_P(Connection, BadServerPlay, testing::ValuesIn(badServers),
                         [](const auto &test) { return test.param.name; });

}  // namespace
