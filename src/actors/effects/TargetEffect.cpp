/*
 * Puts icon effects on the map, at a fixed place or tied to an actor, and takes them out when
 * their run is over. The start methods build and add them. UpdateAll of the base class then calls
 * Update, which moves an effect along with its actor before it advances the run.
 */
#include "actors/effects/TargetEffect.h"

#include "actors/Character.h"
#include "actors/Monster.h"
#include "world/Background.h"
#include "world/Camera.h"

// Among so many nobody misses one.
void TargetEffect::Add(const Ref<TargetEffect> &effect) {
    constexpr int most = 1000;
    // The limit counts everything in mapEffects, and beyond it a new effect is dropped without the
    // caller being told.
    if (mapEffects.Size() < most) mapEffects.AddElement(effect);
}

void TargetEffect::AddEffectAt(int kind, int x, int y, int loops, int transform) {
    const auto effect = Make<TargetEffect>(SpriteRun(kind, loops), x, y);
    effect->transform = transform;
    Add(effect);
}

void TargetEffect::StartOn(int kind, const Ref<Character> &character, int loops) {
    const auto effect = Make<TargetEffect>(SpriteRun(kind, loops), character->x, character->y);
    effect->character = character;
    // Brings in the actor's vertical offset at once, as a paint may come before the first Update.
    effect->Follow();
    Add(effect);
}

void TargetEffect::StartOnMonster(int kind, const Ref<Monster> &monster, int loops) {
    const auto effect = Make<TargetEffect>(SpriteRun(kind, loops), monster->x, monster->y);
    effect->monster = monster;
    effect->Follow();
    Add(effect);
}

void TargetEffect::Update() {
    Follow();
    if (!run.Advance()) mapEffects.RemoveElement(this);
}

void TargetEffect::Paint(GraphicsContext &g) const {
    if (IsInView()) run.Paint(g, x, y, transform);
}

bool TargetEffect::IsInView() const {
    constexpr int half = 20;
    return Camera::Sees(x, y, half);
}

// Where somebody left, it ends by itself.
void TargetEffect::Follow() {
    const auto place = [this](const auto &actor) {
        x = actor.x;
        y = actor.y + Background::actorYOffset;
    };
    // The actor is held weakly. Once it is gone, x and y keep their last values while the run
    // plays on to its end.
    if (const auto followed = character.Lock()) place(*followed);
    if (const auto followed = monster.Lock()) place(*followed);
}
