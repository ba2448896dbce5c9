#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "host/Bytes.h"

// Options, accounts and downloaded art, kept between runs: one file for each named record. A record is
// replaced whole or not at all.
//
// Any thread may call, though only the main one does so far. It does the work for all, so that what it saves
// and what others save happen one after the other; others wait for it, and fail when it doesn't come to them
// within 2.5 seconds.
class RecordStore {
public:
    // Nothing when there is no such record; throws when it is there but can't be read, so that nobody saves
    // defaults over it.
    static std::optional<Bytes> LoadData(const std::string &key);
    static bool SaveData(const std::string &key, Bytes data);  // false: it isn't on the disk yet

    // A disk may be full, or there to be read only, or gone. What it doesn't take is kept in memory as if it
    // were there, and written as soon as that works.
    static void WriteAgain();

    // The same for what the server sends again when it is asked: a record that can't be read is logged and
    // counts as missing.
    static std::optional<Bytes> LoadDownload(const std::string &key);

    // However much servers send, all of it together takes no more than this. False when there is no more
    // room. It never replaces what the player may have put there.
    static constexpr std::int64_t mostDownloads = 512 << 20;
    static bool SaveDownload(const std::string &key, Bytes data);
    static void KeepDownload(const std::string &key, Bytes data);  // throws then: for what has to be there

    // Small numbers, -128 to 127; the rest wraps. -1 when there is no such record. A number is an option at
    // most, so failures are only logged.
    static int LoadInt(const std::string &key);
    static void SaveInt(const std::string &key, int value);

    // Texts hold accounts: reading throws as LoadData does, but a damaged text counts as missing.
    static std::optional<std::string> LoadString(const std::string &key);
    static bool SaveString(const std::string &key, const std::string &text);

    // The same for passwords, accounts and whatever else lets somebody in: enciphered on disk. Texts that
    // were stored in clear by earlier versions are still read. One that can't be read counts as missing, but
    // stays beside the next.
    static std::optional<std::string> LoadSecret(const std::string &key);
    static bool SaveSecret(const std::string &key, const std::string &text);
    static bool IsLostSecret(const std::string &key);  // there is one, and nobody can read it
    static void SetAside(const std::string &key);

    static void Delete(const std::string &key);

    // Forgets options and everything that the server can send again. Accounts, the player's choices of things
    // and hotkeys, and their own music stay, and so do folders.
    static void DeleteAll();

    static std::string DataPath();
};
