/*
 * Checks the enciphering of stored secrets, whose key is in the file .key of the data folder, and
 * the Aes functions used with a given key. Secrets::Decipher answers damage or a wrong key with an
 * empty text, while Aes::Decipher throws.
 */
#include <sys/wait.h>
#include <unistd.h>

#include "host/Files.h"
#include "host/Secrets.h"
#include "tests/support/ClientTest.h"

using host::Aes;
using host::Secrets;

class SecretsTest : public ClientTest {};

TEST_F(SecretsTest, OnlyTheUndamagedSecretOfThisUserIsRead) {
    auto secret = Secrets::Encipher("mật khẩu");
    // The same text must give a different result each time, so equal secrets can't be told from
    // the file.
    EXPECT_NE(secret, Secrets::Encipher("mật khẩu"));
    EXPECT_EQ(secret.find("mật"), secret.npos);
    EXPECT_EQ(Secrets::Decipher(secret), "mật khẩu");
    // Text that was not enciphered comes back as it is, so values stored in the clear stay
    // readable.
    EXPECT_EQ(Secrets::Decipher("clear of old"), "clear of old");
    EXPECT_EQ(Secrets::Encipher(""), "");

    // The first 8 characters are enough to mark a text as enciphered. Damage there could make it
    // pass for clear text, so the changes start after them.
    for (std::size_t i = 8; i < secret.size(); i += 5) {
        auto damaged = secret;
        damaged[i] = damaged[i] == '0' ? '1' : '0';
        EXPECT_EQ(Secrets::Decipher(damaged), "") << i;
        EXPECT_EQ(Secrets::Decipher(secret.substr(0, i)), "") << i;
    }

    // The key is read from the file again, so another key of the same length makes the old secret
    // unreadable. One of the wrong length must not stop new secrets from working.
    host::Files::Replace(dataFolder / ".key", Bytes(32));
    EXPECT_EQ(Secrets::Decipher(secret), "");
    host::Files::Replace(dataFolder / ".key", Bytes(5));
    EXPECT_EQ(Secrets::Decipher(Secrets::Encipher("new")), "new");
}

TEST_F(SecretsTest, ClientsThatStartTogetherHaveOneKey) {
    constexpr int clients = 8;
    for (int client = 0; client < clients; ++client) {
        // The parent goes on to start the next client, and the child does the work below. All of
        // them find no key and race to make one.
        if (fork() != 0) continue;
        const std::string secret = Secrets::Encipher("mật khẩu");
        host::Files::Replace(dataFolder / std::to_string(client), Bytes(secret.begin(), secret.end()));
        // Leaves at once, since the child would otherwise go on with the loop and the remaining
        // tests.
        _exit(0);
    }
    while (wait(nullptr) > 0) continue;
    for (int client = 0; client < clients; ++client) {
        const Bytes secret = host::Files::Read(dataFolder / std::to_string(client)).value();
        EXPECT_EQ(Secrets::Decipher(std::string(secret.begin(), secret.end())), "mật khẩu");
    }
}

TEST_F(SecretsTest, PicturesAreDecipheredWithTheirKeyOnly) {
    const std::string key = "0123456789abcdef", vector = "fedcba9876543210";
    Bytes picture(100, 5);
    auto enciphered = Aes::Encipher(picture, key, vector);
    // Padding fills the last block of 16: 100 bytes become 7 * 16 = 112. With one byte taken off,
    // the 111 left are no whole number of blocks and must be refused.
    EXPECT_EQ(enciphered.size(), 112u);
    EXPECT_EQ(Aes::Decipher(enciphered, key, vector), picture);

    EXPECT_ANY_THROW(Aes::Decipher(enciphered, "", vector));
    EXPECT_ANY_THROW(Aes::Decipher(enciphered, key, ""));
    EXPECT_ANY_THROW(Aes::Decipher({}, key, vector));
    enciphered.pop_back();
    EXPECT_ANY_THROW(Aes::Decipher(enciphered, key, vector));
}
