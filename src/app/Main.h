#pragma once

#include <string>

#include "gfx/GraphicsContext.h"
#include "host/Application.h"

// What the machine drives: sets the game up, steps it, hands it input and received messages, lets it paint.
class Main : public host::Application {
public:
    void OnStart() override;
    void OnStep() override;
    void OnEvent(const host::Event &event) override;
    void OnPause(bool paused) override;
    void OnQuit() override;

    static inline GraphicsContext g;  // every paint draws with it

private:
    void SetUp();
    void HandleInput(const host::Event &event);
    void HandlePointer();

    int stepCount = 0;
    bool pictureDue = false;
};
