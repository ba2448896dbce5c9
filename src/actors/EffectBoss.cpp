/*
 * Steps and paints a boss whose pictures come from effect data. Update lets a burst and the
 * conditions go on, then hands the step to the current state; subclasses supply the frame tables
 * and the attack, and may replace the move. A leap runs within the Resting state through phases of
 * its own, and its landing starts the burst that SpreadBurst widens in later steps. The height
 * homeY is where a leap lands.
 */
#include "actors/EffectBoss.h"

#include "actors/Character.h"
#include "actors/effects/ActorEffect.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/EffectTemplate.h"
#include "actors/effects/EffectTemplateCache.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "world/Camera.h"
#include "world/TileMap.h"

EffectBoss::EffectBoss(const Record &record, int effectId)
    : Boss(record), packaged(EffectTemplateCache::FindPackaged(effectId)) {
    if (packaged) {
        width = packaged->width;
        height = packaged->height;
    } else {
        LoadFrameTemplate();
    }
}

// A packaged effect comes first; without one the monster template's frame data serves, and without
// a template either the result is null.
Ref<EffectTemplate> EffectBoss::Picture() const {
    const Ref<MonsterTemplate> kind = GetTemplate();
    return packaged || !kind ? packaged : kind->frameData;
}

void EffectBoss::HideFarAway() {
    constexpr int far = -1000;
    // The target moves too, or EaseToTarget would draw it back into view.
    x = y = targetX = targetY = far;
}

// ---- A step.

void EffectBoss::Update() {
    // A width of 0 means no size is known yet, so loading is tried again in each step.
    if (width == 0) LoadFrameTemplate();
    if (state != Gone) {
        SpreadBurst();
        UpdateConditions();
    }
    switch (state) {
        case Gone: return;
        case DyingState:
            StepFrames(StandFrames());
            Explode();
            return EaseToTarget();
        case Hurt:  // a blow moves it, no more
            state = Standing;
            [[fallthrough]];
        case Standing: StepFrames(StandFrames()); return EaseToTarget();
        case Attacking: return UpdateAttack();
        case Resting: return UpdateLeap();
        case Moving: return UpdateMove();
        case Falling: hurtTicks = 0; return UpdateFall();
    }
}

void EffectBoss::Explode() {
    constexpr int middle = 20;
    if (!GameTime::Every(5)) return;
    const int half = GetWidth() / 2;
    TargetEffect::StartAt(167, x + GameUtil::RandomBetween(-half, half),
                          GetY() + middle + GameUtil::RandomBetween(0, middle), 1);
}

// Of every attack; its last frame ends it.
void EffectBoss::StepAttack(const Frames &table) {
    // Tested before StepFrames, so the attack ends in the step after its last frame is reached.
    if (frameIndex >= table.Size() - 1) state = Standing;
    if (const Ref<Character> target = FirstTarget()) dir = x < target->x ? 1 : -1;
    StepFrames(table);
}

void EffectBoss::EaseToFirstTarget(bool alsoUp) {
    const Ref<Character> target = FirstTarget();
    if (!target) return;
    x += (target->x - x) / 4;
    if (alsoUp) y += (target->y - y) / 4;
    // Moving targetX along keeps EaseToTarget from pulling the boss back afterwards.
    targetX = x;
}

void EffectBoss::ThrowAtTargets(int lift) {
    constexpr int dart = 24, hand = 45;
    for (const auto &target : attackTargets)
        ActorEffect::Start(x + hand * dir, y - lift, this, target.Lock(), dart);
}

void EffectBoss::Leap() {
    leap = Rising;
    leapSpeed = 0;
    Obey(Resting);
}

// Up and out of sight, and down again on whoever stands there.
void EffectBoss::UpdateLeap() {
    constexpr int outOfSight = -500, quake = 10;
    hurtTicks = 0;
    if (leap == Rising) {
        // The rise quickens by a pixel in each step: 1, 2, 3, so 6 after three steps.
        y -= ++leapSpeed;
        StepFrames(RiseFrames());
        if (y > outOfSight) return;
        leap = Dropping;
        leapSpeed = 0;
    } else if (leap == Dropping) {
        leapSpeed += 2;
        y += leapSpeed;
        x = targetX;
        StepFrames(DropFrames());
        // The quickening fall can overshoot homeY, so y is set back to it exactly.
        if (y < homeY) return;
        y = targetY = homeY;
        leap = OnGround;
        state = Standing;
        Camera::worldShakeFrames = quake;
        StartBurst();
    }
}

// ---- Its picture.

void EffectBoss::Paint(GraphicsContext &g) const {
    PaintBoss(g, Picture(), x, x, homeY);
}

// Two rows of flames that run away from where it landed.
void EffectBoss::SpreadBurst() {
    constexpr int spacing = 50, longest = 50, below = 25, groundBlow = 2;
    if (!bursting) return;
    ++burstCounter;
    for (int side : {-1, 1}) {
        // The rows reach 50 pixels to each side in the first step, 100 in the second and 2500 in
        // the 50th; flames beyond the map's edges are left out.
        const int atX = x + side * spacing * burstCounter;
        if (atX >= 0 && atX <= TileMap::pixelWidth)
            EffectList::Play(attackKind == groundBlow ? 19 : 22, atX, y + below, 2);
    }
    if (burstCounter < longest) return;
    burstCounter = 0;
    bursting = false;
}
