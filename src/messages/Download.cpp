// The download of game data.

#include <algorithm>
#include <fmt/format.h>

#include "actors/SmallImageCache.h"
#include "core/Failure.h"
#include "core/Message.h"
#include "core/RecordStore.h"
#include "core/TextFormat.h"
#include "gfx/GraphicsContext.h"
#include "messages/CommandTable.h"
#include "net/RequestService.h"
#include "screens/login/LoginScreen.h"
#include "ui/CanvasAction.h"
#include "ui/Dialogs.h"
#include "ui/MusicFiles.h"

namespace {

using Login = LoginScreen;

// What SendResourceRequest is given: the first once the counters are reset, the second when the
// download has ended.
constexpr int askForFiles = 2, thank = 3;

// It may come at any time. Nobody is called away for it from where they log in or play: there it waits.
void CompareVersion(Message &message) {
    const bool isCurrent = message.Reader().ReadInt() == Login::DataVersion();
    // Past the login only an outdated version matters, and it is put off; a current one changes
    // nothing.
    if (!Login::IsBeforeLogin()) {
        if (!isCurrent) Login::DownloadLater();
    } else if (!isCurrent) {
        LoginScreen::instance->ResetAndShow();
    } else {
        // The sheets are loaded before resourcesReady is set, and the login screen is shown last.
        SmallImageCache::LoadBigSheets();
        Login::resourcesReady = true;
        LoginScreen::instance->SwitchToMe();
    }
}

void BeginDownload(Message &message) {
    Login::downloadTotal = message.Reader().ReadShort();
    // EndDownload compares the received count with the total, so what an earlier try has counted
    // must go before files are asked for.
    Login::downloadReceived = Login::downloadPercent = 0;
    MusicFiles::count = 0;
    RequestService::SendResourceRequest(askForFiles);
}

// Only what is stored counts.
void SaveFile(Message &message) {
    MessageReader &reader = message.Reader();
    const std::string path = reader.ReadUtf();
    const Bytes content = reader.ReadBytes(reader.ReadInt());
    LoginScreen::isDownloading = true;
    Dialogs::EndNotice();
    // The record is named by the zoom and the bare file name: with zoom 2, "img/a/b.png" becomes
    // "x2b.png". Without a slash rfind gives npos, and adding 1 wraps it to 0, so the whole path
    // stays.
    RecordStore::KeepDownload(fmt::format("x{}{}", GraphicsContext::zoom, path.substr(path.rfind('/') + 1)),
                              content);
    ++Login::downloadReceived;
    // Multiplying first keeps the fraction: 30 of 120 gives 3000 / 120 = 25, where 30 / 120 in
    // whole numbers would be 0.
    Login::downloadPercent = Divide(100 * Login::downloadReceived, Login::downloadTotal);
}

void SaveMusic(Message &message) {
    constexpr int most = 127;
    const std::string name = message.Reader().ReadUtf();
    const auto music = TextFormat::ReadMessageBytes(message);
    // Music that can't be read isn't counted, and once 127 pieces are kept the rest is dropped.
    if (!music || MusicFiles::count == most) return;
    RecordStore::KeepDownload("music_" + name, *music);
    ++MusicFiles::count;
}

// When some of it is missing, the player may begin again. Their own music stays.
void EndDownload(Message &message) {
    const int version = message.Reader().ReadInt();
    LoginScreen::isDownloading = false;
    // The larger number stays: 3 pieces now and 5 from before leave 5.
    RecordStore::SaveInt("musicSize", std::max(MusicFiles::count, RecordStore::LoadInt("musicSize")));
    MusicFiles::Load();
    RequestService::SendResourceRequest(thank);
    // When the counts differ it returns here, before the new version is saved. The server has been
    // answered either way.
    if (Login::downloadReceived != Login::downloadTotal) return LoginScreen::instance->ShowInstance();
    RecordStore::SaveString("ResVersion", std::to_string(version));
    Dialogs::Perform(CanvasAction::UseNewData);
}

// Nobody waits for what comes before the player has begun.
template <void (*handle)(Message &)>
void InDownload(Message &message) {
    // While the download is idle the message is dropped unread, so no counter or record changes.
    if (!Login::downloadIdle) handle(message);
}

}  // namespace

void CommandFamilies::AddDownload(CommandTable &table) {
    table.AddKinds(CommandTable::Stage::Main, -74,
                   {
                       {0, InDownload<CompareVersion>, Answers::NeedsNoMap},
                       {1, InDownload<BeginDownload>, Answers::NeedsNoMap},
                       {2, InDownload<SaveFile>, Answers::NeedsNoMap},
                       {3, InDownload<EndDownload>, Answers::NeedsNoMap},
                       {4, InDownload<SaveMusic>, Answers::NeedsNoMap},
                   });
}
