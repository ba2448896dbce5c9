#pragma once

#include <cstdint>

#include "core/Ref.h"

class GraphicsContext;
class Image;

// The black screen with the logo that covers everything while a map is loaded or a server is awaited. Only a
// dialog that needs an answer lies over it.
class WaitScreen {
public:
    // Whoever makes the player wait may say for how long at most: then they read that the server is gone, and
    // the login starts anew.
    static constexpr int patience = 30'000;  // milliseconds
    static void Enter(int longest = patience);
    static void GoOn();  // part of the answer has come: the rest has its time again
    static void Leave() { isShown = false; }
    static bool IsShown() { return isShown; }
    static void Tick();

    static void Paint(GraphicsContext &g);

    static void LoadImages();
    static void PaintIcon(GraphicsContext &g, int x, int y);  // the turning one, also in notices and dialogs

private:
    static inline bool isShown = false;
    static inline std::int64_t deadline = 0;  // monotonic milliseconds
    static inline Ref<Image> iconStrip;
};
