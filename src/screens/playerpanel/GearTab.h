#pragma once

#include "screens/playerpanel/GearFigure.h"
#include "screens/playerpanel/ItemBox.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "screens/playerpanel/PlayerTab.h"
#include "screens/playerpanel/ThingGrid.h"

// What three tabs have in common: at the left a figure with what it wears and something about it, at the
// right the bag, or whatever else the tab has. The box of a thing covers the figure.
class GearTab : public PlayerTab {
public:
    void Enter() override;
    void Update() final;
    void Paint(GraphicsContext &g) const final;

protected:
    virtual const Character &Whose() const = 0;
    virtual PlayerPanel::Halves Halves() const = 0;
    virtual void PaintBelowFigure(GraphicsContext &g) const = 0;

    // The second half, when it is chosen. A box of its own may lie over the figure.
    virtual void UpdateSecond() = 0;
    virtual void PaintSecond(GraphicsContext &g) const = 0;
    virtual bool HasBox() const { return false; }
    virtual void UpdateBox() {}
    virtual void PaintBox(GraphicsContext &g) const {}
    virtual void CloseBox() {}

    ItemBox box;
    ThingGrid grid;
    int half = 0;  // 0: the bag

private:
    GearFigure figure;
};
