/*
 * Checks that special skills last as long as they are told to, and that captured targets are set
 * free afterwards. Skills put their effects into shared layers, which the tests update step by
 * step while the clock advances by 16 ms a step.
 */
#include "actors/Character.h"
#include "actors/CharacterConditions.h"
#include "actors/Monster.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/SpecialSkillEffects.h"
#include "core/GameTime.h"
#include "tests/support/CanvasTest.h"
#include "world/World.h"

namespace {

struct SpecialSkillTest : CanvasTest {
    static void Play(int steps) {
        for (; steps > 0; --steps) {
            host::Clock::Advance(16);
            ++GameTime::stepCount;
            EffectLayerList::UpdateAll();
        }
    }
    // The fourth layer is not looked at, so effects there do not count as the skill still running.
    static bool IsOver() {
        return EffectLayerList::firstLayer.IsEmpty() && EffectLayerList::secondLayer.IsEmpty() &&
               EffectLayerList::thirdLayer.IsEmpty();
    }

    const Ref<Character> caster = Make<Character>();
};

TEST_F(SpecialSkillTest, LastsAsLongAsTheServerSays) {
    for (int skill : {24, 25, 26}) {
        SpecialSkillEffects::ShowCharging(skill, *caster, 0, 1000);
        // Sixty steps are 960 ms, just short of the 1000; five more make 1040.
        Play(60);
        EXPECT_FALSE(IsOver()) << skill;
        Play(5);
        EXPECT_TRUE(IsOver()) << skill;
        SpecialSkillRelease release;
        release.durationMillis = 4000;
        release.aimX = 300;
        SpecialSkillEffects::ShowRelease(skill, *caster, release);
        // This is 3840 ms of the 4000. The 200 steps after it leave ample time for the effects to
        // fade.
        Play(240);
        EXPECT_FALSE(IsOver()) << skill;
        Play(200);
        EXPECT_TRUE(IsOver()) << skill;
    }
}

// Whatever ends it: its time, or another map. A target may leave meanwhile.
TEST_F(SpecialSkillTest, LetsGoOfWhomItCaptured) {
    for (const bool isCutShort : {false, true}) {
        const auto victim = Make<Character>();
        const auto monster = Make<Monster>();
        auto leaving = Make<Monster>();
        SpecialSkillRelease release;
        release.durationMillis = 5000;
        // The null entry must be tolerated like a target that has already left.
        release.targets = {victim, monster, leaving, nullptr};
        SpecialSkillEffects::ShowRelease(26, *caster, release);
        // The list would otherwise keep the leaving monster alive after the test drops its own
        // reference.
        release.targets.clear();
        Play(30);
        EXPECT_TRUE(victim->conditions->isStunnedPose);
        EXPECT_TRUE(monster->pinned);
        leaving = nullptr;
        // By now 130 steps or 2080 ms have passed, and the captured targets have gone from being
        // held to being hidden.
        Play(100);
        EXPECT_TRUE(victim->isHiddenByEffect);
        EXPECT_TRUE(monster->hidden);
        isCutShort ? World::ClearWorldLists() : Play(300);
        // Clearing the world must empty the layers at once. When the time simply runs out, only
        // the targets are checked.
        EXPECT_TRUE(IsOver() || !isCutShort);
        EXPECT_FALSE(victim->isHiddenByEffect || victim->conditions->isStunnedPose);
        EXPECT_FALSE(monster->hidden || monster->pinned);
    }
}

}  // namespace
