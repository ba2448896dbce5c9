#include <gtest/gtest.h>

#include "actors/Character.h"
#include "actors/items/Item.h"
#include "practice/server/Answers.h"
#include "screens/gamepanel/CombineAnimation.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"

namespace {

void Look(const std::string &name) {
    SavePicture(name, host::Painter::Screenshot());
}

TEST_F(WorldTest, SmithTriesAndTheThingsAreShown) {
    constexpr int shirt = 6, stone = 29, fire = -5, firstInBag = 10;
    practice::Player &hero = Enter(0, {400, 200});
    hero.bag[0] = {.kind = shirt, .quantity = 1};
    hero.bag[1] = {.kind = stone, .quantity = 2};
    hero.TellBag();
    practice::OpenSmithy(hero);
    Await("Nâng cấp");
    Step(60);
    Look("combine-empty");
    for (int slot : {0, 1}) {
        GamePanel::isSecondFocused = true;
        GamePanel::second->Select(firstInBag + slot);
        PressKey(fire);
        Tap("Sử dụng");
        Step(30);
    }
    Look("combine-chosen");
    GamePanel::isSecondFocused = false;
    GamePanel::instance->Select(2);
    PressKey(fire);
    while (!CombineAnimation::running) Step();
    for (int i = 0; i < 12; ++i) {
        Step(40);
        Look("combine-" + std::to_string(i));
    }
    while (CombineAnimation::running) Step();
    Step(30);
    Look("combine-after");
}

}  // namespace
