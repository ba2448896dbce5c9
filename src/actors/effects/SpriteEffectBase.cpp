/*
 * Steps and paints the shared lists of small effects, with a limit on ornaments at low zoom.
 */
#include "actors/effects/SpriteEffectBase.h"

#include "gfx/GraphicsContext.h"

void SpriteEffectBase::RemoveAll() {
    for (List *list : {&popups, &mapEffects, &panelEffects}) list->RemoveAllElements();
}

void SpriteEffectBase::UpdateAll() {
    for (List *list : {&mapEffects, &popups, &panelEffects}) {
        // Backwards, because an effect may remove itself in Update, and then only entries already
        // stepped move up.
        for (int i = list->Size() - 1; i >= 0; --i) {
            if (const auto effect = list->ElementAt(i)) effect->Update();
        }
    }
}

// The smallest pictures have room for a few ornaments only.
void SpriteEffectBase::PaintList(GraphicsContext &g, const List &list) {
    constexpr int enough = 8;
    int ornaments = 0;
    // Ornaments are counted only at zoom 1 or below: of twelve, the first eight in the list are
    // painted.
    for (const auto &effect : list)
        if (GraphicsContext::zoom > 1 || !effect->IsOrnament() || ++ornaments <= enough) effect->Paint(g);
}
