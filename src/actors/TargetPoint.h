#pragma once

#include "core/Ref.h"

// One step of a character's walk.
class TargetPoint : public virtual Object {
public:
    enum StepKind { None, Stay, Run, Rise, Drop };

    TargetPoint(int x, int y, int stepKind = None) : x(x), y(y), stepKind(stepKind) {}

    int x, y;
    int stepKind;
};
