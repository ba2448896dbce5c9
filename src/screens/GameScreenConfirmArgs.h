#pragma once

#include "core/Ref.h"

// Two numbers that the game screen keeps over a question to the player.
class GameScreenConfirmArgs : public virtual Object {
public:
    int first = 0, second = 0;
};
