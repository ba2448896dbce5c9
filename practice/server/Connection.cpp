/*
 * Speaks a protocol of framed, XORed messages over one socket, with four coroutines side by side
 * that read, write, ping and watch the time; when one finishes, the others are cancelled. Reading
 * starts with the request for a key, and after the key has gone out both directions are ciphered
 * and requests go to the listener. Send only queues a frame and wakes the writer, which keeps
 * their order. The queue, the ciphers and isOver are shared without locks, so only one thread at a
 * time may run all this.
 */
#include "practice/server/Connection.h"

#include <algorithm>
#include <asio/experimental/as_tuple.hpp>
#include <asio/experimental/awaitable_operators.hpp>
#include <asio/read.hpp>
#include <asio/use_awaitable.hpp>
#include <asio/write.hpp>
#include <fmt/format.h>
#include <random>

#include "core/Failure.h"

namespace practice {
namespace {

using asio::use_awaitable;
using Task = asio::awaitable<void>;

constexpr int keyCommand = -27, pings[] = {-120, -121};

std::uint8_t Byte(int value) {
    return static_cast<std::uint8_t>(value);
}

// Some commands carry so much that their length takes three bytes; two of them only on the main connection.
bool HasLongLength(int command, bool isMain) {
    constexpr int always[] = {-87, -74, -67, -66, -32, 11}, onMain[] = {-28, 66};
    return std::ranges::count(always, command) || (isMain && std::ranges::count(onMain, command));
}

Bytes Frame(int command, const Bytes &payload, bool isLong) {
    const auto size = static_cast<int>(payload.size());
    // A short length holds up to 65535 bytes, a long one up to 16777215.
    if (size >> (isLong ? 24 : 16)) throw Failure(fmt::format("{} bytes are too many for {}", size, command));
    Bytes frame{Byte(command)};
    if (isLong) {
        // Lowest byte first, each with its top bit flipped: 300 becomes 172, 129, 128. The short
        // form below sends 1, 44.
        for (int shift : {0, 8, 16}) frame.push_back(Byte(size >> shift ^ 0x80));
    } else {
        for (int shift : {8, 0}) frame.push_back(Byte(size >> shift));
    }
    frame.insert(frame.end(), payload.begin(), payload.end());
    return frame;
}

Task Wait(std::chrono::steady_clock::duration duration) {
    asio::steady_timer timer(co_await asio::this_coro::executor, duration);
    co_await timer.async_wait(use_awaitable);
}

// Until one of the two ends; it ends the other.
Task Either(Task one, Task other) {
    using namespace asio::experimental::awaitable_operators;
    co_await (std::move(one) || std::move(other));
}

}  // namespace

// The manners are kept by reference and must outlive the connection. The executor comes from
// this->socket, as the parameter of that name has been moved from.
Connection::Connection(asio::ip::tcp::socket socket, bool isMain, const Manners &manners, Listener listener,
                       Log log)
    : Client(isMain),
      socket(std::move(socket)),
      manners(manners),
      listener(std::move(listener)),
      log(std::move(log)),
      somethingToSend(this->socket.get_executor(), asio::steady_timer::time_point::max()) {}

Task Connection::Run(int secondPort) {
    Write("connects");
    co_await Either(Either(Listen(secondPort), SendAll()), Either(Ping(), EndOnTime()));
    Write("is gone");
}

Task Connection::Listen(int secondPort) {
    // Reading fails with an exception when the client goes; catching it lets this coroutine end
    // normally, which is what cancels the others.
    try {
        while (manners.stalls) co_await Read(1);
        co_await Read(3);  // the wish for a key
        SendKey(secondPort);
        for (;;) {
            const Bytes head = co_await Read(3);
            const Bytes payload = co_await Read(head[1] << 8 | head[2]);
            // Commands are signed: a byte of 229 means -27.
            listener(*this, static_cast<std::int8_t>(head[0]), payload);
        }
    } catch (const std::system_error &) {
        // The client has hung up.
    }
}

asio::awaitable<Bytes> Connection::Read(std::size_t count) {
    Bytes bytes(count);
    co_await asio::async_read(socket, asio::buffer(bytes), use_awaitable);
    incoming.Apply(bytes);
    co_return bytes;
}

void Connection::SendKey(int secondPort) {
    Bytes key(manners.keySize);
    std::random_device dice;
    std::ranges::generate(key, std::ref(dice));
    // Has to come before UseKey: Send ciphers at once, and the client can't read a ciphered key.
    Send(
        keyCommand,
        Payload().Byte(manners.keySize).Raw(key).Text("127.0.0.1").Int(secondPort).Flag(manners.opensSecond));

    // Both sides use a running XOR of what was sent: 1, 2, 4 becomes 1, 3, 7.
    for (std::size_t i = 1; i < key.size(); ++i) key[i] ^= key[i - 1];
    incoming.UseKey(key);
    outgoing.UseKey(key);
}

void Connection::Send(int command, const Payload &payload) {
    if (isOver) return;
    Bytes frame = Frame(command, payload.GetBytes(), HasLongLength(command, isMain));
    // The cipher counts bytes, so frames must leave in the order in which they pass here.
    outgoing.Apply(frame);
    // With cutsFrames, the first frame after the key goes out by half and is the last.
    isOver = manners.cutsFrames && command != keyCommand;
    if (isOver) frame.resize(frame.size() / 2);
    auto delay = manners.answersAfter;
    if (command == keyCommand) delay += isMain ? manners.mainKeyAfter : manners.secondKeyAfter;
    unsent.push_back({std::chrono::steady_clock::now() + delay, std::move(frame)});
    somethingToSend.cancel();
}

void Connection::HangUp() {
    isOver = true;
    somethingToSend.cancel();
}

Task Connection::SendAll() {
    for (;;) {
        while (!unsent.empty()) {
            // A time already past means no wait. A frame never overtakes an earlier one, even if
            // it is due sooner.
            co_await Wait(unsent.front().due - std::chrono::steady_clock::now());
            co_await asio::async_write(socket, asio::buffer(unsent.front().frame), use_awaitable);
            // Only now, since the write reads from the queued frame itself.
            unsent.pop_front();
        }
        if (isOver) co_return;
        // Being cancelled is the normal way to wake up, so it comes back as a value instead of an
        // exception.
        co_await somethingToSend.async_wait(asio::experimental::as_tuple(use_awaitable));
    }
}

Task Connection::Ping() {
    for (std::size_t i = 0;; ++i) {
        co_await Wait(manners.pingsEvery);
        // A connection that doesn't ping still loops, because returning would end the others too.
        if (isMain && !manners.stalls) Send(pings[i % std::size(pings)]);
    }
}

Task Connection::EndOnTime() {
    co_await Wait(manners.closesAfter.value_or(std::chrono::hours(24)));
}

}  // namespace practice
