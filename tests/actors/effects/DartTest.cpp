/*
 * Flies darts at targets all around their start and checks that they arrive within a limited
 * number of steps.
 */
#include <gtest/gtest.h>

#include "actors/Templates.h"
#include "actors/effects/Dart.h"
#include "actors/effects/DartTemplate.h"

namespace {

struct DartTest : testing::Test {
    DartTest() {
        look->stepsPerTick = 2;
        look->startSpeed = 768;
        look->tail = {1, 2, 3};
        // The list has one entry, so kind 0 is the only known one; -1 and 1 lie just outside.
        Templates::dartTemplates = {look};
    }
    const Ref<DartTemplate> look = Make<DartTemplate>();
};

// It starts to the right and turns only so sharply.
TEST_F(DartTest, ReachesItsTargetWhereverThatIs) {
    for (int reach : {16, 20}) {
        for (int x = -400; x <= 400; x += 25) {
            for (int y = -200; y <= 200; y += 25) {
                Dart dart(0, 1000, 1000);
                int steps = 0;
                // The count is tested before the dart flies, so it gets at most 59 calls, and 60
                // means that it never arrived.
                while (++steps < 60 && !dart.Fly(1000 + x, 1000 + y, reach)) {
                }
                EXPECT_LT(steps, 60) << x << " " << y;
            }
        }
    }
}

TEST_F(DartTest, IsThereAtOnceWhenNobodyKnowsItsKind) {
    for (int kind : {-1, 1}) EXPECT_TRUE(Dart(kind, 0, 0).Fly(500, 0, 16));
}

}  // namespace
