#pragma once

#include "actors/Boss.h"

class EffectTemplate;

// A boss that is drawn from effect data. There is at most one of each kind on a map; the server says what it
// does and whom that hurts.
class EffectBoss : public Boss {
public:
    int GetX() const override { return x; }
    int GetHeight() const override { return 40; }
    void Paint(GraphicsContext &g) const override;
    void Update() override;

    void Attack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind) {
        Aim(targets, damages, kind);
    }
    void HideFarAway();
    void StartBurst() { bursting = true; }

    bool IsRising() const { return state == Resting && leap == Rising; }
    void Leap();  // to come down at its target point

protected:
    EffectBoss(const Record &record, int effectId);

    using Frames = Array<int>;
    virtual const Frames &StandFrames() const = 0;
    virtual const Frames &RiseFrames() const { return StandFrames(); }  // of its jump
    virtual const Frames &DropFrames() const { return StandFrames(); }
    virtual void UpdateAttack() = 0;
    virtual void UpdateMove() { state = Standing; }

    void StepAttack(const Frames &table);
    void ThrowAtTargets(int lift);
    void EaseToFirstTarget(bool alsoUp = true);
    static constexpr int blow = 102;  // the effect of most hits

private:
    void Explode();
    void UpdateLeap();
    void SpreadBurst();
    Ref<EffectTemplate> Picture() const;

    const Ref<EffectTemplate> packaged;  // none: the server has one for monsters of its kind
    int burstCounter = 0;
    bool bursting = false;
    enum { OnGround, Rising, Dropping } leap = OnGround;
    int leapSpeed = 0;
};
