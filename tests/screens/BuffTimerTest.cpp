#include <gtest/gtest.h>

#include "actors/Character.h"
#include "host/Clock.h"
#include "screens/BuffTimer.h"
#include "screens/ListRowPainter.h"

namespace {

std::string Shown(const Ref<BuffTimer> &timer) {
    return std::to_string(timer->minutes) + ":" + std::to_string(timer->seconds);
}

TEST(BuffTimer, CountsEverySecondAndLeaves) {
    host::Clock::Hold();
    auto timer = Make<BuffTimer>(3779, 61);
    Character::buffTimers.AddElement(timer);
    EXPECT_EQ(Shown(timer), "1:1");

    host::Clock::Advance(999);
    timer->Update();
    EXPECT_EQ(Shown(timer), "1:1");
    host::Clock::Advance(1);
    timer->Update();
    EXPECT_EQ(Shown(timer), "0:60");
    host::Clock::Advance(58'500);  // a stall
    timer->Update();
    EXPECT_EQ(Shown(timer), "0:2");
    host::Clock::Advance(500);
    timer->Update();
    EXPECT_TRUE(BuffTimer::HasPlayerBuff(3779));
    host::Clock::Advance(1'000);
    timer->Update();
    EXPECT_FALSE(BuffTimer::HasPlayerBuff(3779));
}

Ref<ListRowPainter> Row(int id, int received = 0, int requested = 0) {
    auto row = Make<ListRowPainter>();
    row->id = id;
    row->received = received;
    row->requested = requested;
    return row;
}

std::vector<int> Ids() {
    std::vector<int> ids;
    for (auto &row : ListRowPainter::rows) ids.push_back(row->id);
    return ids;
}

TEST(ListRowPainter, HoldsEachRowOnceAndDropsWhatIsComplete) {
    for (auto &row : {Row(1), Row(2, 5, 5), Row(3), Row(4)}) ListRowPainter::UpsertEntry(row, -1, false);
    EXPECT_EQ(Ids(), (std::vector{1, 3, 4}));
    ListRowPainter::UpsertEntry(Row(3), 7, false);
    EXPECT_EQ(Ids(), (std::vector{1, 3, 4}));
    ListRowPainter::UpsertEntry(Row(4), -1, true);
    EXPECT_EQ(Ids(), (std::vector{4, 1, 3}));
    for (int id = 10; id < 28; ++id) ListRowPainter::UpsertEntry(Row(id), 0, false);
    EXPECT_EQ(Ids().size(), 20u);
    EXPECT_EQ(Ids().front(), 27);
    EXPECT_EQ(Ids().back(), 1);
}

}  // namespace
