#include "actors/EffectMonster.h"

// Not built yet.
EffectMonster::EffectMonster(int id, int x, int y, int templateId, double hp, double maxHp, int form)
    : EffectBoss(id, x, y, templateId, hp, maxHp, form == 0 ? 101 : 100) {}

// Not built yet.
int EffectMonster::GetY() const { return {}; }

// Not built yet.
int EffectMonster::GetWidth() const { return {}; }

// Not built yet.
void EffectMonster::SetAttack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind) {}

// Not built yet.
void EffectMonster::LoadEffectTemplate() {}

// Not built yet.
const EffectBoss::Frames &EffectMonster::StandFrames() const {
    static const Frames frames;
    return frames;
}

// Not built yet.
void EffectMonster::UpdateAttack() {}
