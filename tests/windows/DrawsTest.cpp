/*
 * Spends ten tickets on one spin of the wheel, waits until the prizes can be looked at, and checks
 * that none are left.
 */
#include <gtest/gtest.h>

#include "tests/support/WorldTest.h"
#include "windows/LuckyWheelTab.h"

namespace {

TEST_F(WorldTest, LuckyWheelSpinsAndGives) {
    practice::Player &hero = Enter(0, {400, 200});
    hero.tickets = 10;
    LuckyWheelTab::Open();
    AwaitRequest("the lucky wheel: 0");
    Step();
    Tap("Quay X10");
    Await("Đang quay...");
    Await("Bấm vào quà để xem chi tiết");
    EXPECT_EQ(hero.tickets, 0);
}

}  // namespace
