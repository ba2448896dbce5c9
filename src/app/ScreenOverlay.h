#pragma once

#include "ui/ActionListener.h"

class Command;
class GraphicsContext;

// A box over the whole game with a button that closes it.
class ScreenOverlay : public ActionListener {
public:
    static Ref<ScreenOverlay> Instance();

    ScreenOverlay();
    void UpdateKeys();
    void Paint(GraphicsContext &g);
    void PerformAction(int action, const Parameter &parameter) override;

    bool isVisible = false;

private:
    Ref<Command> closeCommand;
};
