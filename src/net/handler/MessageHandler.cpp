/*
 * Leads messages from the server through the command table and keeps connection events until they
 * are fetched. The constructor collects the handlers, and OnMessage runs a message through the
 * early, main and late stages or sets it aside while a map message is pending. CatchUp sends the
 * ones set aside through OnMessage again. These messages and the flags around them are static and
 * are reset on leaving the game; connection events have a queue of their own.
 */
#include "net/handler/MessageHandler.h"

#include <string>
#include <utility>

#include "core/Message.h"
#include "core/OnLeavingGame.h"
#include "host/Log.h"
#include "ui/Dialogs.h"

namespace {

const OnLeavingGame leaving([] {
    MessageHandler::resourceUpdating = false;  // its connection was closed
    MessageHandler::entryRequestSent = false;
    MessageHandler::holdMessages = 0;
    MessageHandler::pendingMapMessage = nullptr;
    MessageHandler::toldMeanwhile.clear();
});

}  // namespace

// The order of the families doesn't matter, since two handlers for the same command in one stage
// make the table throw. Such a clash shows at the first call of Instance.
MessageHandler::MessageHandler() {
    CommandFamilies::AddActors(commands);
    CommandFamilies::AddBattlefield(commands);
    CommandFamilies::AddClans(commands);
    CommandFamilies::AddCombat(commands);
    CommandFamilies::AddDialogs(commands);
    CommandFamilies::AddDisciples(commands);
    CommandFamilies::AddEffects(commands);
    CommandFamilies::AddEntry(commands);
    CommandFamilies::AddEvents(commands);
    CommandFamilies::AddGameData(commands);
    CommandFamilies::AddInventory(commands);
    CommandFamilies::AddLogin(commands);
    CommandFamilies::AddMapItems(commands);
    CommandFamilies::AddMovement(commands);
    CommandFamilies::AddNpcs(commands);
    CommandFamilies::AddOrders(commands);
    CommandFamilies::AddPeople(commands);
    CommandFamilies::AddPictures(commands);
    CommandFamilies::AddPings(commands);
    CommandFamilies::AddPlayer(commands);
    CommandFamilies::AddRadarCards(commands);
    CommandFamilies::AddResources(commands);
    CommandFamilies::AddShops(commands);
    CommandFamilies::AddSkills(commands);
    CommandFamilies::AddStatus(commands);
    CommandFamilies::AddTidings(commands);
}

MessageHandler &MessageHandler::Instance() {
    static MessageHandler instance;
    return instance;
}

void MessageHandler::OnMessage(Message &message) {
    host::Log::Information("<<<Read cmd= " + std::to_string(message.command));
    const Answers::Set answers = commands.AnswersIn(message);
    // Kept in order of arrival, and the reference keeps the message alive. Neither Wait nor
    // Dialogs hears of it until CatchUp brings it back.
    if (pendingMapMessage && !(answers & Answers::NeedsNoMap))
        return toldMeanwhile.push_back(Ref<Message>(&message));
    Wait::Hear(answers);
    Dialogs::HearServer();
    // Caught apart from the other stages, so that a failure here doesn't keep the main and late
    // handlers from running. A failure in the main stage does skip the late one.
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

void MessageHandler::CatchUp() {
    // The list is emptied before the first message runs. If one of them makes a map pending again,
    // those after it are set aside in the fresh list, not in the one being walked.
    for (const Ref<Message> &message : std::exchange(toldMeanwhile, {})) Instance().OnMessage(*message);
}

void MessageHandler::Tick() {
    if (holdMessages > 0) --holdMessages;
}

void MessageHandler::OnConnectionFailed(bool isMainSession) {
    Raise({ConnectionEvent::Kind::Failed, isMainSession});
}

void MessageHandler::OnDisconnected(bool isMainSession) {
    Raise({ConnectionEvent::Kind::Lost, isMainSession});
}

void MessageHandler::OnConnected(bool isMainSession) {
    Raise({ConnectionEvent::Kind::Connected, isMainSession});
}

// Hands out the oldest event and removes it, so each is seen once; an empty queue gives nullopt.
std::optional<ConnectionEvent> MessageHandler::NextConnectionEvent() {
    if (events.empty()) return std::nullopt;
    ConnectionEvent next = events.front();
    events.pop_front();
    return next;
}

void MessageHandler::ForgetConnectionEvents() {
    events.clear();
}

void MessageHandler::Raise(ConnectionEvent event) {
    events.push_back(event);
}
