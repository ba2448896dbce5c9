/*
 * Keeps a fixed number of drops around the view and reuses them. A drop slants down until it is
 * below the view or, in heavy rain, strikes the ground and splashes; then it goes back above the
 * top edge of wherever the camera now is. Its index decides whether it can land, while near or far
 * is drawn once and kept.
 */
#include "world/weather/Rain.h"

#include "core/GameUtil.h"
#include "core/RandomGen.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace weather {

namespace {

constexpr int speed = 12;  // both ways
constexpr int stepsPerSplashFrame = 3, splashFrames = 2, splashWidth = 13, splashHeight = 10;
// Drops move as far left as down, so without this margin the right side of the view would stay
// emptier towards the bottom.
constexpr int beside = 300;  // they come in from the right

}  // namespace

Rain::Rain(bool isHeavy)
    : isHeavy(isHeavy),
      splashImage(PackagedImages::LoadForZoom("/bg/mua.png")),
      nearImage(PackagedImages::LoadForZoom("/bg/mua1.png")),
      farImage(PackagedImages::LoadForZoom("/bg/mua2.png")) {
    // The number goes by the view's width: 300 pixels give about 100 to 150 drops.
    drops.resize(GameUtil::RandomBetween(Camera::viewWidth / 3, Camera::viewWidth / 2));
    for (Drop &drop : drops) {
        drop.x = Camera::x + GameUtil::RandomBetween(-10, Camera::viewWidth + beside);
        drop.y = Camera::y + GameUtil::RandomBetween(-10, Camera::viewHeight + 100);
        drop.isNear = RandomGen::NextBelow(2) == 0;
    }
}

void Rain::ThrowBack(Drop &drop) {
    drop.x = Camera::x + GameUtil::RandomBetween(-10, Camera::viewWidth + beside);
    drop.y = Camera::y - GameUtil::RandomBetween(0, 100);
    drop.splash = 0;
}

void Rain::Update() {
    const int bottom = Camera::y + Camera::viewHeight;
    for (std::size_t i = 0; i < drops.size(); ++i) {
        Drop &drop = drops[i];
        if (drop.splash > 0) {
            // The splash shows at counts 1 to 6, and at 7 the drop is thrown back.
            if (++drop.splash > splashFrames * stepsPerSplashFrame) ThrowBack(drop);
            continue;
        }
        drop.x -= speed;
        drop.y += speed;
        // In light rain none land; they fall through to the bottom.
        const bool lands = isHeavy && i % 3 != 0;
        if (drop.y > bottom)
            ThrowBack(drop);
        else if (lands && TileMap::IsGround(drop.x, drop.y - Background::actorYOffset))
            drop.splash = 1;
    }
}

void Rain::Paint(GraphicsContext &g, Pass pass) const {
    if (pass != Pass::Falling && pass != Pass::Landed) return;
    for (const Drop &drop : drops) {
        if (drop.isNear != (pass == Pass::Landed) || !Camera::Sees(drop.x, drop.y)) continue;
        // Far drops show only in heavy rain and have no splash: once burst, they are unseen until
        // thrown back.
        if (drop.isNear)
            PaintNear(g, drop);
        else if (isHeavy && drop.splash == 0)
            g.DrawImageTopLeft(farImage, drop.x, drop.y);
    }
}

void Rain::PaintNear(GraphicsContext &g, const Drop &drop) const {
    if (drop.splash == 0) return g.DrawImageTopLeft(nearImage, drop.x, drop.y);
    // Counts 1 to 3 give frame 0, 4 to 6 give frame 1.
    const int frame = (drop.splash - 1) / stepsPerSplashFrame;
    g.DrawRegion(splashImage, 0, frame * splashHeight, splashWidth, splashHeight, 0, drop.x,
                 drop.y - splashHeight, 0);
}

}  // namespace weather
