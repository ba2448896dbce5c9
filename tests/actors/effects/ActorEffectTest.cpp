/*
 * Checks that a shot delivers the damage waiting on its target exactly once, and that an attack
 * ends when its target disappears. The damage is first left with the target, then a shot from the
 * same striker is started, and the updates of the shared effect list bring it home.
 */
#include "actors/Blow.h"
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
    }
    static void Play() {
        for (int step = 0; step < 100; ++step) SpriteEffectBase::UpdateAll();
    }
    const Ref<Character> target = Make<Character>();
};

TEST_F(ActorEffectTest, CarriesTheBlowOfItsShooter) {
    const auto shooter = Make<Character>();
    for (const int dart : {0, 9999}) {  // the second is there at once
        target->hp = 100;
        target->AwaitBlow({.striker = shooter, .damage = 30});
        for (int shot = 0; shot < 2; ++shot) {  // the second one has nothing to carry
            ActorEffect::Start(0, 0, shooter, target, dart);
            // Starting the shot does not take the hp yet, even for the dart that arrives at once;
            // that happens during the updates. The second shot finds 70 and must leave it so.
            EXPECT_EQ(target->hp, shot == 0 ? 100 : 70);
            Play();
            EXPECT_EQ(target->hp, 70);
            EXPECT_TRUE(SpriteEffectBase::mapEffects.IsEmpty());
        }
    }
}

// Otherwise the player could never strike again.
TEST_F(ActorEffectTest, EndsTheAttackWhenItsTargetIsGone) {
    const auto shooter = Make<Character>();
    auto monster = Make<Monster>();
    // The monster stands far away so that the first update cannot complete the shot.
    monster->x = 2000;
    shooter->focusMonster = monster;
    const auto shot = shooter->attack->attachedEffect = Make<AttachedEffect>(shooter, 0, nullptr, 0, 0);
    shot->Update();
    EXPECT_TRUE(shooter->attack->attachedEffect);
    // Gives up the test's own reference. The shooter's focus must not keep the monster alive, so
    // the next update finds no target.
    monster = nullptr;
    shot->Update();
    EXPECT_FALSE(shooter->attack->attachedEffect);
}

}  // namespace
