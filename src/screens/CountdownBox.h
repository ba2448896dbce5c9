#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"
#include "gfx/Box.h"

class Command;
class GraphicsContext;

// Another player's request in the corner of the game: its button says yes, a tap on the box itself no, and
// after some seconds it is gone.
class CountdownBox : public virtual Object {
public:
    void Show(const std::string &request, const Ref<Command> &yes, const Ref<Command> &no);
    void Update();  // takes taps; may close it
    void Paint(GraphicsContext &g) const;
    void PerformYes();  // by its key
    void TakePlace();

private:
    void Put(const Box &newPlace);
    Box TextArea() const;
    int SecondsLeft() const;

    Box place;  // with the button and the seconds
    bool hasPlace = false;
    std::string text;
    Ref<Command> yesCommand, noCommand;
    int seconds = 0;
    std::int64_t shownAt = 0;    // monotonic milliseconds
    std::int64_t seenSince = 0;  // of the game's time
};
