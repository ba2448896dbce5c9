/*
 * Decrypts received bytes in place and cuts them into frames. The caller writes into Room and
 * reports the count to Add, which returns the complete messages and keeps the rest for the next
 * round. After Add, needed is larger than what is unread, so Room always has space for at least
 * one byte.
 */
#include "net/FrameReader.h"

#include <algorithm>

#include "core/Failure.h"
#include "core/MessageReader.h"

std::span<std::uint8_t> FrameReader::Room() {
    constexpr std::size_t usual = 256 * 1024;
    // Only the unfinished message moves to the new block. The old one is left as it is, since
    // earlier batches may still point into it.
    if (begin + needed > capacity) {
        capacity = std::max(usual, needed);
        auto larger = std::make_shared_for_overwrite<std::uint8_t[]>(capacity);
        std::copy(memory.get() + begin, memory.get() + end, larger.get());
        memory = std::move(larger);
        end -= begin;
        begin = 0;
    }
    return {memory.get() + end, capacity - end};
}

FrameReader::Batch FrameReader::Add(std::size_t count) {
    stream.Apply({memory.get() + end, count});
    end += count;

    Batch batch{memory};
    for (;;) {
        std::span<std::uint8_t> unread(memory.get() + begin, end - begin);
        needed = 1;
        if (unread.empty()) return batch;
        int command = static_cast<std::int8_t>(unread[0]);
        bool isLong = HasLongLength(command, isMainSession);
        const std::size_t head = isLong ? 4 : 3;
        needed = head;
        if (unread.size() < head) return batch;
        // The long length has its low byte first, each with the top bit flipped: AC 81 80 gives
        // 44, 1 and 0, so 300, and needed becomes 304. The short one has its high byte first.
        needed += isLong ? (unread[1] ^ 0x80) | (unread[2] ^ 0x80) << 8 | (unread[3] ^ 0x80) << 16
                         : unread[1] << 8 | unread[2];
        if (unread.size() < needed) return batch;

        auto payload = unread.subspan(head, needed - head);
        begin += needed;
        if (command == keyCommand) {
            TakeKey(payload, unread.subspan(needed));
            batch.bringsKey = true;
        }
        batch.frames.push_back({command, payload});
    }
}

// It holds from the next byte on, also when there was another one.
void FrameReader::TakeKey(std::span<const std::uint8_t> reply, std::span<std::uint8_t> unread) {
    MessageReader reader(Bytes(reply.begin(), reply.end()));
    int size = reader.ReadByte();
    if (size <= 0) throw Failure("the server's key has a length of " + std::to_string(size));
    key = reader.ReadBytes(size);
    // Each byte is combined with its already changed predecessor, so the order matters: 1, 2, 3
    // becomes 1, 3, 0.
    for (std::size_t i = 1; i < key.size(); ++i) key[i] ^= key[i - 1];
    // Add has run the old stream over everything that arrived, also over the bytes behind the key.
    // That is taken back before the new stream goes over them.
    stream.Undo(unread);
    stream = KeyStream(key);
    stream.Apply(unread);
}

bool FrameReader::HasLongLength(int command, bool isMainSession) {
    switch (command) {
        case -87:
        case -74:
        case -67:
        case -66:
        case -32:
        case 11: return true;
        case -28:
        case 66: return isMainSession;
        default: return false;
    }
}
