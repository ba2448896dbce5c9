#pragma once

#include "auto/Switch.h"
#include "screens/gamepanel/PanelPage.h"

// Switches, each with a mark that tells whether it is on.
class SwitchPage : public PanelPage {
public:
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

protected:
    virtual Array<Switch> Rows(const GamePanel &panel) const = 0;

private:
    Array<Switch> switches;
};

// What the player wants to see and hear.
class SettingsPage : public SwitchPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Cấu hình"; }
    static Array<Switch> Settings();

protected:
    Array<Switch> Rows(const GamePanel &panel) const override { return Settings(); }
};

// What the automation does for the player, in four tabs.
class ModFunctionsPage : public SwitchPage {
public:
    Array<TabTitle> Tabs(const GamePanel &panel) const override;

protected:
    Array<Switch> Rows(const GamePanel &panel) const override;
};

// The one that the server allows to everybody.
class AutoFunctionsPage : public SwitchPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Chức năng auto"; }

protected:
    Array<Switch> Rows(const GamePanel &panel) const override;
};
