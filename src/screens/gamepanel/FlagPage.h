#pragma once

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

class Item;

// The flags to choose from: players with different ones may fight anywhere.
class FlagPage : public PanelPage {
public:
    std::string Title(const GamePanel &) const override { return "Đổi cờ"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

    static inline Array<Ref<Item>> flags;
};
