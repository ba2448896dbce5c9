#pragma once

#include "core/Ref.h"

class GraphicsContext;

// Another player's request, answered with yes or no before its seconds run out.
class CountdownBox : public virtual Object {
public:
    void Paint(GraphicsContext &g) {}  // Not built yet.
};
