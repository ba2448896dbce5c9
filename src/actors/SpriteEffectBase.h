#pragma once

#include "core/ObjectList.h"

class GraphicsContext;

// A small thing that runs by itself: popup texts, effects on actors and panels. Live ones stand in one of the
// layers, which the game screen steps and empties.
class SpriteEffectBase : public virtual Object {
public:
    virtual void Update() {}
    virtual void Paint(GraphicsContext &g) {}

    using Layer = ObjectList<Ref<SpriteEffectBase>>;
    static inline Layer layer1, layer2, layer3, layer4, layer5, layer6;

    // What is said by popups goes with its menu or answer.
    static void RemovePopups() {
        layer2.RemoveAllElements();
        layer4.RemoveAllElements();
    }

    // The third layer is not stepped: it names those that are to leave the second.
    static void UpdateAll() {
        for (int i = layer3.Size() - 1; i >= 0; --i) layer2.RemoveElement(layer3.ElementAt(i));
        layer3.RemoveAllElements();
        for (auto *layer : {&layer2, &layer4, &layer5, &layer6, &layer1}) {
            for (int i = layer->Size() - 1; i >= 0; --i) {
                if (auto effect = layer->ElementAt(i)) effect->Update();
            }
        }
    }
};
