#pragma once

#include <functional>

#include "actors/Monster.h"

class EffectTemplate;

// A boss that is drawn from effect data. There is at most one of each kind on a map; the server says what it
// does and whom that hurts.
class EffectBoss : public Monster {
public:
    int GetX() const override { return x; }
    int GetHeight() const override { return 40; }
    bool IsSpecialMonster() const override { return true; }
    void Paint(GraphicsContext &g) override;
    void Update() override;

    // Damages stand beside their targets; a target that nobody knows is empty.
    void Attack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind);
    void HideFarAway();
    void StartBurst() { bursting = true; }

    int aimX = 0, aimY = 0;  // where it goes, and where its jump ends
    bool flyingUp = false;

protected:
    EffectBoss(int id, int x, int y, int templateId, double hp, double maxHp, int effectId);

    using Frames = Array<int>;
    virtual const Frames &StandFrames() const = 0;
    virtual const Frames &RiseFrames() const { return StandFrames(); }  // of its jump
    virtual const Frames &DropFrames() const { return StandFrames(); }
    virtual void UpdateAttack() = 0;
    virtual void UpdateMove() { hurtTicks = 0; }

    void StepFrames(const Frames &table);
    void StepAttack(const Frames &table);
    void HitTargets(int effect);  // 0: shows nothing
    void ThrowAtTargets(int lift);
    void EaseToFirstTarget(bool alsoUp = true);
    static constexpr int blow = 102;  // the effect of most hits

    int attackKind = 0;
    int frameIndex = 0;

private:
    void Explode();
    void EaseToAim();
    void UpdateJump();
    void SpreadBurst();
    Ref<Character> FirstTarget() const;
    void ForTargets(const std::function<void(const Ref<Character> &, int damage)> &work) const;

    const Ref<EffectTemplate> effectTemplate;
    Array<WeakRef<Character>> attackTargets;
    Array<int> attackDamages;
    int burstCounter = 0, fallSpeed = 0;
    bool bursting = false, dropping = false;
};
