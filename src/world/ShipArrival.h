#pragma once

#include "core/ObjectList.h"

// A craft that brings somebody down onto the map, or takes somebody away. Not built yet.
class ShipArrival : public virtual Object {
public:
    int x = 0, y = 0;  // map pixels

    static inline ObjectList<Ref<ShipArrival>> arrivals;  // those that are on this map
};
