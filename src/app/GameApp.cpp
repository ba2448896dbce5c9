#include "app/GameApp.h"

#include <fmt/format.h>

#include "app/Main.h"
#include "app/MainCanvas.h"
#include "gfx/ScreenScaler.h"
#include "host/Application.h"
#include "host/Log.h"
#include "host/System.h"
#include "messages/MessageHandler.h"
#include "net/GameSession.h"
#include "net/SecondSession.h"
#include "screens/login/StartupScreen.h"
#include "ui/ScreenBase.h"

void GameApp::Init() {
    const int width = host::Window::Width(), height = host::Window::Height();
    host::Log::Marked(fmt::format("Init Scale GUI: Screen.w={} Screen.h={}", width, height));
    ScreenScaler::ChooseZoom(width, height, Main::isIPhone);
    GameSession::SetHandler(MessageHandler::Instance());
    SecondSession::SetHandler(MessageHandler::Instance());
    MainCanvas::Create();
    StartupScreen::LoadModAnimationFrames();
    StartupScreen::ClearStartFlag();
    ScreenBase::current = Make<StartupScreen>();
}

void GameApp::ExitApp() {
    host::Window::Quit();
}

void GameApp::OpenUrl(const std::string &url) {
    host::System::OpenAddress(url);
}
