#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "net/Wait.h"
#include "screens/login/LoginForm.h"

// Where the player types account and password: to play with them, or to register them. Whoever logs in does
// so through here.
class AccountLoginScreen : public LoginForm {
public:
    static Ref<AccountLoginScreen> Instance();  // made on first need
    static inline Ref<AccountLoginScreen> instance;
    AccountLoginScreen();
    Kind GetKind() const override { return instance.Get() == this ? Kind::AccountLogin : Kind::Any; }

    void Update() override;
    void PerformAction(int action, const Parameter &parameter) override;

    // Each shows this screen, connects if need be, and waits for the server's answer.
    void LoginWithSavedAccount();  // the typed one before the quick-play one; a missing password is asked for
    void LogInAgain();             // with the kind of account that was played last
    static bool LogInOnceMore();   // exactly as the last time; false: there was none
    static void PlayQuickly();     // with the server's quick-play account, or a new one
    static void PlayNewAccount();  // with a new one in any case
    static void TakeQuickPlayAccount(const std::string &account);  // the new one: plays with it
    static void LogIn(const std::string &account, const std::string &password, bool isQuickPlay);

    // What the server answers: it took the login or the registration, or wants some time between two logins.
    void SaveRememberedAccount() const;
    void OnRegistered();
    static void LogInAgainAfter(int seconds);  // the player may go back to the menu instead
    static bool HearRefusal();                 // true: somebody was logging in
    static void ForgetRegistration() { registration.reset(); }

    static inline bool quickPlay = false;  // the last login was with a quick-play account
    static const std::string &PlayedAccount() { return lastAccount; }
    static inline int reloginSeconds = 0;  // until the next login; 0 when none is planned

    void FillSavedAccount();
    void FocusAccountField();  // to register the account that is typed then
    void CancelRegisterMode();
    static void RequestSwitchAccount();  // from within the game
    static void Logout();                // from there, too, to register

    Ref<TextField> accountField, passwordField;
    bool registerMode = false;

protected:
    void PaintForm(GraphicsContext &g) const override;

private:
    struct Action {
        static constexpr int KeepAccount = 2008, ToggleRemember = 2001;
        static constexpr int BeginRegistration = 2004, CheckRegistration = 2002, Register = 4000,
                             CancelRegistration = 10021, EndRegistration = 1001;
        static constexpr int OpenMenu = 2003, ChooseServer = 1004, ForgotPassword = 1003, PlayQuickly = 1002;
        static constexpr int OpenWebsite = 1005, OpenSupport = 13, OpenLink = 1000;
    };

    // By what is shown: the form, in one of its two modes, or the list of accounts.
    void ChooseCommands();
    Ref<Command> okCommand, managerCommand, leaveCommand, registerCommand, cancelCommand;
    Ref<Command> closeListCommand;  // for the keys: the list has a button of its own

    void OpenMenu();
    void KeepAccount();
    void ValidateRegistration();
    void RegisterAccount();
    void WatchRegistration();
    static void Keep(const std::string &account, const std::string &password);

    // The one that the server hasn't answered yet. Whatever is typed or played meanwhile, the answer is about
    // this account. Who logs in doesn't wait for it any more.
    struct Registration {
        std::string account, password;
        Wait answer;
        bool isWaitedFor = true;
    };
    static inline std::optional<Registration> registration;

    void CountDownToLogin();
    static inline std::int64_t reloginCountedAt = 0;  // monotonic
    static inline std::int64_t reloginToldAt = 0;     // game time

    // What was sent last: it is saved once the server has taken it, if the player wants that.
    static inline std::string lastAccount, lastPassword;
    static inline std::string replacedAccount;  // the quick-play account that a new one may replace
    static constexpr const char *rememberRecord = "check";
    static constexpr int remembers = 1, forgets = 2;
    bool remember;
};
