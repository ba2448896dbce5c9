#pragma once

#include "actors/Character.h"

class EffectTemplate;

// A spirit that belongs to somebody: the server sends it across the screen or from one enemy to the next.
class EffectCompanion : public Character {
public:
    EffectCompanion();
    void Paint(GraphicsContext &g) const override;
    void Update() override;

    bool IsAttacking() const override { return mode != IdleMode; }

    void SetOwner(int charId);  // comes, and takes the owner in
    void LetGo(const Ref<Character> &character);
    void SetTargetAndPath(int newMode, int x, int y, const Array<Ref<Character>> &targets,
                          const Array<int> &damages);

private:
    const Ref<EffectTemplate> dashPicture, visitPicture;

    enum Mode { Dash, Gather, Spin, Visit, IdleMode = 255 };
    void StepFrame();
    void FollowOwner();
    void UpdateDash();
    void UpdateVisits();

    int mode = IdleMode;
    int frameIndex = 0, bodyFrame = 0;
    bool dashing = false;
    int dashOffset = 0, savedDirection = 1, aimX = 0, aimY = 0;
    WeakRef<Character> owner;
    Ref<EffectInstance> ownerEffect;
    int ownerFrames = 0;
    Array<WeakRef<Character>> targets;
    int targetIndex = 0;
};
