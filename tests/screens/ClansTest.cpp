/*
 * Checks how the shared board of clan messages orders and drops its entries, then plays the life
 * of a clan through the panel: founding, ranks, an heir, joining and leaving. The board's test
 * files messages directly. The others run in a world with a server, where a test taps or types and
 * then waits for a text or for the server's state before it goes on. What a second player does is
 * put straight to the server's handlers.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Clan.h"
#include "screens/ClanMessage.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"

namespace {

// Both counts are 0 by default. Such a message asks for nothing and stays on the board, although 0
// of 0 could pass for complete.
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
    // Position -1 appends, so the ids stand as they were filed. Message 2 has 5 of 5 and is gone.
    EXPECT_EQ(Ids(), (std::vector{1, 3, 4}));
    // An id that is on the board already keeps its place; the position 7, beyond the end, does no
    // harm.
    ClanMessage::File(Message(3), 7, false);
    EXPECT_EQ(Ids(), (std::vector{1, 3, 4}));
    // The last argument brings a message that is already there to the front.
    ClanMessage::File(Message(4), -1, true);
    EXPECT_EQ(Ids(), (std::vector{4, 1, 3}));
    // Eighteen more at the front make 21, but the board holds 20. So the last, 3, falls off and 1
    // becomes the last.
    for (int id = 10; id < 28; ++id) ClanMessage::File(Message(id), 0, false);
    EXPECT_EQ(Ids().size(), 20u);
    EXPECT_EQ(Ids().front(), 27);
    EXPECT_EQ(Ids().back(), 1);
}

class ClansTest : public WorldTest {
protected:
    // Steps on first, so that the picture shows the panel at rest.
    void Look(const std::string &name) {
        Step(20);
        SavePicture("clans-" + name, Painted(1152, 660, PaintAll));
    }
};

TEST_F(ClansTest, AreFoundedAndLed) {
    Enter(village, {300, 200});
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Hội");
    Await("Danh sách bang");
    for (int key : {KeyCode::Down, KeyCode::Right, KeyCode::Enter}) PressKey(key);
    Await("Nhập tên bang cần tạo");
    Step();
    Type("Bạn Nhỏ");
    PressKey(KeyCode::Enter);
    Await("Biểu tượng 2");
    Look("emblems");
    Tap("Biểu tượng 2");
    Tap("Chọn");
    Await("1 thành viên là bạn.");
    Look("board");
    Tap("Thành");
    Tap("Khẩu");
    Await("Nhập khẩu hiệu bang");
    Step();
    Type("Cùng đi săn ốc");
    PressKey(KeyCode::Enter);
    Await("Cùng đi săn ốc");
    Look("members");
    Tap("Sóc Nâu");
    Await("Bang chủ");
    Look("member");
}

TEST_F(ClansTest, ShowWhoLeadsThemNow) {
    practice::Player &hero = Enter(village, {300, 200});
    const auto people = world.People();
    // The first star follows the iterator, the second the pointer in the list, so this refers to
    // the person in the world. The name must exist there, as the result isn't checked.
    const practice::Person &friendly = **std::ranges::find(people, "Minh Anh", &practice::Person::name);
    constexpr int id = 77;
    world.clans.push_back({.id = id, .name = "Bạn Nhỏ", .emblem = 1});
    world.clans.back().members = {{hero.id, practice::Clan::Leader}, {friendly.id, practice::Clan::Ordinary}};
    hero.clan = id;
    // The clan was written straight into the server's world, so the client has to be told of it.
    practice::TellClan(world, hero);
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Hội");
    Tap("Thành");
    Await("Bang chủ: Sóc Nâu");
    Tap("Minh Anh");
    Tap("phó bang");
    // Waits for the server's own rank, since the next choice on the same member builds on it.
    StepUntil([&] { return world.clans.back().members.back().rank == practice::Clan::Deputy; });
    Tap("Minh Anh");
    Tap("chủ bang");
    Tap("Có");
    Await("Bang chủ: Minh Anh");
}

TEST_F(ClansTest, FollowWhoeverComesAfterTheirFounder) {
    practice::Player &hero = Enter(village, {700, 300});
    auto &account = world.accounts["ban"];
    // The account owns this second player, who has no client of their own; everything they do goes
    // through ask.
    account.characters.push_back(std::make_unique<practice::Player>(world.NewId(), "Bạn Hiền", 1, 29));
    practice::Player &friendly = *account.characters[0];
    friendly.at = hero.at;
    friendly.at.x += 60;
    hero.zone->Enter(friendly);
    constexpr int id = 77, joins = 2, accepts = 1;
    world.clans.push_back({.id = id, .name = "Bạn Nhỏ", .emblem = 2});
    // Packs the payload into bytes and hands them to a server's handler, as if the player had sent
    // them.
    const auto ask = [&](auto answer, practice::Player &player, const practice::Payload &payload) {
        MessageReader reader(payload.GetBytes());
        answer(world, player, reader);
    };
    // The order matters: friendly joins first and leads, hero comes second and is the heir.
    ask(practice::InviteToClan, friendly, practice::Payload().Byte(accepts).Int(id));
    ask(practice::InviteToClan, hero, practice::Payload().Byte(accepts).Int(id));
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Hội");
    // Filled up while still in the clan. If the whole is smaller without the clan, the hp must
    // come down with it.
    friendly.hp = friendly.Whole().hp;
    ask(practice::LeaveClan, friendly, {});
    EXPECT_EQ(friendly.hp, friendly.Whole().hp);
    ask(practice::WriteToClan, friendly, practice::Payload().Byte(joins).Int(id));
    // The button to accept is offered to hero, who can only have it by leading now.
    Await("Nhận");
    Step(60);
    Look("heir");
    Tap("Nhận");
    StepUntil([&] { return friendly.clan == id; });
    Step(30);
    EXPECT_FALSE(Shows("Nhận"));
    GamePanel::instance->Close();
    Look("emblems-worn");
    hero.zone->Leave(friendly);
}

TEST_F(ClansTest, TakeNewMembersWhoTalk) {
    Enter(village, {300, 200});
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Hội");
    const auto search = [&](const std::string &name) {
        Tap("Tìm");
        Await("Nhập tên bang");
        Step();
        Type(name);
        PressKey(KeyCode::Enter);
    };
    // A name that nobody bears empties the list, an empty one brings all back, and one without
    // accents or capitals still finds its clan.
    search("không có");
    StepUntil([] { return !Shows("Hội Trăng Tròn"); });
    search("");
    Await("Hội Trăng Tròn");
    search("trang tron");
    Tap("Hội Trăng Tròn");
    Await("Xem thành");
    Look("other");
    Tap("Xem thành");
    Await("Thành viên Hội Trăng Tròn");
    Look("others");
    Tap("Thành viên Hội Trăng Tròn");
    Await("Bạn có muốn xin vào bang Hội Trăng Tròn");
    Tap("Có");
    Await("đậu");
    Look("joined");
    Tap("Chat");
    Await("OK");
    Step();
    Type("Chào cả nhà");
    PressKey(KeyCode::Enter);
    Await("Chào cả nhà");
    Step(60);  // taps rest while the line comes to the board
    Tap("đậu");
    Await("Xin đậu (5/5)");
    Look("lines");
    Tap("Chào cả nhà");
    Await("Đóng");
    Look("line");
    Tap("Đóng");
    Step(30);
    // Leaving leads back to the list of clans, where the same clan can be asked again.
    Tap("Thành");
    Tap("Rời");
    Tap("Có");
    Await("Danh sách bang");
    Tap("Hội Trăng Tròn");
    Await("Xin vào");
}

}  // namespace
