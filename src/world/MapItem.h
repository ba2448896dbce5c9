#pragma once

#include "core/Ref.h"

class Image;

// An item lying on the map.
class MapItem : public virtual Object {
public:
    static inline Ref<Image> flareImage;  // also marks a pressed button that has only one picture
};
