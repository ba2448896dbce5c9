/*
 * Shows a waiting screen with a time limit and gives up when the limit passes. Enter sets the
 * deadline, GoOn moves it, and Tick leaves the screen, reports the server as off and asks for the
 * login screen. Paint draws the logo, icon and text.
 */
#include "screens/WaitScreen.h"

#include <fmt/format.h>

#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/GameLogo.h"
#include "screens/login/LoginScreen.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"
#include "ui/WaitingIcon.h"

static const OnLeavingGame leaving(WaitScreen::Leave);

void WaitScreen::Enter(int longest) {
    TextField::CloseKeyboard();
    isShown = true;
    deadline = host::Clock::MonotonicMillis() + longest;
}

void WaitScreen::GoOn() {
    // Counts from now and not from the old deadline, so repeated calls don't add up.
    deadline = host::Clock::MonotonicMillis() + patience;
}

void WaitScreen::Tick() {
    // While a dialog awaits an answer the screen stays, even past the deadline.
    if (!isShown || Dialogs::IsAnswerAwaited() || host::Clock::MonotonicMillis() <= deadline) return;
    Leave();
    Dialogs::ShowServerOff();
    LoginScreen::returnRequested = true;
}

void WaitScreen::Paint(GraphicsContext &g) {
    constexpr int iconGap = 24;
    Screen::ResetClip(g);
    Screen::Fill(g, 0);

    const int x = Screen::halfWidth, y = Screen::halfHeight;
    GameLogo::Paint(g, x, (Screen::height - GameLogo::Height()) / 2);
    WaitingIcon::Paint(g, x, y + iconGap);
    std::string text = UiTexts::PleaseWait;
    // With 12 seconds left, " 12s" follows the text and the hint about going back appears below
    // the icon.
    if (AccountLoginScreen::reloginSeconds > 0) {
        text += fmt::format(" {}s", AccountLoginScreen::reloginSeconds);
        BitmapFont::fontWhite->DrawString(g, "Chạm màn hình hoặc nhấn phím để quay lại", x, y + 2 * iconGap,
                                          BitmapFont::AlignCenter);
    }
    BitmapFont::fontBoldWhite->DrawString(g, text, x, y, BitmapFont::AlignCenter);
}
