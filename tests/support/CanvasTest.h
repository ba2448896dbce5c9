#pragma once

#include <string>

#include "gfx/GraphicsContext.h"
#include "gfx/ScreenScaler.h"
#include "host/Bytes.h"
#include "host/Clock.h"
#include "tests/support/ClientTest.h"
#include "tests/support/SentMessages.h"
#include "ui/KeyCode.h"
#include "ui/ScreenBase.h"

// A test with the canvas as the game sets it up, on an empty screen. It does what the player does, one step
// at a time, and sees what the client sends.
class CanvasTest : public ClientTest {
protected:
    explicit CanvasTest(int width = 1152, int height = 660);

    static void Step();
    static void PaintAll(GraphicsContext &g);  // what the player sees
    static void Tap(int x, int y);
    static void PressKey(int code);  // see KeyCode; so briefly that no step sees it held
    static void Receive(int command, const Bytes &payload);  // from the server

    SentMessages sent;
};
