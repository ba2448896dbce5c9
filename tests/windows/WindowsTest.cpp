/*
 * Plays through the game's windows against the practice server, as a player would, and checks what
 * is shown and what the server's hero owns afterwards. A test enters a map, sets up the hero,
 * opens a window by a chat line or a static Open, then taps labels or places and waits. Late,
 * missing and unasked answers are made with delay, hears and Receive, to see that a window neither
 * opens by itself nor acts on the wrong thing. Windows keep static state, so steps must let one
 * close or answer before the next is judged.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "app/MainCanvas.h"
#include "host/Labels.h"
#include "net/RequestService.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/Payload.h"
#include "screens/GameWindows.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/WorldTest.h"
#include "windows/CheckInTab.h"
#include "windows/FirstTopUpWindow.h"
#include "windows/LuckyWheelTab.h"
#include "windows/RadarScanTab.h"
#include "windows/RewardWindow.h"
#include "windows/WelfarePanel.h"

namespace {

class WindowsTest : public WorldTest {
protected:
    // Closes what is open. Only the season's book reaches so far up.
    void TapOutside() { Tap(300, 20); }
    void CloseGifts() {
        Await("Bấm vào quà để xem chi tiết");
        // A tap may only turn a card, so several can be needed; nine are the limit, after which it
        // returns even with the window still open.
        for (int taps = 0; RewardWindow::IsOpen() && taps < 9; ++taps) {
            TapOutside();
            Step(10);
        }
    }
    void AwaitGift() {
        // Doesn't fail when no gift comes within 30 steps: the caller has to check.
        for (int i = 0; i < 30 && !RewardWindow::IsOpen(); ++i) Step();
    }
};

TEST_F(WindowsTest, LuckyWheelSpinsAndGives) {
    practice::Player &hero = Enter(village, {400, 200});
    // Two rounds of ten. The second is cut short by F2, and its prizes must still arrive and be
    // paid for.
    hero.tickets = 20;
    LuckyWheelTab::Open();
    AwaitRequest("the lucky wheel: 0");
    Step();
    for (bool leavesEarly : {false, true}) {
        Tap("Quay X10");
        Await("Đang quay...");
        if (leavesEarly) PressKey(KeyCode::F2);
        CloseGifts();
        EXPECT_FALSE(Shows("Bạn có 20 vé quay"));  // not any more
    }
    EXPECT_EQ(hero.tickets, 0);
}

// Not every server has something to say to each request.
TEST_F(WindowsTest, LuckyWheelGoesOnAfterAnUnansweredRequest) {
    constexpr int wheel = 104;
    Enter(village, {300, 200});
    // False only for the wheel's requests whose second byte is 0, which thus stay without an
    // answer. Reading that byte relies on a wheel request having at least two.
    hears = [&](int command, const Bytes &request) { return command != wheel || request[1] != 0; };
    LuckyWheelTab::Open();
    Tap("Quay Vé Vip");
    Step(30);
    Tap("Quay X1");
    AwaitRequest("the lucky wheel: 1, tickets 1");
}

TEST_F(WindowsTest, LuckyWheelStaysClosedWhenItsPrizesComeLate) {
    Enter(village, {400, 200});
    // Both openings are still waiting for their prizes when Close is called; neither answer may
    // open the wheel after it.
    for (int asked = 0; asked < 2; ++asked) LuckyWheelTab::Open();
    LuckyWheelTab::Close();
    Step(30);
    EXPECT_FALSE(LuckyWheelTab::isOpen);
}

TEST_F(WindowsTest, LettersAreReadAndGiftsTakenOrThrownAway) {
    const practice::Player &hero = Enter(village, {300, 200});
    const std::size_t letters = hero.mail.size();
    Step(60);  // until they have landed
    world.Say("hộp thư");
    Await("Chúc bạn một ngày vui vẻ!");
    Tap("Nhận");
    CloseGifts();
    EXPECT_EQ(hero.mail.size(), letters - 1);
    constexpr int mailbox = 72, taken = 1, first = 0;  // nobody asked for that
    Receive(mailbox, practice::Payload().Byte(taken).Flag(true).Byte(first).GetBytes());
    Await("Dung lượng thư: 6 / 100");
    Tap("Xóa nhanh");
    Await("Quà chưa nhận cũng sẽ mất!");
    Tap("Hủy");
    constexpr int tickX = 197, secondTickY = 108;
    // One letter is ticked, so one goes. Without ticks, further down, all of them go.
    Tap(tickX, secondTickY);
    Tap("Xóa nhanh");
    Tap("Xác nhận");
    Await("Đã xóa thư!");
    EXPECT_EQ(hero.mail.size(), letters - 2);
    delay = 400;
    Tap("Xóa nhanh");
    Tap("Xác nhận");
    // Closing the window must not stop the deletion, which runs until the server holds no letter.
    TapOutside();  // it goes on
    PressKey(KeyCode::Enter);
    Tap("Hộp thư");
    Await("Dung lượng thư");
    StepUntil([&] { return hero.mail.empty(); });
}

TEST_F(WindowsTest, LettersStayWhileTheBagIsFull) {
    practice::Player &hero = Enter(village, {400, 200});
    // Every slot is taken, while the bag keeps its size; TellBag then lets the game know.
    hero.bag.assign(hero.bag.size(), {.kind = 6});
    hero.TellBag();
    world.Say("hộp thư");
    Await("Chúc bạn một ngày vui vẻ!");
    Tap("Nhận");
    Await("Túi đồ đầy");
    EXPECT_TRUE(Shows(fmt::format("Dung lượng thư: {} / 100", hero.mail.size())));
}

TEST_F(WindowsTest, ALateTextStaysWithItsLetter) {
    const practice::Player &hero = Enter(village, {400, 200});
    // Longer than the window waits, so the player sees the message that nothing came before the
    // text arrives.
    delay = 12'000;
    world.Say("hộp thư");
    Await("Đang tải thông tin...");
    Tap(std::string("Quà: ") + practice::FindItemKind(hero.mail[1].kind)->name);
    Await("Máy chủ chưa gửi nội dung");
    Await("Đang tải thông tin...");  // now its own; the first letter's has come
    EXPECT_FALSE(Shows("Chúc bạn một ngày vui vẻ!"));
    Await("Chúc bạn một ngày vui vẻ!");
}

// Servers know letters by their places, which the late answer changes.
TEST_F(WindowsTest, ALateAnswerDeletesNoOtherLetter) {
    const practice::Player &hero = Enter(village, {400, 200});
    world.Say("hộp thư");
    Await("Chúc bạn một ngày vui vẻ!");
    const std::size_t letters = hero.mail.size();
    // The kind is kept because the deletion moves this letter from place 2 to 1 on the server.
    const int unwanted = hero.mail[2].kind;
    delay = 12'000;
    Tap("Xóa");
    Tap("Xác nhận");
    Step(660);
    Tap(std::string("Quà: ") + practice::FindItemKind(unwanted)->name);
    Tap("Xóa");
    // No question may come up: a place known from before the deletion could now name a neighbour.
    EXPECT_FALSE(Shows("Xác nhận"));
    EXPECT_EQ(hero.mail.size(), letters - 1);
}

TEST_F(WindowsTest, NewLettersLetNoOtherBeDeleted) {
    practice::Player &hero = Enter(village, {400, 200});
    world.Say("hộp thư");
    Await("Chúc bạn một ngày vui vẻ!");
    Step(180);
    constexpr int mailbox = 72, count = 10, newKind = 6;
    hero.mail.insert(hero.mail.begin(), practice::NewItem(newKind));
    // Only the new count is told. The list on show is one place behind: its first letter is now
    // second on the server.
    Receive(mailbox, practice::Payload().Byte(count).Byte(static_cast<int>(hero.mail.size())).GetBytes());
    // Must bring the new list and delete nothing; only the next tap may ask.
    Tap("Xóa");
    Await(practice::FindItemKind(newKind)->name);
    Tap("Xóa");
    Tap("Xác nhận");
    Await("Đã xóa thư!");
    EXPECT_EQ(hero.mail[0].kind, newKind);
}

TEST_F(WindowsTest, MembersGetTheirGiftOnce) {
    practice::Player &hero = Enter(village, {400, 200});
    hero.gems = 10;
    world.Say("thẻ thành viên");
    Tap("Mở Ngay");
    Await("Đã Mở");
    EXPECT_EQ(hero.gems, 0);
    Tap("Nhận");
    CloseGifts();
    Tap("Đã Nhận");
    Await("Bạn đã nhận quà thành viên rồi!");
}

TEST_F(WindowsTest, ServerShowsGiftsWithoutAButton) {
    Enter(village, {400, 200});
    for (auto [words, title] : {std::pair("mốc sức mạnh", "Sức Mạnh"),
                                {"mốc nạp", "Tích lũy"},
                                {"gói ưu đãi", "Gói ưu đãi"},
                                {"gói ngày", "Gói ngày"}}) {
        world.Say(words);
        Await(title);
        // Closed again before the next, so that a title can't be left over from an earlier one.
        TapOutside();
    }
    world.Say("nạp tiền");
    Tap("Nạp tiền");
    Tap("Copy ND");
    Await("Copy thất bại");  // without a window of the machine there is no clipboard
}

TEST_F(WindowsTest, MissionBookGivesRewardsAndSellsLevels) {
    practice::Player &hero = Enter(village, {400, 200});
    hero.missionPoints = 54'000;
    world.Say("sứ mệnh");
    Tap("Nhận");
    Tap("[Xem chi tiết]");
    Await("Có thể giao dịch");
    TapOutside();
    Tap("Nhận");
    CloseGifts();
    Tap("Thông Tin");
    Await("Tổng đã nhận: 1 phần thưởng  (1 Free  |  0 VIP)");
    TapOutside();
    Tap("Mua Cấp");
    Tap("+");
    Await("2 Cấp  (20.000 điểm)");
    Tap("Mua Ngay");
    Await("Mua cấp thành công!");
    // One level is 10,000 points: 54,000 + 2 * 10,000 = 74,000.
    EXPECT_EQ(hero.missionPoints, 74'000);
}

// Some servers answer a request in words, and with the book.
TEST_F(WindowsTest, MissionBookCallsNobodyBack) {
    practice::Player &hero = Enter(village, {400, 200});
    hero.missionPoints = 54'000;
    world.Say("sứ mệnh");
    Tap("Nhận");
    Step(30);
    constexpr int book = 71, slow = 200, later = 200;
    // From here on no request for the book is heard, so the tap below gets no answer.
    hears = [](int command, const Bytes &) { return command != book; };
    Tap("Nhận");
    GameWindows::CloseAll();
    Step(slow);
    for (const bool isAnswer : {true, false}) {
        if (isAnswer) hero.Notice("Hành trang đã đầy");
        world.Say("sứ mệnh");
        Step(60);
        // Words followed by the book are the answer to that old tap, so the book stays closed; the
        // book that comes alone was asked for and opens.
        EXPECT_EQ(Shows("Mua Cấp"), !isAnswer);
        Step(later);
    }
}

TEST_F(WindowsTest, MissionsCountWhatIsDoneAndPayOnce) {
    using What = practice::TaskStep::What;
    practice::Player &hero = Enter(village, {400, 200});
    // Person 7 counts once, so five talks give 4/5.
    for (int person : {7, 7, 13, 14, 17}) practice::Advance(hero, What::TalkTo, person);
    for (int monster = 0; monster < 15; ++monster) practice::Advance(hero, What::Defeat, monster % 3);
    world.Say("sứ mệnh");
    Tap("Nhiệm Vụ");
    Await("15/15");
    EXPECT_TRUE(Shows("4/5"));
    const int points = practice::Missions(practice::daily)[0].points;
    // Sent past the window, so that it is the server that must refuse the second.
    const auto claim = [&] { RequestService::SendMissionBookClaimMission(0, 0, 1); };
    for (int time = 0; time < 2; ++time) {
        claim();
        Step(30);
        EXPECT_EQ(hero.missionPoints, points);
    }
    practice::RenewMissions(hero, practice::daily);  // at midnight
    // Nothing has been done since the renewal, so this claim may not pay.
    claim();
    Step(30);
    EXPECT_EQ(hero.missionPoints, points);
}

TEST_F(WindowsTest, EventRankingNamesWhoLeads) {
    Enter(village, {400, 200});
    world.Say("xếp hạng");
    Await("2.000.000");
    Tap("Hoa cúc");
    AwaitRequest("the event ranking: 0, page 1");
}

// From a far server, what was tapped first comes when the player has long gone on to something else.
TEST_F(WindowsTest, LateAnswersAreNotShown) {
    constexpr int tabX = 540, tabY[] = {80, 109, 137};
    Enter(village, {400, 200});
    world.Say("xếp hạng");
    Await("2.000.000");
    Tap(tabX, tabY[1]);
    Tap(tabX, tabY[0]);
    constexpr int ranking = 105, second = 1, none = 0;
    // An answer for the second list, while the first has been chosen again.
    Receive(ranking, practice::Payload()
                         .Byte(second)
                         .Byte(none)
                         .Text("Người hái hoa")
                         .Long(none)
                         .Byte(none)
                         .Short(none)
                         .GetBytes());
    Step();
    EXPECT_FALSE(Shows("Người hái hoa"));
    TapOutside();

    delay = 400;
    WelfarePanel::Open();
    // The player has moved on to this window before the first one's answer is there.
    FirstTopUpWindow::Open();
    Step(60);
    EXPECT_FALSE(WelfarePanel::isOpen);
    TapOutside();

    WelfarePanel::Open();
    Await("Quà online");
    Tap(tabX, tabY[1]);
    Tap(tabX, tabY[2]);
    // Whatever the two tabs asked for comes after the panel is closed and must not open it again.
    TapOutside();
    Step(60);
    EXPECT_FALSE(WelfarePanel::isOpen);

    delay = 11'000;
    FirstTopUpWindow::AskQuietly();
    Step(720);
    EXPECT_FALSE(FirstTopUpWindow::isOpen);
}

TEST_F(WindowsTest, CollectionTellsItsBonusesAndGivesThem) {
    const practice::Player &hero = Enter(village, {400, 200});
    world.Say("sưu tầm");
    Await("Bộ nhà nông");
    Tap("Thông tin");
    Await("HP +12.000");
    constexpr int helpX = 84, middleX = 290, helpY = 278, middleY = 150;
    Tap(helpX, helpY);
    Await("Đủ vật phẩm");
    Tap(middleX, middleY);
    Step();
    EXPECT_FALSE(Shows("Đủ vật phẩm"));

    constexpr int secondSetX = 105, secondSetY = 218, collection = 91, second = 1;
    Tap(secondSetX, secondSetY);
    Tap("Kích hoạt");
    AwaitRequest("its collection: 2");
    // Places count from 0 here, so the second set is 1, while the request calls it 2.
    EXPECT_TRUE(hero.gifts.contains({collection, second}));
}

TEST_F(WindowsTest, RadarFindsPrizes) {
    practice::Player &hero = Enter(village, {400, 200});
    hero.scans = 49;
    world.Say("dò radar");
    // One scan on top of the 49 gives the 50 on show and one prize.
    Tap("Tìm x1");
    Await("Bấm vào quà để xem chi tiết");
    Await("(đã dò: 50)");
    EXPECT_EQ(hero.found.size(), 1u);
}

// The button that was tapped for it lies below.
TEST_F(WindowsTest, ADoubleTapOnAGiftBuysNoOther) {
    constexpr int buttonX = 419, buttonY = 262;
    practice::Player &hero = Enter(village, {400, 200});
    hero.tickets = 40;
    LuckyWheelTab::Open();
    AwaitRequest("the lucky wheel: 0");
    Step(30);
    Tap(buttonX, buttonY);
    Await("Bấm vào quà để xem chi tiết");
    Step(200);  // until all cards have turned
    // Both taps land on the button's place within a few steps. The first may close the gift, the
    // second must not reach the button below.
    for (int half = 0; half < 2; ++half) {
        MainCanvas::Instance()->PointerPressed(buttonX, buttonY);
        Step(3);
        MainCanvas::Instance()->PointerReleased(buttonX, buttonY);
        Step(6);
    }
    EXPECT_FALSE(RewardWindow::IsOpen());
    Step(60);
    // Of 40 tickets one spin took 10; a second would leave 20.
    EXPECT_EQ(hero.tickets, 30);
}

TEST_F(WindowsTest, CodesOnTheListBringTheirGift) {
    practice::Player &hero = Enter(village, {400, 200});
    WelfarePanel::Open();
    Tap("Giftcode");
    Tap("Copy");
    Tap("Nhập ngay");
    CloseGifts();
    Await("Đã nhận");
    EXPECT_EQ(hero.gifts.size(), 1u);
}

TEST_F(WindowsTest, GiftsOnOfferAreTakenOnce) {
    constexpr struct {
        const char *window, *button, *taken;
        int times = 1;
    } cases[] = {{"gói ưu đãi", "Mua ngay", "Đã mua"},
                 {"gói ngày", "Mua ngay", "Đã mua", 3},
                 {"mốc nạp", "Nhận", "Đã Nhận"},
                 {"", "Điểm danh", "Đã điểm"}};
    practice::Player &hero = Enter(village, {400, 200});
    hero.gems = 100;
    hero.toppedUp = 50'000;
    for (const auto &[window, button, taken, times] : cases) {
        SCOPED_TRACE(taken);
        *window ? world.Say(window) : WelfarePanel::Open();
        for (int time = 0; time < times; ++time) {
            // With three to be had, the first two must not mark the offer as used up.
            EXPECT_FALSE(Shows(taken));
            Tap(button);
            CloseGifts();
        }
        Await(taken);
        WelfarePanel::Close();
        Step();
    }
}

TEST_F(WindowsTest, AsManyCheckInsAsAreNeededBringAGift) {
    constexpr int firstX = 174, firstY = 233;
    practice::Player &hero = Enter(village, {400, 200});
    hero.checkIns = 1;
    WelfarePanel::Open();
    Await("(1/30)");
    Tap(firstX, firstY);
    Tap("Nhận");
    CloseGifts();
    EXPECT_EQ(hero.gifts.size(), 1u);
}

// By itself, and when the server refuses what it told of before.
TEST_F(WindowsTest, GiftsOfANewDayAreShown) {
    constexpr int aDay = 24 * 60 * 60 * 1'000, tenMinutes = 10 * 60 * practice::World::stepsPerSecond;
    practice::Player &hero = Enter(village, {400, 200});
    WelfarePanel::Open();
    Tap("Điểm danh");
    CloseGifts();
    Await("Đã điểm");
    // The server begins its new day first; the clock of the game follows, and the panel must
    // notice by itself.
    practice::RenewDailyGifts(hero);
    host::Clock::Advance(aDay);
    StepUntil([] { return !Shows("Đã điểm"); });
    EXPECT_TRUE(CheckInTab::IsWaiting());

    hero.stepsOnline = tenMinutes;
    Tap("Quà online");
    Await("Nhận");
    // The button is still offered, but the server no longer agrees.
    hero.stepsOnline = 0;
    Tap("Nhận");
    Await("thất bại");
    Step(10);
    // The line break ends the label, so longer ones that begin with the same word don't count.
    EXPECT_EQ(host::Labels::All().find("Nhận\n"), std::string::npos);
}

// Whoever can't wait taps, and still sees all that was won.
TEST_F(WindowsTest, GiftOpensCardByCard) {
    Enter(village, {400, 200});
    world.Say("mở quà");
    AwaitGift();
    EXPECT_FALSE(Shows("Bấm vào quà"));
    bool wasSeen = false;
    for (int taps = 0; RewardWindow::IsOpen() && taps < 20; ++taps) {
        // Written anew before each tap, so at the end it tells of the last view before the window
        // closed: all cards have to be there.
        wasSeen = Shows("x1500");
        taps % 2 == 0 ? PressKey(KeyCode::F2) : TapOutside();
        Step(5);
    }
    EXPECT_TRUE(wasSeen);
    EXPECT_FALSE(RewardWindow::IsOpen());
}

TEST_F(WindowsTest, GiftsAreSeenOneAfterTheOtherAndBehindNoPanel) {
    Enter(village, {400, 200});
    GamePanel::Open(GamePanel::Page::Main);
    RewardItem peaches;
    peaches.itemId = 22;
    // The loop counts by the quantity itself; a copy goes into the list, so the gifts are 11 and
    // 12.
    for (peaches.quantity = 11; peaches.quantity <= 12; ++peaches.quantity)
        RewardWindow::ShowReceived({peaches});
    Step(30);
    EXPECT_FALSE(RewardWindow::IsOpen());
    GamePanel::instance->Close();
    for (const char *count : {"x11", "x12"}) {
        Await(count);
        // Closing one lets the next in line show.
        RewardWindow::Close();
    }
    EXPECT_FALSE(RewardWindow::IsOpen());
}

}  // namespace
