#pragma once

#include <string>

#include "core/Ref.h"

class EffectTemplate;

// What all monsters of one kind share.
class MonsterTemplate : public virtual Object {
public:
    int templateId = 0;
    std::string name;
    double hp = 0;
    enum MoveKind { StandsStill, Flies = 4, FliesAndLands = 5 };  // 1 to 3 walk
    int moveKind = StandsStill;
    int patrolRange = 0;     // pixels to each side of its home
    int speed = 0;           // pixels a step
    int projectileKind = 0;  // of attacks from afar

    Ref<EffectTemplate> frameData;  // none until it was loaded
};
