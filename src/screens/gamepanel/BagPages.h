#pragma once

#include <string>

#include "screens/gamepanel/PanelPage.h"

class Item;

// What the player wears and carries. What can be done with it is up to the main panel's page: see
// PanelPage::Offers.
//
// Each slot and cell is a row of the list: what is worn counts first, then what is in the bag.
class BagPage : public PanelPage {
public:
    std::string Title(const GamePanel &panel) const override { return "Trang bị"; }
    void LayOut(GamePanel &panel) override;
    void Update(GamePanel &panel) override;  // the server may have given the player a larger bag
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;

protected:
    static int WornSlots();
    static int BagSlots();
    static Ref<Item> ItemAt(int row);
    static void PaintCell(const GamePanel &panel, GraphicsContext &g, int row, const Box &cell);
    void PaintCells(const GamePanel &panel, GraphicsContext &g, int first) const;  // those that can be seen
};

// The player in the middle of what is worn, and the bag below.
class BagGrid : public BagPage {
public:
    Box AreaOf(const GamePanel &panel, int row) const override;
    void Update(GamePanel &panel) override;
    bool HandleInput(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;
};

// A tab beside other pages: what is worn in rows, with what it does, and the bag below.
class BagList : public BagPage {
public:
    Box AreaOf(const GamePanel &panel, int row) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;
};

// A page that things of the bag go to. The bag shows beside it, or on narrow screens in a second tab.
class PageBesideBag : public PanelPage {
public:
    Array<TabTitle> Tabs(const GamePanel &panel) const override;
    PanelPage &Tab(const GamePanel &panel) override;

protected:
    virtual TabTitle OwnTab() const = 0;
};
