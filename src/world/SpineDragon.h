#pragma once

#include "skeletal/Skeleton.h"

// The dragon that somebody called: seven balls wait where it was called, they burst into light, it streams
// out of them, fills the sky, and flies off when it is dismissed.
class SpineDragon {
public:
    enum Kind { Earth, Jade, Splendour, Ice };

    static void Preload();

    // Over that point of the map. They answer no when a figure is missing, and nothing changes.
    static bool BallsIdle(int x, int y, int kind);
    static bool PlaySummon(int x, int y, int kind);

    static void PlayLeave();
    static void Hide();  // at once
    static bool IsActive() { return dragon || balls; }

    static void Step();
    static void Paint(GraphicsContext &g);

private:
    static bool Begin(int x, int y, int kind);
    static float Scale();

    // Of the last one that was called.
    static inline int x = 0, y = 0, kind = Earth;
    static inline host::Rect bounds;            // of how it stands there
    static inline Ref<Skeleton> dragon, balls;  // the balls lie in front of it
};
