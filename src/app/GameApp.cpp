/*
 * Wires the game together in a fixed order: zoom, session handlers, canvas, then the first screen.
 */
#include "app/GameApp.h"

#include <fmt/format.h>

#include "app/MainCanvas.h"
#include "gfx/Screen.h"
#include "gfx/ScreenScaler.h"
#include "host/Application.h"
#include "host/Log.h"
#include "messages/MessageHandler.h"
#include "net/GameSession.h"
#include "net/SecondSession.h"
#include "screens/login/StartupScreen.h"
#include "ui/ScreenBase.h"

void GameApp::Init() {
    const int width = host::Window::Width(), height = host::Window::Height();
    host::Log::Marked(fmt::format("Init Scale GUI: Screen.w={} Screen.h={}", width, height));
    // Has to come before MainCanvas::Create, which lays out the screen and compares the zoom with
    // the recorded one.
    ScreenScaler::ChooseZoom(width, height, Screen::isHandset);
    GameSession::SetHandler(MessageHandler::Instance());
    SecondSession::SetHandler(MessageHandler::Instance());
    MainCanvas::Create();
    StartupScreen::LoadModAnimationFrames();
    StartupScreen::ClearStartFlag();
    ScreenBase::current = Make<StartupScreen>();
}
