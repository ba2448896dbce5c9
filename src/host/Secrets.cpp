/*
 * Enciphers passwords with AES-256-GCM under a key kept on the disk, and other data with AES-CBC
 * under keys that the caller brings. Both go through Cipher, which owns one OpenSSL context and
 * turns failures into exceptions. UserKey reads the key file or makes a new key, and isKeyKept
 * remembers whether the disk has it, so that KeepKey knows when to try again.
 */
#include "host/Secrets.h"

#include <atomic>
#include <charconv>
#include <fmt/format.h>
#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <stdexcept>
#include <system_error>

#include "host/Files.h"
#include "host/Log.h"

namespace host {
namespace {

void Require(int success, const char *what) {
    if (success != 1) throw std::runtime_error(what);
}

// One text or picture on its way through a cipher.
class Cipher {
public:
    Cipher(const EVP_CIPHER *kind, std::string_view key, std::string_view vector, bool encipher)
        : context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free) {
        // `kind` is tested first, since the lengths are asked of it. OpenSSL gets bare pointers
        // and reads as many bytes as the cipher needs, so a shorter view would be read past its
        // end.
        if (!kind || std::ssize(key) != EVP_CIPHER_key_length(kind) ||
            std::ssize(vector) != EVP_CIPHER_iv_length(kind)) {
            throw std::runtime_error("the cipher's key or vector has the wrong length");
        }
        Require(EVP_CipherInit_ex(context.get(), kind, nullptr, Data(key), Data(vector), encipher),
                "no cipher");
    }

    // Finishes the context, so one Cipher serves for one input.
    Bytes Run(std::string_view input) {
        // Padding can add a whole block: 16 bytes in CBC become 32. The resize below cuts off what
        // wasn't written.
        Bytes output(input.size() + EVP_MAX_BLOCK_LENGTH);
        int length = 0, rest = 0;
        Require(EVP_CipherUpdate(context.get(), output.data(), &length, Data(input),
                                 static_cast<int>(input.size())),
                "can't run the cipher");
        // When deciphering, the padding in CBC and the seal in GCM are checked here; nothing in
        // `output` counts until this succeeds.
        Require(EVP_CipherFinal_ex(context.get(), output.data() + length, &rest),
                "enciphered with another key");
        output.resize(length + rest);
        return output;
    }

    void Control(int command, int size, void *data) {
        Require(EVP_CIPHER_CTX_ctrl(context.get(), command, size, data), "can't set up the cipher");
    }

private:
    static const std::uint8_t *Data(std::string_view text) {
        return reinterpret_cast<const std::uint8_t *>(text.data());
    }

    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context;
};

std::string_view View(const Bytes &bytes) {
    return {reinterpret_cast<const char *>(bytes.data()), bytes.size()};
}

// Null for any other length, which Cipher's constructor turns into an exception.
const EVP_CIPHER *CbcFor(std::string_view key) {
    switch (key.size()) {
        case 16: return EVP_aes_128_cbc();
        case 24: return EVP_aes_192_cbc();
        case 32: return EVP_aes_256_cbc();
        default: return nullptr;
    }
}

// What a secret looks like: the mark, then the nonce, the text and its seal in hexadecimal digits.
constexpr std::string_view mark = "secret1:";
constexpr std::size_t keySize = 32, nonceSize = 12, sealSize = 16;

Bytes RandomBytes(std::size_t count) {
    Bytes bytes(count);
    Require(RAND_bytes(bytes.data(), static_cast<int>(count)), "no random numbers");
    return bytes;
}

std::atomic<bool> isKeyKept = true;  // on the disk

// A file of the wrong length counts as no key. Either way isKeyKept afterwards tells what was
// found.
std::optional<Bytes> KeptKey(const std::filesystem::path &file) {
    auto key = Files::Read(file);
    isKeyKept = key && key->size() == keySize;
    return isKeyKept ? key : std::nullopt;
}

// Beside the records, in a hidden file, which no record can name and nobody erases with them. Clients that
// start together end with the same one.
Bytes UserKey() {
    const auto folder = Files::DataFolder(), file = folder / ".key";
    if (const auto key = KeptKey(file)) return *key;
    // Made once in a run: while the disk refuses it, later calls still get the same key and can
    // read what was enciphered before.
    static const Bytes fresh = RandomBytes(keySize);
    try {
        const Descriptor lock = Files::Lock(folder);
        // Another client may have written its key between the first look and the lock; replacing
        // that one would make its secrets unreadable.
        if (const auto key = KeptKey(file)) return *key;
        // What is still there has the wrong length.
        if (Files::Exists(file)) Files::SetAside(file);
        Files::Replace(file, fresh);
        isKeyKept = true;
    } catch (const std::system_error &) {
        // KeepKey tries again.
    }
    // After a failed write isKeyKept is still false, from the last KeptKey.
    return fresh;
}

std::optional<Bytes> FromHexadecimal(std::string_view digits) {
    Bytes bytes(digits.size() / 2);
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        const char *pair = digits.data() + 2 * i;
        // Both characters must be used up: "4g" stops after the 4, so the whole text is refused.
        if (std::from_chars(pair, pair + 2, bytes[i], 16).ptr != pair + 2) return std::nullopt;
    }
    return bytes;
}

}  // namespace

bool Secrets::KeepKey() {
    if (!isKeyKept) UserKey();
    return isKeyKept;
}

std::string Secrets::Encipher(std::string_view clear) {
    if (clear.empty()) return {};
    // Must be new each time, because GCM gives no protection when a nonce comes twice under one
    // key. It also makes equal passwords look different.
    auto nonce = RandomBytes(nonceSize);
    Cipher cipher(EVP_aes_256_gcm(), View(UserKey()), View(nonce), true);
    auto text = cipher.Run(clear);
    Bytes seal(sealSize);
    // The seal exists only after Run has finished.
    cipher.Control(EVP_CTRL_AEAD_GET_TAG, sealSize, seal.data());
    // Three bytes of text give 8 characters of mark, 24 of nonce, 6 of text and 32 of seal, 70 in
    // all.
    return fmt::format("{}{:02x}{:02x}{:02x}", mark, fmt::join(nonce, ""), fmt::join(text, ""),
                       fmt::join(seal, ""));
}

std::string Secrets::Decipher(std::string_view stored) {
    if (!stored.starts_with(mark)) return std::string(stored);
    auto bytes = FromHexadecimal(stored.substr(mark.size()));
    // Nonce and seal alone take 28 bytes; with fewer, the sizes below would wrap around.
    if (!bytes || bytes->size() < nonceSize + sealSize) return {};
    auto content = View(*bytes);
    auto seal = std::string(content.substr(content.size() - sealSize));
    auto text = content.substr(nonceSize, content.size() - nonceSize - sealSize);
    Cipher cipher(EVP_aes_256_gcm(), View(UserKey()), content.substr(0, nonceSize), false);
    // Has to come before Run, whose last step compares the seal.
    cipher.Control(EVP_CTRL_AEAD_SET_TAG, sealSize, seal.data());
    // UserKey was called outside this block, so a key that can't be read reaches the caller as an
    // exception and isn't mistaken for a damaged secret.
    try {
        return std::string(View(cipher.Run(text)));
    } catch (const std::exception &) {
        Log::Warning("a stored password can't be read any more; it must be typed again");
        return {};
    }
}

Bytes Aes::Encipher(const Bytes &clear, std::string_view key, std::string_view vector) {
    return Cipher(CbcFor(key), key, vector, true).Run(View(clear));
}

Bytes Aes::Decipher(const Bytes &enciphered, std::string_view key, std::string_view vector) {
    return Cipher(CbcFor(key), key, vector, false).Run(View(enciphered));
}

}  // namespace host
