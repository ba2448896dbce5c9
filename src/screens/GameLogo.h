#pragma once

#include "core/Ref.h"

class GraphicsContext;
class Image;

// The game's name, as a picture or, with the canvas's loadingAnimation, moving.
class GameLogo {
public:
    static void Paint(GraphicsContext &g, int x, int y);  // its middle; nothing until it is loaded
    static int Height();

private:
    static const Ref<Image> &Picture();
};
