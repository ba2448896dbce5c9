/*
 * Shows what potential points raise on page 0, and the talent and skills on the pages after it,
 * five rows to a page. UpdateSecond first clamps the page, then tries the arrows and page buttons,
 * and leaves the tap to the rows last. The page count and all places are worked out from the
 * present number of skills at each call, so nothing needs refreshing when it changes. A talent or
 * skill is shown in one of two boxes, and turning the page closes both.
 */
#include "screens/playerpanel/PlayerInfoTab.h"

#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/skills/SkillGroup.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "screens/BaseStat.h"
#include "screens/gamepanel/SkillsTab.h"
#include "screens/playerpanel/PanelButton.h"
#include "screens/playerpanel/PanelNumbers.h"
#include "screens/playerpanel/SkillRow.h"
#include "screens/playerpanel/StatBars.h"
#include "ui/Pointer.h"

namespace {

constexpr int steps[] = {1, 10, 100};  // raises at once

int SkillCount() {
    return Player::Me()->skillGroup ? Player::Me()->skillGroup->skills.Size() : 0;
}

Ref<Image> ArrowImage(bool isRight) {
    static const Ref<Image> left = PlayerPanel::Load("left"), right = PlayerPanel::Load("right");
    return isRight ? right : left;
}

}  // namespace

const Character &PlayerInfoTab::Whose() const {
    return *Player::Me();
}

void PlayerInfoTab::PaintBelowFigure(GraphicsContext &g) const {
    StatBars::Paint(g, *Player::Me());
}

// ---- Pages. The talent stands before the skills.

int PlayerInfoTab::PageCount() {
    // The first page, plus talent and skills in fives, rounded up: 4 skills make 5 rows and 2
    // pages in all, 5 skills make 6 rows and 3 pages.
    return 1 + (SkillCount() + 1 + rowsOnPage - 1) / rowsOnPage;
}

Box PlayerInfoTab::RowAt(int row) {
    const Box ground = SkillRow::Ground();
    // Rows become lower on a small screen, so that five still end above the page buttons.
    const int height = std::min(SkillRow::height, (PageButton(0).y - ground.y) / rowsOnPage);
    return {ground.x, ground.y + row * height, ground.width, height};
}

Box PlayerInfoTab::PageButton(int number) {
    constexpr int width = 21, height = 19;
    const Box right = PlayerPanel::Right();
    return {right.x + (right.width - PageCount() * width) / 2 + number * width, right.Bottom() - height,
            width, height};
}

Box PlayerInfoTab::Arrow(bool isRight) {
    constexpr int width = 24;
    const Box first = PageButton(0), last = PageButton(PageCount() - 1);
    return {isRight ? last.Right() : first.x - width, first.y, width, first.height};
}

Ref<SkillTemplate> PlayerInfoTab::SkillAt(int row) const {
    // The talent takes the first row, so the skills move by one: page 1, row 1 is skill 0, and
    // page 2, row 0 is skill 4. The talent's own row gives -1 and so null.
    const int index = (page - 1) * rowsOnPage + row - 1;
    return index >= 0 && index < SkillCount() ? Player::Me()->skillGroup->skills[index] : nullptr;
}

void PlayerInfoTab::TurnTo(int newPage) {
    // Adding the count wraps both ways: with 3 pages, -1 gives 2 and 3 gives 0.
    page = (newPage + PageCount()) % PageCount();
    CloseBox();
    Pointer::Clear();
}

void PlayerInfoTab::UpdateSecond() {
    // With fewer skills than when the page was chosen, it could lie past the last one.
    page = std::min(page, PageCount() - 1);
    for (const bool isRight : {false, true})
        if (Pointer::IsTapIn(Arrow(isRight))) return TurnTo(page + (isRight ? 1 : -1));
    for (int i = 0; i < PageCount(); ++i)
        if (Pointer::IsTapIn(PageButton(i))) return TurnTo(i);
    page == 0 ? UpdateStats() : UpdateSkills();
}

void PlayerInfoTab::PaintSecond(GraphicsContext &g) const {
    page == 0 ? PaintStats(g) : PaintSkills(g);
    for (int i = 0; i < PageCount(); ++i) PanelNumbers::Paint(g, i + 1, PageButton(i), i == page);
    for (const bool isRight : {false, true}) {
        const Box place = Arrow(isRight);
        g.DrawImage(ArrowImage(isRight), place.x + place.width / 2, place.y + place.height / 2,
                    GraphicsContext::HCENTER | GraphicsContext::VCENTER);
    }
}

// ---- What potential points raise. Each tap on a row makes its button raise more at once.

int PlayerInfoTab::Raises() const {
    return chosenStat < BaseStat::Armour ? steps[raiseStep] : 1;  // the others are dear
}

Box PlayerInfoTab::RaiseButton() const {
    constexpr int width = 44, margin = 2;
    const Box row = RowAt(chosenStat);
    return {row.Right() - width - margin, row.y + margin, width, row.height - 2 * margin - 1};
}

void PlayerInfoTab::UpdateStats() {
    const PanelButton raise{.area = RaiseButton(),
                            .work = [this] { BaseStat(*Player::Me(), chosenStat).RaiseBy(Raises()); }};
    // Comes before the rows, because the button lies on the chosen row and its tap would otherwise
    // change the step.
    if (raise.TakeTap()) return;
    for (int row = 0; row < BaseStat::Count; ++row) {
        if (!Pointer::IsTapIn(RowAt(row))) continue;
        Pointer::Clear();
        chosenStat = row;
        // Moves on even when another row was tapped, as one step serves all stats: 1, 10, 100,
        // then 1 again.
        raiseStep = (raiseStep + 1) % std::ssize(steps);
    }
}

void PlayerInfoTab::PaintStats(GraphicsContext &g) const {
    for (int i = 0; i < BaseStat::Count; ++i) {
        BaseStat stat(*Player::Me(), i);
        if (i == BaseStat::Damage) stat.name = "SĐ";  // as below the figure
        const SkillRow row{g, RowAt(i)};
        // The button's 44 and 2 more are kept free of text.
        const int taken = i == chosenStat ? RaiseButton().width + 2 : 0;
        row.PaintGround(stat.iconId, i == chosenStat);
        row.PaintFirst(BitmapFont::fontBoldBlue, stat.ValueText(), taken);
        std::string price = stat.PriceText(i == chosenStat ? Raises() : 1);
        if (BitmapFont::fontDarkGreen->GetWidth(price) > row.Room(taken))
            price.resize(price.find(':'));  // the button says by how much
        row.PaintSecond(price, taken);
        if (i == chosenStat)
            PanelButton{.caption = fmt::format("+ {}", Raises() * stat.step), .area = RaiseButton()}.Paint(g);
    }
}

// ---- Skills.

void PlayerInfoTab::ShowTalents() {
    talents.Open();
}

void PlayerInfoTab::UpdateSkills() {
    for (int row = 0; row < rowsOnPage; ++row) {
        if (!Pointer::IsTapIn(RowAt(row))) continue;
        Pointer::Clear();
        const Ref<SkillTemplate> skill = SkillAt(row);
        if (!IsTalent(row) && !skill) return;
        box.Close();
        // This only asks; the box opens through ShowTalents.
        if (IsTalent(row)) return SkillsTab::AskForTalents();
        // Read before CloseBox closes the skill box, so a second tap on the shown skill only
        // closes it.
        const bool isShown = skillBox.Shows(skill);
        CloseBox();
        if (!isShown) skillBox.Open(skill);
    }
}

void PlayerInfoTab::PaintSkills(GraphicsContext &g) const {
    for (int i = 0; i < rowsOnPage; ++i) {
        const SkillRow row{g, RowAt(i)};
        if (IsTalent(i)) {
            const ServerValues &player = *Player::Me()->server;
            row.PaintGround(player.talentIcon, talents.IsOpen());
            row.PaintLines(player.talentText);
        } else if (const Ref<SkillTemplate> skill = SkillAt(i)) {
            row.PaintSkill(*skill, Player::Me()->FindSkill(skill), skillBox.Shows(skill));
        }
    }
}

void PlayerInfoTab::UpdateBox() {
    // The talents go first, here and in PaintBox, so the box that is painted is the one that gets
    // the input.
    talents.IsOpen() ? talents.Update() : skillBox.Update();
}

void PlayerInfoTab::PaintBox(GraphicsContext &g) const {
    talents.IsOpen() ? talents.Paint(g) : skillBox.Paint(g);
}

void PlayerInfoTab::CloseBox() {
    talents.Close();
    skillBox.Close();
}
