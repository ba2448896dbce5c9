#pragma once

#include "core/Ref.h"

class BackgroundItem;
class Image;

// Tints the decorations of a map towards the colour of its tile set, and records the result, so that each is
// tinted once for all runs.
class BackgroundBlender {
public:
    // Makes sure that the item's tinted picture is there, unless it needs none.
    static void Prepare(const BackgroundItem &item, const Ref<Image> &plainImage);

    // A picture came: every item of the map that waits for it gets its own copy.
    static void ApplyArrivedImage(int imageId, const Ref<Image> &image);

private:
    static void DropOtherTints();
    static inline int blendedTileSet = 0;
};
