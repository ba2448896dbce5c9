#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"

class Command;
class GraphicsContext;

// A modal dialog: while it is Dialogs::current, all keys and taps are its own.
class DialogBase : public virtual Object {
public:
    virtual void Paint(GraphicsContext &g) const;
    virtual void UpdateKeys();
    virtual bool IsNotice() const { return false; }  // of something that is under way
    virtual bool IsQuestion() const = 0;             // that ends with the place where it was asked

    Array<std::string> lines;  // what it says
    Ref<Command> leftCommand, centreCommand, rightCommand;
    int question = 0;  // tells one from the next, though it may stand in the same dialog

protected:
    void AskAnew() { question = ++questionsAsked; }

private:
    static inline int questionsAsked = 0;
};
