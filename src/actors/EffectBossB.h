#pragma once

#include "actors/EffectBoss.h"

// A beast that throws, charges and leaps.
class EffectBossB : public EffectBoss {
public:
    EffectBossB(int id, int x, int y, int templateId, double hp, double maxHp);
    int GetY() const override;
    int GetWidth() const override;

protected:
    const Frames &StandFrames() const override;
    void UpdateAttack() override;
};
