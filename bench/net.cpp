/*
 * Compares two ways to take in the same prepared stream of messages over a loopback connection:
 * plain reads into a buffer, and a Session that hands messages to a listener. In both, a second
 * thread sends the stream once for each iteration and is joined before the next. The connection is
 * made once, before the timed loop.
 */
#include <benchmark/benchmark.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <thread>

#include "host/Clock.h"
#include "net/Session.h"
#include "net/SessionListener.h"
#include "tests/support/Peer.h"

// How fast a server's messages reach the dispatcher, and as the floor a plain read of the same bytes.
namespace {

constexpr int smallMessages = 20'000, largeMessages = 200;
const Bytes key{1, 2, 3, 4, 5, 6, 7, 8};

// Its length is a multiple of the key's, so that it can be sent again and again.
const Bytes &Stream() {
    static const Bytes stream = [] {
        Bytes bytes;
        // Each message is a byte 1, the length with its high byte first, and a body of zeros:
        // 60,000 is written as 234 and 96.
        auto add = [&](int size) {
            bytes.insert(bytes.end(),
                         {1, static_cast<std::uint8_t>(size >> 8), static_cast<std::uint8_t>(size)});
            bytes.resize(bytes.size() + size);
        };
        for (int i = 0; i < smallMessages; ++i) {
            add(16);
            if (i % (smallMessages / largeMessages) == 0) add(60'000);
        }
        // 20,000 * 19 + 200 * 60,003 = 12,380,600 bytes, which is 8 * 1,547,575, so the next copy
        // starts at the key's first byte again.
        for (std::size_t i = 0; i < bytes.size(); ++i) bytes[i] ^= key[i % key.size()];
        return bytes;
    }();
    return stream;
}

struct Counter : SessionListener {
    void OnMessage(Message &) override { ++count; }
    // Without an abort, a lost connection would leave Messages waiting for its count forever.
    void OnConnectionFailed(bool) override { std::abort(); }
    void OnDisconnected(bool) override { std::abort(); }
    void OnConnected(bool) override {}
    int count = 0;
};

void Report(benchmark::State &state) {
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * Stream().size()));
}

void PlainRead(benchmark::State &state) {
    Peer peer;
    host::Descriptor client(socket(AF_INET, SOCK_STREAM, 0));
    sockaddr_in address{
        .sin_family = AF_INET, .sin_port = htons(peer.port), .sin_addr = {htonl(INADDR_LOOPBACK)}};
    if (connect(client.Number(), reinterpret_cast<sockaddr *>(&address), sizeof address) != 0) std::abort();
    constexpr std::uint8_t keyRequest[] = {0xE5, 0, 0};
    if (write(client.Number(), keyRequest, sizeof keyRequest) != sizeof keyRequest) std::abort();
    peer.Accept();

    Bytes buffer(65536);
    for (auto _ : state) {
        // Sending needs a thread of its own: the stream can be larger than the socket's buffers,
        // and one thread doing both could block before it reads.
        std::thread server([&] { peer.SendRaw(Stream()); });
        for (std::size_t left = Stream().size(); left > 0;) {
            left -= read(client.Number(), buffer.data(), std::min(left, buffer.size()));
        }
        server.join();
    }
    Report(state);
}

void Messages(benchmark::State &state) {
    Peer peer;
    Counter counter;
    Session session(true);
    session.SetHandler(counter);
    session.Connect("127.0.0.1", peer.port);
    peer.Accept();
    peer.SendKey(key);

    for (auto _ : state) {
        counter.count = 0;
        std::thread server([&] { peer.SendRaw(Stream()); });
        while (counter.count < smallMessages + largeMessages) {
            session.DrainQueue();
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        }
        server.join();
    }
    Report(state);
}

// Part of the work happens on other threads, so wall time counts rather than this thread's CPU
// time.
BENCHMARK(PlainRead)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK(Messages)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
