#pragma once

#include <cstdint>

#include "actors/skills/SkillAnimation.h"
#include "core/Array.h"
#include "core/ObjectList.h"

class Arrow;
class AttachedEffect;
class Character;
class MapActor;
class Monster;
class SpriteEffectTemplate;

// A hit on its way: its picture at the target, which is hurt once.
struct HitRecord {
    int frame = 0;
    WeakRef<Monster> monster;
    WeakRef<Character> character;
    Ref<SpriteEffectTemplate> picture;
    bool isApplied = false;
};

// What a character does with a skill at this moment.
struct CharacterAttack {
    // The animation that was asked for and the one that plays. A step handles each frame once and advances
    // it.
    Ref<SkillAnimation> skillAnim, skillAnimVariant;
    bool skillAnimInAir = false;
    bool isForShow = false;  // it strikes nobody
    int skillFrame = 0;
    const Array<SkillFrame> *Frames() const;  // of the variant; none while there is none
    bool HasFramesLeft() const;

    // What is painted over the body for a frame: started by the animation.
    struct Overlay {
        Ref<SpriteEffectTemplate> picture;
        int frame = 0, x = 0, y = 0;
    };
    Table<Overlay, 3> overlays;

    Array<HitRecord> hitRecords;
    Ref<Arrow> arrow;
    Ref<AttachedEffect> attachedEffect;
    bool attackSent = false;  // one request an attack

    // Runs at the character: the mark of a task. Frame -1: it doesn't.
    Ref<SpriteEffectTemplate> overlayEffectB;
    int overlayFrameB = -1;

    // Charging, before the skill is let go.
    bool isChargingModeA = false, isChargingModeB = false;
    bool chargeReleased = false;  // and is on its way to the target
    int chargeFrames = 0, specialFrames = 0;
    int specialDuration = 0;  // milliseconds
    std::int64_t specialStartTime = 0;
    int specialSkillIndex = 0;  // the animation that follows

    bool isRegenerating = false;  // skill 8
    bool isRegenKind13 = false;

    // A special skill that the server conducts, in three phases.
    struct Cast {
        bool isCasting = false, isInAir = false;
        int kind = 0, phase = 0, frame = 0;
        int variant = 0, form = 0;  // of its pictures
        std::int64_t endTime = 0, phaseEndTime = 0;
    };
    Cast cast;
};
