#pragma once

#include "core/Ref.h"

class GraphicsContext;
class Image;

// The column of icons at the right edge of the game; the first of them opens the chat.
class MenuTab {
public:
    static void TakePlace();
    static void LoadImages();
    static bool TapChatIcon();  // true: it was for the icon
    static void Paint(GraphicsContext &g);

private:
    static inline Ref<Image> chatIcon;
};
