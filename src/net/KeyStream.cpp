#include "net/KeyStream.h"

namespace {

constexpr std::size_t blockSize = 256;

// The size is fixed and the two don't overlap, so that the compiler can take many bytes at a time.
void MixBlock(std::uint8_t *__restrict bytes, const std::uint8_t *__restrict key) {
    for (std::size_t i = 0; i < blockSize; ++i) bytes[i] ^= key[i];
}

}  // namespace

KeyStream::KeyStream(const Bytes &key) : pattern(key.size() + blockSize), keySize(key.size()) {
    for (std::size_t i = 0; i < pattern.size(); ++i) pattern[i] = key[i % keySize];
}

void KeyStream::Undo(std::span<std::uint8_t> bytes) {
    if (keySize == 0) return;
    position = (position + keySize - bytes.size() % keySize) % keySize;
    Apply(bytes);
}

void KeyStream::Apply(std::span<std::uint8_t> bytes) {
    if (keySize == 0) return;
    for (; bytes.size() >= blockSize; bytes = bytes.subspan(blockSize)) {
        MixBlock(bytes.data(), &pattern[position]);
        position = (position + blockSize) % keySize;
    }
    for (std::uint8_t &byte : bytes) {
        byte ^= pattern[position];
        if (++position == keySize) position = 0;
    }
}
