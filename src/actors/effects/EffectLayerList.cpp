/*
 * Keeps the running skill effects in four static lists and steps, paints and ends them. The adding
 * helpers in the header all lead to Add, UpdateAll then steps list after list and drops what has
 * ended, and PaintList only reads. Whatever is cleared away is ended first, not just forgotten.
 */
#include "actors/effects/EffectLayerList.h"

#include "core/OnLeavingGame.h"

namespace {

const OnLeavingGame leaving(EffectLayerList::ClearAll);

}  // namespace

EffectLayerList EffectLayerList::firstLayer, EffectLayerList::secondLayer, EffectLayerList::thirdLayer,
    EffectLayerList::fourthLayer;

void EffectLayerList::UpdateAll() {
    for (auto *layer : {&fourthLayer, &secondLayer, &thirdLayer, &firstLayer}) layer->UpdateList();
}

void EffectLayerList::ClearWorld() {
    for (auto *layer : {&firstLayer, &secondLayer, &thirdLayer}) layer->ClearList();
}

void EffectLayerList::ClearAll() {
    ClearWorld();
    fourthLayer.ClearList();
}

// One too many ends before anybody sees it, and lets go of whom it holds.
void EffectLayerList::Add(const Ref<SkillEffect> &effect) {
    constexpr int most = 200;
    if (Size() < most)
        AddElement(effect);
    else
        effect->End();
}

// An effect may start others.
void EffectLayerList::UpdateList() {
    // Going backwards, effects appended to this list wait for the next round, and a removal moves
    // only entries that have had their turn.
    for (int i = Size() - 1; i >= 0; --i) {
        const auto effect = ElementAt(i);
        effect->Update();
        if (effect->HasEnded()) RemoveElement(effect);
    }
}

void EffectLayerList::PaintList(GraphicsContext &g) const {
    for (const auto &effect : *this) effect->Paint(g);
}

void EffectLayerList::ClearList() {
    for (const auto &effect : *this) effect->End();
    RemoveAllElements();
}
