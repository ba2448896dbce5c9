#pragma once

#include "actors/EffectBoss.h"

// A beast that charges and bites.
class EffectBossA : public EffectBoss {
public:
    EffectBossA(int id, int x, int y, int templateId, double hp, double maxHp);
    int GetY() const override;
    int GetWidth() const override;
    void MoveToX(int x);

protected:
    const Frames &StandFrames() const override;
    void UpdateAttack() override;
    void UpdateMove() override;
};
