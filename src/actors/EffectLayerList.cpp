/*
 * Steps, paints and empties the four shared lists of running skill effects. Ended effects are
 * dropped while updating, and painting passes over those that ended since.
 */
#include "actors/EffectLayerList.h"

EffectLayerList EffectLayerList::firstLayer, EffectLayerList::secondLayer, EffectLayerList::thirdLayer,
    EffectLayerList::fourthLayer;

void EffectLayerList::UpdateAll() {
    for (auto *layer : {&fourthLayer, &secondLayer, &thirdLayer, &firstLayer}) layer->UpdateList();
}

void EffectLayerList::ClearAll() {
    for (auto *layer : {&fourthLayer, &firstLayer, &thirdLayer, &secondLayer}) layer->ClearList();
}

void EffectLayerList::UpdateList() {
    // Runs from the end, so that a removal does not shift the effects still to be stepped.
    for (int i = Size() - 1; i >= 0; --i) {
        auto effect = ElementAt(i);
        if (!effect) continue;
        effect->Update();
        if (effect->ended) RemoveElement(effect);
    }
}

void EffectLayerList::PaintList(GraphicsContext &g) const {
    for (int i = 0; i < Size(); ++i) {
        auto effect = ElementAt(i);
        if (effect && !effect->ended) effect->Paint(g);
    }
}

void EffectLayerList::ClearList() {
    for (int i = Size() - 1; i >= 0; --i) {
        // Whoever else holds the effect can see that it is over.
        if (auto effect = ElementAt(i)) effect->ended = true;
        RemoveElementAt(i);
    }
}
