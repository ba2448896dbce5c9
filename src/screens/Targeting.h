#pragma once

#include <cstdint>

#include "core/Ref.h"

class Character;
class MapActor;

// What the player does with whom they aim at: walk there, strike, talk, pick up, look closer.
class Targeting {
public:
    // The fire key: goes through a gateway under the player, unless it is to attack only; otherwise strikes,
    // talks to or picks up what is aimed at.
    static void Act(bool attackOnly);
    static void SelectTarget(const Ref<MapActor> &actor);  // a tap on one that is aimed at
    static void PickUpNearest();                           // of what lies about
    static bool IsBlockedToward(const Ref<MapActor> &actor);

    static Ref<MapActor> FindObjectAt(int x, int y);  // the nearest, with a finger's margin

    static void UpdateTapMarker();
    static void UpdateApproachTarget();  // two fire presses begin it, and the next one ends it
    static void StrikeOn();              // once a step, after the keys: a blow would swallow them

    static inline int npcTalkPause = 0;
    static void MarkTap(int x, int y);  // shows where the player goes, unless somebody stands there
    static void Reset();

private:
    static constexpr int approachSteps = 10;
    static bool ActOnFocus();  // true: the skill is used at once
    static void ApproachFocusedItem();
    static void PointAt(const Ref<MapActor> &actor);  // an arrow that says what the tap has chosen
    static void AskPickUpItem673();
    static inline int pointerPause = 0;
    static inline bool tapPending = false;
    static inline int tapX = 0, tapY = 0;
    static inline std::int64_t lastFireTime = 0;
};
