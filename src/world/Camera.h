#pragma once

#include <array>

class GraphicsContext;

// What part of the map is in view. It eases after the player, and shakes.
class Camera {
public:
    // The map's pixel at the view's top left, and where it is heading.
    static inline int x = 0, y = 0;
    static inline int targetX = 0, targetY = 0;
    static inline int minX = 0, maxX = 0, maxY = 0;

    // The view: the screen's size in logical pixels.
    static inline int viewWidth = 0, viewHeight = 0;
    static inline int halfViewWidth = 0;
    static inline int twoThirdsViewHeight = 0;  // the ground line of the scenery
    static inline int lookAhead = 0;            // in the direction that the player faces

    // The tiles in view; the last ones excluded.
    static inline int firstTileColumn = 0, firstTileRow = 0, lastTileColumn = 0, lastTileRow = 0;

    // For a new map or screen size. (-1, -1) looks at the player.
    static void Layout(int x, int y);
    static void LookFrom(int x);  // at once
    static void Update();
    static void Follow(int x, int y, int direction);  // this character
    static void Drag(int dx, int dy);                 // by a finger, a little beyond the edges
    static bool SeesColumn(int x);                    // of the map
    static bool Sees(int x, int y, int halfWidth = 0, int height = 30);
    static void ResetClip(GraphicsContext &g);  // to the whole screen; from then on map pixels count

    // ---- Shaking: so many steps, and a shock wave that starts at a column.
    static inline int worldShakeFrames = 0;
    static void StartShake(int x);
    static bool IsShaken() { return wave.isOn; }
    static void StepShaking();
    static void PaintShockWave(GraphicsContext &g);

private:
    static int InMapX(int x);  // the nearest place from where one doesn't see beyond the map
    static int InMapY(int y);
    static int HighestY();
    static void FindVisibleTiles();
    static inline int fractionX = 0, fractionY = 0;  // sixteenths of a pixel

    static int Beat();
    static inline std::array<int, 5> heights{};  // of whom it follows, the last one first
    static inline int beat = 0;                  // how far it goes along now

    struct Wave {
        bool isOn = false;
        int radius = 0, step = 0, x = 0;
    };
    static Wave wave;
};
