#include "screens/PlayerControls.h"

PlayerControls::Challenge PlayerControls::challenge;

// Not built yet.
void PlayerControls::UpdateKeys() {}

// Not built yet.
void PlayerControls::WalkToPoint(int x, int y, int mode) {}

// Not built yet.
void PlayerControls::StartJump(int xSpeed) {}

// Not built yet.
void PlayerControls::Reset() {}

// Not built yet.
void PlayerControls::TypeChallenge(int code) {}

// Not built yet.
void PlayerControls::UpdateWorldTap() {}

// Not built yet.
void PlayerControls::UpdateCameraDrag() {}

// Not built yet.
void PlayerControls::UpdateMovement() {}
