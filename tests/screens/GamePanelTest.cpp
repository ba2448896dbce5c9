/*
 * Works the game panel as a player would, with taps, keys and wheel, against a practice server
 * whose answers can be delayed or sent unasked. The recurring question is what happens when the
 * two cross: a list changes under a finger, an answer comes after the page was left, or the panel
 * closes while something is still to be asked. Steps let animations and messages run on before a
 * state is compared; Await is used where a text may take a while to appear. The last test needs no
 * world and checks a plain conversion of seconds to text.
 */
#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "app/MainCanvas.h"
#include "auto/BossSighting.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "practice/server/Answers.h"
#include "screens/InputPrompt.h"
#include "screens/gamepanel/BossPage.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/NoticePages.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "tests/support/WorldTest.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"

namespace {

// In the village, with the panel open.
class GamePanelTest : public WorldTest {
protected:
    GamePanelTest() {
        Step(30);
        GamePanel::Open(GamePanel::Page::Main);
    }

    // Initialised before the constructor's body runs, so the player is already in the village when
    // the panel is opened there.
    practice::Player &hero = Enter(village, {400, 200});
};

TEST_F(GamePanelTest, TaskGoesOnWhileItIsRead) {
    using What = practice::TaskStep::What;
    constexpr int snail = 1;
    hero.taskStep = 1;
    practice::TellTask(hero);
    Await("- Ra Đồi Hoa Cúc");
    practice::Advance(hero, What::Enter, meadow);
    Await("- Đánh bại 2 con ốc hoa (0/2)");
    // One snail of the two, so the count goes from 0/2 to 1/2 while the page stays open.
    practice::Advance(hero, What::Defeat, snail);
    Await("- Đánh bại 2 con ốc hoa (1/2)");
    Tap("Bản đồ");
    Await("Địa điểm nhiệm vụ:");
}

// Beside a chest the bag can be closed alone; the keys go on with what is left.
TEST_F(GamePanelTest, BagAtTheRightClosesAlone) {
    GamePanel::LoadImages();  // the cross is as large as its picture
    practice::OpenChest(hero);
    Step(60);
    ASSERT_TRUE(GamePanel::second);
    Tap(Screen::width - 14, 12);
    Step(60);
    EXPECT_FALSE(GamePanel::second);
    EXPECT_TRUE(GamePanel::instance->isShown);
    // With the bag gone the key must reach the panel that is left and close it.
    PressKey(KeyCode::RightSoft);
    Step(60);
    EXPECT_FALSE(GamePanel::instance->isShown);
}

TEST_F(GamePanelTest, TheMenuStandsWhereItWasWhenItsPageIsClosed) {
    constexpr int aWayDown = 5;
    GamePanel &panel = *GamePanel::instance;
    Tap("Chức");
    // Only the target is set; the steps that follow let the shown position catch up.
    panel.list.targetY = aWayDown;
    Step(60);
    ASSERT_EQ(panel.ScrollY(), aWayDown);
    // Opened from within the panel, so that closing leads back to the main page and its remembered
    // position. The settings themselves start at the top.
    panel.OpenPage(GamePanel::Page::Settings);
    Step(60);
    EXPECT_EQ(panel.ScrollY(), 0);
    panel.CloseOrBack();
    Step(60);
    EXPECT_EQ(panel.page, GamePanel::Page::Main);
    EXPECT_EQ(panel.ScrollY(), aWayDown);
}

// Whoever loses patience with a far server still sees what it sends.
TEST_F(GamePanelTest, KeysAreNotSavedUpForALateAnswer) {
    // The delay leaves the page waiting when the key is pressed. Were the key kept until the
    // answer came, it would close the list as soon as it appeared.
    delay = 1000;
    GamePanel::Open(GamePanel::Page::Account);
    Tap("Bạn bè");
    AwaitRequest("its friends");
    PressKey(KeyCode::RightSoft);
    Await("Không có bạn bè");
    Step(10);
    EXPECT_TRUE(Shows("Không có bạn bè"));
}

TEST_F(GamePanelTest, DetailsGoWithTheirMenuWhenThePlayerDies) {
    constexpr const char *details = "Đã đi qua bảy ngọn núi";
    practice::OpenShop(hero, 0);
    Tap("Áo da lữ khách");
    Await(details);
    // The player's health is emptied before the death is told, so that both sides agree on it.
    hero.hp = 0;
    practice::Die(hero);
    Step(60);
    EXPECT_FALSE(Shows(details));
}

TEST_F(GamePanelTest, MakesRoomForTheClansThatATaskBrings) {
    const GamePanel &panel = *GamePanel::instance;
    const Ref<TaskRecord> task = Player::Me()->task;
    task->taskId = 3;
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Chức");
    EXPECT_FALSE(Shows("Bang"));
    // The task changes while the page is open, and the tab must appear without the page being
    // opened again.
    task->taskId = 12;
    Await("Bang");
    // Five tabs side by side must still end within the list's width.
    EXPECT_LE(panel.tabBarX + 5 * panel.tabWidth, panel.listX + panel.listWidth);
}

TEST_F(GamePanelTest, StatsRiseAsFarAsPotentialLasts) {
    hero.potential = 20'000;
    hero.TellStats();
    Tap("Kỹ");
    Tap("HP gốc: 200");
    // Ten raises of 20 HP lead from 200 to 400 and cost 12.900, which leaves 7.100 of the 20.000.
    Await("-12.900");
    EXPECT_FALSE(Shows("2000 HP"));  // a hundred raises are too dear
    Tap("-12.900");
    Await("HP gốc: 400");
    EXPECT_EQ(hero.potential, 20'000 - 12'900);
}

TEST_F(GamePanelTest, RewardsAreTakenOnce) {
    hero.power = 5'000;
    const int rubies = hero.rubies;
    practice::ShowMerits(hero);
    Tap("Hoàn thành, thưởng 10 hồng ngọc");
    // The same row now says that the reward was taken. Tapping it again must give nothing, so the
    // total rises by 10 and not by 20.
    Tap("Đã nhận");
    Step(30);
    EXPECT_EQ(hero.rubies, rubies + 10);
}

// Others speak while a line is touched, and again before the tap has been seen.
TEST_F(GamePanelTest, TapIsForTheRowThatItBeganOnThoughTheListIsToldAnew) {
    constexpr int worldChat = 92, thirdSpoken = 2, x = 100;
    const auto speak = [&](const std::string &words) {
        hero.Tell(worldChat, practice::Payload()
                                 .Text("Hải Đăng")
                                 .Text(words)
                                 .Int(7)
                                 .Short(64)
                                 .Short(-1)
                                 .Short(2)
                                 .Short(0)
                                 .Short(1)
                                 .Byte(1)
                                 .Flag(false));
        Step(2);
    };
    for (const char *words : {"một", "hai", "ba"}) speak(words);
    GamePanel::Open(GamePanel::Page::Messages);
    Step(60);
    const GamePanel &panel = *GamePanel::instance;
    // The middle of the row with index 2, away from its edges.
    const int y = panel.listY + thirdSpoken * panel.rowHeight + panel.rowHeight / 2;
    Pointer::Press(x, y);
    Step();
    speak("bốn");
    Pointer::Release(x, y);
    Step();
    speak("năm");
    Await("Kết bạn");
    // New messages go in at the top, so the two that came after the press moved the touched row
    // from 2 to 4. A choice by position alone would have fallen on another message.
    EXPECT_EQ(panel.selectedRow, thirdSpoken + 2);
}

TEST_F(GamePanelTest, NoticeIsNewUntilItIsRead) {
    for (const char *title : {"Hội làng", "Mèo lạc"}) {
        // Checked before each reading: after the first title is read the second still counts as
        // new.
        EXPECT_TRUE(NoticesPage::HasNew());
        GamePanel::Open(GamePanel::Page::Notices);
        Tap(title);
        Step(30);
    }
    // The same notices are sent again; having been read, they must not become new a second time.
    practice::PutUpNotices(world, hero);  // they are known from now on
    Step(5);
    EXPECT_FALSE(NoticesPage::HasNew());
}

TEST_F(GamePanelTest, LongNoticeIsReadWithKeysAndWheel) {
    std::string text = "Đầu tiên là";
    // Long enough that its beginning and end can't be in view together, so each Await proves that
    // the text was scrolled.
    for (int i = 0; i < 200; ++i) text += " thông báo dài";
    NoticesPage::Show({{77, "Hội làng", text + " và hết"}});
    GamePanel::Open(GamePanel::Page::Notices);
    Tap("Hội làng");
    Await("Đầu tiên là");
    Keys::held[GameKey::Down] = true;
    Await("và hết");
    // Released before the wheel is turned, or the key would go on pulling the text down.
    Keys::held[GameKey::Down] = false;
    constexpr int awayFromPlayer = 100;
    // The wheel acts where the pointer hovers, so it is put where the last tap was, over the
    // panel.
    Pointer::hoverX = Pointer::x;
    Pointer::hoverY = Pointer::y;
    MainCanvas::Instance()->MouseWheel(awayFromPlayer);
    Await("Đầu tiên là");
}

TEST_F(GamePanelTest, ZoneIsEnteredWhenThePanelIsGone) {
    Tap("Chức");
    Tap("Đổi khu vực");
    Await("Chọn khu vực");
    Tap("200");
    AwaitRequest("changes to zone");
    EXPECT_EQ(hero.zoneNumber, 200);
    EXPECT_FALSE(GamePanel::instance->isShown);
    // The list arrives unasked by any page, and must not bring the panel back on its own.
    RequestService::SendRequestZoneList();  // the page wasn't asked for
    Step(30);
    EXPECT_FALSE(GamePanel::instance->isShown);
}

TEST_F(GamePanelTest, AsksNothingOnceItIsClosed) {
    constexpr int second = 60;
    // Pointers to member functions, so that both ways of closing go through the same steps.
    for (const auto &close : {&GamePanel::Close, &GamePanel::CloseOrBack}) {
        practice::OpenShop(hero, 0);
        Await("Áo chàm");
        Step(second);
        // The first item is chosen and its menu worked by key and tap up to the wish for a number.
        // The panel is closed before another step runs, so the prompt must not open afterwards.
        GamePanel::instance->Select(0);
        PressKey(KeyCode::Enter);
        Tap("Mua số");
        (*GamePanel::instance.*close)();  // as the server may do
        Step(second);
        EXPECT_FALSE(InputPrompt::Asking());
    }
}

TEST_F(GamePanelTest, TravelEndsAtTheChosenPlace) {
    PlayerPanel::Open();  // from there one takes a capsule
    // The list of places opens over the player's panel, and both must be gone on arrival.
    practice::OfferFlights(hero);
    Tap("Đồi Hoa Cúc");
    AwaitRequest("travels to place");
    Step(30);
    EXPECT_EQ(hero.place, meadow);
    EXPECT_FALSE(GamePanel::instance->isShown);
    EXPECT_FALSE(PlayerPanel::isShow);
}

TEST_F(GamePanelTest, DeadBossIsForgotten) {
    constexpr int list = -58, runningNotice = 93, mostSightings = 5;
    const auto announce = [&](const std::string &words) {
        hero.Tell(runningNotice, practice::Payload().Text(words));
        Step(2);
    };
    // One name comes twice, and with the bear below there are more announcements than the list
    // holds. The oldest make room, so five remain.
    for (const std::string name : {"Hổ", "Rồng", "Rắn", "Voi", "Cóc", "Rồng"})
        announce("BOSS " + name + " vừa xuất hiện tại Hang khu vực 2");
    announce("!Boss Gấu vừa xuất hiện tại Rừng Xương");
    // It names neither boss nor place, so it adds no sighting and the bear stays last.
    announce("Boss sắp xuất hiện!");
    ASSERT_EQ(BossSighting::sightings.Size(), mostSightings);
    // The zone at the end of the announcement is not part of the place's name.
    EXPECT_EQ(BossSighting::sightings[0].sightingMapName, "Hang");
    EXPECT_EQ(BossSighting::sightings.back().bossName, "Gấu");

    practice::Payload payload;
    payload.Short(3);
    const auto add = [&](const char *name, bool isAlive) {
        payload.Text(name).Flag(isAlive).Int(4).Text("Hang").Int(0).Int(60);
    };
    add("Gấu", true);
    add("Rồng", true);
    // The bear is listed alive first and dead later; the death also wipes out its earlier
    // sighting, which leaves the dragon as the last one.
    add("Gấu", false);
    GamePanel::Open(GamePanel::Page::Bosses);
    AwaitRequest("wants the list of bosses");
    Step(5);
    hero.Tell(list, payload);
    Await("BOSS: Rồng");
    EXPECT_FALSE(Shows("BOSS: Gấu"));
    EXPECT_EQ(BossSighting::sightings.back().bossName, "Rồng");
}

TEST(BossPageTest, TellsTimeInTheLargestUnit) {
    const struct {
        std::int64_t seconds;
        const char *text;
    } cases[] = {{-5, "0 giây"},   {59, "59 giây"},    {60, "1 phút"},
                 {7'199, "1 giờ"}, {86'399, "23 giờ"}, {86'400, "1 ngày"}};
    for (const auto &test : cases) EXPECT_EQ(BossPage::ElapsedText(test.seconds), test.text);
}

}  // namespace
