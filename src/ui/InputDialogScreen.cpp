/*
 * One shared form, made on the first call, with as many fields as Layout is told. An empty field
 * gets the same message whichever it is.
 */
#include "ui/InputDialogScreen.h"

#include "core/UiTexts.h"
#include "net/RequestService.h"

Ref<InputDialogScreen> InputDialogScreen::Instance() {
    if (!instance) instance = Make<InputDialogScreen>();
    return instance;
}

void InputDialogScreen::Layout(const std::string &prompt, int fieldCount) {
    MakeFields(prompt, fieldCount, UiTexts::Text(UiTexts::Ok));
}

std::string InputDialogScreen::TextForEmpty(int field) const {
    return UiTexts::Text(UiTexts::FillInAll);
}

void InputDialogScreen::Send() {
    RequestService::SendInputDialogTexts(fields);
}
