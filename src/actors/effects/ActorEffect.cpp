/*
 * Flies shots from a place to a character and lets them take effect there. Both ways of starting
 * put the shot into mapEffects; Update then steers its dart until it is near enough or has flown
 * too long, and Arrive removes it. A blow is handed over to the target at the start and lands on
 * arrival, while energy only shows an effect.
 */
#include "actors/effects/ActorEffect.h"

#include "actors/Character.h"
#include "actors/CharacterAttack.h"
#include "actors/effects/TargetEffect.h"
#include "ui/ClientOptions.h"
#include "world/Camera.h"
#include "world/TileMap.h"

void ActorEffect::Start(int x, int y, const Ref<Object> &shooter, const Ref<Character> &target, int dartId) {
    if (!target) return;
    const auto shot = Make<ActorEffect>(x, y, target, dartId);
    // The blow is bound to this very shot, which Arrive later hands to LandBlow.
    if (shooter) target->PassBlow(shooter, shot);
    Launch(shot, dartId);
}

void ActorEffect::StartEnergy(int x, int y, const Ref<Character> &mark, const Ref<Character> &gatherer) {
    constexpr int energy = 25;
    const auto shot = Make<ActorEffect>(x, y, mark, energy);
    shot->isEnergy = true;
    shot->gatherer = gatherer;
    Launch(shot, energy);
}

void ActorEffect::Launch(const Ref<ActorEffect> &shot, int dartId) {
    mapEffects.AddElement(shot);
    if (Camera::SeesColumn(shot->dart.x)) ClientOptions::Instance()->PlayActorEffectSound(dartId);
}

ActorEffect::ActorEffect(int x, int y, const Ref<Character> &target, int dartId)
    : target(target), dart(dartId, x, y), targetX(target->x), targetY(target->y) {
    dart.AimAt(targetX, targetY);
}

void ActorEffect::Update() {
    constexpr int reach = 16, aboveFeet = 10;
    // Steps of the dart, not of the game: at 4 a tick, 60 are over after 15 ticks. The shot then
    // arrives wherever it is.
    const int mostSteps = TileMap::mapId == TileMap::Village ? 600 : 60;
    if (isEnergy) {
        const Ref<Character> by = gatherer.Lock();
        if (!by || (!by->attack->isChargingModeA && !by->IsAttacking()))
            return mapEffects.RemoveElement(Ref<ActorEffect>(this));
    }
    // A dead target is no longer followed; the shot flies on to its last place.
    if (!target->IsDead()) {
        targetX = target->x;
        targetY = target->y - aboveFeet;
    }
    if (dart.Fly(targetX, targetY, reach) || dart.steps > mostSteps) Arrive();
}

void ActorEffect::Arrive() {
    constexpr int hit = 80, burst = 81;
    // The list may hold the last reference, so this one keeps the shot alive to the end of the
    // method.
    const Ref<ActorEffect> self(this);
    mapEffects.RemoveElement(self);
    if (isEnergy) return TargetEffect::StartOn(hit, target, 1);
    target->LandBlow(self);
    TargetEffect::StartOn(burst, target, 1);
    if (Camera::SeesColumn(dart.x)) ClientOptions::Instance()->PlayBurst();
}
