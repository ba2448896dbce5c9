#pragma once

#include "core/Array.h"
#include "core/Ref.h"

class Character;
class MapActor;

// How one is let go.
struct SpecialSkillRelease {
    int variant = 0, durationMillis = 0;
    int aimX = 0, aimY = 0;
    int spread = 0;                // of a volley's shots about that point
    int form = 0;                  // of what captures
    Array<Ref<MapActor>> targets;  // that are captured
};

// What the three special skills show: 24 is a beam, 25 a volley of shots, 26 captures its targets. They stay
// where the caster stood when they began, or rises to first. The variant chooses their pictures.
class SpecialSkillEffects {
public:
    static void ShowCharging(int skillId, const Character &caster, int variant, int durationMillis,
                             int rise = 0);

    static void ShowRelease(int skillId, const Character &caster, const SpecialSkillRelease &release);
};
