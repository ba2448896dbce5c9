#pragma once

#include <string>

#include "app/ScreenBase.h"

// Where the player types account and password.
class AccountLoginScreen : public ScreenBase {
public:
    static Ref<AccountLoginScreen> Instance();  // the canvas's; made on first need

    void SwitchToMe() override {}    // Not built yet: the menu of the login stays.
    void LoginWithSavedAccount() {}  // Not built yet.
    void FocusAccountField() {}      // Not built yet.

    bool registerMode = false;
    std::string quickPlayAccount;
    bool quickPlay = false;  // the last login was one of the server's quick-play accounts

    static inline bool isConnecting = false;  // the wait screen shows
    static inline int reloginSeconds = 0;
    static inline std::string serverName;
};
