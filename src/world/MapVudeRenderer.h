#pragma once

class GraphicsContext;

// Some maps are painted, not built of tiles: pictures and moving figures, each where the map's layout has put
// it. They bring a ground of their own along.
class MapVudeRenderer {
public:
    // For a new map, once its ordinary ground is known. What is painted takes the place of the tiles; when
    // something of it is missing or broken, they stay.
    static void LoadTileData();
    static bool IsActiveOnCurrentMap();

    static void PaintBackdrop(GraphicsContext &g);  // on the whole screen
    // In map pixels: 1 behind the actors, 3 before them. Under a dark sky what stands still is dimmed.
    static void PaintLayer(GraphicsContext &g, int layer, bool isDim = false);
};
