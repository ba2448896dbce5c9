#pragma once

class GraphicsContext;

// The windows that open over the game: a table in the source has a row for each. They are painted from the
// first row to the last, and input goes the other way: what lies on top gets the tap.
class GameWindows {
public:
    static bool IsAnyWindowOpen();
    static bool IsInputBlocked();  // something lies over the world's buttons
    static bool StopsWorld();      // nothing moves behind the mailbox

    static bool HandleInput();  // true: a window took it
    static void Paint(GraphicsContext &g);
    static void CloseAll();
};
