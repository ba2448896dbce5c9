#pragma once

#include <string_view>

class AnswersDue;
class GraphicsContext;

// The windows that open over the game, a row for each. They are painted from the first row to the last, and
// input goes the other way: what lies on top gets the tap.
class GameWindows {
public:
    struct Row {
        std::string_view name;
        bool (*isOpen)();
        void (*load)();                     // its pictures, when it first opens
        void (*handleInput)();              // while it is open
        void (*paint)(GraphicsContext &g);  // while it is open
        void (*close)();
        int (*part)() = nullptr;  // what is open inside it: a tab, a box over it
    };

    static bool IsAnyWindowOpen();
    static int Highest();          // tells one window and its part from another; -1: none is open
    static bool IsInputBlocked();  // something lies over the world's buttons
    static bool StopsWorld();      // nothing moves behind the mailbox

    // The others make room: the one that was asked for last is the one that the player wants.
    static void Open(bool &isOpen);
    // A list has come that opens its window: by itself, or somebody on the map was asked for it.
    static bool IsTold(AnswersDue &due);
    static void MakeRoom();     // only what was won stays on top
    static bool HandleInput();  // true: a window took it
    static void Paint(GraphicsContext &g);
    static void CloseAll();
};
