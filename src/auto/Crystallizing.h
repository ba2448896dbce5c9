#pragma once

#include "core/Ref.h"

class Item;

// Gives a thing stars, one after the other, until it has as many as the player wants. Not built yet.
class Crystallizing {
public:
    static void Start() {}
    static void Stop() {}

    // Which thing gets stars, how many it has and is to have; -1 when nothing is wanted.
    static inline Ref<Item> item;
    static inline int stars = -1, targetStars = -1;
    static void Forget();
};
