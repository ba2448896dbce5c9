#pragma once

#include "screens/playerpanel/GearTab.h"
#include "ui/ScrollList.h"

// What the disciple wears, how it is doing and what it can do.
class PlayerDiscipleTab : public GearTab {
protected:
    const Character &Whose() const override;
    PlayerPanel::Halves Halves() const override { return {"Túi Đồ", "Skill"}; }
    void PaintBelowFigure(GraphicsContext &g) const override;
    void UpdateSecond() override;
    void PaintSecond(GraphicsContext &g) const override;

private:
    ScrollList skills;
};
