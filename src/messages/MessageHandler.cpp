/*
 * Takes the messages of the server and hands them to the handlers that the command families have
 * put into one table. A message passes the stages Early, Main and Late in that order, and its
 * handlers share one reader. While a map waits for its tiles, messages that need the map are kept
 * in order instead, and CatchUp sends them through OnMessage again. Changes of a connection are
 * merely passed on to Connections.
 */
#include "messages/MessageHandler.h"

#include <string>
#include <utility>

#include "core/Message.h"
#include "core/OnLeavingGame.h"
#include "host/Log.h"
#include "net/GameSession.h"
#include "net/Session.h"
#include "net/Wait.h"
#include "screens/login/Connections.h"
#include "ui/Dialogs.h"

namespace {

// What was kept belongs to the map that was awaited, so both go together. Otherwise the next game
// would begin by holding its messages back for a map of the last one.
const OnLeavingGame leaving([] {
    MessageHandler::entryRequestSent = false;
    Session::holdMessages = 0;
    MessageHandler::pendingMapMessage = nullptr;
    MessageHandler::ForgetTold();
});

}  // namespace

MessageHandler::MessageHandler() {
    CommandFamilies::AddBattlefield(commands);
    CommandFamilies::AddCharacters(commands);
    CommandFamilies::AddClanRecords(commands);
    CommandFamilies::AddCombat(commands);
    CommandFamilies::AddCompanions(commands);
    CommandFamilies::AddDisciples(commands);
    CommandFamilies::AddDownload(commands);
    CommandFamilies::AddEffects(commands);
    CommandFamilies::AddEntry(commands);
    CommandFamilies::AddEvents(commands);
    CommandFamilies::AddGameData(commands);
    CommandFamilies::AddInventory(commands);
    CommandFamilies::AddLogin(commands);
    CommandFamilies::AddMapItems(commands);
    CommandFamilies::AddMonsters(commands);
    CommandFamilies::AddNpcs(commands);
    CommandFamilies::AddOrders(commands);
    CommandFamilies::AddPeople(commands);
    CommandFamilies::AddPictures(commands);
    CommandFamilies::AddPings(commands);
    CommandFamilies::AddPlayerStatus(commands);
    CommandFamilies::AddRadarCards(commands);
    CommandFamilies::AddServerDialogs(commands);
    CommandFamilies::AddShops(commands);
    CommandFamilies::AddSkills(commands);
    CommandFamilies::AddTidings(commands);
}

MessageHandler &MessageHandler::Instance() {
    static MessageHandler instance;
    return instance;
}

void MessageHandler::OnMessage(Message &message) {
    host::Log::Information("<<<Read cmd= " + std::to_string(message.command));
    const Answers::Set answers = commands.AnswersIn(message);
    // This comes before Wait::Hear, so a kept message answers no wait until it is handled.
    if (pendingMapMessage && !(answers & Answers::NeedsNoMap)) return KeepForMap(message);
    Wait::Hear(answers);
    Dialogs::HearServer();
    // Early has a try of its own: if it fails, Main and Late still run. Those two share one, so a
    // failure in Main skips Late.
    try {
        commands.Handle(CommandTable::Stage::Early, message);
    } catch (const std::exception &failure) {
        host::Log::Information("=====> Controller2 " + std::to_string(message.command) + ": " +
                               failure.what());
    }
    try {
        commands.Handle(CommandTable::Stage::Main, message);
        commands.Handle(CommandTable::Stage::Late, message);
    } catch (const std::exception &failure) {
        host::Log::ErrorOnce("loi read msg o day ne " + std::to_string(message.command) + ": " +
                             failure.what());
    }
}

// Whoever says that much before a map's ground will never send it.
void MessageHandler::KeepForMap(Message &message) {
    constexpr std::size_t most = 4'000'000;
    toldSize += sizeof message + message.Reader().Available();
    // The Ref holds the message beyond the end of OnMessage, until CatchUp or ForgetTold lets go
    // of it.
    toldMeanwhile.push_back(Ref<Message>(&message));
    if (toldSize <= most) return;
    host::Log::Warning("the server talks on instead of sending the map's ground");
    ForgetTold();
    GameSession::Close();
    OnDisconnected(true);
}

void MessageHandler::CatchUp() {
    // The list is emptied before the first message is handled, since one of them may make a new
    // map pending. Those after it are then kept again, in their order, without changing the list
    // this loop runs over. Callers have to clear pendingMapMessage first, or what needs a map goes
    // straight back.
    const auto told = std::exchange(toldMeanwhile, {});
    ForgetTold();
    for (const Ref<Message> &message : told) Instance().OnMessage(*message);
}

void MessageHandler::ForgetTold() {
    toldMeanwhile.clear();
    toldSize = 0;
}

void MessageHandler::OnConnectionFailed(bool isMainSession) {
    Connections::Raise({ConnectionEvent::Kind::Failed, isMainSession});
}

void MessageHandler::OnDisconnected(bool isMainSession) {
    Connections::Raise({ConnectionEvent::Kind::Lost, isMainSession});
}

void MessageHandler::OnConnected(bool isMainSession) {
    Connections::Raise({ConnectionEvent::Kind::Connected, isMainSession});
}
