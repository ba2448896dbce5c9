#pragma once

#include <string>

#include "screens/gamepanel/BagPages.h"

// What the player keeps at home, beside the bag.
class ChestPage : public PageBesideBag {
public:
    // As the server asks. It says whether things can also be used and thrown away where they lie.
    static void Open(bool canUseThings);

    std::string Title(const GamePanel &panel) const override { return "Rương đồ"; }

    void LayOut(GamePanel &panel) override;
    void Update(GamePanel &panel) override;
    Box AreaOf(const GamePanel &panel, int row) const override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;
    ObjectList<Ref<Command>> Offers(const GamePanel &panel, const Ref<Item> &item,
                                    bool isWorn) const override;

private:
    TabTitle OwnTab() const override { return {"Rương", "Đồ"}; }

    static inline bool canUseThings = false;
};
