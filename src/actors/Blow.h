#pragma once

#include <cstdint>

#include "core/Ref.h"

// A blow that the server has told of. Its victim keeps it until it lands.
struct Blow {
    WeakRef<Object> striker;  // or the shot that carries it
    double damage = 0, mpDamage = 0;
    bool isCritical = false, isDeadly = false;
    bool showsInTraining = false;
    bool isInHp = false;  // the server has told HP since then: it only shows
    std::int64_t latestTime = 0;

    bool IsOnItsWay() const;
};
