/*
 * Overrides the standing, moving and attacking steps of the shared boss, and adds an order to walk
 * to a given x.
 */
#pragma once

#include "actors/EffectBoss.h"

// A beast that charges and bites.
class EffectBossA : public EffectBoss {
public:
    explicit EffectBossA(const Record &record) : EffectBoss(record, 108) {}
    int GetY() const override { return y - 40; }
    int GetWidth() const override { return 40; }
    void MoveToX(int newX);

protected:
    const Frames &StandFrames() const override;
    void UpdateAttack() override;
    void UpdateMove() override;
};
