/*
 * Lists the clans that were found, with the chosen one described beside them, or shows that clan's
 * members over the whole width instead. Each Update lays the buttons out anew from chosen and
 * showsMembers, asks them for a tap and then passes control to the members or to the list. Clans
 * holds the results and a change counter, by which this view notices that they were replaced.
 * Paint follows the same two states and draws the buttons last.
 */
#include "screens/playerpanel/ClanSearchView.h"

#include <algorithm>

#include "actors/ClanInfo.h"
#include "actors/Player.h"
#include "actors/RequestedRecord.h"
#include "actors/SmallImageCache.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/Clans.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/ListColours.h"
#include "ui/PopupFrame.h"

namespace {

constexpr int titleHeight = 22, besideWidth = 186, gap = 4, margin = 5, buttonHeight = 26;

// Search is handed over as a function and is not called here; it is the question's answer that
// sets it going.
void AskForClan() {
    PlayerPanel::Ask(Clans::SearchQuestion(), Clans::Search);
}

void AskForNewClan() {
    // Requested before the name is asked for, so the emblems can arrive while the player is still
    // writing it.
    Clans::RequestEmblems();
    PlayerPanel::Ask(Clans::NameQuestion(), ClanEmblemPopup::Open);
}

}  // namespace

// Starts a search and goes back to the list, since choosing nothing also leaves the members.
void ClanSearchView::Open() {
    Clans::Search("");
    Choose(nullptr);
}

// The strip above is for the title and buttons, the right side for the box. An area 400 wide
// leaves 400 - 186 - 4 = 210 for the list.
Box ClanSearchView::List() const {
    return {area.x, area.y + titleHeight, area.width - besideWidth - gap, area.height - titleHeight};
}

// Starts one gap lower than the list, but both end at the bottom of the area.
Box ClanSearchView::Beside() const {
    return {area.Right() - besideWidth, area.y + titleHeight + gap, besideWidth,
            area.height - titleHeight - gap};
}

Box ClanSearchView::PlaceOf(int index) const {
    const Box box = List();
    return {box.x, box.y + index * rowHeight - list.shownY, box.width, rowHeight - 2};
}

// Every change of choice also closes the members. The text is written here once and then merely
// painted, so its place is that of the area at this moment. Three margins are taken from the
// height: above the text, between it and the buttons, and beneath them.
void ClanSearchView::Choose(const Ref<ClanInfo> &clan) {
    chosen = clan;
    showsMembers = false;
    if (!clan) return;
    const Box box = Beside();
    text.Write(Clans::Describe(*clan), {box.x + margin, box.y + margin, box.width - 2 * margin,
                                        box.height - 3 * margin - buttonHeight});
}

Array<PanelButton> ClanSearchView::LayOutButtons() {
    const auto button = [](const char *caption, const Box &place, std::function<void()> work) {
        return PanelButton{
            .caption = caption, .area = place, .work = std::move(work), .look = PanelButton::Pale};
    };
    // In front of the members there is just the way back. It drops the choice too, so the player
    // returns to a list with no clan marked.
    if (showsMembers)
        return {button("Quay lại", {area.x, area.y, 66, titleHeight - 2}, [this] { Choose(nullptr); })};
    const Box box = Beside();
    // Two equal buttons share the width over the box: (186 - 4) / 2 = 91 each.
    const int half = (box.width - gap) / 2;
    Array<PanelButton> present{
        button("Tìm Bang", {box.x, area.y, half, titleHeight - 2}, AskForClan),
        button("Tạo Bang", {box.x + half + gap, area.y, half, titleHeight - 2}, AskForNewClan)};
    if (!chosen) return present;
    // Two buttons with a margin before, between and after them: (186 - 15) / 2 = 85 each.
    const int y = box.Bottom() - buttonHeight - margin, width = (box.width - 3 * margin) / 2;
    // The clan is captured by itself, so the work concerns the one for which the button was laid
    // out, whatever is chosen by then.
    present.push_back(button("Xin vào", {box.x + margin, y, width, buttonHeight},
                             [clan = chosen] { Clans::AskToJoin(clan); }));
    present.push_back(button("Xem thành\nviên", {box.x + 2 * margin + width, y, width, buttonHeight},
                             [this, clan = chosen] {
                                 // The members are requested and their view is reset in the same
                                 // tap, so no box of a member from an earlier clan stays open.
                                 Clans::View(clan);
                                 showsMembers = true;
                                 members.Open();
                             }));
    return present;
}

void ClanSearchView::Update(const Box &newArea) {
    area = newArea;
    // The counter is noted even while members are shown, but then the list is left alone. Since
    // changes starts at -1, a counter of 0 already counts as new in the first step.
    if (std::exchange(changes, Clans::changes) != Clans::changes && !showsMembers) {
        list.targetY = list.shownY = 0;
        // A choice that is not among the new results is dropped, as the list could no longer mark
        // it.
        if (!std::ranges::count(Clans::found, chosen)) Choose(nullptr);
    }
    // Laid out before the taps are asked for, so they fit the area and choice of this step. A tap
    // ends the step; what it changes shows in the buttons from the next Update on.
    buttons = LayOutButtons();
    for (const PanelButton &button : buttons)
        if (button.TakeTap()) return;
    if (showsMembers)
        return members.Update(Clans::viewedMembers,
                              {area.x, area.y + titleHeight, area.width, area.height - titleHeight});
    const Box box = List();
    if (list.itemCount != Clans::found.Size() || list.viewHeight != box.height)
        list.SetUp(Clans::found.Size(), rowHeight, box.x, box.y, box.width, box.height, true, 1);
    list.Update();
    const int tapped = list.TakeTap({Clans::found.Size(), [](int i) { return Clans::found[i]->id; },
                                     [this](int i) { return PlaceOf(i); }});
    // A second tap on the chosen clan takes the choice back.
    if (tapped != -1) Choose(Clans::found[tapped] == chosen ? nullptr : Clans::found[tapped]);
}

void ClanSearchView::Paint(GraphicsContext &g) const {
    if (showsMembers)
        members.Paint(g, Clans::viewedMembers);
    else
        PaintFound(g);
    for (const PanelButton &button : buttons) button.Paint(g);
}

void ClanSearchView::PaintFound(GraphicsContext &g) const {
    const Box box = List();
    PlayerPanel::PaintTitle(g, "Danh Sách Bang", {box.x, area.y, box.width, titleHeight - 2});
    // The title lies above the clip and is painted before it. Rows that are half scrolled out are
    // cut at the list's edge, and the clip is lifted again before the box, which lies outside it.
    g.SetClip(box.x, box.y, box.width, box.height);
    for (int i = 0; i < Clans::found.Size(); ++i) {
        const Box row = PlaceOf(i);
        if (row.Bottom() > box.y && row.y < box.Bottom() && Clans::found[i])
            PaintClan(g, *Clans::found[i], row);
    }
    // An empty list tells a search that is still under way from one that found nothing.
    if (Clans::found.empty())
        BitmapFont::fontBoldBrown->DrawString(g, Clans::isSearching ? "Đang tìm bang" : "Không tìm thấy bang",
                                              box.x + box.width / 2, box.y + box.height / 2 - 6,
                                              BitmapFont::AlignCenter);
    Screen::ResetClip(g);
    PaintBeside(g);
}

void ClanSearchView::PaintClan(GraphicsContext &g, const ClanInfo &clan, const Box &row) const {
    constexpr int frame = 0x967B55, face = 0xEFEFB2, emblemGround = 0x3B3428, textX = 42;
    g.SetColor(frame);
    g.FillRoundedCornerRect(row.x, row.y, row.width, row.height, 4);
    // Compared by address: the row is marked when it shows the very object that was chosen.
    g.SetColor(chosen && chosen.Get() == &clan ? ListColours::selectedRow : face);
    g.FillRoundedCornerRect(row.x + 2, row.y + 2, row.width - 4, row.height - 4, 4);
    g.SetColor(emblemGround);
    // A square as wide as the face is high, 34 in a row of 38; the text begins to the right of it.
    g.FillRoundedCornerRect(row.x + 2, row.y + 2, row.height - 4, row.height - 4, 4);
    SmallImageCache::DrawSmallImage(g, RequestedRecord::IconOf(clan.iconId), row.x + row.height / 2,
                                    row.y + row.height / 2, 0, AnchorCombos::Centre);

    const std::string count = std::to_string(clan.memberCount) + "/" + std::to_string(clan.maxMembers);
    const BitmapFont &bold = *BitmapFont::fontBoldRed, &small = *BitmapFont::fontBlue;
    // The count is measured first and the name gets what remains. In a row 210 wide the room is
    // 206 - 42 = 164; a count 30 wide leaves 164 - 30 - 4 = 130 for the name. The slogan has its
    // line to itself and may use the whole room.
    const int right = row.Right() - gap, room = right - row.x - textX;
    BitmapFont::fontDarkGreen->DrawString(g, count, right, row.y + 5, BitmapFont::AlignRight);
    bold.DrawString(g, bold.Fitted(clan.name, room - BitmapFont::fontDarkGreen->GetWidth(count) - gap),
                    row.x + textX, row.y + 5, BitmapFont::AlignLeft);
    small.DrawString(g, small.Fitted(clan.slogan, room), row.x + textX, row.y + 20, BitmapFont::AlignLeft);
}

// The chosen one, or the player, who has none.
void ClanSearchView::PaintBeside(GraphicsContext &g) const {
    const Box box = Beside();
    if (chosen) {
        PopupFrame::PaintPopupBox(g, box.x, box.y, box.width, box.height, 0xFFFFFF, false);
        SmallImageCache::DrawSmallImage(g, RequestedRecord::IconOf(chosen->iconId), box.x + 18, box.y + 18, 0,
                                        AnchorCombos::Centre);
        return text.Paint(g);
    }
    const Ref<Player> player = Player::Me();
    const int middle = box.x + box.width / 2, feet = box.y + box.height / 2 + 20;
    player->PaintBody(g, middle, feet, 1, player->frame, true);
    BitmapFont::fontBoldRed->DrawStringOutlined(g, "Chưa có bang", middle, feet + 8, BitmapFont::AlignCenter,
                                                BitmapFont::fontBoldWhite);
}
