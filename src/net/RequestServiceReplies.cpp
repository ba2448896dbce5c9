// What the player answers in lists and dialogs, many of them the server's own.

#include "actors/items/Item.h"
#include "core/Guard.h"
#include "host/Log.h"
#include "net/Request.h"
#include "net/RequestService.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"

void RequestService::SendRequestTimedEntries() {
    Send(Request(96));
}

void RequestService::SendPanelTextChoice(const std::string &text, int index) {
    Send(Request(-96).Text(text).Byte(index));
}

void RequestService::SendInputDialogTexts(const Array<Ref<TextField>> &fields) {
    host::Log::Information(" gui input ");
    host::Log::Information("byte lent = " + std::to_string(fields.Size()));
    Guarded("answer to a form", [&] {
        Request request(-125);
        request.Byte(fields.Size());
        for (const auto &field : fields) request.Text(field->GetText());
        Send(request);
    });
}

void RequestService::SendTwoFieldTexts(const std::string &first, const std::string &second) {
    Send(NewSubCommandMessage(16).Text(first).Text(second));
}

void RequestService::SendDialogReply13(const ObjectList<Ref<Item>> &items) {
    Dialogs::ShowWaiting();
    Request request(13);
    for (const auto &item : items) {
        if (item) request.Byte(item->slotIndex);
    }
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

void RequestService::SendDialogReply88(int value, const std::string &text) {
    Send(Request(88).Short(value).Text(text));
}

void RequestService::SendDialogReplyText18(const std::string &text, int value) {
    Send(NewSubCommandMessage(18).Int(value).Text(text));
}

void RequestService::SendDialogNumber37(int code) {
    Send(NewSubCommandMessage(37).Int(code));
}

void RequestService::SendDialogNumber39(int value) {
    Send(NewSubCommandMessage(39).Int(value));
}

void RequestService::SendDialogNumber41(int code) {
    Send(NewSubCommandMessage(41).Int(code));
}
