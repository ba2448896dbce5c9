#pragma once

#include <cstdint>

#include "core/ObjectList.h"

class TargetPoint;

// How a character moves, beyond where it is and how fast: what the states of its step remember.
struct CharacterMotion {
    ObjectList<Ref<TargetPoint>> walkSteps;  // of another character, still to go
    int previousState = 0;

    // A faded copy stays behind after a jump.
    int prevX = 0, prevY = 0, jumpFadeFrames = 0;

    // In the air.
    int bobFrames = 0, flyBobOffset = 0, bobCounter = 0;
    bool bobUp = false;
    int stillFrames = 0;
    int landingRowY = 0;  // lands no higher than where the fall began
    int jumpUpStep = 0;
    bool jumpDone = false;

    int frameTick = 0;
    int walkDustCounter = 0;
    bool walkFlagA = false, walkFlagB = false;
    int petSide = 0;

    bool isRisingOut = false;  // out of the map's bottom

    // Where the server puts it in its next step.
    bool isServerMoving = false;
    int serverMoveKind = 0, serverMoveX = 0, serverMoveY = 0, serverMoveFrames = 0;

    // A jump through space: counted up until it happens.
    bool isTeleporting = false;
    int teleportCounter = 0, teleportX = 0, teleportY = 0;

    int focusCheckDelay = 0;
};
