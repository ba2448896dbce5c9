#include "auto/TalentSearch.h"

#include <algorithm>
#include <fmt/format.h>
#include <optional>
#include <string_view>

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "core/GameUtil.h"
#include "core/Utf8.h"
#include "host/Log.h"
#include "net/RequestService.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Dialogs.h"

namespace {

constexpr int world = 5;    // the NPC who speaks for it
constexpr int another = 2;  // its answer that asks what another talent costs

struct Talent {
    std::string name;
    std::optional<int> percent;
};

std::optional<int> NumberBefore(std::string_view text, std::string_view end) {
    const auto position = text.find(end);
    if (position == text.npos) return {};
    return GameUtil::ParseInt(GameUtil::Trimmed(text.substr(0, position)));
}

// "HP +12%" or "Giáp khi HP dưới 30%".
std::optional<Talent> Read(std::string_view text) {
    for (const std::string_view separator : {"+", "dưới"}) {
        const auto position = text.find(separator);
        if (position == text.npos) continue;
        return Talent{std::string(GameUtil::Trimmed(text.substr(0, position))),
                      NumberBefore(text.substr(position + separator.size()), "%")};
    }
    return {};
}

// "… đến 20%".
std::optional<int> MostOf(std::string_view text) {
    constexpr std::string_view upTo = "đến ";
    const auto position = text.find(upTo);
    if (position == text.npos) return {};
    return NumberBefore(text.substr(position + upTo.size()), "%");
}

bool IsAboutTalents(const Offer &offer) {
    std::string all = offer.words;
    for (const std::string &answer : offer.answers) all += '\n' + answer;
    std::ranges::replace(all, '\n', ' ');  // captions are broken anywhere
    return Utf8::Lower(all).find("nội tại") != all.npos;
}

}  // namespace

void TalentSearch::TryFor(const std::string &talent, int percent) {
    if (talent.empty()) return NoticeBubble::ShowNotice("Chỉ số đã chọn không đúng! (1)");
    if (percent <= 0 || MostOf(talent).value_or(0) < percent)
        return NoticeBubble::ShowNotice("Chỉ số đã chọn không đúng! (0)");
    const auto wanted = Read(talent);
    if (!wanted) return NoticeBubble::ShowNotice("Có lỗi xảy ra, vui lòng liên hệ ADMIN!");
    const auto begin = [wanted, percent] {
        NoticeBubble::ShowNotice(fmt::format("Đang mở nội tại {} {}%", wanted->name, percent));
        Jobs::Start(Make<TalentSearch>(wanted->name, percent));
    };
    Dialogs::Ask(fmt::format("Mở nội tại liên tục đến khi được {} {}%? Mỗi lần mở đều tốn phí và mất nội tại "
                             "đang có. Muốn dừng, hãy bấm lại \"Chọn chỉ số\".",
                             wanted->name, percent),
                 begin);
}

bool TalentSearch::Stop() {
    const bool wasUnderWay = Jobs::Stop<TalentSearch>();
    if (wasUnderWay) NoticeBubble::ShowNotice("Đã dừng mở nội tại");
    return wasUnderWay;
}

bool TalentSearch::IsWanted(const std::string &text) const {
    const auto talent = Read(text);
    return talent && talent->name == name && talent->percent.value_or(0) >= percent;
}

void TalentSearch::Succeed() {
    Jobs::Stop<TalentSearch>();
    NoticeBubble::ShowNotice(fmt::format("Mở nội tại {} {}% thành công!", name, percent));
}

// A server that refuses now and then is asked again, one that refuses for good isn't.
Script TalentSearch::Run() {
    constexpr int mostInVain = 10;
    host::Log::Marked("noi tai la " + name);
    if (IsWanted(Player::Me()->server->talentText)) {
        Succeed();
        co_return;
    }
    while (++timesInVain <= mostInVain) co_await Change();
    NoticeBubble::ShowNotice("Không mở được nội tại, đã dừng");
}

// Each answer belongs to an offer, and the wanted talent may come at any time.
Script TalentSearch::Change() {
    constexpr int show = 0, yes = 0;
    constexpr int betweenRequests = 500, patience = 5000;  // milliseconds
    const auto isThere = [this] { return awaited == Answer::None; };

    awaited = Answer::Talents;
    RequestService::SendIntrinsicAction(show);
    co_await Pause(betweenRequests);
    if (!co_await Until(isThere, patience) || !IsStillOffered()) co_return;

    awaited = Answer::Price;
    RequestService::SendNpcMenuChoice(world, another);
    co_await Pause(betweenRequests);
    if (!co_await Until(isThere, patience) || !IsStillOffered()) co_return;

    awaited = Answer::Change;
    RequestService::SendNpcMenuChoice(world, yes);
    co_await Pause(betweenRequests);
    co_await Until(isThere, patience);
}

void TalentSearch::HearTalent(const std::string &talent) {
    const Ref<TalentSearch> job = Jobs::Find<TalentSearch>();
    if (!job) return;
    job->timesInVain = 0;
    if (job->awaited == Answer::Change) job->awaited = Answer::None;
    if (job->IsWanted(talent)) return job->Succeed();
    if (!Read(talent)) Stop();  // whatever it is, it may be rare
}

void TalentSearch::HearNotice(const std::string &text) {
    if (SaysTooPoor(text)) Stop();
}

// An answer is for what was asked last.
bool TalentSearch::IsStillOffered() const {
    return Jobs::lastOffer.npcTemplateId == world && Jobs::lastOffer.words == offered;
}

// The world offers other things as well: those are the player's to answer. So is what they had asked for
// themselves, and comes only now, without the answer that the search begins with.
bool TalentSearch::TakesOffer(const Offer &offer) {
    const bool isAsked =
        (awaited == Answer::Talents && offer.answers.Has(another)) || awaited == Answer::Price;
    if (offer.npcTemplateId != world || !isAsked || !IsAboutTalents(offer)) return false;
    if (SaysTooPoor(offer.words)) {
        Stop();
        return false;
    }
    awaited = Answer::None;
    offered = offer.words;
    return true;
}
