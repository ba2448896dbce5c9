#include "screens/Hud.h"

#include <algorithm>

#include "app/Main.h"
#include "core/RecordStore.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/TouchControls.h"
#include "world/MiniMap.h"

Hud::Trail Hud::hpTrail, Hud::mpTrail;

void Hud::LoadHudImages() {
    MiniMap::LoadImages();
    softKeyImage = PackagedImages::Load("/mainImage/myTexture2dbtnl.png");
    softKeyFocusImage = PackagedImages::Load("/mainImage/myTexture2dbtnlf.png");
    menuButtonImage = PackagedImages::Load("/mainImage/myTexture2dmenu.png");
    lampImage = PackagedImages::Load("/mainImage/myTexture2dstat.png");
    for (int piece = 0; piece < 3; ++piece) {
        const std::string ending = std::to_string(piece) + ".png";
        emptyBarImages[piece] = PackagedImages::Load("/mainImage/myTexture2dlineColor0" + ending);
        fullBarImages[piece] = PackagedImages::Load("/mainImage/myTexture2dlineColor2" + ending);
    }
    TouchControls::joystickMode = Main::isIPhone && RecordStore::LoadInt("analog") != 0;
}

void Hud::PaintThreePartBar(GraphicsContext &g, const BarImages &images, int x, int y, int width,
                            int filledWidth) {
    constexpr int piece = 15, height = 13;
    g.SetClip(x, y, filledWidth, height);
    for (int middle = piece; middle < width - piece; middle += piece)
        g.DrawImageTopLeft(images[1], x + std::min(middle, width - 2 * piece), y);
    g.DrawImageTopLeft(images[0], x, y);
    g.DrawImageTopLeft(images[2], x + width - piece, y);
    Screen::ResetClip(g);
}

// Not built yet.
void Hud::Paint(GraphicsContext &g) {}

// Not built yet.
void Hud::PaintLoadingAnim(GraphicsContext &g, int x, int y) {}

// Not built yet.
void Hud::PaintStatusArea(GraphicsContext &g) {}

// Not built yet.
void Hud::PaintPveBar(GraphicsContext &g, int x, int y, int width) {}

// Not built yet.
void Hud::PaintTaskArrow(GraphicsContext &g) {}

void Hud::Trail::Update(double real) {}  // Not built yet.
