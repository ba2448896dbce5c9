/*
 * Shows a word of two frames on the fourth layer, dropping it from the top to its resting place
 * and ending it after 100 ticks.
 */
#include "actors/effects/SkillBanner.h"

#include <algorithm>

#include "actors/effects/EffectLayerList.h"
#include "gfx/AnchorCombos.h"
#include "gfx/FrameStrip.h"
#include "gfx/Screen.h"

void SkillBanner::Show(int result) {
    const int first = 4, frames = 2;
    // Result 1 loads number 5, 2 loads 6, and the rest 4.
    const int number = first + (result == 1 || result == 2 ? result : 0);
    EffectLayerList::AddFourthLayer(Make<SkillBanner>(LoadPackaged(number, frames)));
}

void SkillBanner::Step() {
    constexpr int fastest = 15, lifetime = 100;
    // It falls 11 pixels, then 12, up to 15 a step.
    speed = std::min(speed + 1, fastest);
    y = std::min(y + speed, Screen::height / 3 + 10);
    if (tick > lifetime) End();
}

void SkillBanner::Draw(GraphicsContext &g) const {
    constexpr int ticksPerFrame = 5;
    strip->DrawFrame(tick / ticksPerFrame % strip->frameCount, Screen::halfWidth, y, 0,
                     AnchorCombos::BottomCentre, g);
}
