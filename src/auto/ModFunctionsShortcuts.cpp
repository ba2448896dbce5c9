// Words in the chat and keys that do what the automation's menu does, and a little more.

#include <algorithm>
#include <string>
#include <string_view>

#include "actors/Character.h"
#include "auto/AutoActions.h"
#include "auto/AutoChat.h"
#include "auto/AutoItemPanel.h"
#include "auto/MapExitWalker.h"
#include "auto/ModFunctions.h"
#include "auto/Switches.h"
#include "core/GameUtil.h"
#include "net/RequestService.h"
#include "screens/PlayerRequests.h"
#include "screens/ZoneList.h"
#include "screens/hud/NoticeBubble.h"
#include "world/TileMap.h"

namespace {

// Switches that a word, a key or both can turn. A key of 0 marks a row that has only its word.
constexpr struct {
    std::string_view word;
    char key;
    Switches::Id id;
} turned[] = {
    {"ak", 'u', Switches::Strike},         {"ts", 0, Switches::KillMonsters},
    {"tsnguoi", 0, Switches::KillPlayers}, {"vqmm", 0, Switches::Wheel},
    {"ukhu", 'h', Switches::ZoneRefresh},  {"", 'n', Switches::Pick},
};

// ---- Words.

void ToggleDebugLog() {
    ModFunctions::debugLogOn = !ModFunctions::debugLogOn;
    NoticeBubble::ShowNotice(std::string("Debugging Mode: ") + (ModFunctions::debugLogOn ? "ON" : "OFF"));
}

// Words that must be the whole text and take nothing after them.
constexpr struct {
    std::string_view word;
    void (*act)();
} words[] = {{"debug", ToggleDebugLog}, {"loadskill", ModFunctions::ReloadSkillSlots}};

void GoToZone(const std::string &number) {
    constexpr int last = 127;
    const auto zone = GameUtil::ParseInt(number);
    // No number, or one outside 0 to 127, is dropped in silence and nothing is sent.
    if (zone && *zone >= 0 && *zone <= last) RequestService::SendChangeZone(*zone);
}

// The space at the end belongs to the beginning: it parts the command from its rest, and keeps
// "atc " from matching a text that starts with "atctg ". From "k 5", GoToZone gets "5".
constexpr struct {
    std::string_view beginning;
    void (*act)(const std::string &rest);
} sentences[] = {
    {"k ", GoToZone},
    {"s ", ModFunctions::SetGameSpeed},
    {"atc ", [](const std::string &text) { AutoChat::text = text; }},
    {"atctg ", [](const std::string &text) { AutoChat::worldText = text; }},
};

// ---- Keys.

// The lowest ground of a column, where something would be below all of it.
int AboveGround(int x, int y) {
    constexpr int tile = TileMap::tileSize;
    // Looks down first: ground at this height or anywhere beneath it means that y can stay.
    for (int below = y; below < TileMap::pixelHeight; below += tile)
        if (TileMap::IsGround(x, below)) return y;
    // Nothing beneath, so it climbs tile by tile to the nearest ground above. If the whole column
    // has none, y is returned unchanged.
    for (int above = y; above > 0; above -= tile)
        if (TileMap::IsGround(x, above)) return TileMap::SnapToTile(above);
    return y;
}

void Leap(int dx, int dy) {
    constexpr int edge = TileMap::tileSize;
    const Character &player = *Character::MyCharacter();
    if (!AutoActions::CanPlayerAct()) return;
    // Keeps the player a tile away from the border: from x = 50, a leap of -100 would give -50 and
    // ends at one tile instead. The inner max is for maps narrower than two tiles, as clamp needs
    // a lower limit that isn't above the upper one.
    const int x = std::clamp(player.x + dx, edge, std::max(TileMap::pixelWidth - edge, edge));
    const int y = std::clamp(player.y + dy, edge, std::max(TileMap::pixelHeight - edge, edge));
    AutoActions::MoveCharacterTo(x, AboveGround(x, y));
}

// The distances are template arguments because the table of keys holds plain functions without
// parameters.
template <int dx, int dy>
void LeapBy() {
    Leap(dx, dy);
}

template <int itemTemplateId>
void Use() {
    AutoActions::UseBagItemByTemplate(itemTemplateId);
}

void OfferTrade() {
    // The focus is a weak reference; with nobody in focus, or somebody who is gone, no offer is
    // made.
    const Ref<Character> other = Character::MyCharacter()->focusCharacter.Lock();
    if (!other) return;
    PlayerRequests::OfferTrade(other->charId);
    NoticeBubble::ShowNotice("Đã gửi lời mời giao dịch đến " + other->name);
}

constexpr struct {
    char key;
    void (*act)();
} keys[] = {
    {'a', LeapBy<-100, 0>},
    {'d', LeapBy<100, 0>},
    {'w', LeapBy<0, -100>},
    {'s', LeapBy<0, 100>},
    {'b', Use<1296>},
    {'c', AutoActions::UseTravelCapsule},
    {'t', Use<521>},
    {'e', PlayerRequests::ListFriends},
    {'f', AutoActions::UseFusionEarring},
    {'g', OfferTrade},
    {'j', MapExitWalker::GoLeft},
    {'k', MapExitWalker::GoCentre},
    {'l', MapExitWalker::GoRight},
    {'m', ZoneList::Ask},
    {'x', ModFunctions::OpenModMenu},
    {AutoItemPanel::key, AutoItemPanel::Open},
};

}  // namespace

bool ModFunctions::HandleChatCommand(const std::string &text) {
    if (text.empty()) return false;
    // Whole words are tried before beginnings, and the first row that fits ends the search. True
    // tells the caller that the text was a command, even if its rest was of no use, as in "k abc".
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
    return false;
}

void ModFunctions::HandleShortcutKey(int code) {
    // Switches go before the other keys, so a key in both tables would turn its switch. A code
    // that is in neither does nothing.
    for (const auto &row : turned)
        if (row.key == code) return Switches::Of(row.id).TurnAloud();
    for (const auto &row : keys)
        if (row.key == code) return row.act();
}
