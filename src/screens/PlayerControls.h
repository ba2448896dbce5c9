#pragma once

#include <string>

class GraphicsContext;

// What keys and fingers do to the player on the map: run, jump, fly, walk to a point, drag the view.
class PlayerControls {
public:
    static void UpdateKeys();  // once a step while the game is on screen
    static void WalkToPoint(int x, int y, int mode);
    static void StartJump(int xSpeed);
    static void Reset();
    static void ResetInputState();        // also menus and prompts: the player begins anew, alive or not
    static inline int sentMoveCount = 0;  // since the last report of how long they took

    static inline bool skipKeysThisFrame = false;
    static inline bool dragging = false;  // ends with the touch
    static inline int topLeftFlash = 0;   // so many steps the status area shines after a tap

    // Letters that must be typed to go on. The server sets them.
    struct Challenge {
        bool isActive = false;
        std::string characters, typed;
    };
    static Challenge challenge;
    static void TypeChallenge(int code);

private:
    static void UpdateWorldTap();
    static void UpdateCameraDrag();
    static void UpdateMovement();
    static void RiseAgain();
    static void PerformSoftKeys();
    static void AnswerOrReply();
    static void HandleTypedKey();
};
