// What the player types into the prompt of the game: chat, and what else its title asks for.

#include "net/RequestService.h"
#include "screens/GameScreen.h"
#include "ui/InputPrompt.h"

void GameScreen::OnText(const std::string &text, const std::string &title) {
    InputPrompt::Instance()->Close();
    if (!text.empty()) RequestService::SendChat(text);
}

void GameScreen::OnClose() {}
