/*
 * Gives the shared boss its own tables for standing, rising and dropping, and its own attacks;
 * movement stays with the base class.
 */
#pragma once

#include "actors/EffectBoss.h"

// A beast that throws, charges and leaps.
class EffectBossB : public EffectBoss {
public:
    explicit EffectBossB(const Record &record) : EffectBoss(record, 109) {}
    int GetY() const override { return y - 50; }
    int GetWidth() const override { return 50; }

protected:
    const Frames &StandFrames() const override;
    const Frames &RiseFrames() const override;
    const Frames &DropFrames() const override;
    void UpdateAttack() override;
};
