#pragma once

class GraphicsContext;

// Every icon of the game by its number, from wherever it is to be had.
class SmallImageCache {
public:
    static void DrawSmallImage(GraphicsContext &g, int id, int x, int y, int transform, int anchor) {
    }                                   // Not built yet.
    static void LoadBigSheets() {}      // Not built yet.
    static void CreatePlaceholder() {}  // Not built yet.
    static void ZoomOneHook() {}
};
