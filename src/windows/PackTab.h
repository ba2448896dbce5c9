#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "ui/ScrollList.h"
#include "windows/RewardItem.h"
#include "windows/Sheet.h"
#include "windows/WelfarePanel.h"
#include "windows/WelfareTab.h"

class Image;
class Message;

// Packs of things for one price, on cards in two columns. There are two such tabs: packs that can be bought a
// few times a day, and special ones that can be bought once.
class PackTab : public WelfareTab {
public:
    struct Rules {
        WelfarePanel::Tab tab;
        const char *title, *hint, *soldOut;
        bool isDaily;
        void (*ask)();
        void (*buy)(int id);
    };
    explicit PackTab(const Rules &rules) : rules(rules) {}
    static PackTab &Daily();
    static PackTab &Offers();
    void ReadMessage(Message &message);

    const char *Title() const override { return rules.title; }
    void LoadImages() override;
    void Ask() override;
    void Forget() override { packs.clear(); }
    bool Update() override;
    void Paint(GraphicsContext &g) const override;

private:
    struct Pack {
        int id = 0;
        std::string name;
        int price = 0, currencyKind = 0, currencyItem = 0;
        int bought = 0, limit = 1;  // -1: no limit
        Array<RewardItem> rewards;
        ScrollList list;  // more than five are dragged sideways

        bool IsSoldOut() const { return limit != -1 && bought >= limit; }
        int CurrencyIcon() const;  // -1: none
    };
    Sheet::Box PlaceOf(int pack) const;
    Sheet::Box RowOf(int pack) const;
    Sheet::Box SlotOf(int pack, int reward) const;
    Sheet::Box ButtonOf(int pack) const;

    AnswersDue &Due() const { return WelfarePanel::due[rules.tab]; }
    Pack ReadPack(MessageReader &reader) const;
    void HearOfPurchase(MessageReader &reader);
    void Buy(const Pack &pack);
    int Drag();  // the pack that was tapped; -1: none
    void Tap(int pack);
    void PaintPack(GraphicsContext &g, int index) const;

    const Rules rules;
    Array<Pack> packs;
    ScrollList list;

    static inline Ref<Image> cardImage, priceImage;
};
