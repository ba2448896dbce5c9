#pragma once

#include "actors/effects/SkillEffect.h"

// A beam that grows from the caster's hand to the point that was aimed at.
class SkillBeam : public SkillEffect {
public:
    SkillBeam(int variant, int casterX, int casterY, int direction, int aimX, int durationMillis);

protected:
    void Step() override;
    void Draw(GraphicsContext &g) const override;

private:
    void DrawWhole(GraphicsContext &g, int frame, int x, int top) const;

    const Ref<FrameStrip> head, middle, tail;
    const int casterX, y, direction, length, durationMillis;
    int shownLength;
    bool isFading = false;  // its tick counts anew then
};
