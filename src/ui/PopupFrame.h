#pragma once

#include "core/Array.h"
#include "core/Ref.h"

class GraphicsContext;
class Image;

// The rounded box behind popups, prompts and menus.
class PopupFrame {
public:
    static void LoadImages();

    // Plain boxes are filled with `colour`; tiled ones are cut from the popup strip, and 1 means the selected
    // look.
    static void PaintPopupBox(GraphicsContext &g, int x, int y, int width, int height, int colour,
                              bool tiled);

private:
    static void PaintPlainBox(GraphicsContext &g, int x, int y, int width, int height, int colour);
    static void PaintTiledBox(GraphicsContext &g, int x, int y, int width, int height, bool isSelected);

    static inline Ref<Image> cornerImage;
    static inline Table<Ref<Image>, 2> popupImages{};  // normal and selected
};
