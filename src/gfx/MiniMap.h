#pragma once

#include <string>

// The small map of where the player is.
class MiniMap {
public:
    static void LoadImages() {}         // Not built yet.
    static void ResetForMap() {}        // Not built yet.
    static void ApplyPendingImage() {}  // Not built yet.

    // Names the picture that is kept of a map; empty when there is none.
    static std::string ReadCachedHash(int mapId) { return {}; }  // Not built yet.
};
