#pragma once

#include "actors/effects/SkillEffect.h"
#include "core/Array.h"

// Fifteen shots in turn, spread about the point that was aimed at. The last one is the biggest, and hits it.
class SkillVolley : public SkillEffect {
public:
    SkillVolley(int variant, int casterX, int casterY, int direction, int aimX, int aimY, int spread,
                int durationMillis);

protected:
    void Step() override;
    void Draw(GraphicsContext &g) const override;

private:
    struct Shot {
        int x, y, aimX, aimY;
        int speedX = 0, speedY = 0, transform = 0;
        enum State { Waiting, Flying, Bursting, Gone } state = Waiting;
        int ticks = 0;  // in this state
    };
    bool IsLast(const Shot &shot) const { return &shot == &shots.back(); }
    void Launch(Shot &shot);
    static void Fly(Shot &shot);

    const int variant, casterX, casterY, direction, interval;
    const Ref<FrameStrip> smallShot, bigShot, smallBurst, bigBurst;
    static constexpr int shotCount = 15;
    Table<Shot, shotCount> shots{};
};
