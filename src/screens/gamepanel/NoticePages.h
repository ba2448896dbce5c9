#pragma once

#include <string>

#include "core/Array.h"
#include "screens/gamepanel/PanelPage.h"

// What the makers of the game have to tell: a list of titles, new ones marked, and the text behind each.
class NoticesPage : public PanelPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Thông báo"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Main; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

    struct Notice {
        int id = 0;
        std::string title, text;
        bool isRead = false;
    };
    static void Show(Array<Notice> notices);  // all that there are; the player may have read some before
    static bool HasNew();
    static void Forget() { notices.clear(); }  // the next server has others

private:
    friend class NoticeDetailPage;
    static inline Array<Notice> notices;
    static inline std::string chosenText;
};

class NoticeDetailPage : public PanelPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Thông báo"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Notices; }
    void LayOut(GamePanel &panel) override;
    bool IsForReading() const override { return true; }
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

private:
    Array<std::string> lines;
};
