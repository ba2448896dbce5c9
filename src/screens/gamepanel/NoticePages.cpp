/*
 * Lists the notices the server has sent, remembers across sessions which were read, and shows the
 * text of the chosen one. Show replaces the list, and Choose hands one text over through
 * chosenText before it opens the detail page. That page splits the text into lines in LayOut, and
 * its Paint draws those, so LayOut has to come first.
 */
#include "screens/gamepanel/NoticePages.h"

#include <algorithm>
#include <utility>

#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/gamepanel/PanelFrame.h"

namespace {

const OnLeavingGame leaving(NoticesPage::Forget);

// The server keeps records here too, which are named by their number alone.
std::string ReadMark(int id) {
    return "notice" + std::to_string(id);
}

}  // namespace

void NoticesPage::Show(Array<Notice> newNotices) {
    constexpr int missing = -1;
    notices = std::move(newNotices);
    // Choose stores 1 under the same name, so whatever loads as something other than -1 counts as
    // read.
    for (Notice &notice : notices) notice.isRead = RecordStore::LoadInt(ReadMark(notice.id)) != missing;
    Refresh(GamePanel::Page::Notices);
}

bool NoticesPage::HasNew() {
    return !std::ranges::all_of(notices, &Notice::isRead);
}

void NoticesPage::LayOut(GamePanel &panel) {
    panel.LayOutRows(notices.Size(), 24);
}

void NoticesPage::Choose(GamePanel &panel) {
    if (!notices.Has(panel.selectedRow)) return;
    Notice &chosen = notices[panel.selectedRow];
    chosen.isRead = true;
    // A copy, since Show and Forget can empty the list while the detail page still needs the text
    // to lay out its lines.
    chosenText = chosen.text;
    RecordStore::SaveInt(ReadMark(chosen.id), 1);
    panel.OpenPage(GamePanel::Page::NoticeDetail);
}

void NoticesPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintRows(g, [&](int row, int top) {
        PanelFrame::PaintCaptionRow(panel, g, row, top, notices[row].title);
        if (!notices[row].isRead) PanelFrame::PaintNewMark(panel, g, top);
    });
}

void NoticeDetailPage::LayOut(GamePanel &panel) {
    constexpr int margins = 40, lineHeight = 15;
    lines = BitmapFont::fontBoldBrown->SplitLines(NoticesPage::chosenText, panel.listWidth - margins);
    panel.LayOutRows(lines.Size(), lineHeight);
}

void NoticeDetailPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintRows(g, [&](int row, int top) {
        BitmapFont::fontBoldBrown->DrawString(g, lines[row], panel.listX + 5, top + 3, BitmapFont::AlignLeft);
    });
}
