/*
 * Keeps one canvas, on the graphics card or in memory, and hands each repaint to it. Open and
 * Close put another canvas in its place; BeginPicture and EndPicture work on whichever is current
 * and keep the labels in step with it.
 */
#include "host/Renderer.h"

#include "host/CardCanvas.h"
#include "host/Labels.h"
#include "host/Log.h"
#include "host/MemoryCanvas.h"
#include "host/Painter.h"

namespace host {

namespace {

// Never destroyed: pictures that the game holds in its classes are let go while the program ends.
auto &canvas = *new std::unique_ptr<Canvas>(new MemoryCanvas);

}  // namespace

void Renderer::Open(SDL_Window *window, std::optional<bool> accelerated) {
    const bool wantsCard = window && accelerated.value_or(true);
    // The second argument is true when the caller asked for the card outright, and false when the
    // choice was left open.
    canvas = wantsCard ? CardCanvas::Open(window, accelerated.has_value()) : nullptr;
    if (canvas) return;
    if (wantsCard) Log::Information("Drawing without a graphics card");
    canvas = std::make_unique<MemoryCanvas>(window);
}

void Renderer::Close() {
    canvas = std::make_unique<MemoryCanvas>();
}

void Renderer::BeginPicture(int width, int height) {
    Painter::Reset();
    Labels::BeginPicture(width, height);
    // Unwatched, the canvas shrinks to a single pixel, while the labels above still got the full
    // size and keep their places.
    isWatched ? canvas->Begin(width, height) : canvas->Begin(1, 1);
}

void Renderer::EndPicture() {
    if (canvas->End()) Labels::ShowPicture();
}

Canvas &Renderer::GetCanvas() {
    return *canvas;
}

}  // namespace host
