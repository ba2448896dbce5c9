#include "app/MainCanvas.h"

#include <optional>
#include <string>
#include <utility>

#include "actors/Character.h"
#include "actors/FootDust.h"
#include "app/TopLayer.h"
#include "auto/AutoLogin.h"
#include "core/GameTime.h"
#include "core/Guard.h"
#include "core/RecordStore.h"
#include "core/SystemUtil.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "messages/MessageHandler.h"
#include "net/GameSession.h"
#include "net/Session.h"
#include "net/Transaction.h"
#include "screens/CommandMenu.h"
#include "screens/Conversation.h"
#include "screens/CountdownBox.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/PlayerRequests.h"
#include "screens/WaitScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/SwitchPages.h"
#include "screens/hud/Marquee.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/TaskGuidePointer.h"
#include "screens/login/CharacterSelectScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/ServerSelectScreen.h"
#include "ui/CanvasAction.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/DialogBase.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"
#include "ui/StatusNotice.h"
#include "ui/TextField.h"
#include "ui/WaitingIcon.h"
#include "world/Background.h"

void MainCanvas::Create() {
    instance = Make<MainCanvas>();
    CheckRecords();
    LayOutScreen();
    ReadOptions();
    LoadImages();
    CreateScreens();
    AnswerControls();
}

// What an older version kept may not fit this one.
void MainCanvas::CheckRecords() {
    constexpr int language = 2;
    int recorded = RecordStore::LoadInt("languageVersion");
    if (recorded != -1 && recorded != language) DeleteRecordsOfAnotherZoom();
    if (recorded != language) RecordStore::SaveInt("languageVersion", language);

    if (RecordStore::LoadInt(SystemUtil::versionText) == 1) return;
    DeleteRecordsOfAnotherZoom();
    RecordStore::SaveInt(SystemUtil::versionText, 1);
}

void MainCanvas::DeleteRecordsOfAnotherZoom() {
    std::optional<Bytes> recorded;
    // Nothing is erased on a guess.
    if (!Guarded("last zoom", [&] { recorded = RecordStore::LoadData("lastZoomlevel"); })) return;
    if (recorded && !recorded->empty() && recorded->front() == GraphicsContext::zoom) return;
    RecordStore::DeleteAll();
    RecordStore::SaveInt("lastZoomlevel", GraphicsContext::zoom);
}

void MainCanvas::LayOutScreen() {
    Screen::LayOut();
    if (Screen::height <= 160) {
        FramePainter::commandBarHeight = 15;
        ScreenBase::softKeyHeight = 17;
    }
    BitmapFont::LoadFonts();
    ScreenBase::lineHeight = BitmapFont::fontLargeBold->GetHeight() + 8;
}

void MainCanvas::ReadOptions() {
    for (const Switch &option : SettingsPage::Settings()) option.Load();
    // Also where no page offers it: the login's menu does.
    ClientOptions::lowGraphicsAtStart = ClientOptions::lowGraphicsChosen =
        RecordStore::LoadInt("lowGraphic") == 1;

    constexpr int lastClientType = 7;
    int clientType = RecordStore::LoadInt("clienttype");
    if (clientType > lastClientType) {
        RecordStore::SaveInt("clienttype", SystemUtil::clientType);
    } else if (clientType != -1) {
        SystemUtil::clientType = clientType;
    }
}

void MainCanvas::LoadImages() {
    WaitingIcon::LoadImage();
    FootDust::LoadImages();
    Command::flareImage = PackagedImages::LoadMain("myTexture2dflare");
    for (int i = 0; i < 3; ++i) {
        static constexpr const char *parts[] = {"left", "mid", "right"};
        Command::normalImages[i] = PackagedImages::LoadMain(std::string("btn0") + parts[i]);
        Command::pressedImages[i] = PackagedImages::LoadMain(std::string("btn1") + parts[i]);
    }
}

void MainCanvas::CreateScreens() {
    Dialogs::Create(instance);
    CommandMenu::instance = Make<CommandMenu>();
    GamePanel::instance = Make<GamePanel>();
    LoginScreen::instance = Make<LoginScreen>();
    LoginScreen::CreateCornerCommand();
    ServerSelectScreen::instance = Make<ServerSelectScreen>();
    CharacterSelectScreen::instance = Make<CharacterSelectScreen>();
}

// The layers below the game can't call it. What they have to ask it, it lends them here.
void MainCanvas::AnswerControls() {
    Transaction::tellPlayer = NoticeBubble::ShowNotice;
    Dialogs::isWritingElsewhere = Conversation::IsPlayerWriting;
    ScreenBase::areSoftKeysCovered = [] {
        const Ref<InputPrompt> prompt = InputPrompt::Asking();
        return CommandMenu::instance->isOpen || (prompt && prompt->IsListening());
    };
}

bool MainCanvas::ShouldQuitOnPause() {
    return Dialogs::IsWaiting() || WaitScreen::IsShown();
}

// Every stage ends its own failures, so that a broken window can still be left and a broken screen doesn't
// keep the connections waiting.
void MainCanvas::Update() {
    GameTime::Step();
    Session::Tick();
    WaitScreen::Tick();
    HearConnections();
    Guarded("login", WatchLogin);
    if (GameTime::tick7800) RecordStore::WriteAgain();
    Marquee::Update();

    TopLayer::Watch(TopLayer::Cause::Messages);
    TextField::typingField = nullptr;
    ScreenBase::hoveredSoftKey = -1;
    // Nobody sees what a key or a tap would hit.
    if (IsHidden()) Keys::ClearPressed();
    // What failed on a key or a tap would fail on it again in the next step.
    if (!Guarded("input", RouteInput)) Keys::ClearPressed();
    auto typingField = TextField::typingField;
    bool isModal = Dialogs::current != nullptr;
    Guarded("screen", UpdateScreen);
    if (!Guarded("soft keys", UpdateSoftKeys)) Keys::ClearPressed();
    if (isModal) TextField::typingField = typingField;
    if (IsHidden()) TextField::typingField = nullptr;
    ListenForText();
    TopLayer::Watch(TopLayer::Cause::Step);
    Keys::EndStep();
    Pointer::isUp = false;  // nobody wanted the tap
    Pointer::wheelRows = 0;

    Guarded("notices", [] {
        TaskGuidePointer::Tick();
        StatusNotice::Tick();
        Conversation::Step();
    });
    Guarded("dialog after a pause", CloseAfterResume);
}

// Before the screen's step, which may want to connect again.
void MainCanvas::HearConnections() {
    Connections::HandleEvents();
    if (!std::exchange(LoginScreen::returnRequested, false)) return;
    LoginScreen::Return();
    AutoLogin::BeginAgain();
}

// A player who sits before a login that has lost its server is told so, now and then.
void MainCanvas::WatchLogin() {
    constexpr int idleMillis = 20000;
    if (GameTime::stepCount != 0 || !ScreenBase::IsLoggingIn() || GameSession::IsConnected() ||
        WaitScreen::IsShown() || Dialogs::IsAnswerAwaited())
        return;
    if (GameTime::now - Keys::lastInputAt > idleMillis) Dialogs::ShowServerOff();
}

bool MainCanvas::IsHidden() {
    return WaitScreen::IsShown() && !Dialogs::IsAnswerAwaited();
}

// Exactly one receives the keys and taps. It may end itself on the way, hence the references.
void MainCanvas::RouteInput() {
    GamePanel::SlidePanels();
    if (const Ref<CountdownBox> request = PlayerRequests::confirmBox)
        request->Update();  // it lies over the others
    auto popup = InfoPopup::scrollingPopup ? InfoPopup::scrollingPopup : InfoPopup::pagedPopup;
    if (popup) {
        popup->Update();
        popup->UpdateInput();
        Pointer::isUp = false;  // a tap beside it is for nobody else
        // The letters of the shortcuts would open something below it; digits and blanks are for a fight.
        if (Keys::lastTyped >= 'a' && Keys::lastTyped <= 'z') Keys::lastTyped = 0;
    } else if (auto dialog = Dialogs::current) {
        dialog->UpdateKeys();
    } else if (CommandMenu::instance->isOpen) {
        CommandMenu::instance->UpdateAnimation();
        CommandMenu::instance->UpdateKeys();
    } else if (GamePanel::instance->isShown) {
        GamePanel::UpdatePanels();
    }
}

void MainCanvas::UpdateScreen() {
    if (MessageHandler::pendingMapMessage) return;  // it has no ground yet
    Ref<ScreenBase> screen = ScreenBase::current;
    screen->Update();
    Background::Step();
}

void MainCanvas::UpdateSoftKeys() {
    if (GamePanel::instance->isShown || InfoPopup::scrollingPopup) return;
    Ref<ScreenBase> screen = ScreenBase::current;
    screen->UpdateSoftKeys();
}

// Back from a pause the player may not know the dialog any more. Only one that merely closes does so: no
// other button is pressed for the player.
void MainCanvas::CloseAfterResume() {
    if (!std::exchange(isResumed, false) || !Dialogs::current) return;
    Ref<Command> left = Dialogs::current->leftCommand;
    if (left && left->actionId == CanvasAction::CloseDialog) left->Perform();
}
