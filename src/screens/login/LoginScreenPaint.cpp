/*
 * Draws the login screen from back to front: a plain fill, the scenery once the resources are
 * ready, the texts along the right edge, then either the menu or the state of the download. While
 * a dialog is open, those last two are left out. Nothing here changes the screen's state; each
 * frame shows what other code has set.
 */
#include <algorithm>
#include <fmt/format.h>

#include "core/GameTime.h"
#include "core/SystemUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "net/Session.h"
#include "screens/hud/Hud.h"
#include "screens/login/GameLogo.h"
#include "screens/login/LoginScreen.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "world/Background.h"

namespace {

void PaintAtRight(GraphicsContext &g, const std::string &text, int y) {
    BitmapFont::fontWhite->DrawStringBordered(g, text, Screen::width - 2, y, BitmapFont::AlignRight,
                                              BitmapFont::fontGrey);
}

void PaintInMiddle(GraphicsContext &g, const std::string &text, int y) {
    BitmapFont::fontBoldWhite->DrawStringOutlined(g, text, Screen::halfWidth, y, BitmapFont::AlignCenter,
                                                  BitmapFont::fontBoldBrown);
}

}  // namespace

void LoginScreen::Paint(GraphicsContext &g) const {
    Screen::ResetClip(g);
    Screen::Fill(g, 0);
    if (resourcesReady) Background::Paint(g);
    PaintCorners(g);
    if (!Dialogs::current) resourcesReady ? PaintMenu(g) : PaintDownload(g);
    ScreenBase::Paint(g);
}

void LoginScreen::PaintContact(GraphicsContext &g) {
    PaintAtRight(g, contactText, 2);
    PaintAtRight(g, "v" + SystemUtil::versionText, 17);
}

void LoginScreen::PaintCorners(GraphicsContext &g) const {
    PaintContact(g);
    const char *state = connectionState == connected ? " connected" : " disconnect";
    PaintAtRight(g, selectedServer.name + state, 32);
    PaintAtRight(g, "Xóa dữ liệu", Screen::height - 15);
}

void LoginScreen::PaintMenu(GraphicsContext &g) const {
    // The logo sits 43 above the first button, but no higher than 25: a button at 120 puts it at
    // 77, one at 60 at 25 instead of 17. The menu must be built by then, for its first command is
    // read here.
    constexpr int above = 43, highest = 25;
    GameLogo::Paint(g, Screen::halfWidth, std::max(highest, menuCommands[0]->y - above));
    for (const Ref<Command> &command : menuCommands) command->Paint(g);
    PaintLamp(g);
}

// Red without a connection, green with one, and blinking until that is known.
void LoginScreen::PaintLamp(GraphicsContext &g) const {
    constexpr int size = 7, green = 2, blinkSteps = 20;
    // Steps 0 to 10 of each 20 leave the lamp out, steps 11 to 19 show it.
    if (connectionState == connecting && GameTime::stepCount % blinkSteps <= blinkSteps / 2) return;
    // Once the state is known, its number is also the lamp's row in the image, so renumbering the
    // states would change the colours.
    const int colour = connectionState == connecting ? green : connectionState;
    const int captionWidth = BitmapFont::fontBoldBrown->GetWidth(serverCommand->caption);
    // This expects a caption centred on the screen: width 200 and caption 60 put the lamp at 60,
    // ending 3 before the text.
    g.DrawRegion(Hud::lampImage, 0, size * colour, size, size, 0, (Screen::width - captionWidth) / 2 - 10,
                 serverCommand->y + 9, AnchorCombos::TopLeft);
}

void LoginScreen::PaintDownload(GraphicsContext &g) const {
    constexpr int barWidth = 100;
    if (downloadViewClosed) return;
    const int x = Screen::halfWidth, y = Screen::halfHeight;
    GameLogo::Paint(g, x, y - 32);
    if (downloadCommand) downloadCommand->Paint(g);
    if (!downloadRequested) return PaintInMiddle(g, "Vui lòng tải dữ liệu để chơi", y + 24);

    const std::string progress =
        downloadTotal > 0 ? fmt::format("{}%", downloadPercent) : Session::trafficText;
    PaintInMiddle(g, "Đang tải " + progress, y + 24);
    // The empty bar comes first because the full one is laid over it. The clamp keeps a percentage
    // above 100 from running past the frame.
    Hud::PaintThreePartBar(g, Hud::emptyBarImages, x - barWidth / 2, y + 45, barWidth, barWidth);
    Hud::PaintThreePartBar(g, Hud::fullBarImages, x - barWidth / 2, y + 45, barWidth,
                           barWidth * std::clamp(downloadPercent, 0, 100) / 100);
}
