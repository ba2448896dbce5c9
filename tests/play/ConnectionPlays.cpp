/*
 * Plays the start of the client against practice servers that are slow, vanish or misbehave. A
 * script tells the player's side what to wait for and do, its step numbers starting again after
 * each thing waited for, while the test follows along with Await and swaps servers at the right
 * moment.
 */
#include "tests/support/PlayTest.h"

namespace {

using namespace std::chrono_literals;
using practice::Manners;

// What a player sees first.
constexpr const char *chooseServer = R"(
until Init Scale
40 picture choice.png
tap Luyện tập
)";

using ConnectionPlay = PlayTest;

// With the shortest key and with the longest one.
TEST_F(ConnectionPlay, ConnectsByItselfAfterTheFirstChoice) {
    StartServer({.keySize = 1});
    Start(std::string(chooseServer) + R"(
until Read cmd= -77
20 picture login.png
21 quit
)");
    Finish();

    StartServer({.keySize = 127});
    // No choice of a server in this script: the one made in the first run has to be remembered.
    Start(R"(
until Read cmd= -77
160 picture login-again.png
161 quit
)");
    Finish();
    // Two runs, each with a main and a second connection.
    for (int connection = 0; connection < 4; ++connection) Await("is a client");
}

// From far away, as most players are. Then there are new data to fetch.
TEST_F(ConnectionPlay, GetsBackInAfterTheServerWasGone) {
    StartServer({.opensSecond = false, .answersAfter = 200ms});
    Start(std::string(chooseServer) + R"(
until SEND MSG: -29
until Connection refused
20 picture waiting.png
shows Máy chủ tắt hoặc mất sóng
1 picture question.png
tap Không
until request resource action= 3
20 picture back.png
21 quit
)",
          "--fast");
    Await("is a client");
    server.reset();
    // The new server starts only after this picture; earlier, the client could be back in before
    // the question is shown.
    Await("picture question.png");
    StartServer({.answersAfter = 200ms});
    server->Say("tải");
    Finish();
}

struct BadServer {
    const char *name;
    Manners manners;
    int attempts = 1;  // that the player's client makes before a good server takes over
    const char *play = "";
};

class BadServerPlay : public PlayTest, public testing::WithParamInterface<BadServer> {};

TEST_P(BadServerPlay, NeverHoldsThePlayerUp) {
    // A copy, so that `manners` can be changed while the table stays const.
    auto [name, manners, attempts, play] = GetParam();
    manners.opensSecond = false;
    ChooseServer();
    StartServer(manners);
    Start(std::string(play) + R"(
until SET CLIENT TYPE
2 quit
)");
    // The good server may take over only after the bad one has lost the client as often as the
    // case says.
    for (int attempt = 0; attempt < attempts; ++attempt) Await("is gone");
    StartServer();
    Finish();
}

constexpr const char *failsTwice = R"(
until connect fail
until connect fail
shows Máy chủ tắt hoặc mất sóng
1 picture message.png
)";

// The first two end before a key was given, so the client fails twice and shows its message, which
// their script waits for.
const BadServer badServers[] = {
    {"ClosesAtOnce", {.closesAfter = 0ms}, 2, failsTwice},
    {"HasNoKey", {.keySize = 0}, 2, failsTwice},
    {"Stalls", {.stalls = true}},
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
