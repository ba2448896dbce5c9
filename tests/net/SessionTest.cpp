#include <algorithm>
#include <filesystem>
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <functional>
#include <gtest/gtest.h>

#include "host/Clock.h"
#include "net/GameSession.h"
#include "net/RequestService.h"
#include "net/SecondSession.h"
#include "net/Session.h"
#include "net/SessionListener.h"
#include "tests/support/Peer.h"

namespace {

using Heard = std::vector<std::string>;

const Bytes key{7, 0x80, 0xFF};

class SessionTest : public testing::Test, protected SessionListener {
protected:
    SessionTest() {
        host::Clock::Hold();
        session.SetHandler(*this);
    }

    void OnMessage(Message &message) override {
        Bytes payload = message.Reader().ReadBytes(message.Reader().Available());
        // More than 100 equal bytes are shortened: 400,000 sevens become "400000 x 7". The size is
        // tested first, so payload[0] is never read from an empty payload.
        bool isLarge = payload.size() > 100 && std::ranges::count(payload, payload[0]) == std::ssize(payload);
        std::string shown = isLarge ? fmt::format("{} x {}", payload.size(), payload[0])
                                    : fmt::format("{}", fmt::join(payload, " "));
        heard.push_back(fmt::format("{}: {}", message.command, shown));
        if (onMessage) onMessage();
    }
    void OnConnectionFailed(bool isMainSession) override { Remember("failed", isMainSession); }
    void OnDisconnected(bool isMainSession) override { Remember("lost", isMainSession); }
    void OnConnected(bool isMainSession) override { Remember("connected", isMainSession); }
    void Remember(const char *event, bool isMainSession) {
        heard.push_back(isMainSession ? event : fmt::format("second {}", event));
    }

    void Connect(Session &session, Peer &peer) {
        // A second attempt within 50 ms of the last one is ignored, as SaysHowAConnectionEnded
        // shows, so time moves on before each Connect.
        host::Clock::Advance(50);
        session.Connect("127.0.0.1", peer.port);
        peer.Accept();
    }

    // Until `count` things were heard, or for too long.
    Heard Listen(Session &session, std::size_t count) {
        // Real time, because the held host clock would never reach a limit. The count is looked at
        // between drains only, so more lines than asked for may be returned, or fewer when time
        // runs out.
        auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (heard.size() < count && std::chrono::steady_clock::now() < limit) {
            session.DrainQueue();
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        }
        return std::exchange(heard, {});
    }

    static Ref<Message> Request(int command, std::size_t size = 0) {
        auto request = Make<Message>(command);
        request->Writer().WriteBytes(Bytes(size, 9));
        return request;
    }

    Heard heard;
    std::function<void()> onMessage;
    Session session{true};
    Peer peer;
};

TEST_F(SessionTest, TheKeyWrapsInBothDirections) {
    Connect(session, peer);
    peer.SendKey(key);
    peer.Send(-120);
    peer.Send(5, {1, 2, 3, 4, 5});
    peer.Send(-128, {6});
    EXPECT_EQ(Listen(session, 4), (Heard{"connected", "-120: ", "5: 1 2 3 4 5", "-128: 6"}));

    session.SendMessage(Request(-120));
    session.SendMessage(Request(44, 5));
    session.SendMessage(Request(-1, 65535));
    // 65535 is the largest length that two bytes hold. Request 2, arriving right after those
    // bytes, shows that nothing of the refused one went out.
    session.SendMessage(Request(1, 65536));  // refused
    session.SendMessage(Request(2));
    EXPECT_EQ(peer.Read(), (Peer::Frame{-120}));
    EXPECT_EQ(peer.Read(), (Peer::Frame{44, Bytes(5, 9)}));
    EXPECT_EQ(peer.Read(), (Peer::Frame{-1, Bytes(65535, 9)}));
    EXPECT_EQ(peer.Read(), (Peer::Frame{2}));

    // A new key in the middle of a connection counts for both directions from here on, and brings
    // no second "connected".
    peer.SendKey({4, 5});
    peer.Send(7, {1, 2, 3});
    EXPECT_EQ(Listen(session, 1), (Heard{"7: 1 2 3"}));
    session.SendMessage(Request(44, 5));
    EXPECT_EQ(peer.Read(), (Peer::Frame{44, Bytes(5, 9)}));
}

TEST_F(SessionTest, LongLengths) {
    Session second(false);
    second.SetHandler(*this);
    for (bool isMain : {true, false}) {
        Session &tried = isMain ? session : second;
        Connect(tried, peer);
        peer.SendKey(key);
        Heard expected{isMain ? "connected" : "second connected"};
        for (int command : {-87, -74, -67, -66, -32, 11, -28, 66}) {
            // These two commands come with a long length on the main connection only; the second
            // one has the usual two-byte length for them.
            bool isShort = !isMain && (command == -28 || command == 66);
            isShort ? peer.Send(command, {1}) : peer.SendLong(command, {1});
            expected.push_back(fmt::format("{}: 1", command));
        }
        // 400,000 needs the long length. 60,000 still fits two bytes, but only unsigned ones, as
        // signed ones end at 32,767.
        peer.SendLong(-74, Bytes(400'000, 7));
        peer.Send(1, Bytes(60'000, 8));
        expected.insert(expected.end(), {"-74: 400000 x 7", "1: 60000 x 8"});
        EXPECT_EQ(Listen(tried, expected.size()), expected);
    }
}

TEST_F(SessionTest, RequestsWaitForTheirServer) {
    session.SendMessage(Request(1));
    Connect(session, peer);
    session.SendMessage(Request(2));
    EXPECT_FALSE(peer.HasMore());
    peer.SendKey(key);
    EXPECT_EQ(peer.Read().command, 1);
    EXPECT_EQ(peer.Read().command, 2);

    session.Close();
    session.SendMessage(Request(3));
    Connect(session, peer);
    peer.SendKey(key);
    EXPECT_EQ(peer.Read().command, 3);

    session.Close();
    // Request 4 waits for the server at the old port. Connecting to another port drops it, so 5
    // comes first; 3 above survived because the port was the same.
    session.SendMessage(Request(4));
    Peer other;
    Connect(session, other);
    other.SendKey(key);
    session.SendMessage(Request(5));
    EXPECT_EQ(other.Read().command, 5);
}

TEST_F(SessionTest, SaysHowAConnectionEnded) {
    struct {
        const char *name;
        std::function<void()> end;
        Heard heard;
    } cases[] = {
        {"key of no length",
         [&] {
             // Command 0xE5, a two-byte length of 1, and as the whole payload the key's own
             // length, 0. The next case has 0xFF there, -1 as a signed byte; the third announces
             // three key bytes but brings two.
             peer.SendRaw({0xE5, 0, 1, 0});
         },
         {"failed"}},
        {"key of negative length",
         [&] {
             peer.SendRaw({0xE5, 0, 2, 0xFF, 1});
         },
         {"failed"}},
        {"cut in the key",
         [&] {
             peer.SendRaw({0xE5, 0, 3, 3, 1, 2});
         },
         {"failed"}},
        {"no reply", [&] { peer.Close(); }, {"failed"}},
        {"broken at once",
         [&] {
             peer.SendKey(key);
             peer.Close();
         },
         {"connected", "lost"}},
        {"broken later, inside a frame",
         [&] {
             peer.SendKey(key);
             peer.Send(1);
             Listen(session, 2);
             // The Listen just before took these two lines out; they are put back so that the
             // outer Listen waits for three.
             heard = {"connected", "1: "};
             peer.SendRaw({1, 2});
             peer.Close();
         },
         {"connected", "1: ", "lost"}},
    };
    for (auto &[name, end, expected] : cases) {
        Connect(session, peer);
        end();
        host::Clock::Advance(50);
        EXPECT_EQ(Listen(session, expected.size()), expected) << name;
        EXPECT_FALSE(session.IsConnected()) << name;
    }

    Connect(session, peer);
    peer.SendRaw({0xE5, 0, 4, 1, 0, 0, 9});  // a key of one zero, then half a name
    session.SendMessage(Request(3));
    EXPECT_EQ(peer.Read().command, 3);

    int closedPort = Peer().port;
    session.Close();
    heard.clear();
    host::Clock::Advance(50);
    session.Connect("127.0.0.1", closedPort);
    host::Clock::Advance(49);
    session.Connect("127.0.0.1", peer.port);  // too early
    host::Clock::Advance(1);
    EXPECT_EQ(Listen(session, 1), Heard{"failed"});
    Connect(session, peer);
}

TEST_F(SessionTest, HeldMessagesWaitAndEndWithTheirConnection) {
    Connect(session, peer);
    peer.SendKey(key);
    peer.Send(1);
    peer.Send(2);
    peer.Send(3);
    // Each message delivered holds the rest for two ticks: after message 1, one Tick isn't enough
    // and the second lets 2 through, which holds 3 again. When the peer closes, 3 is still waiting
    // and is dropped, so only "lost" is heard.
    onMessage = [] { Session::holdMessages = 2; };
    EXPECT_EQ(Listen(session, 2), (Heard{"connected", "1: "}));
    session.DrainQueue();
    Session::Tick();
    session.DrainQueue();
    EXPECT_TRUE(heard.empty());
    Session::Tick();
    EXPECT_EQ(Listen(session, 1), Heard{"2: "});

    host::Clock::Advance(501);
    peer.Close();
    EXPECT_EQ(Listen(session, 1), Heard{"lost"});

    // The hold is static and was set again by message 2, so it would reach into the next
    // connection.
    Session::holdMessages = 0;
    // Closing from within a message must keep message 5 from being delivered, and a close of one's
    // own isn't told as "lost".
    onMessage = [&] { session.Close(); };
    Connect(session, peer);
    peer.SendKey(key);
    peer.Send(4);
    peer.Send(5);
    EXPECT_EQ(Listen(session, 2), (Heard{"connected", "4: "}));
    session.DrainQueue();
    EXPECT_TRUE(heard.empty());
}

TEST_F(SessionTest, TheMainServerMayAskForASecondConnection) {
    GameSession::SetHandler(*this);
    SecondSession::SetHandler(*this);
    Peer second;
    Connect(GameSession::Instance(), peer);
    peer.SendKey(key, "127.0.0.1", second.port, true);
    peer.Send(1);
    EXPECT_EQ(Listen(GameSession::Instance(), 2), (Heard{"connected", "1: "}));
    second.Accept();
    RequestService::SendResourceRequest(1);
    second.SendKey(key, "127.0.0.1", peer.port, true);  // opens nothing
    EXPECT_EQ(second.Read().command, -29);              // who asks comes first
    EXPECT_EQ(second.Read(), (Peer::Frame{-74, {1}}));
    second.Send(2);
    EXPECT_EQ(Listen(SecondSession::Instance(), 2), (Heard{"second connected", "2: "}));
    EXPECT_TRUE(SecondSession::IsConnected());
}

TEST_F(SessionTest, NoServerCanFillTheMemory) {
    Connect(session, peer);
    // With a zero key the flood can be sent as raw bytes: a command of 0, the length 50,000 as 195
    // and 80, and 50,000 zeros, 50,003 bytes in all.
    peer.SendKey({0});
    std::atomic<std::size_t> sent = 0;
    std::thread flood([&] {
        Bytes message(50'003);
        message[1] = 50'000 >> 8, message[2] = 50'000 & 0xFF;
        try {
            for (;; sent += message.size()) peer.SendRaw(message);
        } catch (const std::exception &) {
            // The client has had enough.
        }
    });
    // Until the server can't send any more.
    for (std::size_t before = 1; before != sent;) {
        before = sent;
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
    EXPECT_LT(sent, 40'000'000u);

    // Each message costs 3 ms of host time, so one drain has to stop by time: after "connected"
    // and three messages, 9 ms.
    onMessage = [] { host::Clock::Advance(3); };
    session.DrainQueue();
    EXPECT_EQ(std::exchange(heard, {}).size(), 4u);  // and then the game goes on

    for (int i = 0; i < 20'000; ++i) session.SendMessage(Request(-120, 1000));  // which nobody reads
    // 20 MB that the peer doesn't read end the connection from the client's side. That makes
    // SendRaw throw in the other thread; without it the join below would hang.
    EXPECT_EQ(Listen(session, 1), Heard{"lost"});
    flood.join();
}

// Each round ends somewhere else between the first try and a busy connection; nothing of it may reach the
// next.
TEST_F(SessionTest, ReconnectsAtOnce) {
    auto count = [](const char *folder) {
        std::filesystem::directory_iterator entries(folder);
        return std::distance(begin(entries), end(entries));
    };
    std::thread([] {}).join();  // with the first one, the thread sanitizer starts its own
    auto threads = count("/proc/self/task"), descriptors = count("/proc/self/fd");

    for (int round = 0; round < 200; ++round) {
        int command = round % 10;
        // Rounds without a key leave their request unsent, and it would go to the same port ahead
        // of the new one.
        session.ClearSendQueue();
        session.SendMessage(Request(command, 3));
        Connect(session, peer);
        // The four kinds of rounds: no key, a key alone, a key and 20 messages left unread, and a
        // full exchange.
        if (round % 4 > 0) peer.SendKey(key);
        if (round % 4 > 1) {
            for (int i = 0; i < 20; ++i) peer.Send(command);
        }
        if (round % 4 == 3) {
            EXPECT_EQ(peer.Read(), (Peer::Frame{command, Bytes(3, 9)}));
            for (const std::string &line : Listen(session, 2)) {
                EXPECT_TRUE(line == "connected" || line == fmt::format("{}: ", command)) << line;
            }
        }
        session.Close();
        session.DrainQueue();
        EXPECT_TRUE(heard.empty());
    }

    peer.Close();
    EXPECT_EQ(count("/proc/self/fd"), descriptors);
    auto limit =
        std::chrono::steady_clock::now() + std::chrono::seconds(10);  // names are looked up on their own
    while (count("/proc/self/task") > threads && std::chrono::steady_clock::now() < limit) {
        std::this_thread::yield();
    }
    EXPECT_LE(count("/proc/self/task"), threads);
}

}  // namespace
