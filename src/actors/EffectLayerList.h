#pragma once

#include "actors/SkillEffect.h"
#include "core/ObjectList.h"

// The running skill effects, in the four depths of the world at which the game screen paints them.
class EffectLayerList : public ObjectList<Ref<SkillEffect>> {
public:
    static EffectLayerList firstLayer, secondLayer, thirdLayer, fourthLayer;

    static void AddFirstLayer(Ref<SkillEffect> effect) { firstLayer.AddElement(std::move(effect)); }
    static void AddSecondLayer(Ref<SkillEffect> effect) { secondLayer.AddElement(std::move(effect)); }
    static void AddThirdLayer(Ref<SkillEffect> effect) { thirdLayer.AddElement(std::move(effect)); }
    static void AddFourthLayer(Ref<SkillEffect> effect) { fourthLayer.AddElement(std::move(effect)); }

    static void UpdateAll();
    static void ClearAll();

    void UpdateList();  // lets go of those that end
    void PaintList(GraphicsContext &g) const;
    void ClearList();
};
