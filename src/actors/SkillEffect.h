#pragma once

#include "core/Ref.h"

class GraphicsContext;

// One running picture of a skill in use.
class SkillEffect : public virtual Object {
public:
    virtual void Update() {}                   // Not built yet.
    virtual void Paint(GraphicsContext &g) {}  // Not built yet.

    bool ended = false;
};
