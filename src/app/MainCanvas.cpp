#include "app/MainCanvas.h"

#include <algorithm>
#include <string>
#include <utility>

#include "actors/Character.h"
#include "app/CanvasAction.h"
#include "app/DeferredRequest.h"
#include "app/GameApp.h"
#include "app/Main.h"
#include "app/ScreenOverlay.h"
#include "app/ScreenScaler.h"
#include "core/Guard.h"
#include "core/RecordStore.h"
#include "core/SystemUtil.h"
#include "gfx/BitmapFont.h"
#include "gfx/FramePainter.h"
#include "gfx/Image.h"
#include "host/Clock.h"
#include "net/GameSession.h"
#include "net/handler/MessageHandler.h"
#include "screens/AccountLoginScreen.h"
#include "screens/CharacterSelectScreen.h"
#include "screens/CommandMenu.h"
#include "screens/GamePanel.h"
#include "screens/GameScreen.h"
#include "screens/LoginScreen.h"
#include "screens/ServerSelectScreen.h"
#include "screens/StatusNotice.h"
#include "screens/TaskGuidePointer.h"
#include "screens/UiTexts.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/InfoDialog.h"
#include "ui/InfoPopup.h"
#include "ui/InputPrompt.h"
#include "ui/TextInputDialog.h"

namespace {

constexpr int serverOffText = 26;

bool HasPointer(const Ref<GamePanel> &panel) {
    return MainCanvas::IsPointerInRect(panel->x, panel->y, panel->width, panel->height);
}

bool IsAsking(const Ref<GamePanel> &panel) {
    return panel && panel->inputBox && panel->inputBox->isShown;
}

// True for one step whenever the time is over.
bool Ticks(bool ticked, std::int64_t &last, std::int64_t now, int millis) {
    if (ticked || now - last < millis) return false;
    last = now;
    return true;
}

}  // namespace

void MainCanvas::Create() {
    canvasInstance = Make<MainCanvas>();
    CheckRecords();
    LayOutScreen();
    ReadOptions();
    LoadImages();
    CreateScreens();
}

// What an older version kept may not fit this one.
void MainCanvas::CheckRecords() {
    constexpr int language = 2;
    int recorded = RecordStore::LoadInt("languageVersion");
    if (recorded != -1 && recorded != language) Main::doClearRMS();
    if (recorded != language) RecordStore::SaveInt("languageVersion", language);

    if (RecordStore::LoadInt(GameApp::versionText) == 1) return;
    Main::doClearRMS();
    RecordStore::SaveInt(GameApp::versionText, 1);
}

void MainCanvas::LayOutScreen() {
    screenWidth = ScreenScaler::LogicalWidth();
    screenHeight = ScreenScaler::LogicalHeight();
    halfWidth = screenWidth / 2;
    halfHeight = screenHeight / 2;
    touchScreen = true;
    widthAtLeast240 = screenWidth >= 240;
    narrowScreen = screenWidth < 320;
    wideScreen = !narrowScreen;
    if (screenHeight <= 160) {
        FramePainter::commandBarHeight = 15;
        ScreenBase::softKeyHeight = 17;
    }
    BitmapFont::LoadFonts();
    ScreenBase::lineHeight = BitmapFont::fontLargeBold->GetHeight() + 8;
}

void MainCanvas::ReadOptions() {
    GamePanel::lowGraphicsOption = RecordStore::LoadInt("lowGraphic");
    lowGraphics = lowGraphicsAtStart = GamePanel::lowGraphicsOption == 1;
    GameScreen::worldChatOn = RecordStore::LoadInt("serverchat") != 1;
    if (int on = RecordStore::LoadInt("isPlaySound"); on != -1) soundEnabled = on == 1;
    Character::showOwnAura = RecordStore::LoadInt("isPaintAura") == 1;
    Character::showAuraLayers = RecordStore::LoadInt("isPaintAura2") == 1;

    constexpr int lastClientType = 7;
    int clientType = RecordStore::LoadInt("clienttype");
    if (clientType > lastClientType) {
        RecordStore::SaveInt("clienttype", SystemUtil::clientType);
    } else if (clientType != -1) {
        SystemUtil::clientType = clientType;
    }
}

void MainCanvas::LoadImages() {
    iconStrip = LoadImage("/mainImage/myTexture2df.png");
    buttonStripImage = LoadImage("/mainImage/myTexture2dbtX.png");
    goldBarImage = LoadImage("/mainImage/thoiVang.png");
    for (int i = 0; i < 3; ++i) {
        static constexpr const char *parts[] = {"left", "mid", "right"};
        std::string number = std::to_string(i);
        borderImages[i] = LoadImage("/mainImage/myTexture2dbd" + number + ".png");
        Command::normalImages[i] = LoadImage(std::string("/mainImage/btn0") + parts[i] + ".png");
        Command::pressedImages[i] = LoadImage(std::string("/mainImage/btn1") + parts[i] + ".png");
    }
    for (int row = 0; row < 2 && !lowGraphics; ++row) {
        for (int frame = 0; frame < 5; ++frame) {
            footDustImages[row][frame] =
                LoadImage("/e/d" + std::to_string(row) + std::to_string(frame) + ".png");
        }
    }
}

void MainCanvas::CreateScreens() {
    framePainter = Make<FramePainter>();
    infoDialog = Make<InfoDialog>();
    textInputDialog = Make<TextInputDialog>();
    commandMenu = Make<CommandMenu>();
    gamePanel = Make<GamePanel>();
    loginScreen = Make<LoginScreen>();
    LoginScreen::CreateCornerCommand();
    serverSelectScreen = Make<ServerSelectScreen>();
    characterSelectScreen = Make<CharacterSelectScreen>();
}

// Every stage ends its own failures, so that a broken window can still be left and a broken screen doesn't
// keep the connections waiting.
void MainCanvas::Update() {
    GraphicsContext::yOffset = 0;
    Guarded("timers", UpdateTimers);
    UpdateMarquee();

    TextField::typingField = nullptr;
    // What failed on a key or a tap would fail on it again in the next step.
    if (!Guarded("input", RouteInput)) ClearPressedKeys();
    auto typingField = TextField::typingField;
    bool isModal = currentDialog != nullptr;
    Guarded("screen", UpdateScreen);
    if (!Guarded("soft keys", UpdateSoftKeys)) ClearPressedKeys();
    if (isModal) TextField::typingField = typingField;
    ListenForText();
    // Nobody wanted the tap, not even whoever looks for one while painting.
    if (pointerUpPainted) pointerUp = false;

    Guarded("notices", [] {
        TaskGuidePointer::Tick();
        DeferredRequest::Tick();
        StatusNotice::Tick();
    });
    if (std::exchange(resetToLoginRequested, false)) ResetToLoginScreen(loginScreen);
    while (auto event = MessageHandler::NextConnectionEvent()) {
        Guarded("connection", [&] { HandleConnectionEvent(*event); });
    }
    Guarded("dialog after a pause", CloseAfterResume);
}

void MainCanvas::UpdateTimers() {
    static std::int64_t tick780At = 0, tick7800At = 0;
    std::int64_t now = host::Clock::MonotonicMillis();
    clockSample = SystemUtil::NowMillis();
    tick780 = Ticks(tick780, tick780At, now, 780);
    tick7800 = Ticks(tick7800, tick7800At, now, 7800);

    constexpr int lastStep = 10000, idleMillis = 20000;
    if (++stepCount <= lastStep) return;
    stepCount = 0;
    if (IsLoggingIn() && now - lastInputAt > idleMillis && !GameSession::IsConnected()) {
        StartOkDialog(UiTexts::Text(serverOffText));
    }
}

bool MainCanvas::IsLoggingIn() {
    return accountLoginScreen && currentScreen == accountLoginScreen;
}

void MainCanvas::StartMarquee(const std::string &text) {
    marqueeText = text;
    marqueeX = screenWidth - 60;
}

// The notice runs to its place, stands there for a while and makes room for the next.
void MainCanvas::UpdateMarquee() {
    constexpr int left = 60, restingSteps = 150;
    static int restedSteps = 0;
    if (marqueeText.empty() && !marqueeQueue.IsEmpty()) {
        StartMarquee(marqueeQueue.FirstElement());
        marqueeQueue.RemoveElementAt(0);
    }
    if (marqueeText.empty() || !IsInGame()) return;

    int place = left + GraphicsContext::GetImageWidth(GamePanel::marqueeImage);
    if (marqueeX > place) marqueeX -= 2;
    if (marqueeX > place || ++restedSteps <= restingSteps) return;
    restedSteps = 0;
    marqueeText.clear();
}

// Exactly one receives the keys and taps. It may end itself on the way, hence the references.
void MainCanvas::RouteInput() {
    auto popup = InfoPopup::scrollingPopup ? InfoPopup::scrollingPopup : InfoPopup::pagedPopup;
    if (popup) {
        popup->Update();
        popup->UpdateInput();
    } else if (auto dialog = currentDialog) {
        dialog->UpdateKeys();
    } else if (commandMenu->isOpen) {
        commandMenu->UpdateAnimation();
        commandMenu->UpdateKeys();
    } else if (gamePanel->isShown) {
        UpdateGamePanels();
    } else if (auto overlay = ScreenOverlay::Instance(); overlay->isVisible) {
        overlay->UpdateKeys();
    }
}

void MainCanvas::UpdateGamePanels() {
    gamePanel->Update();
    if (HasPointer(gamePanel)) secondPanelFocused = false;
    if (auto second = secondPanel; second && second->isShown) {
        second->Update();
        if (HasPointer(second)) secondPanelFocused = true;
    }

    Ref<GamePanel> focused = secondPanel && secondPanelFocused ? secondPanel : gamePanel;
    focused->UpdateKeys();

    // The panel under the pointer gets its turn in the same step, unless text is typed.
    if (IsAsking(gamePanel)) {
        gamePanel->UpdateInputBoxKeys();
    } else if (auto second = secondPanel; IsAsking(second)) {
        second->UpdateInputBoxKeys();
    } else if (!second || HasPointer(gamePanel)) {
        gamePanel->UpdateKeys();
    } else if (second->isShown && HasPointer(second)) {
        second->UpdateKeys();
    }

    bool isTappedBeside = pointerUp && IsPointerInRect(gamePanel->x + gamePanel->width, gamePanel->y,
                                                       screenWidth - 2 * gamePanel->width, gamePanel->height);
    if (isTappedBeside && gamePanel->closesOnOutsideTap) gamePanel->CloseOrBack();
}

void MainCanvas::UpdateScreen() {
    if (mapLoading) return;
    Ref<ScreenBase> screen = currentScreen;
    screen->Update();
}

void MainCanvas::UpdateSoftKeys() {
    if (gamePanel->isShown || InfoPopup::scrollingPopup) return;
    Ref<ScreenBase> screen = currentScreen;
    screen->UpdateSoftKeys();
}

// Back from a pause the player may not know the dialog any more. Only one that merely closes does so: no
// other button is pressed for the player.
void MainCanvas::CloseAfterResume() {
    if (!std::exchange(Main::isResume, false) || !currentDialog) return;
    Ref<Command> left = currentDialog->leftCommand;
    if (left && left->actionId == CanvasAction::CloseDialog) left->Perform();
}
