#pragma once

#include "actors/effects/Dart.h"

class Character;
struct SkillAnimation;

// The shot of a character's attack, which takes effect when it arrives or its target is gone.
class AttachedEffect : public virtual Object {
public:
    AttachedEffect(const Ref<Character> &owner, int dartId, const Ref<SkillAnimation> &animation, int x,
                   int y);

    void Update();
    void Paint(GraphicsContext &g) const { dart.Paint(g); }
    void Finish();

    const Ref<SkillAnimation> animation;  // that it belongs to

private:
    const WeakRef<Character> owner;
    Dart dart;
};
