// What the player types into the prompt of the game: chat, and what else its title asks for.

#include <fmt/format.h>
#include <string>

#include "actors/Character.h"
#include "actors/ClanInfo.h"
#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "net/RequestService.h"
#include "screens/BagEmptier.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/DragonSummon.h"
#include "screens/GameScreen.h"
#include "screens/NoticeBubble.h"
#include "screens/StatusNotice.h"
#include "ui/InputPrompt.h"
#include "ui/TextField.h"

namespace {

void ResetPromptToChat() {
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    prompt->title = "Chat ";
    prompt->titleSuffix.clear();
    prompt->field->placeholder = "chat";
    prompt->field->SetInputMode(TextField::MODE_ANY);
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
        StatusNotice::ShowWaiting(StatusNotice::ClanBoard);
        RequestService::SendClanMessage(writeLine, text, ownClan);
    } else if (title == "Nhập khẩu hiệu bang") {
        if (text.empty()) {
            NoticeBubble::ShowNotice("Bạn hãy nhập khẩu hiệu bang");
        } else if (const Ref<ClanInfo> clan = Character::MyCharacter()->clan) {
            RequestService::SendClanAction(writeSlogan, clan->iconId, text);
        }
    } else if (title == "Nhập tên bang cần tạo") {
        if (text.empty())
            NoticeBubble::ShowNotice("Bạn hãy nhập tên bang");
        else
            ClanEmblemPopup::Open(text);
    } else if (title == "Nhập tên bang") {
        StatusNotice::ShowWaiting(StatusNotice::Clans);
        RequestService::SendFindClan(text);
    } else {
        return false;
    }
    ResetPromptToChat();
    return true;
}

// ---- What the automation asks for.

// When the disciple gets a bean.
struct Threshold {
    const char *title, *record, *refusal;
    int ModFunctions::*percent;
};
constexpr Threshold ofHealth{"Nhập % ngưỡng HP đệ muốn buff", "HPde", "HP không hợp lệ",
                             &ModFunctions::discipleHpPercent},
    ofEnergy{"Nhập % ngưỡng MP đệ muốn buff", "MPde", "MP không hợp lệ", &ModFunctions::discipleMpPercent};

void Ask(const Threshold &threshold) {
    const Ref<InputPrompt> prompt = InputPrompt::Instance();
    prompt->title = threshold.title;
    prompt->field->placeholder = fmt::format("Hiện tại: {}%", (*ModFunctions::Instance()).*threshold.percent);
    prompt->Open(GameScreen::Instance(), "");
}

// False: it is asked for again.
bool Set(const Threshold &threshold, const std::string &text) {
    constexpr int least = 1, most = 100;
    const auto percent = GameUtil::ParseInt(text);
    if (!percent || *percent < least || *percent > most) {
        NoticeBubble::ShowNotice(percent ? "Nhập từ 1 - 100" : threshold.refusal);
        Ask(threshold);
        return false;
    }
    (*ModFunctions::Instance()).*threshold.percent = *percent;
    RecordStore::SaveInt(threshold.record, *percent);
    return true;
}

// True: it was about that.
bool AnswerAutomation(const std::string &title, const std::string &text) {
    if (title == "Nhập tốc độ game") {
        ModFunctions::SetGameSpeed(text);
    } else if (title == "Tăng đến mức") {
        ModFunctions::Instance()->StartAutoRaiseStat(text);
    } else if (title == ofHealth.title) {
        if (Set(ofHealth, text)) Ask(ofEnergy);
        return true;
    } else if (title == ofEnergy.title) {
        if (!Set(ofEnergy, text)) return true;
        NoticeBubble::ShowNotice("Cài đặt thành công");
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
    if (ModFunctions::Instance()->HandleChatCommand(text) || AnswerClan(title, text) || text.empty()) return;
    if (suffix == "Chat player") {
        const int speaker = NoticeBubble::chatBubble->speakerId;
        if (speaker != Character::MyCharacter()->charId) RequestService::SendPrivateChat(text, speaker);
        return;
    }
    if (!AnswerAutomation(title, text) && !SummonDragon(text)) RequestService::SendChat(text);
}

void GameScreen::OnClose() {
    const std::string &title = InputPrompt::Instance()->title;
    if (title == ofHealth.title || title == ofEnergy.title) ResetPromptToChat();
}
