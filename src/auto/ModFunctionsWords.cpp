// Words in the chat that do what the automation's menu does, and a little more.

#include <string>
#include <string_view>

#include "auto/AutoChat.h"
#include "auto/ModFunctions.h"
#include "auto/Switches.h"
#include "core/GameUtil.h"
#include "net/RequestService.h"
#include "screens/hud/NoticeBubble.h"

namespace {

// A word counts only if it is the whole text, so "ts" doesn't catch "tsnguoi".
constexpr struct {
    std::string_view word;
    Switches::Id id;
} turned[] = {
    {"ak", Switches::Strike},  {"ts", Switches::KillMonsters},  {"tsnguoi", Switches::KillPlayers},
    {"vqmm", Switches::Wheel}, {"ukhu", Switches::ZoneRefresh},
};

void ToggleDebugLog() {
    ModFunctions::debugLogOn = !ModFunctions::debugLogOn;
    NoticeBubble::ShowNotice(std::string("Debugging Mode: ") + (ModFunctions::debugLogOn ? "ON" : "OFF"));
}

constexpr struct {
    std::string_view word;
    void (*act)();
} words[] = {{"debug", ToggleDebugLog}, {"loadskill", ModFunctions::ReloadSkillSlots}};

void GoToZone(const std::string &number) {
    constexpr int last = 127;
    const auto zone = GameUtil::ParseInt(number);
    // Zones run from 0 to 127 here; "k 128" or "k x" sends nothing and shows no notice.
    if (zone && *zone >= 0 && *zone <= last) RequestService::SendChangeZone(*zone);
}

// What follows the beginning is handed on as text, and each function checks it or stores it
// itself. The closing space makes "s 3" a command but not "s3".
constexpr struct {
    std::string_view beginning;
    void (*act)(const std::string &rest);
} sentences[] = {
    {"k ", GoToZone},
    {"s ", ModFunctions::SetGameSpeed},
    {"atc ", [](const std::string &text) { AutoChat::text = text; }},
    {"atctg ", [](const std::string &text) { AutoChat::worldText = text; }},
};

}  // namespace

bool ModFunctions::HandleChatCommand(const std::string &text) {
    if (text.empty()) return false;
    // The three tables are searched from switches to words to sentences, and the first match acts
    // and returns.
    for (const auto &row : turned) {
        if (row.word != text) continue;
        Switches::Of(row.id).TurnAloud();
        return true;
    }
    for (const auto &row : words) {
        if (row.word != text) continue;
        row.act();
        return true;
    }
    for (const auto &row : sentences) {
        if (!text.starts_with(row.beginning)) continue;
        row.act(GameUtil::ReplaceText(text, row.beginning, ""));
        return true;
    }
    // No table knew the text, so the caller may treat it as ordinary chat.
    return false;
}
