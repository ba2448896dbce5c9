// What the player types over the game: chat, with its commands.

#include <string>

#include "actors/Player.h"
#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "net/RequestService.h"
#include "screens/BagEmptier.h"
#include "screens/DragonSummon.h"
#include "screens/GameScreen.h"
#include "screens/InputPrompt.h"

namespace {

constexpr int longestLine = 80;

bool IsBlank(const std::string &text) {
    // Text made of spaces alone counts as blank too, so it never goes out as chat.
    return GameUtil::Trimmed(text).empty();
}

void Say(const std::string &text) {
    if (text == "vd") BagEmptier::Ask();
    // The order matters: a command is tried first, and the dragon hears only what is neither a
    // command nor blank. Whatever one of them takes is not sent.
    if (ModFunctions::HandleChatCommand(text) || IsBlank(text) || DragonSummon::HearWord(text)) return;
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
            if (ModFunctions::HandleChatCommand(text) || IsBlank(text)) return;
            if (id != Player::Me()->charId) RequestService::SendPrivateChat(text, id);
        });
}
