#pragma once

#include "actors/Boss.h"

// A boss whose frames, for all that it does, come with its pictures.
class BigMonster : public Boss {
public:
    explicit BigMonster(const Record &record);
    void Paint(GraphicsContext &g) const override;
    void Update() override;
    int HitY() const override { return y - 60; }

    void MoveTo(int newX, int newY);  // y -1: only sideways
    void EnterState0() { state = Gone; }
    void EnterState4() { Obey(Resting); }  // its new place was set before
    void Attack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind, int direction);

private:
    void FetchBigFrameSets();
    void UpdateWalk();
    void UpdateAttack();
    void FindShadow();
    int BesideLedge() const;

    // Standing, moving, an attack for each kind, and what goes with them.
    enum FrameSet {
        StandTable,
        MoveTable,
        SettleTable = 13,
        HitStepTable = 15,
        HitEffectTable = 16,
        TableCount
    };
    Array<Array<int>> bigFrameSets;
    static inline Awaited<int> awaitedFrameSets;  // by kind
    int bigShadowX = 0, bigShadowY = 0;
};
