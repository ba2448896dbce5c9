/*
 * Keeps one connection at a time between the game's requests and its listener. SendMessage puts
 * requests into the outbox that Connect lends to the connection. In the other direction DrainQueue
 * moves news into a deque through TakeNews, lets it wait there until IsNextDue agrees, and passes
 * it on through HandOver. Frames with the server's key stop here, and on the main session may open
 * the second one. SetHandler has to come before the first DrainQueue, because the listener is
 * called without a test.
 */
#include "net/Session.h"

#include <fmt/format.h>

#include "host/Clock.h"
#include "host/Log.h"
#include "net/SecondSession.h"
#include "net/SessionListener.h"

namespace {

constexpr int frameOverhead = 5;
constexpr std::size_t largestRequest = 0xFFFF;

// Works in whole tenths, which are cut and not rounded: 1536 bytes are 15 tenths and give "1.5Kb",
// 1048576 bytes give "1.0Mb".
std::string TrafficText(std::int64_t bytes) {
    constexpr std::int64_t kilobyte = 1024, megabyte = kilobyte * 1024;
    bool large = bytes >= megabyte;
    std::int64_t tenths = bytes * 10 / (large ? megabyte : kilobyte);
    return fmt::format("{}.{}{}", tenths / 10, tenths % 10, large ? "Mb" : "Kb");
}

}  // namespace

Session::Session(bool isMainSession) : isMainSession(isMainSession) {}

void Session::Connect(const std::string &newHost, int newPort) {
    constexpr int pause = 50;
    std::int64_t now = host::Clock::MonotonicMillis();
    if (connection || now < nextConnectAt) return;
    nextConnectAt = now + pause;

    // An empty host means that no server was named yet, so requests queued before the first
    // Connect are kept.
    bool sameServer = host.empty() || (host == newHost && port == newPort);
    if (!sameServer) outbox.Clear();
    host = newHost;
    port = newPort;
    host::Log::Information(fmt::format("host: {}:{}", host, port));
    connection = std::make_unique<Connection>(host, port, isMainSession, outbox);
}

void Session::SendMessage(const Ref<Message> &message) {
    std::size_t size = message->Writer().ToByteArray().size();
    if (size > largestRequest) {
        return host::Log::Error(fmt::format("request {} is too long to be sent", message->command));
    }
    host::Log::Information(fmt::format("SEND MSG: {}", message->command));
    // Counted when queued, not when sent: a request that is cleared from the outbox later stays in
    // the sum.
    traffic += size + frameOverhead;
    outbox.Add(message);
}

void Session::Close() {
    connection.reset();
    news.clear();
}

void Session::DrainQueue() {
    constexpr std::size_t mostRequests = 10'000;
    constexpr int share = 8;  // milliseconds of a step: the game goes on, however much the server says
    const std::int64_t end = host::Clock::MonotonicMillis() + share;
    if (connection && outbox.Size() > mostRequests) {
        host::Log::Warning("the server takes no requests any more");
        outbox.Clear();
        return HandOver({Connection::Event::Lost});
    }
    if (connection) TakeNews();
    // The listener may close the session, which empties the queue.
    while (!news.empty() && IsNextDue() && host::Clock::MonotonicMillis() < end) {
        // Taken out of the deque before it is handed over: Close clears the deque, and a reference
        // to its front would then dangle.
        Connection::News next = std::move(news.front());
        news.pop_front();
        HandOver(next);
    }
}

void Session::Tick() {
    if (holdMessages > 0) --holdMessages;
}

void Session::TakeNews() {
    const bool isCutOff = holdMessages && connection->HasEnded();
    // What waits here must be heard before the connection has room for more.
    if (news.empty() || isCutOff) connection->TakeNews(news);
    // Held messages at the front would otherwise block the news of the end behind them. With them
    // gone, the listener still hears of the end.
    if (isCutOff) std::erase_if(news, [](auto &each) { return each.event == Connection::Event::Received; });
}

bool Session::IsNextDue() const {
    const Connection::News &next = news.front();
    if (next.event == Connection::Event::Received) return !holdMessages;
    // Whoever hears of the end may want to connect again, which must not come too early.
    return !next.IsEnd() || host::Clock::MonotonicMillis() >= nextConnectAt;
}

void Session::HandOver(const Connection::News &next) {
    // Closed before the listener is told, so that it can connect again from within the call:
    // Connect does nothing while there is a connection.
    if (next.IsEnd()) Close();
    switch (next.event) {
        case Connection::Event::Opened: return listener->OnConnected(isMainSession);
        case Connection::Event::Received: return HandOver(next.frame);
        case Connection::Event::Failed: return listener->OnConnectionFailed(isMainSession);
        case Connection::Event::Lost: return listener->OnDisconnected(isMainSession);
    }
}

void Session::HandOver(const FrameReader::Frame &frame) {
    traffic += frame.payload.size() + frameOverhead;
    auto message = Make<Message>(frame.command, Bytes(frame.payload.begin(), frame.payload.end()));
    if (frame.command == FrameReader::keyCommand) return TakeSecondServer(message->Reader());
    if (isMainSession && FrameReader::HasLongLength(frame.command, isMainSession)) {
        trafficText = TrafficText(traffic);
    }
    listener->OnMessage(*message);
}

void Session::TakeSecondServer(MessageReader &reply) {
    try {
        // The inner read gives the key's length, the outer one steps over that many bytes to reach
        // the host.
        reply.ReadBytes(reply.ReadByte());  // the key, which the connection has taken
        const std::string secondHost = reply.ReadUtf();
        const int secondPort = reply.ReadInt();
        const bool isWanted = reply.ReadByte() != 0;
        if (isMainSession && isWanted) SecondSession::Open(secondHost, secondPort);
    } catch (const Failure &) {
        // Cut short: the key is good all the same.
    }
}
