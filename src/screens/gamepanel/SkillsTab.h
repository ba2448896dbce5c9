#pragma once

#include "screens/gamepanel/PanelPage.h"

class SkillLevel;
class SkillTemplate;

// What the player has become: base values, the talent they were born with, and the skills of their kind,
// learned or not.
class SkillsTab : public PanelPage {
public:
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;
    static void AskForTalents();  // whatever the server shows then

private:
    static void PaintTalent(const GamePanel &panel, GraphicsContext &g, int row, int top);
    static void PaintSkill(const GamePanel &panel, GraphicsContext &g, int row, int top);
    static void PaintMastery(const GamePanel &panel, GraphicsContext &g, const SkillLevel &skill, int top);
    static void OfferSkill(GamePanel &panel, const Ref<SkillTemplate> &skill);
};
