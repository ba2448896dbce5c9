/*
 * Lays out, paints and handles a paged panel of item kinds, on which a tap chooses or drops a kind
 * for AutoItemUse. Positions come from small box functions that work from the current screen size,
 * and Paint and Tap share them, so what is drawn and what can be tapped stay in line. Both also
 * work from the list that Offered builds anew on each call. Of its own the panel keeps just the
 * open flag and the page; the choice and the on/off switch live in AutoItemUse.
 */
#include "auto/AutoItemPanel.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/SmallImageCache.h"
#include "actors/items/ItemTemplateTable.h"
#include "auto/AutoActions.h"
#include "auto/AutoItemUse.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/FrameStrip.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/GameWindows.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/PopupFrame.h"

namespace {

// The order here is the order on the pages. An id that the item table doesn't know may stay in the
// list, since Offered skips it.
constexpr int madeForIt[] = {381,  382,  383,  384,  385,  1150, 1151, 1152, 1153, 1154, 2101, 2102,
                             2103, 2128, 2129, 2130, 764,  1628, 663,  664,  665,  666,  667,  2099,
                             2100, 880,  881,  882,  1980, 1981, 1982, 1983, 1984, 1985, 1986, 1987,
                             1731, 1727, 1728, 1729, 1730, 1924, 1925, 1926, 638,  1016, 1017, 1635,
                             1517, 1518, 465,  466,  472,  473,  899,  900,  901,  902,  903};

constexpr const char *nothingSuits = "Hành trang không có item phù hợp";

// ---- Where everything lies.

constexpr int columns = 2, rows = 5, cellsOnPage = columns * rows;

// Centred, and at least 5 pixels from each edge. On a screen of 320 by 240 the width is min(310,
// 300) = 300 and the height min(230, 230) = 230, which puts the corner at (10, 5).
Box Panel() {
    constexpr int widest = 300, highest = 230, margin = 10;
    const int width = std::min(Screen::width - margin, widest);
    const int height = std::min(Screen::height - margin, highest);
    return {(Screen::width - width) / 2, (Screen::height - height) / 2, width, height};
}

Box ResetButton() {
    const Box panel = Panel();
    return {panel.x + 6, panel.y + 6, BitmapFont::fontBoldWhite->GetWidth("Reset") + 14, 20};
}

Box CloseButton() {
    constexpr int width = 22, height = 20;
    const Box panel = Panel();
    return {panel.Right() - width - 4, panel.y + 4, width, height};
}

enum TopButton { Switch, All };
// The button's enum value serves as its column. In a panel 300 wide each is (300 - 24) / 2 = 138
// wide: Switch starts at 8, All at 154, and 8 pixels remain on the right.
Box Top(TopButton button) {
    const Box panel = Panel();
    const int width = (panel.width - 24) / 2;
    return {panel.x + button * (width + 8) + 8, panel.y + 30, width, 24};
}

// Cells fill row by row. In a panel of 300 by 230 each is 142 by 27, so cell 3 is in column 1 of
// row 1 and starts 150 to the right and 89 down. The 92 taken from the height leaves room for the
// title and top buttons above, and for the pager below.
Box Cell(int cell) {
    const Box panel = Panel();
    const int width = (panel.width - 16) / columns, height = (panel.height - 92) / rows;
    return {panel.x + cell % columns * width + 8, panel.y + cell / columns * height + 62, width, height};
}

enum PageButton { Previous, Next };
Box Pager(PageButton button) {
    constexpr int width = 36, height = 26;
    const Box panel = Panel();
    return {button == Previous ? panel.x + 8 : panel.Right() - width - 8, panel.Bottom() - 31, width, height};
}

// ---- Its pieces.

constexpr int orange = 0xD9702A;

// One that has its corners cut off.
void PaintButton(GraphicsContext &g, const Box &box, const char *caption) {
    g.SetColor(orange);
    g.FillRect(box.x + 1, box.y, box.width - 2, box.height);
    g.FillRect(box.x, box.y + 1, box.width, box.height - 2);
    BitmapFont::fontBoldWhite->DrawString(g, caption, box.x + box.width / 2, box.y + box.height / 2 - 5,
                                          BitmapFont::AlignCenter);
}

void PaintSwitch(GraphicsContext &g, const Box &box, const char *caption, bool isOn) {
    PopupFrame::PaintPopupBox(g, box.x, box.y, box.width, box.height, isOn ? 1 : 0, true);
    BitmapFont::fontBoldBrown->DrawString(g, caption, box.x + box.width / 2, box.y + box.height / 2 - 5,
                                          BitmapFont::AlignCenter);
}

void PaintCheckMark(GraphicsContext &g, int x, int y, bool isChecked) {
    enum { Empty, Checked = 2, Frames = 4 };
    // Cut once, on the first call, and kept for later frames. Of the four frames in the strip only
    // 0 and 2 are drawn.
    static const auto marks = FrameStrip::Cut(PackagedImages::LoadMain("myTexture2dcheck"), Frames);
    marks->DrawFrame(isChecked ? Checked : Empty, x, y, 0, AnchorCombos::Centre, g);
}

void PaintItem(GraphicsContext &g, const Box &cell, int templateId) {
    constexpr int markX = 12, iconX = 35, nameX = 49, margin = 4;
    // Dereferenced without a check: the id must come from Offered, which lets through only kinds
    // that have a template.
    const ItemTemplate &kind = *ItemTemplateTable::GetById(templateId);
    const bool isThere = AutoActions::FindInBag(templateId) != nullptr;
    const int middle = cell.y + cell.height / 2, textY = middle - 6;
    // Width left for the name. A cell of 142 gives 142 - 49 - 4 = 89; when the kind isn't in the
    // bag, the red words at the right edge take their share of it, so the two texts don't overlap.
    int room = cell.width - nameX - margin;
    PaintCheckMark(g, cell.x + markX, middle, AutoItemUse::IsChosen(templateId));
    SmallImageCache::DrawSmallImage(g, kind.iconId, cell.x + iconX, middle, 0, AnchorCombos::Centre);
    if (!isThere) {
        const char *gone = "Hết hàng";
        BitmapFont::fontRed->DrawString(g, gone, cell.Right() - margin, textY, BitmapFont::AlignRight);
        room -= BitmapFont::fontRed->GetWidth(gone) + margin;
    }
    const Ref<BitmapFont> &font = isThere ? BitmapFont::fontPlain : BitmapFont::fontGrey;
    font->DrawString(g, font->Fitted(kind.name, room), cell.x + nameX, textY, BitmapFont::AlignLeft);
}

}  // namespace

void AutoItemPanel::Open() {
    GameWindows::Open(isOpen);
    page = 0;
}

Array<int> AutoItemPanel::Offered() {
    Array<int> offered;
    const auto offer = [&](int templateId) {
        // Servers leave gaps in their numbers: a kind without a picture is none.
        const Ref<ItemTemplate> kind = ItemTemplateTable::GetById(templateId);
        // The duplicate test matters because a chosen kind is often in the built-in list as well,
        // and would otherwise fill two cells.
        if (kind && kind->iconId > 0 && !std::ranges::count(offered, templateId))
            offered.push_back(templateId);
    };
    for (const int templateId : madeForIt) offer(templateId);
    // Chosen kinds from outside the built-in list come last. Once dropped, such a kind is no
    // longer offered here, so the list can shrink between two taps.
    for (const int templateId : AutoItemUse::Chosen()) offer(templateId);
    return offered;
}

int AutoItemPanel::LastPage(const Array<int> &offered) {
    // Pages count from 0. Ten kinds give 9 / 10 = 0 and eleven give 10 / 10 = 1; the max keeps an
    // empty list on page 0.
    return std::max(offered.Size() - 1, 0) / cellsOnPage;
}

// ---- What a tap does.

void AutoItemPanel::HandleInput() {
    if (Keys::lastTyped == key) return Close();
    if (!Pointer::isUp) return;
    Tap(Offered());
    // Cleared after the tap was handled, whether it hit something or not, so that it isn't handled
    // again.
    Pointer::Clear();
}

void AutoItemPanel::Tap(const Array<int> &offered) {
    // Dropping a kind may have removed the last page. The page is brought back into range first,
    // so that the cells tested below are the ones Paint shows.
    page = std::min(page, LastPage(offered));
    if (Pointer::IsTapIn(CloseButton())) return Close();
    if (Pointer::IsTapIn(ResetButton())) return AutoItemUse::DropAll();
    if (Pointer::IsTapIn(Top(Switch))) return AutoItemUse::TurnOn(!AutoItemUse::isOn);
    if (Pointer::IsTapIn(Top(All))) return ChooseAll(offered);
    if (Pointer::IsTapIn(Pager(Previous))) page = std::max(page - 1, 0);
    if (Pointer::IsTapIn(Pager(Next))) page = std::min(page + 1, LastPage(offered));
    for (int cell = 0; cell < cellsOnPage; ++cell) {
        const int index = page * cellsOnPage + cell;
        // The last page may be partly filled; a tap on a cell without a kind does nothing.
        if (offered.Has(index) && Pointer::IsTapIn(Cell(cell))) return Turn(offered[index]);
    }
}

void AutoItemPanel::ChooseAll(const Array<int> &offered) {
    const auto isInBag = [](int templateId) { return AutoActions::FindInBag(templateId) != nullptr; };
    // Asked before the loop, so that the player is told when nothing can be chosen instead of
    // seeing no change.
    if (std::ranges::none_of(offered, isInBag)) return NoticeBubble::ShowNotice(nothingSuits);
    for (const int templateId : offered) {
        // Stops quietly at the limit; without this test Choose would show its notice about the
        // maximum. Kinds chosen earlier count too: with 20 chosen, at most 5 more are added.
        if (AutoItemUse::Chosen().Size() >= AutoItemUse::most) return;
        if (isInBag(templateId)) AutoItemUse::Choose(templateId);
    }
}

void AutoItemPanel::Turn(int templateId) {
    // Comes before the look into the bag, so that a kind that has run out can still be dropped.
    if (AutoItemUse::IsChosen(templateId)) return AutoItemUse::Drop(templateId);
    if (!AutoActions::FindInBag(templateId)) return NoticeBubble::ShowNotice("Hành trang không có item này");
    AutoItemUse::Choose(templateId);
}

// ---- What it looks like.

void AutoItemPanel::Paint(GraphicsContext &g) {
    constexpr int ground = 0xFAE0B4, inset = 3;
    const Box panel = Panel();
    const int middle = panel.x + panel.width / 2;
    const Array<int> offered = Offered();
    Screen::ResetClip(g);
    g.DimRect(0, 0, Screen::width, Screen::height);
    PopupFrame::PaintPopupBox(g, panel.x, panel.y, panel.width, panel.height, -1, true);
    g.SetColor(ground);
    g.FillRect(panel.x + inset, panel.y + inset, panel.width - 2 * inset, panel.height - 2 * inset);
    BitmapFont::fontBoldBrown->DrawString(g, "Tự Động", middle, panel.y + 9, BitmapFont::AlignCenter);
    PaintButton(g, ResetButton(), "Reset");
    const Box close = CloseButton();
    g.DrawImage(GamePanel::closeImage, close.x + close.width / 2, close.y + close.height / 2,
                AnchorCombos::Centre);
    PaintSwitch(g, Top(Switch), AutoItemUse::isOn ? "AUTO: BẬT" : "AUTO: TẮT", AutoItemUse::isOn);
    PaintSwitch(g, Top(All), "Chọn Hết", false);

    // Limits the page for this frame only; the stored page is corrected by the next tap. If page
    // is 3 and the list now ends at page 2, page 2 is painted.
    const int shownPage = std::min(page, LastPage(offered));
    for (int cell = 0; cell < cellsOnPage; ++cell)
        if (const int index = shownPage * cellsOnPage + cell; offered.Has(index))
            PaintItem(g, Cell(cell), offered[index]);
    if (offered.empty())
        BitmapFont::fontPlain->DrawString(g, nothingSuits, middle, panel.y + panel.height / 2,
                                          BitmapFont::AlignCenter);

    PaintButton(g, Pager(Previous), "<");
    PaintButton(g, Pager(Next), ">");
    // Pages are shown from 1. Page 0 of a list of 23 kinds, three of them chosen, reads "Trang 1/3
    // (3/25)".
    const std::string footer = fmt::format("Trang {}/{}  ({}/{})", shownPage + 1, LastPage(offered) + 1,
                                           AutoItemUse::Chosen().Size(), AutoItemUse::most);
    BitmapFont::fontPlain->DrawString(g, footer, middle, panel.Bottom() - 23, BitmapFont::AlignCenter);
}
