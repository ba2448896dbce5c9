/*
 * Takes monsters through being hurt, attacking and dying, and checks the percentage shown on their
 * bar. The fixture fills the shared template table, from which a monster's kind picks its entry,
 * and the tests advance the shared step counter together with the monster.
 */
#include <gtest/gtest.h>

#include "actors/Monster.h"
#include "actors/MonsterTemplate.h"
#include "actors/effects/EffectTemplate.h"
#include "core/GameTime.h"
#include "gfx/Image.h"
#include "host/Texture.h"
#include "tests/support/CanvasTest.h"

namespace {

struct MonsterTest : CanvasTest {
    // One kind of each arrangement of pictures.
    static constexpr int kinds[] = {0, 58, 73, 76};

    MonsterTest() {
        // The table needs 77 entries because the highest kind used is 76.
        Monster::templates = Array<Ref<MonsterTemplate>>(77);
        for (int i = 0; i < Monster::templates.Size(); ++i) {
            Monster::templates[i] = Make<MonsterTemplate>();
            Monster::templates[i]->templateId = i;
            Monster::templates[i]->hp = 500;
        }
        // Only the kinds that the tests create are given frame data, with a blank 4 x 4 picture.
        for (int kind : kinds) {
            Monster::templates[kind]->frameData = Make<EffectTemplate>();
            Monster::templates[kind]->frameData->image =
                Image::FromTexture(host::Texture::FromPixels(host::Pixels::Blank(4, 4)));
        }
    }

    static Ref<Monster> Create(int kind, double hp = 100, double maxHp = 100) {
        return Make<Monster>(Monster::Record{
            .templateId = kind, .hp = hp, .maxHp = maxHp, .x = 300, .y = 200, .state = Monster::Standing});
    }

    static void Update(Monster &monster, int steps) {
        for (; steps > 0; --steps) {
            ++GameTime::stepCount;
            monster.Update();
        }
    }
};

TEST_F(MonsterTest, BarShowsThePercentOfItsHp) {
    struct {
        double hp, maxHp;
        // Hp above the maximum is capped at 100, and a maximum of 0 gives 0. The 29 guards against
        // dividing first: 0.29 * 100 is slightly below 29 in a double and would be cut to 28.
        int percent;
    } cases[] = {{100, 100, 100}, {29, 100, 29}, {0, 100, 0}, {200, 100, 100}, {5, 0, 0}};
    for (auto &c : cases)
        EXPECT_EQ(Create(0, c.hp, c.maxHp)->hpPercent, c.percent) << c.hp << " of " << c.maxHp;
}

TEST_F(MonsterTest, RecoversFromAHitAndIsGoneAfterDying) {
    for (int kind : kinds) {
        const auto monster = Create(kind);
        monster->StartHurt();
        EXPECT_EQ(monster->state, Monster::Hurt) << kind;
        Update(*monster, 12);
        EXPECT_NE(monster->state, Monster::Hurt) << kind;

        monster->StartDying();
        Update(*monster, 60);
        EXPECT_EQ(monster->state, Monster::Gone) << kind;
        EXPECT_EQ(std::pair(monster->x, monster->y), std::pair(0, 0)) << kind;
        monster->StartHurt();                  // by a late arrow
        monster->AttackMonster(Create(kind));  // told of late
        // Gone is final, so neither call above may bring the monster back.
        EXPECT_EQ(monster->state, Monster::Gone) << kind;
    }
}

TEST_F(MonsterTest, IsNotHurtWhileItAttacks) {
    const auto monster = Create(0);
    monster->AttackMonster(Create(0));
    // An attack under way takes precedence: the hit must not replace its state.
    monster->StartHurt();
    EXPECT_EQ(monster->state, Monster::Attacking);
}

}  // namespace
