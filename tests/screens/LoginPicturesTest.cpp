/*
 * Walks through the login screens once for each zoom and saves a picture of each stage. It checks
 * nothing about the pictures themselves; they are compared by eye. Instead of connecting to a
 * server, it sets the static fields of LoginScreen to the state to be shown, steps, and paints.
 * The stages build on one another, through the server table, the stored account and open dialogs,
 * so their order matters and each has to clear away what the next should not show.
 */
#include <functional>

#include "auto/AccountManager.h"
#include "core/RecordStore.h"
#include "screens/CommandMenu.h"
#include "screens/hud/Hud.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/CaptchaLoginScreen.h"
#include "screens/login/CharacterCreateScreen.h"
#include "screens/login/CharacterSelectScreen.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/ServerSelectScreen.h"
#include "screens/login/StartupScreen.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Painted.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/PopupFrame.h"
#include "ui/ScreenBase.h"

namespace {

using Login = LoginScreen;

// Paints the way from the start to a server, for people to look at.
class LoginPictures : public CanvasTest, public testing::WithParamInterface<int> {
protected:
    // The sizes are needed before this object exists. That works because Width, Height and
    // GetParam are static.
    LoginPictures() : CanvasTest(Width(), Height()) {
        StartupScreen::LoadModAnimationFrames();
        FramePainter::LoadCornerImages();
        PopupFrame::LoadImages();
        Hud::LoadHudImages();
        CommandMenu::LoadButtonImages();
    }

    // Zoom 2 gets the large window of 1152 by 660, zoom 1 a small one of 720 by 320.
    static int Width() { return GetParam() == 2 ? 1152 : 720; }
    static int Height() { return GetParam() == 2 ? 660 : 320; }

    void Save(const std::string &name) {
        SavePicture(fmt::format("login-zoom{}-{}", GetParam(), name), Painted(Width(), Height(), PaintAll));
    }

    // Needs a table of at least four servers. autoConnect is switched off so that the menu stays
    // in the connection state that the caller sets next.
    static void SelectServer() {
        Login::TakeServer(Login::servers[3]);
        Login::resourcesReady = true;
        Login::autoConnect = false;
        LoginScreen::instance->SwitchToMe();
    }
};

TEST_P(LoginPictures, ArePainted) {
    ScreenBase::current = Make<StartupScreen>();
    Save("start");
    StartupScreen::frameCount = 30;
    Save("start-waiting");

    Login::FillServerTable("Luyện tập:127.0.0.1:1:0,0,0");
    ServerSelectScreen::instance->SwitchToMe();
    Step();
    Save("servers-one");
    std::string servers;
    // The last field is the region: servers 1 to 11 are in region 0 and 12 to 14 in region 1. The
    // "0,0" added below closes the list.
    for (int i = 1; i <= 14; ++i) servers += fmt::format("Vũ trụ {}:127.0.0.1:{}:{},", i, i, int(i > 11));
    Login::FillServerTable(servers + "0,0");
    Login::selectedServer = Login::servers[3];
    ServerSelectScreen::instance->SwitchToMe();
    Step();
    Save("servers");
    servers.clear();
    // Here 39 servers share region 0 and one is alone in region 1, which shows a crowded page.
    for (int i = 1; i <= 40; ++i) servers += fmt::format("Vũ trụ {}:127.0.0.1:{}:{},", i, i, int(i > 39));
    Login::FillServerTable(servers + "0,0");
    ServerSelectScreen::instance->SwitchToMe();
    Step();
    Save("servers-many");

    SelectServer();
    Login::connectionState = Login::notConnected;
    Step();
    Save("menu-without-account");
    // A long address, to see whether the menu entry has room for it.
    RecordStore::SaveString("acc", "nguyenvananhtuan1987@thu.vn");
    SelectServer();
    Login::connectionState = Login::connected;
    Step();
    Save("menu");
    Login::connectionState = Login::connecting;
    for (int i = 0; i < 12; ++i) Step();
    Save("menu-connecting");

    LoginScreen::instance->SelectServer(Login::selectedServer);
    Step();
    Save("connecting");
    // Dialogs stay open until they are ended, and would cover the next picture.
    Dialogs::End();
    // Set by hand, so that 110 steps are enough for the question to be up.
    Login::connectWait = 4;
    Login::autoConnect = true;
    for (int i = 0; i < 110; ++i) Step();
    Save("question");
    Dialogs::End();
    LoginScreen::instance->PerformAction(14, nullptr);
    Step();
    Save("delete-data");
    Dialogs::End();
    LoginScreen::instance->PerformAction(8, nullptr);
    for (int i = 0; i < 30; ++i) Step();
    Save("graphics");
    // Closes the menu directly, without choosing anything in it.
    CommandMenu::instance->isOpen = false;

    // The account form is to be seen empty first, so the address stored for the menu is taken
    // away.
    RecordStore::SaveString("acc", "");
    const Ref<AccountLoginScreen> account = AccountLoginScreen::Instance();
    account->SwitchToMe();
    Step();
    Save("account");
    account->accountField->SetText("thu.nguyen@thu.vn");
    account->passwordField->SetText("bimat123");
    Save("account-typed");
    // Five entries, ending in 1987 to 1991, as many as the list keeps.
    for (int i = 1; i <= 5; ++i)
        AccountManager::Instance()->RememberAccount(fmt::format("nguyenvananhtuan{}@thu.vn", 1986 + i), "x");
    AccountManager::Instance()->accountListShown = true;
    Step();
    Save("accounts");
    AccountManager::Instance()->accountListShown = false;
    account->FocusAccountField();
    Step();
    Save("account-register");
    account->PerformAction(2002, nullptr);
    Step();
    Save("account-register-question");
    Dialogs::End();
    account->PerformAction(2003, nullptr);
    for (int i = 0; i < 30; ++i) Step();
    Save("account-menu");
    CommandMenu::instance->isOpen = false;
    CaptchaLoginScreen::Instance()->SwitchToMe();
    Step();
    Save("captcha");

    // The power is above 4,294,967,295, so it needs more than 32 bits and a wide place on the
    // screen. The same entry is repeated below, since just the number of characters changes the
    // layout.
    const PlayerListEntry character{.id = 1, .name = "Nguyễn Văn Anh", .power = 12'345'678'901};
    CharacterSelectScreen::instance->LayoutCharacters({character, character});
    CharacterSelectScreen::instance->SwitchToMe();
    Step();
    Save("select-two");
    CharacterSelectScreen::instance->LayoutCharacters(
        {character, character, character, character, character});
    Step();
    Save("select-five");
    CharacterCreateScreen::Instance()->SwitchToMe();
    Step();
    Save("create");

    // Without the resources the menu offers the download instead of the login.
    Login::resourcesReady = false;
    LoginScreen::instance->ShowInstance();
    Step();
    Save("download-offer");
    LoginScreen::instance->ResetAndShow();
    // Progress is written in by hand instead of waiting for a transfer.
    Login::downloadTotal = 200;
    Login::downloadPercent = 35;
    Step();
    Save("download");
}

// The zoom is part of each file name, such as login-zoom1-start, so the two runs don't overwrite
// each other.
INSTANTIATE_TEST_SUITE_P(Zoom, LoginPictures, testing::Values(1, 2));

}  // namespace
