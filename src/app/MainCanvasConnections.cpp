#include <fmt/format.h>

#include "app/GameApp.h"
#include "app/MainCanvas.h"
#include "core/GameUtil.h"
#include "net/GameSession.h"
#include "net/SecondSession.h"

void MainCanvas::ConnectGameSession() {
    GameSession::Connect(GameApp::gameHost, GameApp::gamePort);
}

void MainCanvas::ConnectSecondSession() {
    GameUtil::Print(fmt::format("IP2= {} PORT 2= {}", GameApp::secondHost, GameApp::secondPort));
    SecondSession::Connect(GameApp::secondHost, GameApp::secondPort);
}
