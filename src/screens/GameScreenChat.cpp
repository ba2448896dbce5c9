// What the player types over the game: chat, with its commands, and when the disciple gets a bean.

#include <algorithm>
#include <fmt/format.h>
#include <string>

#include "actors/Character.h"
#include "auto/DiscipleBeans.h"
#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "net/RequestService.h"
#include "screens/BagEmptier.h"
#include "screens/DragonSummon.h"
#include "screens/GameScreen.h"
#include "screens/hud/NoticeBubble.h"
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

// ---- What the automation asks for.

// When the disciple gets a bean.
struct Threshold {
    const char *title, *record, *refusal;
    int *percent;
};
constexpr Threshold ofHealth{"Nhập % ngưỡng HP đệ muốn buff", "HPde", "HP không hợp lệ",
                             &DiscipleBeans::hpPercent},
    ofEnergy{"Nhập % ngưỡng MP đệ muốn buff", "MPde", "MP không hợp lệ", &DiscipleBeans::mpPercent};

void Ask(const Threshold &threshold);

void Set(const Threshold &threshold, const std::string &text) {
    constexpr int least = 1, most = 100;
    const auto percent = GameUtil::ParseInt(text);
    if (!percent || *percent < least || *percent > most) {
        NoticeBubble::ShowNotice(percent ? "Nhập từ 1 - 100" : threshold.refusal);
        return Ask(threshold);
    }
    *threshold.percent = *percent;
    RecordStore::SaveInt(threshold.record, *percent);
    if (&threshold == &ofHealth) return Ask(ofEnergy);
    NoticeBubble::ShowNotice("Cài đặt thành công");
}

void Ask(const Threshold &threshold) {
    constexpr int mostDigits = 10;
    const std::string now = fmt::format("Hiện tại: {}%", *threshold.percent);
    InputPrompt::Instance()->Ask({threshold.title, now, true, mostDigits},
                                 [&threshold](const std::string &text) {
                                     if (!text.empty()) Set(threshold, text);
                                 });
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

void GameScreen::AskForBeanThresholds() {
    Ask(ofHealth);
}
