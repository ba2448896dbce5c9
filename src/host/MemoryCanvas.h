#pragma once

#include "host/Bitmap.h"
#include "host/Canvas.h"

struct SDL_Window;

namespace host {

// Draws without a graphics card, straight from the textures' own pixels, and without a window when there is
// none. What it draws looks the same as on a card.
class MemoryCanvas : public Canvas {
public:
    explicit MemoryCanvas(SDL_Window *window = nullptr);

    void Begin(int width, int height) override;
    bool End() override;
    void Draw(const Piece &piece) override;
    Pixels ReadPicture() override { return picture.ToPixels(); }

private:
    void Show();

    SDL_Window *window;
    Bitmap picture;
    bool untouched = true;  // nothing was drawn since Begin
};

}  // namespace host
