#pragma once

#include "screens/playerpanel/GearTab.h"
#include "screens/playerpanel/SkillBox.h"
#include "screens/playerpanel/TalentBox.h"

class SkillTemplate;

// How the player is doing; what potential points raise, their talent and their skills, on numbered pages.
class PlayerInfoTab : public GearTab {
public:
    static void ShowTalents();  // the server has listed them

protected:
    const Character &Whose() const override;
    PlayerPanel::Halves Halves() const override { return {"Túi Đồ", "Skill"}; }
    void PaintBelowFigure(GraphicsContext &g) const override;
    void UpdateSecond() override;
    void PaintSecond(GraphicsContext &g) const override;
    bool HasBox() const override { return talents.IsOpen() || skillBox.IsOpen(); }
    void UpdateBox() override;
    void PaintBox(GraphicsContext &g) const override;
    void CloseBox() override;

private:
    static constexpr int rowsOnPage = 5;
    static int PageCount();
    static Box RowAt(int row);
    static Box PageButton(int number);
    static Box Arrow(bool isRight);
    Ref<SkillTemplate> SkillAt(int row) const;  // of the shown page
    bool IsTalent(int row) const { return page == 1 && row == 0; }
    void TurnTo(int newPage);

    void UpdateStats();
    Box RaiseButton() const;
    int Raises() const;
    void UpdateSkills();
    void PaintStats(GraphicsContext &g) const;
    void PaintSkills(GraphicsContext &g) const;

    int page = 0;  // 0: what potential points raise
    int chosenStat = 0, raiseStep = 0;
    SkillBox skillBox;
    static inline TalentBox talents;
};
