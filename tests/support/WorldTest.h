#pragma once

#include <deque>
#include <string>
#include <vector>

#include "net/MessageSink.h"
#include "practice/server/World.h"
#include "tests/support/CanvasTest.h"

// A test with the client and the practice world in one process, without sockets and threads. Each step moves both
// on. It does what the player does, and asks what the window shows.
class WorldTest : public CanvasTest {
protected:
    WorldTest();
    ~WorldTest() override;

    void Step(int count = 1);
    // Steps until the window shows the text, or until the world has heard something like it; fails the test when it
    // takes longer than a minute of the game.
    void Await(const std::string &text);
    void AwaitRequest(const std::string &words);

    void Tap(const std::string &text);  // waits for it first
    void Type(const std::string &text);
    static bool Shows(const std::string &text);

    practice::World world;

private:
    // Both ends of the wire. What the world says is heard in the next step, as from a real one.
    struct Line : practice::Client, MessageSink {
        explicit Line(WorldTest &test) : Client(true), test(test) {}
        void SendMessage(const Ref<Message> &message) override;
        void Send(int command, const practice::Payload &payload) override;
        void Write(const std::string &line) const override;

        WorldTest &test;
        std::deque<Heard> waiting;
    };
    void Deliver();
    static void Paint();

    Line line{*this};
    std::vector<std::string> requests;  // in words
};
