/*
 * Keeps login data as secrets in the record store. One typed account and password serve all
 * servers, while quick play accounts are filed by server address. These methods work on
 * LoginScreen::selectedServer, so it must be set first.
 */
#include "screens/login/SavedLogin.h"

#include <algorithm>

#include "core/RecordStore.h"
#include "screens/login/LoginScreen.h"

namespace {

std::string KeyOf(const GameServer &server) {
    return "userAo" + server.Address();
}

// Earlier versions knew a server by its row.
std::string OldKeyOf(const GameServer &server) {
    const auto &servers = LoginScreen::servers;
    return "userAo" + std::to_string(std::ranges::find(servers, server) - servers.begin());
}

}  // namespace

std::string SavedLogin::Account() {
    return RecordStore::LoadSecret("acc").value_or("");
}

std::string SavedLogin::Password() {
    return RecordStore::LoadSecret("pass").value_or("");
}

void SavedLogin::Save(const std::string &account, const std::string &password) {
    RecordStore::SaveSecret("acc", account);
    RecordStore::SaveSecret("pass", password);
}

std::string SavedLogin::QuickPlayAccount() {
    const GameServer &server = LoginScreen::selectedServer;
    if (const auto account = RecordStore::LoadSecret(KeyOf(server))) return *account;
    const auto old = RecordStore::LoadSecret(OldKeyOf(server));
    if (!old) return "";
    // The old record goes only after the new one is saved; otherwise the account would be lost
    // with a failed save.
    if (SaveQuickPlayAccount(*old)) RecordStore::Delete(OldKeyOf(server));
    return *old;
}

bool SavedLogin::SaveQuickPlayAccount(const std::string &account) {
    return RecordStore::SaveSecret(KeyOf(LoginScreen::selectedServer), account);
}

void SavedLogin::FollowServer(const GameServer &before) {
    const auto account = RecordStore::LoadSecret(KeyOf(before));
    // The selected server must already be the new one. An account that it has of its own is kept,
    // not overwritten.
    if (account && QuickPlayAccount().empty()) SaveQuickPlayAccount(*account);
}

bool SavedLogin::IsLost() {
    return RecordStore::IsLostSecret("acc") || RecordStore::IsLostSecret(KeyOf(LoginScreen::selectedServer));
}
