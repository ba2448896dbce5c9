#pragma once

#include "core/Ref.h"

class Command;
class GraphicsContext;

// A modal dialog: while it is the canvas's current one, all keys and taps are its own.
class DialogBase : public virtual Object {
public:
    virtual void Paint(GraphicsContext &g) const;
    virtual void UpdateKeys();

    Ref<Command> leftCommand, centreCommand, rightCommand;
};
