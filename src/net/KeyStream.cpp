#include "net/KeyStream.h"

#include <algorithm>
#include <cstring>

namespace {

constexpr std::size_t blockSize = 256;

}  // namespace

KeyStream::KeyStream(const Bytes &key) : pattern(key.size() + blockSize), keySize(key.size()) {
    for (std::size_t i = 0; i < pattern.size(); ++i) pattern[i] = key[i % keySize];
}

void KeyStream::Apply(std::span<std::uint8_t> bytes) {
    if (keySize == 0) return;
    while (!bytes.empty()) {
        auto block = bytes.first(std::min(bytes.size(), blockSize));
        const std::uint8_t *key = pattern.data() + position;

        // Eight at a time: downloads are megabytes.
        std::size_t i = 0;
        for (std::uint64_t value, mask; i + sizeof value <= block.size(); i += sizeof value) {
            std::memcpy(&value, &block[i], sizeof value);
            std::memcpy(&mask, key + i, sizeof mask);
            value ^= mask;
            std::memcpy(&block[i], &value, sizeof value);
        }
        for (; i < block.size(); ++i) block[i] ^= key[i];

        position = (position + block.size()) % keySize;
        bytes = bytes.subspan(block.size());
    }
}
