#pragma once

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

// A page that is a list of captions.
class CaptionPage : public PanelPage {
public:
    virtual const Array<std::string> &Captions() const = 0;
    void LayOut(GamePanel &panel) override;
    void Paint(GamePanel &panel, GraphicsContext &g) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;  // the account
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }

protected:
    virtual bool IsNew(int row) const { return false; }  // marked so
};

// The way to everything that has no button of its own. Which rows there are depends on the player.
class FunctionMenu : public CaptionPage {
public:
    const Array<std::string> &Captions() const override { return captions; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;

protected:
    bool IsNew(int row) const override;

private:
    struct Row {
        const char *caption;
        void (*open)(GamePanel &panel);
        bool (*isShown)() = nullptr;
        bool (*isNew)() = nullptr;
    };
    static const Row all[];

    Array<const Row *> rows;  // those that are shown
    Array<std::string> captions;
};
