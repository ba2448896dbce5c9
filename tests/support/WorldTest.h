#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "net/GameSession.h"
#include "net/MessageSink.h"
#include "practice/server/Player.h"
#include "practice/server/World.h"
#include "tests/support/CanvasTest.h"

// A test with the client and the practice world in one process, without sockets and threads. Each step moves
// both on. It does what the player does, and asks what the window shows.
class WorldTest : public CanvasTest {
protected:
    using enum land::PlaceId;

    WorldTest();
    ~WorldTest() override;

    void Step(int count = 1);
    // Steps until it is so, until the window shows the text, or until the world has heard something like it;
    // fails the test when it takes longer than a minute of the game.
    void StepUntil(const std::function<bool()> &isSo, const std::string &awaited = "what was awaited");
    void Await(const std::string &text);
    void AwaitRequest(const std::string &words);

    using CanvasTest::Tap;
    void Tap(const std::string &text);  // waits for it first
    void Type(const std::string &text);
    static bool Shows(const std::string &text);

    // Logs in with a character who stands there, in the world already.
    practice::Player &Enter(int place, land::Spot at);

    practice::World world;
    int delay = 0;                                  // milliseconds that an answer takes, as from a far server
    std::function<bool(int, Bytes &)> changes;      // what another server would say instead; false: nothing
    std::function<bool(int, const Bytes &)> hears;  // false: the world doesn't hear it

private:
    // The player's connection as the world sees it. What it sends is heard in the next step, as from afar.
    struct Wire : practice::Client {
        explicit Wire(WorldTest &test) : Client(true), test(test) {}
        void Send(int command, const practice::Payload &payload) override;
        void HangUp() override { isOver = true; }
        void Write(const std::string &line) const override { test.requests.push_back(line); }

        struct Answer {
            Heard message;
            std::int64_t dueTime;
        };
        WorldTest &test;
        std::deque<Answer> waiting;
        bool isOver = false;
    };

    // And as the game sees it.
    struct Session : MessageSink, GameSession::StandIn {
        explicit Session(WorldTest &test) : test(test) {}
        void SendMessage(const Ref<Message> &message) override;
        void Connect() override;
        bool IsConnected() const override { return test.wire != nullptr; }
        void Close() override;

        WorldTest &test;
    };

    void Deliver();
    static void Paint();

    Session session{*this};
    std::unique_ptr<Wire> wire;
    std::vector<std::string> requests;  // in words
};
