#pragma once

#include <string>

struct GameServer;

// What lets the player in again in the next run: the account that they typed, or the one that a server made
// for somebody who wanted to play at once. That one has no password; whoever knows its name is in.
class SavedLogin {
public:
    // Empty when there is none, or none that can be read.
    static std::string Account();
    static std::string Password();
    static void Save(const std::string &account, const std::string &password);

    // The selected server's.
    static std::string QuickPlayAccount();
    static bool SaveQuickPlayAccount(const std::string &account);  // false: for this run only
    static void FollowServer(const GameServer &before);            // it has moved: so does the account

    static bool IsLost();  // there was an account, and its record or the key is damaged
};
