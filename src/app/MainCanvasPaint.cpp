#include <fmt/format.h>
#include <utility>

#include "actors/Character.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/SpriteEffectBase.h"
#include "app/DialogBase.h"
#include "app/Main.h"
#include "app/MainCanvas.h"
#include "app/ScreenBase.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/GuardedPaint.h"
#include "host/Clock.h"
#include "host/Log.h"
#include "screens/AccountLoginScreen.h"
#include "screens/CommandMenu.h"
#include "screens/CountdownBox.h"
#include "screens/GameLogo.h"
#include "screens/GamePanel.h"
#include "screens/GameScreen.h"
#include "screens/NoticeBubble.h"
#include "screens/PlayerRequests.h"
#include "screens/PrizeDropScreen.h"
#include "screens/StatusNotice.h"
#include "screens/TaskGuidePointer.h"
#include "screens/UiTexts.h"
#include "ui/InfoPopup.h"
#include "ui/InputPrompt.h"
#include "world/Camera.h"

namespace {

std::int64_t waitDeadline = 0, waitCountedAt = 0;  // monotonic milliseconds
bool wasWaiting = false;

void PaintGamePanels(GraphicsContext &g) {
    const Ref<GamePanel> panel = MainCanvas::gamePanel, second = MainCanvas::secondPanel;
    if (!panel->isShown) return;
    panel->Paint(g);
    if (second && second->isShown) second->Paint(g);
    for (const Ref<GamePanel> &owner : {panel, second})
        if (owner && owner->inputBox && owner->inputBox->isShown) owner->inputBox->Paint(g);
}

void PaintDialog(GraphicsContext &g) {
    if (const Ref<DialogBase> dialog = MainCanvas::currentDialog)
        dialog->Paint(g);
    else if (MainCanvas::commandMenu->isOpen)
        MainCanvas::commandMenu->Paint(g);
}

void PaintNotices(GraphicsContext &g) {
    for (const Ref<NoticeBubble> &bubble : {NoticeBubble::noticeBubble, NoticeBubble::chatBubble})
        if (bubble) bubble->Paint(g);
    if (PlayerRequests::confirmBox) PlayerRequests::confirmBox->Paint(g);
}

void PaintPopups(GraphicsContext &g) {
    const Ref<InfoPopup> paged = InfoPopup::pagedPopup, scrolling = InfoPopup::scrollingPopup;
    if (paged) paged->Paint(g);
    TaskGuidePointer::Paint(g);
    if (scrolling) scrolling->Paint(g);

    const SpriteEffectBase::List &others = SpriteEffectBase::popups;
    for (int i = 0; i < others.Size(); ++i) {
        const Ref<InfoPopup> popup = others.ElementAt(i).As<InfoPopup>();
        if (popup && popup != paged && popup != scrolling) popup->Paint(g);
    }
}

void CountWaitDown(std::int64_t now) {
    constexpr int second = 1000;
    if (MainCanvas::waitCountdown <= 0 || AccountLoginScreen::reloginSeconds > 0) return;
    MainCanvas::EnterLoadingState();
    if (now - waitCountedAt < second) return;
    waitCountedAt = now;
    --MainCanvas::waitCountdown;
    host::Log::Information(fmt::format("[COUNT] == {}", MainCanvas::waitCountdown));
    if (MainCanvas::waitCountdown == 0) MainCanvas::waitCountdown = MainCanvas::waitSeconds;
}

void PaintWaiting(GraphicsContext &g) {
    constexpr int patience = 30000;
    const bool isWaiting = Character::sharedFlagA || AccountLoginScreen::isConnecting;
    const bool hasBegun = !std::exchange(wasWaiting, isWaiting);
    if (!isWaiting) return;
    MainCanvas::PaintWaitScreen(g);

    const std::int64_t now = host::Clock::MonotonicMillis();
    CountWaitDown(now);
    if (now <= waitDeadline) return;
    MainCanvas::SetWaitDeadline(patience);
    if (hasBegun) return;  // the deadline was an earlier one's
    if (MainCanvas::IsInGame())
        GameScreen::Instance()->SwitchToMe();
    else if (MainCanvas::IsLoggingIn())
        MainCanvas::resetToLoginRequested = true;
}

void PaintMarquee(GraphicsContext &g) {
    constexpr int margin = 60;
    const std::string &text = MainCanvas::marqueeText;
    if (!MainCanvas::IsInGame() || text.empty()) return;
    const int x = MainCanvas::marqueeX, y = MainCanvas::screenHeight / 4;
    g.SetClip(margin, y, MainCanvas::screenWidth - 2 * margin, BitmapFont::fontWhite->GetHeight() + 2);
    BitmapFont::fontGrey->DrawString(g, text, x, y + 1, BitmapFont::AlignLeft);
    BitmapFont::fontYellow->DrawString(g, text, x, y, BitmapFont::AlignLeft);
    MainCanvas::ResetClip(g);
}

}  // namespace

void MainCanvas::Paint(GraphicsContext &g) {
    GuardedPaint(g, "paint", [&] {
        const Ref<ScreenBase> screen = currentScreen;
        screen->Paint(g);
        ResetClip(g);
        PaintGamePanels(g);
        StatusNotice::Paint(g);
        PaintDialog(g);
        PaintNotices(g);
        PaintPopups(g);
        PaintWaiting(g);
        ResetClip(g);
        EffectList::PaintLayer4(g);
        ResetClip(g);
        PaintMarquee(g);
    });
    pointerUpPainted = pointerUp;
}

bool MainCanvas::IsInGame() {
    return currentScreen && currentScreen == GameScreen::instance;
}

bool MainCanvas::IsPlaying() {
    return IsInGame() || (currentScreen && currentScreen == PrizeDropScreen::instance);
}

void MainCanvas::SetWaitDeadline(int millisFromNow) {
    waitDeadline = host::Clock::MonotonicMillis() + millisFromNow;
}

void MainCanvas::ResetClip(GraphicsContext &g) {
    g.Translate(-g.GetTranslateX(), -g.GetTranslateY());
    g.SetClip(0, 0, screenWidth, screenHeight);
}

void MainCanvas::ResetClipToCamera(GraphicsContext &g) {
    ResetClip(g);
    g.Translate(-Camera::x, -Camera::y);
}

void MainCanvas::FillScreen(GraphicsContext &g, int rgb) {
    g.SetColor(rgb);
    g.FillRect(-g.GetTranslateX(), -g.GetTranslateY(), screenWidth, screenHeight);
}

void MainCanvas::DrawIconFrame16(int x, int y, GraphicsContext &g) {
    constexpr int size = 16;
    g.DrawRegion(iconStrip, 0, size * Main::f, size, size, 0, x, y, AnchorCombos::Centre);
}

void MainCanvas::PaintWaitScreen(GraphicsContext &g) {
    constexpr int waitText = 90, iconGap = 24;
    ResetClip(g);
    FillScreen(g, 0);

    GameLogo::Paint(g, halfWidth, (screenHeight - GameLogo::Height()) / 2);
    DrawIconFrame16(halfWidth, screenHeight / 2 + iconGap, g);
    std::string text = UiTexts::Text(waitText);
    if (AccountLoginScreen::reloginSeconds > 0)
        text += fmt::format(" {}s", AccountLoginScreen::reloginSeconds);
    BitmapFont::fontBoldWhite->DrawString(g, text, screenWidth / 2, screenHeight / 2,
                                          BitmapFont::AlignCenter);
}
