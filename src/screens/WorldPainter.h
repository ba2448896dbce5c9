#pragma once

#include "core/Ref.h"

class Character;
class GraphicsContext;

// Paints the map with all that stands, falls and shines on it, from the scenery to the clouds.
class WorldPainter {
public:
    static void Paint(GraphicsContext &g);
    static void PaintMapLayer(GraphicsContext &g, int layer);  // decorations of one depth

    // What a character says, above its head.
    static void PaintSpeech(GraphicsContext &g, const Ref<Character> &speaker);
};
