#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "screens/playerpanel/PanelButton.h"
#include "screens/playerpanel/TextSheet.h"

class GraphicsContext;
class Item;

// All about the thing that was tapped and what can be done with it, in the panel's left half. It closes when
// the thing is gone.
class ItemBox {
public:
    void Open(const Ref<Item> &thing);
    void Close() { item = nullptr; }
    bool IsOpen() const { return item != nullptr; }

    void Update();  // each step while it is open
    void Paint(GraphicsContext &g) const;

private:
    Box Area() const;
    void PlaceButtons();

    Ref<Item> item;
    TextSheet text;
    Array<PanelButton> buttons;
};
