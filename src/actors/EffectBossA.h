#pragma once

#include "actors/EffectBoss.h"

// A beast that charges and bites.
class EffectBossA : public EffectBoss {
public:
    EffectBossA(int id, int x, int y, int templateId, double hp, double maxHp)
        : EffectBoss(id, x, y, templateId, hp, maxHp, 108) {}
    int GetY() const override { return y - 40; }
    int GetWidth() const override { return 40; }
    void MoveToX(int newX);

protected:
    const Frames &StandFrames() const override;
    void UpdateAttack() override;
    void UpdateMove() override;
};
