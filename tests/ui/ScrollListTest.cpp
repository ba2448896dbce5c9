/*
 * Drives a scrolling list with a made-up finger and checks which row a tap names, how far drags
 * move the rows and how flings end. Touch and LetGo change the static Pointer and then run one
 * step, in which the list first reads the finger and then moves. The last fixture goes through
 * TakeTap instead, with rows that change between press and release, and a clock that the tests
 * push forward by hand.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "core/GameTime.h"
#include "ui/Pointer.h"
#include "ui/ScrollList.h"

namespace {

// A finger on a list of ten rows, 20 pixels each, in a view of 100.
struct ScrollListTest : testing::Test {
    ScrollListTest() { list.SetUp(10, 20, 0, 50, 100, 100, true, 1); }

    SmallRecord Touch(int y) {
        // The first call puts the finger down; later ones drag it until LetGo.
        Pointer::isDown ? Pointer::Drag(10, y) : Pointer::Press(10, y);
        return Step();
    }
    SmallRecord LetGo() {
        Pointer::Release(Pointer::x, Pointer::y);
        return Step();
    }
    SmallRecord Step() {
        auto result = list.UpdateTouch();
        list.Update();
        return result;
    }

    ScrollList list;
};

TEST_F(ScrollListTest, TellsTapsFromDrags) {
    // 19 pixels of movement still make a tap, 20 a drag. The row is the one under the end of the
    // touch: (119 - 50) / 20 = 3, though it began on row 2.
    constexpr struct {
        int x, y;
        bool tapped;
    } cases[] = {{10, 119, true}, {10, 120, false}, {90, 100, false}};
    for (auto [x, y, tapped] : cases) {
        SCOPED_TRACE(testing::Message() << x << ", " << y);
        Touch(100);
        Pointer::x = x;
        Pointer::y = y;
        auto result = LetGo();
        EXPECT_EQ(result.tapped, tapped);
        EXPECT_EQ(result.index, tapped ? 3 : -1);
        EXPECT_FALSE(Pointer::isUp);
        for (int i = 0; i < 30; ++i) Step();  // a fling runs out
        list.targetY = list.shownY = 0;
    }
}

TEST_F(ScrollListTest, SeesATapThatIsOverWithinOneStep) {
    // The list begins at y 50: 75 lies on row (75 - 50) / 20 = 1, and 40 above the list.
    for (auto [y, row] : {std::pair{75, 1}, {40, -1}}) {
        Pointer::Press(10, y);
        Pointer::Release(10, y);
        const SmallRecord result = Step();
        EXPECT_EQ(result.tapped, row != -1) << y;
        if (result.tapped) {
            EXPECT_EQ(result.index, row);
        }
    }
}

TEST_F(ScrollListTest, LeavesAloneWhatBeganElsewhere) {
    Touch(40);
    Touch(75);
    EXPECT_FALSE(LetGo().tapped);
}

TEST_F(ScrollListTest, ForgetsAFingerThatWasLetGoElsewhere) {
    Touch(100);
    Pointer::Release(10, 100);
    Pointer::isUp = false;  // whatever opened over the list has used it
    Step();
    Touch(140);
    // Taken as a drag from 100, this touch would have moved the list.
    EXPECT_EQ(list.shownY, 0);
    EXPECT_TRUE(LetGo().tapped);
}

TEST_F(ScrollListTest, SelectsAfterALongPress) {
    // Six steps don't select yet; the seventh does, while the finger is still down.
    for (int i = 0; i < 6; ++i) EXPECT_EQ(Touch(75).index, -1);
    EXPECT_EQ(Touch(75).index, 1);
    EXPECT_TRUE(LetGo().tapped);
}

TEST_F(ScrollListTest, FlingsAndStopsUnderAFinger) {
    Touch(140);
    Touch(130);
    Touch(120);
    Touch(100);
    EXPECT_EQ(list.targetY, 40);
    LetGo();
    int start = list.targetY;
    Step();
    EXPECT_EQ(list.targetY, start + 9);

    Touch(100);
    EXPECT_FALSE(LetGo().tapped);  // it only stopped the fling
    int rest = list.targetY;
    Step();
    EXPECT_EQ(list.targetY, rest);
}

// The finger stays where it is for all steps of a picture.
TEST_F(ScrollListTest, FlingsHoweverManyStepsAPictureTakes) {
    for (const int y : {140, 120, 100})
        for (int step = 0; step < 3; ++step) Touch(y);
    // The finger has rested for two steps by now, so the speed can't come from the last step
    // alone.
    LetGo();
    const int start = list.targetY;
    Step();
    EXPECT_GT(list.targetY, start);
}

TEST_F(ScrollListTest, GivesWayAtItsEndsAndComesBack) {
    Touch(100);
    Touch(120);
    EXPECT_EQ(list.targetY, 0);
    Touch(140);
    // 20 whole and half of the next 20: 20 + 10 = 30.
    EXPECT_EQ(list.shownY, -30);  // the first pull counts whole
    for (int shortPull : {0, 15}) {
        if (shortPull > 0) {
            Touch(100);
            Touch(100 + shortPull);
            EXPECT_EQ(list.shownY, -shortPull);
        }
        LetGo();
        for (int i = 0; i < 40; ++i) Step();
        EXPECT_EQ(list.shownY, 0) << shortPull;
    }
}

// Servers tell lists anew when they like.
struct ToldListTest : ScrollListTest {
    // The row that was tapped, by what it is about; 0: none.
    int Step(int millis = 20) {
        GameTime::now += millis;
        // Row i spans 20 pixels from 50 + 20 * i, so y = 75 is on row 1 while the list is at the
        // top.
        const int row = list.TakeTap({rows.Size(), [this](int i) { return rows[i]; },
                                      [this](int i) {
                                          return Box{0, 50 + 20 * i - list.shownY, 100, 20};
                                      }});
        return row == -1 ? 0 : rows[row];
    }
    int LetGo() {
        Pointer::Release(x, y);
        return Step();
    }

    static constexpr int x = 10, y = 75;  // on the second row
    Array<int> rows{1, 2, 3, 4};
};

TEST_F(ToldListTest, ATapMeansWhatLayThereWhenTheFingerCameDown) {
    const Array<int> before = rows;
    // In the first case the finger comes down on 2; then 3 moves into its place, so this tap means
    // 2 and a later one 3.
    const struct {
        const char *change;
        Array<int> rows;
        int whenDown, later;
    } cases[] = {{"one less above it", {2, 3, 4}, 2, 3},
                 {"one more above it", {9, 1, 2, 3, 4}, 2, 1},
                 {"another order", {4, 3, 2, 1}, 2, 3},
                 {"it is gone", {1, 3, 4}, 0, 3}};
    for (const auto &[change, told, whenDown, later] : cases) {
        SCOPED_TRACE(change);
        rows = before;
        Step();
        Step(1000);
        Pointer::Press(x, y);
        Step();
        rows = told;
        Step();
        EXPECT_EQ(LetGo(), whenDown);
        Pointer::Press(x, y);
        Step();
        EXPECT_EQ(LetGo(), 0) << "nobody has seen yet what lies there now";
        Step(1000);
        Pointer::Press(x, y);
        Step();
        EXPECT_EQ(LetGo(), later);
    }
}

TEST_F(ToldListTest, TakesTapsThoughItNeverStopsChanging) {
    for (const int pause : {100, 300, 1000}) {
        int taken = 0;
        for (int i = 0; i < 100; ++i) {
            std::ranges::rotate(rows, rows.begin() + 1);
            Step();
            // A pause of 100 gives 14, 28, 42 and so on up to 100 ms, so changes come at no steady
            // beat.
            Step(pause * (1 + i % 7) / 7);  // sooner or later
            Pointer::Press(x, y);
            Step();
            taken += LetGo() != 0;
        }
        EXPECT_GT(taken, 40) << pause;
    }
}

TEST(ScrollList, TakesNothingForAnswer) {
    ScrollList list;
    list.SetUp(25, 40, 0, 0, 120, 200, true, 3);
    // 25 entries, three to a row, need 9 rows: 9 * 40 - 200 = 160.
    EXPECT_EQ(list.maxY, 160);
    // Rows without height and columns must not lead to a division by zero.
    list.SetUp(5, 0, 0, 0, 100, 100, true, 0);
    Pointer::Press(10, 10);
    list.UpdateTouch();
    Pointer::isDown = false;
    Pointer::isUp = true;
    EXPECT_EQ(list.UpdateTouch().index, 0);
}

}  // namespace
