/*
 * Strews a few stars along the top of the screen and steps them through six phases, which Paint
 * turns into frames of one sheet.
 */
#include "world/weather/Stars.h"

#include "core/Array.h"
#include "core/GameUtil.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "world/Camera.h"

namespace weather {

Stars::Stars() : sheet(PackagedImages::LoadForZoom("/bg/sao.png")) {
    const int count = GameUtil::RandomBetween(5, 10);
    // Steps and phases start unevenly, so that the stars don't twinkle in time.
    for (int i = 0; i < count; ++i)
        stars.push_back({GameUtil::RandomBetween(0, Camera::viewWidth), GameUtil::RandomBetween(0, 50),
                         GameUtil::RandomBetween(0, 10), i % 2 == 0 ? 0 : GameUtil::RandomBetween(1, 4)});
}

void Stars::Update() {
    constexpr int stepsPerPhase = 11, phases = 6;
    for (Star &star : stars) {
        // A phase lasts 11 steps, a full round 66.
        if (++star.steps < stepsPerPhase) continue;
        star.steps = 0;
        star.phase = (star.phase + 1) % phases;
    }
}

void Stars::Paint(GraphicsContext &g, Pass pass) const {
    constexpr int side = 16;
    // Phases 4, 5 and 0 share a frame, so a star rests on it for half the round.
    static constexpr Table<int, 6> frames{{0, 1, 2, 1, 0, 0}};
    if (pass != Pass::Background) return;
    for (const Star &star : stars)
        g.DrawRegion(sheet, 0, frames[star.phase] * side, side, side, 0, star.x, star.y, 0);
}

}  // namespace weather
