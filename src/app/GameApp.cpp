#include "app/GameApp.h"

#include "app/Main.h"
#include "app/MainCanvas.h"
#include "app/ScreenBase.h"
#include "gfx/ScreenScaler.h"
#include "host/Application.h"
#include "host/System.h"
#include "net/GameSession.h"
#include "net/SecondSession.h"
#include "net/handler/MessageHandler.h"
#include "screens/StartupScreen.h"

void GameApp::Init() {
    ScreenScaler::ChooseZoom(host::Window::Width(), host::Window::Height(), Main::isIPhone);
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
