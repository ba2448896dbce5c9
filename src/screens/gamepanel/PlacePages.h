#pragma once

#include <string>

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

// The zones of the map, with how full they are. The chosen one is entered when the panel is gone.
class ZonesPage : public PanelPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Chọn khu vực"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(GamePanel &panel, GraphicsContext &g) override;
};

// Where a ship or a charm takes the player.
class TravelPage : public PanelPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Chọn nơi muốn đến"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(GamePanel &panel, GraphicsContext &g) override;

    struct Place {
        std::string name, planet;
    };
    static inline Array<Place> places;
};
