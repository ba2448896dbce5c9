#include "actors/BigMonster.h"

// Not built yet.
BigMonster::BigMonster(int id, int x, int y, int templateId, double hp, double maxHp, int level) {}

// Not built yet.
void BigMonster::WakeUp() {}

// Not built yet.
void BigMonster::Paint(GraphicsContext &g) {}

// Not built yet.
void BigMonster::Update() {}

// Not built yet.
void BigMonster::MoveTo(int x, int y) {}

// Not built yet.
void BigMonster::EnterState4() {}

// Not built yet.
void BigMonster::Attack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind, int direction) {}

// Not built yet.
void BigMonster::LoadBigFrameSets() {}

// Not built yet.
void BigMonster::StepFrames(const Array<int> &table) {}

// Not built yet.
void BigMonster::EaseToTarget() {}

// Not built yet.
void BigMonster::UpdateAttack() {}

// Not built yet.
void BigMonster::PaintBigShadow(GraphicsContext &g) {}

// Not built yet.
void BigMonster::KeepOffLedge() {}
