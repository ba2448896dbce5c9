#include "actors/EffectCompanion.h"

// Not built yet.
EffectCompanion::EffectCompanion() {}

// Not built yet.
void EffectCompanion::Paint(GraphicsContext &g) {}

// Not built yet.
void EffectCompanion::Update() {}

// Not built yet.
void EffectCompanion::SetOwner(int charId) {}

// Not built yet.
void EffectCompanion::SetTargetAndPath(int newMode, int x, int y, const Array<Ref<Character>> &targets, const Array<int> &damages) {}

// Not built yet.
void EffectCompanion::StepFrame() {}

// Not built yet.
void EffectCompanion::FollowOwner() {}

// Not built yet.
void EffectCompanion::UpdateDash() {}

// Not built yet.
void EffectCompanion::UpdateVisits() {}

// Not built yet.
void EffectCompanion::HitAll() {}
