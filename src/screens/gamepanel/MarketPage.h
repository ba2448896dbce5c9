#pragma once

#include <string>

#include "screens/gamepanel/PanelPage.h"

// Where all players sell to each other: the goods by tab, and the player's own things, which stand in the
// second panel where there is one.
//
// The server sends one page of a tab at a time: pulling the list beyond its end turns to the next.
class MarketPage : public PanelPage {
public:
    static constexpr int ownTab = 4;
    struct ServerPages {
        int count = 1, current = 0;
    };
    static inline Array<ServerPages> serverPages;      // of each tab
    static void ShowNewGoods(int tab, bool isTurned);  // another page from the top

    std::string Title(const GamePanel &panel) const override { return "Kí gửi"; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Update(GamePanel &panel) override;
    bool HandleInput(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

private:
    static void TurnPage(const GamePanel &panel, int by);
    static void PaintPullHints(const GamePanel &panel, GraphicsContext &g);

    static inline int pulled = 0;  // beyond the upper end -1, beyond the lower 1
};
