/*
 * A form with as many fields as its caller asks for; Send reads their texts in order and hands
 * them over as one list.
 */
#include "screens/InputDialogScreen.h"

#include "net/RequestService.h"
#include "ui/TextField.h"

Ref<InputDialogScreen> InputDialogScreen::Instance() {
    // Close drops the form, so the next call makes a fresh one.
    if (!instance) instance = Make<InputDialogScreen>();
    return instance;
}

void InputDialogScreen::Layout(const std::string &prompt, int fieldCount) {
    MakeFields(prompt, fieldCount, "OK");
}

std::string InputDialogScreen::TextForEmpty(int field) const {
    return "Vui lòng nhập đủ thông tin";
}

void InputDialogScreen::Send() {
    Array<std::string> texts;
    for (const Ref<TextField> &field : fields) texts.push_back(field->GetText());
    RequestService::SendInputDialogTexts(texts);
}
