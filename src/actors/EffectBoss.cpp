#include "actors/EffectBoss.h"

#include "actors/Character.h"
#include "actors/effects/ActorEffect.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/EffectTemplate.h"
#include "actors/effects/EffectTemplateCache.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/GraphicsContext.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"

EffectBoss::EffectBoss(int id, int x, int y, int templateId, double hp, double maxHp, int effectId)
    : effectTemplate(EffectTemplateCache::Load(effectId)) {
    constexpr int aside = 20;
    this->id = id;
    this->templateId = templateId;
    this->hp = hp;
    this->maxHp = maxHp;
    this->x = homeX = aimX = x + aside;
    this->y = homeY = aimY = y;
    UpdateHpBar();
    state = Standing;
}

// ---- What the server orders.

void EffectBoss::Attack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind) {
    attackTargets.assign(targets.begin(), targets.end());
    attackDamages = damages;
    attackKind = kind;
    frameIndex = 0;
    state = Attacking;
}

void EffectBoss::HideFarAway() {
    constexpr int far = -1000;
    x = y = homeX = homeY = aimX = aimY = far;
}

// ---- A step.

void EffectBoss::Update() {
    if (width == 0) {
        width = effectTemplate->width;
        height = effectTemplate->height;
    }
    if (state != Gone) SpreadBurst();
    switch (state) {
        case Gone: return;
        case DyingState:
            StepFrames(StandFrames());
            Explode();
            return EaseToAim();
        case Hurt:  // a blow moves it, no more
            state = Standing;
            [[fallthrough]];
        case Standing: StepFrames(StandFrames()); return EaseToAim();
        case Attacking: return UpdateAttack();
        case Resting: return UpdateJump();
        case Moving: return UpdateMove();
        case Falling: hurtTicks = 0; return UpdateFall();
    }
}

void EffectBoss::StepFrames(const Frames &table) {
    if (!table.Has(++frameIndex)) frameIndex = 0;
    frame = table[frameIndex];
}

void EffectBoss::Explode() {
    constexpr int half = 20;
    if (!GameTime::Every(5)) return;
    TargetEffect::StartAt(167, x + GameUtil::RandomBetween(-half, half),
                          GetY() + GameUtil::RandomBetween(0, half), 1);
}

void EffectBoss::EaseToAim() {
    x += (aimX - x) / 4;
    y += (aimY - y) / 4;
}

Ref<Character> EffectBoss::FirstTarget() const {
    return attackTargets.empty() ? nullptr : attackTargets[0].Lock();
}

// Of every attack; its last frame ends it.
void EffectBoss::StepAttack(const Frames &table) {
    if (frameIndex >= table.Size() - 1) state = Standing;
    if (const Ref<Character> target = FirstTarget()) dir = x < target->x ? 1 : -1;
    StepFrames(table);
}

void EffectBoss::EaseToFirstTarget(bool alsoUp) {
    const Ref<Character> target = FirstTarget();
    if (!target) return;
    x += (target->x - x) / 4;
    if (alsoUp) y += (target->y - y) / 4;
    aimX = x;
}

void EffectBoss::ForTargets(const std::function<void(const Ref<Character> &, int damage)> &work) const {
    for (int i = 0; i < attackTargets.Size(); ++i)
        if (const Ref<Character> target = attackTargets[i].Lock())
            work(target, attackDamages.Has(i) ? attackDamages[i] : 0);
}

void EffectBoss::HitTargets(int effect) {
    ForTargets([effect](const Ref<Character> &target, int damage) {
        target->TakeDamage(damage, 0, false, false);
        if (effect > 0) TargetEffect::StartAt(effect, target->x, target->y, 1);
    });
}

void EffectBoss::ThrowAtTargets(int lift) {
    constexpr int dart = 24, hand = 45;
    ForTargets([&](const Ref<Character> &target, int damage) {
        ActorEffect::Start(x + hand * dir, y - lift, damage, 1, target, dart);
    });
}

// Up and out of sight, and down again on whoever stands there.
void EffectBoss::UpdateJump() {
    constexpr int outOfSight = -500, quake = 10;
    hurtTicks = 0;
    if (flyingUp) {
        y -= ++fallSpeed;
        StepFrames(RiseFrames());
        if (y > outOfSight) return;
        flyingUp = false;
        dropping = true;
        fallSpeed = 0;
    } else if (dropping) {
        fallSpeed += 2;
        y += fallSpeed;
        x = aimX;
        StepFrames(DropFrames());
        if (y < homeY) return;
        y = aimY = homeY;
        dropping = false;
        fallSpeed = 0;
        state = Standing;
        Camera::worldShakeFrames = quake;
        StartBurst();
    }
}

// ---- Its picture.

void EffectBoss::Paint(GraphicsContext &g) {
    if (hidden || state == Gone) return;
    if (pinned) return PaintBody(g, effectTemplate, frame, pinnedX, pinnedY, 0);
    TileMap::PaintShadow(g, bigShadowImage, x, homeY);
    g.Translate(0, Background::actorYOffset);
    PaintBody(g, effectTemplate, frame, x, y, bodyIconLift);
    g.Translate(0, -Background::actorYOffset);
    PaintHpBar(g, 2);
}

// Two rows of flames that run away from where it landed.
void EffectBoss::SpreadBurst() {
    constexpr int spacing = 50, longest = 50, below = 25, groundBlow = 2;
    if (!bursting) return;
    ++burstCounter;
    for (int side : {-1, 1}) {
        const int atX = x + side * spacing * burstCounter;
        if (atX >= 0 && atX <= TileMap::pixelWidth)
            EffectList::Play(attackKind == groundBlow ? 19 : 22, atX, y + below, 2);
    }
    if (burstCounter < longest) return;
    burstCounter = 0;
    bursting = false;
}
