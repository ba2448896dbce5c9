#pragma once

#include "actors/MapActor.h"

class Monster : public MapActor {
public:
    int GetX() const override { return x; }
    int GetY() const override { return y; }
    int GetWidth() const override { return width; }
    int GetHeight() const override { return height; }

    int id = 0;
    bool ownedByPlayer = false;  // a pet: its id needs 32 bits
    int x = 0, y = 0, width = 0, height = 0;
};
