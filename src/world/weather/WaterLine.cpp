#include "world/weather/WaterLine.h"

#include "core/GameUtil.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "world/Camera.h"

namespace weather {

namespace {

constexpr int farSpeed = 1, nearSpeed = 3;

Ref<Image> LoadIn(int colour, const char *path) {
    return GraphicsContext::BlendImage(PackagedImages::Load(path), 1, colour);
}

}  // namespace

WaterLine::WaterLine(int colour, int y)
    : farImage(LoadIn(colour, "/mainImage/myTexture2dwater2.png")),
      nearImage(LoadIn(colour, "/mainImage/myTexture2dwater1.png")) {
    for (int i = 0; i < 30; ++i) {
        const bool isFar = i < 15;
        const int below = isFar ? GameUtil::RandomBetween(0, 20) : GameUtil::RandomBetween(20, 60);
        glints[i] = {Camera::x + GameUtil::RandomBetween(0, Camera::viewWidth), y + below,
                     isFar ? farSpeed : nearSpeed};
    }
}

void WaterLine::Update() {
    const int beside = GraphicsContext::GetImageWidth(farImage);
    for (Glint &glint : glints) {
        glint.x -= glint.speed;
        if (glint.x < Camera::x - beside) glint.x = Camera::x + Camera::viewWidth;
    }
}

void WaterLine::Paint(GraphicsContext &g, Pass pass) const {
    if (pass != Pass::WaterLine) return;
    for (const Glint &glint : glints)
        g.DrawImageTopLeft(glint.speed == farSpeed ? farImage : nearImage, glint.x, glint.y);
}

}  // namespace weather
