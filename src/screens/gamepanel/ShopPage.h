#pragma once

#include <cstdint>
#include <string>

#include "screens/gamepanel/PanelPage.h"

// What somebody sells. On narrow screens the bag is one more tab, where the player's things can be sold.
class ShopPage : public PanelPage {
public:
    // By what the goods cost, as the server numbers it.
    enum Kind { ForMoney, ForPotential, Market, ForThings, Gifts, ByRow = 8 };

    // The player's item pages hold the goods of each tab.
    static void Open(int kind, const Array<TabTitle> &titles);
    static bool IsOpen();

    Array<TabTitle> Tabs(const GamePanel &panel) const override;
    PanelPage &Tab(const GamePanel &panel) override;
    void Leave(GamePanel &panel) override;
    ObjectList<Ref<Command>> Offers(const GamePanel &panel, const Ref<Item> &item,
                                    bool isWorn) const override;

    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

    // By the numbers of the request, which is the same for both.
    enum Price { ForGold, ForGems, AtItsPrice = 3 };
    enum GiftAct { TakeGift, DeleteGift, TakeAllGifts };
    static void Buy(int priceOrAct, const Ref<Item> &item);
    static bool BeginPurchase() { return purchase.Begin(Answers::Bag | Answers::ToPlayer); }

    // In the header: the name of the chosen thing, and how strong one has to be for it.
    static void PaintChosen(const GamePanel &panel, GraphicsContext &g, const Item &item);

private:
    static void AskHowMany(const Ref<Item> &item);
    static ObjectList<Ref<Command>> WaysToBuy(const Ref<Item> &item);

    static inline Transaction purchase;
    static inline int kind = ForMoney;
    static inline Array<TabTitle> titles;
};
