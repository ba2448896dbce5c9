#pragma once

// The small map of where the player is.
class MiniMap {
public:
    static void LoadImages() {}         // Not built yet.
    static void ResetForMap() {}        // Not built yet.
    static void ApplyPendingImage() {}  // Not built yet.
};
