/*
 * Shows texts over a character one after the other. The first in the queue is the current one:
 * LayoutCurrentText breaks it into lines, measures its box and starts its clock, StepFrame moves
 * on when its time is over, and Paint draws what was laid out. A text with a speaker becomes a
 * chat strip, one without a notice in a popup box. Whatever changes the front of the queue must
 * lay out again, or the old lines would stay on the screen.
 */
#include "actors/SpeechBubble.h"

#include <algorithm>

#include "actors/Character.h"
#include "actors/CharacterLooks.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/Utf8.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "ui/ClippedTextScroller.h"
#include "ui/MarkedText.h"
#include "ui/PopupFrame.h"

namespace {

constexpr int lineHeight = 12;
constexpr int chatMillis = 8000;

const MarkedFonts noticeFonts{&BitmapFont::fontDarkGreen, MarkedFonts::onWhite.numbered,
                              MarkedLine::FontsOnly};

// What others say to everybody stands on a dark strip: the head, beside it the name, and the words below.
// Brown couldn't be read there.
const MarkedFonts chatFonts{
    &BitmapFont::fontWhite,
    {{&BitmapFont::fontBoldWhite, &BitmapFont::fontBoldGreen, &BitmapFont::fontBoldBlue, &BitmapFont::fontRed,
      &BitmapFont::fontGreen, &BitmapFont::fontBlue, nullptr, &BitmapFont::fontBoldRed}},
    MarkedLine::FontsOnly};
constexpr int chatLeft = -74, chatWidth = 157, chatTextLeft = -39, chatTextWidth = 116;

bool RunsInOneLine() {
    return GraphicsContext::zoom == 1;  // small screens have no room for more
}

std::string InOneLine(const std::string &text) {
    std::string line;
    // Marks are taken out of each paragraph, and a space stands for the line break: "Hi\nyou"
    // becomes "Hi you".
    for (const std::string &paragraph : GameUtil::Split(text, "\n"))
        line.append(line.empty() ? "" : " ").append(MarkedLine(paragraph, MarkedLine::FontsOnly).text);
    return line;
}

// Half of the screen is enough for anything that is said in passing.
int MostLines() {
    // A screen 240 high gives 240 / 2 / 12 = 10 lines. Even a tiny one gives 1.
    return std::max(Screen::height / 2 / lineHeight, 1);
}

}  // namespace

void SpeechBubble::AddText(const std::string &text, int kind) {
    AddText(Make<BubbleText>(text), kind);
}

void SpeechBubble::AddText(const Ref<BubbleText> &entry, int kind) {
    constexpr int most = 10, shortest = 70, untilReplaced = 10000000;
    lastKind = kind;
    const int forAll = FirstWaitingForAll();
    // Checked before adding, so the queue holds 11 at most. The first server chat that waits has
    // to go, and only without one the text now shown.
    if (texts.Size() > most) forAll < texts.Size() ? texts.RemoveElementAt(forAll) : DropOldest(1);
    // By length, 100 characters last 100 ticks and 20 characters last 70. For a timed text the
    // ticks don't count, as CountTime goes by the clock.
    entry->showTicks = kind == ByLength ? std::max(Utf8::Length(entry->text), shortest)
                       : kind == Silent ? untilReplaced
                                        : shortest;
    entry->isTimed = kind == Timed;
    // Server chat goes to the end, anything else before the server chat that waits. With a shown
    // text, A and a server chat in the queue, B comes in after A. The place is searched anew,
    // because the removal above may have shifted it.
    texts.InsertElementAt(entry, entry->isServerChat ? texts.Size() : FirstWaitingForAll());
    // Only a text that is alone is laid out now. Otherwise the shown one would start its time
    // again with every newcomer.
    if (texts.Size() == 1) LayoutCurrentText();
}

int SpeechBubble::FirstWaitingForAll() const {
    // Begins behind the shown text, which nothing may push aside, or at 0 when the queue is empty.
    int place = std::min(texts.Size(), 1);
    while (place < texts.Size() && !texts.ElementAt(place)->isServerChat) ++place;
    return place;
}

void SpeechBubble::DropOldest(int count) {
    while (count-- > 0) texts.RemoveElementAt(0);
    LayoutCurrentText();
}

void SpeechBubble::TakeBack(const std::string &beginning) {
    const Ref<BubbleText> shown = currentText;
    // From back to front, so a removal doesn't shift the places still to be visited.
    for (int i = texts.Size() - 1; i >= 0; --i)
        if (texts.ElementAt(i)->text.starts_with(beginning)) texts.RemoveElementAt(i);
    // The shown text keeps its remaining time if it is still in front.
    if (texts.ElementAt(0) != shown) LayoutCurrentText();
}

void SpeechBubble::Clear() {
    texts.RemoveAllElements();
    LayoutCurrentText();
}

void SpeechBubble::LayoutCurrentText() {
    currentText = texts.ElementAt(0);
    tick = 0;
    shownSince = host::Clock::MonotonicMillis();
    lines.clear();
    // With an empty queue the lines stay empty, and that is how Paint knows to draw nothing.
    if (!currentText) return;
    currentText->character ? LayoutChat() : LayoutNotice();
}

void SpeechBubble::LayoutNotice() {
    constexpr int usualWidth = 100, widening = 60, padding = 10;
    const int fewLines = Screen::height / 5 / lineHeight;  // there is room for them over the player's head
    int width = usualWidth;
    lines = noticeFonts.SplitLines(currentText->text, width - padding);
    // Widens in steps of 60 while the text is too tall. On a screen 320 wide, 100 grows to 160
    // (280 < 320) and stops there, as 340 would be too much.
    while (lines.Size() > fewLines && width + 3 * widening < Screen::width) {
        width += widening;
        lines = noticeFonts.SplitLines(currentText->text, width - padding);
    }
    BitmapFont::fontDarkGreen->CutLines(lines, MostLines(), width - padding);
    const int height = lineHeight * lines.Size();
    // Three lines at width 100 give a box from -51, -59, 102 wide and 49 high. Its lower edge is
    // at -10, above the point that Paint is given.
    box = {-width / 2 - 1, -height - 23, width + 2, height + 13};
}

void SpeechBubble::LayoutChat() {
    lines = RunsInOneLine() ? Array<std::string>{InOneLine(currentText->text)}
                            : chatFonts.SplitLines(currentText->text, chatTextWidth);
    BitmapFont::fontWhite->CutLines(lines, MostLines(), chatTextWidth);
    // The 20 extra pixels hold the name above the words: two lines make 44, and the strip ends 5
    // above the point.
    const int height = lineHeight * lines.Size() + 20;
    box = {chatLeft, -height - 5, chatWidth, height};
}

int SpeechBubble::MillisLeft() const {
    return static_cast<int>(
        std::max<std::int64_t>(shownSince + chatMillis - host::Clock::MonotonicMillis(), 0));
}

bool SpeechBubble::CountTime() {
    // Reckoned from the clock instead of counted up, so slow or skipped frames don't keep a text
    // longer.
    tick = static_cast<int>((host::Clock::MonotonicMillis() - shownSince) / GameTime::stepMillis);
    return currentText->isTimed ? MillisLeft() == 0 : tick >= currentText->showTicks;
}

void SpeechBubble::BeginTimeAnew() {
    tick = 0;
    shownSince = host::Clock::MonotonicMillis();
}

void SpeechBubble::ShowNext() {
    texts.RemoveElementAt(0);
    LayoutCurrentText();
}

void SpeechBubble::StepFrame() {
    if (currentText && CountTime()) ShowNext();
}

void SpeechBubble::Paint(GraphicsContext &g, int x, int y, int side) const {
    // The kind added last decides, not that of the shown text: after a Silent one nothing is
    // drawn, though time runs on.
    if (lines.empty() || lastKind == Silent) return;
    // The copy brings back the translation and the colour that the painting below changes.
    const GraphicsContext before = g;
    g.Translate(x, y);
    currentText->character ? PaintChat(g) : PaintNotice(g, side);
    g = before;
}

void SpeechBubble::PaintNotice(GraphicsContext &g, int side) const {
    static const Ref<Image> tip = PackagedImages::LoadMain("myTexture2dgocnhon");
    PopupFrame::PaintPopupBox(g, box.x, box.y, box.width, box.height, 0xFFFFFF, false);
    if (side != 0)
        g.DrawRegion(tip, 0, 0, 9, 8, side == 1 ? 0 : 2, side == 1 ? -18 : 17, -11, AnchorCombos::TopLeft);
    PaintLines(g, noticeFonts, 0, -17 - lineHeight * lines.Size(), BitmapFont::AlignCenter);
}

void SpeechBubble::PaintChat(GraphicsContext &g) const {
    constexpr int barHeight = 2, barColour = 0x442211, timeColour = 0x00AAEE;
    constexpr float darkness = 0.7f;  // blue letters are read before a bright sky, too
    const int bottom = box.y + box.height;
    g.SetColorAlpha(0, darkness);
    g.FillRect(box.x, box.y, box.width, box.height);
    g.SetColor(barColour);
    g.FillRect(box.x, bottom, box.width, barHeight);
    g.SetColor(timeColour);
    // The bar shrinks with the time left: 4000 of 8000 milliseconds give 157 * 4000 / 8000 = 78
    // pixels.
    g.FillRect(box.x, bottom, box.width * MillisLeft() / chatMillis, barHeight);

    const Character &speaker = *currentText->character;
    speaker.PaintHeadIcon(g, chatTextLeft - 7, box.y + box.height / 2, false);
    const Ref<BitmapFont> &nameFont =
        currentText->isServerChat ? BitmapFont::fontBoldYellow : BitmapFont::fontBoldWhite;
    const int mark = speaker.looks->hasMarkIcon ? CharacterLooks::animIconWidth : 0;
    if (mark > 0) CharacterLooks::PaintAnimIcon(g, chatTextLeft, box.y + 2);
    // The mark's width is taken from the name's room, so a long name still ends where the words
    // do.
    nameFont->DrawString(g, nameFont->Fitted(speaker.name, chatTextWidth - mark), chatTextLeft + mark,
                         box.y + 2, BitmapFont::AlignLeft);
    const int textY = box.y + 15;
    if (RunsInOneLine()) {
        // InOneLine has removed the marks, so the font is read from the original text.
        const MarkedLine first(currentText->text, MarkedLine::FontsOnly);
        ClippedTextScroller::DrawScrollingText(g, lines[0], chatTextLeft, textY, chatTextWidth, lineHeight,
                                               chatFonts.Font(first.font.value_or(-1)),
                                               host::Clock::MonotonicMillis() - shownSince);
    } else {
        PaintLines(g, chatFonts, chatTextLeft, textY, BitmapFont::AlignLeft);
    }
}

void SpeechBubble::PaintLines(GraphicsContext &g, const MarkedFonts &fonts, int x, int y, int align) const {
    int font = -1;
    for (const std::string &raw : lines) {
        const MarkedLine line(raw, fonts.marks);
        // A line without a font mark goes on in the font of the line before, as when a marked
        // paragraph was broken into several.
        font = line.font.value_or(font);
        fonts.Font(font)->DrawString(g, line.text, x, y, align);
        y += lineHeight;
    }
}
