// The table of servers, and the way to the chosen one.

#include <fmt/format.h>

#include "app/GameApp.h"
#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "core/Guard.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "host/Settings.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/StartupScreen.h"

namespace {

struct ServerList {
    Array<std::string> names, hosts;
    Array<int> ports, regions;
    int textSet, defaultServer;
};

int Number(const std::string &text, int first, int last) {
    const auto number = GameUtil::ParseInt(text);
    if (number && *number >= first && *number <= last) return *number;
    throw Failure(fmt::format("\"{}\" should be a number from {} to {}", text, first, last));
}

void AddServer(ServerList &list, std::string_view entry) {
    const Array<std::string> fields = GameUtil::Split(GameUtil::Trimmed(entry), ":");
    if (fields.Size() < 4) throw Failure(fmt::format("\"{}\" is no server", entry));
    list.names.emplace_back(GameUtil::Trimmed(fields[0]));
    list.hosts.emplace_back(GameUtil::Trimmed(fields[1]));
    list.ports.push_back(Number(fields[2], 1, 65535));
    list.regions.push_back(Number(fields[3], 0, 2));
}

ServerList Parse(std::string_view text) {
    const Array<std::string> elements = GameUtil::Split(GameUtil::Trimmed(text), ",");
    const int servers = elements.Size() - 2;
    if (servers < 1) throw Failure("the list names no server");
    ServerList list;
    for (int i = 0; i < servers; ++i) AddServer(list, elements[i]);
    list.textSet = Number(elements[servers], -128, 127);
    list.defaultServer = Number(elements[servers + 1], -128, 127);
    return list;
}

}  // namespace

void LoginScreen::FillServerTable(const std::string &text) {
    ServerList list = Parse(text);
    serverListText = text;
    serverNames = std::move(list.names);
    serverHosts = std::move(list.hosts);
    serverPorts = std::move(list.ports);
    serverRegions = std::move(list.regions);
    defaultServer = list.defaultServer;
    triedServers.assign(serverNames.size(), false);
    if (!serverNames.Has(selectedServer)) selectedServer = 0;
    UiTexts::SetTextSet(list.textSet);
}

void LoginScreen::FillServerTableFromSettings() {
    const char *key = "serverList";
    try {
        FillServerTable(host::Settings::Text(key));
    } catch (const Failure &failure) {
        host::Settings::Reject(key, failure.what());
        FillServerTable(host::Settings::Text(key));
    }
}

void LoginScreen::ParseServerList(const std::string &text) {
    FillServerTable(text);
    Guarded("server list", [&] {
        const std::string key = host::Settings::Text("linkKey");
        RecordStore::SaveString("QXlink2", ModFunctions::ScrambleToHex(serverListText, key));
    });
    Guarded("choice of a server", StartupScreen::SelectServerAndConnect);
}

void LoginScreen::TakeSelectedServer() {
    GameApp::gameHost = serverHosts[selectedServer];
    GameApp::gamePort = serverPorts[selectedServer];
    RecordStore::SaveInt("svselect", selectedServer);
    if (const int region = serverRegions[selectedServer]; region != UiTexts::currentTextSet)
        UiTexts::SetTextSet(region);
    AccountLoginScreen::serverName = serverNames[selectedServer];
}
