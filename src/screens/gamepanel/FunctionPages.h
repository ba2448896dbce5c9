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

// The way to everything that has no button of its own.
class FunctionMenu : public CaptionPage {
public:
    const Array<std::string> &Captions() const override { return captions; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;

    // Which rows there are depends on the player.
    struct Row {
        enum Id {
            Notices,
            ModFunctions,
            BossNotices,
            RadarCards,
            Disciple,
            Companion,
            Flag,
            Zone,
            WorldChat,
            Account,
            Settings,
            SwitchAccount,
            Register,
            DeleteAccount
        };
        Id id;
        std::string caption;
    };
    static inline Array<Row> rows;  // built by the client options

protected:
    bool IsNew(int row) const override;

private:
    Array<std::string> captions;
};
