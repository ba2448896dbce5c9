#pragma once

#include "actors/effects/SpriteEffectBase.h"
#include "actors/effects/SpriteRun.h"

class Character;
class Monster;

// A small effect on the map, at a place or on somebody: hits, healing, stars over a stunned head.
class TargetEffect : public SpriteEffectBase {
public:
    static void AddEffectAt(int kind, int x, int y, int loops, int transform);
    static void StartAt(int kind, int x, int y, int loops) { AddEffectAt(kind, x, y, loops, 0); }
    static void StartOn(int kind, const Ref<Character> &character, int loops);
    static void StartOnMonster(int kind, const Ref<Monster> &monster, int loops);

    TargetEffect(const SpriteRun &run, int x, int y) : run(run), x(x), y(y) {}

    void Update() override;
    void Paint(GraphicsContext &g) const override;
    bool IsOrnament() const override { return IsInView(); }

private:
    static void Add(const Ref<TargetEffect> &effect);
    void Follow();
    bool IsInView() const;

    SpriteRun run;
    int x, y;  // map pixels
    int transform = 0;
    WeakRef<Character> character;
    WeakRef<Monster> monster;
};
