#include <gtest/gtest.h>

#include "actors/Character.h"
#include "actors/CharacterLooks.h"
#include "actors/Monster.h"
#include "actors/items/Item.h"
#include "core/SystemUtil.h"
#include "gfx/Screen.h"
#include "host/Settings.h"
#include "messages/MessageHandler.h"
#include "net/RequestService.h"
#include "screens/PlayerControls.h"
#include "screens/hud/Hud.h"
#include "tests/support/SentMessages.h"
#include "ui/TextField.h"
#include "world/TileMap.h"

namespace {

using Service = RequestService;

Ref<Monster> MonsterWith(int id, bool isPet = false) {
    auto monster = Make<Monster>();
    monster->id = id;
    monster->ownedByPlayer = isPet;
    return monster;
}

Ref<Character> PlayerWith(int id) {
    auto player = Make<Character>();
    player->charId = id;
    return player;
}

Ref<Item> ItemAt(int slot) {
    auto item = Make<Item>();
    item->slotIndex = slot;
    return item;
}

// Every request whose payload has a condition, another order than its arguments, or a value that is cut.
TEST(RequestService, WritesWhatTheServerReads) {
    host::Settings::Set("clientTag", "t");
    host::Settings::Set("quickPlayText", "q");
    Screen::width = 400;
    Screen::height = 300;
    Character::MyCharacter()->direction = -1;
    Character::MyCharacter()->x = 258;
    Character::MyCharacter()->y = 5;

    const ObjectList<Ref<Monster>> pets{MonsterWith(1, true)};
    const ObjectList<Ref<Monster>> monsters{MonsterWith(3), MonsterWith(0x1234, true)};
    const ObjectList<Ref<Character>> onePlayer{PlayerWith(7)}, players{PlayerWith(7), nullptr};
    const ObjectList<Ref<Item>> items{ItemAt(4), ItemAt(17)}, itemsWithGap{ItemAt(4), nullptr};
    const Array<std::string> names{"a", "b"};
    const Bytes record{8, 9};

    const struct {
        std::function<void()> send;
        const char *sent;
    } cases[] = {
        {[] { Service::SendClientInfo(); },
         "-29: 02 04 01 00 00 00 01 90 00 00 01 2C 01 01 "
         "00 15 50 63 20 70 6C 61 74 66 6F 72 6D 20 78 78 78 7C 35 2E 30 2E 30 00 01 74"},
        {[] { Service::SendLogin("a", "b", 1); }, "-29: 00 00 01 61 00 01 62 00 05 35 2E 30 2E 30 01"},
        {[] { Service::SendLoginWithQuickPlayAccount("a", "b", ""); }, "-29: 01 00 01 61 00 01 62"},
        {[] { Service::SendLoginWithQuickPlayAccount("a", "b", "c"); },
         "-29: 01 00 01 61 00 01 62 00 01 63 00 01 71"},
        {[] { Service::SendGuestLogin(""); }, "-101: 00 00 01"},
        {[] { Service::SendCaptchaChar(0x141); }, "-85: 00 41"},
        {[&] { Service::SendStoredData(0, 5, record); }, "-110: 00"},
        {[&] { Service::SendStoredData(1, 5, record); }, "-110: 01 00 00 00 05 00 02 08 09"},
        {[] { Service::SendStoredData(1, -1, std::nullopt); }, "-110: 01 FF FF FF FF"},
        {[] { Service::SendStoredData(1, 5, Bytes(65529)); }, "-110: 01 FF FF FF FF"},
        {[&] { Service::SendImageSourceList(names); }, "-111: 00 02 00 01 61 00 01 62"},
        {[] { Service::SendSystemText(); }, ""},

        {[&] { Service::SendAttack(monsters, {}, 0); }, ""},
        {[&] { Service::SendAttack({}, {}, 1); }, ""},
        {[&] { Service::SendAttack(monsters, {}, 1); }, "54: 03 FF 00 00 12 34 FF"},
        {[&] { Service::SendAttack({}, players, 2); }, ""},
        {[&] { Service::SendAttack({}, onePlayer, 2); }, "-60: 00 00 00 07 FF"},
        {[&] { Service::SendAttack(monsters, players, 1); }, "-4: 01 03 00 00 00 07 FF FF FF FF FF"},
        {[&] { Service::SendAttack(monsters, players, 2); }, "67: 01 03 00 00 00 07 FF FF FF FF FF"},
        {[&] { Service::SendAttack(monsters, players, 3); }, ""},
        {[&] { Service::SendAttack(pets, onePlayer, 1); }, "-60: 00 00 00 07 FF"},
        {[] { Service::SendSkillEventTowardFocus(1, -1, -1, 600); }, "-45: 14 01 01 02 00 05 FF FF FF 02 58"},
        {[] { Service::SendSkillBarLayout(Bytes(11, 9)); }, "-113: 09 09 09 09 09 09 09 09 09 09"},
        {[] { Service::SendSkillBarLayout(Bytes(2, 9)); }, ""},
        {[] { Service::SendAddPoints(false, 2, 300); }, "-30: 10 02 01 2C"},
        {[] { Service::SendAddPoints(true, 2, 1); }, "-30: 12 02 00 01"},

        {[] { Service::SendUseItem(0, 1, 3, 9); }, "-43: 00 01 03"},
        {[] { Service::SendUseItem(0, 1, 255, 9); }, "-43: 00 01 FF 00 09"},
        {[] { Service::SendUseItem(0, 1, -1, 9); }, "-43: 00 01 FF 00 09"},
        {[] { Service::SendBuyItem(3, 457, 1); }, "6: 03 01 C9"},
        {[] { Service::SendBuyItem(3, 457, 2); }, "6: 03 01 C9 00 02"},
        {[&] { Service::SendCombine(0, items); }, "-81: 00"},
        {[&] { Service::SendCombine(1, items); }, "-81: 01 02 04 11"},
        {[&] { Service::SendCombine(1, itemsWithGap); }, ""},
        {[] { Service::SendTradeAction(0, 7, 8, 9); }, "-86: 00 00 00 00 07"},
        {[] { Service::SendTradeAction(1, 7, 8, 9); }, "-86: 01 00 00 00 07"},
        {[] { Service::SendTradeAction(2, 7, 8, 9); }, "-86: 02 08 00 00 00 09"},
        {[] { Service::SendTradeAction(3, 7, 8, 9); }, "-86: 03"},
        {[] { Service::SendTradeAction(4, 7, 8, 9); }, "-86: 04 08"},
        {[] { Service::SendConsignmentAction(0, 6, 7, 8, 9); }, "-100: 00 00 06 07 00 00 00 08 00 00 00 09"},
        {[] { Service::SendConsignmentAction(1, 6, 7, 8, 9); }, "-100: 01 00 06"},
        {[] { Service::SendConsignmentAction(2, 6, 7, 8, 9); }, "-100: 02 00 06"},
        {[] { Service::SendConsignmentAction(3, 6, 7, 8, 9); }, "-100: 03 00 06 07 00 00 00 08"},
        {[] { Service::SendConsignmentAction(4, 6, 7, 8, 9); }, "-100: 04 07 08"},
        {[] { Service::SendConsignmentAction(5, 6, 7, 8, 9); }, "-100: 05 00 06"},
        {[] { Service::SendConsignmentAction(6, 6, 7, 8, 9); }, "-100: 06"},
        {[] { Service::SendPrivateChat("a", 7); }, "-72: 00 00 00 07 00 01 61"},
        {[] { Service::SendChat(std::string(32768, 'a')); }, ""},

        {[] { Service::SendFriendAction(0, -1); }, "-80: 00"},
        {[] { Service::SendFriendAction(1, 7); }, "-80: 01 00 00 00 07"},
        {[] { Service::SendEnemyAction(0, 7); }, "-99: 00"},
        {[] { Service::SendEnemyAction(1, 7); }, "-99: 01 00 00 00 07"},
        {[] { Service::SendEnemyAction(2, 7); }, "-99: 02 00 00 00 07"},
        {[] { Service::SendFlagAction(0, 255); }, "-103: 00"},
        {[] { Service::SendFlagAction(2, 9); }, "-103: 02 09"},
        {[] { Service::SendClanMessage(0, "abc", 7); }, "-51: 00 00 03 61 62 63"},
        {[] { Service::SendClanMessage(1, "abc", 7); }, "-51: 01"},
        {[] { Service::SendClanMessage(2, "abc", 7); }, "-51: 02 00 00 00 07"},
        {[] { Service::SendClanInvite(0, 7, 8, 9); }, "-57: 00 00 00 00 07"},
        {[] { Service::SendClanInvite(1, 7, 8, 9); }, "-57: 01 00 00 00 08 00 00 00 09"},
        {[] { Service::SendClanInvite(2, 7, 8, 9); }, "-57: 02 00 00 00 08 00 00 00 09"},
        {[] { Service::SendClanInvite(3, 7, 8, 9); }, "-57: 03"},
        {[] { Service::SendClanAction(1, 255, "a"); }, "-46: 01"},
        {[] { Service::SendClanAction(2, 5, "a"); }, "-46: 02 05 00 01 61"},
        {[] { Service::SendClanAction(3, 255, "a"); }, "-46: 03"},
        {[] { Service::SendClanAction(4, 5, ""); }, "-46: 04 05 00 00"},
        {[] { Service::SendClanRequest53(70000); }, "-53: 11 70"},

        {[] { Service::SendMissionBookClaimMission(1, 2, 3); }, "71: 05 01 02 03"},
        {[] { Service::SendMissionBookClaimReward(1, 2); }, "71: 01 01 02"},
        {[] { Service::SendPowerMilestone(0, 255); }, "74: 00"},
        {[] { Service::SendPowerMilestone(1, 4); }, "74: 01 04"},
        {[] { Service::SendTopUpMilestone(0, 255); }, "79: 00"},
        {[] { Service::SendTopUpMilestone(1, 4); }, "79: 01 04"},
        {[] { Service::SendFirstTopUp(1, 4); }, "103: 01 04"},
        {[] { Service::SendFirstTopUp(4, 255); }, "103: 04"},
        {[] { Service::SendGiftCode(0, "abc"); }, "76: 00"},
        {[] { Service::SendGiftCode(1, "abc"); }, "76: 01 00 03 61 62 63"},
        {[] { Service::SendRadarCardAction(0, -1); }, "127: 00"},
        {[] { Service::SendRadarCardAction(1, 300); }, "127: 01 01 2C"},
        {[] { Service::SendLuckyRound(2, 0); }, "-127: 02"},
        {[] { Service::SendLuckyRound(2, 7); }, "-127: 02 07"},
    };
    SentMessages sent;
    for (const auto &each : cases) {
        each.send();
        EXPECT_EQ(sent.Take(), each.sent) << "case " << &each - cases;
    }

    Character::MyCharacter()->state = Character::Dead;
    Service::SendUseItem(0, 1, 3, 9);
    EXPECT_EQ(sent.Take(), "");
}

TEST(RequestService, NeverThrowsAtWhoAsks) {
    SentMessages sent;
    Service::SendInputDialogTexts({Make<TextField>(), nullptr});
    EXPECT_EQ(sent.Take(), "");
}

TEST(RequestService, ReportsMovesOnceAndOnlyWhenNothingHoldsThemBack) {
    SentMessages sent;
    auto player = Character::MyCharacter();
    auto moveTo = [&](int x, int y) {
        player->x = x;
        player->y = y;
        player->ReportMove();
        return sent.Take();
    };
    player->lastSentX = 24;
    player->lastSentY = 24;

    EXPECT_EQ(moveTo(30, 24), "-7: 00 00 1E");
    EXPECT_EQ(moveTo(30, 24), "");
    EXPECT_EQ(moveTo(30, 25), "-7: 00 00 1E 00 19");
    EXPECT_EQ(moveTo(31, 0), "");
    EXPECT_EQ(PlayerControls::sentMoveCount, 2);

    MessageHandler::holdMessages = 1;
    EXPECT_EQ(moveTo(32, 24), "");
    EXPECT_EQ(player->lastSentX, 30);
    MessageHandler::holdMessages = 0;
    for (bool *hold : {&Character::isEnteringGateway, &player->isInvisible}) {
        *hold = true;
        EXPECT_EQ(moveTo(32, 24), "");
        *hold = false;
    }
}

TEST(RequestService, TakesManaForMovesInTheAir) {
    TileMap::width = TileMap::height = 2;
    TileMap::tileFlags = {0, 0, 0, 0};
    const struct {
        bool costs, rides;
        int form;
        double before, after;
        bool shown;
    } cases[] = {
        {true, false, 0, 100, 95, true},  {true, false, 1, 100, 90, true},    {true, false, 1, 4, 0, true},
        {true, true, 0, 100, 100, false}, {false, false, 1, 100, 100, false},
    };
    SentMessages sent;
    auto player = Character::MyCharacter();
    player->maxMp = 500;
    for (const auto &each : cases) {
        ++player->x;
        player->mayFly = each.costs;
        player->looks->mount.isMounted = each.rides;
        player->form = each.form;
        player->mp = each.before;
        Hud::mpTrail.isHeld = false;
        player->ReportMove();
        EXPECT_EQ(sent.Take().substr(0, 6), "-7: 01");
        EXPECT_EQ(player->mp, each.after) << "case " << &each - cases;
        EXPECT_EQ(Hud::mpTrail.isHeld, each.shown) << "case " << &each - cases;
    }
}

TEST(RequestService, AsksForBulkDataThroughTheSecondSessionWhileItIsThere) {
    SystemUtil::extraText = "a";
    auto askForAll = [] {
        RequestService::SendRequestDataUpdate();
        RequestService::SendSubCommand6();
        RequestService::SendSubCommand10(1);
        RequestService::SendRequestBackground(2);
        RequestService::SendSystemText();
        RequestService::SendSystemTextViaSecondSession();
    };
    SentMessages sent;
    askForAll();
    EXPECT_EQ(sent.Take(), "-87:\n-28: 06\n-28: 0A 01\n-32: 00 02\n126: 00 01 61\n126: 00 01 61");
    EXPECT_FALSE(RequestService::resourceViaMainSession);
    RequestService::SendResourceRequest(1);
    EXPECT_EQ(sent.Take(), "-74: 01");
    EXPECT_TRUE(RequestService::resourceViaMainSession);

    sent.ConnectSecond();
    askForAll();
    RequestService::SendResourceRequest(1);
    EXPECT_EQ(sent.Take(),
              "second -87:\nsecond -28: 06\n-28: 0A 01\nsecond -32: 00 02\n126: 00 01 61\n"
              "second 126: 00 01 61\nsecond -74: 01");
    EXPECT_FALSE(RequestService::resourceViaMainSession);
}

}  // namespace
