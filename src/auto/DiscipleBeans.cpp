/*
 * Feeds the disciple a bean when its health, energy or stamina is low, going by figures the server
 * sends on request. Update judges by the answer to its previous request, then sends the next one.
 * AskWhenWeak opens two questions in turn, health and then energy, and the answers become the
 * percentages that IsWeak reads.
 */
#include "auto/DiscipleBeans.h"

#include <fmt/format.h>
#include <string>

#include "actors/Disciple.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "auto/AutoActions.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "net/RequestService.h"
#include "screens/InputPrompt.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/SkillBar.h"
#include "world/World.h"

namespace {

// Strictly below: with hpPercent 20 and maxHp 1000, 199 is weak and 200 isn't. Either figure is
// enough.
bool IsWeak(const Character &disciple) {
    return disciple.hp < disciple.maxHp * DiscipleBeans::hpPercent / 100 ||
           disciple.mp < disciple.maxMp * DiscipleBeans::mpPercent / 100;
}

bool IsTired(const Character &disciple) {
    constexpr int share = 5;
    return disciple.stamina <= disciple.maxStamina / share;
}

// What the player is asked for, one after the other.
struct Threshold {
    const char *title, *record, *refusal;
    int *percent;
};
constexpr Threshold ofHealth{"Nhập % ngưỡng HP đệ muốn buff", "HPde", "HP không hợp lệ",
                             &DiscipleBeans::hpPercent},
    ofEnergy{"Nhập % ngưỡng MP đệ muốn buff", "MPde", "MP không hợp lệ", &DiscipleBeans::mpPercent};

void Ask(const Threshold &threshold);

// A bad answer brings the same question back: unreadable text with the threshold's own refusal, a
// number such as 0 or 101 with the range.
void Set(const Threshold &threshold, const std::string &text) {
    constexpr int least = 1, most = 100;
    const auto percent = GameUtil::ParseInt(text);
    if (!percent || *percent < least || *percent > most) {
        NoticeBubble::ShowNotice(percent ? "Nhập từ 1 - 100" : threshold.refusal);
        return Ask(threshold);
    }
    *threshold.percent = *percent;
    RecordStore::SaveInt(threshold.record, *percent);
    // Compares addresses, so the questions have to be passed on as references to these constants;
    // a copy of ofHealth would end the chain here.
    if (&threshold == &ofHealth) return Ask(ofEnergy);
    NoticeBubble::ShowNotice("Cài đặt thành công");
}

void Ask(const Threshold &threshold) {
    constexpr int mostDigits = 10;
    const std::string now = fmt::format("Hiện tại: {}%", *threshold.percent);
    InputPrompt::Instance()->Ask({threshold.title, now, true, mostDigits},
                                 [&threshold](const std::string &text) {
                                     // Empty text ends the questions, and what was accepted before
                                     // stays saved.
                                     if (!text.empty()) Set(threshold, text);
                                 });
}

}  // namespace

void DiscipleBeans::AskWhenWeak() {
    Ask(ofHealth);
}

// The server tells how the disciple is when it is asked: each time the last answer counts, and the next is
// asked for.
void DiscipleBeans::Update() {
    constexpr int pause = 3000;
    const std::int64_t sinceAsked = GameTime::now - lastAsked;
    if ((!isOnWhenWeak && !isOnWhenTired) || sinceAsked < pause || AutoActions::IsChangingMap() ||
        !Player::Me()->server->hasDisciple)
        return;
    lastAsked = GameTime::now;
    const Character &disciple = *Disciple::MyDisciple();
    // Asked at 10000, an update at 13000 acts on the answer; one at 16000 or later takes it for
    // stale and just asks again.
    const bool isNews = sinceAsked < 2 * pause;
    const bool isAlive = disciple.hp > 0;
    if (isNews && isAlive && World::beanCount > 0 &&
        ((isOnWhenWeak && IsWeak(disciple)) || (isOnWhenTired && IsTired(disciple))))
        SkillBar::UseKind6ItemTimed();
    RequestService::SendRequestDiscipleInfo();
}
