#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

class InfoDialog;

// Logs the player in again after a lost connection, with the account and the character that were playing,
// until that works or the player closes its message.
class AutoLogin {
public:
    static inline bool isOn = false;

    static void BeginAgain();  // the game has ended without the player's doing
    static void HearRefusal(const std::string &words);
    static bool Update();  // once a step of a login screen; true: it has just logged in
    static void Forget();

    static bool IsUnderWay() { return isTrying; }  // the player isn't asked who shall play
    static int WhoPlayed() { return charId; }
    static void HearWhoPlays(int newCharId);

private:
    static void Wait(const std::string &reason = "");
    static void CountDown();
    static std::string Words();

    static inline std::int64_t loginTime = 0;  // 0: none is planned
    static inline int secondsLeft = 0;         // until then, as the message tells
    static inline std::string reason;          // that it begins with
    static inline WeakRef<InfoDialog> message;
    static inline bool isTrying = false;  // the login that is under way is its own
    static inline int refusals = 0;       // one after the other
    static inline int charId = 0;
    static inline std::int64_t enteredTime = 0;  // by itself; 0: the player did it
};
