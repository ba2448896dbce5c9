/*
 * Checks how far an arrow flies in a step and when it ends. Shoot places the monster and hangs a
 * new arrow on the shooter's attack; an arrow that ends is taken from there, which is what the
 * tests look for.
 */
#include <gtest/gtest.h>

#include "actors/Arrow.h"
#include "actors/ArrowTemplate.h"
#include "actors/Character.h"
#include "actors/CharacterAttack.h"
#include "actors/Monster.h"

namespace {

struct ArrowTest : testing::Test {
    // A shot from (500, 500) at a monster that stands so far away.
    ArrowTest() {
        monster->width = monster->height = 40;
        shooter->focusMonster = monster;
    }
    Ref<Arrow> Shoot(int dx, int dy) {
        monster->x = 500 + dx;
        monster->y = 510 + dy;  // it is aimed at above its feet
        shooter->attack->arrow = Make<Arrow>(shooter, Make<ArrowTemplate>());
        shooter->attack->arrow->x = shooter->attack->arrow->y = 500;
        return shooter->attack->arrow;
    }

    Ref<Character> shooter = Make<Character>();
    Ref<Monster> monster = Make<Monster>();
};

TEST_F(ArrowTest, FliesAndArrives) {
    struct {
        int dx, dy, x, y;
        bool arrives;
    } cases[] = {{200, 0, 550, 500, false},
                 {-200, 0, 400, 500, false},
                 {3, -3, 503, 497, true},
                 {12, 0, 506, 500, true}};
    for (auto &c : cases) {
        // This reference keeps the arrow alive after the attack has let go of it, so its place can
        // still be read.
        auto arrow = Shoot(c.dx, c.dy);
        arrow->Update();
        EXPECT_EQ(std::pair(arrow->x, arrow->y), std::pair(c.x, c.y)) << c.dx;
        EXPECT_EQ(!shooter->attack->arrow, c.arrives) << c.dx;
    }
}

TEST_F(ArrowTest, EndsWithoutATargetOrAfterTenSteps) {
    // Too far to arrive, so only the tenth step can end it.
    auto arrow = Shoot(100000, 0);
    for (int step = 0; step < 9; ++step) arrow->Update();
    EXPECT_TRUE(shooter->attack->arrow);
    arrow->Update();
    EXPECT_FALSE(shooter->attack->arrow);

    arrow = Shoot(200, 0);
    // The test counts on this being the last reference that keeps the monster alive.
    monster = nullptr;
    arrow->Update();
    EXPECT_FALSE(shooter->attack->arrow);
}

}  // namespace
