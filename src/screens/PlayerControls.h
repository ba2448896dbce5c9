#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

class Player;
class TargetPoint;

class GraphicsContext;

// What keys and fingers do to the player on the map: run, jump, fly, walk to a point, drag the view.
class PlayerControls {
public:
    static void UpdateKeys();  // once a step while the game is on screen
    static void WalkToPoint(int x, int y);
    static void StartJump(int xSpeed);
    static void Reset();
    static void ResetInputState();  // also menus: the player begins anew, alive or not

    // The player walks, or has just done so: what plays by itself lets them.
    static bool IsInCharge();
    static void TakeOver();  // from whatever leads them just now
    static bool HasLedSince(std::int64_t time) { return lastStepTime > time; }
    static bool IsHeldFast(const Player &player);  // no step until it is over

    static inline bool skipKeysThisFrame = false;

    // Letters that must be typed to go on. The server sets them.
    struct Challenge {
        bool isActive = false;
        std::string characters, typed;
    };
    static Challenge challenge;
    static void TypeChallenge(int code);

private:
    static inline std::int64_t lastStepTime = 0;      // that keys and taps have led
    static inline WeakRef<TargetPoint> chosenTarget;  // of a tap
    static void UpdateWorldTap();
    static void UpdateCameraDrag();
    static void UpdateMovement();
    static void RiseAgain();
    static void PerformSoftKeys();

    // PlayerControlsKeys.cpp: what each character does.
    static bool HandleUrgentKey();  // true: there was one
    static void HandleTypedKey();
};
