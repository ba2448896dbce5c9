/*
 * Shows one list made of three parts: the base values, a talent row and the skills of the player's
 * group. Layout, painting and choosing all split the row number at the same two constants, so a
 * change to the order has to reach all three. StatRows handles the first part, while the talent
 * and the skills are painted and offered here. Raising a skill is only explained in a dialog,
 * whereas the talent row sends a request.
 */
#include "screens/gamepanel/SkillsTab.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/skills/SkillGroup.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/StatRows.h"
#include "screens/hud/SkillBar.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

namespace {

// The talent comes right after the base values: if StatRows::count were 5, the talent would be row
// 5 and the first skill row 6.
constexpr int talentRow = StatRows::count, firstSkillRow = talentRow + 1;
constexpr int besideArrows = 15;  // from the right edge

// Counts 0 while the player has no skill group, which leaves the list ending at the talent.
int SkillCount() {
    return Player::Me()->skillGroup ? Player::Me()->skillGroup->skills.Size() : 0;
}

// Needs an existing skill group and a row from firstSkillRow on. The callers meet this because
// SkillCount gives no skill rows without a group.
const Ref<SkillTemplate> &SkillAt(int row) {
    return Player::Me()->skillGroup->skills[row - firstSkillRow];
}

}  // namespace

void SkillsTab::LayOut(GamePanel &panel) {
    panel.LayOutRows(firstSkillRow + SkillCount(), StatRows::rowHeight);
}

// ---- The header.

void SkillsTab::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    const Player &player = *Player::Me();
    // True at the remainders 11, 14, 15, 18 and 19 of every 20 steps. Added to an x below, the
    // bool counts as 0 or 1, so the numbers jitter by one pixel.
    const bool isShaking = GameTime::stepCount % 20 > 10 && GameTime::stepCount % 4 >= 2;
    // Centres the text in the space right of the portrait: a width of 176 gives (176 - 50) / 2 +
    // 45 = 108.
    const int middle = panel.x + (panel.width - 50) / 2 + 45;
    PanelFrame::PaintPortrait(panel, g, player.GetHeadIconId());
    const auto draw = [&](const Ref<BitmapFont> &font, const std::string &text, int x, int y) {
        font->DrawString(g, text, x, y, BitmapFont::AlignCenter);
    };
    draw(BitmapFont::fontWhite, player.name, middle, 2);
    draw(BitmapFont::fontYellow, "Điểm tiềm năng", middle, 14);
    draw(BitmapFont::fontWhite, TextFormat::FormatThousandsLong(player.potential), middle + isShaking, 26);
    draw(BitmapFont::fontYellow, "Năng động: " + TextFormat::FormatThousandsLong(player.server->activity),
         middle + isShaking, 38);
}

// ---- The rows.

void SkillsTab::Paint(const GamePanel &panel, GraphicsContext &g) const {
    panel.PaintRows(g, [&](int row, int top) {
        if (row < StatRows::count)
            StatRows::Paint(panel, g, *Player::Me(), row, top);
        else if (row == talentRow)
            PaintTalent(panel, g, row, top);
        else
            PaintSkill(panel, g, row, top);
    });
}

void SkillsTab::PaintTalent(const GamePanel &panel, GraphicsContext &g, int row, int top) {
    constexpr int colour = 0xFFD084, selectedColour = 0xFFFB84, lineHeight = 12;
    StatRows::PaintGround(panel, g, row == panel.selectedRow ? selectedColour : colour, top,
                          Player::Me()->server->talentIcon);
    int y = top;
    const int width = panel.listWidth - StatRows::textX - 5;
    Array<std::string> lines = BitmapFont::fontPlain->SplitLines(Player::Me()->server->talentText, width);
    // The text is cut to two lines, as many as the row has places for.
    BitmapFont::fontPlain->CutLines(lines, 2, width);
    for (const std::string &line : lines) {
        // PaintSecond adds secondY, so this offset swaps it for firstY. The first line lands at
        // top + 3 and the next, 12 lower, at top + 15, the two usual text heights.
        StatRows::PaintSecond(panel, g, y + StatRows::firstY - StatRows::secondY, line);
        y += lineHeight;
    }
}

void SkillsTab::PaintSkill(const GamePanel &panel, GraphicsContext &g, int row, int top) {
    const SkillTemplate &skill = *SkillAt(row);
    // Null when the player has not learned the skill. The name then appears in another font
    // without a level, and NextLevelText gets the null.
    const Ref<SkillLevel> learned = Player::Me()->FindSkill(SkillAt(row));
    StatRows::PaintGround(panel, g, panel.RowColour(row), top, skill.iconId);
    if (learned) {
        StatRows::PaintFirst(panel, g, top, skill.name);
        BitmapFont::fontBlue->DrawString(g, fmt::format("Cấp: {}", learned->point),
                                         panel.listX + panel.listWidth - besideArrows, top + StatRows::firstY,
                                         BitmapFont::AlignRight);
    } else {
        BitmapFont::fontBoldGreen->DrawString(g, skill.name, panel.listX + StatRows::textX,
                                              top + StatRows::firstY, BitmapFont::AlignLeft);
    }
    // The mastery bar is for a learned ultimate skill that can still rise; at its highest point
    // the ordinary second line returns.
    if (learned && skill.IsUltimate() && learned->point < skill.maxPoint)
        PaintMastery(panel, g, *learned, top);
    else
        StatRows::PaintSecond(panel, g, top, skill.NextLevelText(learned));
}

void SkillsTab::PaintMastery(const GamePanel &panel, GraphicsContext &g, const SkillLevel &skill, int top) {
    constexpr int ground = 0x6D646E, filled = 0xB6FD36, whole = 50, perPixel = 20, height = 5, belowTop = 19;
    const std::string label = "Thành thạo: ";
    const int x = panel.listX + StatRows::textX + BitmapFont::fontDarkGreen->GetWidth(label);
    StatRows::PaintSecond(panel, g, top, label);
    BitmapFont::fontDarkGreen->DrawString(g, "(" + skill.PercentText() + ")",
                                          panel.listX + panel.listWidth - besideArrows,
                                          top + StatRows::secondY, BitmapFont::AlignRight);
    g.SetColor(ground);
    g.FillRect(x, top + belowTop, whole, height);
    g.SetColor(filled);
    // One pixel stands for 20 units in whole numbers: 500 fills 25 pixels, 19 fills none, and from
    // 1000 on the bar is full at 50.
    g.FillRect(x, top + belowTop, std::clamp(skill.percentValue / perPixel, 0, whole), height);
}

// ---- What a row offers.

void SkillsTab::Choose(GamePanel &panel) {
    // Stands before the split by row, so an exhausted player can open none of the three parts.
    if (Player::Me()->IsExhausted()) return;
    if (panel.selectedRow < StatRows::count) return StatRows::Choose(panel, *Player::Me());
    if (panel.selectedRow == talentRow) return AskForTalents();
    OfferSkill(panel, SkillAt(panel.selectedRow));
}

void SkillsTab::AskForTalents() {
    constexpr int list = 0;
    Silence::Begin();
    RequestService::SendIntrinsicAction(list);
}

void SkillsTab::OfferSkill(GamePanel &panel, const Ref<SkillTemplate> &skill) {
    const Ref<SkillLevel> learned = Player::Me()->FindSkill(skill);
    // Copies the text into the lambda, which outlives this call. Learning and upgrading share it,
    // and both merely show how it is done.
    const auto explain = [text = skill->HowToLearn(learned)] { Dialogs::ShowOk(text); };
    const bool hasNext = skill->LevelAfter(learned) != nullptr;
    ObjectList<Ref<Command>> commands;
    if (!learned) {
        commands.AddElement(panel.Button("Học", explain));
    } else {
        // A learned skill with a next level gets upgrade and shortcut; one at its last level gets
        // shortcut and a close button that runs nothing.
        if (hasNext) commands.AddElement(panel.Button("Nâng cấp", explain));
        commands.AddElement(
            panel.Button("Gán ô\nphím tắt", [id = skill->id] { SkillBar::ShowSkillDetails(id); }));
        if (!hasNext) commands.AddElement(panel.Button("Đóng", [] {}));
    }
    panel.OpenMenu(commands);
    panel.ShowDetails(skill->Describe(learned), {});
}
