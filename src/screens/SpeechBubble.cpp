/*
 * Queues short texts and draws them one at a time in a framed bubble. AddText appends to the
 * queue, StepFrame counts steps and drops the front text once its time is up, and
 * LayoutCurrentText then wraps the next one and sizes the box for it. Paint changes nothing: it
 * relies on the lines and box left by the last layout.
 */
#include "screens/SpeechBubble.h"

#include <algorithm>

#include "core/Utf8.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "screens/PopupFrame.h"

namespace {

constexpr int lineHeight = 12;

// Returns a reference because Paint keeps a pointer to the result across lines. Unknown codes give
// dark green, which is also the starting font.
const Ref<BitmapFont> &FontFor(std::string_view code) {
    if (code == "0") return BitmapFont::fontBoldBrown;
    if (code == "1") return BitmapFont::fontBoldGreen;
    if (code == "2") return BitmapFont::fontBoldBlue;
    if (code == "3") return BitmapFont::fontRed;
    if (code == "4") return BitmapFont::fontGreen;
    if (code == "5") return BitmapFont::fontBlue;
    if (code == "7") return BitmapFont::fontBoldRed;
    return BitmapFont::fontDarkGreen;
}

}  // namespace

void SpeechBubble::AddText(const std::string &text, int kind) {
    constexpr int most = 10, shortest = 70, untilReplaced = 10000000;
    lastKind = kind;
    // Tested before the new text is added, so the queue can hold 11.
    if (texts.Size() > most) texts.RemoveElementAt(0);
    auto entry = Make<BubbleText>(text);
    // A ByLength text of 120 characters stays for 120 steps, one of 30 characters for 70.
    entry->showTicks = kind == ByLength ? std::max(Utf8::Length(text), shortest)
                       : kind == Held   ? untilReplaced
                                        : shortest;
    texts.AddElement(entry);
    if (texts.Size() == 1) LayoutCurrentText();
}

void SpeechBubble::LayoutCurrentText() {
    currentText = texts.ElementAt(0);
    tick = 0;
    lines.clear();
    if (!currentText) return;
    lines = BitmapFont::fontDarkGreen->SplitLines(currentText->text, wrapWidth - 10);
    int height = lineHeight * lines.Size();
    boxX = -wrapWidth / 2 - 1;
    // Three lines give a height of 36, a top of -59 and a box height of 49. The bottom edge is at
    // -10 for any number of lines, so the tip can be drawn at a fixed place.
    boxY = -height - 23;
    boxWidth = wrapWidth + 2;
    boxHeight = height + 13;
}

void SpeechBubble::StepFrame() {
    if (texts.IsEmpty() || ++tick < texts.FirstElement()->showTicks) return;
    texts.RemoveElementAt(0);
    LayoutCurrentText();
}

void SpeechBubble::Clear() {
    texts.RemoveAllElements();
    LayoutCurrentText();
}

void SpeechBubble::Paint(GraphicsContext &g, int x, int y, int side) const {
    if (lines.empty() || lastKind == Held) return;
    static const Ref<Image> tip = PackagedImages::Load("/mainImage/myTexture2dgocnhon.png");
    g.Translate(x, y);
    PopupFrame::PaintPopupBox(g, boxX, boxY, boxWidth, boxHeight, 0xFFFFFF, false);
    g.DrawRegion(tip, 0, 0, 9, 8, side == 1 ? 0 : 2, side == 1 ? -18 : 17, -11,
                 GraphicsContext::TOP | GraphicsContext::LEFT);

    const Ref<BitmapFont> *font = &BitmapFont::fontDarkGreen;
    for (int i = 0; i < lines.Size(); ++i) {
        // "|code|text" colours this line and the following ones; so does "|code|alignment|text".
        std::string_view text = lines[i];
        // "|1|0|Hi" gives code "1" and leaves "Hi", since everything up to the last bar is cut. A
        // line with only a leading bar is drawn as it is.
        std::size_t end = text.starts_with('|') ? text.find('|', 1) : std::string_view::npos;
        if (end != std::string_view::npos) {
            font = &FontFor(text.substr(1, end - 1));
            text.remove_prefix(text.rfind('|') + 1);
        }
        (*font)->DrawString(g, text, 0, -17 + lineHeight * (i - lines.Size()), BitmapFont::AlignCenter);
    }
    g.Translate(-x, -y);
}
