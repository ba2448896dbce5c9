/*
 * Paints one row of a list: an icon on a square at the left, and up to two lines of text beside
 * it. Text at the right edge goes first, because PaintAtRight returns the width it used and the
 * line at the left is then shortened to what Room leaves. PaintSkill puts these pieces together
 * for a skill, with a progress bar where one applies.
 */
#include "screens/playerpanel/SkillRow.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/SmallImageCache.h"
#include "actors/skills/SkillLevel.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/ListColours.h"

namespace {

constexpr int square = 31, textX = 36, margin = 4, lineHeight = 13;

}  // namespace

// Both lines are centred as a block: in a row 33 high they start 4 and 17 pixels below its top.
int SkillRow::LineY(int line) const {
    return area.y + (area.height - 2 * lineHeight + 1) / 2 + line * lineHeight;
}

Box SkillRow::Ground() {
    return PlayerPanel::Right().Grown(-3);
}

// A row 150 wide leaves 110 pixels for a line, or 80 when 30 are taken at its right.
int SkillRow::Room(int taken) const {
    return area.width - textX - margin - taken;
}

void SkillRow::PaintGround(int iconId, bool isLit) const {
    constexpr int slot = 0xDCA76B;
    g.SetColor(isLit ? ListColours::selectedRow : slot);
    // The fills stop one pixel short of the row's height, which leaves a line between neighbouring
    // rows.
    g.FillRect(area.x, area.y, square, area.height - 1);
    g.SetColor(isLit ? ListColours::selectedRow : ListColours::row);
    g.FillRect(area.x + square + 1, area.y, area.width - square - 1, area.height - 1);
    SmallImageCache::DrawSmallImage(g, iconId, area.x + square / 2, area.y + area.height / 2, 0,
                                    AnchorCombos::Centre);
}

void SkillRow::PaintFirst(const Ref<BitmapFont> &font, std::string_view text, int taken) const {
    font->DrawString(g, font->Fitted(text, Room(taken)), area.x + textX, LineY(0), BitmapFont::AlignLeft);
}

void SkillRow::PaintSecond(std::string_view text, int taken) const {
    const BitmapFont &font = *BitmapFont::fontDarkGreen;
    font.DrawString(g, font.Fitted(text, Room(taken)), area.x + textX, LineY(1), BitmapFont::AlignLeft);
}

void SkillRow::PaintLines(std::string_view text) const {
    const BitmapFont &font = *BitmapFont::fontDarkGreen;
    const int room = Room(0);
    Array<std::string> lines = font.SplitLines(text, room);
    font.CutLines(lines, 2, room);
    for (int i = 0; i < lines.Size(); ++i)
        font.DrawString(g, lines[i], area.x + textX, LineY(i), BitmapFont::AlignLeft);
}

// The text is not shortened here, so the caller has to pass the returned width on as taken, or the
// line at the left may run into it.
int SkillRow::PaintAtRight(const Ref<BitmapFont> &font, std::string_view text, bool isFirst) const {
    font->DrawString(g, text, area.Right() - margin, LineY(isFirst ? 0 : 1), BitmapFont::AlignRight);
    return font->GetWidth(text) + margin;
}

void SkillRow::PaintSkill(const SkillTemplate &skill, const Ref<SkillLevel> &learned, bool isLit) const {
    PaintGround(skill.iconId, isLit);
    if (!learned) {
        PaintFirst(BitmapFont::fontBoldGreen, skill.name);
        return PaintSecond(skill.NextLevelText(learned));
    }
    const int levelRoom = PaintAtRight(BitmapFont::fontBlue, fmt::format("Cấp: {}", learned->point), true);
    PaintFirst(BitmapFont::fontBoldBlue, skill.name, levelRoom);
    // The bar is only for a learned ultimate skill below its highest point; other learned skills
    // get a line of text.
    if (!skill.IsUltimate() || learned->point >= skill.maxPoint)
        return PaintSecond(skill.NextLevelText(learned));

    constexpr int ground = 0x6D646E, filled = 0xB6FD36, whole = 50, barHeight = 5, perPixel = 20;
    const std::string label = "Thành thạo: ";
    const int x = area.x + textX + BitmapFont::fontDarkGreen->GetWidth(label), y = LineY(1) + 5;
    const int percentRoom =
        PaintAtRight(BitmapFont::fontDarkGreen, "(" + learned->PercentText() + ")", false);
    // The bar starts after the label and ends before the percentage, so it is shorter than 50
    // pixels where the row is narrow.
    const int length = std::min(whole, area.Right() - percentRoom - margin - x);
    PaintSecond(label);
    g.SetColor(ground);
    g.FillRect(x, y, length, barHeight);
    g.SetColor(filled);
    // The value is first brought to a scale of 0 to 50, then to the bar's real length: 500 gives
    // 25, which is 20 pixels of a bar 40 long. From 1000 on the bar is full.
    g.FillRect(x, y, std::clamp(learned->percentValue / perPixel, 0, whole) * length / whole, barHeight);
}
