#pragma once

#include <cstdint>
#include <optional>

#include "core/Ref.h"

class Character;
class Monster;

// What others have done to a character, for some seconds. Its step counts them down, and Character::SetFree
// ends them all.
struct CharacterConditions {
    // Held by somebody's skill, and holding somebody.
    int heldBy = 0;
    bool isHolding = false;
    WeakRef<Character> heldCharacter;
    WeakRef<Monster> heldMonster;

    // Each with its seconds, when it last counted, and whether it has started.
    struct Timed {
        bool isOn = false, hasStarted = false;
        int seconds = 0;
        std::int64_t tickTime = 0;
    };
    Timed teleportStun, hypnosis, blindness;

    // Thrown into a pose by a skill effect, which says where it is painted.
    bool isStunnedPose = false;
    int stunnedPoseFrames = 0, stunValueA = 0, stunValueB = 0;

    // A blow on its way: it hurts when it lands.
    struct Blow {
        double damage = 0;
        bool isCritical = false, isDeadly = false;
        WeakRef<Character> striker;
        std::int64_t latestTime = 0;
    };
    std::optional<Blow> blow;
};
