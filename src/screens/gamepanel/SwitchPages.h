#pragma once

#include "screens/gamepanel/FunctionPages.h"

// Switches, each with a mark that tells whether it is on.
class SwitchPage : public CaptionPage {
public:
    void Paint(GamePanel &panel, GraphicsContext &g) override;
};

// What the player wants to see and hear.
class SettingsPage : public SwitchPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Cấu hình"; }
    const Array<std::string> &Captions() const override { return captions; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;

    static inline Array<std::string> captions;  // built by the client options
};

// What the automation does for the player, in four tabs.
class ModFunctionsPage : public SwitchPage {
public:
    Array<TabTitle> Tabs(const GamePanel &panel) const override;
    const Array<std::string> &Captions() const override { return captions; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;

    enum Option {
        AutoItems,
        HighFps,
        ZoneRefresh,
        ZoneCharacters,
        SelfInfo,
        Crystallize,
        Wheel,
        Revive,
        Login,
        QuickButtons,
        ItemIds,
        LowGraphics,
        HideIcons
    };
    static inline int tab = 0;
    static inline Array<Option> options;  // of the tab, built by the client options
    static inline Array<std::string> captions;
};

// The one that the server allows to everybody.
class AutoFunctionsPage : public SwitchPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Chức năng auto"; }
    const Array<std::string> &Captions() const override { return captions; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;

private:
    Array<std::string> captions;
};
