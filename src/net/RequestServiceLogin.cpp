// Logging in, choosing a character, and bringing the game's data up to date.

#include "core/SystemUtil.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Application.h"
#include "host/Log.h"
#include "host/Settings.h"
#include "net/Request.h"
#include "net/RequestService.h"

namespace {

// What the server wants to know of a client before it logs in.
Request ClientInfo() {
    // Zoom and screen size are read at the moment of the call, so they must be set before it, and
    // a later change is told only by sending this again. Both sessions get the same fields in the
    // same order.
    return NewLoginMessage(2)
        .Byte(SystemUtil::clientType)
        .Byte(GraphicsContext::zoom)
        .Byte(0)
        .Int(Screen::width)
        .Int(Screen::height)
        .Byte(1)  // a full keyboard
        .Byte(1)  // fingers
        .Text("Pc platform xxx|" + SystemUtil::versionText)
        .Text(host::Settings::Text("clientTag"));
}

}  // namespace

void RequestService::SendClientInfo() {
    Send(ClientInfo());
}

void RequestService::SendClientInfoViaSecondSession() {
    host::Log::Information("SET CLIENT TYPE");
    host::Log::Information("setType");
    host::Log::Information("gui zoomlevel = " + std::to_string(GraphicsContext::zoom));
    // Goes to the second session without asking whether it is open, so there is no falling back to
    // the game session as in SendBulk.
    SendViaSecondSession(ClientInfo());
}

void RequestService::SendLogin(const std::string &account, const std::string &password, int kind) {
    // The version stands between the password and the kind; the order must stay, since the fields
    // carry no names.
    Send(NewLoginMessage(0).Text(account).Text(password).Text(SystemUtil::versionText).Byte(kind));
}

void RequestService::SendLoginWithQuickPlayAccount(const std::string &account, const std::string &password,
                                                   const std::string &quickPlayAccount) {
    Request request = NewLoginMessage(1).Text(account).Text(password);
    // The two texts go together or not at all: without a quick-play account the request ends after
    // the password.
    if (!quickPlayAccount.empty()) {
        request.Text(quickPlayAccount).Text(host::Settings::Text("quickPlayText"));
    }
    Send(request);
}

void RequestService::SendGuestLogin(const std::string &account) {
    host::Log::Information("Login 2");
    Send(Request(-101).Text(account).Byte(1));
}

void RequestService::SendCaptchaAccountForm(const Table<std::string, 9> &texts) {
    Request request(42);
    // No count goes ahead, because the table has exactly nine texts. If one of them can't be
    // written, the whole form is held back.
    for (const std::string &text : texts) request.Text(text);
    Send(request);
}

void RequestService::SendDeleteAccount() {
    Send(Request(69));
}

void RequestService::SendCreateCharacter(const std::string &name, int race, int headId) {
    Send(NewSubCommandMessage(2).Text(name).Byte(race).Byte(headId));
}

void RequestService::SendSelectCharacter(int characterId) {
    // SendAfterDataCheck uses the same command without an id, so the payload is what tells the two
    // apart.
    Send(Request(-38).Int(characterId));
}

void RequestService::SendRequestDataUpdate() {
    // The way it went is ignored here; SendResourceRequest and SendImageSourceList are the ones
    // that record it.
    SendBulk(Request(-87));
}

void RequestService::SendSubCommand6() {
    SendBulk(NewSubCommandMessage(6));
}

void RequestService::SendSubCommand7() {
    SendBulk(NewSubCommandMessage(7));
}

void RequestService::SendSubCommand8() {
    SendBulk(NewSubCommandMessage(8));
}

void RequestService::SendSubCommand10(int mapId) {
    Send(NewSubCommandMessage(10).Byte(mapId));
}

void RequestService::SendAfterDataCheck() {
    Send(Request(-38));
}

void RequestService::SendClientReady() {
    Send(NewSubCommandMessage(13));
}

void RequestService::SendGameScreenReady() {
    Send(Request(-39));
}

void RequestService::SendCharacterByte41(int race) {
    Send(Request(-41).Byte(race));
}

void RequestService::SendResourceRequest(int action) {
    host::Log::Information("request resource action= " + std::to_string(action));
    // SendBulk returns true for the second session, hence the negation. Each call sets the flag
    // anew, so a request through the second session also clears it.
    resourceViaMainSession = !SendBulk(Request(-74).Byte(action));
}

void RequestService::SendRequestImage(int imageId) {
    SendBulk(Request(-67).Int(imageId));
}

void RequestService::SendRequestImageByName(const std::string &name) {
    Send(Request(66).Text(name));
}

void RequestService::SendImageSourceList(const Array<std::string> &names) {
    host::Log::Information("IMAGE SOURCE size= " + std::to_string(names.Size()));
    Request request(-111);
    // The count goes first, as the number of texts varies; an empty list is sent as a count of 0.
    request.Short(names.Size());
    for (const std::string &name : names) {
        host::Log::Information("gui len str " + name);
        request.Text(name);
    }
    // Unlike SendResourceRequest, this can set the flag but doesn't clear it: a download already
    // marked as going through the game session stays marked.
    if (!SendBulk(request)) resourceViaMainSession = true;
}

void RequestService::SendRequestBackground(int backgroundId) {
    SendBulk(Request(-32).Short(backgroundId));
}

void RequestService::SendRequestMiniMap(const std::string &hash) {
    Send(Request(-48).Text(hash));
}

void RequestService::SendRequestEffectData(int effectId) {
    Send(Request(-66).Short(effectId));
}

void RequestService::SendRequestPartData(int partId) {
    Send(Request(-63).Byte(partId));
}

void RequestService::SendRequestMonsterTemplate(int templateId) {
    Send(Request(11).Byte(templateId));
}

void RequestService::SendRequestRecord(int id) {
    Send(Request(-62).Byte(id));
}

void RequestService::SendPing120() {
    Send(Request(-120));
}

void RequestService::SendPing121() {
    Send(Request(-121));
}

void RequestService::SendStoredData(int kind, int id, const std::optional<Bytes> &data) {
    constexpr std::size_t longest = 65535 - 7;  // a payload less kind, id and length
    // The limit is 65528 bytes, as kind, id and length take 1 + 4 + 2. One byte more, and the
    // request goes out with id -1 and no data instead. The second call can't come back here,
    // because it has no data to measure.
    if (data && data->size() > longest) return SendStoredData(kind, -1, std::nullopt);

    host::Log::Information("SERVER DATA");
    Request request(-110);
    request.Byte(kind);
    // Other kinds send their byte alone, and both id and data are ignored.
    if (kind == 1) {
        request.Int(id);
        // Missing data ends the request after the id, while data that is present but empty still
        // sends a length of 0.
        if (data) request.Short(static_cast<int>(data->size())).Raw(*data);
    }
    Send(request);
}

void RequestService::SendSystemText() {
    // Without a text nothing is sent, not even the bare command.
    if (!SystemUtil::extraText.empty()) Send(Request(126).Text(SystemUtil::extraText));
}

void RequestService::SendSystemTextViaSecondSession() {
    // Through SendBulk, so it still reaches the game session when the second one isn't open.
    if (!SystemUtil::extraText.empty()) SendBulk(Request(126).Text(SystemUtil::extraText));
}

void RequestService::SendElapsedSeconds(int seconds) {
    Send(Request(-78).Int(seconds));
}

void RequestService::SendPeriodicRequest() {
    Send(Request(-114));
}

void RequestService::SendCaptchaChar(char32_t character) {
    Send(Request(-85).Byte(0).Byte(static_cast<int>(character)));
}

void RequestService::LimitChargingSpeed() {
    constexpr float usual = 2;
    // Only ever lowers the scale: 3 becomes 2, while 1.5 stays as it is.
    if (host::Window::TimeScale() > usual) host::Window::SetTimeScale(usual);
}
