#pragma once

#include "actors/EffectBoss.h"

// A beast that throws, charges and leaps.
class EffectBossB : public EffectBoss {
public:
    EffectBossB(int id, int x, int y, int templateId, double hp, double maxHp)
        : EffectBoss(id, x, y, templateId, hp, maxHp, 109) {}
    int GetY() const override { return y - 50; }
    int GetWidth() const override { return 50; }

protected:
    const Frames &StandFrames() const override;
    const Frames &RiseFrames() const override;
    const Frames &DropFrames() const override;
    void UpdateAttack() override;
};
