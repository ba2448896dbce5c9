/*
 * Picks the session for a request: a sink that is set replaces its session, and an incomplete
 * request is dropped here.
 */
#include "net/RequestService.h"

#include "net/GameSession.h"
#include "net/Request.h"
#include "net/SecondSession.h"

void RequestService::Send(const Request &request) {
    MessageSink &sink = gameSink ? *gameSink : GameSession::Instance();
    if (auto message = request.Finished()) sink.SendMessage(message);
}

bool RequestService::SendBulk(const Request &request) {
    // A sink counts as an open second session.
    if (!secondSink && !SecondSession::IsOpen()) {
        Send(request);
        return false;
    }
    SendViaSecondSession(request);
    // Tells which way was chosen, even if the request was incomplete.
    return true;
}

void RequestService::SendViaSecondSession(const Request &request) {
    MessageSink &sink = secondSink ? *secondSink : SecondSession::Instance();
    if (auto message = request.Finished()) sink.SendMessage(message);
}
