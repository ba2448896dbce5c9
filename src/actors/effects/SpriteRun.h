#pragma once

#include "core/Ref.h"

class GraphicsContext;
class SpriteEffectTemplate;

// One showing of a small effect that is made of icons. Kinds count from 1; of an unknown one nothing shows.
class SpriteRun {
public:
    SpriteRun(int kind, int loops);

    bool Advance();  // false once all loops are over
    void Paint(GraphicsContext &g, int x, int y, int transform = 0) const;

private:
    Ref<SpriteEffectTemplate> look;
    int loops, frame = 0;
};
