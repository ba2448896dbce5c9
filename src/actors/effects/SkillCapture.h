#pragma once

#include "actors/effects/SkillEffect.h"
#include "core/Array.h"

class MapActor;

// Whirls its targets into a vessel on the ground, drops the lid and holds them until its time is over. All
// the while they are painted where it says, or not at all; whatever ends it lets them go.
class SkillCapture : public SkillEffect {
public:
    // The form chooses the vessel.
    SkillCapture(int variant, int form, int x, int y, int durationMillis,
                 const Array<Ref<MapActor>> &targets);

protected:
    void Step() override;
    void Draw(GraphicsContext &g) const override;
    void OnEnd() override;

private:
    enum Phase { Whirling, Dropping, Closing, Shaking, Holding };
    void Enter(Phase next);
    void StepWhirl();
    void HoldOnRing();
    void HideTargets();
    int VesselFrame() const;

    const int variant, durationMillis;
    const Ref<FrameStrip> vessel, lid;
    const int x, groundY;
    const int ringY;   // the middle of the whirl, where the lid hangs
    const int lidWay;  // how far it drops
    const Array<WeakRef<MapActor>> targets;
    Ref<SkillEffect> whirl;

    Phase phase = Whirling;  // its ticks count anew with each
    int ringRadius = 90, ringAngle = 25, ringSpeed = 1;
    int lidFall = 1, lidSpeed = 1;
};
