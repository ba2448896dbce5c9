#pragma once

#include "ui/Parameter.h"

// Performs what buttons stand for: screens, dialogs and panels are the listeners of their own commands.
class ActionListener : public virtual Object {
public:
    virtual void PerformAction(int action, const Parameter &parameter) = 0;
};
