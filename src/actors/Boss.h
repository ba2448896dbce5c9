#pragma once

#include "actors/Monster.h"

// A large monster that the server leads: it goes where it is told and strikes several characters at once.
class Boss : public Monster {
public:
    explicit Boss(const Record &record);
    bool IsSpecialMonster() const override { return true; }
    void StartHurt() override;
    void Return(double newHp) override;

    int targetX = 0, targetY = 0;  // where it goes

    void Obey(State order);  // the dead don't

protected:
    // Damages stand beside their targets; a target that nobody knows is empty.
    void Aim(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind);
    Ref<Character> FirstTarget() const;
    void HitTargets(int effect);  // 0: shows nothing
    Array<WeakRef<Character>> attackTargets;
    int attackKind = 0;

    void StepFrames(const Array<int> &table);
    void EaseToTarget();
    int frameIndex = 0, pose = 0;  // in the table of what it does, and its frame

    // Its shadow lies at the second point.
    void PaintBoss(GraphicsContext &g, const Ref<EffectTemplate> &picture, int atX, int groundX, int groundY,
                   int shadowLift = 0) const;
};
