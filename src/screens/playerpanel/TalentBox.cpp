/*
 * Lists talents in the panel's left half and lets the player choose one and hand it to the
 * automation. The entries are read afresh from the first list of CharacterListPage, while this
 * class keeps only the chosen row and the scroll state. Open prepares both; Update then deals with
 * the cross, the button in the chosen row and the rows, in that order. Update and Paint use the
 * same boxes, so taps match what is seen.
 */
#include "screens/playerpanel/TalentBox.h"

#include "actors/SmallImageCache.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/gamepanel/CharacterListPage.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/playerpanel/PanelButton.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/ListColours.h"
#include "ui/Pointer.h"

namespace {

using Entry = CharacterListPage::Entry;

// Before any list has arrived this gives an empty one. That one is static because a reference to
// it is returned.
const Array<Entry> &Talents() {
    static const Array<Entry> none;
    return CharacterListPage::lists.empty() ? none : CharacterListPage::lists[0].entries;
}

}  // namespace

void TalentBox::Open() {
    if (std::exchange(isOpen, true)) return;  // an impatient player gets the same list again
    const Box area = List();
    // No row is chosen at first, so no button is shown until the player taps one.
    chosen = -1;
    list.Reset();
    list.SetUp(Talents().Size(), rowHeight, area.x, area.y, area.width, area.height, true, 1);
}

Box TalentBox::List() {
    const Box left = PlayerPanel::Left();
    return {left.x + 1, left.y + titleHeight, left.width - 2, left.height - titleHeight - 1};
}

Box TalentBox::Cross() {
    const Box left = PlayerPanel::Left();
    return {left.Right() - titleHeight, left.y, titleHeight, titleHeight};
}

// A row is known by the hash of its text rather than by its number, so rows with equal text count
// as the same.
ScrollList::Rows TalentBox::Rows() const {
    return {Talents().Size(), [](int row) { return std::hash<std::string>()(Talents()[row].text); },
            [this](int row) { return PlaceOf(row); }};
}

// With 30 pixels scrolled away, row 3 starts 75 - 30 = 45 pixels below the list's top.
Box TalentBox::PlaceOf(int row) const {
    const Box area = List();
    return {area.x, area.y + row * rowHeight - list.shownY, area.width, rowHeight};
}

// This needs a valid chosen row, so callers test Talents().Has(chosen) first.
Box TalentBox::AutoButton() const {
    const Box row = PlaceOf(chosen);
    return {row.Right() - buttonWidth - 1, row.y + 1, buttonWidth, rowHeight - 2};
}

void TalentBox::Update() {
    if (Pointer::IsTapIn(Cross())) {
        Pointer::Clear();
        return Close();
    }
    // The chosen row is brought up to date with the present entries before its button is looked
    // for.
    chosen = list.TellRows(Rows(), chosen);
    const bool isInList = List().Has(Pointer::x, Pointer::y);  // rather than where a row was scrolled to
    // The button lies within its row, so it is tested before the list takes taps; otherwise the
    // tap would merely choose the row again.
    if (isInList && Talents().Has(chosen) && Pointer::IsTapIn(AutoButton())) {
        Pointer::Clear();
        return CharacterListPage::AskForTarget(Talents()[chosen].text, PlayerPanel::Ask);
    }
    list.Update();
    const int tapped = list.TakeTap(Rows());
    if (tapped == -1) return;
    chosen = tapped;
    // The notice gives the whole text, which the row may have cut to two lines.
    NoticeBubble::ShowNotice(Talents()[chosen].text);
}

void TalentBox::Paint(GraphicsContext &g) const {
    constexpr int ground = 0xD9C8B3, plate = 0xEFEFB2, plateWidth = 60, textX = 28, lineHeight = 11;
    const Box left = PlayerPanel::Left(), area = List();
    const int middle = left.x + left.width / 2;
    g.SetColor(ground);
    g.FillRoundedCornerRect(left.x, left.y, left.width, left.height, 4);
    g.SetColor(plate);
    g.FillRoundedCornerRect(middle - plateWidth / 2, left.y + 1, plateWidth, titleHeight - 2, 4);
    BitmapFont::fontBoldBrown->DrawString(g, "Nội tại", middle, left.y + 4, BitmapFont::AlignCenter);
    PlayerPanel::PaintCross(g, Cross());

    g.SetClip(area.x, area.y, area.width, area.height);
    for (int i = 0; i < Talents().Size(); ++i) {
        const Box row = PlaceOf(i);
        // Rows wholly above or below the list are skipped, and the clip trims those partly in
        // view.
        if (row.Bottom() < area.y || row.y > area.Bottom()) continue;
        g.SetColor(i == chosen ? ListColours::selectedRow : ListColours::row);
        g.FillRect(row.x, row.y, row.width, row.height - 1);
        g.SetColor(ListColours::square);
        g.FillRect(row.x, row.y, rowHeight - 1, rowHeight - 1);
        SmallImageCache::DrawSmallImage(g, Talents()[i].iconId, row.x + rowHeight / 2, row.y + rowHeight / 2,
                                        0, AnchorCombos::Centre);
        // The chosen row gives up 32 pixels to the button, so its text may break differently once
        // it is chosen.
        const int room = row.width - textX - (i == chosen ? buttonWidth : 2);
        Array<std::string> lines = BitmapFont::fontGrey->SplitLines(Talents()[i].text, room);
        BitmapFont::fontGrey->CutLines(lines, 2, room);
        // The lines are centred in the row: a single one starts 7 pixels down, two start 1 pixel
        // down.
        int y = row.y + (rowHeight - lineHeight * lines.Size()) / 2;
        for (const std::string &line : lines) {
            BitmapFont::fontGrey->DrawString(g, line, row.x + textX, y, BitmapFont::AlignLeft);
            y += lineHeight;
        }
    }
    if (Talents().Has(chosen))
        PanelButton{.caption = "Auto", .area = AutoButton(), .look = PanelButton::Pale}.Paint(g);
    // The clip is lifted only after the button, which has to be cut off at the list's edge like
    // its row.
    Screen::ResetClip(g);
}
