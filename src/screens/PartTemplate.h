#pragma once

#include "core/Array.h"
#include "core/Ref.h"

// A head, body, leg or bag that characters wear: a small image for each of its frames.
class PartTemplate : public virtual Object {
public:
    struct Frame {
        int imageId = 0, x = 0, y = 0;
    };

    int kind = 0;
    Array<Frame> frames;
};
