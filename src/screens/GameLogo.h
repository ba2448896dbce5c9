#pragma once

#include "core/Ref.h"

class GraphicsContext;
class Image;

// The game's name, as a picture or moving.
class GameLogo {
public:
    static void Paint(GraphicsContext &g, int x, int y);  // its middle; nothing until it is loaded
    static int Height();
    static inline bool isAnimated = false;

private:
    static const Ref<Image> &Picture();
};
