#pragma once

#include "core/Ref.h"

class Command;
class GraphicsContext;
class Item;

// Uses charms and food by itself when their effect runs out. Its panel has the list. Not built yet.
class AutoItemUse {
public:
    static inline bool isOn = false;

    // To have a thing used so, or no longer; none for what can't be.
    static Ref<Command> ButtonFor(const Ref<Item> &item) { return nullptr; }  // Not built yet.

    static inline bool isPanelOpen = false;
    static void OpenPanel() {}
    static void HandleInput() {}
    static void Paint(GraphicsContext &g) {}
    static void ClosePanel() { isPanelOpen = false; }
};
