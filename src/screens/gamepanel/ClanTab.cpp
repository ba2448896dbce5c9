/*
 * Runs the clan tab as one list in four views: clans found, the message board, the own members and
 * those of another clan. Rows 0 and 1 are fixed, the buttons and the title, so an entry's index is
 * its row less fixedRows. The view is static and decides what is counted, identified and chosen;
 * Switch changes it and lays the list out again. Update watches the clan id and the change counter
 * in Clans, and so follows what happens outside the tab.
 */
#include "screens/gamepanel/ClanTab.h"

#include <utility>

#include "actors/ClanInfo.h"
#include "actors/RequestedRecord.h"
#include "core/GameTime.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/ClanMessage.h"
#include "screens/Clans.h"
#include "ui/Command.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"

namespace {

constexpr int noClan = -1;

int OwnId() {
    return Clans::Own() ? Clans::Own()->id : noClan;
}

}  // namespace

// ---- The tab.

void ClanTab::Enter(GamePanel &) {
    clanId = OwnId();
    // The view depends on membership, which is why Update calls this again whenever the clan id
    // changes.
    view = Clans::Own() ? Board : Search;
    if (view == Search) Clans::Search("");
}

void ClanTab::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    // Remembered so that Update lays the list out again only after the counter has moved on.
    changes = Clans::changes;
    const int newest = ClanMessage::board.IsEmpty() ? 0 : ClanMessage::board.ElementAt(0)->id;
    // The exchange stores the new id and compares the old one in a single step. The time is taken
    // only when the first message is a different one, and ChooseMessage uses it to tell late
    // presses.
    if (std::exchange(newestLine, newest) != newest) movedAt = GameTime::now;
    panel.LayOutRows(fixedRows + EntryCount(), rowHeight);
}

std::int64_t ClanTab::SubjectOf(const GamePanel &, int row) const {
    const int entry = row - fixedRows;
    // Fixed rows use their row number as id, entries the id of what they show, so an entry is
    // still recognised after newer ones have pushed it down.
    const int id = entry < 0        ? row
                   : view == Search ? Clans::found[entry]->id
                   : view == Board  ? ClanMessage::board.ElementAt(entry)->id
                                    : Members().ElementAt(entry)->id;
    // The list number goes into the upper half to keep equal ids of different views apart. On the
    // Board, which is 1, message 42 becomes 2^32 + 42; the fixed rows get -1 - 1 = -2 there, so
    // they never meet an entry.
    const int list = entry < 0 ? -1 - view : view;
    return (std::int64_t{list} << 32) + id;
}

void ClanTab::Update(GamePanel &panel) {
    // This comes first because Enter may change the view that the next line tests.
    if (clanId != OwnId()) Enter(panel);
    if (view == Board) Clans::SeeBoard();
    if (changes != Clans::changes) panel.LayOut();
}

const ClanMembers &ClanTab::Members() {
    return view == OtherMembers ? Clans::viewedMembers : Clans::members;
}

int ClanTab::EntryCount() {
    switch (view) {
        case Search: return Clans::found.Size();
        case Board: return ClanMessage::board.Size();
        default: return Members().Size();
    }
}

std::string ClanTab::ListTitle() {
    const auto membersOf = [](const Ref<ClanInfo> &clan) { return "Thành viên " + (clan ? clan->name : ""); };
    switch (view) {
        case Search: return "Danh sách bang";
        case Board: return "Tin nhắn";
        case OwnMembers: return membersOf(Clans::Own());
        case OtherMembers: return membersOf(Clans::viewed);
    }
    return "";
}

// ---- Buttons within rows.

int ClanTab::ButtonsIn(int row) {
    if (row == 0) return TopButtons().Size();
    const Ref<ClanMessage> message = view == Board ? ClanMessage::board.ElementAt(row - fixedRows) : nullptr;
    return message ? message->answers.Size() : 0;
}

int ClanTab::ColumnAt(const GamePanel &panel, int row, int x) const {
    const int count = row < 0 ? 0 : ButtonsIn(row);
    // The top buttons are centred and as wide as a tab; answer buttons are 40 wide and end at the
    // right edge. Two of them in a list 176 wide start at listX + 96, so listX + 140 falls in
    // column 44 / 40 = 1.
    const int left = row == 0 ? TopButtonsX(panel) : panel.listX + panel.listWidth - count * buttonWidth;
    const int column = (x - left) / (row == 0 ? panel.tabWidth : buttonWidth);
    // The test against left is needed because integer division rounds toward zero: 3 pixels before
    // the first button would also give column 0.
    return x >= left && column < count ? column : -1;
}

// Left and right lead from button to button where there are some, not to the next tab.
bool ClanTab::HandleInput(GamePanel &panel) {
    const int count = panel.selectedRow < 0 ? 0 : ButtonsIn(panel.selectedRow);
    if (count == 0) return false;
    int &column = panel.selectedColumn;
    // Taking the key out of pressed keeps later readers from acting on it too. The column wraps
    // round, and from -1, no button, right leads to the first and left to the last.
    if (std::exchange(Keys::pressed[GameKey::Right], false)) column = (column + 1) % count;
    if (std::exchange(Keys::pressed[GameKey::Left], false)) column = column <= 0 ? count - 1 : column - 1;
    return false;
}

// A template, so that each view has a function of its own that fits the plain pointer in
// TopButton, which can hold no captured value. The view must be set before the layout, as the
// number of entries depends on it.
template <ClanTab::View newView>
void ClanTab::Switch(GamePanel &panel) {
    view = newView;
    panel.LayOut();
}

Array<ClanTab::TopButton> ClanTab::TopButtons() {
    const TopButton board{"Tin", "nhắn", Switch<Board>}, members{"Thành", "viên", Switch<OwnMembers>};
    const bool isAlone = Clans::members.Size() <= 1, leads = Clans::OwnRole() == ClanMember::Leader;
    if (!Clans::Own()) return {{"Tìm", "bang", AskForClan}, {"Lập", "bang", AskForNewClan}};
    if (view == OtherMembers || view == Search) return {board};
    if (view == Board && isAlone) return {members};
    if (view == Board)
        return {
            {"Chat", "bang", AskForLine}, {"Xin", "đậu", [](GamePanel &) { Clans::AskForBeans(); }}, members};
    Array<TopButton> buttons{board};
    // A leader who is the only member gets no button to leave.
    if (!leads || !isAlone) buttons.push_back({"Rời", "bang", [](GamePanel &) { Clans::AskToLeave(); }});
    if (leads) {
        buttons.push_back({"Khẩu", "hiệu", AskForSlogan});
        buttons.push_back({"Biểu", "tượng", ChooseEmblem});
    }
    return buttons;
}

int ClanTab::TopButtonsX(const GamePanel &panel) {
    return panel.listX + (panel.listWidth - panel.tabWidth * TopButtons().Size()) / 2;
}

void ClanTab::AskForClan(GamePanel &panel) {
    // The closure holds a Ref to the panel, which keeps it alive until the name has been typed.
    GamePanel::Ask(Clans::SearchQuestion(), [panel = Ref(&panel)](const std::string &name) {
        Clans::Search(name);
        Switch<Search>(*panel);
    });
}

void ClanTab::AskForNewClan(GamePanel &panel) {
    // Requested before the name is asked for, so the answer can arrive while the player types; the
    // popup opens with the typed name.
    Clans::RequestEmblems();
    GamePanel::Ask(Clans::NameQuestion(), ClanEmblemPopup::Open);
}

void ClanTab::AskForLine(GamePanel &panel) {
    GamePanel::Ask({"Chat bang", "Chat"}, Clans::Write);
}

void ClanTab::AskForSlogan(GamePanel &panel) {
    GamePanel::Ask(Clans::SloganQuestion(), Clans::ChangeSlogan);
}

void ClanTab::ChooseEmblem(GamePanel &) {
    Clans::RequestEmblems();
    ClanEmblemPopup::Open("");
}

// ---- Choosing.

void ClanTab::Choose(GamePanel &panel) {
    const int row = panel.selectedRow, column = panel.selectedColumn, entry = row - fixedRows;
    if (row == 0) {
        const Array<TopButton> buttons = TopButtons();
        // The column may be -1 or left over from a longer set of buttons, so it is checked first.
        if (buttons.Has(column)) buttons[column].press(panel);
    } else if (row == 1) {
        ChooseTitle();
    } else if (view == Search) {
        ChooseClan(panel, Clans::found[entry]);
    } else if (view == Board) {
        ChooseMessage(panel, ClanMessage::board.ElementAt(entry));
    } else {
        ChooseMember(panel, Members().ElementAt(entry));
    }
}

void ClanTab::ChooseTitle() {
    if (view == Search) return Clans::Search("");
    // Joining from the title is offered only while viewing another clan's members without having a
    // clan.
    if (view == OtherMembers && !Clans::Own()) Clans::AskToJoin(Clans::viewed);
}

void ClanTab::ChooseClan(GamePanel &panel, const Ref<ClanInfo> &clan) {
    ObjectList<Ref<Command>> buttons;
    if (!Clans::Own()) buttons.AddElement(panel.Button("Xin vào", [clan] { Clans::Join(*clan); }));
    buttons.AddElement(panel.Button("Xem thành\nviên", [clan, panel = Ref(&panel)] {
        Clans::View(clan);
        Switch<OtherMembers>(*panel);
    }));
    panel.OpenMenu(buttons);
    panel.ShowDetails(Clans::Describe(*clan), {.iconId = RequestedRecord::IconOf(clan->iconId)});
}

void ClanTab::ChooseMember(GamePanel &panel, const Ref<ClanMember> &member) {
    const ObjectList<Ref<Command>> ranks = Clans::RankButtons(*member);
    ObjectList<Ref<Command>> buttons;
    // A button to close is added when there are no rank buttons, and also for each member above or
    // outside the ordinary role.
    if (ranks.IsEmpty() || member->role != ClanMember::Ordinary)
        buttons.AddElement(panel.Button("Đóng", [] {}));
    for (const Ref<Command> &rank : ranks) buttons.AddElement(rank);
    buttons.AddElement(GoToButton(member->id));
    panel.OpenMenu(buttons);
    panel.ShowDetails(Clans::Describe(*member), {.figure = member->Figure()});
}

void ClanTab::ChooseMessage(GamePanel &panel, const Ref<ClanMessage> &message) {
    // Messages that are not plain words carry answers, and a press performs the selected one at
    // once, with no menu between. That is why a press on a row that has just moved matters here.
    if (message->kind != ClanMessage::Words) {
        // A finger that had set out before the row came there means another one.
        if (Pointer::pressedAt >= movedAt && Pointer::pressedAt < movedAt + Pointer::reaction) return;
        if (message->answers.Has(panel.selectedColumn)) message->answers[panel.selectedColumn]->Perform();
        return;
    }
    // The sender may no longer be among the members; the details are then shown without a figure.
    const Ref<ClanMember> sender = Clans::FindMember(message->senderId);
    panel.OpenMenu({panel.Button("Đóng", [] {})});
    panel.ShowDetails(Clans::Describe(*message), {.figure = sender ? sender->Figure() : nullptr});
}
