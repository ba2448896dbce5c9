#include "screens/login/SavedLogin.h"

#include "core/RecordStore.h"
#include "screens/login/LoginScreen.h"

namespace {

std::string QuickPlayKey() {
    return "userAo" + std::to_string(LoginScreen::selectedServer);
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
    return RecordStore::LoadSecret(QuickPlayKey()).value_or("");
}

void SavedLogin::SaveQuickPlayAccount(const std::string &account) {
    RecordStore::SaveSecret(QuickPlayKey(), account);
}
