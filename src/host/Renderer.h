#pragma once

#include <memory>
#include <optional>

struct SDL_Window;

namespace host {

class Canvas;

// What Painter draws on. Only the window opens and closes it; there is always one, if only in memory.
class Renderer {
public:
    // Everything that was made before is drawn from here on: pictures may be loaded before there is a window.
    // No window: pictures are drawn all the same, for tests and Painter::Screenshot. Unless `accelerated` is
    // said, the graphics card draws where there is a real one.
    static void Open(SDL_Window *window, std::optional<bool> accelerated);
    static void Close();

    // Around each repaint. A picture in which nothing was drawn is not shown: the last one stays.
    static void BeginPicture(int width, int height);
    static void EndPicture();

    // Tests and plays that only read what is written save most of their time when nobody looks at the
    // picture.
    static inline bool isWatched = true;

    static Canvas &GetCanvas();
};

}  // namespace host
