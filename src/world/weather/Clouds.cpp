/*
 * Scatters a fixed number of clouds once and then reuses them: one that has left on the left comes
 * back on the right with a new speed. Positions are screen pixels, so scrolling the map doesn't
 * shift them.
 */
#include "world/weather/Clouds.h"

#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "world/Camera.h"

namespace weather {

namespace {

int RandomSpeed() {
    return GameUtil::RandomBetween(1, 3);
}

}  // namespace

Clouds::Clouds()
    : farImage(PackagedImages::LoadForZoom("/bg/cham-tron1.png")),
      nearImage(PackagedImages::LoadForZoom("/bg/cham-tron2.png")) {
    for (Cloud &cloud : clouds)
        cloud = {GameUtil::RandomBetween(0, Camera::viewWidth), GameUtil::RandomBetween(10, 80),
                 RandomSpeed()};
}

void Clouds::Update() {
    const int beside = GraphicsContext::GetImageWidth(nearImage) / 2;  // then all of it is out of sight
    for (Cloud &cloud : clouds) {
        cloud.x -= cloud.speed;
        // With half a width of 20 and speed 2, a cloud turns back below -22 and starts again 22
        // beyond the right edge.
        if (cloud.x >= -beside - cloud.speed) continue;
        cloud.speed = RandomSpeed();
        cloud.x = Camera::viewWidth + beside + cloud.speed;
    }
}

void Clouds::Paint(GraphicsContext &g, Pass pass) const {
    if (pass != Pass::Background) return;
    // Speed also picks the picture, so a cloud may change it on its return.
    for (const Cloud &cloud : clouds)
        g.DrawImage(cloud.speed == 1 ? farImage : nearImage, cloud.x, cloud.y, AnchorCombos::Centre);
}

}  // namespace weather
