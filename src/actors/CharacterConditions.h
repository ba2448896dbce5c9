#pragma once

#include <cstdint>

#include "actors/Blow.h"
#include "core/Array.h"
#include "core/GameTime.h"
#include "core/Ref.h"

class Character;
class Monster;

// What others have done to a character, for some seconds. Character::SetFree ends it all.
struct CharacterConditions {
    // Ends by itself. Where the server has to say that it is over, it gets a little more time for that.
    class Timed {
    public:
        explicit Timed(int patience) : patience(patience) {}
        void Begin(int seconds) { endTime = GameTime::now + second * seconds; }
        void End() { endTime = never; }
        bool IsOn() const { return endTime != never && GameTime::now < endTime + second * patience; }
        int SecondsLeft() const { return IsOn() ? static_cast<int>((endTime - GameTime::now) / second) : 0; }

    private:
        static constexpr std::int64_t second = 1000, never = 0;
        int patience;
        std::int64_t endTime = never;
    };
    static constexpr int longestHold = 35, stunSeconds = 4, hypnosisSeconds = 11;  // unless told otherwise
    Timed vines{5}, ice{5}, teleportStun{5}, hypnosis{5}, blindness{1};

    Timed holding{5};  // somebody, in vines
    WeakRef<Character> heldCharacter;
    WeakRef<Monster> heldMonster;

    // Thrown into a pose by a skill effect, which says where it is painted.
    bool isStunnedPose = false;
    int stunnedPoseFrames = 0, stunValueA = 0, stunValueB = 0;

    Array<Blow> blows;  // on their way
};
