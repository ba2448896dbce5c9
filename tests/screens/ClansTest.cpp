#include <gtest/gtest.h>

#include "screens/ClanMessage.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"

namespace {

Ref<ClanMessage> Message(int id, int received = 0, int requested = 0) {
    auto message = Make<ClanMessage>();
    message->id = id;
    message->received = received;
    message->requested = requested;
    return message;
}

std::vector<int> Ids() {
    std::vector<int> ids;
    for (const Ref<ClanMessage> &message : ClanMessage::board) ids.push_back(message->id);
    return ids;
}

TEST(ClanMessage, StandsOnTheBoardOnceAndLeavesWhenComplete) {
    for (auto &message : {Message(1), Message(2, 5, 5), Message(3), Message(4)})
        ClanMessage::File(message, -1, false);
    EXPECT_EQ(Ids(), (std::vector{1, 3, 4}));
    ClanMessage::File(Message(3), 7, false);
    EXPECT_EQ(Ids(), (std::vector{1, 3, 4}));
    ClanMessage::File(Message(4), -1, true);
    EXPECT_EQ(Ids(), (std::vector{4, 1, 3}));
    for (int id = 10; id < 28; ++id) ClanMessage::File(Message(id), 0, false);
    EXPECT_EQ(Ids().size(), 20u);
    EXPECT_EQ(Ids().front(), 27);
    EXPECT_EQ(Ids().back(), 1);
}

class ClansTest : public WorldTest {
protected:
    void Look(const std::string &name) {
        Step(20);
        SavePicture("clans-" + name, Painted(1152, 660, PaintAll));
    }
};

TEST_F(ClansTest, AreFoundedLedAndLeft) {
    Enter(0, {300, 200});
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Hội");
    Await("Danh sách bang");
    Look("found");
    Tap("Lập");
    Await("Nhập tên bang cần tạo");
    Step();
    Type("Bạn Nhỏ");
    PressKey(-5);
    Await("Chọn biểu tượng bang");
    Look("emblems");
    Tap("Chọn");
    Await("Bạn Nhỏ");
    Look("board");
}

}  // namespace
