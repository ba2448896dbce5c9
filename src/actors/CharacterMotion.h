#pragma once

#include <cstdint>

#include "core/ObjectList.h"

class TargetPoint;

// How a character moves, beyond where it is and how fast: what the states of its step remember. It begins
// anew whenever the character is set free.
struct CharacterMotion {
    ObjectList<Ref<TargetPoint>> walkSteps;  // of another character, still to go
    int previousState = 0;
    bool hasMadeRoom = false;                     // for its target, since it was led there
    static constexpr int nearX = 16, nearY = 25;  // of the next point: it is there

    // A faded copy stays behind after a jump.
    int prevX = 0, prevY = 0, jumpFadeFrames = 0;

    // In the air.
    int bobFrames = 0, flyBobOffset = 0, bobCounter = 0;
    bool bobUp = false;
    int stillFrames = 0;
    int landingRowY = 0;  // lands no higher than where the fall began

    int petSide = 0;

    bool isRisingOut = false;  // out of the map's bottom

    // A jump through space: counted up until it happens.
    bool isTeleporting = false;
    int teleportCounter = 0, teleportX = 0, teleportY = 0;

    // After a blow that carries the striker along, the server says where that one is. Until then, or until
    // this time, no move is reported.
    std::int64_t placeDueTime = 0;
};
