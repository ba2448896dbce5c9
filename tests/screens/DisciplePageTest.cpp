/*
 * Plays the disciple page from both ends: the server's records are set by hand, the panel is
 * worked by taps, and the text on screen and the requests that arrive are compared. The first test
 * goes from stats to orders, the second sends a hand-made answer with skills that the client can't
 * look up.
 */
#include <gtest/gtest.h>

#include "practice/server/Answers.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/WorldTest.h"

namespace {

using DisciplePageTest = WorldTest;

TEST_F(DisciplePageTest, DiscipleIsSeenAndObeys) {
    practice::Player &hero = Enter(village, {400, 200});
    practice::TakeDisciple(world, hero);
    hero.disciple->name = "Bông";
    hero.disciple->own.mp = hero.disciple->mp = 70;
    Step(30);
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Chức");
    Tap("Đệ tử");
    Await("Tử");
    Tap("Thông");
    Await("KI gốc: 70");
    Await("HP: 230/230");
    Await("MP: 70/70");
    // Both values are needed: own.mp is read back as "KI gốc: 70", mp as the current part of "MP:
    // 70/70".
    Tap("HP gốc: 200");
    Tap("-1.200");
    Await("HP gốc: 220");
    // The raise from 200 to 220 cost 1.200, so 20.000 before it becomes 18.800.
    Await("Tiềm năng: 18.800");
    Tap("Trạng");
    Tap("Tấn công");
    AwaitRequest("tells its disciple: 2");
    Await("Trạng thái: Tấn công");
    delay = 400;
    practice::TellOfPupil(hero, *hero.disciple);  // what was so is still under way
    Tap("Về nhà");
    AwaitRequest("tells its disciple: 3");
    Step(30);
    EXPECT_TRUE(Shows("Trạng thái: Về nhà"));
}

TEST_F(DisciplePageTest, DiscipleWithAnUnknownSkillIsShown) {
    constexpr int disciple = -107, all = 2, unknown = 9999, notLearned = -1;
    practice::Player &hero = Enter(village, {400, 200});
    practice::Payload payload;
    payload.Byte(all).Short(0).Byte(0);
    for (int value = 0; value < 5; ++value) payload.Long(100);
    payload.Text("Bông").Text("").Long(0).Long(0).Byte(0).Short(0).Short(0).Byte(0).Short(0);
    payload.Byte(2).Short(unknown).Short(notLearned).Text("Học sau");
    hero.Tell(disciple, payload);
    Step(2);
    GamePanel::Open(GamePanel::Page::Disciple);
    Tap("Thông");
    Await("Học sau");
}

}  // namespace
