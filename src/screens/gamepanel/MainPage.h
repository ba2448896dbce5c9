#pragma once

#include "screens/gamepanel/PanelPage.h"

// The player's own page: the task, the bag, the skills, the clan once there can be one, and the functions.
class MainPage : public PanelPage {
public:
    Array<TabTitle> Tabs(const GamePanel &panel) const override;
    PanelPage &Tab(const GamePanel &panel) override;
    void Leave(GamePanel &panel) override;

    // The tabs have it.
    void LayOut(GamePanel &) override {}
    void Paint(const GamePanel &, GraphicsContext &) const override {}
};
