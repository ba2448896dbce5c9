#pragma once

#include "actors/effects/Dart.h"
#include "actors/effects/SpriteEffectBase.h"

class Character;

// A shot at a character: of a monster, a boss or a follower. Who shoots at a place makes a character there
// that belongs to no list, with a negative id: nothing happens to it.
class ActorEffect : public SpriteEffectBase {
public:
    // In place of damage: the target isn't hurt, or energy flies into it.
    static constexpr double harmless = -1, energy = -100;
    static void Start(int x, int y, double hpDamage, double mpDamage, const Ref<Character> &target,
                      int dartId);

    ActorEffect(int x, int y, double hpDamage, double mpDamage, const Ref<Character> &target, int dartId);

    void Update() override;
    void Paint(GraphicsContext &g) const override { dart.Paint(g); }

private:
    void Arrive();

    const double hpDamage, mpDamage;
    const Ref<Character> target;  // kept alive: it may have no other place
    Dart dart;
    int targetX, targetY;  // where it was seen alive last
};
