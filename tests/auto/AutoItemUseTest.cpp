#include <gtest/gtest.h>

#include "actors/Character.h"
#include "auto/AutoItemPanel.h"
#include "auto/AutoItemUse.h"
#include "core/RecordStore.h"
#include "practice/server/Answers.h"
#include "screens/hud/BuffTimer.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"

namespace {

constexpr int cake = 381, tea = 382, peach = 22;

class AutoItemUseTest : public WorldTest {
protected:
    practice::Player &EnterWith(const practice::Bag &things) {
        practice::Player &hero = Enter(village, {300, 200});
        std::ranges::copy(things, hero.bag.begin());
        hero.TellBag();
        Step(5);
        return hero;
    }
};

TEST_F(AutoItemUseTest, UsesACharmAgainWhenItEnds) {
    practice::Player &hero = EnterWith({{.kind = cake, .quantity = 3}});
    AutoItemUse::Choose(cake);
    AutoItemUse::TurnOn(true);
    delay = 2500;  // it isn't used twice while the server is silent
    Step(20 * 60);
    EXPECT_EQ(hero.bag[0].quantity, 2);
    Step(40 * 60);
    EXPECT_EQ(hero.bag[0].quantity, 1);
    Await("Đã hết item auto");
    EXPECT_FALSE(AutoItemUse::isOn);
}

// There is no effect to wait for: it isn't eaten up within seconds.
TEST_F(AutoItemUseTest, SavesWhatHasNoEffectToCount) {
    practice::Player &hero = EnterWith({{.kind = peach, .quantity = 50}});
    AutoItemUse::Choose(peach);
    AutoItemUse::TurnOn(true);
    Step(120 * 60);
    EXPECT_GT(hero.bag[0].quantity, 44);
}

TEST_F(AutoItemUseTest, KeepsTheChoice) {
    RecordStore::SaveString("autoItemSel", "381,x,1150,381");
    AutoItemUse::Load();
    EXPECT_EQ(AutoItemUse::Chosen(), (Array<int>{381, 1150}));
    for (int kind = 1; AutoItemUse::Chosen().Size() < AutoItemUse::most; ++kind) AutoItemUse::Choose(kind);
    EXPECT_FALSE(AutoItemUse::Choose(tea));
    AutoItemUse::Drop(381);
    EXPECT_TRUE(AutoItemUse::Choose(tea));
    EXPECT_TRUE(RecordStore::LoadString("autoItemSel")->starts_with("1150,1,2,"));
}

TEST_F(AutoItemUseTest, PanelOffersWhatIsThere) {
    EnterWith({{.kind = cake, .quantity = 3}, {.kind = tea}});
    AutoItemPanel::Open();
    Tap("Chọn Hết");
    EXPECT_EQ(AutoItemUse::Chosen(), (Array<int>{cake, tea}));
    Tap("Trà sen");
    Tap("AUTO: TẮT");
    Await("AUTO: BẬT");
    EXPECT_EQ(AutoItemUse::Chosen(), Array<int>{cake});
    Tap("Kẹo gừng");
    Await("Hành trang không có item này");
    Tap("Reset");
    EXPECT_TRUE(AutoItemUse::Chosen().empty());
}

}  // namespace
