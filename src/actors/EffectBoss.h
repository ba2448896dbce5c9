#pragma once

#include "actors/Monster.h"

class EffectTemplate;

// A boss that is drawn from effect data. There is at most one of each kind on a map; the server says what it does
// and whom that hurts.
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

    int aimX = 0, aimY = 0;  // where it goes, and where its jump ends
    bool flyingUp = false;

protected:
    EffectBoss(int id, int x, int y, int templateId, double hp, double maxHp, int effectId);

    using Frames = Array<int>;
    virtual const Frames &StandFrames() const = 0;
    virtual void UpdateAttack() = 0;
    virtual void UpdateMove() {}

    // Falls with the first entry that the table doesn't have.
    void StepFrames(const Frames &table);
    void HitTargets(int effect);
    void ThrowAtTargets(int fromX, int fromY);
    void TurnToFirstTarget();
    void EaseToFirstTarget();
    void EaseToAim();
    void UpdateJump(const Frames &rise, const Frames &drop);
    void StartBurst() { bursting = true; }

    Array<WeakRef<Character>> attackTargets;
    Array<int> attackDamages;
    int attackKind = 0;
    int frameIndex = 0;

private:
    Ref<EffectTemplate> effectTemplate;
    int burstCounter = 0, fallSpeed = 0;
    bool bursting = false, dropping = false;
};
