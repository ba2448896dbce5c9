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
};
