#pragma once

#include "actors/effects/Dart.h"
#include "actors/effects/SpriteEffectBase.h"

class Character;

// A shot at a character: of a monster, a boss or a follower. It carries the blow that the shooter is about to
// strike; without one it is harmless. Who shoots at a place makes a character there that belongs to no list.
class ActorEffect : public SpriteEffectBase {
public:
    static void Start(int x, int y, const Ref<Object> &shooter, const Ref<Character> &target, int dartId);
    // Only shines where it arrives, and isn't wanted any more once its gatherer has let go.
    static void StartEnergy(int x, int y, const Ref<Character> &mark, const Ref<Character> &gatherer);

    ActorEffect(int x, int y, const Ref<Character> &target, int dartId);

    void Update() override;
    void Paint(GraphicsContext &g) const override { dart.Paint(g); }

private:
    static void Launch(const Ref<ActorEffect> &shot, int dartId);
    void Arrive();

    bool isEnergy = false;
    WeakRef<Character> gatherer;
    const Ref<Character> target;  // kept alive: it may have no other place
    Dart dart;
    int targetX, targetY;  // where it was seen alive last
};
