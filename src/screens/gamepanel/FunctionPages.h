#pragma once

#include <span>

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

// A page that is a list of captions.
class CaptionPage : public PanelPage {
public:
    virtual const Array<std::string> &Captions() const = 0;
    void LayOut(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;  // the account
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }

protected:
    virtual bool IsNew(int row) const { return false; }  // marked so
};

// A caption for each thing to do. Which there are depends on the player.
class MenuPage : public CaptionPage {
public:
    struct Row {
        const char *caption;
        void (*open)(GamePanel &panel);
        bool (*isShown)() = nullptr;
        bool (*isNew)() = nullptr;
    };

    const Array<std::string> &Captions() const override { return captions; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;

protected:
    explicit MenuPage(std::span<const Row> all) : all(all) {}
    bool IsNew(int row) const override;

private:
    std::span<const Row> all;
    Array<const Row *> rows;  // those that are shown
    Array<std::string> captions;
};

// The way to everything that has no button of its own.
class FunctionMenu : public MenuPage {
public:
    FunctionMenu();
};
