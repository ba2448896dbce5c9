#include "screens/gamepanel/SkillsTab.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Character.h"
#include "actors/ServerValues.h"
#include "actors/skills/SkillGroup.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "screens/SkillBar.h"
#include "screens/UiTexts.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/gamepanel/StatRows.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

namespace {

constexpr int intrinsicRow = StatRows::count, firstSkillRow = intrinsicRow + 1;
constexpr int besideArrows = 15;  // from the right edge
constexpr int improve = 9002, putOnKey = 9003, learn = 9004, closeMenu = 2;

Character &Player() {
    return *Character::MyCharacter();
}

int SkillCount() {
    return Player().skillGroup ? Player().skillGroup->skills.Size() : 0;
}

const Ref<SkillTemplate> &SkillAt(int row) {
    return Player().skillGroup->skills[row - firstSkillRow];
}

// Empty when there is none.
Ref<SkillLevel> LevelOf(const SkillTemplate &skill, int index) {
    return skill.levels.Has(index) ? skill.levels[index].Lock() : nullptr;
}

std::string Effect(const SkillTemplate &skill, const SkillLevel &level) {
    std::string text = skill.levelText;
    if (const auto place = text.find('#'); place != text.npos)
        text.replace(place, 1, std::to_string(level.effectValue));
    return text;
}

std::string Costs(const SkillTemplate &skill, const SkillLevel &level, int font) {
    const bool isPercent = skill.manaUseKind == SkillTemplate::PercentOfMana;
    return fmt::format("\n|{0}|{1}\n|{0}|KI tiêu hao: {2}{3}\n|{0}|Hồi chiêu: {4}s", font,
                       Effect(skill, level), level.manaCost, isPercent ? "%" : "", level.CooldownText());
}

}  // namespace

void SkillsTab::LayOut(GamePanel &panel) {
    panel.LayOutRows(firstSkillRow + SkillCount(), StatRows::rowHeight);
}

// ---- The header.

void SkillsTab::PaintHeader(const GamePanel &panel, GraphicsContext &g) const {
    const Character &player = Player();
    const bool isShaking = GameTime::stepCount % 20 > 10 && GameTime::stepCount % 4 >= 2;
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

void SkillsTab::Paint(GamePanel &panel, GraphicsContext &g) {
    panel.PaintRows(g, [&](int row, int top) {
        if (row < StatRows::count)
            StatRows::Paint(panel, g, Player(), row, top);
        else if (row == intrinsicRow)
            PaintIntrinsic(panel, g, row, top);
        else
            PaintSkill(panel, g, row, top);
    });
}

void SkillsTab::PaintIntrinsic(const GamePanel &panel, GraphicsContext &g, int row, int top) {
    constexpr int colour = 0xFFD084, selectedColour = 0xFFFB84, lineHeight = 12;
    StatRows::PaintGround(panel, g, row == panel.selectedRow ? selectedColour : colour, top, intrinsicIcon);
    int y = top;
    const int width = panel.listWidth - StatRows::textX - 5;
    Array<std::string> lines = BitmapFont::fontPlain->SplitLines(intrinsicText, width);
    BitmapFont::fontPlain->CutLines(lines, 2, width);
    for (const std::string &line : lines) {
        StatRows::PaintSecond(panel, g, y + StatRows::firstY - StatRows::secondY, line);
        y += lineHeight;
    }
}

void SkillsTab::PaintSkill(const GamePanel &panel, GraphicsContext &g, int row, int top) {
    const SkillTemplate &skill = *SkillAt(row);
    const Ref<SkillLevel> learned = Player().FindSkill(SkillAt(row));
    StatRows::PaintGround(panel, g, panel.RowColour(row), top, skill.iconId);
    if (!learned) {
        constexpr int learnPlace = 359;
        const Ref<SkillLevel> first = LevelOf(skill, 0);
        BitmapFont::fontBoldGreen->DrawString(g, skill.name, panel.listX + StatRows::textX,
                                              top + StatRows::firstY, BitmapFont::AlignLeft);
        if (first)
            StatRows::PaintSecond(
                panel, g, top,
                fmt::format("Đủ {} {}", TextFormat::FormatAmountPrecise(first->powerRequired),
                            UiTexts::Text(learnPlace)));
        return;
    }
    StatRows::PaintFirst(panel, g, top, skill.name);
    BitmapFont::fontBlue->DrawString(g, fmt::format("Cấp: {}", learned->point),
                                     panel.listX + panel.listWidth - besideArrows, top + StatRows::firstY,
                                     BitmapFont::AlignRight);
    const Ref<SkillLevel> next = LevelOf(skill, learned->point);
    if (learned->point >= skill.maxPoint)
        StatRows::PaintSecond(panel, g, top, "Đã đạt cấp tối đa");
    else if (skill.IsUltimate())
        PaintMastery(panel, g, *learned, top);
    else if (next)
        StatRows::PaintSecond(panel, g, top,
                              fmt::format("Cấp {} cần {} tiềm năng", next->point,
                                          TextFormat::FormatAmountPrecise(next->powerRequired)));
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
    g.FillRect(x, top + belowTop, std::clamp(skill.percentValue / perPixel, 0, whole), height);
}

// ---- What a row offers.

void SkillsTab::Choose(GamePanel &panel) {
    constexpr int show = 0;
    if (Player().state == Character::Dead) return Dialogs::ShowOk("Không thể thực hiện khi đang kiệt sức");
    if (panel.selectedRow < StatRows::count) return StatRows::Choose(panel, Player());
    if (panel.selectedRow == intrinsicRow) return RequestService::SendIntrinsicAction(show);
    OfferSkill(panel, SkillAt(panel.selectedRow));
}

void SkillsTab::OfferSkill(GamePanel &panel, const Ref<SkillTemplate> &skill) {
    const Ref<SkillLevel> learned = Player().FindSkill(skill);
    const Ref<SkillLevel> next = LevelOf(*skill, learned ? learned->point : 0);
    ObjectList<Ref<Command>> commands;
    if (!learned) {
        commands.AddElement(panel.Button("Học", learn, next));
    } else {
        if (next) commands.AddElement(panel.Button("Nâng cấp", improve, next));
        commands.AddElement(panel.Button("Gán ô\nphím tắt", putOnKey, skill));
        if (!next) commands.AddElement(panel.Button("Đóng", closeMenu));
    }
    panel.OpenMenu(commands);
    panel.ShowDetails(Describe(*skill, learned, next), {});
}

std::string SkillsTab::Describe(const SkillTemplate &skill, const Ref<SkillLevel> &learned,
                                const Ref<SkillLevel> &next) {
    constexpr int known = 5, ahead = 4;
    std::string text = "|0|" + skill.name;
    for (const std::string &line : skill.descriptionLines) text += "\n|4|" + line;
    text += "\n--";
    if (learned) {
        text += fmt::format("\n|2|Cấp độ: {}{}\n--", learned->point, Costs(skill, *learned, known));
        if (!next) return text + "\n|0|Đã đạt cấp tối đa";
        if (!skill.IsUltimate())
            text +=
                fmt::format("\n|1|Cấp kế cần {} tiềm năng", TextFormat::FormatAmount(next->powerRequired));
        return text + fmt::format("\n|{}|{}", ahead, Effect(skill, *next));
    }
    text += "\n|2|Chưa học";
    if (next)
        text += fmt::format("\n|1|Để học cần {} tiềm năng{}", TextFormat::FormatAmount(next->powerRequired),
                            Costs(skill, *next, ahead));
    return text;
}

bool SkillsTab::Perform(GamePanel &, int action, const Parameter &parameter) {
    constexpr int whereToLearn = 3, whereToImprove = 4, when = 373, becomesFree = 374, orByBook = 375;
    if (StatRows::Perform(action, parameter)) return true;
    if (action == putOnKey) {
        SkillBar::ShowSkillDetails(parameter.As<SkillTemplate>()->id);
        return true;
    }
    if (action != improve && action != learn) return false;
    const auto level = parameter.As<SkillLevel>();
    if (level->skillTemplate->IsUltimate())
        Dialogs::ShowOk(UiTexts::Text(action == learn ? whereToLearn : whereToImprove));
    else
        Dialogs::ShowOk(UiTexts::Text(when) + TextFormat::FormatThousandsLong(level->powerRequired) +
                        UiTexts::Text(becomesFree) + level->skillTemplate->name + UiTexts::Text(orByBook));
    return true;
}
