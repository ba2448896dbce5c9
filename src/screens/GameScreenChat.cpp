// What the player types into the prompt of the game: chat, and what else its title asks for.

#include <string>

#include "actors/Character.h"
#include "actors/ClanInfo.h"
#include "net/RequestService.h"
#include "screens/BagEmptier.h"
#include "screens/DragonSummon.h"
#include "screens/GameScreen.h"
#include "screens/NoticeBubble.h"
#include "screens/StatusNotice.h"
#include "ui/InputPrompt.h"

namespace {

void ResetPromptToChat() {
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    prompt->title = "Chat ";
    prompt->titleSuffix.clear();
    prompt->Close();
}

// A player may call a dragon for themselves to look at.
bool SummonDragon(const std::string &text) {
    if (text == "/rongdi") {
        DragonSummon::HideSummonDragon();
        return true;
    }
    const bool isSecond = text == "/rongdm", isFirst = text == "/ronghm", isThird = text == "/rongbang";
    if (text != "/rong" && !isSecond && !isFirst && !isThird) return false;
    const Character &player = *Character::MyCharacter();
    DragonSummon::effectOnlySummon = isFirst;
    DragonSummon::summonKindTwo = isSecond;
    DragonSummon::summonKindThree = isThird;
    DragonSummon::summonX = player.x;
    DragonSummon::summonY = player.y;
    DragonSummon::StartOverlay();
    DragonSummon::ShowSummonDragonAt(player.x, player.y);
    return true;
}

// What clans are asked for; true: it was about one.
bool AnswerClan(const std::string &title, const std::string &text) {
    constexpr int writeSlogan = 4, writeLine = 0, ownClan = -1;
    if (title == "Chat bang") {
        if (text.empty()) return true;
        StatusNotice::ShowWaiting();
        RequestService::SendClanMessage(writeLine, text, ownClan);
    } else if (title == "Nhập khẩu hiệu bang") {
        if (text.empty()) {
            NoticeBubble::ShowNotice("Bạn hãy nhập khẩu hiệu bang");
        } else if (const Ref<ClanInfo> clan = Character::MyCharacter()->clan) {
            RequestService::SendClanAction(writeSlogan, clan->iconId, text);
        }
    } else if (title == "Nhập tên bang") {
        StatusNotice::ShowWaiting();
        RequestService::SendFindClan(text);
    } else {
        return false;
    }
    ResetPromptToChat();
    return true;
}

}  // namespace

void GameScreen::OnText(const std::string &text, const std::string &suffix) {
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    const std::string title = prompt->title;
    prompt->Close();
    if (text == "vd") BagEmptier::Ask();
    if (AnswerClan(title, text) || text.empty()) return;
    if (suffix == "Chat player") {
        const int speaker = NoticeBubble::chatBubble->speakerId;
        if (speaker != Character::MyCharacter()->charId) RequestService::SendPrivateChat(text, speaker);
        return;
    }
    if (!SummonDragon(text)) RequestService::SendChat(text);
}

void GameScreen::OnClose() {}
