#pragma once

#include "actors/effects/SkillEffect.h"
#include "core/ObjectList.h"

// The running skill effects, in the four depths at which the game screen paints them: behind the actors,
// twice before them, and over the whole screen.
class EffectLayerList : public ObjectList<Ref<SkillEffect>> {
public:
    static EffectLayerList firstLayer, secondLayer, thirdLayer, fourthLayer;

    static void AddFirstLayer(Ref<SkillEffect> effect) { firstLayer.AddElement(std::move(effect)); }
    static void AddSecondLayer(Ref<SkillEffect> effect) { secondLayer.AddElement(std::move(effect)); }
    static void AddThirdLayer(Ref<SkillEffect> effect) { thirdLayer.AddElement(std::move(effect)); }
    static void AddFourthLayer(Ref<SkillEffect> effect) { fourthLayer.AddElement(std::move(effect)); }

    static void UpdateAll();
    static void ClearWorld();  // the map is left: the fourth layer stays
    static void ClearAll();

    void PaintList(GraphicsContext &g) const;

private:
    void UpdateList();
    void ClearList();
};
