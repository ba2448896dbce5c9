#pragma once

#include "core/Ref.h"

// The quest that the player is on.
class TaskRecord : public virtual Object {
public:
    int taskId = 0;
    int stepIndex = 0;
    bool isDone = false;
};
