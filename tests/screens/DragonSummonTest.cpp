/*
 * Summons the dragon through words said to the practice server, or by calling DragonSummon
 * directly, and then watches two states that must end properly: the dragon itself and the darkened
 * sky. The two are separate, since a summons elsewhere can keep the sky dark after this dragon has
 * gone, until End is called. The wish is asked in a command menu that gives way to shops, talks
 * and death and comes back afterwards. Tests that grant a wish compare the player's gold before
 * and after.
 */
#include "messages/MessageHandler.h"
#include "practice/server/Answers.h"
#include "screens/CommandMenu.h"
#include "screens/DragonSummon.h"
#include "screens/GameScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/ServerTexts.h"
#include "tests/support/WorldTest.h"
#include "world/Background.h"
#include "world/SpineDragon.h"
#include "world/TileMap.h"

namespace {

using DragonSummonTest = WorldTest;

// Its question comes with it, and stays until it is answered. It flies off when the wish is granted.
TEST_F(DragonSummonTest, GrantsAWishAndLeaves) {
    practice::Player &player = Enter(village, {300, 200});
    const auto gold = player.gold;
    world.Say("gọi rồng");
    Await("ước");
    Tap(20, 100);
    EXPECT_TRUE(SpineDragon::IsActive());
    // With a slow answer the waiting text has time to be seen between the tap and the granted
    // wish.
    delay = 2'000;
    Tap("vàng");
    Await("Xin chờ");
    Await("Điều ước của bạn");
    EXPECT_GT(player.gold, gold);
    // The sky clears first while the dragon is still flying off, so the two are checked at
    // different moments: after 60 steps, and after 300 more.
    constexpr int untilWhite = 60, untilGone = 300;
    Step(untilWhite);
    EXPECT_FALSE(Background::overlayActive);
    EXPECT_TRUE(SpineDragon::IsActive());
    Step(untilGone);
    EXPECT_FALSE(SpineDragon::IsActive());
}

TEST_F(DragonSummonTest, GrantsAWishWhateverIsOpen) {
    practice::Player &player = Enter(village, {300, 200});
    // Each of these words opens something else on the same player before the dragon is called, and
    // the wish must still be reachable by its tap.
    for (const char *open : {"hộp thư", "sứ mệnh", "mở quà", "xem thẻ", "mưa quà"}) {
        SCOPED_TRACE(open);
        const auto gold = player.gold;
        world.Say(open);
        Step(60);
        world.Say("gọi rồng");
        Tap("vàng");
        Step(60);
        EXPECT_GT(player.gold, gold);
    }
}

// It waits, whatever else happens to its caller.
TEST_F(DragonSummonTest, AsksUntilItIsAnswered) {
    constexpr int begins = 47, talks = 32, numbered = 27, dies = -17, revives = -16, aMoment = 60,
                  untilFallen = 200;
    practice::Player &player = Enter(village, {300, 200});
    const auto gold = player.gold;
    world.Say("gọi rồng");
    Await("ước");
    player.Tell(begins);
    Step(aMoment);
    Await("ước");
    practice::OpenShop(player, 0);
    Await("Áo da lữ khách");
    player.Tell(talks, practice::Payload().Short(7).Text("Mua gì nào?").Byte(1).Text("Để sau").Short(0));
    Tap("Để sau");
    Step(aMoment);
    // The talk is answered but the shop still lies open beneath it, so the question must wait
    // until the panel is closed.
    EXPECT_FALSE(Shows("ước"));
    GamePanel::instance->Close();
    Await("ước");
    player.Tell(numbered, practice::Payload().Text("").Byte(1).Text("Thả diều").Short(1));
    Tap("diều");
    Await("ước");
    player.Tell(dies, practice::Payload().Byte(0).Short(player.at.x).Short(player.at.y).Long(player.power));
    Step(untilFallen);
    // The dead can't answer, so the question is hidden once the fall has run its course; reviving
    // brings it back.
    EXPECT_FALSE(Shows("ước"));
    player.Tell(revives);
    Tap("vàng");
    Await("Điều ước của bạn");
    EXPECT_GT(player.gold, gold);
    Step(aMoment);
    EXPECT_FALSE(CommandMenu::instance->isOpen);
}

// Wherever it has got to, nothing of it stays behind when the player leaves, or the connection does.
TEST_F(DragonSummonTest, EndsInEveryPhase) {
    constexpr int zone = 1;
    practice::Player &player = Enter(village, {300, 200});
    // The steps are how long the summons runs before the player leaves. In the last phase the
    // dragon is first sent away, so that the player leaves during its departure, when the menu is
    // closed but the dragon is still active.
    const struct {
        const char *name;
        int steps;
        bool isLeaving;
    } phases[] = {
        {"balls", 20, false}, {"comes", 200, false}, {"breathes", 600, false}, {"leaves", 600, true}};
    for (const auto &[name, steps, isLeaving] : phases) {
        SCOPED_TRACE(name);
        world.Say("gọi rồng băng");
        Step(steps);
        EXPECT_TRUE(SpineDragon::IsActive());
        if (isLeaving) {
            world.Say("rồng đi");
            Step(60);
            EXPECT_TRUE(SpineDragon::IsActive());
            EXPECT_FALSE(CommandMenu::instance->isOpen);
        }
        practice::EnterPlace(world, player, meadow, zone);
        AwaitRequest("shows the map");
        EXPECT_FALSE(SpineDragon::IsActive());
        // The player is already elsewhere when the dragon is dismissed; the darkness must be
        // lifted all the same.
        world.Say("rồng đi");
        Step(2);
        EXPECT_FALSE(Background::overlayActive);
        // Back to the village, where the next phase begins.
        practice::EnterPlace(world, player, village, zone);
        AwaitRequest("shows the map");
        EXPECT_FALSE(SpineDragon::IsActive());
    }
    world.Say("gọi rồng");
    Step(100);
    MessageHandler::Instance().OnDisconnected(true);
    Step(60);
    EXPECT_FALSE(SpineDragon::IsActive());
    EXPECT_FALSE(Background::overlayActive);
}

TEST_F(DragonSummonTest, OwnOneDarkensOnlyItsPlace) {
    constexpr int zone = 1;
    practice::Player &player = Enter(village, {300, 200});
    GameScreen::AskForChat();
    Step();
    Type("/rong");
    PressKey(KeyCode::Enter);
    Step(2);
    // The first entry is where the player already stands, so no journey is made for it. The way
    // back to the village shows that the darkness returns with the place.
    for (const auto &[place, isDark] : {std::pair{village, true}, {meadow, false}, {village, true}}) {
        if (place != player.place) {
            practice::EnterPlace(world, player, place, zone);
            AwaitRequest("shows the map");
        }
        EXPECT_EQ(Background::overlayActive, isDark) << place;
    }
}

// A warning of a boss darkens the sky for a while, too.
TEST_F(DragonSummonTest, KeepsTheSkyDarkUntilItLeaves) {
    constexpr int untilRead = 1000;
    Enter(village, {300, 200});
    Step(60);
    DragonSummon::Begin({.mapId = village, .zoneId = TileMap::zoneId, .x = 300, .y = 200}, false);
    StepUntil(SpineDragon::IsActive);
    ServerTexts::AddRunningNotice("!Boss xuất hiện");
    Step(untilRead);
    // The notice's own dimming has ended by now, but it must not take the dragon's darkness with
    // it.
    EXPECT_FALSE(Background::bossNoticeDim);
    EXPECT_TRUE(Background::overlayActive);
    DragonSummon::Begin({.mapId = meadow}, false);  // another one, elsewhere: this one is gone
    EXPECT_FALSE(SpineDragon::IsActive());
    EXPECT_FALSE(DragonSummon::HoldsView());
    DragonSummon::End();
    EXPECT_FALSE(Background::overlayActive);
}

TEST_F(DragonSummonTest, WaitsForItsWishWhateverOthersCall) {
    practice::Player &player = Enter(village, {300, 200});
    const auto gold = player.gold;
    world.Say("gọi rồng");
    Await("ước");
    // The first summons elsewhere is ended at once, the second is left standing. Neither may drive
    // off the dragon that still owes this player a wish, and the second explains why the sky stays
    // dark below.
    for (const bool isLast : {false, true}) {
        DragonSummon::Begin({.mapId = meadow}, false);
        if (!isLast) DragonSummon::End();
        Step(60);
        EXPECT_TRUE(SpineDragon::IsActive());
    }
    Tap("vàng");
    StepUntil([] { return !SpineDragon::IsActive(); });
    EXPECT_GT(player.gold, gold);
    EXPECT_TRUE(Background::overlayActive);  // the other is still up
    DragonSummon::End();
    EXPECT_FALSE(Background::overlayActive);
}

TEST_F(DragonSummonTest, HoldsNobodyWhoHasLeft) {
    practice::Player &player = Enter(village, {300, 200});
    world.Say("gọi rồng");
    Await("ước");
    practice::EnterPlace(world, player, meadow, 1);
    AwaitRequest("shows the map");
    // The question was still open on leaving; a view held for it would leave the player stuck in
    // the new place.
    EXPECT_FALSE(DragonSummon::HoldsView());
    world.Say("rồng đi");
    Step(2);
    EXPECT_FALSE(Background::overlayActive);
}

}  // namespace
