/*
 * Client helpers that need images, drawing or the host, each handing its work on to another class.
 */
#include "core/SystemUtil.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/NamedImageCache.h"
#include "host/System.h"
#include "screens/FlyingTexts.h"
#include "screens/LoginScreen.h"

void SystemUtil::OpenLinkUrl() {
    constexpr int withBrowser = 4;
    // With any other client type the call does nothing.
    if (clientType == withBrowser) host::System::OpenAddress(LoginScreen::contactText);
}

Ref<FrameStrip> SystemUtil::MakeImageTile(const std::string &key) {
    return NamedImageCache::GetImageByName(key);
}

void SystemUtil::FillWideShadeRect(GraphicsContext &g, int x, int y, int width, int height) {
    // The shade reaches 10 further to the right than the width asked for.
    g.DimRect(x, y, width + 10, height);
}
