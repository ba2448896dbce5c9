#pragma once

#include "actors/IconFrame.h"
#include "core/Array.h"
#include "core/Ref.h"

// A small effect made of icons, as the downloaded record tells it.
class SpriteEffectTemplate : public virtual Object {
public:
    int id = 0;
    Array<IconFrame> frames;
};
