// What the player does in the world: moving, fighting, NPCs, items, trade and chat.

#include <algorithm>

#include "host/Log.h"
#include "net/Request.h"
#include "net/RequestService.h"

namespace {

// A wild monster takes one byte, a pet the marker 255 and then its id as an Int: wild monster 12
// and pet 4001 give 12, 255, 4001. So 255 can't stand for a wild monster. No count is sent, and
// SendAttack appends the direction after the last id.
Request AttackOnMonsters(const Array<RequestService::MonsterId> &monsters) {
    Request request(54);
    for (const auto &monster : monsters) {
        if (monster.isPet) {
            request.Byte(255).Int(monster.id);
        } else {
            request.Byte(monster.id);
        }
    }
    return request;
}

Request AttackOnPlayers(const Array<int> &players) {
    Request request(-60);
    for (int player : players) request.Int(player);
    return request;
}

// The count of monsters marks where their one-byte ids stop and the players' Ints begin; the
// players have no count of their own. Only wild monsters may be passed in, since no marker is
// written for pets. Kind 2 picks command 67, any other kind -4.
Request AttackOnBoth(const Array<RequestService::MonsterId> &monsters, const Array<int> &players, int kind) {
    Request request(kind == 2 ? 67 : -4);
    request.Byte(monsters.Size());
    for (const auto &monster : monsters) request.Byte(monster.id);
    for (int player : players) request.Int(player);
    return request;
}

}  // namespace

// Without y the request simply ends after x, so an empty y and a y of 0 are different messages.
void RequestService::SendCharMove(bool inAir, int x, std::optional<int> y) {
    Request request(-7);
    request.Byte(inAir).Short(x);
    if (y) request.Short(*y);
    Send(request);
}

void RequestService::SendRequestZoneList() {
    Send(Request(29));
}

void RequestService::SendChangeZone(int zone) {
    Send(Request(21).Byte(zone));
}

void RequestService::SendEnterGateway() {
    Send(Request(-23));
}

void RequestService::SendEnterFlaggedGateway() {
    Send(Request(-33));
}

void RequestService::SendChooseTransportMap(int index) {
    host::Log::Information("request magic tree");
    Send(Request(-91).Byte(index));
}

void RequestService::SendTransportNow() {
    host::Log::Information("------------transportNow  ");
    Send(Request(-105));
}

void RequestService::SendCommand18(int playerId) {
    Send(Request(18).Int(playerId));
}

void RequestService::SendReturnHomeWhenDead() {
    Send(Request(-15));
}

void RequestService::SendRevive() {
    Send(Request(-16));
}

// Picks the request by what is left to hit; kind 0 sends nothing. Monsters alone go with their
// pets. With players present pets are dropped: two pets and one player become an attack on the
// player only, while one wild monster and one player go out together as -4 for kind 1 or 67 for
// kind 2. For other kinds such a mixed attack sends nothing.
void RequestService::SendAttack(const Array<MonsterId> &monsters, const Array<int> &players, int kind,
                                int direction) {
    if (kind == 0) return;
    if (players.empty()) {
        if (!monsters.empty()) Send(AttackOnMonsters(monsters).Byte(direction));
        return;
    }

    // Beside players a monster's id has one byte only, and a pet's doesn't fit: it would name another
    // monster.
    Array<MonsterId> wildMonsters = monsters;
    std::erase_if(wildMonsters, [](const MonsterId &monster) { return monster.isPet; });
    if (wildMonsters.empty()) {
        Send(AttackOnPlayers(players).Byte(direction));
    } else if (kind == 1 || kind == 2) {
        Send(AttackOnBoth(wildMonsters, players, kind).Byte(direction));
    }
}

void RequestService::SendSelectSkill(int skillTemplateId) {
    Send(Request(34).Short(skillTemplateId));
}

// Sends exactly ten bytes: a layout of 12 loses its last two, and one of 9 isn't sent at all.
void RequestService::SendSkillBarLayout(const Bytes &layout) {
    constexpr std::size_t slots = 10;
    if (layout.size() < slots) return;
    Send(Request(-113).Raw(Bytes(layout.begin(), layout.begin() + slots)));
}

void RequestService::SendSpecialSkillEvent(int event) {
    constexpr int chargeEvent = 7;
    // The limit is set before the request is queued, and event 7 is still sent like the others.
    if (event == chargeEvent) LimitChargingSpeed();
    Send(Request(-45).Byte(event));
}

// Shares command -45 with SendSpecialSkillEvent: the fixed 20 stands where that method puts its
// event, and the skill and both positions follow it.
void RequestService::SendSkillEventTowardFocus(int skill, int x, int y, int direction, int targetX,
                                               int targetY) {
    Send(Request(-45).Byte(20).Byte(skill).Short(x).Short(y).Byte(direction).Short(targetX).Short(targetY));
}

void RequestService::SendFusion(int kind) {
    host::Log::Information("FUNSION");
    Send(Request(125).Byte(kind));
}

void RequestService::SendIntrinsicAction(int action) {
    Send(Request(112).Byte(action));
}

void RequestService::SendAddPoints(bool forDisciple, int stat, int amount) {
    Send(NewPlayerSubCommandMessage(forDisciple ? 18 : 16).Byte(stat).Short(amount));
}

void RequestService::SendOpenNpcMenu(int npcTemplateId) {
    Send(Request(33).Short(npcTemplateId));
}

void RequestService::SendNpcMenuChoice(int npcTemplateId, int index) {
    Send(Request(32).Short(npcTemplateId).Byte(index));
}

void RequestService::SendMenuSelect(int owner, int index, int subIndex) {
    host::Log::Marked("menuid: " + std::to_string(index));
    Send(Request(22).Byte(owner).Byte(index).Byte(subIndex));
}

// The template id goes along only if the low byte of the index is 255. That holds for -1, as -1 &
// 0xFF is 255; with index 5 the argument is ignored and the request ends after the index.
void RequestService::SendUseItem(int kind, int place, int index, int templateId) {
    host::Log::Marked("USE ITEM! " + std::to_string(kind));
    Request request(-43);
    request.Byte(kind).Byte(place).Byte(index);
    if ((index & 0xFF) == 255) request.Short(templateId);
    Send(request);
}

void RequestService::SendPickItem(int mapItemId) {
    Send(Request(-20).Short(mapItemId));
}

void RequestService::SendMoveItem(int kind, int index) {
    Send(Request(-40).Byte(kind).Byte(index));
}

// An amount below 2 is left out: buying one sends just kind and template, buying 5 adds a Short
// with 5.
void RequestService::SendBuyItem(int kind, int templateId, int amount) {
    Request request(6);
    request.Byte(kind).Short(templateId);
    if (amount >= 2) request.Short(amount);
    Send(request);
}

// The index is a Short here, but a single byte in SendUseItem and SendMoveItem.
void RequestService::SendItemAction7(int action, int place, int index) {
    Send(Request(7).Byte(action).Byte(place).Short(index));
}

// Only action 1 carries the slots, with their count ahead. For other actions the list is ignored
// and the action byte is all that is sent.
void RequestService::SendCombine(int action, const Array<int> &bagSlots) {
    host::Log::Information("combine");
    Request request(-81);
    request.Byte(action);
    if (action == 1) {
        request.Byte(bagSlots.Size());
        for (int slot : bagSlots) {
            host::Log::Information("gui id " + std::to_string(slot));
            request.Byte(slot);
        }
    }
    Send(request);
}

void RequestService::SendGetGem(int index) {
    host::Log::Information("get ngoc");
    Send(Request(-76).Byte(index));
}

void RequestService::SendSetLockInventory(int code) {
    host::Log::Information("------------setLockInventory:     ");
    Send(Request(-104).Int(code));
}

// The action decides which arguments are sent: 0 and 1 take the player, 2 an index with an amount,
// 4 an index alone. The remaining arguments are ignored, and another action goes out as its bare
// byte.
void RequestService::SendTradeAction(int action, int playerId, int index, int amount) {
    Request request(-86);
    request.Byte(action);
    if (action == 0 || action == 1) request.Int(playerId);
    if (action == 2) request.Byte(index).Int(amount);
    if (action == 4) request.Byte(index);
    Send(request);
}

// What follows the action byte depends on the action, and arguments that it doesn't use are
// ignored. Only action 0 sends both numbers, 3 just the first. An action outside 0 to 5 sends its
// byte alone.
void RequestService::SendConsignmentAction(int action, int itemId, int kind, int first, int second) {
    host::Log::Information("ki gui action= " + std::to_string(action));
    Request request(-100);
    request.Byte(action);
    switch (action) {
        case 0: request.Short(itemId).Byte(kind).Int(first).Int(second); break;
        case 1:
        case 2:
        case 5: request.Short(itemId); break;
        case 3: request.Short(itemId).Byte(kind).Int(first); break;
        case 4:
            // For this action kind holds the tab and first the page, which is sent as a byte
            // rather than an Int.
            host::Log::Information("currTab= " + std::to_string(kind) + " page= " + std::to_string(first));
            request.Byte(kind).Byte(first);
            break;
    }
    Send(request);
}

void RequestService::SendChat(const std::string &text) {
    Send(Request(44).Text(text));
}

void RequestService::SendWorldChat(const std::string &text) {
    Send(Request(-71).Text(text));
}

void RequestService::SendPrivateChat(const std::string &text, int playerId) {
    // Only the length is logged, so that the private words themselves stay out of the log.
    host::Log::Information("chat player text = " + std::to_string(text.size()) + " bytes");
    Send(Request(-72).Int(playerId).Text(text));
}
