#pragma once

// The window's size in device pixels, for what is drawn over the whole of it.
class GuiScale {
public:
    static inline float pixelWidth = 0, pixelHeight = 0;

    static void Init();  // whenever the window's size is set
};
