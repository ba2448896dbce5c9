#pragma once

#include "core/Array.h"
#include "core/Ref.h"

// A kind of dart, made of small images. Its trail changes as it ages; its head has a picture each for
// straight, slanted and diagonal flight in every frame of its animation.
class DartTemplate : public virtual Object {
public:
    int id = 0;
    int stepsPerTick = 1;
    int glowChance = 0;  // of each place of the trail, in percent
    int startSpeed = 0;  // 1024 is one pixel a step
    Array<int> tail, trail, glowEven, glowOdd;
    Array<Array<int>> head, glowHead;
};
