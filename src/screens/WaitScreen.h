#pragma once

#include <cstdint>

#include "core/Ref.h"

class GraphicsContext;
class Image;

// The black screen with the logo that covers everything while a map is loaded or a server is awaited.
class WaitScreen {
public:
    static void Enter();
    static bool IsShown();

    // Received messages wind the countdown up again. Whoever makes the player wait says for how long at most:
    // then the game shows again, or the login starts anew.
    static void Rewind() { countdown = waitSeconds; }
    static void SetDeadline(int millisFromNow);

    // Set when a map arrives and cleared when it is entered: the screen below stands still meanwhile.
    static inline bool mapLoading = false;

    static void Update(GraphicsContext &g);  // paints it as long as it is shown
    static void Paint(GraphicsContext &g);

    static void LoadImages();
    static void PaintIcon(GraphicsContext &g, int x, int y);  // the turning one, also in notices and dialogs

private:
    static constexpr int waitSeconds = 15;
    static void CountDown(std::int64_t now);
    static inline int countdown = waitSeconds;
    static inline std::int64_t countedAt = 0, deadline = 0;  // monotonic milliseconds
    static inline bool wasShown = false;
    static inline Ref<Image> iconStrip;
};
