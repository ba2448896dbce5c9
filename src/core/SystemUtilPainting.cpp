#include "app/MainCanvas.h"
#include "core/SystemUtil.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/NamedImageCache.h"
#include "host/System.h"
#include "screens/GameScreen.h"
#include "screens/LoginScreen.h"

namespace {

// How each kind of flying text looks.
struct FlyingStyle {
    const Ref<BitmapFont> &font;
    const Ref<BitmapFont> &border;
};
const Ref<BitmapFont> noBorder;
const FlyingStyle flyingStyles[] = {
    {BitmapFont::fontOutlineRed, noBorder},
    {BitmapFont::fontOutlineYellow, noBorder},
    {BitmapFont::fontOutlineGreen, noBorder},
    {BitmapFont::fontOutlineYellow, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineWhite, BitmapFont::fontGrey},
    {BitmapFont::fontOutlineOrange, noBorder},
    {BitmapFont::fontOutlineYellow, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineWhite, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineGreen, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineRed, BitmapFont::fontOutlineBlack},
    {BitmapFont::fontOutlineBlue, BitmapFont::fontOutlineBlack},
};

}  // namespace

void SystemUtil::OpenLinkUrl() {
    constexpr int withBrowser = 4;
    if (clientType == withBrowser) host::System::OpenAddress(LoginScreen::contactText);
}

Ref<FrameStrip> SystemUtil::MakeImageTile(const std::string &key) {
    return NamedImageCache::GetImageByName(key);
}

void SystemUtil::FillWideShadeRect(GraphicsContext &g, int x, int y, int width, int height) {
    g.DimRect(x, y, width + 10, height);
}

void SystemUtil::PaintEntryList(GraphicsContext &g) {
    for (const FlyingText &flying : GameScreen::flyingTexts) {
        bool isKnown = flying.kind >= 0 && flying.kind < std::ssize(flyingStyles);
        if (flying.state == -1 || !isKnown || !MainCanvas::IsInCameraView(flying.x, flying.y)) continue;
        const auto &[font, border] = flyingStyles[flying.kind];
        font->DrawStringBordered(g, flying.text, flying.x, flying.y, BitmapFont::AlignCenter, border);
    }
}
