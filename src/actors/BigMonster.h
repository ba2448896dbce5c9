#pragma once

#include "actors/Monster.h"

// A large monster that the server leads: it goes where it is told and strikes several characters at once. Its
// frames for each of that come with its pictures.
class BigMonster : public Monster {
public:
    BigMonster(int id, int x, int y, int templateId, double hp, double maxHp, int level);
    bool IsSpecialMonster() const override { return true; }
    void Paint(GraphicsContext &g) override;
    void Update() override;

    void MoveTo(int newX, int newY);  // y -1: only sideways
    void EnterState0() { state = Gone; }
    void EnterState4() { state = Resting; }  // its new place was set before
    void Attack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind, int direction);

    int targetX = 0, targetY = 0;

private:
    void LoadBigFrameSets();
    void StepFrames(const Array<int> &table);
    void EaseToTarget();
    void UpdateWalk();
    void UpdateAttack();
    void FindShadow();
    int BesideLedge() const;

    // Standing, moving, an attack for each kind, and what goes with them.
    enum Table {
        StandTable,
        MoveTable,
        SettleTable = 13,
        HitStepTable = 15,
        HitEffectTable = 16,
        TableCount
    };
    Array<Array<int>> bigFrameSets;
    int bigFrameStep = 0, bigFrame = 0;
    int bigShadowX = 0, bigShadowY = 0;
    int attackKind = 0;
    Array<WeakRef<Character>> attackTargets;
    Array<int> attackDamages;
};
