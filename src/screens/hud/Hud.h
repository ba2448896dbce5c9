#pragma once

#include "core/Array.h"
#include "core/Ref.h"

class GraphicsContext;
class Image;

// Everything painted over the world while one plays: the player's state, bars, arrows, lines and buttons.
class Hud {
public:
    static void LoadHudImages();
    static void LayOut();  // once a step
    static void Paint(GraphicsContext &g);

    // A bar from its left end, middle piece and right end, as far as it is filled.
    using BarImages = Table<Ref<Image>, 3>;
    static void PaintThreePartBar(GraphicsContext &g, const BarImages &images, int x, int y, int width,
                                  int filledWidth);
    static inline BarImages emptyBarImages{}, fullBarImages{};

    // At the edge of the screen, towards a place of the map while that is out of sight. It blinks.
    static void PaintEdgeArrow(GraphicsContext &g, int x, int y);

    static inline bool hudVisible = true;

    static inline Ref<Image> menuButtonImage;
    static inline Ref<Image> lampImage;  // red, yellow and green
    static inline Ref<Image> letterButton, letterButtonPressed;

    static inline int barFill = 0;  // of the bar that two maps show, up to 50; told by the server

private:
    static void PaintTaskArrow(GraphicsContext &g);
};
