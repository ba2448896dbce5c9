// The table of servers, and the way to the chosen one.

#include <algorithm>
#include <fmt/format.h>

#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "core/Guard.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "host/Settings.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/StartupScreen.h"

namespace {

// StartupScreen reads the row record too, where -1 means that no server was ever chosen.
constexpr const char *settingsKey = "serverList", *rowRecord = "svselect", *choiceRecord = "svchoice";

constexpr const char *serverForm = "name:host:port:region";

// Holds a parsed list until all of it has proved readable, so that a bad entry near the end can't
// leave the table half replaced.
struct ServerList {
    Array<GameServer> servers;
    int textSet, defaultServer;
};

int Number(const std::string &text, int first, int last) {
    const auto number = GameUtil::ParseInt(text);
    if (number && *number >= first && *number <= last) return *number;
    throw Failure(fmt::format("\"{}\" should be a number from {} to {}", text, first, last));
}

// Fields after the fourth are ignored. The region is limited to 0 to 2 because it also serves as
// the number of a text set.
GameServer ParseServer(std::string_view entry) {
    const Array<std::string> fields = GameUtil::Split(GameUtil::Trimmed(entry), ":");
    if (fields.Size() < 4) throw Failure(fmt::format("\"{}\" should be {}", entry, serverForm));
    return {std::string(GameUtil::Trimmed(fields[0])), std::string(GameUtil::Trimmed(fields[1])),
            Number(fields[2], 1, 65535), Number(fields[3], 0, 2)};
}

// The last two elements are the text set and the default row, the rest are servers: five elements
// make three servers. At least one server is required, which UsualServer relies on. The default
// isn't checked against the table here.
ServerList Parse(std::string_view text) {
    const Array<std::string> elements = GameUtil::Split(GameUtil::Trimmed(text), ",");
    const int servers = elements.Size() - 2;
    if (servers < 1) throw Failure(std::string("it should be ") + serverForm + ",language,first choice");
    ServerList list;
    for (int i = 0; i < servers; ++i) list.servers.push_back(ParseServer(elements[i]));
    list.textSet = Number(elements[servers], -128, 127);
    list.defaultServer = Number(elements[servers + 1], -128, 127);
    return list;
}

}  // namespace

// Parse throws before anything is assigned, so a bad text leaves the old table in place.
// triedServers has to keep the length of servers.
void LoginScreen::FillServerTable(const std::string &text) {
    ServerList list = Parse(text);
    serverListText = text;
    servers = std::move(list.servers);
    defaultServer = list.defaultServer;
    triedServers.assign(servers.size(), false);
    UiTexts::SetTextSet(list.textSet);
}

void LoginScreen::FillServerTableFromSettings() {
    try {
        FillServerTable(host::Settings::Text(settingsKey));
    } catch (const Failure &failure) {
        // The text is read anew after Reject, which has to leave one that parses: a second Failure
        // goes on to the caller.
        host::Settings::Reject(settingsKey, failure.what());
        FillServerTable(host::Settings::Text(settingsKey));
    }
}

void LoginScreen::ParseServerList(const std::string &text) {
    // This stands outside the guards, so a text that doesn't parse throws before anything is saved
    // or selected.
    FillServerTable(text);
    Guarded("server list", [&] {
        const std::string key = host::Settings::Text("linkKey");
        RecordStore::SaveString("QXlink2", ModFunctions::ScrambleToHex(serverListText, key));
    });
    Guarded("choice of a server", StartupScreen::SelectServerAndConnect);
}

// Where it is reached tells more than its name. Either may change.
std::optional<GameServer> LoginScreen::FindServer(const GameServer &server) {
    // The address counts 2 and the name 1, so a renamed server at the same address beats another
    // one that merely has the old name.
    const auto likeness = [&](const GameServer &other) {
        return 2 * (other.Address() == server.Address()) + (other.name == server.name);
    };
    // Among equals the first in the table wins. An empty table, or a best score of 0, gives no
    // server.
    const auto best = std::ranges::max_element(servers, {}, likeness);
    return best != servers.end() && likeness(*best) > 0 ? std::optional(*best) : std::nullopt;
}

// The settings' list may not name a server that another server's list did. But whoever has changed the
// settings since then wants one of theirs.
std::optional<GameServer> LoginScreen::LastChoice() {
    const int row = RecordStore::LoadInt(rowRecord);
    if (row == -1) return std::nullopt;
    const std::string choice = RecordStore::LoadString(choiceRecord).value_or("");
    const auto end = choice.find(',');
    // A record without a comma holds no server, so the row number alone has to do, if the table
    // still has that row.
    if (end == choice.npos) return servers.Has(row) ? std::optional(servers[row]) : std::nullopt;
    // Only the first comma divides the record; the settings' text after it has commas of its own.
    const GameServer server = ParseServer(choice.substr(0, end));
    const bool areSettingsTheSame = choice.substr(end + 1) == host::Settings::Text(settingsKey);
    return areSettingsTheSame ? server : FindServer(server);
}

void LoginScreen::SaveChoice() {
    const auto &[name, host, port, region] = selectedServer;
    constexpr std::ptrdiff_t lastRow = 127;
    // A server that isn't in the table gets the row after the last, such as 12 with twelve
    // servers. That is never -1, so it still counts as a choice made. The record above it in use
    // is the text saved below.
    const auto row = std::min(std::ranges::find(servers, selectedServer) - servers.begin(), lastRow);
    RecordStore::SaveInt(rowRecord, static_cast<int>(row));
    RecordStore::SaveString(choiceRecord, fmt::format("{}:{}:{}:{},{}", name, host, port, region,
                                                      host::Settings::Text(settingsKey)));
}

void LoginScreen::TakeServer(const GameServer &server) {
    selectedServer = server;
    if (server.region != UiTexts::currentTextSet) UiTexts::SetTextSet(server.region);
}

void LoginScreen::SelectServer(const GameServer &server) {
    TakeServer(server);
    // Saved before connecting, so the choice holds even if the server can't be reached. The old
    // connections are closed before Connect starts a new one.
    SaveChoice();
    Connections::CloseAll();
    BuildMenu();
    resourcesReady = autoConnect = true;
    connectWait = 0;
    Connect();
}
