#pragma once

#include <functional>

#include "actors/Monster.h"

// A large monster that the server leads: it goes where it is told and strikes several characters at once.
class Boss : public Monster {
public:
    explicit Boss(const Record &record);
    bool IsSpecialMonster() const override { return true; }
    void StartHurt() override;

    int targetX = 0, targetY = 0;  // where it goes

protected:
    // Damages stand beside their targets; a target that nobody knows is empty.
    void Aim(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind);
    Ref<Character> FirstTarget() const;
    void ForTargets(const std::function<void(const Ref<Character> &, int damage)> &work) const;
    void HitTargets(int effect) const;  // 0: shows nothing
    int attackKind = 0;

    void StepFrames(const Array<int> &table);
    void EaseToTarget();
    int frameIndex = 0, pose = 0;  // in the table of what it does, and its frame

    // Its shadow lies at the second point.
    void PaintBoss(GraphicsContext &g, const Ref<EffectTemplate> &picture, int atX, int groundX,
                   int groundY) const;

private:
    Array<WeakRef<Character>> attackTargets;
    Array<int> attackDamages;
};
