#include "screens/GameScreen.h"

#include "actors/AuraCharacter.h"
#include "actors/effects/SpriteEffectBase.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/NoticeBubble.h"
#include "screens/PlayerRequests.h"
#include "screens/TouchControls.h"
#include "ui/InputPrompt.h"
#include "ui/TextField.h"
#include "world/Background.h"
#include "world/Camera.h"

GameScreen::GameScreen() {}

Ref<GameScreen> GameScreen::Instance() {
    if (!instance) instance = Make<GameScreen>();
    return instance;
}

void GameScreen::LayoutViewport(int x, int y) {
    Camera::Layout(x, y);
    auto prompt = InputPrompt::Instance();
    prompt->listener = instance;
    prompt->field->y = Camera::viewHeight - prompt->field->height - 35;
    prompt->LayoutCommands();
    TouchControls::LayoutTouchControls();
}

void GameScreen::Update() {
    NoticeBubble::noticeBubble->StepFrame();
    NoticeBubble::chatBubble->StepFrame();
    SpriteEffectBase::UpdateAll();
}

// The world between the scenery and the buttons: Not built yet.
void GameScreen::Paint(GraphicsContext &g) {
    Background::Paint(g);
    ScreenBase::Paint(g);
}

void GameScreen::UpdateSoftKeys() {
    ScreenBase::UpdateSoftKeys();
}

void GameScreen::SwitchToMe() {
    ScreenBase::SwitchToMe();
}

void GameScreen::PerformAction(int action, const Parameter &parameter) {
    if (action == PlayerRequests::chooseAnswer) {
        SpriteEffectBase::RemovePopups();
        RequestService::SendNpcMenuChoice(parameter.As<AuraCharacter>()->templateId,
                                          CommandMenu::instance->selectedIndex);
    }
}

// Not built yet.
void GameScreen::OnText(const std::string &text, const std::string &title) {}

// Not built yet.
void GameScreen::OnClose() {}

// Not built yet.
void GameScreen::ResetInputState() {}

// Not built yet.
void GameScreen::InitSpritesAndTables() {}
