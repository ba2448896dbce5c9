#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "core/ObjectList.h"
#include "screens/gamepanel/PanelPage.h"

class Character;

// What one of two traders gives.
struct TradeOffer {
    ObjectList<Ref<Item>> things;
    std::int64_t gold = 0;
    bool isLocked = false;  // nothing more is added or taken back
};

// A trade with another player: both lay down what they give and lock it, and when both agree it changes
// hands. Until then everything stays where it is.
class TradePage : public PanelPage {
public:
    // As the server says.
    static void Open(const Ref<Character> &partner);
    static void TakeBack(int bagSlot);  // that thing can't be given away
    static void ShowPartners(TradeOffer offer);
    static void End();         // it is done, or somebody has left
    static void BagChanged();  // the same things are new objects now
    static void Forget();

    Array<TabTitle> Tabs(const GamePanel &panel) const override;
    std::string Title(const GamePanel &panel) const override { return "Item nhận"; }  // of the second panel
    PanelPage &Tab(const GamePanel &panel) override;
    bool HasBalances(const GamePanel &panel) const override;
    void Leave(GamePanel &panel) override;
    bool GoesOn() const override { return isOn; }
    void TapBeside(GamePanel &panel) override;

    // The tabs have it.
    void LayOut(GamePanel &) override {}
    void Paint(const GamePanel &, GraphicsContext &) const override {}

    ObjectList<Ref<Command>> Offers(const GamePanel &panel, const Ref<Item> &item,
                                    bool isWorn) const override;

private:
    class BagTab;
    class OfferTab;
    class OwnTab;
    class PartnersTab;

    static void Ask(const std::string &question, std::function<void()> whenAgreed);
    static void TakeBackQuestion();
    static void AskToLeave();
    static void Agree();
    static void PutThing(const Item &item);
    static void Put(const Item &item, int quantity);
    static void PutGold(const std::string &amount);
    static void MarkThings(bool isIn);  // in the bag

    static inline TradeOffer mine, partners;
    static inline Ref<Character> partner;
    static inline WeakRef<Command> yesButton;  // of the question about it
    static inline bool asksToLeave = false;    // that question, whatever is offered
    static inline bool isOn = false;           // the server waits for what the player does
    static inline bool hasAgreed = false;
};
