#pragma once

#include <atomic>
#include <optional>
#include <string>

#include "core/Array.h"
#include "host/Bytes.h"

class MessageSink;
class Request;

// Everything that the client asks of the servers, one operation for each request. Answers arrive as ordinary
// messages. What can't be sent is logged, and the caller goes on.
//
// Any thread may send a request that is made of its arguments alone.
class RequestService {
public:
    // Logging in. The client's description goes ahead of every login. `kind` is 1 for a quick-play account,
    // which has no password.
    static void SendClientInfo();
    static void SendClientInfoViaSecondSession();
    static void SendLogin(const std::string &account, const std::string &password, int kind);
    static void SendLoginWithQuickPlayAccount(const std::string &account, const std::string &password,
                                              const std::string &quickPlayAccount);
    static void SendGuestLogin(const std::string &account);  // empty: asks for a new quick-play account
    static void SendCaptchaAccountForm(const Table<std::string, 9> &texts);
    static void SendDeleteAccount();  // the player's own, for good

    // Choosing who to play.
    static void SendCreateCharacter(const std::string &name, int race, int headId);
    static void SendSelectCharacter(int characterId);

    // Bringing the game's data up to date. SubCommand6, 7 and 8 ask for maps, skills and items.
    static void SendRequestDataUpdate();
    static void SendSubCommand6();
    static void SendSubCommand7();
    static void SendSubCommand8();
    static void SendSubCommand10(int mapId);  // its data couldn't be read
    static void SendAfterDataCheck();
    static void SendClientReady();
    static void SendGameScreenReady();
    static void SendCharacterByte41(int race);

    // Art and templates, when they are first needed.
    static void SendResourceRequest(int action);
    static void SendRequestImage(int imageId);
    static void SendRequestImageByName(const std::string &name);
    static void SendImageSourceList(const Array<std::string> &names);
    static void SendRequestBackground(int backgroundId);
    static void SendRequestMiniMap(const std::string &hash);  // of the one that is kept
    static void SendRequestEffectData(int effectId);
    static void SendRequestPartData(int partId);
    static void SendRequestMonsterTemplate(int templateId);
    static void SendRequestRecord(int id);  // a clan's icon

    // The download goes through the game session, because the second one wasn't there: that one isn't missed.
    static inline std::atomic<bool> resourceViaMainSession = false;

    // What the server asks of the client, and what it is told from time to time.
    static void SendPing120();
    static void SendPing121();
    static void SendStoredData(int kind, int id, const std::optional<Bytes> &data);
    static void SendSystemText();
    static void SendSystemTextViaSecondSession();
    static void SendElapsedSeconds(int seconds);  // that the last 100 moves took
    static void SendPeriodicRequest();
    static void SendCaptchaChar(char32_t character);
    static void LimitChargingSpeed();  // sends nothing: who gathers strength does so no faster than usual

    // Getting about.
    static void SendCharMove(bool inAir, int x, std::optional<int> y);  // y only when it has changed
    static void SendRequestZoneList();
    static void SendChangeZone(int zone);  // -1: any
    static void SendEnterGateway();
    static void SendEnterFlaggedGateway();
    static void SendChooseTransportMap(int index);
    static void SendTransportNow();
    static void SendCommand18(int playerId);  // to where that player is
    static void SendReturnHomeWhenDead();
    static void SendRevive();

    // Fighting. `kind` tells who is meant first: 1 the monsters, 2 the players; 0 sends nothing.
    struct MonsterId {
        int id;
        bool isPet = false;
    };
    static void SendAttack(const Array<MonsterId> &monsters, const Array<int> &players, int kind,
                           int direction);
    static void SendSelectSkill(int skillTemplateId);
    static void SendSkillBarLayout(const Bytes &layout);  // one byte for each slot
    static void SendSpecialSkillEvent(int event);
    static void SendSkillEventTowardFocus(int skill, int x, int y, int direction, int targetX, int targetY);
    static void SendFusion(int kind);
    static void SendIntrinsicAction(int action);
    static void SendAddPoints(bool forDisciple, int stat, int amount);

    // Talking to NPCs.
    static void SendOpenNpcMenu(int npcTemplateId);
    static void SendNpcMenuChoice(int npcTemplateId, int index);
    static void SendMenuSelect(int owner, int index, int subIndex);

    // Items. `place` is 0 on the body, 1 in the bag, 2 in the chest. With the index 255 the template says
    // which item is used.
    static void SendUseItem(int kind, int place, int index, int templateId);
    static void SendPickItem(int mapItemId);
    static void SendMoveItem(int kind, int index);
    static void SendBuyItem(int kind, int templateId, int amount);
    static void SendItemAction7(int action, int place, int index);  // to sell: 0 asks for the price, 1 agrees
    static void SendCombine(int action, const Array<int> &bagSlots);
    static void SendGetGem(int index);  // the reward of a finished task
    static void SendSetLockInventory(int code);

    // Trading with one player, and the market where all sell. The action decides which arguments are sent.
    static void SendTradeAction(int action, int playerId, int index, int amount);
    static void SendConsignmentAction(int action, int itemId, int kind, int first, int second);

    // Chatting.
    static void SendChat(const std::string &text);
    static void SendWorldChat(const std::string &text);
    static void SendPrivateChat(const std::string &text, int playerId);

    // Other players.
    static void SendRequestPlayerInfo(int playerId);
    static void SendRequestPlayerExtraInfo(int playerId);
    static void SendPlayerRequest64(int playerId, int value);  // a choice from that player's menu
    static void SendFriendAction(int action, int playerId);    // 0 lists, 1 adds, 2 deletes
    static void SendEnemyAction(int action, int playerId);     // 0 lists, 1 takes revenge, 2 deletes
    static void SendFightInvite(int action, int kind, int playerId);
    static void SendChallenge(int playerId);  // -1: the list was closed
    static void SendFlagAction(int action, int flag);

    // The clan. A message of action 0 is chat, 1 asks for beans, 2 asks to join the clan with that id.
    static void SendClanMessage(int action, const std::string &text, int clanId);
    static void SendAnswerJoinRequest(int messageId, int answer);  // 0 accepts, 1 refuses
    static void SendGiveBeans(int messageId);
    static void SendClanMemberRole(int memberId, int action);
    static void SendClanInvite(int action, int playerId, int first, int second);
    static void SendFindClan(const std::string &text);
    static void SendRequestClanMembers(int clanId);
    static void SendClanAction(int action, int emblemId, const std::string &text);
    static void SendClanRequest53(int clanId);
    static void SendLeaveClan();

    // The disciple, the second companion and the magic tree.
    static void SendRequestDiscipleInfo();
    static void SendDiscipleCommand(int index);  // follow, protect, attack, go home, fuse, fuse for good
    static void SendSecondCompanionCommand(int index);
    static void SendCompanionAction0();
    static void SendMagicTreeAction(int action);

    // The mission book. `tier` is 0 for the free rewards and 1 for the VIP ones, `kind` 0 for daily missions
    // and 1 for monthly ones.
    static void SendMissionBookGetMissions(int kind, int week);
    static void SendMissionBookClaimMission(int kind, int missionIndex, int week);
    static void SendMissionBookItemInfo(int itemId, int tier, int rewardIndex);
    static void SendMissionBookClaimReward(int tier, int rewardIndex);
    static void SendMissionBookBuyLevels(int count);
    static void SendMissionBookBuyVipPass();
    static void SendMissionBookBuySkipLevel();

    // The mailbox. A mail is known by its place in the list.
    static void SendOpenMailbox();
    static void SendMailItemInfo(int mail);
    static void SendReceiveMailItem(int mail);
    static void SendReceiveAllMail();
    static void SendDeleteMailItem(int mail);

    // Gifts, packs and top-up rewards: action 0 opens the page, 1 claims or buys.
    static void SendCheckIn(int action);
    static void SendCheckInClaimMilestone(int index);
    static void SendPowerMilestone(int action, int index);
    static void SendOnlineGiftAction(int action);
    static void SendClaimOnlineGift(int action, int index);
    static void SendGiftCode(int action, const std::string &code);
    static void SendDailyPackAction(int action);
    static void SendDailyPackBuy(int action, int packId);
    static void SendOfferPackAction(int action);
    static void SendOfferPackBuy(int action, int packId);
    static void SendTopUpMilestone(int action, int index);
    static void SendFirstTopUp(int action, int index);

    // Events, draws and collections.
    static void SendNewsBoardAction(int tab);
    static void SendEventRankingAction(int action, int tab);
    static void SendLuckyWheel(int action, int ticketKind);  // 0 shows, 1 spins once, 2 ten times
    static void SendLuckyRound(int kind, int option);
    static void SendRadarScan(int action, int category);  // 0 shows, 1 scans once, 2 ten times
    static void SendRadarScanMilestone(int index);
    static void SendRadarScanHistory(int page);
    static void SendRadarCardAction(int action, int cardId);  // 0 with -1 lists, 1 upgrades
    static void SendCollectionAction(int action, int tab);    // 0 opens, 3 asks for the totals
    static void SendCollectionClickSlot(int tab, int cardId, int slot);
    static void SendCollectionActivate(int tab, int setId);

    // Lists of the game panel.
    static void SendRequestTimedEntries();
    static void SendPanelTextChoice(const std::string &text, int index);

    // Answers to what the server asks in a dialog. A number in a name is all that tells which question it
    // was.
    static void SendInputDialogTexts(const Array<std::string> &texts);
    static void SendTwoFieldTexts(const std::string &first, const std::string &second);
    static void SendDialogReply13(const Array<int> &bagSlots);
    static void SendDialogReply17(const std::string &text);
    static void SendDialogReply27(int choice);
    static void SendDialogReply37(int value);
    static void SendDialogReply50();
    static void SendDialogReply53(const std::string &text);
    static void SendDialogReply76(int value);
    static void SendDialogReply77(int value);
    static void SendDialogReply88(int value, const std::string &text);
    static void SendDialogReplyText18(const std::string &text, int value);  // a new name for a character
    static void SendDialogNumber37(int code);  // sets the account's protection code
    static void SendDialogNumber39(int value);
    static void SendDialogNumber41(int code);  // ends the protection

    // Stand in for the sessions, as if these were connected: tests look at what is sent.
    static inline MessageSink *gameSink = nullptr, *secondSink = nullptr;

private:
    static void Send(const Request &request);  // through the game session
    static void SendViaSecondSession(const Request &request);

    // Bulk data comes through the second session while there is one. False: it was asked of the game session.
    static bool SendBulk(const Request &request);
};
