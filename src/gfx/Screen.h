#pragma once

class GraphicsContext;

namespace host {
struct Rect;
}

// The whole picture, in logical pixels.
class Screen {
public:
    // Set once at start.
    static inline int width = 0, height = 0;
    static inline int halfWidth = 0, halfHeight = 0;

    // Fingers tap it, and a keyboard that comes up covers half of it.
    static inline bool isHandset = false;

    static void LayOut();  // takes the window's size

    static void ResetClip(GraphicsContext &g);      // and the translation
    static void Fill(GraphicsContext &g, int rgb);  // all of it, whatever the translation

    // Whether anything that is drawn in this area can be seen.
    static bool Shows(const GraphicsContext &g, const host::Rect &area);
};
