#pragma once

#include "core/Ref.h"

// One step of a character's walk.
class TargetPoint : public virtual Object {
public:
    enum StepKind { None, Stay, Run, Rise, Drop };

    TargetPoint(int x, int y, int stepKind = None, int sign = 0)
        : x(x), y(y), stepKind(stepKind), sign(sign) {}

    int x, y;
    int stepKind;
    int sign;  // 1 to the right, -1 to the left
};
