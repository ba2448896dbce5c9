#include "actors/EffectBoss.h"

// Not built yet.
void EffectBoss::Paint(GraphicsContext &g) {}

// Not built yet.
void EffectBoss::Update() {}

// Not built yet.
void EffectBoss::Attack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind) {}

// Not built yet.
void EffectBoss::HideFarAway() {}

// Not built yet.
EffectBoss::EffectBoss(int id, int x, int y, int templateId, double hp, double maxHp, int effectId) {}

// Not built yet.
void EffectBoss::StepFrames(const Frames &table) {}

// Not built yet.
void EffectBoss::HitTargets(int effect) {}

// Not built yet.
void EffectBoss::ThrowAtTargets(int fromX, int fromY) {}

// Not built yet.
void EffectBoss::TurnToFirstTarget() {}

// Not built yet.
void EffectBoss::EaseToFirstTarget() {}

// Not built yet.
void EffectBoss::EaseToAim() {}

// Not built yet.
void EffectBoss::UpdateJump(const Frames &rise, const Frames &drop) {}
