/*
 * Paints packaged effects, special skills and darts over a background and saves the pictures. Each
 * test starts its effects, advances time by a few steps and saves what shows. Apart from one check
 * that each effect file paints something, the results are left to the eye.
 */
#include <algorithm>
#include <fmt/format.h>

#include "actors/Character.h"
#include "actors/effects/ActorEffect.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/SkillBanner.h"
#include "actors/effects/SpecialSkillEffects.h"
#include "core/GameTime.h"
#include "gfx/Screen.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Figures.h"
#include "tests/support/Painted.h"
#include "world/Background.h"
#include "world/Camera.h"

namespace {

// The packaged effects in pictures, for people to look at.
struct EffectPicturesTest : CanvasTest {
    EffectPicturesTest() {
        LoadFigures();
        Background::Load(0);
        Camera::x = Camera::y = 0;
    }

    static void Play(int steps) {
        for (; steps > 0; --steps) {
            // The clock and the step counter advance together, since durations are given in
            // milliseconds. At 16 ms a step, 250 steps make up a release of 4000 ms.
            host::Clock::Advance(16);
            ++GameTime::stepCount;
            EffectList::UpdateAll();
            EffectLayerList::UpdateAll();
            SpriteEffectBase::UpdateAll();
        }
    }

    static void Save(const std::string &name) {
        const int zoom = GraphicsContext::zoom;
        // Later painting covers earlier painting, so the background comes first and the map
        // effects last.
        SavePicture("effect-" + name, Painted(Screen::width * zoom, Screen::height * zoom, [](auto &g) {
                        Background::Paint(g);
                        EffectList::PaintLayer2(g);
                        for (auto *layer : {&EffectLayerList::firstLayer, &EffectLayerList::secondLayer,
                                            &EffectLayerList::thirdLayer, &EffectLayerList::fourthLayer})
                            layer->PaintList(g);
                        SpriteEffectBase::PaintMapEffects(g);
                    }));
    }
};

TEST_F(EffectPicturesTest, ShowEveryEffectFile) {
    int place = 0;
    for (int id : {17, 18, 19, 20, 21, 22, 23, 25, 32, 33, 34, 38, 39, 41, 42, 44, 46, 102, 103, 105, 107}) {
        // Seven effects stand in a row: place 8 is in column 1 of row 1, at x 125 and y 205.
        const int x = 45 + place % 7 * 80, y = 100 + place / 7 * 105;
        ++place;
        // Layer 2 is the one painted into the saved pictures, and -1 loops keep the effect from
        // ending before the last of them.
        const auto effect = EffectInstance::Create(id, x, y, 2, -1, 1);
        EffectList::Add(effect);
        effect->Update();
        // The offset moves the effect to (100, 100) on an empty canvas of its own, so neither the
        // background nor a neighbour can make the check pass.
        const auto alone = Painted(400, 400, [&](auto &g) { effect->PaintOffset(g, 100 - x, 100 - y); });
        EXPECT_TRUE(std::ranges::any_of(alone.rgba, [](int value) { return value != 0 && value != 255; }))
            << id;
    }
    for (int step : {5, 10, 15}) {
        Play(5);
        Save(fmt::format("files-{}", step));
    }
}

TEST_F(EffectPicturesTest, ShowSpecialSkills) {
    const auto caster = Make<Character>();
    caster->x = 100;
    caster->y = 288;
    SpecialSkillRelease release;
    release.durationMillis = 4000;
    release.aimX = 400;
    release.aimY = 280;
    release.spread = 40;
    for (int skill : {24, 25, 26}) {
        SpecialSkillEffects::ShowCharging(skill, *caster, 0, 500);
        // Twenty steps are 320 ms, so the charge of 500 ms is still running in the picture.
        Play(20);
        Save(fmt::format("{}-charging", skill));
        // Removes what is left of the charge, so that it does not appear in the pictures of the
        // release.
        EffectLayerList::ClearAll();
        SpecialSkillEffects::ShowRelease(skill, *caster, release);
        // The last picture is taken after 240 steps or 3840 ms, shortly before the release ends.
        for (int step = 40; step <= 240; step += 40) {
            Play(40);
            Save(fmt::format("{}-{}", skill, step));
        }
        EffectLayerList::ClearAll();
    }
    SkillBanner::Show(1);
    Play(40);
    Save("banner");
}

TEST_F(EffectPicturesTest, ShowEveryDart) {
    for (int dart = 0; dart < Templates::dartTemplates.Size(); ++dart) {
        const auto target = Make<Character>();
        target->charId = -1;
        // Six targets stand in a row: dart 7 goes to x 215 and y 100.
        target->x = 120 + dart % 6 * 95;
        target->y = 50 + dart / 6 * 50;
        // Each dart starts 90 to the left of its target and, in turn, 10 above it, level with it
        // or 10 below it, so the pictures show different slopes.
        ActorEffect::Start(target->x - 90, target->y - 10 + dart % 3 * 10, nullptr, target, dart);
    }
    for (int step : {5, 10, 15}) {
        Play(5);
        Save(fmt::format("darts-{}", step));
    }
}

}  // namespace
