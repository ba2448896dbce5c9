/*
 * Keeps up to three pages of text from the server and shows one at a time as wrapped lines that
 * scroll. ReadMessage stores a page and may open the window, while Select switches pages and asks
 * the server only for one that is not yet known. Both go through LayOut, which splits the current
 * page's text into the lines that Paint draws. Whenever the text or the current page changes,
 * LayOut has to run, or the old lines stay on the screen.
 */
#include "windows/NewsBoardPanel.h"

#include <algorithm>

#include "core/Message.h"
#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/GameWindows.h"
#include "windows/Sheet.h"
#include "windows/SheetWidgets.h"
#include "windows/SideTabs.h"

namespace {

// Hands Forget over to be run on leaving the game, so that pages of one server are not taken as
// known on the next.
const OnLeavingGame leaving(NewsBoardPanel::Forget);

constexpr const char *captions[] = {"Thông Báo", "Sự Kiện", "Update"};
constexpr Sheet::Box window{401, 119, 1119, 843}, closeButton{1483, 92, 74, 69},
    textArea{420, 230, 1010, 690}, slider{1483, 284, 13, 555};
SideTabs tabs(window, {1454, 248, 323, 73}, 84);

}  // namespace

Table<NewsBoardPanel::Page, 3> NewsBoardPanel::pages;

void NewsBoardPanel::Forget() {
    pages = {};
}

void NewsBoardPanel::LoadImages() {
    background = Sheet::Load("/mainImage/Background_bt");
    tabs.LoadImages();
}

void NewsBoardPanel::ReadMessage(Message &message) {
    MessageReader &reader = message.Reader();
    const int page = reader.ReadUnsignedByte();
    // An unknown page number is dropped before it can be used as an index.
    if (!pages.Has(page)) return;
    const std::string title = reader.ReadUtf();
    const std::string text = reader.ReadUtf();
    // A late page is still stored, so it need not be asked for again, but it does not open the
    // window by itself.
    const bool isLate = !GameWindows::IsTold(pagesDue) && !isOpen;  // the player has left
    pages[page] = {.isKnown = true, .title = title, .text = text};
    if (isLate) return;
    // This must be settled before GameWindows::Open is given isOpen: with the window closed, the
    // page that came is the one to show.
    if (!isOpen) currentPage = page;
    GameWindows::Open(isOpen);
    // A page that is not being looked at is only stored, so the reader's place in the current one
    // is kept.
    if (page == currentPage) LayOut();
}

void NewsBoardPanel::Select(int page) {
    if (page == currentPage) return;
    currentPage = page;
    // Laid out even when the page is unknown: its text is empty, so the previous page's lines go
    // and Paint can say that it is loading.
    LayOut();
    if (pages[page].isKnown) return;
    pagesDue.ExpectList();
    RequestService::SendNewsBoardAction(page);
}

void NewsBoardPanel::LayOut() {
    const std::string &text = pages[currentPage].text;
    // Lines start at 440 and may be 970 wide, so they end at 1410, inside the text area's edge at
    // 1430.
    lines = text.empty() ? Array<std::string>{} : BitmapFont::fontWhite->SplitLines(text, Sheet::Length(970));
    list.Reset();
    // The extra 20 leaves 10 above the first line, as Paint does, and 10 below the last.
    Sheet::SetUp(list, textArea, lines.Size() * Sheet::LineHeight() + 20);
}

void NewsBoardPanel::Update() {
    Sheet::DragSlider(list, slider);
    list.UpdateTouch();
    list.Update();
    for (int page = 0; page < std::ssize(pages); ++page)
        if (tabs.IsTapped(page)) return Select(page);
    if (Sheet::IsLeft(window, closeButton)) Close();
}

void NewsBoardPanel::Paint(GraphicsContext &g) {
    for (int page = 0; page < std::ssize(pages); ++page)
        tabs.Paint(g, page, captions[page], page == currentPage);
    Sheet::Draw(g, background, window);
    Sheet::Draw(g, SheetWidgets::closeMark, closeButton);
    const Page &page = pages[currentPage];
    Sheet::WriteTitle(g, page.isKnown ? page.title : captions[currentPage], 960, 160, 1000);

    Sheet::Clip(g, textArea);
    const int lineHeight = Sheet::LineHeight();
    const int firstSeen = std::max(Sheet::Scrolled(list) / lineHeight - 1, 0);
    int y = textArea.y + 10 - Sheet::Scrolled(list) + firstSeen * lineHeight;
    for (int line = firstSeen; line < lines.Size() && y < textArea.y + textArea.height; ++line) {
        Sheet::Write(g, BitmapFont::fontWhite, lines[line], 440, y, BitmapFont::AlignLeft);
        y += lineHeight;
    }
    if (lines.empty())
        Sheet::Write(g, BitmapFont::fontWhite, page.isKnown ? "Không có nội dung." : "Đang tải...", 925, 270,
                     BitmapFont::AlignCenter);
    Screen::ResetClip(g);
    Sheet::PaintSlider(g, list, slider, SheetWidgets::sliderTrack, SheetWidgets::sliderThumb);
}
