#include "actors/Character.h"
#include "actors/CharacterAttack.h"
#include "actors/Monster.h"
#include "actors/effects/ActorEffect.h"
#include "actors/effects/AttachedEffect.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Figures.h"

namespace {

struct ActorEffectTest : CanvasTest {
    ActorEffectTest() {
        LoadFigures();
        target->x = 200;
        target->hp = target->maxHp = 100;
        target->mp = target->maxMp = 50;
    }
    static void Play() {
        for (int step = 0; step < 100; ++step) SpriteEffectBase::UpdateAll();
    }
    const Ref<Character> target = Make<Character>();
};

TEST_F(ActorEffectTest, HurtsItsTargetOnceUnlessItIsHarmless) {
    const struct {
        double damage, mpDamage, hp, mp;
    } shots[] = {{30, 5, 70, 45},
                 {30, ActorEffect::harmless, 70, 45},
                 {30, ActorEffect::energy, 70, 45},
                 {80, 0, 0, 45}};
    for (const int dart : {0, 9999}) {  // the second is there at once
        target->hp = 100;
        target->mp = 50;
        for (const auto &shot : shots) {
            ActorEffect::Start(0, 0, shot.damage, shot.mpDamage, target, dart);
            Play();
            EXPECT_EQ(std::pair(target->hp, target->mp), std::pair(shot.hp, shot.mp)) << shot.mpDamage;
            EXPECT_TRUE(SpriteEffectBase::mapEffects.IsEmpty());
        }
    }
}

// Otherwise the player could never strike again.
TEST_F(ActorEffectTest, EndsTheAttackWhenItsTargetIsGone) {
    const auto shooter = Make<Character>();
    auto monster = Make<Monster>();
    monster->x = 2000;
    shooter->focusMonster = monster;
    const auto shot = shooter->attack->attachedEffect = Make<AttachedEffect>(shooter, 0, nullptr, 0, 0);
    shot->Update();
    EXPECT_TRUE(shooter->attack->attachedEffect);
    monster = nullptr;
    shot->Update();
    EXPECT_FALSE(shooter->attack->attachedEffect);
}

}  // namespace
