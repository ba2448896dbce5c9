#pragma once

#include "core/Ref.h"

class GraphicsContext;
class Image;

// The turning icon beside what is under way.
class WaitingIcon {
public:
    static void LoadImage();
    static void Step();
    static void Paint(GraphicsContext &g, int x, int y);

private:
    static inline Ref<Image> strip;
    static inline int frame = 0;
};
