#include "actors/EffectBossA.h"

// Not built yet.
EffectBossA::EffectBossA(int id, int x, int y, int templateId, double hp, double maxHp)
    : EffectBoss(id, x, y, templateId, hp, maxHp, 108) {}

// Not built yet.
int EffectBossA::GetY() const { return {}; }

// Not built yet.
int EffectBossA::GetWidth() const { return {}; }

// Not built yet.
void EffectBossA::MoveToX(int x) {}

// Not built yet.
const EffectBoss::Frames &EffectBossA::StandFrames() const {
    static const Frames frames;
    return frames;
}

// Not built yet.
void EffectBossA::UpdateAttack() {}

// Not built yet.
void EffectBossA::UpdateMove() {}
