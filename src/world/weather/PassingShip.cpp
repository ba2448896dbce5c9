/*
 * Sends one ship across the map again and again. Start draws side, speed and height together and
 * leaves the ship waiting, unpainted, until Update finds the game's steps at a multiple of the
 * period. Once past either edge it is started anew.
 */
#include "world/weather/PassingShip.h"

#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/RandomGen.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace weather {

namespace {

constexpr int beside = 50;  // the map, where it starts and ends

}  // namespace

PassingShip::PassingShip()
    : ship(PackagedImages::LoadForZoom("/bg/ship.png")),
      flame(PackagedImages::LoadForZoom("/bg/fire1.png")),
      period(GameUtil::RandomBetween(100, 300)) {
    Start();
}

void PassingShip::Start() {
    isUnderWay = false;
    isMirrored = RandomGen::NextBelow(2) == 0;
    const int pace = GameUtil::RandomBetween(3, 5);
    speed = isMirrored ? -pace : pace;
    x = isMirrored ? TileMap::pixelWidth + beside : -beside;
    // The height comes from the view at this moment, so the camera should be in place before the
    // layer is made.
    y = GameUtil::RandomBetween(Camera::y, Camera::y + Camera::viewHeight - 100);
}

void PassingShip::Update() {
    ++flameSteps;
    if (GameTime::Every(period)) isUnderWay = true;
    if (!isUnderWay) return;
    x += speed;
    // A ship starts exactly on one of these bounds and its first step leads inward, so it isn't
    // started again at once.
    if (x < -beside || x > TileMap::pixelWidth + beside) Start();
}

void PassingShip::Paint(GraphicsContext &g, Pass pass) const {
    constexpr int stepsPerFrame = 3, flameWidth = 20, flameHeight = 8;
    if (pass != Pass::Ships || !isUnderWay) return;
    const int transform = isMirrored ? 2 : 0, behind = isMirrored ? 25 : -25;
    // Steps 0 to 2 show the first frame, 3 to 5 the second, then it begins again.
    const int frame = flameSteps / stepsPerFrame % 2;
    g.DrawRegion(ship, 0, 0, GraphicsContext::GetImageWidth(ship), GraphicsContext::GetImageHeight(ship),
                 transform, x, y, AnchorCombos::Centre);
    g.DrawRegion(flame, 0, frame * flameHeight, flameWidth, flameHeight, transform, x + behind, y + 5,
                 AnchorCombos::Centre);
}

}  // namespace weather
