/*
 * Checks the jobs that go on by themselves after one act of the player: upgrading, crystallizing,
 * raising a stat, searching for a talent, turning the wheel and logging in again. Each test starts
 * a job by its switch, dialog or call, slows the server through delay and waits for the notice
 * that ends it. Most then let further steps pass and look at gems, gold or stats once more,
 * because a request sent too many would show only later. The smith's tests share GoToSmith, which
 * has to come before Upgrade.
 */
#include <gtest/gtest.h>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "auto/AutoLogin.h"
#include "auto/AutoUpgrade.h"
#include "auto/AutoWheel.h"
#include "auto/BulkPurchase.h"
#include "auto/Crystallizing.h"
#include "auto/ModFunctions.h"
#include "auto/StatRaising.h"
#include "auto/Switches.h"
#include "auto/TalentSearch.h"
#include "practice/server/Answers.h"
#include "screens/BaseStat.h"
#include "screens/gamepanel/CombinePage.h"
#include "screens/login/Connections.h"
#include "tests/support/WorldTest.h"

namespace {

constexpr int shirt = 6, stone = 29, goldBar = 457;
// The player does one thing, and the game goes on with it.
class JobsTest : public WorldTest {
protected:
    // Lays things from the first slots of the bag before the smith on the island.
    practice::Player &GoToSmith(const practice::Bag &things) {
        // The things replace what lay in the first slots; the rest of the bag stays. The smith's
        // prompt is awaited before anything is laid down, since CombinePage::Use needs the
        // client's copies in bagItems, and the bag was sent ahead of the prompt.
        practice::Player &hero = Enter(island, {300, 200});
        std::ranges::copy(things, hero.bag.begin());
        hero.TellBag();
        practice::OpenSmithy(hero, 21);
        Await("Chọn một trang bị");
        for (int slot = 0; slot < std::ssize(things); ++slot) CombinePage::Use(Player::Me()->bagItems[slot]);
        return hero;
    }

    // Needs things that already lie before the smith. It hands them over, waits for his answer,
    // taps the button with the given words and returns when the notice says that upgrading is on.
    void Upgrade(const std::string &offer) {
        CombinePage::HandOver();
        Await("chạm bất kỳ");  // whoever agrees has read that more will follow
        Tap(offer);
        Await("Tự nâng cấp [Bật]");
    }

    // Gives 0 when the thing has no such option, so a missing one and one of value 0 look alike.
    // In these tests 107 holds the stars and 72 the level.
    static int OptionOf(const practice::Item &item, int id) {
        const auto found = std::ranges::find(item.options, id, &practice::Item::Option::id);
        return found == item.options.end() ? 0 : found->value;
    }

    // Returns once no job of this kind is left, and fails after 300 rounds of 60 steps. The
    // assertion only leaves this helper; the test that called it runs on.
    template <class Kind>
    void AwaitEnd() {
        for (int seconds = 0; Jobs::Find<Kind>(); ++seconds) {
            ASSERT_LT(seconds, 300);
            Step(60);
        }
    }
};

// The job has no goal of its own here, so it ends for want of gems. What is left may be no more
// than the stars reached: with 3 stars, 3 gems at most.
TEST_F(JobsTest, UpgradesUntilTheGemsAreGone) {
    practice::Player &hero = GoToSmith({{.kind = shirt}});
    Upgrade("một sao");
    delay = 400;
    Await("hết ngọc");
    AwaitEnd<AutoUpgrade>();
    const int stars = OptionOf(hero.bag[0], 107);
    EXPECT_GE(stars, 1);
    EXPECT_LE(hero.gems, stars);
}

// Gold of 20'000 would pay the 500 forty times and there are 30 stones, so want of means isn't
// what ends it. After 600 more steps the level still has to be 1.
TEST_F(JobsTest, UpgradesOnceWhereTheSmithPromisesALevel) {
    practice::Player &hero = GoToSmith({{.kind = shirt}, {.kind = stone, .quantity = 30}});
    hero.gold = 20'000;
    hero.TellMoney();
    Upgrade("500 vàng");
    Await("Nâng cấp thành công");
    Step(600);
    EXPECT_EQ(OptionOf(hero.bag[0], 72), 1);
}

// Whatever ends an upgrade, it says so, and no gem is spent after that.
TEST_F(JobsTest, UpgradeEndsWhen) {
    practice::Player &hero = GoToSmith({{.kind = shirt}, {.kind = stone, .quantity = 30}, {.kind = 8}});
    hero.gold = 1'000'000;
    hero.gems = 1'000;
    hero.TellMoney();
    const struct {
        const char *name;
        std::function<void()> happens;
        const char *notice;
    } cases[] = {
        {"a touch", [] { CanvasTest::Tap(500, 20); }, "Đã dừng tự nâng cấp"},
        {"a closed smithy", [] { GamePanel::instance->Close(); }, "Tự nâng cấp đã dừng"},
    };
    // Each case starts from a reopened smithy. Forget clears away what was laid before, and only
    // the shirt is laid again, since GoToSmith had put down all three things.
    for (const auto &[name, happens, notice] : cases) {
        SCOPED_TRACE(name);
        practice::OpenSmithy(hero, 21);
        Step(60);
        CombinePage::Forget();
        CombinePage::Use(Player::Me()->bagItems[0]);
        Upgrade("một sao");
        Step(60);
        happens();
        Step(2);
        // Two steps are enough for the job to be gone; the notice may take longer to show.
        EXPECT_FALSE(Jobs::Find<AutoUpgrade>());
        Await(notice);
        // A request sent just before the end may still cost gems. They are counted after it has
        // been settled, and from then on the number must not change.
        Step(60);
        const int gems = hero.gems;
        Step(600);
        EXPECT_EQ(hero.gems, gems);
    }
}

// Goes the player's whole way through the dialogs: switch on, choose the shirt, enter 3 stars. The
// hero's gold isn't set, so the gold bars have to be sold before the stars can be paid for.
TEST_F(JobsTest, CrystallizesUpToTheWantedStars) {
    practice::Player &hero = GoToSmith({{.kind = shirt}, {.kind = goldBar, .quantity = 4}});
    // The things laid by GoToSmith are dropped first, so that the later Use is a choice for
    // crystallizing and not one more thing for the smith.
    CombinePage::Forget();
    hero.gems = 500;
    hero.TellMoney();
    Switches::Of(Switches::Crystallize).Turn();
    CombinePage::Use(Player::Me()->bagItems[0]);
    Tap("Áo");
    Tap("Nhập số sao");
    Step(30);
    Type("3");
    PressKey(KeyCode::Enter);
    delay = 700;  // more than there is between two requests
    Await("Đã bán xong");
    Await("Đã đạt đến số sao yêu cầu");
    Step(600);
    // Exactly 3, though answers come late: a request sent before the last one was answered could
    // have gone past it. Reaching the goal leaves the switch on, while running out of gems or gold
    // turns it off.
    EXPECT_EQ(OptionOf(hero.bag[0], 107), 3);
    EXPECT_TRUE(ModFunctions::autoCrystallizeOn);
}

TEST_F(JobsTest, CrystallizingTurnsOffWithout) {
    const struct {
        const char *name;
        std::int64_t gold;
        int gems;
        const char *notice;
    } cases[] = {{"gems", 20'000'000'000, 0, "Hết ngọc xanh"},
                 {"gold", 10'000'000'000, 500, "Vàng không đủ"}};
    practice::Player &hero = GoToSmith({{.kind = shirt}});
    for (const auto &[name, gold, gems, notice] : cases) {
        SCOPED_TRACE(name);
        hero.gold = gold;
        hero.gems = gems;
        hero.TellMoney();
        Step(5);
        // Turn flips the switch, so this works only because the case before has left it off. Want
        // then names the thing and the stars without the dialogs.
        Switches::Of(Switches::Crystallize).Turn();
        Crystallizing::Want(Player::Me()->bagItems[0], 3);
        Await(notice);
        EXPECT_FALSE(ModFunctions::autoCrystallizeOn);
        // The job has to give up before it spends anything, also in the case with 500 gems and too
        // little gold.
        EXPECT_EQ(hero.gems, gems);
    }
}

// The village has no smith to go to, so the switch has to turn itself off again and say where it
// works.
TEST_F(JobsTest, CrystallizingNeedsTheIsland) {
    Enter(village, {300, 200});
    Switches::Of(Switches::Crystallize).Turn();
    Await("Cần đến Đảo Vude");
    EXPECT_FALSE(ModFunctions::autoCrystallizeOn);
}

// As far as the player wants, or as the potential lasts; never further, however far the server is.
TEST_F(JobsTest, RaisesAStat) {
    practice::Player &hero = Enter(village, {300, 200});
    const struct {
        const char *name;
        std::int64_t potential;
        bool isEnough;
        const char *notice;
    } cases[] = {{"to the target", 100'000'000, true, "Đã đạt chỉ số yêu cầu"},
                 {"while the potential lasts", 30'000, false, "Hết tiềm năng"}};
    delay = 800;
    for (const auto &[name, potential, isEnough, notice] : cases) {
        SCOPED_TRACE(name);
        // The target lies 150 raises of 20, or 3'000 points, above the present health. The second
        // case starts from the health the first one reached, so a raise there costs more than
        // 4'000, and a potential of 30'000 pays for seven at most.
        constexpr int raises = 150, step = 20;
        hero.potential = potential;
        hero.TellStats();
        Step(120);
        const std::int64_t before = hero.own.hp;
        StatRaising::Ask(BaseStat::Health, false);
        Step(5);
        Type(std::to_string(before + raises * step));
        PressKey(KeyCode::Enter);
        Await("Tự động tăng HP đến");
        Await(notice);
        // Gives requests still on their way time to arrive; one too many would put the health
        // above the target.
        Step(300);
        if (isEnough)
            EXPECT_EQ(hero.own.hp, before + raises * step);
        else
            EXPECT_LT(hero.potential, hero.own.hp + 1'000);  // what the next raise costs
    }
}

TEST_F(JobsTest, SearchesForATalent) {
    practice::Player &hero = Enter(village, {300, 200});
    hero.gold = 100'000;
    hero.TellMoney();
    delay = 400;
    const auto search = [this](const char *talent, int percent) {
        TalentSearch::TryFor(talent, percent);
        Step(60);  // to read what it costs
        Tap("Có");
    };
    // The range ends at 20%, so 21 is refused before any question about the cost, and nothing is
    // tapped.
    TalentSearch::TryFor("Khỏe như trâu: HP +5% đến 20%", 21);
    Await("Chỉ số đã chọn không đúng! (0)");
    search("Khỏe như trâu: HP +5% đến 20%", 9);
    Await("thành công!");
    EXPECT_EQ(hero.talent, 0);
    EXPECT_GE(hero.talentPercent, 9);
    // Taken after the success. If the search went on, gold would be lost during the next 600
    // steps.
    const std::int64_t gold = hero.gold;
    Step(600);
    EXPECT_EQ(hero.gold, gold);

    hero.talentPercent = 9;
    practice::TellTalent(hero);
    Step(60);
    search("Khỏe như trâu: HP +5% đến 20%", 9);  // it is there already
    Step(300);
    EXPECT_EQ(hero.gold, gold);

    // Changed on the server alone, so the search starts as if there were enough, and has to stop
    // when the server won't go on.
    hero.gold = 150;
    search("Mắt tinh: chí mạng +1% đến 5%", 5);
    Await("Đã dừng mở nội tại");
    EXPECT_FALSE(Jobs::Find<TalentSearch>());
}

TEST_F(JobsTest, WheelTurnsWhileThereIsRoomAndMoney) {
    practice::Player &hero = Enter(temple, {200, 100});
    // Enough for 15 turns at 200 each. They have to be used up, so less than the price of one turn
    // remains at the end.
    hero.gold = 200 * 15;
    hero.TellMoney();
    delay = 400;
    Switches::Of(Switches::Wheel).Turn();
    Await("đến khi hết tiền");
    Await("Mỗi lượt 200 vàng");
    Await("Đã tắt Auto VQMM (2)");
    EXPECT_FALSE(Shows("Bạn quay được"));
    EXPECT_LT(hero.gold, 200);
    EXPECT_LE(hero.wheelChest.size(), 6u);
    EXPECT_TRUE(std::ranges::any_of(hero.bag, [](const auto &item) { return item.kind > 21; }));

    hero.gold = 1'000'000;
    // Now there is money but no free slot, so this time the want of room has to turn the wheel
    // off.
    for (practice::Item &item : hero.bag) item = {.kind = shirt};
    hero.TellBag();
    hero.TellMoney();
    Switches::Of(Switches::Wheel).Turn();
    Await("đã tắt Auto VQMM (1)");
    EXPECT_FALSE(AutoWheel::isOn);

    // First the wheel is turned on in the temple and the hero leaves; then he leaves and it is
    // turned on in the village. In both cases it has to be off while he is still away.
    for (const bool isThereFirst : {true, false}) {  // it doesn't wait until the player comes back
        if (isThereFirst) Switches::Of(Switches::Wheel).Turn();
        practice::EnterPlace(world, hero, village, 0);
        Step(120);
        if (!isThereFirst) Switches::Of(Switches::Wheel).Turn();
        EXPECT_FALSE(AutoWheel::isOn) << isThereFirst;
        practice::EnterPlace(world, hero, temple, 0);
        Step(120);
    }
}

// What the keeper says to a turn that is still under way is nothing for the player.
TEST_F(JobsTest, WheelStopsWithoutAWord) {
    Enter(temple, {200, 100});
    delay = 400;
    Switches::Of(Switches::Wheel).Turn();
    Step(70);
    // Switched off while an answer is probably still under way, as the server is slow. That late
    // answer must not open the keeper's menu.
    Switches::Of(Switches::Wheel).Turn();
    Step(60);
    EXPECT_FALSE(Shows("Thôi"));
}

// With the same character, wherever it stands in the list.
TEST_F(JobsTest, LogsInAgainAfterALostConnection) {
    practice::Player &hero = Enter(village, {300, 200});
    AutoLogin::isOn = true;
    for (int time = 0; time < 2; ++time) {
        // Two rounds with the same loss. In the second the hero is no longer first in the list,
        // because of the character put before him at the end of the first.
        Connections::Raise({ConnectionEvent::Kind::Lost, true});
        Await("Tự đăng nhập lại sau 10 Giây...");
        AwaitRequest("logs in as");
        AwaitRequest("shows the map");
        EXPECT_TRUE(hero.client);
        auto &characters = world.accounts["mai"].characters;
        // Moves the owning pointers, not the players, so the reference hero stays valid.
        characters.insert(characters.begin(),
                          std::make_unique<practice::Player>(world.NewId(), "Bé Na", 0, 64));
        Step(65 * 60);  // who is thrown out sooner doesn't come back
    }

    // Somebody has changed the password. The server's words stay for the player to read.
    world.accounts["mai"].password = "moi";
    Connections::Raise({ConnectionEvent::Kind::Lost, true});
    // Three refused attempts are expected; then the job has to give up and clear its own message
    // away.
    for (int attempt = 0; attempt < 3; ++attempt) AwaitRequest("logs in as");
    Step(600);
    EXPECT_FALSE(AutoLogin::isOn);
    EXPECT_FALSE(Shows("Tự đăng nhập"));
}

TEST_F(JobsTest, AutomaticLoginEndsWithItsMessage) {
    Enter(village, {300, 200});
    AutoLogin::isOn = true;
    Connections::Raise({ConnectionEvent::Kind::Lost, true});
    Await("Tự đăng nhập lại sau 10 Giây...");
    Await("Tự đăng nhập lại sau 9 Giây...");
    // Tapped while the countdown runs, which proves that it can be ended before the first attempt.
    // The switch goes off and the login screen shows the account again.
    Tap("Hủy");
    Step(600);
    EXPECT_FALSE(AutoLogin::isOn);
    EXPECT_TRUE(Shows("Chơi TK: mai"));
}

}  // namespace
