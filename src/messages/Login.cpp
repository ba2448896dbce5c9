// From the list of servers to the chosen character.

#include "actors/Character.h"
#include "actors/Templates.h"
#include "auto/AutoLogin.h"
#include "core/Message.h"
#include "core/RecordStore.h"
#include "core/SystemUtil.h"
#include "core/UiTexts.h"
#include "gfx/GraphicsContext.h"
#include "messages/CommandTable.h"
#include "messages/GameData.h"
#include "messages/MessageHandler.h"
#include "net/GameSession.h"
#include "screens/WaitScreen.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/CaptchaLoginScreen.h"
#include "screens/login/CharacterCreateScreen.h"
#include "screens/login/CharacterSelectScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "screens/login/SavedLogin.h"
#include "ui/CanvasAction.h"
#include "ui/Dialogs.h"

namespace {

// ---- Before the login.

void ReadServerList(Message &message) {
    // The record that says whether the list is fixed. Once 1 is stored, later lists are ignored,
    // also after a restart, until the records are deleted as in ForgetEverything.
    constexpr const char *fixedList = "AdminLink";
    if (RecordStore::LoadInt(fixedList) == 1) return;
    MessageReader &reader = message.Reader();
    LoginScreen::ParseServerList(reader.ReadUtf());
    reader.ReadByte();  // for the game panel
    // Saved after the list has been parsed: a message that breaks off earlier can't fix a list
    // that was not taken over.
    RecordStore::SaveInt(fixedList, reader.ReadByte());
}

void ForgetEverything(Message &message) {
    SystemUtil::clientType = message.Reader().ReadByte();
    // The deletion has to come first: the client type and the zoom saved below would be lost with
    // the rest.
    RecordStore::DeleteAll();
    RecordStore::SaveInt("clienttype", SystemUtil::clientType);
    RecordStore::SaveInt("lastZoomlevel", GraphicsContext::zoom);
    Connections::CloseAll();  // whatever else the server says would close the dialog, or be kept
    Dialogs::ShowAction(UiTexts::RestartToUpdate, CanvasAction::Quit, nullptr);
}

// Whatever screen lies over it: who logs in anew begins anew.
void EndGame() {
    // The flag is set when the player first enters a map, so before that there is no game to end
    // and this does nothing.
    if (MessageHandler::entryRequestSent) LoginScreen::Return();
}

void ShowLogin(Message &) {
    // The game ends and old dialogs go before the login screen is shown, so none of them lies over
    // it.
    EndGame();
    Dialogs::ForgetAll();
    LoginScreen::instance->SwitchToMe();
}

void GoToServer(Message &message) {
    const int server = message.Reader().ReadUnsignedByte();
    // An unknown number is dropped before anything is given up, and the player stays where he is.
    if (!LoginScreen::servers.Has(server)) return;
    LoginScreen::Return();
    LoginScreen::instance->SelectServer(LoginScreen::servers[server]);
    // The new connection is to be followed by a login without the player's doing; the wait screen
    // covers the time until then.
    LoginScreen::autoLoginPending = true;
    WaitScreen::Enter();
}

// ---- Logging in.

void TakeQuickPlayAccount(Message &message) {
    AccountLoginScreen::TakeQuickPlayAccount(message.Reader().ReadUtf());
}

void LogInAgain(Message &message) {
    if (message.Reader().ReadByte() != 1) return;
    // Both must be there before the game is ended. Otherwise the player would be thrown out with
    // nothing to log in with.
    const std::string account = SavedLogin::Account(), password = SavedLogin::Password();
    if (account.empty() || password.empty()) return;
    EndGame();
    AccountLoginScreen::LogIn(account, password, false);
}

void LogInLater(Message &message) {
    // The running game ends at once, though the login itself waits for as long as the server says.
    EndGame();
    AccountLoginScreen::LogInAgainAfter(message.Reader().ReadShort());
}

void AskForCaptcha(Message &) {
    Dialogs::ForgetAll();
    WaitScreen::Leave();
    CaptchaLoginScreen::Instance()->SwitchToMe();
}

void EndRegistration(Message &message) {
    MessageReader &reader = message.Reader();
    // After true nothing more is read. After false the text with the reason follows, and the
    // registration is forgotten before it is shown.
    if (reader.ReadBoolean()) return AccountLoginScreen::Instance()->OnRegistered();
    AccountLoginScreen::ForgetRegistration();
    Dialogs::ShowOk(reader.ReadUtf());
}

void AcceptLogin(Message &message) {
    MessageReader &reader = message.Reader();
    Table<int, GameData::KindCount> versions;
    // One byte for each kind, in the order of GameData::Kind. The bytes 3, 7, 1, 9 mean version 3
    // of the looks, 7 of the maps, 1 of the skills and 9 of the items.
    for (int &version : versions) version = reader.ReadUnsignedByte();
    reader.ReadByte();
    Array<std::int64_t> thresholds(reader.ReadUnsignedByte());
    for (std::int64_t &power : thresholds) power = reader.ReadLong();

    // Taken over once the whole message has been read, so a broken one leaves the old thresholds.
    Templates::powerThresholds = std::move(thresholds);
    // The account is saved here because the server has now accepted it. The check of the versions
    // comes last, as it may send requests of its own.
    AccountLoginScreen::Instance()->SaveRememberedAccount();
    GameData::Check(versions);
}

// ---- Who to play.

void ReadCharacterList(Message &message) {
    MessageReader &reader = message.Reader();
    Array<PlayerListEntry> characters;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // In braces the values are read from left to right, so this order is the order of the
        // message: leg comes before body.
        characters.push_back({.id = reader.ReadInt(),
                              .name = reader.ReadUtf(),
                              .head = reader.ReadShort(),
                              .leg = reader.ReadShort(),
                              .body = reader.ReadShort(),
                              .power = reader.ReadLong()});
    }
    CharacterSelectScreen::instance->LayoutCharacters(characters);
    CharacterSelectScreen::instance->SwitchToMe();
    // An automatic login picks the character by itself. The list must have been laid out by then,
    // since the choice is made from it.
    if (AutoLogin::IsUnderWay()) CharacterSelectScreen::instance->EnterWith(AutoLogin::WhoPlayed());
}

void CreateCharacter(Message &) {
    CharacterCreateScreen::Instance()->SwitchToMe();
}

}  // namespace

void CommandFamilies::AddLogin(CommandTable &table) {
    using Stage = CommandTable::Stage;
    // All handlers of the login are marked as needing no map, since they have to work before the
    // player has entered one.
    table.Add(Stage::Early, {
                                {-102, LogInAgain, Answers::NeedsNoMap},
                                {-101, TakeQuickPlayAccount, Answers::NeedsNoMap},
                                {42, AskForCaptcha, Answers::NeedsNoMap},
                                {48, GoToServer, Answers::NeedsNoMap},
                                {122, LogInLater, Answers::NeedsNoMap},
                            });
    table.Add(Stage::Main, {
                               {-92, ForgetEverything, Answers::NeedsNoMap},
                               {-88, ShowLogin, Answers::NeedsNoMap},
                               {0, ReadCharacterList, Answers::NeedsNoMap},
                               {1, EndRegistration, Answers::NeedsNoMap},
                               {2, CreateCharacter, Answers::NeedsNoMap},
                           });
    // Of the commands -29 and -28 just one kind each belongs to the login: 2 brings the servers, 4
    // accepts the login.
    table.AddKinds(Stage::Main, -29, {{2, ReadServerList, Answers::NeedsNoMap}});
    table.AddKinds(Stage::Main, -28, {{4, AcceptLogin, Answers::NeedsNoMap}});
}
