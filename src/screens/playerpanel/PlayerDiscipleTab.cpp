/*
 * Shows the disciple in a gear tab: stat bars below the figure, and its skills as a scrolling list
 * in the second half. UpdateSecond fits the list to the number of skills and moves it; PaintSecond
 * takes only shownY from it and places the rows itself. A disciple must exist while this runs:
 * PlayerPanel goes to the bag before Update when there is none.
 */
#include "screens/playerpanel/PlayerDiscipleTab.h"

#include "actors/Disciple.h"
#include "actors/skills/SkillLevel.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/gamepanel/DisciplePage.h"
#include "screens/playerpanel/SkillRow.h"
#include "screens/playerpanel/StatBars.h"

const Character &PlayerDiscipleTab::Whose() const {
    return *Disciple::MyDisciple();
}

void PlayerDiscipleTab::PaintBelowFigure(GraphicsContext &g) const {
    StatBars::Paint(g, Whose());
}

void PlayerDiscipleTab::UpdateSecond() {
    const int count = Disciple::MyDisciple()->disciplesSkills.Size();
    const Box area = SkillRow::Ground();
    if (count != skills.itemCount)
        skills.SetUp(count, SkillRow::height, area.x, area.y, area.width, area.height, true, 1);
    skills.Update();
    skills.UpdateTouch();
}

// One that it hasn't learned yet has only a text that says how it will.
void PlayerDiscipleTab::PaintSecond(GraphicsContext &g) const {
    const Box area = SkillRow::Ground();
    g.SetClip(area.x, area.y, area.width, area.height);
    // With shownY at 30 the first row starts 30 above the ground, and the clip cuts off what
    // sticks out.
    int y = area.y - skills.shownY;
    for (const Ref<SkillLevel> &skill : Disciple::MyDisciple()->disciplesSkills) {
        const SkillRow row{g, {area.x, y, area.width, SkillRow::height}};
        // Moves on before the null test, so an empty place keeps its row's height.
        y += SkillRow::height;
        if (!skill) continue;
        const Ref<SkillTemplate> &kind = skill->skillTemplate;
        row.PaintGround(kind ? kind->iconId : DisciplePage::LockIcon(), false);
        if (kind) {
            row.PaintFirst(BitmapFont::fontBlue, kind->name);
            row.PaintSecond("Cấp: " + std::to_string(skill->point));
        } else {
            row.PaintLines(skill->text);
        }
    }
    Screen::ResetClip(g);
}
