#pragma once

#include "core/Array.h"

class GraphicsContext;

// Where the player chooses what AutoItemUse uses: everything that is made for it, and what they chose beyond
// that.
class AutoItemPanel {
public:
    static inline bool isOpen = false;
    static constexpr int key = 'z';  // opens and closes it
    static void Open();
    static void Close() { isOpen = false; }

    static void HandleInput();
    static void Paint(GraphicsContext &g);

private:
    static Array<int> Offered();  // kinds of items
    static int LastPage(const Array<int> &offered);
    static void Tap(const Array<int> &offered);
    static void ChooseAll(const Array<int> &offered);
    static void Turn(int templateId);

    static inline int page = 0;
};
