/*
 * Paints a popup's text, stars and buttons, either in a box (Paint) or bare over something else
 * (PaintText). Both go through PaintLines, which reads the mark-up of every line anew on each call
 * and takes fonts and separator from a Look. The only state that painting changes is the
 * countdown, which therefore runs only while its line is being painted.
 */
#include <optional>

#include "actors/AuraCharacter.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/SystemUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/FramePainter.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "gfx/SmallImageCache.h"
#include "screens/DragonSummon.h"
#include "screens/GamePanel.h"
#include "screens/PopupFrame.h"
#include "ui/InfoPopup.h"
#include "ui/ScrollList.h"

namespace {

constexpr int lineHeight = 12;

enum Align { RightAligned = 1, Centred = 2 };

// A line without its mark-up.
struct Line {
    // A view into the line it was made from, which has to outlive it.
    std::string_view text;
    std::optional<int> font;     // from here on
    std::optional<int> seconds;  // counts down
    int align = Centred;

    // Both checks look at the line as it came, so it carries either a font or a countdown, not
    // both.
    explicit Line(std::string_view line) : text(line) {
        if (line.starts_with('|')) ReadFont(line);
        if (line.starts_with('<')) ReadCountdown(line);
    }

private:
    // "|1|2|Hello" gives the pieces 1, 2 and Hello: font 1, alignment 2, text Hello. "|1|Hello"
    // has no alignment and is centred. If a number can't be read, the line is shown as it stands,
    // bars included. With more than three pieces the font still counts, but the text keeps its
    // bars.
    void ReadFont(std::string_view line) {
        std::string_view pieces[3];
        int count = 0;
        for (std::size_t bar = 0; bar != std::string_view::npos; ++count) {
            line.remove_prefix(bar + 1);
            bar = line.find('|');
            // Further pieces are counted but not stored, as there is room for three.
            if (count < 3) pieces[count] = line.substr(0, bar);
        }
        auto number = GameUtil::ParseInt(pieces[0]);
        auto alignment = count == 3 ? GameUtil::ParseInt(pieces[1]) : Centred;
        if (!number || !alignment) return;
        font = number;
        align = *alignment;
        if (count == 2 || count == 3) text = pieces[count - 1];
    }

    void ReadCountdown(std::string_view line) {
        std::size_t end = line.find('>');
        if (end == std::string_view::npos) return;
        seconds = GameUtil::ParseInt(line.substr(1, end - 1));
        // "<30>Wait>" gives 30 seconds and the text Wait. Without a second bracket the length
        // becomes huge, and substr stops at the end of the line.
        if (seconds) text = line.substr(end + 1, line.find('>', end + 1) - end - 1);
    }
};

}  // namespace

// Fonts by number; what isn't there is the first one.
struct InfoPopup::Look {
    // Pointers to the Refs, not copies, so that a font is looked up as it is at the time of
    // painting.
    const Ref<BitmapFont> *plain;
    Table<const Ref<BitmapFont> *, 9> fonts;
    int separatorColour, separatorInset;

    const Ref<BitmapFont> &Font(int number) const {
        return fonts.Has(number) && fonts[number] ? *fonts[number] : *plain;
    }
};

const InfoPopup::Look InfoPopup::boxLook{
    &BitmapFont::fontPlain,
    {{&BitmapFont::fontBoldBrown, &BitmapFont::fontBoldGreen, &BitmapFont::fontBoldBlue, &BitmapFont::fontRed,
      &BitmapFont::fontGreen, &BitmapFont::fontBlue, nullptr, &BitmapFont::fontBoldRed,
      &BitmapFont::fontBoldYellow}},
    0,
    18};

const InfoPopup::Look InfoPopup::plainLook{
    &BitmapFont::fontWhite,
    {{&BitmapFont::fontBoldWhite, &BitmapFont::fontBoldGreen, &BitmapFont::fontBoldRed}},
    0xFFFFFF,
    20};

void InfoPopup::Paint(GraphicsContext &g) {
    if (DragonSummon::summonScene && DragonSummon::summonReady) return;
    Screen::ResetClip(g);
    bool isPlaced = x > 0 && y > 0;
    if (!isPlaced && !GamePanel::instance->isShown) return;
    PopupFrame::PaintPopupBox(g, x, y, width + 2, height, 0xFFFFFF, false);

    // Portrait and icon sit one pixel lower in three of every ten steps.
    int bob = GameTime::stepCount % 10 < 3 ? 1 : 0;
    if (character) {
        SmallImageCache::DrawSmallImage(g, character->avatarImageId, x + 14, y + bob, 0,
                                        AnchorCombos::BottomLeft);
    }
    if (iconId != 0) {
        SmallImageCache::DrawSmallImage(g, iconId, x + (width + 2) / 2, y + bob + height - 15, 0,
                                        AnchorCombos::Centre);
    }

    // A scroll list takes precedence over the plain scroll position. Either way the strip at the
    // bottom is left out of the clip, since the stars and buttons there don't scroll.
    if (scrollingList) {
        g.SetClip(x, y, width + 2, height - 16);
        g.Translate(0, -scrollingList->shownY);
    } else if (scrollable) {
        g.SetClip(x, y + 1, width + 2, height - 17);
        g.Translate(0, -scrollPosition);
    }
    PaintLines(g, boxLook, 1);
    Screen::ResetClip(g);
    PaintStars(g);
    PaintCommands(g);
}

void InfoPopup::PaintText(GraphicsContext &g, int lift) {
    if ((x <= 0 || y <= 0) && !GamePanel::instance->isShown) return;
    int translateX = g.GetTranslateX(), translateY = g.GetTranslateY();
    g.Translate(0, -lift);
    PaintLines(g, plainLook, 0);
    Screen::ResetClip(g);
    // Puts the caller's translation back after the reset, so that what is painted next isn't
    // shifted.
    g.Translate(translateX, translateY);
}

void InfoPopup::PaintLines(GraphicsContext &g, const Look &look, int firstRow) {
    // No font has the number -1, so the lines before the first font mark get the plain one.
    int fontNumber = -1;
    int rowY = y + textOffset - textLift + lineHeight * firstRow;
    for (int i = 0; i < lines.Size(); ++i, rowY += lineHeight) {
        const std::string &raw = lines[i];
        if (raw.starts_with("--")) {
            g.SetColor(look.separatorColour);
            g.FillRect(x + 10, rowY + lineHeight / 3, width - look.separatorInset, 1);
            continue;
        }
        Line line(raw);
        // A font stays in force for the lines below until another is named.
        fontNumber = line.font.value_or(fontNumber);
        auto &font = look.Font(fontNumber);
        if (line.seconds) {
            PaintCountdown(g, font, *line.seconds, line.text, rowY);
        } else if (line.align == RightAligned) {
            font->DrawString(g, line.text, x + width - 5, rowY, BitmapFont::AlignRight);
        } else if (line.align == Centred) {
            font->DrawString(g, line.text, x + width / 2, rowY, BitmapFont::AlignCenter);
        }
    }
}

void InfoPopup::PaintCountdown(GraphicsContext &g, const Ref<BitmapFont> &font, int seconds,
                               std::string_view text, int rowY) {
    // A count of 0 is the mark for starting from the given seconds. The popup has a single count,
    // shared by all its countdown lines. It drops by at most one per call, so five seconds without
    // painting take off one, not five.
    if (std::int64_t now = SystemUtil::NowMillis(); countdown == 0) {
        countdown = seconds;
        countdownLastTick = now;
    } else if (now - countdownLastTick >= 1000) {
        countdownLastTick = now;
        --countdown;
    }
    font->DrawString(g, std::to_string(countdown) + " " + std::string(text), x + width / 2, rowY,
                     BitmapFont::AlignCenter);
}

// Up to four stars stand in one row, more in two. Filled ones come from the left of the upper row on.
void InfoPopup::PaintStars(GraphicsContext &g) const {
    constexpr int accentFrom = 7, distance = 20;
    if (totalStars <= 0) return;
    bool isOneRow = totalStars <= 4;
    // With seven stars, four stand above and three below.
    int upper = isOneRow ? totalStars : (totalStars + 1) / 2;
    for (int i = 0; i < totalStars; ++i) {
        bool isUpper = i < upper;
        // Empty wins over the other images. With nine filled stars the lower row holds the indexes
        // 5 to 8, and 7 and 8 get the other image.
        auto &star = i >= filledStars              ? GamePanel::starEImage
                     : !isUpper && i >= accentFrom ? GamePanel::star8Image
                                                   : GamePanel::starImage;
        int column = isUpper ? i : i - upper, rowLength = isUpper ? upper : totalStars - upper;
        int starX = x + (width + 2) / 2 + distance * column + GraphicsContext::GetImageWidth(star) -
                    distance / 2 * rowLength;
        g.DrawImage(star, starX, y + height - (isOneRow ? 13 : isUpper ? 17 : 8), AnchorCombos::Centre);
    }
}

void InfoPopup::PaintCommands(GraphicsContext &g) {
    Screen::ResetClip(g);
    if (centreCommand) FramePainter::PaintCommandBar(g, nullptr, centreCommand, nullptr);
    // The right button is painted only together with a left one.
    if (leftCommand) FramePainter::PaintCommandBar(g, leftCommand, nullptr, rightCommand);
}
