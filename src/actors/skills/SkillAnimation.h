#pragma once

#include "core/Array.h"
#include "core/Ref.h"

// One frame of a skill: how the body stands, what shines over it, and what it sends off. An index of 0 is
// nothing; k stands for the template k - 1.
struct SkillFrame {
    struct Part {
        int index = 0, x = 0, y = 0;
    };
    int bodyFrame = 0;
    Table<Part, 3> overlays{};
    Part launch;  // up to 99 an arrow, above an attached effect of kind index - 100
};

// How a skill looks, on the ground and in the air. Whoever plays it keeps it, also when new ones have come.
struct SkillAnimation : public virtual Object {
    int id = 0;
    int hitEffect = 0;  // shown at the target: the template hitEffect - 1
    Array<SkillFrame> groundFrames, airFrames;
};
