/*
 * Sends what the player asks of others, and queues what others ask so that one question at a time
 * is in the box. Add appends to requests, whose first entry is the one confirmBox shows; an answer
 * removes that entry, brings up the next and only then does its work. Whatever changes the front
 * of the queue has to call ShowFirst, or the box would go on showing a question that is gone. The
 * asker kept with each request lets whole groups be withdrawn.
 */
#include "screens/PlayerRequests.h"

#include <algorithm>
#include <utility>

#include "actors/AuraCharacter.h"
#include "actors/Player.h"
#include "actors/effects/SpriteEffectBase.h"
#include "auto/AutoUpgrade.h"
#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "screens/CommandMenu.h"
#include "screens/CountdownBox.h"
#include "screens/gamepanel/PanelPage.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/StatusNotice.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving(PlayerRequests::EndAll);

// Sent as numbers, 0 to 2, so their order matters.
enum Invitation { Ask, Accept, Refuse };
constexpr int askToTrade = 0, acceptTrade = 1;

void Answer(const AuraCharacter &npc, int choice) {
    SpriteEffectBase::RemovePopups();
    AutoUpgrade::HearChoice(npc.templateId, choice);
    PanelPage::AwaitAny();
    RequestService::SendNpcMenuChoice(npc.templateId, choice);
}

}  // namespace

int PlayerRequests::rivalId = Character::nobody;

// ---- The player asks somebody.

void PlayerRequests::ListFriends() {
    constexpr int list = 0, nobody = -1;
    RequestService::SendFriendAction(list, nobody);
    PanelPage::Await(GamePanel::Page::Friends);
}

void PlayerRequests::Befriend(int charId) {
    constexpr int add = 1;
    RequestService::SendFriendAction(add, charId);
}

void PlayerRequests::OfferTrade(int charId) {
    constexpr int aMoment = 2000;
    // Kept between calls: a repeated offer to the same character is dropped while the wait lasts,
    // 2000 milliseconds at most, but one to somebody else goes out and replaces it.
    static Wait answer;
    if (answer.IsFor(charId)) return;
    answer = Wait(Answers::ToPlayer, aMoment, charId);
    RequestService::SendTradeAction(askToTrade, charId, 0, 0);
}

void PlayerRequests::InviteToClan(int charId) {
    RequestService::SendClanInvite(Ask, charId, 0, 0);
}

// The other may take long to answer, or never do so: the player goes on meanwhile.
void PlayerRequests::InviteToDuel(int charId) {
    constexpr int steps = 100;
    StatusNotice::Show(UiTexts::PleaseWait, "", steps);
    rivalId = charId;
    RequestService::SendFightInvite(Ask, Character::Duel, charId);
}

void PlayerRequests::InviteToTraining(int charId) {
    rivalId = charId;
    RequestService::SendFightInvite(Ask, Character::Training, charId);
}

// ---- Somebody asks the player.

void PlayerRequests::Add(const std::string &text, const std::string &yes, int asker,
                         std::function<void()> whenAgreed, std::function<void()> whenRefused) {
    constexpr int most = 5;
    const auto answer = [](const std::string &caption, std::function<void()> act) {
        return Make<Command>(caption, [act = std::move(act)] {
            // Comes before act, so that the entry erased is surely the one answered, even if act
            // changes the queue.
            EndFirst();
            if (act) act();
        });
    };
    const Request request{text, answer(yes, std::move(whenAgreed)), answer("Không", std::move(whenRefused)),
                          asker};
    // Who asks again means the same, which doesn't stay longer for it.
    const auto known = std::ranges::find(requests, text, &Request::text);
    // The box holds these same commands, so new work is put into them in place: the answer then
    // fits the latest request, and the countdown isn't started again. Beyond five waiting, a new
    // question is dropped without an answer.
    if (known != requests.end()) {
        known->yes->work = request.yes->work;
        known->no->work = request.no->work;
    } else if (requests.Size() < most) {
        requests.push_back(request);
        if (requests.Size() == 1) ShowFirst();
    }
}

void PlayerRequests::ShowFirst() {
    confirmBox = nullptr;
    if (requests.empty()) return;
    // A new box for each question, so none goes on with the seconds of the one before.
    confirmBox = Make<CountdownBox>();
    confirmBox->Show(requests[0].text, requests[0].yes, requests[0].no);
}

void PlayerRequests::EndFirst() {
    // Needs at least one request, as erasing from an empty array is undefined.
    requests.erase(requests.begin());
    ShowFirst();
}

void PlayerRequests::EndAll() {
    requests.clear();
    ShowFirst();
}

void PlayerRequests::EndThose(const std::function<bool(const Request &)> &areOver) {
    // Has to be found out before the erasing, which may put another request in front. If the first
    // one stays, its box and countdown are left alone.
    const bool endsFirst = !requests.empty() && areOver(requests[0]);
    std::erase_if(requests, areOver);
    if (endsFirst) ShowFirst();
}

void PlayerRequests::EndThoseOfThisPlace() {
    EndThose([](const Request &request) { return request.asker != aClan; });
}

void PlayerRequests::EndChallengeOf(int charId) {
    // Finds fights only: trades carry aTrader in place of the character's id.
    EndThose([charId](const Request &request) { return request.asker == charId; });
}

void PlayerRequests::AskToJoinClan(const std::string &text, int clanId, int code) {
    const auto answer = [=](Invitation given) {
        return [=] { RequestService::SendClanInvite(given, 0, clanId, code); };
    };
    // A refusal is sent as well here, whereas refusing a trade or a fight only closes the
    // question.
    Add(text, "Có", aClan, answer(Accept), answer(Refuse));
}

void PlayerRequests::AskAcceptTrade(int charId) {
    const Ref<Character> trader = World::FindCharacterById(charId);
    if (!trader) return;
    Add(trader->name + " muốn giao dịch với bạn, bạn có đồng ý không ?", "Có", aTrader, [charId] {
        Silence::Begin();
        RequestService::SendTradeAction(acceptTrade, charId, 0, 0);
    });
}

void PlayerRequests::AskToFight(int charId, const std::string &text, int kind) {
    // Other kinds, and askers who can't be found, are dropped without a question.
    if ((kind != Character::Duel && kind != Character::Training) || !World::FindCharacterById(charId)) return;
    Add(text, "OK", charId, [=] {
        rivalId = charId;
        RequestService::SendFightInvite(Accept, kind, charId);
        if (kind == Character::Duel) Player::Me()->ReportMove();
    });
}

void PlayerRequests::OpenActionMenuFor(const Array<std::string> &captions, const Ref<AuraCharacter> &npc) {
    ObjectList<Ref<Command>> entries;
    // The position of the caption is the choice that gets sent, so captions must keep their order.
    // Each entry holds a reference to the npc, which keeps it alive as long as the menu may need
    // it.
    for (int choice = 0; choice < captions.Size(); ++choice)
        entries.AddElement(Make<Command>(captions[choice], [npc, choice] { Answer(*npc, choice); }));
    CommandMenu::instance->Open(entries);
}
