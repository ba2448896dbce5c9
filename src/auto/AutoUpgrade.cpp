/*
 * Repeats an upgrade at the smith, driven by what the server sends. TakesOffer checks an offer and
 * plans the answer, Step sends it when it is due, HearResult notes how the try went, HearThings
 * plans the next one, and TryAgain hands the things over once more. They meet in one pair, next
 * and dueTime, where each plan replaces the one before. If nothing new is planned in time, the
 * plan that is left gives up.
 */
#include "auto/AutoUpgrade.h"

#include <algorithm>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "core/GameTime.h"
#include "net/RequestService.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/CombinePage.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Keys.h"

namespace {

constexpr int smith = 21;
constexpr int beforeAnswer = 250, beforeTry = 900, patience = 5000;  // milliseconds

bool Says(const std::string &text, const char *words) {
    return text.find(words) != text.npos;
}

// What can be worn is what gets upgraded, wherever it lies among the materials; without such a
// thing the first one stands for it. Begins has already refused an empty list.
Ref<Item> MainThing() {
    const auto &things = CombinePage::Things();
    const auto wearable = std::ranges::find_if(things, [](const auto &thing) { return thing->IsWearable(); });
    return wearable != things.end() ? *wearable : things.FirstElement();
}

bool Begins(const Offer &offer, int answer) {
    return offer.npcTemplateId == smith && offer.IsAboutUpgrade() && offer.answers.Has(answer) &&
           offer.answers[answer].starts_with("Nâng cấp") && CombinePage::IsOpen() &&
           !CombinePage::Things().IsEmpty();
}

// The wording of the offer decides the mode: with these words the job ends at the first success,
// without them it goes on star by star.
bool EndsWithSuccess(const Offer &offer) {
    return Says(offer.words, "Sau khi nâng cấp [+");
}

}  // namespace

AutoUpgrade::AutoUpgrade(const Offer &offer, int answer)
    : startTime(GameTime::now),
      answer(answer),
      caption(offer.answers[answer]),
      isOnce(EndsWithSuccess(offer)),
      thing(MainThing()) {
    // Nothing is sent at first. The player's own answer is the first try, and what follows from it
    // has five seconds to arrive.
    Plan(Next::GivesUp, patience);
}

void AutoUpgrade::HearChoice(int npcTemplateId, int answer) {
    // An answer during a running job only ends it, even one that would upgrade; the player has to
    // choose again to begin anew.
    if (Jobs::Find<AutoUpgrade>()) return Stop("Đã dừng tự nâng cấp");
    if (npcTemplateId == smith && Begins(Jobs::lastOffer, answer))
        Jobs::Start(Make<AutoUpgrade>(Jobs::lastOffer, answer));
}

std::string AutoUpgrade::WarningOn(const Offer &offer) {
    int answer = 0;
    while (offer.answers.Has(answer) && !Begins(offer, answer)) ++answer;
    if (!offer.answers.Has(answer)) return "";
    return EndsWithSuccess(offer) ? "\nTự thử lại đến khi thành công, chạm bất kỳ để dừng"
                                  : "\nTự nâng tiếp từng sao, chạm bất kỳ để dừng";
}

void AutoUpgrade::Stop(const std::string &why) {
    if (Jobs::Stop<AutoUpgrade>()) NoticeBubble::ShowNotice(why);
}

void AutoUpgrade::Plan(Next newNext, int millis) {
    next = newNext;
    dueTime = GameTime::now + millis;
}

Script AutoUpgrade::Run() {
    // The loop has no exit of its own: Stop ends the job.
    for (;; co_await Pause(0)) Step();
}

void AutoUpgrade::Step() {
    constexpr int untilTouchesCount = 600;  // the one that began it may not be over
    // With a start at 10000, input up to 10600 is ignored and input at 10601 stops the job.
    if (Keys::lastInputAt > startTime + untilTouchesCount) return Stop("Đã dừng tự nâng cấp");
    if (!CombinePage::IsOpen()) return Stop("Tự nâng cấp đã dừng");
    NoticeBubble::ShowNotice("Tự nâng cấp [Bật] - chạm bất kỳ để dừng");  // it stays as long as this spends
    if (GameTime::now < dueTime) return;
    const Next now = next;
    // The plan is used up, so the deadline is set before acting on it: if no offer, result or list
    // of things leads to a new plan within five seconds, the next due step gives up.
    Plan(Next::GivesUp, patience);
    switch (now) {
        case Next::Answers: return RequestService::SendNpcMenuChoice(smith, answer);
        case Next::TriesAgain: return TryAgain();
        case Next::GivesUp: return Stop("Tự nâng cấp đã dừng (hết nguyên liệu hoặc đạt cấp tối đa)");
    }
}

void AutoUpgrade::TryAgain() {
    // hasFailed is cleared before each try, so a try without a reported failure counts as a
    // success here.
    if (isOnce && !hasFailed) return Stop("Nâng cấp thành công - đã dừng tự nâng cấp");
    // A try until success needs the thing and at least one more beside it; going star by star, one
    // is enough.
    if (CombinePage::Things().Size() < (isOnce ? 2 : 1)) return Stop("Tự nâng cấp đã dừng (hết vật phẩm)");
    if (!IsThingThere()) return Stop("Tự nâng cấp đã dừng (vật phẩm không còn ở đó)");
    hasFailed = false;
    CombinePage::HandOver();
}

bool AutoUpgrade::IsThingThere() {
    const Ref<Item> now = ItemCommands::InBag(*thing);
    if (!now || !CombinePage::Things().Contains(now)) return false;
    // Keeps the thing as it is after the last try, so that the next search starts from its present
    // state.
    thing = now;
    return true;
}

bool AutoUpgrade::TakesOffer(const Offer &offer) {
    // The position alone isn't enough, since the same place in another menu may hold another
    // answer; the caption must match too.
    const bool isSame = offer.npcTemplateId == smith && offer.IsAboutUpgrade() && offer.answers.Has(answer) &&
                        offer.answers[answer] == caption;
    if (!isSame) {
        const std::string first = offer.answers.empty() ? "" : offer.answers[0];
        Stop(Says(first, "vàng") && Says(first, "thiếu")
                 ? "Tự nâng cấp đã dừng (hết vàng)"
                 : "Tự nâng cấp đã dừng (hết nguyên liệu hoặc không thể nâng cấp tiếp)");
        return false;
    }
    // An offer that names no gem price counts as free. At a price of 10, ten gems go on and nine
    // stop.
    if (offer.GemPriceOf(answer).value_or(0) > Player::Me()->gems) {
        Stop("Tự nâng cấp đã dừng (hết ngọc)");
        return false;
    }
    Plan(Next::Answers, beforeAnswer);
    return true;
}

void AutoUpgrade::HearResult(bool succeeds) {
    const Ref<AutoUpgrade> job = Jobs::Find<AutoUpgrade>();
    if (!job) return;
    job->hasFailed = !succeeds;
    if (job->isOnce && succeeds) Stop("Nâng cấp thành công - đã dừng tự nâng cấp");
}

void AutoUpgrade::HearThings() {
    // Replaces the deadline that Step has set, so the job goes on instead of giving up.
    if (const Ref<AutoUpgrade> job = Jobs::Find<AutoUpgrade>()) job->Plan(Next::TriesAgain, beforeTry);
}
