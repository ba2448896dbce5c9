#include "screens/gamepanel/ClanTab.h"

#include <algorithm>
#include <utility>

#include "actors/Character.h"
#include "actors/ClanInfo.h"
#include "actors/RequestedRecord.h"
#include "actors/ServerValues.h"
#include "app/CanvasAction.h"
#include "core/OnLeavingGame.h"
#include "core/TextFormat.h"
#include "net/RequestService.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/ClanMessage.h"
#include "screens/StatusNotice.h"
#include "screens/gamepanel/DetailsText.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"

namespace {

const OnLeavingGame leaving([] {
    ClanTab::foundClans.clear();
    ClanTab::ownMembers.RemoveAllElements();
    ClanTab::otherMembers.RemoveAllElements();
    ClanTab::hasNews = false;
});

// What the prompt asks.
constexpr const char *askedClan = "Nhập tên bang", *askedNewName = "Nhập tên bang cần tạo",
                     *askedLine = "Chat bang", *askedSlogan = "Nhập khẩu hiệu bang";

// What -46 and -51 are about.
enum ClanAction { EmblemsForNew = 1, EmblemsForOwn = 3, WriteSlogan };
enum BoardAction { Write, WantBeans, WantToJoin };
constexpr int noEmblem = 255, noClan = -1;

const Ref<ClanInfo> &OwnClan() {
    return Character::MyCharacter()->clan;
}

int OwnRole() {
    return Character::MyCharacter()->server->clanRole;
}

std::string Times(int count) {
    return std::to_string(count) + " lần";
}

void AddGifts(DetailsText &details, DetailsText &(DetailsText::*add)(int font, std::string_view text),
              const ClanMember &member) {
    (details.*add)(DetailsText::Blue, "Capsule cho bang: " + std::to_string(member.clanCapsules));
    (details.*add)(DetailsText::Blue, "Capsule cá nhân: " + std::to_string(member.ownCapsules));
    (details.*add)(DetailsText::Green, "Cho đậu: " + Times(member.beansGiven));
    (details.*add)(DetailsText::Green, "Nhận đậu: " + Times(member.beansReceived));
}

}  // namespace

// ---- What servers tell.

bool ClanTab::IsShown() {
    const GamePanel &panel = *GamePanel::instance;
    return panel.isShown && dynamic_cast<ClanTab *>(&PanelPage::Of(panel.page).Tab(panel));
}

void ClanTab::LayOutIfShown() {
    if (IsShown()) GamePanel::instance->LayOut();
}

void ClanTab::ShowFound(Array<Ref<ClanInfo>> clans) {
    status = clans.empty() ? "Không tìm thấy bang" : "";
    foundClans = std::move(clans);
    view = Search;
    LayOutIfShown();
}

void ClanTab::ShowMembers(const ClanMembers &members) {
    otherMembers = members;
    view = OtherMembers;
    LayOutIfShown();
}

void ClanTab::OwnClanChanged() {
    if (!OwnClan()) ownMembers.RemoveAllElements();
    if (!IsShown()) return;
    Begin();
    LayOutIfShown();
}

// ---- The tab.

void ClanTab::Enter(GamePanel &) {
    Begin();
}

void ClanTab::Begin() {
    view = OwnClan() ? Board : Search;
    if (OwnClan()) return;
    status = "Đang tìm bang";
    foundClans.clear();
    RequestService::SendFindClan("");
}

void ClanTab::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    if (view == Board) hasNews = false;
    panel.LayOutRows(fixedRows + EntryCount(), rowHeight);
}

int ClanTab::EntryCount() {
    switch (view) {
        case Search: return foundClans.Size();
        case Board: return ClanMessage::board.Size();
        default: return Members().Size();
    }
}

std::string ClanTab::ListTitle() {
    const auto membersOf = [](const Ref<ClanInfo> &clan) { return "Thành viên " + (clan ? clan->name : ""); };
    switch (view) {
        case Search: return "Danh sách bang";
        case Board: return "Tin nhắn";
        case OwnMembers: return membersOf(OwnClan());
        case OtherMembers: return membersOf(viewedClan);
    }
    return "";
}

void ClanTab::Switch(GamePanel &panel, View newView) {
    view = newView;
    panel.LayOut();
}

// ---- Buttons within rows.

int ClanTab::ButtonsIn(int row) {
    if (row == 0) return TopButtons().Size();
    const Ref<ClanMessage> message = view == Board ? ClanMessage::board.ElementAt(row - fixedRows) : nullptr;
    return message ? message->answers.Size() : 0;
}

int ClanTab::ColumnAt(const GamePanel &panel, int row, int x) const {
    const int count = row < 0 ? 0 : ButtonsIn(row);
    const int left = row == 0 ? TopButtonsX(panel) : panel.listX + panel.listWidth - count * buttonWidth;
    const int column = (x - left) / (row == 0 ? panel.tabWidth : buttonWidth);
    return x >= left && column < count ? column : -1;
}

// Left and right lead from button to button where there are some, not to the next tab.
bool ClanTab::HandleInput(GamePanel &panel) {
    const int count = panel.selectedRow < 0 ? 0 : ButtonsIn(panel.selectedRow);
    if (count == 0) return false;
    int &column = panel.selectedColumn;
    if (std::exchange(Keys::pressed[GameKey::Right], false)) column = (column + 1) % count;
    if (std::exchange(Keys::pressed[GameKey::Left], false)) column = column <= 0 ? count - 1 : column - 1;
    return false;
}

Array<ClanTab::TopButton> ClanTab::TopButtons() {
    const bool isAlone = ownMembers.Size() <= 1;
    if (!OwnClan()) return {{FindClan, "Tìm", "bang"}, {FoundClan, "Lập", "bang"}};
    if (view == Board && isAlone) return {{ShowOwnMembers, "Thành", "viên"}};
    if (view == OtherMembers || view == Search) return {{ShowBoard, "Tin", "nhắn"}};
    if (view == Board)
        return {{WriteLine, "Chat", "bang"}, {AskForBeans, "Xin", "đậu"}, {ShowOwnMembers, "Thành", "viên"}};
    Array<TopButton> buttons{{ShowBoard, "Tin", "nhắn"}};
    if (OwnRole() != ClanMember::Leader || !isAlone) buttons.push_back({LeaveClan, "Rời", "bang"});
    if (OwnRole() == ClanMember::Leader) {
        buttons.push_back({ChangeSlogan, "Khẩu", "hiệu"});
        buttons.push_back({ChangeEmblem, "Biểu", "tượng"});
    }
    return buttons;
}

int ClanTab::TopButtonsX(const GamePanel &panel) {
    return panel.listX + (panel.listWidth - panel.tabWidth * TopButtons().Size()) / 2;
}

void ClanTab::Press(GamePanel &panel, ButtonId button) {
    switch (button) {
        case FindClan: return panel.Ask({askedClan, "Tên bang"});
        case FoundClan:
            panel.Ask({askedNewName, "Nhập tên bang"});
            return RequestService::SendClanAction(EmblemsForNew, noEmblem, "");
        case WriteLine: return panel.Ask({askedLine, "Chat"});
        case AskForBeans: return RequestService::SendClanMessage(WantBeans, "", noClan);
        case ShowOwnMembers: return Switch(panel, OwnMembers);
        case ShowBoard: return Switch(panel, Board);
        case LeaveClan: return RequestService::SendLeaveClan();
        case ChangeSlogan: return panel.Ask({askedSlogan, askedSlogan});
        case ChangeEmblem: return RequestService::SendClanAction(EmblemsForOwn, noEmblem, "");
    }
}

// ---- Choosing.

void ClanTab::Choose(GamePanel &panel) {
    const int row = panel.selectedRow, column = panel.selectedColumn, entry = row - fixedRows;
    if (row == 0) {
        const Array<TopButton> buttons = TopButtons();
        if (buttons.Has(column)) Press(panel, buttons[column].id);
    } else if (row == 1) {
        ChooseTitle(panel);
    } else if (view == Search) {
        ChooseClan(panel, foundClans[entry]);
    } else if (view == Board) {
        ChooseMessage(panel, ClanMessage::board.ElementAt(entry));
    } else {
        ChooseMember(panel, Members().ElementAt(entry));
    }
}

void ClanTab::ChooseTitle(GamePanel &panel) {
    if (view == Search) return RequestService::SendFindClan("");
    if (view != OtherMembers || OwnClan() || !viewedClan) return;
    Dialogs::ShowYesNo("Bạn có muốn xin vào bang " + viewedClan->name, panel.Button("Có", Join, viewedClan),
                       Dialogs::Button("Không", CanvasAction::CloseDialog));
}

void ClanTab::ChooseClan(GamePanel &panel, const Ref<ClanInfo> &clan) {
    viewedClan = clan;
    ObjectList<Ref<Command>> buttons;
    if (!OwnClan()) buttons.AddElement(panel.Button("Xin vào", Join, clan));
    buttons.AddElement(panel.Button("Xem thành\nviên", ViewMembers, clan));
    panel.OpenMenu(buttons);

    const DetailsText details =
        DetailsText()
            .BesideIcon(DetailsText::BoldBrown, clan->name)
            .BesideIcon(DetailsText::BoldBlue, clan->slogan)
            .Separator()
            .Line(DetailsText::BoldRed, "Bang chủ: " + clan->leaderName)
            .Line(DetailsText::BoldGreen, "Điểm sức mạnh: " + clan->powerText)
            .Line(DetailsText::Green,
                  "Thành viên: " + std::to_string(clan->memberCount) + "/" + std::to_string(clan->maxMembers))
            .Line(DetailsText::Green, "Ngày thành lập: " + TextFormat::FormatDateHour(clan->foundedTime));
    panel.ShowDetails(details.Marked(), {.iconId = RequestedRecord::IconOf(clan->iconId)});
}

void ClanTab::ChooseMember(GamePanel &panel, const Ref<ClanMember> &member) {
    ObjectList<Ref<Command>> buttons;
    const auto add = [&](const char *caption, int action) {
        buttons.AddElement(panel.Button(caption, action, member));
    };
    const bool isMe = member->id == Character::MyCharacter()->charId;
    const bool mayRank = view == OwnMembers && !isMe && OwnRole() <= ClanMember::Deputy;
    if (!mayRank || member->role != ClanMember::Ordinary) add("Đóng", CloseMenu);
    if (mayRank) {
        if (member->role == ClanMember::Ordinary) add("Phong\nphó bang", MakeDeputy);
        if (OwnRole() == ClanMember::Leader) add("Phong\nchủ bang", MakeLeader);
        if (OwnRole() == ClanMember::Leader && member->role == ClanMember::Deputy) add("Cắt chức", Demote);
        if (OwnRole() < member->role) add("Loại thành viên", Expel);
    }
    buttons.AddElement(GoToButton(panel, member->id));
    panel.OpenMenu(buttons);

    constexpr int roleFonts[] = {DetailsText::BoldRed, DetailsText::BoldGreen, DetailsText::BoldBrown};
    DetailsText details;
    details.Beside(DetailsText::BoldBrown, member->name)
        .Beside(roleFonts[std::clamp<int>(member->role, ClanMember::Leader, ClanMember::Ordinary)],
                ClanMember::RoleName(member->role))
        .Beside(DetailsText::BoldBlue, "Sức mạnh: " + member->powerText)
        .Separator();
    AddGifts(details, &DetailsText::Line, *member);
    details.Line(DetailsText::Plain, "Ngày gia nhập: " + member->joinDate);
    panel.ShowDetails(details.Marked(), {.figure = member->Figure()});
}

void ClanTab::ChooseMessage(GamePanel &panel, const Ref<ClanMessage> &message) {
    const int column = panel.selectedColumn;
    if (message->kind != ClanMessage::Words) {
        if (!message->answers.Has(column)) return;
        if (message->kind == ClanMessage::BeanRequest) return RequestService::SendGiveBeans(message->id);
        constexpr int refuse = 1, accept = 0;
        return RequestService::SendAnswerJoinRequest(message->id, column == 0 ? refuse : accept);
    }
    panel.OpenMenu({panel.Button("Đóng", CloseMenu)});
    const auto sender = std::ranges::find_if(
        ownMembers, [&](const Ref<ClanMember> &member) { return member->id == message->senderId; });
    const bool isMember = sender != ownMembers.end();
    const auto add = isMember ? &DetailsText::Beside : &DetailsText::Line;  // others have no figure
    DetailsText details;
    (details.*add)(DetailsText::BoldBrown, message->senderName);
    (details.*add)(DetailsText::BoldGreen, ClanMember::RoleName(message->senderRole));
    if (isMember) AddGifts(details, add, **sender);
    details.Separator().Line(DetailsText::Plain, message->text);
    panel.ShowDetails(details.Marked(), {.figure = isMember ? (*sender)->Figure() : nullptr});
}

// ---- What the menus and the prompt lead to.

bool ClanTab::Perform(GamePanel &panel, int action, const Parameter &parameter) {
    constexpr int leader = 0, deputy = 1, ordinary = 2, expelled = 255;
    const auto rank = [&](int role) {
        RequestService::SendClanMemberRole(parameter.As<ClanMember>()->id, role);
        return true;
    };
    switch (action) {
        case Join:
            Dialogs::End();
            RequestService::SendClanMessage(WantToJoin, "", parameter.As<ClanInfo>()->id);
            return true;
        case ViewMembers:
            StatusNotice::ShowWaiting(StatusNotice::ClanMembers);
            RequestService::SendRequestClanMembers(parameter.As<ClanInfo>()->id);
            return true;
        case MakeLeader: return rank(leader);
        case MakeDeputy: return rank(deputy);
        case Demote: return rank(ordinary);
        case Expel: return rank(expelled);
        default: return PeoplePage::Perform(panel, action, parameter);
    }
}

bool ClanTab::Take(GamePanel &panel, const std::string &title, const std::string &text) {
    if (title == askedClan) {
        StatusNotice::ShowWaiting(StatusNotice::Clans);
        RequestService::SendFindClan(text);
    } else if (title == askedNewName) {
        ClanEmblemPopup::Open(text);
    } else if (title == askedLine) {
        StatusNotice::ShowWaiting(StatusNotice::ClanBoard);
        RequestService::SendClanMessage(Write, text, noClan);
    } else if (title == askedSlogan) {
        if (OwnClan()) RequestService::SendClanAction(WriteSlogan, OwnClan()->iconId, text);
    } else {
        return PeoplePage::Take(panel, title, text);
    }
    return true;
}
