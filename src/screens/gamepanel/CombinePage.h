#pragma once

#include <string>

#include "core/ObjectList.h"
#include "screens/gamepanel/BagPages.h"
#include "screens/gamepanel/CombineAnimation.h"

// What the player hands to a smith, to be made into something better. The things stay in the bag until the
// server says what came of them.
class CombinePage : public PageBesideBag {
public:
    // As the server says.
    static void Open(const std::string &instructions, const std::string &promise, int smithId);
    static void KeepOnly(const Array<int> &bagSlots);  // for another try
    static void ShowOutcome(const CombineAnimation::Outcome &outcome, int smithId, int mapX, int mapY);
    static void BagChanged();  // the same things are new objects now
    static void Forget();

    static void Use(const Ref<Item> &item);  // of the bag

    static bool IsOpen();
    static const ObjectList<Ref<Item>> &Things() { return things; }
    static void HandOver();  // for one try

    std::string Title(const GamePanel &panel) const override { return "Nâng cấp"; }
    void Leave(GamePanel &panel) override;

    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

    ObjectList<Ref<Command>> Offers(const GamePanel &panel, const Ref<Item> &item,
                                    bool isWorn) const override;

private:
    TabTitle OwnTab() const override { return {"Kết", "hợp"}; }

    static void TakeBack(const Ref<Item> &item);
    static void AskForStars(const Ref<Item> &item);
    static void Add(const Ref<Item> &thing);
    static void Remove(const Ref<Item> &thing);
    static void PaintPromise(const GamePanel &panel, GraphicsContext &g);
    static void PaintButton(const GamePanel &panel, GraphicsContext &g, int top);

    static inline ObjectList<Ref<Item>> things;      // marked in the bag
    static inline ObjectList<Ref<Item>> sentThings;  // with the last try: they are shown going round
    static inline int smithId = -1;
    static inline Array<std::string> instructions, promise;
};
