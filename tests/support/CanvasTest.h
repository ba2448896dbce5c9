#pragma once

#include <string>

#include "app/MainCanvas.h"
#include "app/ScreenBase.h"
#include "gfx/ScreenScaler.h"
#include "host/Clock.h"
#include "net/Message.h"
#include "net/handler/MessageHandler.h"
#include "screens/UiTexts.h"
#include "tests/support/ClientTest.h"
#include "tests/support/SentMessages.h"

// A test with the canvas as the game sets it up, on an empty screen. It does what the player does, one step
// at a time, and sees what the client sends.
class CanvasTest : public ClientTest {
protected:
    explicit CanvasTest(int width = 1152, int height = 660) {
        host::Clock::Hold();
        UiTexts::SetTextSet(0);
        ScreenScaler::ChooseZoom(width, height);
        MainCanvas::Create();
        MainCanvas::currentScreen = Make<ScreenBase>();
    }

    static void Step() { MainCanvas::Instance()->Update(); }

    static void Tap(int x, int y) {
        MainCanvas::Instance()->PointerPressed(x, y);
        MainCanvas::Instance()->PointerReleased(x, y);
        Step();
    }

    static void PressKey(int code) {
        MainCanvas::Instance()->KeyPressed(code);
        Step();
        MainCanvas::Instance()->KeyReleased(code);
        Step();
    }

    // From the server.
    static void Receive(int command, const Bytes &payload) {
        MessageHandler::Instance().OnMessage(*Make<Message>(command, payload));
    }

    SentMessages sent;
};
