#pragma once

#include <string_view>

#include "core/Ref.h"
#include "windows/Sheet.h"

class GraphicsContext;
class Image;
class ScrollList;

// What the windows with gifts, and the icons over the game, are made of: loaded at start, since any of them
// can be seen first.
class SheetWidgets {
public:
    static void LoadImages();
    static inline Ref<Image> buttonImage, listFrame, cellBox, lockImage, darkBar, litBar, darkDot, litDot,
        rewardFrame, closeMark, helpMark, infoFrame, noticeMark, rewardPopup, sliderTrack, sliderThumb;

    // Dimmed when there is nothing to be had.
    static void PaintButton(GraphicsContext &g, const Sheet::Box &box, std::string_view caption,
                            bool isReady = true);
    static void PaintHelp(GraphicsContext &g, const Sheet::Box &mark);  // inside the window with its word
    static void PaintInfo(GraphicsContext &g, const Sheet::Box &usual, std::string_view text);
    // Beside a long list: where it stands. Nothing when all of it is seen.
    static void PaintSlider(GraphicsContext &g, const ScrollList &list, const Sheet::Box &track);
    // Beside a row of gifts that is dragged sideways: where it goes on.
    static void PaintArrows(GraphicsContext &g, const ScrollList &row, const Sheet::Box &box);
};
