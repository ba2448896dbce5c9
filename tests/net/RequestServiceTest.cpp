/*
 * Calls the request functions and compares the bytes they send with texts written out by hand. One
 * test goes through a table of single requests, the other sends the same group of requests without
 * and with a second session to see which way each goes. Settings, screen size and the service's
 * flags are global, so they are set before anything is sent. In the expected texts the command
 * stands in decimal before the colon and the payload after it in hexadecimal.
 */
#include <gtest/gtest.h>

#include "core/SystemUtil.h"
#include "gfx/Screen.h"
#include "host/Settings.h"
#include "net/RequestService.h"
#include "tests/support/SentMessages.h"

namespace {

using Service = RequestService;

// Every request whose payload has a condition, another order than its arguments, or a value that is cut.
TEST(RequestService, WritesWhatTheServerReads) {
    // Both settings end up in payloads: "t" closes the client info as 00 01 74, and "q" follows
    // the third text of the quick play login as 00 01 71. If that third text is empty, both it and
    // "q" are left out.
    host::Settings::Set("clientTag", "t");
    host::Settings::Set("quickPlayText", "q");
    // The size goes out as two four-byte numbers, 00 00 01 90 and 00 00 01 2C.
    Screen::width = 400;
    Screen::height = 300;
    // The flag decides how a monster is written. Alone, 3 is the single byte 03, while the flagged
    // 0x1234 becomes FF 00 00 12 34. Once players are attacked too, flagged ones are dropped: the
    // two monsters shrink to a count of 01 and 03, and the pet alone leaves a message about
    // players only.
    const Array<Service::MonsterId> pets{{1, true}}, monsters{{3}, {0x1234, true}};
    // Player ids take four bytes each, slots one. The slots get a count in front, 02 04 11, but
    // are written for action 1 and not for action 0.
    const Array<int> players{7, 8}, slots{4, 17};
    const Array<std::string> names{"a", "b"};
    // Goes out behind a two-byte length, 00 02 08 09. A record that is absent, or one of 65529
    // bytes, is left out, and the version before it is then sent as -1.
    const Bytes record{8, 9};

    // Many cases come in pairs that differ in one argument, to show both sides of a condition.
    // Buying one piece leaves the quantity out, buying two adds 00 02. Using an item adds its
    // kind, 00 09, when the index is 255 or -1, both of which are written as FF. Large numbers
    // lose their upper bytes: 70000 is 0x11170 and is sent as 11 70. Of eleven skill bar entries
    // ten are sent, and of two none. An empty text means that nothing may be sent at all, as for a
    // chat of 32768 letters.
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

        {[&] { Service::SendAttack(monsters, {}, 0, -1); }, ""},
        {[&] { Service::SendAttack({}, {}, 1, -1); }, ""},
        {[&] { Service::SendAttack(monsters, {}, 1, -1); }, "54: 03 FF 00 00 12 34 FF"},
        {[&] { Service::SendAttack({}, players, 2, 1); }, "-60: 00 00 00 07 00 00 00 08 01"},
        {[&] { Service::SendAttack(monsters, players, 1, -1); }, "-4: 01 03 00 00 00 07 00 00 00 08 FF"},
        {[&] { Service::SendAttack(monsters, players, 2, -1); }, "67: 01 03 00 00 00 07 00 00 00 08 FF"},
        {[&] { Service::SendAttack(monsters, players, 3, -1); }, ""},
        {[&] { Service::SendAttack(pets, players, 1, -1); }, "-60: 00 00 00 07 00 00 00 08 FF"},
        {[] { Service::SendSkillEventTowardFocus(1, 258, 5, -1, -1, 600); },
         "-45: 14 01 01 02 00 05 FF FF FF 02 58"},
        {[] { Service::SendSkillBarLayout(Bytes(11, 9)); }, "-113: 09 09 09 09 09 09 09 09 09 09"},
        {[] { Service::SendSkillBarLayout(Bytes(2, 9)); }, ""},
        {[] { Service::SendAddPoints(false, 2, 300); }, "-30: 10 02 01 2C"},
        {[] { Service::SendAddPoints(true, 2, 1); }, "-30: 12 02 00 01"},

        {[] { Service::SendUseItem(0, 1, 3, 9); }, "-43: 00 01 03"},
        {[] { Service::SendUseItem(0, 1, 255, 9); }, "-43: 00 01 FF 00 09"},
        {[] { Service::SendUseItem(0, 1, -1, 9); }, "-43: 00 01 FF 00 09"},
        {[] { Service::SendBuyItem(3, 457, 1); }, "6: 03 01 C9"},
        {[] { Service::SendBuyItem(3, 457, 2); }, "6: 03 01 C9 00 02"},
        {[&] { Service::SendCombine(0, slots); }, "-81: 00"},
        {[&] { Service::SendCombine(1, slots); }, "-81: 01 02 04 11"},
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
    // By reference, because the case number in the failure message, counted from 0, comes from the
    // address of the element within the table.
    for (const auto &each : cases) {
        each.send();
        // Taking what was sent also clears it, so each case sees its own message alone.
        EXPECT_EQ(sent.Take(), each.sent) << "case " << &each - cases;
    }
}

TEST(RequestService, AsksForBulkDataThroughTheSecondSessionWhileItIsThere) {
    // Gives the system text something to send, 00 01 61.
    SystemUtil::extraText = "a";
    // Run twice with the same requests, so that any difference comes from the second session
    // alone.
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
    // Without a second session everything goes through the main one, even the request that names
    // the second; none of them is lost.
    EXPECT_EQ(sent.Take(), "-87:\n-28: 06\n-28: 0A 01\n-32: 00 02\n126: 00 01 61\n126: 00 01 61");
    EXPECT_FALSE(RequestService::resourceViaMainSession);
    // The flag tells which way the last resource request went. The requests before this one left
    // it unset.
    RequestService::SendResourceRequest(1);
    EXPECT_EQ(sent.Take(), "-74: 01");
    EXPECT_TRUE(RequestService::resourceViaMainSession);

    // From here on the lines marked "second" have changed their way. Sub-command 10 and the plain
    // system text stay with the main session.
    sent.ConnectSecond();
    askForAll();
    RequestService::SendResourceRequest(1);
    EXPECT_EQ(sent.Take(),
              "second -87:\nsecond -28: 06\n-28: 0A 01\nsecond -32: 00 02\n126: 00 01 61\n"
              "second 126: 00 01 61\nsecond -74: 01");
    // The same resource request has now cleared the flag that it set before.
    EXPECT_FALSE(RequestService::resourceViaMainSession);
}

}  // namespace
