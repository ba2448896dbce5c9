/*
 * Spreads glints below the water's surface and runs them to the left through the view, back in at
 * the right edge once they are out of sight. They move without regard to water; only Paint asks
 * whether there is any beneath them.
 */
#include "world/weather/WaterLine.h"

#include "core/GameUtil.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace weather {

namespace {

constexpr int farSpeed = 1, nearSpeed = 3;

int Colour() {
    switch (Background::type) {
        case 2: return 0xA5E1F7;
        case 4: return 0x7BC56E;
        case 7: return 0x56DEC5;
        case 19: return 0xFF0000;
        default: return 0xFFFFFF;
    }
}

Ref<Image> LoadTinted(const char *path) {
    // The colour is blended in once, when the layer is made, so Background::type must be set by
    // then.
    return GraphicsContext::BlendImage(PackagedImages::Load(path), 1, Colour());
}

}  // namespace

WaterLine::WaterLine(int surfaceY)
    : farImage(LoadTinted("/mainImage/myTexture2dwater2.png")),
      nearImage(LoadTinted("/mainImage/myTexture2dwater1.png")) {
    constexpr int belowSurface = 3;
    for (int i = 0; i < 30; ++i) {
        const bool isFar = i < 15;
        // For a surface at 400 the far ones lie from 403 to 423, the near ones from 423 to 463.
        const int below = isFar ? GameUtil::RandomBetween(0, 20) : GameUtil::RandomBetween(20, 60);
        glints[i] = {Camera::x + GameUtil::RandomBetween(0, Camera::viewWidth),
                     surfaceY + belowSurface + below, isFar ? farSpeed : nearSpeed};
    }
}

void WaterLine::Update() {
    const int beside = GraphicsContext::GetImageWidth(farImage);
    for (Glint &glint : glints) {
        glint.x -= glint.speed;
        // Also brings along glints that a camera moving right has left behind.
        if (glint.x < Camera::x - beside) glint.x = Camera::x + Camera::viewWidth;
    }
}

void WaterLine::Paint(GraphicsContext &g, Pass pass) const {
    if (pass != Pass::WaterLine) return;
    for (const Glint &glint : glints) {
        const Ref<Image> &image = glint.speed == farSpeed ? farImage : nearImage;
        const int end = glint.x + GraphicsContext::GetImageWidth(image);
        // Both ends must be over water, or a glint would stick out over the bank.
        if (TileMap::IsWater(glint.x, glint.y) && TileMap::IsWater(end, glint.y))
            g.DrawImageTopLeft(image, glint.x, glint.y);
    }
}

}  // namespace weather
