#pragma once

#include "screens/playerpanel/GearTab.h"

// What the player wears and carries, what they own, and the chest.
class PlayerBagTab : public GearTab {
public:
    void Leave() override { half = 0; }  // it always begins with the bag

protected:
    const Character &Whose() const override;
    PlayerPanel::Halves Halves() const override { return {"Túi Đồ", "Rương"}; }
    void PaintBelowFigure(GraphicsContext &g) const override;
    void UpdateSecond() override;
    void PaintSecond(GraphicsContext &g) const override;
};
