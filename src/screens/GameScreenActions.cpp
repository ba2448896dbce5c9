// What the game screen does for buttons that have no listener of their own, by their numbers.

#include <algorithm>

#include "actors/AuraCharacter.h"
#include "actors/Character.h"
#include "actors/ServerValues.h"
#include "actors/effects/SpriteEffectBase.h"
#include "actors/skills/SkillLevel.h"
#include "app/GameApp.h"
#include "auto/ModFunctions.h"
#include "net/RequestService.h"
#include "screens/BagEmptier.h"
#include "screens/ChatHistory.h"
#include "screens/CommandMenu.h"
#include "screens/GameScreen.h"
#include "screens/GameScreenConfirmArgs.h"
#include "screens/NoticeBubble.h"
#include "screens/PlayerRequests.h"
#include "screens/ServerSelectScreen.h"
#include "screens/SkillBar.h"
#include "screens/StatusNotice.h"
#include "screens/Targeting.h"
#include "screens/ZoneList.h"
#include "screens/gamepanel/CharacterMenuPage.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/Parameter.h"
#include "world/TileMap.h"

namespace {

// The values go to the server as they are: 0, 1 and 2. A new entry in front or between would
// change what is sent.
enum InviteAction { Ask, Accept, Refuse };
constexpr int duel = 3, training = 4;

// The focus is held weakly, so this is null when nobody is aimed at or the character is gone.
// Callers have to check it before they use it.
Ref<Character> Focused() {
    return Character::MyCharacter()->focusCharacter.Lock();
}

void DropRequest() {
    // Lets go of the question only; what is on the screen is closed by Dialogs::End, which most
    // answers call as well.
    PlayerRequests::confirmBox = nullptr;
}

void CloseDialog(const Parameter &) {
    Dialogs::End();
}

void CloseMenu(const Parameter &) {
    CommandMenu::instance->Drop();
}

// ---- Fights, trade and clans.

void Answer(const Parameter &parameter, int kind) {
    // Taken before the box is dropped, and held to the end of the method. A question without a
    // character is still answered, with -1 for the id.
    const Ref<Character> other = parameter.IsNone() ? nullptr : parameter.As<Character>();
    DropRequest();
    Dialogs::End();
    RequestService::SendFightInvite(Accept, kind, other ? other->charId : -1);
    // Only a duel with a known character reports where the player stands, and only after the
    // answer has gone out.
    if (other && kind == duel) Character::MyCharacter()->ReportMove();
}

void AnswerDuel(const Parameter &parameter) {
    Answer(parameter, duel);
}

void AnswerTraining(const Parameter &parameter) {
    Answer(parameter, training);
}

void InviteToFight(int action, int kind) {
    Dialogs::End();
    if (const Ref<Character> other = Focused()) RequestService::SendFightInvite(action, kind, other->charId);
}

void AskForDuel(const Parameter &) {
    // InviteToFight sends nothing without a focus, so the waiting notice is shown only when there
    // is somebody to answer it.
    if (Focused()) StatusNotice::ShowWaiting();
    InviteToFight(Ask, duel);
}

void AskForTraining(const Parameter &) {
    InviteToFight(Ask, training);
}

void RefuseTraining(const Parameter &) {
    InviteToFight(Refuse, training);
}

void DropBox(const Parameter &) {
    DropRequest();
}

void AddFriend(const Parameter &parameter) {
    constexpr int add = 1;
    // The parameter has to hold a character: it is used without a check, unlike in Answer. The
    // same goes for the trade methods below.
    RequestService::SendFriendAction(add, parameter.As<Character>()->charId);
}

void AskForTrade(const Parameter &parameter) {
    RequestService::SendTradeAction(0, parameter.As<Character>()->charId, 0, 0);
}

void AcceptTrade(const Parameter &parameter) {
    DropRequest();
    Dialogs::End();
    // The first number tells the steps of a trade apart: 0 asks, as in AskForTrade, and 1 accepts.
    RequestService::SendTradeAction(1, parameter.As<Character>()->charId, 0, 0);
}

void AnswerClan(const Parameter &parameter, int answer) {
    // The two numbers were stored with the question and go back unchanged with the answer. The
    // local Ref keeps them while the dialog and the box are closed.
    const auto numbers = parameter.As<GameScreenConfirmArgs>();
    Dialogs::End();
    DropRequest();
    RequestService::SendClanInvite(answer, 0, numbers->first, numbers->second);
}

void JoinClan(const Parameter &parameter) {
    AnswerClan(parameter, Accept);
}

void RefuseClan(const Parameter &parameter) {
    AnswerClan(parameter, Refuse);
}

void InviteToClan(const Parameter &) {
    // Asking names the character and leaves the last two numbers at 0; answering does the reverse,
    // with 0 for the character.
    if (const Ref<Character> other = Focused()) RequestService::SendClanInvite(Ask, other->charId, 0, 0);
}

void LookCloser(const Parameter &) {
    const Ref<Character> other = Focused();
    // Without a focus nothing is opened, and so no waiting notice is left on the screen either.
    if (!other) return;
    StatusNotice::ShowWaiting();
    CharacterMenuPage::Open(other);
}

void ChooseFromServersMenu(const Parameter &entry) {
    const Ref<Character> other = Focused();
    if (!other) return;
    StatusNotice::ShowWaiting();
    // The entry's own number is sent, not its place in the menu, so the menu may be sorted without
    // changing what is asked for.
    RequestService::SendPlayerRequest64(other->charId, entry.Number());
}

// ---- Aiming, skills and the way back to life.

void ActAgain(const Parameter &) {
    Targeting::Act(true);
    // Cleared after the act, so that the press which led here is not taken a second time.
    Keys::ClearHeld();
    Keys::ClearPressed();
}

void FocusNext(const Parameter &) {
    Character::MyCharacter()->FocusNextTargetOnScreen();
}

void UseSelectedSkill(const Parameter &) {
    const SkillBar::Slots &slots = SkillBar::ActiveSlots();
    const int slot = SkillBar::selectedSlot;
    GameScreen::Instance()->centreCommand = nullptr;
    // The selected slot may lie outside the active slots; then nullptr is handed on instead of
    // reading past the end.
    SkillBar::UseSlotSkill(slots.Has(slot) ? slots[slot] : nullptr);
}

void UseThisSkill(const Parameter &parameter) {
    SkillBar::UseSlotSkill(parameter.As<SkillLevel>());
}

void PlaceOnScreen(const Parameter &parameter) {
    // Skill and slot travel together in one object, since a command carries a single parameter.
    // Whether the slot is one of the screen or of the keys is told by the action number alone.
    const auto place = parameter.As<SkillPlace>();
    SkillBar::PlaceScreenSkill(place->skill, place->slot);
}

void PlaceOnKeys(const Parameter &parameter) {
    const auto place = parameter.As<SkillPlace>();
    SkillBar::PlaceKeySkill(place->skill, place->slot);
}

void ChooseRevival(const Parameter &) {
    // These numbers come back through PerformAction. Going home and reviving have rows in the
    // table below; waiting has none, so choosing it sends nothing from here.
    constexpr int wait = 110381, goHome = 110382, revive = 110383;
    CommandMenu::instance->Open({Make<Command>("Chờ", wait), Make<Command>("Về nhà", goHome),
                                 Make<Command>("Hồi sinh\nngay\n(1 ngọc)", revive)});
}

void GoHome(const Parameter &) {
    RequestService::SendReturnHomeWhenDead();
}

void ReviveHere(const Parameter &) {
    RequestService::SendRevive();
}

// ---- People, places and panels.

void ChooseAnswer(const Parameter &parameter) {
    const auto npc = parameter.As<AuraCharacter>();
    // The answer is the position in the menu, so it has to be read while the menu still holds the
    // choice.
    const int choice = CommandMenu::instance->selectedIndex;
    SpriteEffectBase::RemovePopups();
    // A number other than 0 means that this stands for an item on the map. Its first answer picks
    // the item up, and the others do nothing. Neither case reaches the menu request below.
    if (npc->mapItemId != 0) {
        if (choice == 0) RequestService::SendPickItem(npc->mapItemId);
        return;
    }
    // Told before the request goes out, with the same template and choice as the server gets.
    ModFunctions::Instance()->ToggleAutoUpgrade(npc->templateId, choice);
    RequestService::SendNpcMenuChoice(npc->templateId, choice);
}

void ChangeZone(const Parameter &) {
    const int row = GamePanel::instance->selectedRow;
    // The selected row is -1 while nothing is selected, which Has turns away together with rows
    // that a shorter list no longer has.
    if (!ZoneList::zones.Has(row)) return;
    // The row is only a position in the list; the server wants the zone's own number, and the two
    // may differ.
    const int zone = ZoneList::zones[row].number;
    if (zone == TileMap::zoneId) return NoticeBubble::ShowNotice("Bạn đang ở khu vực này");
    RequestService::SendChangeZone(zone);
    StatusNotice::ShowWaiting();
}

void OpenPanel(const Parameter &) {
    GamePanel::Open(GamePanel::Page::Main);
}

void ClosePanel(const Parameter &) {
    GamePanel::instance->CloseOrBack();
}

void Quit(const Parameter &) {
    Dialogs::End();
    GameApp::ExitApp();
}

void ChangeServer(const Parameter &) {
    // Made on first use and kept, so a second change of server shows the same screen again.
    if (!ServerSelectScreen::instance) ServerSelectScreen::instance = Make<ServerSelectScreen>();
    ServerSelectScreen::instance->SwitchToMe();
    Dialogs::End();
}

void FuseWithDisciple(const Parameter &) {
    constexpr int fuseForGood = 5;
    Dialogs::End();
    RequestService::SendDiscipleCommand(fuseForGood);
}

void FuseWithCompanion(const Parameter &) {
    constexpr int fuseForGood = 5;
    Dialogs::End();
    RequestService::SendSecondCompanionCommand(fuseForGood);
}

void EmptyBag(const Parameter &) {
    Dialogs::End();
    BagEmptier::UseAllSecondItems();
}

void OpenLink(const Parameter &) {
    ChatHistory::AskToOpenLink();
}

// Ties a number to a plain function, so the table can be constexpr. Every function takes the
// parameter, also where it has no use for it.
struct Row {
    int action;
    void (*perform)(const Parameter &parameter);
};

// A new button needs only a row here. The first row with a number wins, so a number used twice
// would leave the later row without effect. Several numbers may share a function, as 2007 and
// 12006 do with Quit.
constexpr Row rows[] = {
    {1, CloseDialog},
    {2, CloseMenu},
    {2000, AnswerDuel},
    {2001, CloseDialog},
    {2003, AskForDuel},
    {2004, AskForTraining},
    {2005, AnswerTraining},
    {2006, RefuseTraining},
    {2007, Quit},
    {2009, DropBox},
    {8002, ActAgain},
    {11000, OpenPanel},
    {11001, FocusNext},
    {11002, ClosePanel},
    {11038, ChooseRevival},
    {PlayerRequests::chooseAnswer, ChooseAnswer},
    {11059, UseSelectedSkill},
    {11067, ChangeZone},
    {11111, LookCloser},
    {11112, AddFriend},
    {11113, AskForTrade},
    {11114, AcceptTrade},
    {11115, ChooseFromServersMenu},
    {11120, PlaceOnScreen},
    {11121, PlaceOnKeys},
    {ChatHistory::openLinkAction, OpenLink},
    {12001, CloseDialog},
    {12002, JoinClan},
    {12003, RefuseClan},
    {12004, UseThisSkill},
    {12005, ChangeServer},
    {12006, Quit},
    {110001, OpenPanel},
    {110004, CloseMenu},
    {110382, GoHome},
    {110383, ReviveHere},
    {110391, InviteToClan},
    {888351, FuseWithDisciple},
    {888352, FuseWithCompanion},
    {BagEmptier::yesAction, EmptyBag},
};

}  // namespace

void GameScreen::PerformAction(int action, const Parameter &parameter) {
    // Told first and of every number, also of those that have a row below; its answer does not
    // stop the search.
    ModFunctions::Instance()->PerformAction(action, parameter);
    const auto row = std::ranges::find(rows, action, &Row::action);
    // A number without a row is passed over silently, which is how waiting in ChooseRevival ends.
    if (row != std::end(rows)) row->perform(parameter);
}
