#pragma once

#include "core/Array.h"
#include "core/ObjectList.h"

class BackgroundItem;

// What stands behind a new character while it is being made, by race.
class CreationTables {
public:
    static inline Table<int, 3> backgroundTypes{}, bodyIds{}, legIds{};
    static inline Table<int, 3> widths{}, heights{};  // of the preview's map, in tiles
    static inline Table<Array<int>, 3> tiles{}, tileFlags{};
    static inline Table<ObjectList<Ref<BackgroundItem>>, 3> sceneryItems{};
};
