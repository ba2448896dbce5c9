/*
 * Turns the wheel by sending the keeper's menu choices once a second, and takes everything out of
 * the chest when it has filled up. Run and HearNotice work through two flags: HearNotice sets
 * isChestFull or clears isOn from what the server says, and Run reads both on its next pass. isOn
 * is static and outlives a single job, so leaving the game clears it.
 */
#include "auto/AutoWheel.h"

#include <utility>

#include "auto/TravelController.h"
#include "core/OnLeavingGame.h"
#include "core/Utf8.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "screens/gamepanel/ShopPage.h"
#include "screens/hud/NoticeBubble.h"
#include "world/TileMap.h"

namespace {

constexpr int keeper = 19;
constexpr int betweenTurns = 1000, whileEmptying = 2000;  // milliseconds

const OnLeavingGame leaving([] { AutoWheel::isOn = false; });

// Goes the whole way through the menus at once, without waiting for one to open before choosing in
// it; the order of the requests is therefore the order of the menus.
void Choose(int what) {
    constexpr int luckyWheel = 2;
    Jobs::Expect(keeper);
    Silence::CountBlow();
    RequestService::SendOpenNpcMenu(keeper);
    RequestService::SendNpcMenuChoice(keeper, luckyWheel);
    RequestService::SendNpcMenuChoice(keeper, what);
}

}  // namespace

void AutoWheel::Turn() {
    if (isOn && IsThere()) Jobs::Start(Make<AutoWheel>());
}

// Nobody comes back to a wheel that begins to turn, and to cost, by itself.
bool AutoWheel::IsThere() {
    if (TileMap::mapId == TileMap::Temple) return true;
    TurnOff("Đã tắt Auto VQMM, chỉ quay ở " + TravelController::MapName(TileMap::Temple));
    return false;
}

void AutoWheel::TurnOff(const std::string &why) {
    // The notice appears only when the switch really goes from on to off, so repeated reasons
    // don't repeat it.
    if (std::exchange(isOn, false)) NoticeBubble::ShowNotice(why);
}

AutoWheel::Place AutoWheel::FullPlaceIn(const std::string &notice) {
    const std::string words = Utf8::Lower(notice);
    const auto says = [&](const char *part) { return words.find(part) != words.npos; };
    // The bag is tested first: a notice that names both counts as a full bag, which ends the job,
    // while a full chest can be emptied.
    if (says("hành trang đã đầy")) return Place::Bag;
    return says("rương") && says(" đã đầy") ? Place::Chest : Place::None;
}

Script AutoWheel::Run() {
    enum { turns, opensChest };
    for (; isOn && IsThere(); co_await Pause(betweenTurns)) {
        // continue still passes through the pause in the loop's head, so a silent server gets no
        // further requests and is looked at again a second later.
        if (Silence::IsFelt()) continue;
        // Reading the flag clears it: each report of a full chest leads to one emptying, and a
        // later report asks for another.
        if (!std::exchange(isChestFull, false)) {
            Choose(turns);
            continue;
        }
        constexpr int nothing = 0;
        Choose(opensChest);
        Jobs::Expect(Jobs::Goods);
        RequestService::SendBuyItem(ShopPage::TakeAllGifts, nothing, nothing);
        // Together with the pause of the loop, three seconds pass before the next turn.
        co_await Pause(whileEmptying);
    }
}

void AutoWheel::HearNotice(const std::string &text) {
    const Place full = FullPlaceIn(text);
    if (full == Place::Bag) return TurnOff("Hành trang đầy, đã tắt Auto VQMM (1)");
    if (SaysTooPoor(text)) return TurnOff("Đã tắt Auto VQMM (2)");
    if (full == Place::Chest) isChestFull = true;
    // The wheel turns faster than anybody reads: what one turn has brought makes way for the next, which is
    // told in the same words. Whatever else is said stays.
    const std::string firstWords = text.substr(0, text.find(' ', text.find(' ') + 1));
    // firstWords reaches up to the second space, so "a b c" gives "a b". With fewer than two
    // spaces it is the whole text, since npos + 1 wraps round to 0.
    if (!firstWords.empty()) NoticeBubble::TakeBack(firstWords);
}
