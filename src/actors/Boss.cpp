#include "actors/Boss.h"

#include "actors/Character.h"
#include "actors/effects/TargetEffect.h"
#include "gfx/GraphicsContext.h"
#include "world/Background.h"
#include "world/TileMap.h"

Boss::Boss(const Record &record) {
    constexpr int aside = 20;
    id = record.id;
    templateId = record.templateId;
    level = record.level;
    hp = record.hp;
    maxHp = record.maxHp;
    x = homeX = targetX = record.x + aside;
    y = homeY = targetY = record.y;
    state = Standing;
    UpdateHpBar();
}

// A blow makes it stagger, but keeps it from nothing that the server has told it to do.
void Boss::StartHurt() {
    if (state == Standing) Monster::StartHurt();
}

void Boss::Aim(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind) {
    attackTargets.assign(targets.begin(), targets.end());
    attackDamages = damages;
    attackKind = kind;
    frameIndex = 0;
    state = Attacking;
}

Ref<Character> Boss::FirstTarget() const {
    return attackTargets.empty() ? nullptr : attackTargets[0].Lock();
}

void Boss::ForTargets(const std::function<void(const Ref<Character> &, int damage)> &work) const {
    for (int i = 0; i < attackTargets.Size(); ++i)
        if (const Ref<Character> target = attackTargets[i].Lock())
            work(target, attackDamages.Has(i) ? attackDamages[i] : 0);
}

void Boss::HitTargets(int effect) const {
    ForTargets([effect](const Ref<Character> &target, int damage) {
        target->TakeDamage(damage, 0, false, false);
        if (effect > 0) TargetEffect::StartAt(effect, target->x, target->y, 1);
    });
}

void Boss::StepFrames(const Array<int> &table) {
    if (!table.Has(++frameIndex)) frameIndex = 0;
    pose = table[frameIndex];
}

void Boss::EaseToTarget() {
    x += (targetX - x) / 4;
    y += (targetY - y) / 4;
}

void Boss::PaintBoss(GraphicsContext &g, const Ref<EffectTemplate> &picture, int atX, int groundX,
                     int groundY) const {
    if (hidden || state == Gone || !picture) return;
    if (pinned) return PaintBody(g, picture, pose, pinnedX, pinnedY, 0);
    TileMap::PaintShadow(g, bigShadowImage, groundX, groundY);
    g.Translate(0, Background::actorYOffset);
    PaintBody(g, picture, pose, bodyIconShown ? x : atX, y, bodyIconLift);
    g.Translate(0, -Background::actorYOffset);
    PaintHpBar(g, 2);
}
