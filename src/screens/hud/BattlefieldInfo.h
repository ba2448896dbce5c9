#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

class GraphicsContext;

// Two teams fight on a map until one has all points. The server tells how it stands; a bar at the top of the
// screen shows it to those who are there.
class BattlefieldInfo : public virtual Object {
public:
    static inline Ref<BattlefieldInfo> current;
    static bool IsPveBarActive();  // the player is on that map

    struct Team {
        std::string name;
        int points = 0, lives = 0;
    };
    Team left, right;
    int mapId = 0;
    int pointsToWin = 1, livesAtStart = 0;
    void SetTime(int seconds);  // until it ends

    void Paint(GraphicsContext &g, int middle, int width) const;

private:
    std::int64_t toldAt = 0;
    int seconds = 0;
};
