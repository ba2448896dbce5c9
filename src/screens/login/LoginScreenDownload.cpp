// The download of game data: pictures and tables that the server keeps.

#include <algorithm>

#include "core/GameUtil.h"
#include "core/Guard.h"
#include "core/RecordStore.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/WaitScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/StartupScreen.h"
#include "ui/Command.h"
#include "ui/ScreenBase.h"
#include "world/Camera.h"

namespace {

constexpr const char *versionRecord = "ResVersion";
// Differs from -1, which stands for no data at all: only this value makes RenewData download by
// itself.
constexpr int outdated = 0;

}  // namespace

int LoginScreen::DataVersion() {
    std::string version;
    // A failed read leaves the text empty, just as a missing record does, and both end as -1.
    Guarded("game data", [&] { version = RecordStore::LoadString(versionRecord).value_or(""); });
    return GameUtil::ParseInt(version).value_or(-1);
}

void LoginScreen::DownloadLater() {
    RecordStore::SaveString(versionRecord, std::to_string(outdated));
}

bool LoginScreen::IsBeforeLogin() {
    return ScreenBase::current == LoginScreen::instance || ScreenBase::current == StartupScreen::instance;
}

void LoginScreen::RenewData() {
    if (connectionState == connected && IsBeforeLogin() && DataVersion() == outdated) ResetAndShow();
}

void LoginScreen::ResetDownload() {
    // Clears downloadRequested, without which BeginDownload would send no requests. It leaves
    // downloadIdle and isDownloading to the callers.
    Camera::x = Camera::y = 0;
    WaitScreen::Leave();
    resourcesReady = downloadRequested = downloadViewClosed = false;
    downloadPercent = downloadTotal = downloadReceived = 0;
}

void LoginScreen::ResetAndShow() {
    // A second call would set the counters back to 0 and request everything again.
    if (downloadRequested && !resourcesReady) return;  // it is under way
    ResetDownload();
    BeginDownload();
    ScreenBase::SwitchToMe();
}

void LoginScreen::ShowInstance() {
    // With usable data there is nothing to offer, and the screen stays as it is.
    if (resourcesReady && DataVersion() > 0) return;
    constexpr int below = 45;
    ResetDownload();
    // Nothing is requested yet: that happens when the button set below leads to BeginDownload.
    downloadIdle = true;
    SetDownloadCommand("Tải dữ liệu", Action::BeginDownload, Screen::halfHeight + below);
    ScreenBase::SwitchToMe();
}

void LoginScreen::BeginDownload() {
    constexpr int below = 65, list = 1;
    downloadIdle = false;
    SetDownloadCommand("Hủy", Action::CancelDownload, Screen::halfHeight + below);
    // The button has been changed by now in any case, only the requests are not repeated.
    if (downloadRequested) return;
    RequestService::SendRequestDataUpdate();
    RequestService::SendResourceRequest(list);
    downloadRequested = true;
}

// The player plays with what there is, or chooses another server.
void LoginScreen::CancelDownload() {
    // This also sets the state to notConnected. SwitchToMe below ends in RenewData, which
    // therefore can't start the download again.
    Connections::CloseAll();
    isDownloading = false;
    connectWait = 0;
    resourcesReady = true;
    // KeepConnecting rests until the player taps an entry of the menu, which turns autoConnect on
    // again.
    autoConnect = downloadRequested = false;
    // The version goes with the other records, so DataVersion gives -1 afterwards.
    RecordStore::DeleteAll();
    SwitchToMe();
}

void LoginScreen::SetDownloadCommand(const char *caption, int action, int y) {
    downloadCommand = Make<Command>(caption, this, action);
    downloadCommand->x = Screen::halfWidth - Command::standardWidth / 2;
    // On a low screen the button moves up, to stay clear of the row of soft keys.
    downloadCommand->y = std::min(y, Screen::height - softKeyHeight);
    // Has the same action but no caption: it gives the fire key something to press, while the
    // other one is tapped.
    centreCommand = Make<Command>("", this, action);
}
