#pragma once

#include <cstdint>
#include <deque>

#include "core/Ref.h"

class Item;

// Lays down everything that the player carries, a thing at a time, so that the server can follow.
class BagEmptier {
public:
    static void Ask();  // first: the two letters that begin it are quickly typed
    static void UseAllSecondItems();
    static void Update();
    static void Stop();

private:
    static inline std::deque<Ref<Item>> things;
    static inline std::int64_t nextAt = 0;
};
