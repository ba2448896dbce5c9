#include "screens/WaitScreen.h"

#include <fmt/format.h>
#include <utility>

#include "actors/Character.h"
#include "app/Main.h"
#include "app/MainCanvas.h"
#include "app/ScreenBase.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "host/Log.h"
#include "screens/AccountLoginScreen.h"
#include "screens/GameLogo.h"
#include "screens/LoginScreen.h"
#include "screens/StartupScreen.h"
#include "screens/UiTexts.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"

namespace {

const OnLeavingGame leaving([] { WaitScreen::mapLoading = false; });

}  // namespace

void WaitScreen::Enter() {
    TextField::CloseKeyboard();
    Character::sharedFlagA = true;
}

bool WaitScreen::IsShown() {
    return Character::sharedFlagA || LoginScreen::inGameHold || LoginScreen::autoLoginPending;
}

void WaitScreen::SetDeadline(int millisFromNow) {
    deadline = host::Clock::MonotonicMillis() + millisFromNow;
}

void WaitScreen::CountDown(std::int64_t now) {
    constexpr int second = 1000;
    if (countdown <= 0 || AccountLoginScreen::reloginSeconds > 0) return;
    Enter();
    if (now - countedAt < second) return;
    countedAt = now;
    --countdown;
    host::Log::Information(fmt::format("[COUNT] == {}", countdown));
    if (countdown == 0) Rewind();
}

void WaitScreen::Update(GraphicsContext &g) {
    constexpr int patience = 30000, serverOffText = 26;
    const bool hasBegun = !std::exchange(wasShown, IsShown());
    if (!wasShown) return;
    Paint(g);

    const std::int64_t now = host::Clock::MonotonicMillis();
    CountDown(now);
    if (now <= deadline) return;
    SetDeadline(patience);
    if (hasBegun) return;  // the deadline was an earlier one's
    if (ScreenBase::IsInGame()) return ScreenBase::Game()->SwitchToMe();
    if (ScreenBase::current == StartupScreen::instance) return;
    Dialogs::ShowOk(UiTexts::Text(serverOffText));
    MainCanvas::resetToLoginRequested = true;
}

void WaitScreen::Paint(GraphicsContext &g) {
    constexpr int waitText = 90, iconGap = 24;
    Screen::ResetClip(g);
    Screen::Fill(g, 0);

    const int x = Screen::halfWidth, y = Screen::halfHeight;
    GameLogo::Paint(g, x, (Screen::height - GameLogo::Height()) / 2);
    PaintIcon(g, x, y + iconGap);
    std::string text = UiTexts::Text(waitText);
    if (AccountLoginScreen::reloginSeconds > 0)
        text += fmt::format(" {}s", AccountLoginScreen::reloginSeconds);
    BitmapFont::fontBoldWhite->DrawString(g, text, x, y, BitmapFont::AlignCenter);
}

void WaitScreen::LoadImages() {
    iconStrip = PackagedImages::Load("/mainImage/myTexture2df.png");
}

void WaitScreen::PaintIcon(GraphicsContext &g, int x, int y) {
    constexpr int size = 16;
    g.DrawRegion(iconStrip, 0, size * Main::f, size, size, 0, x, y, AnchorCombos::Centre);
}
