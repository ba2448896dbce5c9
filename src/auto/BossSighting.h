#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "gfx/Box.h"

class GraphicsContext;

// A boss that the server has announced. The automation's list shows the last few.
struct BossSighting {
    static void Add(const std::string &notice);       // one that doesn't say who and where is passed over
    static void Forget(const std::string &bossName);  // It is dead.
    static Array<BossSighting> sightings;             // the newest last

    // Its line in the list, up to the right edge of the screen.
    Box LineAt(int y) const;
    void Paint(GraphicsContext &g, int y) const;

    std::string bossName, sightingMapName;
    int sightingMapId = -1;   // nobody knows the place
    std::int64_t seenAt = 0;  // GameTime::now

private:
    bool IsBossInZone() const;
    std::string ElapsedText() const;
    std::string Line() const;
};
