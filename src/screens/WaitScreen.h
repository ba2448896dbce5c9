#pragma once

#include <cstdint>

class GraphicsContext;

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

private:
    static inline bool isShown = false;
    static inline std::int64_t deadline = 0;  // monotonic milliseconds
};
