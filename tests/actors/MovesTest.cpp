/*
 * Checks what the player sends to the server when moving or dropping an item, and what flying
 * costs in mana. The player is one shared object, so each test sets the fields it depends on
 * before it acts. Sent messages are compared as text, with the command first and then the bytes in
 * hex.
 */
#include <gtest/gtest.h>

#include "actors/CharacterLooks.h"
#include "actors/Player.h"
#include "actors/Trail.h"
#include "net/Session.h"
#include "screens/ItemCommands.h"
#include "tests/support/SentMessages.h"
#include "world/TileMap.h"

namespace {

TEST(Moves, AreReportedOnceAndOnlyWhenNothingHoldsThemBack) {
    SentMessages sent;
    auto player = Player::Me();
    auto moveTo = [&](int x, int y) {
        player->x = x;
        player->y = y;
        player->ReportMove();
        return sent.Take();
    };
    player->lastSentX = 24;
    player->lastSentY = 24;

    // The place is x 30, hex 1E; y is left out because it still equals the last one sent. Once y
    // becomes 25, hex 19, both are sent.
    EXPECT_EQ(moveTo(30, 24), "-7: 00 00 1E");
    EXPECT_EQ(moveTo(30, 24), "");
    EXPECT_EQ(moveTo(30, 25), "-7: 00 00 1E 00 19");
    EXPECT_EQ(moveTo(31, 0), "");
    EXPECT_EQ(Player::sentMoveCount, 2);

    Session::holdMessages = 1;
    EXPECT_EQ(moveTo(32, 24), "");
    // A move that was held back is not recorded as sent, so x stays at 30.
    EXPECT_EQ(player->lastSentX, 30);
    Session::holdMessages = 0;
    for (bool *hold : {&Player::isEnteringGateway, &player->isInvisible}) {
        *hold = true;
        EXPECT_EQ(moveTo(32, 24), "");
        *hold = false;
    }
}

TEST(Moves, TakeManaInTheAir) {
    TileMap::width = TileMap::height = 2;
    // No tile is ground, so each move here is made in the air.
    TileMap::tileFlags = {0, 0, 0, 0};
    const struct {
        bool costs, rides;
        int form;
        double before, after;
        // Form 0 costs 5 and form 1 costs 10, but mana stops at 0, so 4 becomes 0 and not -6. A
        // mount makes the flight free.
        bool shown;
    } cases[] = {
        {true, false, 0, 100, 95, true},  {true, false, 1, 100, 90, true},    {true, false, 1, 4, 0, true},
        {true, true, 0, 100, 100, false}, {false, false, 1, 100, 100, false},
    };
    SentMessages sent;
    auto player = Player::Me();
    player->maxMp = 500;
    for (const auto &each : cases) {
        // The place has to change each time, since an unchanged one is not reported.
        ++player->x;
        player->mayFly = each.costs;
        player->looks->mount.isMounted = each.rides;
        player->form = each.form;
        player->mp = each.before;
        Player::mpTrail.isHeld = false;
        player->ReportMove();
        EXPECT_EQ(sent.Take().substr(0, 6), "-7: 01");
        EXPECT_EQ(player->mp, each.after) << "case " << &each - cases;
        EXPECT_EQ(Player::mpTrail.isHeld, each.shown) << "case " << &each - cases;
    }
}

TEST(Things, AreNotUsedByTheDead) {
    SentMessages sent;
    ItemCommands::Drop(0);
    EXPECT_NE(sent.Take(), "");
    Player::Me()->state = Character::Dead;
    ItemCommands::Drop(0);
    EXPECT_EQ(sent.Take(), "");
}

}  // namespace
