#pragma once

#include "screens/gamepanel/PanelPage.h"

class Disciple;

// The player's disciple, or the second one, by the panel's page: what it wears, how strong it is, what it is
// told to do. The player's bag is beside it, or one more tab.
class DisciplePage : public PanelPage {
public:
    static void Ask();  // for the newest, and shows what is known

    static std::string OrderText(const Disciple &disciple);  // what it was told to do last
    static int LockIcon();                                   // before a skill that isn't learned yet

    Array<TabTitle> Tabs(const GamePanel &panel) const override;
    PanelPage &Tab(const GamePanel &panel) override;
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }

    // The tabs have it.
    void LayOut(GamePanel &) override {}
    void Paint(const GamePanel &, GraphicsContext &) const override {}
};
