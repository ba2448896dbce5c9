#pragma once

#include "core/Ref.h"

class Character;
class GraphicsContext;

// Paints the map with all that stands, falls and shines on it, from the scenery to the clouds.
class WorldPainter {
public:
    static void Paint(GraphicsContext &g);

    // What everybody says, to be read over signs and lists; and one character, above its head.
    static void PaintBubbles(GraphicsContext &g);
    static void PaintSpeech(GraphicsContext &g, const Ref<Character> &speaker);
};
