#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"

// The quest that the player is on.
class TaskRecord : public virtual Object {
public:
    int taskId = 0;
    int stepIndex = 0;
    std::string title, description;
    Array<std::string> stepTexts;  // "#" in front: somebody says it
    Array<int> counts;             // what each step wants, and has
    int count = 0;

    bool IsFirst() const { return taskId == 0; }  // it leads new players by the hand
};
