/*
 * Drives the one MainCanvas by hand on a held clock. Tap and PressKey step first, wait until new
 * input is taken, and only then press, release and step again. Receive goes past the canvas and
 * hands a message straight to the handler, within the call.
 */
#include "tests/support/CanvasTest.h"

#include "app/MainCanvas.h"
#include "core/Message.h"
#include "core/UiTexts.h"
#include "gfx/ScreenScaler.h"
#include "messages/MessageHandler.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"

CanvasTest::CanvasTest(int width, int height) {
    host::Clock::Hold();
    UiTexts::SetTextSet(0);
    ScreenScaler::ChooseZoom(width, height);
    MainCanvas::Create();
    ScreenBase::current = Make<ScreenBase>();
}

void CanvasTest::Step() {
    MainCanvas::Instance()->Update();
}

void CanvasTest::PaintAll(GraphicsContext &g) {
    MainCanvas::Instance()->Paint(g);
}

void CanvasTest::Tap(int x, int y) {
    Step();  // they see it first
    // The constructor holds the clock, so this wait has to move it by hand, 100 at a time.
    while (Pointer::Rests(x, y)) {
        host::Clock::Advance(100);
        Step();
    }
    MainCanvas::Instance()->PointerPressed(x, y);
    MainCanvas::Instance()->PointerReleased(x, y);
    Step();
}

void CanvasTest::PressKey(int code) {
    Step();
    while (Keys::Rests()) {
        host::Clock::Advance(100);
        Step();
    }
    MainCanvas::Instance()->KeyPressed(code);
    MainCanvas::Instance()->KeyReleased(code);
    Step();
    Step();
}

void CanvasTest::Receive(int command, const Bytes &payload) {
    MessageHandler::Instance().OnMessage(*Make<Message>(command, payload));
}
