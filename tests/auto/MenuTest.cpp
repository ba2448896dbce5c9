/*
 * Checks that the mod's functions can be reached by menu, chat word and key, that switches are
 * kept on record, and that two sets of equipment can be changed by a key. Input goes through the
 * same keys and taps a player uses, with Choose and Say as the common ways in. Switches are read
 * from the client's flags, while zones and clothes are read from the server's hero, so a key press
 * counts only when the server has followed it.
 */
#include <fmt/format.h>
#include <string>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "auto/AutoChat.h"
#include "auto/AutoPlaySettings.h"
#include "auto/EquipmentSetHotkeys.h"
#include "auto/Switches.h"
#include "practice/server/Content.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/SwitchPages.h"
#include "tests/support/WorldTest.h"

namespace {

class MenuTest : public WorldTest {
protected:
    // Opens the menu, then a submenu, then taps a button whose caption contains the given words.
    // The 30 steps let the buttons come to rest; a tap aimed at one still sliding could miss.
    void Choose(const std::string &submenu, const std::string &button) {
        constexpr int slidesIn = 30;
        PressKey('x');
        Tap(submenu);
        Step(slidesIn);
        Tap(button);
    }
    // Waits for the chat field before typing, since letters typed too early would act as hotkeys.
    void Say(const std::string &words) {
        PressKey('r');
        Await("Chat");
        Step();
        Type(words);
        PressKey(KeyCode::Enter);
        Step();
    }
};

// The same switch, however it is reached.
TEST_F(MenuTest, TurnsSwitchesByMenuWordAndKey) {
    Enter(meadow, {300, 400});
    // An empty text or a key of 0 means that the switch has no such way in, and that part is
    // skipped.
    const struct {
        Switches::Id id;
        const char *submenu, *button, *word;
        char key;
        const char *notice;
    } ways[] = {
        {Switches::Strike, "Luyện tập", "Tự đánh", "ak", 'u', "Tự đánh"},
        {Switches::KillMonsters, "Luyện tập", "Tàn sát [Tắt]", "ts", 0, "Tàn sát"},
        {Switches::Pick, "Nhặt đồ", "Tự động", "", 'n', "Tự động nhặt"},
        {Switches::ZoneRefresh, "", "", "ukhu", 'h', "Tự động cập nhật khu:"},
        {Switches::BossNotice, "BOSS", "Thông báo", "", 0, "Thông báo BOSS"},
    };
    for (const auto &[id, submenu, button, word, key, notice] : ways) {
        // A reference to the live flag. A copy would never differ from before, and the wait below
        // would run out.
        const bool &isOn = *Switches::Of(id).isOn;
        // Asks only that the state changes, so it works from on and from off alike, and three ways
        // in a row may leave the switch on.
        const auto turns = [&](const char *how, auto turn) {
            const bool before = isOn;
            turn();
            StepUntil([&] { return isOn != before; }, fmt::format("\"{}\" by {}", notice, how));
            Await(notice);
        };
        // The menu comes first because some captions carry the state: "Tàn sát [Tắt]" can be found
        // only while the switch is still off.
        if (*submenu)
            turns("menu", [&] {
                Choose(submenu, button);
                Step(60);
            });
        if (*word) turns("word", [&] { Say(word); });
        if (key) turns("key", [&] { PressKey(key); });
    }
}

TEST_F(MenuTest, HuntsAKindThatWasChosenAndDoesNotOfferItAgain) {
    Enter(meadow, {300, 400});
    Choose("Luyện tập", "Tàn sát Bù nhìn rơm");
    Await("Tàn sát [Bật]");
    EXPECT_EQ(AutoPlaySettings::killTemplateList.Size(), 1);
    PressKey('x');
    Tap("Luyện tập");
    // Waits for a neighbour in the same submenu; without it the missing button might just not be
    // drawn yet.
    Await("Tàn sát người");
    EXPECT_FALSE(Shows("Tàn sát Bù nhìn rơm"));
}

TEST_F(MenuTest, KnowsItsWordsFromChat) {
    practice::Player &hero = Enter(village, {300, 200});
    Say("Debug");
    AwaitRequest("Debug");
    // The command word is taken out wherever it stands: "atc mua atc đồ" leaves "mua đồ". A word
    // that isn't a command, such as "Debug" above, goes to the server as plain chat.
    Say("atc mua atc đồ");
    EXPECT_EQ(AutoChat::text, "mua đồ");
    Say("k 300");
    // Neither a zone that doesn't exist nor one that isn't a number moves the hero; he stays in
    // zone 1 until "k 3".
    Say("k ba");
    Step(60);
    EXPECT_EQ(hero.zoneNumber, 1);
    Say("k 3");
    Await("Khu vực 3");
    EXPECT_EQ(hero.zoneNumber, 3);
}

TEST_F(MenuTest, KeepsSwitchesForTheNextRun) {
    Array<Switch> all = SettingsPage::Settings();
    for (int group = Switches::Functions; group <= Switches::Others; ++group)
        for (const Switch &each : Switches::In(static_cast<Switches::Group>(group))) all.push_back(each);
    for (const Switch &each : all) {
        // Left out are switches without a record, which have nothing to load, and those that open
        // something.
        if (!each.record || each.open) continue;
        // Two turns test the record for both states and leave the switch as it was found.
        for (int time = 0; time < 2; ++time) {
            each.Turn();
            // The flag is spoiled on purpose after the turn, so only a value read back from the
            // record can make it right.
            const bool isOn = *each.isOn;
            *each.isOn = !isOn;
            each.Load();
            EXPECT_EQ(*each.isOn, isOn) << each.caption;
        }
    }
}

// ---- Two sets, changed by a key.

class EquipmentSets : public MenuTest {
protected:
    // Set 1 is the plain shirt alone, set 2 the strong shirt and the trousers. The sets are made
    // from the client's items, so the server's bag and clothes have to arrive first, which is what
    // the ten steps are for.
    EquipmentSets() : hero(Enter(village, {300, 200})) {
        hero.worn[shirtPlace] = plain;
        hero.bag[0] = strong;
        hero.bag[1] = trousers;
        hero.TellWorn();
        hero.TellBag();
        Step(10);
        const Ref<Player> me = Player::Me();
        EquipmentSetHotkeys::ToggleItemInSet(1, me->bodyItems[shirtPlace]);
        EquipmentSetHotkeys::ToggleItemInSet(2, me->bagItems[0]);
        EquipmentSetHotkeys::ToggleItemInSet(2, me->bagItems[1]);
        OpenBag();
    }
    void OpenBag() {
        GamePanel::Open(GamePanel::Page::Main);
        Step(30);
        GamePanel::instance->currentTab = 1;
        GamePanel::instance->LayOut();
        Step();
    }
    // Writes shirt and trousers as kind, "+" and the first option's value, each followed by a
    // space. "6+5 7 " is the strong shirt with trousers; an empty place is "-".
    std::string Worn() const {
        std::string worn;
        for (const int place : {shirtPlace, trousersPlace}) {
            const practice::Item &thing = hero.worn[place];
            worn += thing.IsThere() ? std::to_string(thing.kind) : "-";
            if (!thing.options.empty()) worn += "+" + std::to_string(thing.options[0].value);
            worn += " ";
        }
        return worn;
    }

    static constexpr int shirtPlace = 0, trousersPlace = 1, damage = 0;
    const practice::Item plain{.kind = 6}, strong{.kind = 6, .options = {{damage, 5}}}, trousers{.kind = 7};
    practice::Player &hero;
};

// Set 1 has no trousers, so going back to it changes the shirt and leaves the trousers on: "6 7 ".
// Pressing its key once more only brings the notice that it is worn.
TEST_F(EquipmentSets, ArePutOnAlsoOnAServerThatIsFar) {
    for (const int millis : {200, 400}) {
        SCOPED_TRACE(millis);
        delay = millis;
        PressKey('2');
        Step(180);
        EXPECT_EQ(Worn(), "6+5 7 ");
        PressKey('1');
        Step(180);
        EXPECT_EQ(Worn(), "6 7 ");
    }
    PressKey('1');
    Await("Đang mặc sẵn set Phím tắt 1");
}

TEST_F(EquipmentSets, AreKeptForEachCharacter) {
    const Ref<Player> me = Player::Me();
    const std::string name = std::exchange(me->name, "Bé Na");
    // Worn() is read before the first key press. Under the other name the key must change nothing;
    // the own name is put back at the end of the first round, and then set 2 is put on.
    for (const std::string &worn : {Worn(), std::string("6+5 7 ")}) {
        PressKey('2');
        Step(180);
        EXPECT_EQ(Worn(), worn) << me->name;
        me->name = name;
    }
}

// Another one of its kind is worn once, and then left in peace.
TEST_F(EquipmentSets, TakeWhatIsLikeALostThing) {
    // The shirt the set remembers has +5 and is gone from bag and body; what remains has +9. The
    // second press must not take it off or look for another.
    hero.bag[0] = {.kind = 6, .options = {{damage, 9}}};
    hero.worn[shirtPlace] = {};
    hero.TellWorn();
    hero.TellBag();
    Step(10);
    PressKey('2');
    Step(120);
    EXPECT_EQ(Worn(), "6+9 7 ");
    PressKey('2');
    Step(120);
    EXPECT_EQ(Worn(), "6+9 7 ");
}

}  // namespace
