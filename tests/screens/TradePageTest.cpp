/*
 * Plays whole trades through the game's own panels and prompts against a practice server, then
 * compares both sides. The hero is the server's player, while Player::Me() and the panels show
 * what the client believes. Begin opens a trade with a character standing nearby, PutPeaches and
 * PutGold enter offers by key and prompt, and the tests then lock, confirm or break off. Changes
 * made directly to the hero reach the client only once something tells it, and several tests rely
 * on that gap.
 */
#include <algorithm>
#include <functional>
#include <gtest/gtest.h>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "practice/server/Answers.h"
#include "screens/GameScreen.h"
#include "screens/GameWindows.h"
#include "screens/InputPrompt.h"
#include "screens/PlayerRequests.h"
#include "screens/gamepanel/GamePanel.h"
#include "tests/support/WorldTest.h"
#include "ui/StatusNotice.h"
#include "windows/WelfarePanel.h"
#include "world/World.h"

namespace {

constexpr int peach = 22, firstInBag = 10;

class TradePageTest : public WorldTest {
protected:
    TradePageTest() : hero(Enter(village, {400, 200})) {
        // Writing to the bag changes the server's side alone; TellBag and the steps after it bring
        // the five peaches to the client.
        hero.bag[0] = {.kind = peach, .quantity = 5};
        hero.TellBag();
        Step(30);
    }

    void Begin() {
        // The search result is used unchecked, so the partner must already be among the client's
        // characters when Begin is called.
        const auto partner = std::ranges::find(World::characters, "Minh Anh",
                                               [](const auto &character) { return character->name; });
        RequestService::SendTradeAction(1, (*partner)->charId, 0, 0);
        Await("Khóa giao dịch");
        Step(60);
    }

    // Returns right after the count is entered, without waiting for an answer, so callers step or
    // await before they rely on the offer.
    void PutPeaches(const std::string &count) {
        Panel().Select(firstInBag);
        PressKey(KeyCode::Enter);
        Tap("Sử dụng");
        Await("Nhập số lượng");
        Step(60);  // one text a second
        Type(count);
        PressKey(KeyCode::Enter);
    }
    void PutGold(const std::string &amount) {
        // Counted from the end, because the number of rows above may vary.
        Panel().Select(Panel().rowCount - 3);
        PressKey(KeyCode::Enter);
        Await("Nhập số tiền");
        Step(60);
        Type(amount);
        PressKey(KeyCode::Enter);
    }

    static GamePanel &Panel() { return *GamePanel::instance; }
    // Adds up the client's stacks and skips empty places, so peaches split over two stacks count
    // in full.
    static int Peaches() {
        int count = 0;
        for (const auto &item : Player::Me()->bagItems)
            if (item && item->itemTemplate->id == peach) count += item->quantity;
        return count;
    }

    practice::Player &hero;
};

// What was asked for before may come late, from a far server: neither a line nor a trade ends by it.
TEST_F(TradePageTest, GoesOnAsALineDoesWhateverOpens) {
    const std::function<void()> asked[] = {PlayerRequests::ListFriends, WelfarePanel::Open,
                                           [&] { practice::OpenShop(hero, 1); }};
    // Holds answers back, so that they arrive when the player is already busy with something else.
    delay = 500;
    for (const auto &ask : asked) {
        ask();
        StatusNotice::Hide();  // it has said something else meanwhile
        GameScreen::AskForChat();
        Type("Chào");
        Step(60);
        EXPECT_FALSE(Panel().isShown || GameWindows::IsAnyWindowOpen());
        InputPrompt::Instance()->Close();
    }
    Begin();
    for (const auto &ask : asked) ask();
    Step(60);
    EXPECT_EQ(Panel().page, GamePanel::Page::Trade);
    EXPECT_FALSE(GameWindows::IsAnyWindowOpen());
}

// The question whether to go through with it goes with the partner, and with what they offered.
TEST_F(TradePageTest, AsksOnlyAboutTheOfferThatIsThere) {
    // The fields of a raw offer message; 777 is a number the test can look for on the screen.
    constexpr int trade = -86, offer = 6, gold = 0, one = 1, amount = 777, noOptions = 0;
    const std::function<void()> ends[] = {
        [&] {
            hero.Tell(
                trade,
                practice::Payload().Byte(offer).Int(gold).Byte(one).Short(peach).Int(amount).Byte(noOptions));
            Await("777");
        },
        [&] { world.Say("thôi giao dịch"); }};
    Begin();
    Tap("cho");
    Tap("Khóa");
    Await("Đối phương đã khóa giao dịch");
    // The order matters: a new offer takes away the question but leaves the trade open for another
    // "Xong", while the partner's leaving ends it.
    for (const auto &end : ends) {
        Tap("Xong");
        Await("Bạn có chắc");
        end();
        Step(100);
        EXPECT_FALSE(Shows("Bạn có chắc"));
    }
}

// All stays the player's until both agree.
TEST_F(TradePageTest, ThingsAndGoldChangeHandsOnce) {
    Begin();
    PutPeaches("2");
    Tap("cho");
    Step(30);
    // One more than the 2,000 held; the notice has to be closed with OK before the next sum can be
    // entered.
    PutGold("2001");  // more than there is
    Tap("OK");
    PutGold("150");
    Await("150 vàng");
    EXPECT_EQ(Peaches(), 5);
    Tap("Khóa");
    Await("Đối phương đã khóa giao dịch");
    Tap("Xong");
    EXPECT_EQ(hero.gold, 2'000);
    Tap("Có");
    Await("Giao dịch thành công");
    Step(60);
    EXPECT_FALSE(Panel().isShown);
    // Two given away and three received make six, and 2,000 less 150 leaves 1,850.
    EXPECT_EQ(Peaches(), 5 - 2 + 3);
    EXPECT_EQ(Player::Me()->gold, 1'850);
}

TEST_F(TradePageTest, NobodyGivesWhatIsSpentMeanwhile) {
    Begin();
    Tap("cho");
    Step(30);
    PutGold("150");
    Await("150 vàng");
    Tap("Khóa");
    Await("Đối phương đã khóa giao dịch");
    // Lowered on the server without telling the client, which still goes on with 150; the refusal
    // must therefore come at the final exchange.
    hero.gold = 100;
    Tap("Xong");
    Tap("Có");
    Await("Giao dịch đã bị hủy");
    EXPECT_EQ(hero.gold, 100);
}

TEST_F(TradePageTest, WhatLiesInThePlaceOfAnOfferedThingStays) {
    constexpr int hat = 31;
    Begin();
    PutPeaches("2");
    // Place 0 was offered as peaches and now holds a hat. The trade is called off at the lock,
    // before any confirmation.
    hero.bag[0] = {.kind = hat};
    Tap("cho");
    Tap("Khóa");
    Await("Giao dịch đã bị hủy");
    EXPECT_EQ(hero.bag[0].kind, hat);
}

TEST_F(TradePageTest, NothingIsLostWhenSomebodyLeaves) {
    const struct {
        const char *who;
        std::function<void()> leave;
    } cases[] = {
        {"the player", [] { Panel().CloseOrBack(); }},
        {"the player, at the partner's offer", [] { GamePanel::second->CloseOrBack(); }},
        {"the player, who has tapped between the panels",
         [&] {
             // Taps a point instead of a label. The partner is still set afterwards, since leaving
             // this way takes a "Có" first.
             CanvasTest::Tap(Screen::halfWidth, Screen::halfHeight);
             Step(30);
             EXPECT_NE(hero.trade.partner, 0);
             Tap("Có");
         }},
        {"the player, who takes back the lock",
         [&] {
             Tap("cho");
             Tap("Khóa");
             Tap("Hủy");
             Step(30);
             EXPECT_NE(hero.trade.partner, 0);
             Tap("Có");
         }},
        {"the partner", [&] { world.Say("thôi giao dịch"); }},
        {"the player, moved by the server",
         [&] {
             constexpr int moves = 123, atOnce = 0;
             hero.Tell(moves, practice::Payload().Int(hero.id).Short(420).Short(hero.at.y).Byte(atOnce));
         }},
    };
    // All cases share one hero, so each must leave five peaches and no partner for the next Begin.
    for (const auto &[who, leave] : cases) {
        SCOPED_TRACE(who);
        Begin();
        PutPeaches("2");
        leave();
        Step(100);
        EXPECT_FALSE(Panel().isShown);
        EXPECT_EQ(hero.trade.partner, 0);
        EXPECT_EQ(Peaches(), 5);
        EXPECT_FALSE(Player::Me()->bagItems[0]->isSelected);
    }
}

}  // namespace
