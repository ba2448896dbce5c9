#include <gtest/gtest.h>

#include "practice/server/Answers.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/WorldTest.h"

namespace {

TEST_F(WorldTest, DiscipleIsSeenAndObeys) {
    practice::Player &hero = Enter(0, {400, 200});
    practice::TakeDisciple(world, hero);
    hero.disciple->name = "Bông";
    Step(30);
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Chức");
    Tap("Đệ tử");
    Await("Tử");
    Tap("Thông");
    Tap("HP gốc: 200");
    Tap("-1.200");
    Await("HP gốc: 220");
    Await("Tiềm năng: 18.800");
    Tap("Trạng");
    Tap("Tấn công");
    AwaitRequest("tells its disciple: 2");
    Await("Trạng thái: Tấn công");
}

}  // namespace
