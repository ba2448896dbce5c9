#include "actors/effects/ActorEffect.h"

#include "actors/Character.h"
#include "actors/effects/TargetEffect.h"
#include "ui/ClientOptions.h"
#include "world/Camera.h"
#include "world/TileMap.h"

void ActorEffect::Start(int x, int y, double hpDamage, double mpDamage, const Ref<Character> &target,
                        int dartId) {
    if (!target) return;
    mapEffects.AddElement(Make<ActorEffect>(x, y, hpDamage, mpDamage, target, dartId));
    if (Camera::SeesColumn(x)) ClientOptions::Instance()->PlayActorEffectSound(dartId);
}

ActorEffect::ActorEffect(int x, int y, double hpDamage, double mpDamage, const Ref<Character> &target,
                         int dartId)
    : hpDamage(hpDamage),
      mpDamage(mpDamage),
      target(target),
      dart(dartId, x, y),
      targetX(target->x),
      targetY(target->y) {
    dart.AimAt(targetX, targetY);
}

void ActorEffect::Update() {
    constexpr int reach = 16, aboveFeet = 10;
    const int mostSteps = TileMap::mapId == 0 ? 600 : 60;
    if (!target->IsDead()) {
        targetX = target->x;
        targetY = target->y - aboveFeet;
    }
    if (dart.Fly(targetX, targetY, reach) || dart.steps > mostSteps) Arrive();
}

void ActorEffect::Arrive() {
    constexpr int hit = 80, burst = 81;
    mapEffects.RemoveElement(this);
    const bool isEnergy = mpDamage == energy;
    if (target->charId >= 0 && isEnergy)
        TargetEffect::StartOn(hit, target, 1);
    else if (target->charId >= 0 && mpDamage != harmless)
        target->TakeDamage(hpDamage, mpDamage, false, true);
    if (isEnergy) return;
    TargetEffect::StartOn(burst, target, 1);
    if (Camera::SeesColumn(dart.x)) ClientOptions::Instance()->PlayBurst();
}
