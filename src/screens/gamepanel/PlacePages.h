#pragma once

#include <functional>
#include <string>

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

// The zones of the map, with how full they are. The chosen one is entered when the panel is gone.
class ZonesPage : public PanelPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Chọn khu vực"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;
};

// Where a ship, a capsule or the automation can take the player.
class TravelPage : public PanelPage {
public:
    struct Place {
        std::string name, remark;  // the planet, or what the way there costs; may be empty
        std::function<void()> go;  // when the panel is gone
    };
    static void Offer(Array<Place> places);

    std::string Title(const GamePanel &panel) const override { return "Chọn nơi muốn đến"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

private:
    static inline Array<Place> places;
};
