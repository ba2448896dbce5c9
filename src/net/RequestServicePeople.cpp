// Other players, the clan, and the player's companions.

#include "host/Log.h"
#include "net/Request.h"
#include "net/RequestService.h"

void RequestService::SendRequestPlayerInfo(int playerId) {
    Send(Request(-79).Int(playerId));
}

void RequestService::SendRequestPlayerExtraInfo(int playerId) {
    // Shares its command with SendPlayerRequest64; the first byte, 63 or 64, tells them apart.
    Send(NewPlayerSubCommandMessage(63).Int(playerId));
}

void RequestService::SendPlayerRequest64(int playerId, int value) {
    Send(NewPlayerSubCommandMessage(64).Int(playerId).Short(value));
}

void RequestService::SendFriendAction(int action, int playerId) {
    host::Log::Information("add friend");
    Request request(-80);
    request.Byte(action);
    // The id decides, not the action: pass -1 to leave it out, as when asking for the list. Any
    // other id is sent, even with action 0.
    if (playerId != -1) request.Int(playerId);
    Send(request);
}

void RequestService::SendEnemyAction(int action, int playerId) {
    host::Log::Information("add enemy");
    Request request(-99);
    request.Byte(action);
    // Here the action decides, unlike in SendFriendAction: with 0 the id is dropped, whatever it
    // is.
    if (action == 1 || action == 2) request.Int(playerId);
    Send(request);
}

void RequestService::SendFightInvite(int action, int kind, int playerId) {
    Send(Request(-59).Byte(action).Byte(kind).Int(playerId));
}

void RequestService::SendChallenge(int playerId) {
    host::Log::Information("GUI THACH DAU");
    // -1 is sent like any other id, because it has a meaning of its own here.
    Send(Request(-118).Int(playerId));
}

void RequestService::SendFlagAction(int action, int flag) {
    host::Log::Information("------------service--  " + std::to_string(action) + "   " + std::to_string(flag));
    Request request(-103);
    request.Byte(action);
    // Action 0 goes alone, and the flag passed with it is ignored.
    if (action != 0) request.Byte(flag);
    Send(request);
}

void RequestService::SendClanMessage(int action, const std::string &text, int clanId) {
    Request request(-51);
    request.Byte(action);
    // Action 1 needs neither field: (1, "hi", 7) sends just the 1. The text is written for action
    // 0 alone, so a text that can't be written stops no other action.
    if (action == 0) request.Text(text);
    if (action == 2) request.Int(clanId);
    Send(request);
}

void RequestService::SendAnswerJoinRequest(int messageId, int answer) {
    Send(Request(-49).Int(messageId).Byte(answer));
}

void RequestService::SendGiveBeans(int messageId) {
    Send(Request(-54).Int(messageId));
}

void RequestService::SendClanMemberRole(int memberId, int action) {
    // The member comes before the action, the other way round from most requests here.
    Send(Request(-56).Int(memberId).Byte(action));
}

void RequestService::SendClanInvite(int action, int playerId, int first, int second) {
    Request request(-57);
    request.Byte(action);
    // The action picks the fields: (0, 50, 8, 1) sends 0 and 50, (2, 50, 8, 1) sends 2, 8 and 1.
    // Other actions send their byte alone.
    if (action == 0) request.Int(playerId);
    if (action == 1 || action == 2) request.Int(first).Int(second);
    Send(request);
}

void RequestService::SendFindClan(const std::string &text) {
    Send(Request(-47).Text(text));
}

void RequestService::SendRequestClanMembers(int clanId) {
    Send(Request(-50).Int(clanId));
}

void RequestService::SendClanAction(int action, int emblemId, const std::string &text) {
    Request request(-46);
    request.Byte(action);
    // Emblem and text go together for these two actions; for others both arguments are ignored.
    if (action == 2 || action == 4) request.Byte(emblemId).Text(text);
    Send(request);
}

void RequestService::SendClanRequest53(int clanId) {
    Send(Request(-53).Short(clanId));
}

void RequestService::SendLeaveClan() {
    Send(Request(-55));
}

void RequestService::SendRequestDiscipleInfo() {
    Send(Request(-107));
}

void RequestService::SendDiscipleCommand(int index) {
    Send(Request(-108).Byte(index));
}

void RequestService::SendSecondCompanionCommand(int index) {
    // The leading 1 says that an index follows; SendCompanionAction0 shares the command and sends
    // a lone 0.
    Send(Request(3).Byte(1).Byte(index));
}

void RequestService::SendCompanionAction0() {
    Send(Request(3).Byte(0));
}

void RequestService::SendMagicTreeAction(int action) {
    Send(Request(-34).Byte(action));
}
