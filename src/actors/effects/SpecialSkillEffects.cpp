/*
 * Turns a skill number and a caster into pictures on the effect layers, once for the charging and
 * once for the release. Both put a pose in the first layer. Charging adds a sound and a glow at
 * the hand in the third, while the release adds the beam, volley or capture itself there. The
 * effects get the caster's position and direction as plain numbers, so they don't follow when he
 * moves. An unknown skill number shows nothing.
 */
#include "actors/effects/SpecialSkillEffects.h"

#include "actors/Character.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/SkillBeam.h"
#include "actors/effects/SkillCapture.h"
#include "actors/effects/SkillGlow.h"
#include "actors/effects/SkillVolley.h"
#include "ui/ClientOptions.h"

namespace {

// Volley is 25 and Capture 26 by counting on from Beam, so the order matters.
enum Skill { Beam = 24, Volley, Capture };

// Who wears the big disguise has his hands elsewhere.
int HandShift(const Character &caster, int shift) {
    constexpr int bigDisguise = 1265;
    // The shift goes along the caster's direction: -15 takes 15 off x for direction 1 and adds 15
    // for direction -1.
    return caster.HasEquippedTemplate(bigDisguise) ? caster.direction * shift : 0;
}

void ShowBehind(const SkillGlow::Look &look, const Character &caster, int y, int variant,
                int durationMillis) {
    constexpr int depth = 13;
    EffectLayerList::AddFirstLayer(Make<SkillGlow>(look, variant, caster.x + HandShift(caster, -15),
                                                   y + depth, caster.direction, durationMillis));
}

void ShowAtHand(const SkillGlow::Look &look, int sound, const Character &caster, int dx, int y, int variant,
                int durationMillis) {
    ClientOptions::PlaySoundAt(sound, 0.5f);
    // dx counts forward from the caster: 20 at x 300 with direction -1 gives 280, before any hand
    // shift.
    EffectLayerList::AddThirdLayer(Make<SkillGlow>(look, variant,
                                                   caster.x + HandShift(caster, 10) + caster.direction * dx,
                                                   y, caster.direction, durationMillis));
}

}  // namespace

void SpecialSkillEffects::ShowCharging(int skillId, const Character &caster, int variant, int durationMillis,
                                       int rise) {
    // y grows downwards, so a caster who is to rise by 30 gets his pictures 30 higher from the
    // start.
    const int y = caster.y - rise;
    switch (skillId) {
        case Beam:
            ShowBehind(SkillGlow::beamCharge, caster, y, variant, durationMillis);
            return ShowAtHand(SkillGlow::beamHand, 31, caster, -3, y, variant, durationMillis);
        case Volley:
            ShowBehind(SkillGlow::volleyPose, caster, y, variant, durationMillis);
            // 20 ahead is also where SkillVolley starts its shots, so the two distances belong
            // together.
            return ShowAtHand(SkillGlow::volleyHand, 38, caster, 20, y - 4, variant, durationMillis);
        case Capture:
            ShowBehind(SkillGlow::capturePose, caster, y, variant, durationMillis);
            return ShowAtHand(SkillGlow::captureHand, 37, caster, 0, y - 50, variant, durationMillis);
        default: return;
    }
}

void SpecialSkillEffects::ShowRelease(int skillId, const Character &caster,
                                      const SpecialSkillRelease &release) {
    const int variant = release.variant, millis = release.durationMillis, direction = caster.direction;
    // The volley adds its own 20 to this x: from 100 with direction 1 its shots start at 120, or
    // at 135 with the big disguise.
    const int x = caster.x + HandShift(caster, 15), y = caster.y;
    switch (skillId) {
        case Beam:
            // The pose gets the same time as the beam. A time of 0 would let it play through once
            // instead.
            ShowBehind(SkillGlow::beamRelease, caster, y, variant, millis);
            return EffectLayerList::AddThirdLayer(
                Make<SkillBeam>(variant, x, y, direction, release.aimX, millis));
        case Volley:
            ShowBehind(SkillGlow::volleyPose, caster, y, variant, millis);
            return EffectLayerList::AddThirdLayer(Make<SkillVolley>(variant, x, y, direction, release.aimX,
                                                                    release.aimY, release.spread, millis));
        case Capture:
            ShowBehind(SkillGlow::capturePose, caster, y, variant, millis);
            // The vessel stands at the aim and not at the caster, so x and its hand shift play no
            // part here.
            return EffectLayerList::AddThirdLayer(Make<SkillCapture>(variant, release.form, release.aimX,
                                                                     release.aimY, millis, release.targets));
        default: return;
    }
}
