/*
 * Static painters for frames, boxes and up to three soft keys, which share one set of images.
 * LoadCornerImages fills those once; after that each call stands alone and paints only from its
 * arguments.
 */
#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"

class Command;
class GraphicsContext;
class Image;

// Frames of dialogs and boxes, and the bar of soft keys. Logical pixels.
class FramePainter {
public:
    static void LoadCornerImages();

    static void PaintDialogFrame(int x, int y, int width, int height, GraphicsContext &g);
    static void PaintCornerBox(int x, int y, int width, int height, GraphicsContext &g);
    // The height is taken as given and doesn't grow with the lines.
    static void PaintTextBox(GraphicsContext &g, int x, int y, int width, int height,
                             const Array<std::string> &lines);
    static void PaintFlatBox(int x, int y, int width, int height, GraphicsContext &g);
    static void PaintCommandBar(GraphicsContext &g, const Ref<Command> &left, const Ref<Command> &centre,
                                const Ref<Command> &right);

    static inline int commandBarHeight = 24;  // 15 on very low screens
    static inline Ref<Image> softKeyImage, softKeyFocusImage;

private:
    // The key is 0, 1 or 2 from left to right, as ScreenBase::hoveredSoftKey counts them.
    static void PaintSoftKey(GraphicsContext &g, const Ref<Command> &command, int key, int buttonX,
                             int captionX);

    static inline Table<Ref<Image>, 6> cornerImages{};
    static inline Ref<Image> borderImage;
};
