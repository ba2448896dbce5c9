#pragma once

#include "host/Application.h"

union SDL_Event;

namespace host {

// What the player did and no frame has taken yet, whether it comes from the system, a play or a test.
class InputQueue {
public:
    static void Push(const Event &event);
    static void MovePointer(Point to, bool held);
    static void Translate(const SDL_Event &event);

    // Decides what belongs to the frame that begins: until the next one, Input answers for it.
    static void BeginFrame();
    static void Deliver(Application &application);

    static bool TakesText();
    static void Clear();
};

}  // namespace host
