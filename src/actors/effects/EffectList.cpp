/*
 * Holds the map's running effects in one shared list, where the layer number of each decides when
 * it is painted. Play makes an effect and adds it, UpdateAll steps them in the order they were
 * added, and PaintLayer picks out those of one layer.
 */
#include "actors/effects/EffectList.h"

#include "actors/effects/EffectInstance.h"
#include "core/OnLeavingGame.h"

namespace {

const OnLeavingGame leaving(EffectList::RemoveAll);

}  // namespace

// In such a crowd nobody misses one.
void EffectList::Add(Ref<EffectInstance> effect) {
    constexpr int most = 400;
    if (activeEffects.Size() < most) activeEffects.AddElement(std::move(effect));
}

Ref<EffectInstance> EffectList::Play(int id, int x, int y, int layer, int loops) {
    const auto effect = EffectInstance::Create(id, x, y, layer, loops, 1);
    // With 400 running, the caller still gets its effect, but the list neither steps nor paints
    // it.
    Add(effect);
    return effect;
}

void EffectList::Remove(const Ref<EffectInstance> &effect) {
    activeEffects.RemoveElement(effect);
}

Ref<EffectInstance> EffectList::FindById(int id) {
    for (const auto &effect : activeEffects)
        if (effect->id == id) return effect;
    return nullptr;
}

void EffectList::RemoveById(int id) {
    Remove(FindById(id));
}

void EffectList::RemoveAll() {
    activeEffects.RemoveAllElements();
}

// The one after an effect that ends waits for the next step.
void EffectList::UpdateAll() {
    // The size is asked anew each time, as effects may come and go during the loop.
    for (int i = 0; i < activeEffects.Size(); ++i) activeEffects.ElementAt(i)->Update();
}

void EffectList::PaintLayer(GraphicsContext &g, int layer, int dx, int dy) {
    for (const auto &effect : activeEffects)
        if (effect->layer == layer) effect->PaintOffset(g, dx, dy);
}
