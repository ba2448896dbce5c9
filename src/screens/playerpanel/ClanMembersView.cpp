/*
 * Shows clan members as a scrolling grid, with one member's details in a box over it. Update takes
 * the current area first, since the places of cells and box derive from it, and then serves either
 * the box or the list, so an open box holds back scrolling and choosing. Choose is the one way
 * into and out of the box: it writes the text and makes the buttons that Paint later draws. The
 * member list belongs to the caller and is passed to Update and Paint, while figures are cached
 * here by index.
 */
#include "screens/playerpanel/ClanMembersView.h"

#include <algorithm>
#include <utility>

#include "actors/Character.h"
#include "actors/SmallImageCache.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/Clans.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/ListColours.h"
#include "ui/Pointer.h"
#include "ui/PopupFrame.h"

namespace {

// The gap parts the columns, the rows and the buttons of the box. The cross is drawn and tapped
// with the same size, so both change together.
constexpr int gap = 4, crossSize = 18;

// Whatever is not one of the three named ranks gets the last caption, so a further rank would need
// its own case here.
const char *Caption(Clans::Rank rank) {
    switch (rank) {
        case Clans::MakeLeader: return "Chủ bang";
        case Clans::MakeDeputy: return "Phó bang";
        case Clans::MakeOrdinary: return "Cắt chức";
        default: return "Loại";
    }
}

// The images load at the first call and stay. The rank's number is the index, with 3 as its
// ceiling: a rank of 5 would still get the fourth image. The order of the array therefore has to
// follow the numbers of the ranks, not those in the image names.
Ref<Image> IconOf(Clans::Rank rank) {
    static const Ref<Image> images[] = {PlayerPanel::Load("buttonmem0"), PlayerPanel::Load("buttonmem1"),
                                        PlayerPanel::Load("buttonmem3"), PlayerPanel::Load("buttonmem2")};
    return images[std::min<int>(rank, std::ssize(images) - 1)];
}

}  // namespace

void ClanMembersView::Open() {
    chosen = nullptr;
    list.Reset();
}

// Indices run across before they run down: with two columns, index 3 is in column 1 of row 1, so
// its top is 56 below the area's, less what is scrolled. The gap is taken out of the row height,
// which leaves cells 52 high.
Box ClanMembersView::PlaceOf(int index) const {
    const int width = (area.width - gap) / columns;
    return {area.x + index % columns * (width + gap), area.y + index / columns * rowHeight - list.shownY,
            width, rowHeight - gap};
}

// Centred in the area. In an area lower than 172 the box shrinks to the area's height, and
// everything placed from its bottom moves up with it.
Box ClanMembersView::BoxArea() const {
    constexpr int width = 190, height = 172;
    return {area.x + (area.width - width) / 2, area.y + (area.height - std::min(height, area.height)) / 2,
            width, std::min(height, area.height)};
}

void ClanMembersView::Update(const ClanMembers &members, const Box &newArea) {
    // The exchange stands first in the condition, so the counter is noted even when nobody is
    // chosen; otherwise an old change would count against the next choice.
    area = newArea;
    // This one may have left, or have another rank.
    if (std::exchange(changes, Clans::changes) != Clans::changes && chosen) {
        // Looked up by id, because the list may hold a new object for the same member. Choosing
        // that one again renews text, figure and buttons; one who is gone closes the box.
        const auto now =
            std::ranges::find(members, chosen->id, [](const auto &member) { return member->id; });
        Choose(now == members.end() ? nullptr : *now);
    }
    if (chosen) {
        const Box box = BoxArea();
        text.Update();
        // A copy, because Choose empties the buttons while a tap on one of them is still being
        // handled.
        const Array<PanelButton> present = buttons;
        for (const PanelButton &button : present)
            if (button.TakeTap()) return Choose(nullptr);
        if (!Pointer::IsTapIn({box.Right() - crossSize, box.y, crossSize, crossSize})) return;
        Pointer::Clear();
        return Choose(nullptr);
    }
    // The list is measured again only when the number of members or the height differs, so the
    // scroll position is not set up anew in each step.
    if (list.itemCount != members.Size() || list.viewHeight != area.height) {
        list.SetUp(members.Size(), rowHeight, area.x, area.y, area.width, area.height, true, columns);
    }
    list.Update();
    // Asked after the list has moved, so that a tap is compared with the cells where they are now.
    // -1 means that no cell was tapped.
    const int tapped = list.TakeTap({members.Size(), [&](int i) { return members.ElementAt(i)->id; },
                                     [this](int i) { return PlaceOf(i); }});
    if (tapped != -1) Choose(members.ElementAt(tapped));
}

void ClanMembersView::Choose(const Ref<ClanMember> &member) {
    constexpr int buttonWidth = 58, buttonHeight = 26, margin = 5;
    chosen = member;
    buttons.clear();
    if (!member) return;
    chosenFigure = member->Figure();
    const Box box = BoxArea();
    // Size is still the number of buttons before this one, which makes it the column: they start
    // 5, 67 and 129 from the box's left. The third ends at 187 of 190, so a fourth would stick
    // out. The work keeps the id and the rank rather than the member, and so does not depend on
    // who is chosen later.
    for (const Clans::Rank rank : Clans::Ranks(*member))
        buttons.push_back({.caption = Caption(rank),
                           .icon = IconOf(rank),
                           .area = {box.x + margin + buttons.Size() * (buttonWidth + gap),
                                    box.Bottom() - buttonHeight - margin, buttonWidth, buttonHeight},
                           .work = [id = member->id, rank] { Clans::SetRank(id, rank); }});
    // The width leaves out the cross. In a box of full height the text gets 162, or 131 when there
    // are buttons beneath it.
    text.Write(Clans::Describe(*member),
               {box.x + margin, box.y + margin, box.width - margin - crossSize,
                box.height - 2 * margin - (buttons.empty() ? 0 : buttonHeight + margin)});
}

// The cache grows to the index that is asked for. An entry counts only while its weak reference
// still leads to this very member; after the list was replaced or reordered the figure is made
// anew. A later call may resize the array, so the returned reference is for use at once.
const Character &ClanMembersView::FigureOf(const Ref<ClanMember> &member, int index) const {
    if (!figures.Has(index)) figures.resize(index + 1);
    Figure &known = figures[index];
    if (known.of.Lock() != member) known = {member, member->Figure()};
    return *known.figure;
}

void ClanMembersView::Paint(GraphicsContext &g, const ClanMembers &members) const {
    g.SetClip(area.x, area.y, area.width, area.height);
    for (int i = 0; i < members.Size(); ++i) {
        const Box place = PlaceOf(i);
        // Cells wholly outside the area are skipped, which also spares making figures for members
        // who were not scrolled to.
        if (place.Bottom() > area.y && place.y < area.Bottom()) PaintMember(g, members.ElementAt(i), i);
    }
    Screen::ResetClip(g);
    if (chosen) PaintBox(g);
}

void ClanMembersView::PaintMember(GraphicsContext &g, const Ref<ClanMember> &member, int index) const {
    constexpr int frame = 0x967B55, face = 0xEFEFB2, figureX = 18, textX = 38, capsule = 7223;
    const Box place = PlaceOf(index);
    g.SetColor(frame);
    g.FillRoundedCornerRect(place.x, place.y, place.width, place.height, 4);
    // While the box is open the cells beneath it do not light up, as they take no taps then.
    g.SetColor(Pointer::IsInRect(place.x, place.y, place.width, place.height) && !chosen
                   ? ListColours::selectedRow
                   : face);
    g.FillRoundedCornerRect(place.x + 2, place.y + 2, place.width - 4, place.height - 4, 4);
    FigureOf(member, index).PaintBody(g, place.x + figureX, place.Bottom() - 6, 1, 0, false);

    const std::string capsules = std::to_string(member->clanCapsules);
    const BitmapFont &name = ClanMember::FontOfRole(member->role), &small = *BitmapFont::fontBlue;
    const int room = place.width - textX - gap;
    name.DrawString(g, name.Fitted(member->name, room), place.x + textX, place.y + 5, BitmapFont::AlignLeft);
    small.DrawString(g, PanelFrame::FittedAmount(small, "Sức mạnh: ", member->powerText, room),
                     place.x + textX, place.y + 19, BitmapFont::AlignLeft);
    SmallImageCache::DrawSmallImage(g, capsule, place.x + textX + 5, place.y + 39, 0, AnchorCombos::Centre);
    small.DrawString(g, capsules, place.x + textX + 13, place.y + 33, BitmapFont::AlignLeft);
}

void ClanMembersView::PaintBox(GraphicsContext &g) const {
    const Box box = BoxArea();
    PopupFrame::PaintPopupBox(g, box.x, box.y, box.width, box.height, 0xFFFFFF, false);
    text.Paint(g);
    chosenFigure->PaintBody(g, box.x + 24, box.y + 50, 1, 0, false);
    PlayerPanel::PaintCross(g, {box.Right() - crossSize, box.y, crossSize, crossSize});
    for (const PanelButton &button : buttons) button.Paint(g);
}
