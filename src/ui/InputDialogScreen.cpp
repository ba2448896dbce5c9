#include "ui/InputDialogScreen.h"

#include "core/UiTexts.h"
#include "net/RequestService.h"

namespace {

constexpr int okText = 147, fillInText = 442;

}  // namespace

Ref<InputDialogScreen> InputDialogScreen::Instance() {
    if (!instance) instance = Make<InputDialogScreen>();
    return instance;
}

void InputDialogScreen::Layout(const std::string &prompt, int fieldCount) {
    LayOut(prompt, fieldCount, UiTexts::Text(okText));
}

std::string InputDialogScreen::TextForEmpty(int field) const {
    return UiTexts::Text(fillInText);
}

void InputDialogScreen::Send() {
    RequestService::SendInputDialogTexts(fields);
}
