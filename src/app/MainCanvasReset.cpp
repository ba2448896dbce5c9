/*
 * Takes the client from the game back to a login screen. ResetToLoginScreen runs the clearing
 * functions one by one, closes the connections, switches to the given screen and then sets the
 * login's state for a new attempt. The functions work on shared state of other classes, so they
 * have to bring back the values that a fresh login expects.
 */
#include <functional>
#include <string>

#include "actors/Character.h"
#include "actors/effects/EffectList.h"
#include "app/Connections.h"
#include "app/MainCanvas.h"
#include "auto/ModFunctions.h"
#include "host/Log.h"
#include "net/handler/MessageHandler.h"
#include "screens/BuffTimer.h"
#include "screens/CommandMenu.h"
#include "screens/GamePanel.h"
#include "screens/GameScreen.h"
#include "screens/Hud.h"
#include "screens/LoginScreen.h"
#include "screens/NoticeBubble.h"
#include "screens/PlayerPanel.h"
#include "screens/ServerTexts.h"
#include "screens/StatusNotice.h"
#include "screens/WaitScreen.h"
#include "ui/ClientOptions.h"
#include "ui/Dialogs.h"
#include "ui/InfoPopup.h"
#include "world/Camera.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"
#include "world/World.h"

namespace {

// The list of characters in the zone goes along with the player's own character, as it describes
// surroundings that are being left.
void LeavePlayer() {
    MessageHandler::entryRequestSent = false;
    MessageHandler::holdMessages = 0;
    Character::ResetMyCharacter();
    ModFunctions::Instance()->zoneCharacterList.RemoveAllElements();
}

// Covers both the contents of the map, such as effects, timers and running notices, and the view
// on it. The heads-up display is switched on again in case the game had hidden it.
void LeaveMap() {
    WaitScreen::mapLoading = false;
    TileMap::backgroundVariant = TileMap::loadedBackgroundVariant = 0;
    WeatherEffect::layers.RemoveAllElements();
    EffectList::RemoveAll();
    GameScreen::ClearPendingEntry();
    World::ClearWorldLists();
    BuffTimer::screenTimers.RemoveAllElements();
    ServerTexts::runningNotices.RemoveAllElements();
    Hud::hudVisible = true;
    GameScreen::LayoutViewport(-1, -1);
    Camera::x = 100;
}

// The speaker is reset for the chat bubble alone, and after Clear; both bubbles may be missing.
void CloseBubbles() {
    StatusNotice::Hide();
    InfoPopup::pagedPopup = nullptr;
    for (auto &bubble : {NoticeBubble::noticeBubble, NoticeBubble::chatBubble}) {
        if (bubble) bubble->Clear();
    }
    if (NoticeBubble::chatBubble) NoticeBubble::chatBubble->speakerId = 0;
}

// The main panel object lives on, so its fields are reset one by one. A list added to it that
// belongs to one player needs a line here as well.
void ClosePanels() {
    CommandMenu::instance->isOpen = false;
    GamePanel::second = nullptr;
    GamePanel &panel = *GamePanel::instance;
    panel.isShown = false;
    panel.itemInfo = nullptr;
    panel.selectedRow = -1;
    panel.ResetRememberedTabs();
    panel.combineItems.RemoveAllElements();
    panel.recentLines.RemoveAllElements();
    panel.clanMembers.RemoveAllElements();
    PlayerPanel::Instance()->isShow = false;
    PlayerPanel::Instance()->skillInfoPopup = nullptr;
}

}  // namespace

// Whatever one part stumbles over, the others are left behind too, and the login comes.
void MainCanvas::ResetToLoginScreen(Ref<ScreenBase> screen) {
    // Anything that clears belongs before the last entry, or it would undo what the new screen
    // sets up. std::function is needed because that entry captures the screen, which a plain
    // function pointer can't hold.
    const std::function<void()> parts[] = {
        [] { ClientOptions::Instance()->StopAllSounds(); },
        LeavePlayer,
        LeaveMap,
        CloseBubbles,
        ClosePanels,
        Connections::CloseAll,
        [&] { screen->SwitchToMe(); },
    };
    for (auto &part : parts) {
        // Guards one part at a time: if LeaveMap throws, its remaining lines are skipped, but the
        // bubbles, panels and connections are still dealt with.
        try {
            part();
        } catch (const std::exception &failure) {
            host::Log::Marked(std::string("Loi tai doResetToLoginScr ") + failure.what());
        }
    }
    // Written after the loop, so a part that failed can't prevent it. The state says connecting
    // although the connections have just been closed, and goes together with autoConnect.
    LoginScreen::connectWait = 0;
    LoginScreen::connectionState = LoginScreen::connecting;
    LoginScreen::resourcesReady = LoginScreen::autoConnect = true;
    // It says why the player is here: the next attempt to connect must not cover it at once.
    if (Dialogs::current) LoginScreen::instance->KeepDialogForAWhile();
}
