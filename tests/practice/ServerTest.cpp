/*
 * Runs the practice server on a local port and lets the client's own two sessions ask it for
 * pictures, then reads each answer to its last byte. What arrives is queued by the listener's
 * callbacks; Until drains both sessions while it waits, and Next picks the wanted command from the
 * queue. The expected picture sizes belong to zoom 2, which the fixture sets before it connects.
 */
#include <chrono>
#include <deque>
#include <functional>
#include <gtest/gtest.h>
#include <thread>

#include "core/Message.h"
#include "gfx/GraphicsContext.h"
#include "host/Pixels.h"
#include "net/GameSession.h"
#include "net/RequestService.h"
#include "net/SecondSession.h"
#include "net/SessionListener.h"
#include "practice/server/Server.h"

namespace {

using practice::Server;

// The client's own sessions and requests talk to the server.
class ServerTest : public testing::Test, protected SessionListener {
protected:
    ServerTest() {
        GameSession::SetHandler(*this);
        SecondSession::SetHandler(*this);
        GraphicsContext::zoom = 2;
    }

    void OnMessage(Message &message) override { messages.emplace_back(message.command, message.Reader()); }
    void OnConnectionFailed(bool) override { ++failures; }
    void OnDisconnected(bool) override { ++failures; }
    void OnConnected(bool isMainSession) override {
        // Each session introduces itself over its own connection as soon as that stands.
        isMainSession ? RequestService::SendClientInfo() : RequestService::SendClientInfoViaSecondSession();
    }

    // The condition is checked before the queues are drained, so what is there already costs no
    // wait. After ten seconds it throws, which fails the test instead of hanging it.
    static void Until(const std::function<bool()> &done) {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!done()) {
            if (std::chrono::steady_clock::now() > limit) throw std::runtime_error("nothing came");
            GameSession::DrainQueue();
            SecondSession::DrainQueue();
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        }
    }

    // The next message with this command; those before it are passed over.
    MessageReader Next(int command) {
        // Messages in front of the wanted one are dropped for good, so a test must ask for
        // commands in the order in which they arrive.
        Until([&] {
            while (!messages.empty() && messages.front().first != command) messages.pop_front();
            return !messages.empty();
        });
        // A copy, since pop_front destroys the message it comes from.
        const MessageReader payload = messages.front().second;
        messages.pop_front();
        return payload;
    }

    std::deque<std::pair<int, MessageReader>> messages;
    int failures = 0;
};

TEST_F(ServerTest, SendsPicturesForTheClientsZoom) {
    Server server;
    GameSession::Connect("127.0.0.1", server.Port());
    // Kept for the image case below, which compares its answer with an entry in this list.
    MessageReader checks = Next(-77);
    Until(SecondSession::IsConnected);

    const struct {
        std::function<void()> request;
        int answer;
        std::function<void(MessageReader &)> readHead;
        int width, height;
    } cases[] = {
        {[] { RequestService::SendRequestImage(417); }, -67,
         [](MessageReader &payload) { EXPECT_EQ(payload.ReadInt(), 417); }, 40, 40},
        {[] { RequestService::SendRequestImageByName("aura_1_0"); }, 66,
         [](MessageReader &payload) {
             EXPECT_EQ(payload.ReadUtf(), "aura_1_0");
             EXPECT_EQ(payload.ReadByte(), 4);  // frames
         },
         104, 464},
        {[] { RequestService::SendRequestBackground(3); }, -32,
         [](MessageReader &payload) { EXPECT_EQ(payload.ReadShort(), 3); }, 216, 216},
        {[] { RequestService::SendRequestMiniMap(""); }, -48,
         [](MessageReader &payload) {
             EXPECT_EQ(payload.ReadByte(), 1);
             EXPECT_EQ(payload.ReadShort(), 0);
             EXPECT_FALSE(payload.ReadUtf().empty());
             EXPECT_EQ(payload.ReadInt(), 0);  // the origin, two shorts
         },
         800, 240},
    };
    for (const auto &[request, answer, readHead, width, height] : cases) {
        request();
        MessageReader payload = Next(answer);
        readHead(payload);
        // After its own head each answer holds a length and that many bytes of PNG, and nothing
        // may be left behind them.
        const int size = payload.ReadInt();
        const auto picture = host::Pixels::FromPng(payload.ReadBytes(size));
        EXPECT_EQ(std::pair(picture.width, picture.height), std::pair(width, height)) << answer;
        EXPECT_EQ(payload.Available(), 0) << answer;
        if (answer == -67) {
            // The list starts with its length, then has one byte for each picture. Skipping 417
            // bytes leads to the entry for picture 417, which is the file's size modulo 127: 1000
            // bytes would give 111.
            EXPECT_GT(checks.ReadShort(), 417);
            checks.ReadBytes(417);
            EXPECT_EQ(checks.ReadByte(), size % 127);
        }
    }
}

}  // namespace
