#include "actors/EffectBossB.h"

// Not built yet.
EffectBossB::EffectBossB(int id, int x, int y, int templateId, double hp, double maxHp)
    : EffectBoss(id, x, y, templateId, hp, maxHp, 109) {}

// Not built yet.
int EffectBossB::GetY() const { return {}; }

// Not built yet.
int EffectBossB::GetWidth() const { return {}; }

// Not built yet.
const EffectBoss::Frames &EffectBossB::StandFrames() const {
    static const Frames frames;
    return frames;
}

// Not built yet.
void EffectBossB::UpdateAttack() {}
