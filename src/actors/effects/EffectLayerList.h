#pragma once

#include "actors/effects/SkillEffect.h"
#include "core/ObjectList.h"

// The running skill effects, in the four depths at which the game screen paints them: behind the actors,
// twice before them, and over the whole screen.
class EffectLayerList : public ObjectList<Ref<SkillEffect>> {
public:
    static EffectLayerList firstLayer, secondLayer, thirdLayer, fourthLayer;

    static void AddFirstLayer(const Ref<SkillEffect> &effect) { firstLayer.Add(effect); }
    static void AddSecondLayer(const Ref<SkillEffect> &effect) { secondLayer.Add(effect); }
    static void AddThirdLayer(const Ref<SkillEffect> &effect) { thirdLayer.Add(effect); }
    static void AddFourthLayer(const Ref<SkillEffect> &effect) { fourthLayer.Add(effect); }

    static void UpdateAll();
    static void ClearWorld();  // the map is left: the fourth layer stays
    static void ClearAll();

    void PaintList(GraphicsContext &g) const;

private:
    void Add(const Ref<SkillEffect> &effect);
    void UpdateList();
    void ClearList();
};
