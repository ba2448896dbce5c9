#pragma once

#include "actors/IconFrame.h"
#include "core/Array.h"
#include "core/Ref.h"

// A head, body, leg or bag that characters wear: a small image for each of its frames.
class PartTemplate : public virtual Object {
public:
    int kind = 0;
    Array<IconFrame> frames;

    static int FaceOf(int headPart);  // a small image, for lists; -1 when there is no such head
};
