/*
 * Types into the login screens and checks the requests they send, the dialogs they show and what
 * they leave on disk. No server takes part: the fixture fills in a server table and sets the login
 * screen's static state by hand, and the tests play the server's part where one is needed. Sent
 * and Dialog turn requests and dialogs into plain text for comparing.
 */
#include <algorithm>
#include <sstream>

#include "app/MainCanvas.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "host/Files.h"
#include "host/Settings.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/CaptchaLoginScreen.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/SavedLogin.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Painted.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/InfoDialog.h"
#include "ui/ScreenBase.h"

namespace {

using Login = LoginScreen;

class AccountLoginTest : public CanvasTest {
protected:
    AccountLoginTest() {
        host::Settings::Set("quickPlayText", "q");
        // The table has to be filled before its first entry can be taken.
        Login::FillServerTable("A:127.0.0.1:1:0,B:127.0.0.1:2:0,0,0");
        Login::TakeServer(Login::servers[0]);
        Login::resourcesReady = true;
        Login::autoConnect = false;
    }

    // The last request, with the texts in it.
    std::string Sent() {
        // Taking the requests empties the record, so a second call gives an empty text until
        // something new is sent. With a single line rfind finds nothing, and npos + 1 is 0, which
        // keeps the whole line.
        const std::string requests = sent.Take(), last = requests.substr(requests.rfind('\n') + 1);
        std::istringstream fields(last);
        std::string words;
        fields >> words;
        for (std::string byte; fields >> byte;) {
            const char character = static_cast<char>(std::stoi(byte, nullptr, 16));
            // A run of control bytes, such as text lengths, becomes one space: "-29: 00 03 74 68
            // 75" turns into "-29: thu". Where char is signed, the bytes of Vietnamese letters are
            // negative and must be kept.
            if (character >= 0 && character < ' ') {
                if (!words.ends_with(' ')) words += ' ';
            } else {
                words += character;
            }
        }
        return words;
    }

    // Lines are joined with spaces, so that a phrase is found even where the dialog breaks it.
    // Without a dialog the text is empty.
    static std::string Dialog() {
        std::string text;
        if (Dialogs::current)
            for (const std::string &line : Dialogs::info->lines) text += line + ' ';
        return text;
    }

    static void Type(const std::string &text) {
        MainCanvas::Instance()->TextTyped(text);
        Step();
    }

    // Searches the raw bytes of everything below the data folder; an entry that yields no content
    // counts as not having the text.
    bool IsOnDisk(const std::string &text) const {
        return std::ranges::any_of(std::filesystem::recursive_directory_iterator(dataFolder),
                                   [&](auto &file) {
                                       const auto content = host::Files::Read(file.path());
                                       return content && !std::ranges::search(*content, text).empty();
                                   });
    }
};

TEST_F(AccountLoginTest, WhatWasTypedIsPlayedWithAndKeptSecret) {
    AccountLoginScreen::Instance()->SwitchToMe();
    Step();
    // The space in front must not be sent, while the capital letter is.
    Type(" Ngọc@thu.vn");
    PressKey(KeyCode::Tab);
    Type("BiMat123");
    PressKey(KeyCode::Enter);
    ASSERT_EQ(ScreenBase::current, LoginScreen::instance);

    // Set by hand in place of a real connection, so that the next key can send the login.
    Login::connectionState = Login::connected;
    PressKey(KeyCode::Enter);
    EXPECT_EQ(Sent(), "-29: Ngọc@thu.vn BiMat123 5.0.0 ");
    AccountLoginScreen::Instance()->SaveRememberedAccount();
    // The account is kept in small letters and the password as typed, which is why both spellings
    // of the name are looked for on disk and in the log.
    EXPECT_EQ(SavedLogin::Account(), "ngọc@thu.vn");
    EXPECT_EQ(SavedLogin::Password(), "BiMat123");
    for (const char *secret : {"Ngọc", "ngọc", "BiMat"}) {
        EXPECT_FALSE(IsOnDisk(secret)) << secret;
        EXPECT_FALSE(HasLogged(secret)) << secret;
    }
}

TEST_F(AccountLoginTest, LogsInWithWhatIsThere) {
    // A full account goes first, and quick play is used only if account and password are both
    // empty. An account without its password sends nothing, even with a quick play name at hand.
    const struct {
        const char *account, *password, *quickPlay, *sent;
    } logins[] = {
        {"thu", "bimat", "khach7", "-29: thu bimat 5.0.0 "},
        {"", "", "khach7", "-29: khach7 q 5.0.0 "},
        {"", "", "", ""},
        {"thu", "", "khach7", ""},
    };
    for (const auto &login : logins) {
        SCOPED_TRACE(login.sent);
        // As earlier versions left them.
        RecordStore::SaveString("acc", login.account);
        RecordStore::SaveString("pass", login.password);
        // Removed in each round, so that the name under the older key is the one that counts.
        RecordStore::Delete("userAo127.0.0.1:1");
        RecordStore::SaveString("userAo0", login.quickPlay);
        LoginScreen::instance->SwitchToMe();
        AccountLoginScreen::Instance()->LoginWithSavedAccount();
        EXPECT_EQ(Sent(), login.sent);
    }
    // These belong to the last row, where the password is what is missing, so that row has to stay
    // last.
    EXPECT_TRUE(AccountLoginScreen::Instance()->passwordField->IsFocused());
    EXPECT_EQ(ScreenBase::current, AccountLoginScreen::instance);
}

TEST_F(AccountLoginTest, ASilentServerIsNotWaitedForForEver) {
    AccountLoginScreen::PlayNewAccount();
    int seconds = 0;
    // The clock is moved by hand, a second for each step, so the wait takes no real time. The
    // bound of 100 ends the loop if no dialog ever comes.
    for (; !Dialogs::current && seconds < 100; ++seconds) {
        host::Clock::Advance(1000);
        Step();
    }
    EXPECT_NEAR(seconds, 31, 1);
    EXPECT_NE(Dialog().find("Máy chủ tắt hoặc mất sóng"), std::string::npos);
    EXPECT_EQ(ScreenBase::current, LoginScreen::instance);
}

TEST_F(AccountLoginTest, RegistersOnlyWhatCanBeAnAccount) {
    // Text set 2 refuses even a ten-digit phone number that isn't an email, while set 0 takes
    // phone numbers too. The last two rows are accepted and lead to a question that shows the
    // password as stars.
    const struct {
        const char *account, *password;
        int textSet;
        const char *said;
    } attempts[] = {
        {"", "x", 0, "chưa nhập email"},
        {"thu@thu.vn", "", 0, "chưa nhập mật khẩu"},
        {"a@b.", "x", 0, "nhiều hơn 5 ký tự"},
        {"0912345", "x", 0, "di động không hợp lệ"},
        {"1234567890", "x", 0, "di động không hợp lệ"},
        {"0912345678", "x", 2, "Email không hợp lệ"},
        {"thu.vn", "x", 0, "Email không hợp lệ"},
        {"84918765432", "x", 0, "Tài khoản: 84918765432"},
        {"a@b.c", "bimat", 0, "mail: a@b.c Mật khẩu: *****"},
    };
    const Ref<AccountLoginScreen> screen = AccountLoginScreen::Instance();
    screen->FocusAccountField();
    screen->SwitchToMe();
    for (const auto &attempt : attempts) {
        // The dialog of the attempt before has to go, or Enter would be meant for it.
        Dialogs::End();
        UiTexts::SetTextSet(attempt.textSet);
        screen->accountField->SetText(attempt.account);
        screen->passwordField->SetText(attempt.password);
        PressKey(KeyCode::Enter);
        EXPECT_NE(Dialog().find(attempt.said), std::string::npos) << Dialog();
    }
    SavedLogin::SaveQuickPlayAccount("khach7");
    // Agrees to the question that the last attempt left open. The request also carries the quick
    // play account saved just before.
    PressKey(KeyCode::F1);
    EXPECT_EQ(Sent(), "-29: a@b.c bimat khach7 q");
    EXPECT_EQ(SavedLogin::Account(), "") << "the server may refuse it";
    // Called in place of the server's consent; only now does the login with the new account go
    // out.
    screen->OnRegistered();
    EXPECT_EQ(Sent(), "-29: a@b.c bimat 5.0.0 ");
}

TEST_F(AccountLoginTest, TheCaptchaTakesOnlyTheRightAnswerToEachQuestion) {
    const Ref<CaptchaLoginScreen> screen = CaptchaLoginScreen::Instance();
    screen->SwitchToMe();
    Step();
    // Closes what is open, types into the field that has the focus and returns what the screen
    // says to it. The Tab presses between the calls choose the field.
    const auto answer = [](const std::string &text) {
        Dialogs::End();
        Step();
        Type(text);
        PressKey(KeyCode::Enter);
        return Dialog();
    };
    EXPECT_NE(answer("thu").find("điền đầy đủ"), std::string::npos);
    Dialogs::End();
    PressKey(KeyCode::Tab);
    EXPECT_NE(answer("bimat").find("trả lời captcha"), std::string::npos);
    Dialogs::End();
    PressKey(KeyCode::Tab);
    for (int i = 0; i < 100; ++i) {
        // Never the right answer, as no result is below zero, so the dialog names a new question
        // and nothing is sent.
        const std::string said = answer("-1");
        ASSERT_EQ(Sent(), "");
        int a = 0, b = 0;
        char sign = 0;
        std::sscanf(said.c_str(), "Captcha sai! Câu hỏi mới: %d %c %d = ?", &a, &sign, &b);
        // Both numbers start at 0, so a dialog that doesn't match the pattern is caught here too.
        ASSERT_GT(b, 0) << said;
        // Only differences are checked; for the other signs this compares 0 with 0.
        ASSERT_GE(sign == '-' ? a - b : 0, 0) << said;
        // For "7 - 3" this types " 4 ": the spaces around the number must do no harm. Any sign but
        // plus and minus is taken as times.
        answer(fmt::format(" {} ", sign == '+' ? a + b : sign == '-' ? a - b : a * b));
        ASSERT_EQ(Sent(), "42: 1 1 1 1 1 1 -1 thu bimat") << said;
    }
}

}  // namespace
