// What the player types over the game: chat, with its commands.

#include <algorithm>
#include <string>

#include "actors/Character.h"
#include "auto/ModFunctions.h"
#include "net/RequestService.h"
#include "screens/BagEmptier.h"
#include "screens/DragonSummon.h"
#include "screens/GameScreen.h"
#include "ui/InputPrompt.h"

namespace {

constexpr int longestLine = 80;

// A player may call a dragon for themselves to look at.
bool SummonDragon(const std::string &text) {
    constexpr std::string_view calls[] = {"/rong", "/ronghm", "/rongdm", "/rongbang"};  // by their kinds
    if (text == "/rongdi") {
        DragonSummon::HideSummonDragon();
        return true;
    }
    const auto call = std::ranges::find(calls, text);
    if (call == std::end(calls)) return false;
    DragonSummon::ShowToPlayer(static_cast<int>(call - calls));
    return true;
}

void Say(const std::string &text) {
    if (text == "vd") BagEmptier::Ask();
    if (ModFunctions::HandleChatCommand(text) || text.empty() || SummonDragon(text)) return;
    RequestService::SendChat(text);
}

}  // namespace

void GameScreen::AskForChat() {
    InputPrompt::Instance()->Ask({.maxLength = longestLine}, Say);
}

void GameScreen::AskForReply(const Character &person) {
    InputPrompt::Instance()->Ask(
        {.title = "Chat player", .placeholder = "Chat với " + person.name, .maxLength = longestLine},
        [id = person.charId](const std::string &text) {
            if (ModFunctions::HandleChatCommand(text) || text.empty()) return;
            if (id != Character::MyCharacter()->charId) RequestService::SendPrivateChat(text, id);
        });
}
