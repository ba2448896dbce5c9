#pragma once

struct SDL_Renderer;
struct SDL_Window;

namespace host {

// Owns the graphics card for Painter, Texture and Font. Only the window calls it.
class Renderer {
public:
    // Everything that was made before is drawn from here on: pictures may be loaded before there is a window.
    static void Open(SDL_Window *window, bool accelerated);
    static void Close();

    // Around each repaint. A picture in which nothing was drawn is not shown: the last one stays.
    static void BeginPicture(int width, int height);
    static void EndPicture();

    static SDL_Renderer *Get();
};

}  // namespace host
