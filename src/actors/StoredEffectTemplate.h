#pragma once

#include "core/Array.h"

// A small effect made of icons, as the downloaded record tells it.
class StoredEffectTemplate : public virtual Object {
public:
    struct Frame {
        int imageId = 0, x = 0, y = 0;
    };

    int id = 0;
    Array<Frame> frames;
};
