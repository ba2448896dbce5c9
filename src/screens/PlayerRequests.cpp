#include "screens/PlayerRequests.h"

#include <utility>

#include "actors/AuraCharacter.h"
#include "actors/Character.h"
#include "actors/effects/SpriteEffectBase.h"
#include "auto/AutoUpgrade.h"
#include "core/OnLeavingGame.h"
#include "core/UiTexts.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/CountdownBox.h"
#include "screens/hud/StatusNotice.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving([] { PlayerRequests::confirmBox = nullptr; });

enum Invitation { Ask, Accept, Refuse };
constexpr int askToTrade = 0, acceptTrade = 1;

void Answer(const AuraCharacter &npc, int choice) {
    SpriteEffectBase::RemovePopups();
    AutoUpgrade::HearChoice(npc.templateId, choice);
    RequestService::SendNpcMenuChoice(npc.templateId, choice);
}

}  // namespace

// ---- The player asks somebody.

void PlayerRequests::ListFriends() {
    constexpr int list = 0, nobody = -1;
    RequestService::SendFriendAction(list, nobody);
    StatusNotice::ShowWaiting(Answers::Friends);
}

void PlayerRequests::Befriend(int charId) {
    constexpr int add = 1;
    RequestService::SendFriendAction(add, charId);
}

void PlayerRequests::OfferTrade(int charId) {
    constexpr int aMoment = 2000;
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
    RequestService::SendFightInvite(Ask, Character::Duel, charId);
}

void PlayerRequests::InviteToTraining(int charId) {
    RequestService::SendFightInvite(Ask, Character::Training, charId);
}

// ---- Somebody asks the player.

void PlayerRequests::ShowRequestBox(const std::string &text, const std::string &yes,
                                    std::function<void()> whenAgreed, std::function<void()> whenRefused) {
    const auto answer = [](const std::string &caption, std::function<void()> act) {
        return Make<Command>(caption, [act = std::move(act)] {
            confirmBox = nullptr;
            if (act) act();
        });
    };
    const auto box = Make<CountdownBox>();
    box->Show(text, answer(yes, std::move(whenAgreed)), answer("Không", std::move(whenRefused)));
    confirmBox = box;
    isFromClan = false;
}

void PlayerRequests::EndThoseOfThisPlace() {
    if (!isFromClan) confirmBox = nullptr;
}

void PlayerRequests::AskToJoinClan(const std::string &text, int clanId, int code) {
    const auto answer = [=](Invitation given) {
        return [=] { RequestService::SendClanInvite(given, 0, clanId, code); };
    };
    ShowRequestBox(text, "Có", answer(Accept), answer(Refuse));
    isFromClan = true;
}

void PlayerRequests::AskAcceptTrade(int charId) {
    const Ref<Character> trader = World::FindCharacterById(charId);
    if (!trader) return;
    ShowRequestBox(trader->name + " muốn giao dịch với bạn, bạn có đồng ý không ?", "Có",
                   [charId] { RequestService::SendTradeAction(acceptTrade, charId, 0, 0); });
}

void PlayerRequests::AskToFight(int charId, const std::string &text, int kind) {
    if ((kind != Character::Duel && kind != Character::Training) || !World::FindCharacterById(charId)) return;
    ShowRequestBox(text, "OK", [=] {
        RequestService::SendFightInvite(Accept, kind, charId);
        if (kind == Character::Duel) Character::MyCharacter()->ReportMove();
    });
}

void PlayerRequests::OpenActionMenuFor(const Array<std::string> &captions, const Ref<AuraCharacter> &npc) {
    ObjectList<Ref<Command>> entries;
    for (int choice = 0; choice < captions.Size(); ++choice)
        entries.AddElement(Make<Command>(captions[choice], [npc, choice] { Answer(*npc, choice); }));
    CommandMenu::instance->Open(entries);
}
