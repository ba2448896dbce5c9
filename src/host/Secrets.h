#pragma once

#include <string>
#include <string_view>

#include "host/Bytes.h"

namespace host {

// Passwords at rest, enciphered under a key that only this user of the machine can read. The result is
// letters, digits and a colon, so that it fits between other separators. Any thread may call. Both throw when
// the key can't be read: a password is never lost over that, nor stored in clear.
class Secrets {
public:
    static std::string Encipher(std::string_view clear);  // empty stays empty

    // Text that was stored before anything was enciphered comes back as it is. A secret that was damaged, or
    // enciphered under another key, is empty.
    static std::string Decipher(std::string_view stored);

    // A new key lasts as long as the program, until the disk takes it. False: it still doesn't.
    static bool KeepKey();
};

// AES in CBC mode with PKCS #7 padding; the length of the key decides between 128, 192 and 256 bits.
// Throws when the key, the vector or the padding is wrong.
class Aes {
public:
    static Bytes Encipher(const Bytes &clear, std::string_view key, std::string_view vector);
    static Bytes Decipher(const Bytes &enciphered, std::string_view key, std::string_view vector);
};

}  // namespace host
