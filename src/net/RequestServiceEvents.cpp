// The windows of rewards and events. Each command belongs to one of them, and its first byte says what is
// asked.

#include "net/Request.h"
#include "net/RequestService.h"

namespace {

// Writes the action byte, after which each caller chains its own fields. Their order is the
// format, as nothing on the wire names them: SendMissionBookClaimMission(1, 4, 2) gives 5, 1, 4,
// 2.
Request MissionBook(int action) {
    return Request(71).Byte(action);
}

Request Mailbox(int action) {
    return Request(72).Byte(action);
}

Request RadarScan(int action) {
    return Request(89).Byte(action);
}

Request Collection(int action) {
    return Request(91).Byte(action);
}

// The place of a reward is sent only when it is claimed.
Request Claim(int command, int action, int index) {
    // Claim(74, 1, 3) writes 1 and 3, while Claim(74, 0, 3) writes 0 alone and the index is
    // ignored.
    Request request(command);
    request.Byte(action);
    if (action == 1) request.Byte(index);
    return request;
}

}  // namespace

void RequestService::SendMissionBookGetMissions(int kind, int week) {
    Send(MissionBook(4).Byte(kind).Byte(week));
}

void RequestService::SendMissionBookClaimMission(int kind, int missionIndex, int week) {
    Send(MissionBook(5).Byte(kind).Byte(missionIndex).Byte(week));
}

void RequestService::SendMissionBookItemInfo(int itemId, int tier, int rewardIndex) {
    // The item id takes two bytes, the tier and the index one each.
    Send(MissionBook(6).Short(itemId).Byte(tier).Byte(rewardIndex));
}

void RequestService::SendMissionBookClaimReward(int tier, int rewardIndex) {
    Send(MissionBook(1).Byte(tier).Byte(rewardIndex));
}

void RequestService::SendMissionBookBuyLevels(int count) {
    Send(MissionBook(3).Short(count));
}

void RequestService::SendMissionBookBuyVipPass() {
    Send(MissionBook(2));
}

void RequestService::SendMissionBookBuySkipLevel() {
    Send(MissionBook(7));
}

void RequestService::SendOpenMailbox() {
    Send(Mailbox(0));
}

void RequestService::SendMailItemInfo(int mail) {
    // The place in the mailbox travels as a short, here and in the other requests about one mail,
    // so it can go beyond what a byte holds.
    Send(Mailbox(3).Short(mail));
}

void RequestService::SendReceiveMailItem(int mail) {
    Send(Mailbox(1).Short(mail));
}

void RequestService::SendReceiveAllMail() {
    Send(Mailbox(2));
}

void RequestService::SendDeleteMailItem(int mail) {
    Send(Mailbox(4).Short(mail));
}

void RequestService::SendCheckIn(int action) {
    Send(Request(73).Byte(action));
}

void RequestService::SendCheckInClaimMilestone(int index) {
    // Shares its command with SendCheckIn. Action 2 is fixed here because it needs an index, which
    // SendCheckIn has no way to add.
    Send(Request(73).Byte(2).Byte(index));
}

void RequestService::SendPowerMilestone(int action, int index) {
    Send(Claim(74, action, index));
}

void RequestService::SendOnlineGiftAction(int action) {
    Send(Request(75).Byte(action));
}

void RequestService::SendClaimOnlineGift(int action, int index) {
    // Unlike in Claim, the index goes out whatever the action is.
    Send(Request(75).Byte(action).Byte(index));
}

void RequestService::SendGiftCode(int action, const std::string &code) {
    Request request(76);
    request.Byte(action);
    // Other actions send their byte alone. With action 1, a code that can't be written stops the
    // whole request.
    if (action == 1) request.Text(code);
    Send(request);
}

void RequestService::SendDailyPackAction(int action) {
    Send(Request(77).Byte(action));
}

void RequestService::SendDailyPackBuy(int action, int packId) {
    Send(Request(77).Byte(action).Int(packId));
}

void RequestService::SendOfferPackAction(int action) {
    Send(Request(78).Byte(action));
}

void RequestService::SendOfferPackBuy(int action, int packId) {
    Send(Request(78).Byte(action).Int(packId));
}

void RequestService::SendTopUpMilestone(int action, int index) {
    Send(Claim(79, action, index));
}

void RequestService::SendFirstTopUp(int action, int index) {
    Send(Claim(103, action, index));
}

void RequestService::SendNewsBoardAction(int tab) {
    // The tab itself is the first byte here; no action goes ahead of it.
    Send(Request(80).Byte(tab));
}

void RequestService::SendEventRankingAction(int action, int tab) {
    Send(Request(105).Byte(action).Byte(tab));
}

void RequestService::SendLuckyWheel(int action, int ticketKind) {
    Send(Request(104).Byte(action).Byte(ticketKind));
}

void RequestService::SendLuckyRound(int kind, int option) {
    Request request(-127);
    request.Byte(kind);
    // Option 0 means that none is sent: kind 2 with option 0 gives one byte, with option 3 it
    // gives two.
    if (option != 0) request.Byte(option);
    Send(request);
}

void RequestService::SendRadarScan(int action, int category) {
    // The category follows every action, also the one that just shows the page.
    Send(RadarScan(action).Byte(category));
}

void RequestService::SendRadarScanMilestone(int index) {
    // Actions 3 and 4 are fixed in the two methods below, since an index or a page follows them
    // instead of a category.
    Send(RadarScan(3).Byte(index));
}

void RequestService::SendRadarScanHistory(int page) {
    Send(RadarScan(4).Byte(page));
}

void RequestService::SendRadarCardAction(int action, int cardId) {
    Request request(127);
    request.Byte(action);
    // -1 stands for no card and is left out, so the request ends after the action. Card 0 is a
    // real value here and is sent.
    if (cardId != -1) request.Short(cardId);
    Send(request);
}

void RequestService::SendCollectionAction(int action, int tab) {
    Send(Collection(action).Byte(tab));
}

void RequestService::SendCollectionClickSlot(int tab, int cardId, int slot) {
    // The card id takes four bytes between two single ones: tab 2, card 300 and slot 5 go out as
    // 1, 2, 300, 5.
    Send(Collection(1).Byte(tab).Int(cardId).Byte(slot));
}

void RequestService::SendCollectionActivate(int tab, int setId) {
    Send(Collection(2).Byte(tab).Int(setId));
}
