#include "actors/Monster.h"

// Not built yet.
Monster::Monster() {}

// Not built yet.
Monster::Monster(const Record &record) {}

// Not built yet.
void Monster::WakeUp() {}

// Not built yet.
void Monster::Paint(GraphicsContext &g) {}

// Not built yet.
void Monster::Update() {}

// Not built yet.
void Monster::SetBodyIcon(int id) {}

// Not built yet.
void Monster::ClearBodyIcon() {}

// Not built yet.
void Monster::AttackCharacter(const Ref<Character> &target) {}

// Not built yet.
void Monster::AttackMonster(const Ref<Monster> &target) {}

// Not built yet.
void Monster::StartHurt() {}

// Not built yet.
void Monster::StartDying() {}

// Not built yet.
void Monster::UpdateHpBar() {}

// Not built yet.
Ref<MonsterTemplate> Monster::GetTemplate() const {
    return {};
}

// Not built yet.
void Monster::LoadFrameTemplate() {}

// Not built yet.
bool Monster::IsActive() const {
    return {};
}

// Not built yet.
bool Monster::IsVisibleOnScreen() const {
    return {};
}

// Not built yet.
Ref<EffectBossA> Monster::FindEffectBossA() {
    return {};
}

// Not built yet.
Ref<EffectBossB> Monster::FindEffectBossB() {
    return {};
}

// Not built yet.
Ref<EffectMonster> Monster::FindEffectMonster() {
    return {};
}

// Not built yet.
Ref<BigMonster> Monster::GetBigMonsterAt(int index) {
    return {};
}

// Not built yet.
void Monster::LoadImages() {}

// Not built yet.
void Monster::NextFrame(const Array<int> &table) {}

// Not built yet.
void Monster::UpdateShadowPoint() {}

// Not built yet.
void Monster::PaintShadow(GraphicsContext &g) {}

// Not built yet.
void Monster::FetchFrameSets() {}

// Not built yet.
void Monster::UpdateEffects() {}

// Not built yet.
void Monster::UpdateBossAura() {}

// Not built yet.
void Monster::UpdateDying() {}

// Not built yet.
void Monster::UpdateStand() {}

// Not built yet.
void Monster::UpdateMove() {}

// Not built yet.
void Monster::UpdateAttack() {}

// Not built yet.
void Monster::UpdateRest() {}

// Not built yet.
void Monster::UpdateFall() {}

// Not built yet.
void Monster::UpdateHurt() {}

// Not built yet.
void Monster::LoadFrameTemplateOf(int templateId) {}
