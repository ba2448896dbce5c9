/*
 * Plays the way from the login menu to a character by tapping labels, while a practice server
 * keeps its accounts in world. A typical test types an account, taps the menu entry that logs in
 * with it, and waits for a label or for a request to reach the server. What the client remembers
 * is read back through SavedLogin, and what the server knows through world.accounts. Some tests
 * push server messages in with Receive, or raise delay so that something can happen before an
 * answer comes.
 */
#include <algorithm>
#include <filesystem>

#include "auto/AccountManager.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "host/Files.h"
#include "host/Labels.h"
#include "screens/WaitScreen.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/SavedLogin.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"

namespace {

// Tests share these helpers for typing an account into the form and for putting one on the server;
// the two are independent, so a test can type an account the server wasn't given.
class LoginJourneyTest : public WorldTest {
protected:
    static void Save(const std::string &name) {
        SavePicture("journey-" + name, Painted(1152, 660, PaintAll));
    }

    // Only fills in the form and confirms it. The login itself starts when the caller taps "Chơi
    // TK: " and the name. The wait for "OK" makes sure that the form is up before its fields are
    // written.
    void TypeAccount(const std::string &account, const std::string &password) {
        Tap("Đổi tài khoản");
        Await("OK");
        AccountLoginScreen::instance->accountField->SetText(account);
        AccountLoginScreen::instance->passwordField->SetText(password);
        Tap("OK");
    }

    // The password is "bimat" for each account made here, so logins in the tests have to use it.
    // An account that already has this name is replaced, with its characters.
    practice::Account &AddAccount(const std::string &name, std::initializer_list<const char *> characters) {
        practice::Account &account = world.accounts[name];
        account = {.name = name, .password = "bimat"};
        constexpr int race = 1, head = 9;
        for (const char *character : characters)
            account.characters.push_back(
                std::make_unique<practice::Player>(world.NewId(), character, race, head));
        return account;
    }
};

// The first attempt leaves the name empty and has to be refused without losing the form, as the
// second one goes on from it.
TEST_F(LoginJourneyTest, OneTapLeadsToANewCharacter) {
    PressKey(KeyCode::Down);
    PressKey(KeyCode::Enter);
    Tap("Trở ra");
    Tap("Chơi mới");
    AwaitRequest("is ready");
    Await("Bắt đầu");
    Save("create");
    Tap("Bắt đầu");
    Await("Bạn chưa nhập tên");
    Tap("OK");
    Tap("Torreb");
    Type("Bé Na");
    Tap("Bắt đầu");
    AwaitRequest("creates the character Bé Na");
}

// "mai" exists, so a wrong password is refused. "na" was never added and still gets as far as
// creating a character, where the name is taken because mai's character has it.
TEST_F(LoginJourneyTest, TakenNamesAndWrongPasswordsAreSaid) {
    AddAccount("mai", {"Sóc Nâu"});
    TypeAccount("mai", "nham");
    Tap("Chơi TK: mai");
    Await("Mật khẩu không đúng");
    Tap("OK");
    TypeAccount("na", "bimat");
    Tap("Chơi TK: na");
    Await("Bắt đầu");
    Step();
    Type("Sóc Nâu");
    Tap("Bắt đầu");
    Await("Tên nhân vật đã có người dùng");
    Tap("OK");
    Await("Bắt đầu");  // with another one
}

// The first round leaves the remember switch as it is and expects the password to be kept. The
// second one flips it, and the saved password must be empty although the login succeeds.
TEST_F(LoginJourneyTest, AccountsAreKeptAsThePlayerWants) {
    constexpr int toggleRemember = 2001;
    for (const bool isKept : {true, false}) {
        Tap("Đổi tài khoản");
        Await("OK");
        if (!isKept) AccountLoginScreen::instance->PerformAction(toggleRemember, {});
        AccountLoginScreen::LogIn("mai", "bimat", false);
        Await("Bắt đầu");
        EXPECT_EQ(SavedLogin::Password(), isKept ? "bimat" : "");
        Tap("Đóng");
    }
    SavedLogin::SaveQuickPlayAccount("khach1");  // of another client on this machine, meanwhile
    // An account is saved already by now, and the one taken later must not replace it.
    AccountLoginScreen::TakeQuickPlayAccount("khach2");
    EXPECT_EQ(SavedLogin::QuickPlayAccount(), "khach1");
}

TEST_F(LoginJourneyTest, ThePlayerChoosesAmongTheCharacters) {
    AddAccount("mai", {"Sóc Nâu", "Cá Mập", "Gió Nam", "Hoa Sim"});
    TypeAccount("mai", "bimat");
    Tap("Chơi TK: mai");
    Await("Hoa Sim");
    Save("select");
    Tap("Gió Nam");
    Tap("Vào game");
    AwaitRequest("enters with a character");
    // Characters keep the order in which they were added, so index 2 is "Gió Nam", the one tapped.
    // Its client is set once somebody plays it.
    EXPECT_TRUE(world.accounts["mai"].characters[2]->client);
}

// Goes from a quick-play account to a named one and back. Declining the question at "Chơi mới" and
// tapping "Chơi tiếp" has to reuse the first quick-play account, so the server ends with two
// accounts, not three.
TEST_F(LoginJourneyTest, AQuickPlayAccountIsKeptBesideTheOther) {
    Tap("Chơi mới");
    Await("Bắt đầu");
    Tap("Đóng");
    TypeAccount("mai", "bimat");
    Tap("Chơi TK: mai");
    Await("Bắt đầu");
    Tap("Đóng");
    Await("Chơi TK: mai");
    Tap("Chơi mới");
    Tap("Không");
    Tap("Chơi tiếp");
    Await("Bắt đầu");
    EXPECT_EQ(world.accounts.size(), 2u);
    EXPECT_EQ(SavedLogin::Account(), "mai");
}

// The account is saved first, so that there is something to log in with after three seconds.
// Closing the message that arrives meanwhile must not call the login off.
TEST_F(LoginJourneyTest, WhoHasToWaitIsLetInThen) {
    constexpr int later = 122, seconds = 3, say = -26;
    SavedLogin::Save("mai", "bimat");
    Receive(later, {0, seconds});
    Receive(say, practice::Payload().Text("Bạn vừa thoát ra").GetBytes());
    Tap("OK");
    AwaitRequest("logs in as");
}

TEST_F(LoginJourneyTest, AnAccountThatCantBeReadStaysBesideTheNextOne) {
    SavedLogin::SaveQuickPlayAccount("khach7");
    // The account above was saved before the key file was replaced, so it can't be read with what
    // is there now.
    host::Files::Replace(dataFolder / ".key", Bytes(32));
    LoginScreen::instance->Reopen();
    Await("Không đọc được tài khoản");
    Tap("OK");
    Tap("Chơi mới");
    Await("Bắt đầu");
    EXPECT_NE(SavedLogin::QuickPlayAccount(), "");
    const std::filesystem::directory_iterator files(dataFolder);
    // The unreadable record is set aside under the extension .damaged, and exactly once, while the
    // new account is saved in its place.
    EXPECT_EQ(std::count_if(begin(files), end(files),
                            [](const auto &file) { return file.path().extension() == ".damaged"; }),
              1);
}

// The wait screen has to last from the order to move until the characters of the saved account are
// listed. The message that came in between stays open throughout.
TEST_F(LoginJourneyTest, TheServerSendsThePlayerToAnother) {
    constexpr int goToServer = 48, say = -26;
    AddAccount("mai", {"Sóc Nâu"});
    SavedLogin::Save("mai", "bimat");
    Receive(goToServer, {0});
    Step();
    EXPECT_TRUE(WaitScreen::IsShown());
    Receive(say, practice::Payload().Text("Đang chuyển máy chủ").GetBytes());
    Await("Sóc Nâu");
    EXPECT_FALSE(WaitScreen::IsShown());
    EXPECT_TRUE(Shows("Đang chuyển máy chủ"));  // nobody has read it yet
}

TEST_F(LoginJourneyTest, TheOrderToStartAgainStaysToBeRead) {
    constexpr int forgetEverything = -92;
    AddAccount("mai", {"Sóc Nâu"});
    // Holds the server's answers back, so that the order arrives while the login is still under
    // way.
    delay = 400;
    TypeAccount("mai", "bimat");
    Tap("Chơi TK: mai");
    Receive(forgetEverything, {0});
    Step(2000);  // the server would go on with the login
    EXPECT_TRUE(Shows(UiTexts::RestartToUpdate));
}

TEST_F(LoginJourneyTest, WhatIsTypedOutlivesTheConnection) {
    Tap("Đổi tài khoản");
    Await("OK");
    // Keeps the form itself, so that the same fields can be written again after the connection is
    // lost.
    const Ref<AccountLoginScreen> form = AccountLoginScreen::instance;
    form->accountField->SetText("mai");
    GameSession::Close();
    Connections::Raise({ConnectionEvent::Kind::Lost, true});
    Step(5);
    ASSERT_TRUE(Shows("mai"));
    form->passwordField->SetText("bimat");
    Tap("OK");
    Tap("Chơi TK: mai");
    Await("Bắt đầu");
}

TEST_F(LoginJourneyTest, ARegistrationThatFailsKeepsTheForm) {
    Tap("Đổi tài khoản");
    Await("OK");
    const Ref<AccountLoginScreen> form = AccountLoginScreen::instance;
    form->FocusAccountField();
    form->accountField->SetText("mai@thu.vn");
    form->passwordField->SetText("bimat");
    // Keeps the registration unanswered long enough for the connection to fail in the middle of
    // it.
    delay = 400;
    Tap("Đăng ký");
    Tap("Đồng ý");
    Await("Đang đăng ký");
    GameSession::Close();
    Connections::Raise({ConnectionEvent::Kind::Failed, true});
    Await("Máy chủ tắt hoặc mất sóng");
    Tap("OK");
    Await("mai@thu.vn");
}

// Whatever the player does meanwhile, from far away.
TEST_F(LoginJourneyTest, TheRegisteredAccountIsTheOneThatWasSent) {
    Tap("Chơi mới");
    Await("Bắt đầu");
    const std::string quickPlayAccount = SavedLogin::QuickPlayAccount();
    constexpr int registered = 1, yes = 1;
    Receive(registered, {yes});  // nobody asked
    // An answer to a registration that was never sent must leave the saved account alone.
    EXPECT_EQ(SavedLogin::QuickPlayAccount(), quickPlayAccount);

    AccountLoginScreen::Logout();
    const Ref<AccountLoginScreen> form = AccountLoginScreen::instance;
    // With answers this late, both registrations are cancelled before the first one is answered.
    // The second account is typed over the first in the same form, so saving the fields' content
    // would save the wrong one.
    delay = 2000;
    for (const char *account : {"mai@thu.vn", "lan@thu.vn"}) {
        form->accountField->SetText(account);
        form->passwordField->SetText(account);
        Tap("Đăng ký");
        Tap("Đồng ý");
        Tap("Hủy");
    }
    Tap("Hủy");  // and to the quick-play account again
    Await("Bắt đầu");
    // Each account was typed as its own password too, hence the same text twice.
    EXPECT_EQ(SavedLogin::Account() + SavedLogin::Password(), "mai@thu.vnmai@thu.vn");
    EXPECT_EQ(world.accounts.count("mai@thu.vn"), 1u);
}

TEST_F(LoginJourneyTest, ListsTheLastFiveAccounts) {
    // Entries end with | and hold account$password. "kaputt" has no $ and must not become an
    // account.
    RecordStore::SaveString("accManager", "an$1|kaputt|bo$2|");
    const Ref<AccountManager> manager = AccountManager::Instance();
    // "bo" was stored and "cu" comes twice, so neither may be listed twice. Of the names, "an" is
    // the oldest and drops out, leaving du, an|$, em, bo and cu. "an|$" contains both separators
    // and has to survive them.
    for (const char *account : {"cu", "du", "an|$", "em", "bo", "cu"}) manager->RememberAccount(account, "2");
    Tap("Đổi tài khoản");
    // The password "2" shows that the whole entry was taken over, and not just its name.
    const auto take = [&](const std::string &account) {
        Tap("Q.L.T.K");
        Tap(account);
        EXPECT_EQ(SavedLogin::Account() + SavedLogin::Password(), account + "2");
    };
    for (const char *account : {"du", "an|$", "em", "bo", "cu"}) take(account);
    Tap("Q.L.T.K");
    Tap("Xoá");  // the last
    Tap("Không");
    EXPECT_TRUE(Shows("du"));
    Tap("Xoá");
    Tap("Có");
    Await("em");
    EXPECT_FALSE(Shows("du"));
}

TEST_F(LoginJourneyTest, TheImpatientTapNothingThatIsHidden) {
    Tap("Đổi tài khoản");
    Await("OK");
    // The place is looked up while the label is still visible, since the tap below goes to a
    // position and not to a label. Labels are placed in window pixels, so they are divided by the
    // zoom.
    const host::Point list = *host::Labels::Find("Q.L.T.K");
    WaitScreen::Enter();
    Tap(static_cast<int>(list.x) / GraphicsContext::zoom, static_cast<int>(list.y) / GraphicsContext::zoom);
    WaitScreen::Leave();
    Step();
    // "Đóng" would mean that the list had opened from a tap made under the wait screen.
    EXPECT_FALSE(Shows("Đóng"));
}

// Waits for the menu before looking at the store, because the version and the pictures are there
// only after the download has run its course.
TEST_F(LoginJourneyTest, ADownloadLeadsBackToTheMenu) {
    LoginScreen::instance->ResetAndShow();
    AwaitRequest("wants resources, step 3");
    Await("Chơi mới");
    EXPECT_TRUE(RecordStore::LoadString("ResVersion"));
    EXPECT_TRUE(RecordStore::LoadData("x2Big4.png"));
    EXPECT_FALSE(LoginScreen::isDownloading);
}

}  // namespace
