#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/Ref.h"

class Character;
class EffectInstance;
class Monster;

// What skills have done to a character, for some seconds. Its step counts them down.
struct CharacterConditions {
    // Held by somebody's skill, and holding somebody.
    int heldBy = 0, holdSeconds = 0;
    bool isHolding = false;
    WeakRef<Character> heldCharacter;
    WeakRef<Monster> heldMonster;

    bool hasShield = false;
    int shieldSeconds = 0;
    Ref<EffectInstance> shieldEffect;

    // Each with its seconds, when it last counted, and whether it has started.
    struct Timed {
        bool isOn = false, hasStarted = false;
        int seconds = 0;
        std::int64_t tickTime = 0;
    };
    Timed teleportStun, hypnosis, blindness, monkey;
    bool stunnedWhileBlind = false;
    std::int64_t blindStartTime = 0;

    bool startEffect39 = false;
    int effect39Seconds = 0;

    std::optional<double> pendingDamage;  // of a blow that hurts when it lands

    // Thrown into a pose by a skill effect, which says where it is painted.
    bool isStunnedPose = false;
    int stunnedPoseFrames = 0, stunValueA = 0, stunValueB = 0;

    // A notice with seconds that run out.
    struct Countdown {
        std::string text;
        int valueA = 0, valueB = 0, seconds = 0;
        std::int64_t tickTime = 0, nowTime = 0;
    };
    Countdown countdown;
};
