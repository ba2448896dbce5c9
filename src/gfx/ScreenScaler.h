#pragma once

// Fits the game to the window: chooses GraphicsContext::zoom, once at start.
class ScreenScaler {
public:
    static void ChooseZoom(int windowWidth, int windowHeight, bool isHandset = false);

    // The window in logical pixels: never smaller than it is.
    static int LogicalWidth();
    static int LogicalHeight();

private:
    inline static int pixelWidth = 0, pixelHeight = 0;
};
