/*
 * Buys, sells, uses, stores and throws away things, and compares what the client believes with
 * what the practice server holds. Tests change the server's player directly and then call its Tell
 * methods, since the client learns of nothing otherwise. Many raise the delay and repeat an action
 * before the answer is there: a request must go out once, and must not hit another thing that has
 * moved into the same row. Others use Receive to hand the client a chosen message at a chosen
 * moment.
 */
#include <functional>
#include <random>
#include <utility>

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/items/Item.h"
#include "auto/AutoActions.h"
#include "core/MessageReader.h"
#include "core/TextFormat.h"
#include "host/Labels.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/Payload.h"
#include "screens/BagEmptier.h"
#include "screens/Clans.h"
#include "screens/CommandMenu.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/ShopPage.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/InfoDialog.h"
#include "ui/Pointer.h"
#include "world/World.h"

namespace {

// Received while a request is waiting, to show that a message which is not its answer doesn't end
// the wait.
constexpr int ping = -120;

// What the player owns, as the client and as the server know it.
class ThingsTest : public WorldTest {
protected:
    // Writes an empty slot as a dash, so two lists agree only if the things lie in the same
    // places: two peaches before an empty slot give "22x2 - ". The overload for the server's bag
    // must keep the same form.
    static std::string Listed(const Array<Ref<Item>> &items) {
        std::string list;
        for (const Ref<Item> &item : items)
            list += item ? std::to_string(item->itemTemplate->id) + "x" + std::to_string(item->quantity) + " "
                         : "- ";
        return list;
    }
    static std::string Listed(const practice::Bag &bag) {
        std::string list;
        for (const practice::Item &item : bag)
            list +=
                item.IsThere() ? std::to_string(item.kind) + "x" + std::to_string(item.quantity) + " " : "- ";
        return list;
    }

    // The number may be of any size, as it is taken modulo the length. The result is null for an
    // empty list and also for an empty slot, so callers that pick from a bag must check it.
    static Ref<Item> AnyOf(const Array<Ref<Item>> &items, unsigned number) {
        return items.empty() ? nullptr : items[number % items.Size()];
    }

    void Answer(const std::string &question, const std::string &answer) {
        Await(question);
        Step();
        Type(answer);
        PressKey(KeyCode::Enter);
    }

    // What the panels' buttons do, without the menus that slide in between.
    using Action = ItemCommands::Action;
    void Perform(Action action, const Ref<Item> &item) {
        ItemCommands::Perform(action, item);
        Step(2);
    }
};

TEST_F(ThingsTest, AreTheSameOnTheScreenAndOnTheServerAfterAHundredDeals) {
    practice::Player &hero = Enter(village, {300, 200});
    hero.gold = 200'000;
    hero.gems = 300;
    hero.TellMoney();
    practice::OpenShop(hero, 0);
    Step(30);
    const Ref<Player> me = Player::Me();

    // A fixed seed makes the deals the same on each run. One more or one fewer call of dice shifts
    // all deals after it.
    std::minstd_rand dice(7);
    for (int deal = 0; deal < 100; ++deal) {
        const Ref<Item> mine = AnyOf(me->bagItems, dice());
        // Half of the deals buy something. The others sell or drop, use, or move things to the
        // chest and back, a sixth each.
        switch (dice() % 6) {
            case 0:
            case 1:
            case 2: {
                const auto &pages = me->server->itemPages;
                const Ref<Item> goods = AnyOf(pages[dice() % pages.size()], dice());
                // The dice is thrown only for goods that have a price in gems, so how many numbers
                // a deal takes depends on what it picked.
                const bool isForGems = goods->gemPrice > 0 && dice() % 2;
                ShopPage::Buy(isForGems ? ShopPage::ForGems : ShopPage::ForGold, goods);
                Step(2);
                break;
            }
            case 3:
                if (!mine) break;
                Perform(dice() % 4 == 0 ? Action::Drop : Action::Sell, mine);
                if (Dialogs::current) Dialogs::info->leftCommand->Perform();
                break;
            case 4:
                if (mine) Perform(Action::Use, mine);
                break;
            case 5:
                if (mine) Perform(Action::Store, mine);
                if (const Ref<Item> kept = AnyOf(me->boxItems, dice())) Perform(Action::TakeBack, kept);
                break;
        }
        Step(2);
        // Takes away whatever the deal left open, so that it can't get in the way of the next one.
        Dialogs::End();
    }

    EXPECT_EQ(Listed(me->bagItems), Listed(hero.bag));
    EXPECT_EQ(Listed(me->bodyItems), Listed(hero.worn));
    EXPECT_EQ(Listed(me->boxItems), Listed(hero.chest));
    EXPECT_EQ(me->gold, hero.gold);
    EXPECT_EQ(me->gems, hero.gems);
    // The client keeps its own number of beans beside the bag. After all these deals it must equal
    // a fresh count.
    EXPECT_EQ(World::beanCount, me->CountItemsByTemplate(21));

    GamePanel::Open(GamePanel::Page::Main);
    GamePanel::instance->OpenPage(GamePanel::Page::Bag);
    Step(30);
    // Counted in the server's bag and looked for in the client's panel, so the line on the screen
    // is checked against the other side.
    const auto free = std::ranges::count(hero.bag, practice::Item::none, &practice::Item::kind);
    EXPECT_TRUE(Shows("Còn trống: " + std::to_string(free) + "/" + std::to_string(hero.bag.size())));
    EXPECT_TRUE(Shows(TextFormat::FormatAmountShort(hero.gold)));
    SavePicture("bag", Painted(1152, 660, PaintAll));
}

TEST_F(ThingsTest, AreTriedOnUntilTheShopCloses) {
    practice::Player &hero = Enter(village, {300, 200});
    practice::OpenShop(hero, 0);
    const Ref<Player> me = Player::Me();
    // Remembered before anything is tried on, to tell later whether the player looks as before.
    const int body = me->body, leg = me->leg;
    const auto lookAt = [&](const std::string &name) {
        Tap(name);
        Await("Mua số");
        PressKey(KeyCode::RightSoft);  // not this one
        Step(40);
    };
    lookAt("Áo chàm");
    EXPECT_EQ(me->body, practice::FindItemKind(6)->part);
    EXPECT_EQ(me->leg, leg);
    lookAt("Quần chàm");
    // The trousers take the place of the shirt: only the thing looked at last is tried on, and the
    // body goes back to its own part.
    EXPECT_EQ(me->body, body);
    EXPECT_EQ(me->leg, practice::FindItemKind(7)->part);
    PressKey(KeyCode::RightSoft);
    Step(40);
    EXPECT_FALSE(GamePanel::instance->isShown);
    EXPECT_EQ(me->leg, leg);

    practice::OpenMarket(world, hero);
    Tap("Áo ngọc bích");
    Await("Mua bằng");
    EXPECT_EQ(me->body, practice::FindItemKind(12)->part);
}

TEST_F(ThingsTest, ArePaidWithWhatTheButtonSays) {
    // The third way starts with 660 - 60 = 600 gems, enough for ten at 60 each, so it ends there
    // instead of at twenty. The 1,940,000 gold that is left must not be touched for the rest.
    const struct {
        const char *button;
        int gold, gems;
    } ways[] = {{"60k", 60'000, 0}, {"60", 0, 60}, {"Mua 20 lần", 0, 600}};
    practice::Player &hero = Enter(village, {300, 200});
    hero.gold = 2'000'000;
    hero.gems = 660;
    hero.TellMoney();
    practice::OpenShop(hero, 0);
    Tap("quý");
    Await("Áo lễ hội");
    constexpr int itsRow = 2;
    for (const auto &[button, gold, gems] : ways) {
        const auto goldBefore = hero.gold;
        const int gemsBefore = hero.gems;
        GamePanel::instance->Select(itsRow);
        PressKey(KeyCode::Enter);
        Await("Mua số");
        Tap(button);
        Step(180);
        EXPECT_EQ(goldBefore - hero.gold, gold) << button;
        EXPECT_EQ(gemsBefore - hero.gems, gems) << button;
    }
}

TEST_F(ThingsTest, AreSoldOnceByASilentServer) {
    practice::Player &hero = Enter(village, {300, 200});
    hero.gold = 1'000;
    hero.TellMoney();
    practice::OpenShop(hero, 1);
    Await("Đào chín");
    // Set only after the goods have come, or there would be nothing to tap.
    delay = 100'000;
    Step(60);
    for (const char *told : {"Xin chờ", "Đang xử lý"}) {
        Tap("[22]");
        Tap("Mua bằng");
        Receive(ping, {});  // had been on its way
        Await(told);
    }
    Await("Máy chủ tắt");
    // The server takes the money when the request comes in; only its answers are late. So 1000 -
    // 50 shows that one of the two taps was sent, and the other was held back by the client.
    EXPECT_EQ(hero.gold, 950);
}

TEST_F(ThingsTest, TakeTheirMenuAlongWhenTheyAreDropped) {
    Enter(village, {300, 200});
    GamePanel::Open(GamePanel::Page::Bag);
    Step(30);
    // The page lists what is worn before what is carried, so this row is slot 0 of the bag, the
    // one dropped below while its menu is open.
    GamePanel::instance->Select(Player::Me()->bodyItems.Size());
    PressKey(KeyCode::Enter);
    Await("Bỏ ra");
    ItemCommands::Drop(0);
    StepUntil([] { return !CommandMenu::instance->isOpen; });
}

TEST_F(ThingsTest, AreUsedOnceByASilentServer) {
    constexpr int slot = 15;
    practice::Player &hero = Enter(village, {300, 200});
    // The charm, whether it is used by the shortcut instead of the item's command, and the seconds
    // of silence. Both ways have to respect the same wait.
    const std::tuple<int, bool, int> silences[] = {{381, false, 4}, {382, true, 4}, {383, true, 20}};
    for (const auto &[charm, byKey, seconds] : silences) {
        hero.bag[slot] = practice::NewItem(charm, 5);
        hero.TellBag();
        Step(30);
        delay = seconds * 1'000;
        for (int tap = 0; tap < 3; ++tap) {
            const Ref<Item> item = Player::Me()->bagItems[slot];
            byKey ? AutoActions::UseBagItemByTemplate(charm)
                  : ItemCommands::Perform(ItemCommands::Action::Use, item);
            if (tap == 0) Receive(ping, {});  // had been on its way
            // Three times seconds * 20 steps spread the taps over the whole silence: 240 steps for
            // 4 seconds.
            Step(seconds * 20);
        }
        EXPECT_EQ(hero.bag[slot].quantity, 4) << byKey << ", " << seconds;
        delay = 0;
        // More steps than the silence lasts, so the late answers are in before the next charm is
        // put into the same slot.
        Step(seconds * 70);
    }
}

TEST_F(ThingsTest, AreNotUsedByTheDead) {
    practice::Player &hero = Enter(village, {300, 200});
    hero.bag[0] = practice::NewItem(22);
    hero.TellBag();
    world.Say("kiệt sức");
    StepUntil([] { return Player::Me()->state == Character::Dead; });
    Perform(Action::Use, Player::Me()->bagItems[0]);
    Await("khi đang kiệt sức");
    // A refused use must not leave the thing marked as being on its way, or it couldn't be used
    // afterwards.
    EXPECT_FALSE(Player::Me()->bagItems[0]->move.IsUnderWay());
}

// The server asks about each of them, and may ask late.
TEST_F(ThingsTest, AreAllLaidDownAfterOneQuestion) {
    practice::Player &hero = Enter(village, {300, 200});
    const auto isThere = [](const practice::Item &item) { return item.IsThere(); };
    for (int slot = 0; slot < 5; ++slot) hero.bag[slot] = practice::NewItem(22);
    hero.TellBag();
    Step(30);
    delay = 2'000;
    BagEmptier::UseAllSecondItems();
    StepUntil([&] { return std::ranges::none_of(hero.bag, isThere); });
    // The server's bag is empty before all its messages have reached the client. Questions that
    // are still on their way get time to arrive here, and none may stay open.
    Step(180);
    EXPECT_FALSE(Dialogs::current);
}

// Whoever taps on while the answer is on its way doesn't buy what has moved up.
TEST_F(ThingsTest, AreBoughtOnceFromAPedlarFarAway) {
    practice::Player &hero = Enter(village, {300, 200});
    practice::MeetPedlar(world, hero);
    Await("[22]");
    delay = 2'500;
    Step(180);  // meanwhile the world goes on talking
    const std::size_t goods = hero.pedlarsGoods.size();
    // Gives the place in the units that taps use. The places are noted while the labels are shown,
    // because the taps below go on blindly after the row or its menu has changed.
    const auto placeOf = [](const char *text) {
        const host::Point place = host::Labels::Find(text).value();
        return std::pair(static_cast<int>(place.x) / GraphicsContext::zoom,
                         static_cast<int>(place.y) / GraphicsContext::zoom);
    };
    const auto row = placeOf("[22]");
    Tap("[22]");
    Await("Mua bằng");
    Step(30);
    const auto button = placeOf("Mua bằng");
    for (const auto &[x, y] : {button, row, button, row, button}) {
        CanvasTest::Tap(x, y);
        Step(28);
    }
    EXPECT_EQ(hero.pedlarsGoods.size(), goods - 1);
}

TEST_F(ThingsTest, AreBoughtTwentyAtATimeWhileTheMoneyLasts) {
    practice::Player &hero = Enter(village, {300, 200});
    // Twenty peaches at 50 cost 1000 and leave 250. That pays for four fish at 60 and leaves 10,
    // so the second purchase must stop by itself and report 4 instead of showing the server's
    // refusal.
    hero.gold = 50 * 25;
    practice::OpenShop(hero, 1);
    Await("Đào chín");
    delay = 7'000;
    Step(8 * 60);  // meanwhile the world goes on talking
    Tap("Đào chín");
    Tap("Mua 20 lần");
    Await("Đã mua xong 20 Đào chín");
    EXPECT_EQ(AutoActions::FindInBag(22)->quantity, 20);
    delay = 2500;  // more than the requests take
    Tap("Cá khô");
    Tap("Mua 20 lần");
    Await("Mua được 4 Cá khô");
    EXPECT_EQ(hero.gold, 10);
    EXPECT_FALSE(Shows("không đủ"));

    // Shirts fill every slot but the first. Each takes a slot of its own, so one of the twenty
    // fits although there is money for more.
    hero.bag.assign(hero.bag.size(), {.kind = 6});
    hero.bag[0] = {};
    hero.gold = 100'000;
    hero.TellBag();
    hero.TellMoney();
    practice::OpenShop(hero, 0);
    Tap("Áo chàm");
    Tap("Mua 20 lần");
    Await("Mua được 1 Áo chàm");
}

// Whoever sees nothing happen tries again; that must not take the new shirt off again.
TEST_F(ThingsTest, AreWornOnceWhenTheServerIsFar) {
    practice::Player &hero = Enter(village, {300, 200});
    constexpr int shirt = 6;
    hero.bag[0] = {.kind = shirt};
    hero.TellBag();
    Step(5);
    // Raised only after the bag has reached the client, so that the shirt is there to be used.
    delay = 1000;
    const Ref<Item> item = Player::Me()->bagItems[0];
    for (int attempt = 0; attempt < 2; ++attempt) Perform(Action::Use, item);
    Step(120);
    EXPECT_EQ(hero.worn[0].kind, shirt);
}

// Servers answer in different ways, and whoever has an answer needn't wait.
TEST_F(ThingsTest, CanFollowEachOtherHoweverTheServerAnswers) {
    constexpr int bag = -36, form = 125, clan = -46, mine = -30, purse = 6, timer = -106, peach = 22;
    Enter(village, {300, 200});
    // Keeps the practice server's own answers away for the length of the test; the client hears
    // only what Receive hands it.
    delay = 60'000;
    // Builds the message for a whole bag with that many single peaches. With 0 it empties the bag.
    const auto peaches = [](int count) {
        practice::Payload payload;
        payload.Byte(0).Byte(count);
        while (count-- > 0) payload.Short(peach).Int(1).Text("").Text("").Byte(0);
        return payload;
    };
    // The thing in slot 0 is looked up when the action runs, not when the table is built, since
    // each row is given a new bag first.
    const auto perform = [](Action action) {
        return [=] { ItemCommands::Perform(action, Player::Me()->bagItems[0]); };
    };
    const struct {
        const char *name;
        std::function<void()> ask;
        int command;
        practice::Payload answer;
    } rows[] = {
        {"the next has moved up", perform(Action::Store), bag, peaches(2)},
        {"an earring stays", perform(Action::Use), form,
         practice::Payload().Byte(4).Int(Player::Me()->charId)},
        {"an emblem", [] { Clans::ChangeEmblem(1); }, clan, practice::Payload().Byte(4).Byte(1).Text("")},
        {"a skill", [] { ShopPage::BeginPurchase(); }, mine, practice::Payload().Byte(23).Short(0)},
        {"a better skill", [] { ShopPage::BeginPurchase(); }, mine,
         practice::Payload().Byte(62).Short(0).Byte(-1)},
        {"what isn't carried", [] { ShopPage::BeginPurchase(); }, purse,
         practice::Payload().Long(9).Int(9).Int(9)},
        {"a thing that stays", perform(Action::Use), bag, practice::Payload().Byte(2).Byte(0).Int(1)},
        {"a charm that stays", perform(Action::Use), timer, practice::Payload().Short(500).Short(30)},
        {"a bean for the clan", [] { Clans::GiveBeans(1); }, bag, practice::Payload().Byte(2).Byte(0).Int(1)},
    };
    for (const auto &[name, ask, command, answer] : rows) {
        // First an empty bag and then three peaches, so that a row doesn't begin with things still
        // waiting from the row before.
        for (int count : {0, 3}) Receive(bag, peaches(count).GetBytes());
        ask();
        Receive(command, answer.GetBytes());
        // The answer must have ended the wait, whatever its form. After storing, for example, two
        // peaches are left and the next one lies in slot 0: it has to be free to go.
        ask();
        Step(2);
        EXPECT_FALSE(Shows("Đang xử lý")) << name;
    }
}

// The server asks back before the last one is used up.
TEST_F(ThingsTest, AreUsedAsSoonAsThePlayerAgrees) {
    constexpr int peach = 22, question = -43, use = 0, inBag = 1;
    practice::Player &hero = Enter(village, {300, 200});
    hero.bag[0] = {.kind = peach};
    hero.TellBag();
    Step(5);
    // The use itself stays unanswered, so the player's consent has to go out while that request is
    // still open.
    delay = 60'000;
    Perform(Action::Use, Player::Me()->bagItems[0]);
    Receive(question, practice::Payload().Byte(use).Byte(inBag).Byte(0).Text("Dùng đào?").GetBytes());
    Tap("Có");
    AwaitRequest("uses an item: 3");
}

// The server may send other things while a menu, or a question about one of them, is open.
TEST_F(ThingsTest, AreNotMistakenForWhatLiesInTheirPlaceNow) {
    constexpr int peach = 22, stone = 29;
    practice::Player &hero = Enter(village, {300, 200});
    hero.mail = {{.kind = peach}, {.kind = stone}, {.kind = stone}};
    practice::OfferGifts(world, hero);
    Tap("Đào chín");
    Await("Xóa");
    const Ref<Item> gift = Player::Me()->server->itemPages[0][0];
    hero.mail.erase(hero.mail.begin());
    practice::OfferGifts(world, hero);
    Step(30);
    EXPECT_FALSE(Shows("Xóa"));
    // The gift is the peach from the old list, whose row 0 now holds a stone. Sent by its row
    // alone, this would delete the stone and leave one instead of two.
    ShopPage::Buy(ShopPage::DeleteGift, gift);
    Step(5);
    EXPECT_EQ(hero.mail.size(), 2u);

    hero.bag[0] = {.kind = peach};
    hero.TellBag();
    Step(5);
    Perform(Action::Drop, Player::Me()->bagItems[0]);
    Await("Bạn có muốn bỏ");
    // The question about the peach is still open when a stone takes its slot. The yes given below
    // must not drop the stone.
    hero.bag[0] = {.kind = stone};
    hero.TellBag();
    Step(5);
    Tap("Có");
    Step(10);
    EXPECT_EQ(hero.bag[0].kind, stone);
}

// Each button has its request, and sends none about a weaker shirt that has come to lie there.
TEST_F(ThingsTest, GoWhereTheButtonSays) {
    constexpr int shirt = 6, armour = 47;
    practice::Player &hero = Enter(village, {300, 200});
    // Both shirts are of the same kind and differ only in the option's value, 1 against 50, so
    // comparing kinds wouldn't tell them apart.
    hero.bag[0] = {.kind = shirt, .options = {{armour, 1}}};
    hero.bag[1] = {.kind = shirt, .options = {{armour, 50}}};
    hero.TellBag();
    Step(30);
    Array<Ref<Item>> &bag = Player::Me()->bagItems;
    const Ref<Item> good = bag[1];
    SentMessages heard;
    for (const auto &[action, request] : {std::pair(Action::Store, "-40: 01 01"),
                                          {Action::Use, "-40: 04 01"},
                                          {Action::GiveToDisciple, "-40: 06 01"},
                                          {Action::GiveToPartner, "-40: 08 01"},
                                          {Action::Sell, "7: 00 01 00 01"},
                                          {Action::Drop, "-43: 01 01 01"}}) {
        // Clears the mark that the action before has left, or the shirt would still count as on
        // its way and nothing would be sent.
        good->move = {};
        // The weak shirt now lies in slot 1 while the action still holds the good one, so no
        // request may go out. With the good one back in its place, the same call must send exactly
        // one.
        bag[1] = bag[0];
        ItemCommands::Perform(action, good);
        EXPECT_EQ(heard.Take(), "") << request;
        bag[1] = good;
        ItemCommands::Perform(action, good);
        EXPECT_EQ(heard.Take(), request);
    }
}

// Each gift that goes moves those below it, and the server knows them by their row.
TEST_F(ThingsTest, AreThrownAwayOneAtATimeWhenTheServerIsFar) {
    constexpr int peach = 22, shirt = 6, trousers = 7;
    practice::Player &hero = Enter(village, {300, 200});
    hero.mail = {{.kind = peach}, {.kind = shirt}, {.kind = trousers}};
    practice::OfferGifts(world, hero);
    Await("Áo chàm");
    delay = 1000;
    const Array<Ref<Item>> gifts = Player::Me()->server->itemPages[0];
    ShopPage::Buy(ShopPage::DeleteGift, gifts[0]);
    Tap("Áo chàm");
    Step(30);
    EXPECT_FALSE(Shows("Xóa"));

    constexpr int information = -25;  // for everybody: it ends the wait
    Receive(information, practice::Payload().Text("Vua cóc vừa ngã").GetBytes());
    // The first deletion has already moved the shirt to row 0 on the server, while the client
    // still has it in row 1. A request for row 1 would throw away the trousers, so the call must
    // send nothing until the new list is there.
    ShopPage::Buy(ShopPage::DeleteGift, gifts[1]);
    Step(120);
    EXPECT_EQ(hero.mail.size(), 2u);
}

TEST_F(ThingsTest, OfAPedlarAreBoughtOneAtATimeWhenTheServerIsFar) {
    practice::Player &hero = Enter(village, {300, 200});
    practice::MeetPedlar(world, hero);
    Await("Đào chín");
    delay = 1000;
    Step(120);
    const Ref<Item> peach = Player::Me()->server->itemPages[0][0];
    for (int attempt = 0; attempt < 2; ++attempt) {
        ShopPage::Buy(ShopPage::ForGold, peach);
        // Half of the delay at most, so the second attempt comes before the first is answered.
        Step(30);
    }
    EXPECT_EQ(hero.pedlarsGoods.size(), 3u);
}

// The menu of a low row opens over it.
TEST_F(ThingsTest, AreNotThrownAwayByADoubleTap) {
    constexpr int peach = 22, count = 9;
    practice::Player &hero = Enter(village, {300, 200});
    hero.mail.assign(count, {.kind = peach});
    practice::OfferGifts(world, hero);
    Step(60);
    const GamePanel &panel = *GamePanel::instance;
    for (int tap = 0; tap < 2; ++tap) {
        // Near the lower edge of the list, in the last row that is visible. Its menu comes up over
        // this place, so the second tap meets the menu instead of the row.
        Pointer::Press(panel.listX + 80, panel.listY + panel.listHeight - 10);
        Step(4);
        Pointer::Release(Pointer::x, Pointer::y);
        Step(12);
    }
    Step(60);
    EXPECT_TRUE(Shows("Xóa"));
    EXPECT_EQ(hero.mail.size(), count + 0u);
}

// The server has more of a tab than it sends at once.
TEST_F(ThingsTest, OnTheMarketGoOnWhereTheListIsPulledBeyondItsEnd) {
    practice::Player &hero = Enter(village, {300, 200});
    constexpr int nobody = -1, someShirt = 6, otherShirt = 8;
    world.market.clear();
    // Twenty things of one kind and then five of another: they make two pages, and a shirt of the
    // second kind can only have been bought from page 2.
    for (int i = 0; i < 25; ++i)
        world.market.push_back(
            {1000 + i, nobody, {.kind = i < 20 ? someShirt : otherShirt}, practice::Listing::ForSale, 100});
    practice::OpenMarket(world, hero);
    Await("Trang 1/2");
    const auto pull = [&](int from, int to) {
        Pointer::Press(100, from);
        // Moves in ten parts with a step before each, so that the panel sees a drag and not a
        // single jump.
        for (int i = 0; i <= 10; ++i) {
            Step();
            Pointer::Drag(100, from + (to - from) * i / 10);
        }
        Pointer::Release(100, to);
    };
    pull(100, 280);  // before the first page comes the last
    Await("Trang 2/2");
    Tap("Áo da lữ khách");
    Tap("Mua bằng");
    StepUntil([&] { return hero.bag[1].kind == otherShirt; });
    Step(30);
    // The list has changed by the purchase, but the player must stay on the page they were
    // reading.
    EXPECT_TRUE(Shows("Trang 2/2"));
    PressKey(KeyCode::Up);
    PressKey(KeyCode::Up);
    Await("Trang 1/2");
}

TEST_F(ThingsTest, OnTheMarketAreBoughtAsSoonAsThereIsRoom) {
    practice::Player &hero = Enter(village, {300, 200});
    hero.gold = 5'000;
    hero.bag.assign(hero.bag.size(), {.kind = 6});
    practice::OpenMarket(world, hero);
    const auto buy = [&] {
        Tap("1500");
        Tap("Mua bằng");
    };
    buy();
    Await("Hành trang đã đầy");
    hero.bag[0] = {};
    // The same taps once more: the refusal must have ended the wait for this shirt, or it couldn't
    // be bought now that slot 0 is free.
    buy();
    Step(30);
    EXPECT_EQ(hero.bag[0], practice::NewItem(8));
}

TEST_F(ThingsTest, OnTheMarketComeWhileOthersAreRead) {
    practice::Player &hero = Enter(village, {300, 200});
    practice::OpenMarket(world, hero);
    Tap("1500");
    Await("Mua bằng");
    practice::Player seller(world.NewId(), "Mai", 0, 64);
    constexpr int putsUp = 0, slot = 1, forGold = 0, price = 777, one = 1;
    seller.bag[slot] = practice::NewItem(8);
    // Written by hand in the order in which the server reads an offer, because this seller has no
    // client of their own. The slot is sent on top of inBag.
    const Bytes offer = practice::Payload()
                            .Byte(putsUp)
                            .Short(practice::Listing::inBag + slot)
                            .Byte(forGold)
                            .Int(price)
                            .Int(one)
                            .GetBytes();
    MessageReader request(offer);
    practice::TradeOnMarket(world, seller, request);
    Await("777");
    // The new offer changes the list behind the menu, which stays open because the thing it
    // belongs to is still for sale.
    EXPECT_TRUE(Shows("Mua bằng"));
}

// One thing of many is offered, taken back, and offered again to whoever pays.
TEST_F(ThingsTest, AreSoldToOtherPlayers) {
    practice::Player &hero = Enter(village, {300, 200});
    hero.Take({.kind = 22, .quantity = 12});
    hero.TellBag();
    // Leaves only the hero's own offers, so that index 0 below is theirs.
    world.market.clear();
    practice::OpenMarket(world, hero);
    const auto offer = [&] {
        Tap("Đào chín");
        Tap("Bán bằng");
        Answer("Nhập số lượng", "5");
        Answer("Bán bằng vàng", "700");
        Await("Đang bán");
    };
    offer();
    // Stops the test here if nothing was offered, as the next lines read the first entry.
    ASSERT_EQ(world.market.size(), 1u);
    EXPECT_EQ(world.market[0].gold, 700);
    EXPECT_EQ(world.market[0].item.quantity, 5);

    Tap("Đang bán");
    Tap("Hủy");
    AwaitRequest("market, step 1");
    Step(10);
    EXPECT_TRUE(world.market.empty());
    // Works only if cancelling has brought the five peaches back and has freed them for another
    // offer.
    offer();
    practice::Player buyer(world.NewId(), "Mai", 0, 64);
    constexpr int buys = 3, forGold = 0;
    const Bytes purchase =
        practice::Payload().Byte(buys).Short(world.market[0].id).Byte(forGold).Int(700).GetBytes();
    MessageReader request(purchase);
    practice::TradeOnMarket(world, buyer, request);
    Tap("Đã bán");
    // Read after the purchase but before the money is fetched. If the sale itself paid the seller,
    // the difference of 700 below would not come about.
    const auto before = hero.gold;
    Tap("Nhận tiền");
    AwaitRequest("market, step 2");
    Step(10);
    EXPECT_EQ(hero.gold, before + 700);
}

}  // namespace
