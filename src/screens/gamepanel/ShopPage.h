#pragma once

#include <string>

#include "screens/gamepanel/PanelPage.h"

// What somebody sells. On narrow screens the bag is one more tab, where the player's things can be sold.
class ShopPage : public PanelPage {
public:
    // By what the goods cost, as the server numbers it.
    enum Kind { ForMoney, ForPotential, Market, ForThings, Gifts, ByRow = 8 };

    // The player's item pages hold the goods of each tab.
    static void Open(int kind, const Array<TabTitle> &titles);

    // The player is seen in it until something else is tried on, or the shop closes.
    static void TryOn(const Item &item);

    Array<TabTitle> Tabs(const GamePanel &panel) const override;
    PanelPage &Tab(const GamePanel &panel) override;
    void Leave(GamePanel &panel) override;
    ObjectList<Ref<Command>> Offers(GamePanel &panel, const Ref<Item> &item, bool isWorn) const override;

    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(GamePanel &panel, GraphicsContext &g) override;
    bool Perform(GamePanel &panel, int action, const Parameter &parameter) override;

private:
    static void BuyMany(const std::string &quantity);
    static ObjectList<Ref<Command>> WaysToBuy(GamePanel &panel, const Ref<Item> &item);

    static inline int kind = ForMoney;
    static inline Array<TabTitle> titles;
    static inline Ref<Item> wanted;  // while the player says how many
};
