// What the player answers in lists and dialogs, many of them the server's own.

#include "host/Log.h"
#include "net/Request.h"
#include "net/RequestService.h"

void RequestService::SendRequestTimedEntries() {
    Send(Request(96));
}

void RequestService::SendPanelTextChoice(const std::string &text, int index) {
    Send(Request(-96).Text(text).Byte(index));
}

// One byte with the number of texts goes first, then the texts in their order: three texts give 3
// and the three texts. The logged "byte lent" is that number of texts, not a length in bytes.
void RequestService::SendInputDialogTexts(const Array<std::string> &texts) {
    host::Log::Information(" gui input ");
    host::Log::Information("byte lent = " + std::to_string(texts.Size()));
    Request request(-125);
    request.Byte(texts.Size());
    for (const std::string &text : texts) request.Text(text);
    Send(request);
}

void RequestService::SendTwoFieldTexts(const std::string &first, const std::string &second) {
    Send(NewSubCommandMessage(16).Text(first).Text(second));
}

// The slots go out without a count, unlike the texts of SendInputDialogTexts, so only the length
// of the request tells how many there are. An empty list sends the bare command.
void RequestService::SendDialogReply13(const Array<int> &bagSlots) {
    Request request(13);
    for (int slot : bagSlots) request.Byte(slot);
    Send(request);
}

void RequestService::SendDialogReply17(const std::string &text) {
    Send(Request(17).Text(text));
}

void RequestService::SendDialogReply27(int choice) {
    Send(Request(27).Short(choice));
}

void RequestService::SendDialogReply37(int value) {
    Send(Request(37).Int(value));
}

void RequestService::SendDialogReply50() {
    Send(Request(50));
}

void RequestService::SendDialogReply53(const std::string &text) {
    Send(Request(53).Text(text));
}

void RequestService::SendDialogReply76(int value) {
    Send(Request(76).Int(value));
}

void RequestService::SendDialogReply77(int value) {
    Send(Request(77).Int(value));
}

// The number is a Short here, while the replies 37, 76 and 77 carry an Int.
void RequestService::SendDialogReply88(int value, const std::string &text) {
    Send(Request(88).Short(value).Text(text));
}

// The number is written ahead of the text, the reverse of the parameters.
void RequestService::SendDialogReplyText18(const std::string &text, int value) {
    Send(NewSubCommandMessage(18).Int(value).Text(text));
}

// Not the same as SendDialogReply37: there 37 is the command itself, here it is a sub-command
// inside the message that NewSubCommandMessage begins.
void RequestService::SendDialogNumber37(int code) {
    Send(NewSubCommandMessage(37).Int(code));
}

void RequestService::SendDialogNumber39(int value) {
    Send(NewSubCommandMessage(39).Int(value));
}

void RequestService::SendDialogNumber41(int code) {
    Send(NewSubCommandMessage(41).Int(code));
}
