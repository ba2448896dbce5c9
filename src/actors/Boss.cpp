/*
 * Holds what server-led monsters share: orders, blows at several targets, frame stepping and
 * painting. Aim gives each victim its blow at once and remembers the targets; HitTargets lands
 * those blows later, at the frame that the subclass chooses.
 */
#include "actors/Boss.h"

#include "actors/Blow.h"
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
    // No HP alone isn't death: the record's state must also be below Standing.
    isDead = hp <= 0 && record.state < Standing;
    state = isDead ? Gone : Standing;
    UpdateHpBar();
}

// A blow makes it stagger, but keeps it from nothing that the server has told it to do.
void Boss::StartHurt() {
    if (state == Standing) Monster::StartHurt();
}

void Boss::Return(double newHp) {
    Monster::Return(newHp);
    targetX = homeX;
    targetY = homeY;
}

void Boss::Obey(State order) {
    if (!isDead) state = order;
}

void Boss::Aim(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind) {
    // This comes before the test for death, so victims get their blows even from a dead boss. A
    // missing damage counts as 0, which is shown as a miss.
    for (int i = 0; i < targets.Size(); ++i)
        if (targets[i])
            targets[i]->AwaitBlow({.striker = this, .damage = damages.Has(i) ? double(damages[i]) : 0});
    if (isDead) return;
    attackTargets.assign(targets.begin(), targets.end());
    attackKind = kind;
    frameIndex = 0;
    state = Attacking;
}

Ref<Character> Boss::FirstTarget() const {
    return attackTargets.empty() ? nullptr : attackTargets[0].Lock();
}

void Boss::HitTargets(int effect) {
    for (const auto &each : attackTargets) {
        const Ref<Character> target = each.Lock();
        if (!target) continue;
        target->LandBlow(this);
        if (effect > 0) TargetEffect::StartAt(effect, target->x, target->y, 1);
    }
}

void Boss::StepFrames(const Array<int> &table) {
    // The index grows first, so an attack that Aim began at 0 shows entry 1 first. The test also
    // catches an index left over from a longer table; the table needs at least one entry.
    if (!table.Has(++frameIndex)) frameIndex = 0;
    pose = table[frameIndex];
}

void Boss::EaseToTarget() {
    // Whole-number division ends the glide up to 3 pixels short: from 100 towards 120 it goes 105,
    // 108, 111 and comes to rest at 117.
    x += (targetX - x) / 4;
    y += (targetY - y) / 4;
}

void Boss::PaintBoss(GraphicsContext &g, const Ref<EffectTemplate> &picture, int atX, int groundX,
                     int groundY, int shadowLift) const {
    if (hidden || state == Gone || !picture) return;
    if (pinned) return PaintBody(g, picture, pose, pinnedX, pinnedY, 0);
    TileMap::PaintShadow(g, bigShadowImage, groundX, groundY, shadowLift);
    g.Translate(0, Background::actorYOffset);
    PaintBody(g, picture, pose, bodyIconShown ? x : atX, y, bodyIconLift);
    g.Translate(0, -Background::actorYOffset);
    PaintHpBar(g, 2);
}
