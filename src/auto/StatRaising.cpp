/*
 * Raises one stat in batches through a job that waits for the server between requests. Ask either
 * stops the raising that is under way or prompts for a target, and the prompt's answer goes
 * through Begin, which starts the job. Run then repeats until the target is reached, no raise is
 * possible or a batch brings nothing; a notice of too little means ends it from outside.
 */
#include "auto/StatRaising.h"

#include <fmt/format.h>

#include "core/GameUtil.h"
#include "screens/BaseStat.h"
#include "screens/InputPrompt.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/playerpanel/PlayerPanel.h"

namespace {

constexpr const char *names[BaseStat::Count] = {"HP", "MP", "Dame", "Giáp", "Crit"};

void Begin(int stat, bool isForDisciple, const std::string &text) {
    // Text that doesn't parse counts as 0, so it is refused along with 0 and negative numbers.
    const int target = GameUtil::ParseInt(text).value_or(0);
    if (target <= 0) return NoticeBubble::ShowNotice("Có lỗi xảy ra (100)");
    NoticeBubble::ShowNotice(fmt::format("Tự động tăng {} đến {}", names[stat], target));
    Jobs::Start(Make<StatRaising>(stat, isForDisciple, target));
}

}  // namespace

StatRaising::StatRaising(int stat, bool isForDisciple, int target)
    : stat(stat), target(target), isForDisciple(isForDisciple) {}

void StatRaising::Ask(int stat, bool isForDisciple) {
    if (Jobs::Stop<StatRaising>()) return NoticeBubble::ShowNotice("Đã dừng tự động tăng chỉ số");
    constexpr int mostDigits = 10;
    GamePanel::instance->Close();
    PlayerPanel::Close();
    InputPrompt::Instance()->Ask(
        {"Tăng đến mức", "VD: 220000 (tốn tiềm năng, hết thì dừng)", true, mostDigits},
        [=](const std::string &text) { Begin(stat, isForDisciple, text); });
}

BaseStat StatRaising::Stat() const {
    return {isForDisciple, stat};
}

void StatRaising::HearNotice(const std::string &text) {
    if (SaysTooPoor(text)) Stop();
}

// The next raises wait until the last ones are there: a far server mustn't be asked for too many.
Script StatRaising::Run() {
    constexpr int betweenRequests = 500;  // milliseconds
    const auto isThere = [this] { return !Stat().IsRising(); };
    co_await Until(isThere, Wait::usual);  // what the player has asked for
    while (Stat().value < target) {
        // The value from before the request, to compare with once the raise should have landed.
        const BaseStat now = Stat();
        const int raises = now.RaisesTo(target);
        if (raises == 0) {
            NoticeBubble::ShowNotice(fmt::format("Hết tiềm năng, đã dừng ở {} {}", names[stat], now.value));
            co_return;
        }
        now.Raise(raises);
        // Even if the raise lands at once, the next request stays at least this far behind.
        co_await Pause(betweenRequests);
        co_await Until(isThere, Wait::usual);
        // Without this, a target of 1000 and a value stuck at 900 would keep the loop asking
        // forever.
        if (Stat().value <= now.value) {
            NoticeBubble::ShowNotice("Chỉ số không tăng thêm, đã dừng");
            co_return;
        }
    }
    NoticeBubble::ShowNotice("Đã đạt chỉ số yêu cầu");
}
