#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <string_view>

#include "core/Ref.h"
#include "host/Shapes.h"

class GraphicsContext;
class Skeleton;

// Something on a painted map that moves by itself, as the map's layout describes it.
struct SpinePiece {
    std::string folder, anim, skin;  // which figure, what it does, and how it looks
    float sx = 1, sy = 1;
    bool flipX = false, flipY = false;
};

// The moving scenery of the painted maps: waves, palms, smoke. Pieces of one kind move as one: they share a
// figure, and each paints it in its own size.
class MapVudeSpine {
public:
    static bool Supported(std::string_view folder);
    static void Preload();

    // With its origin at (x, y), in logical pixels of the map.
    static void Draw(GraphicsContext &g, const SpinePiece &piece, float x, float y);
    static void Update();  // once a step: only what is in view moves

private:
    struct Kind {
        std::string folder, anim, skin;
        Ref<Skeleton> figure;  // none: its files are missing
        host::Rect bounds;     // of all that it does
        std::int64_t lastSeen = 0;
    };
    static Kind &KindOf(const SpinePiece &piece);
    static inline std::deque<Kind> kinds;
};
