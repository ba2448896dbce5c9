#include "screens/TwoFieldScreen.h"

#include "core/UiTexts.h"
#include "net/RequestService.h"
#include "ui/TextField.h"

namespace {

enum Field { Serial, Code, FieldCount };

}  // namespace

Ref<TwoFieldScreen> TwoFieldScreen::Instance() {
    if (!instance) instance = Make<TwoFieldScreen>();
    return instance;
}

TwoFieldScreen::TwoFieldScreen() {
    MakeFields(UiTexts::Text(UiTexts::TopUpCards), FieldCount, UiTexts::Text(UiTexts::TopUp));
    for (int i = 0; i < FieldCount; ++i) fields[i]->placeholder = UiTexts::Text(UiTexts::CardFields + i);
}

std::string TwoFieldScreen::TextForEmpty(int field) const {
    return UiTexts::Text(UiTexts::CardFieldsMissing + field);
}

void TwoFieldScreen::Send() {
    RequestService::SendTwoFieldTexts(fields[Serial]->GetText(), fields[Code]->GetText());
}
