#include "screens/TwoFieldScreen.h"

#include "core/UiTexts.h"
#include "net/RequestService.h"
#include "ui/TextField.h"

namespace {

enum Field { Serial, Code, FieldCount };

constexpr int fieldTexts = 123, emptyTexts = 127;  // one for each field
constexpr int cardsText = 125, topUpText = 126;

}  // namespace

Ref<TwoFieldScreen> TwoFieldScreen::Instance() {
    if (!instance) instance = Make<TwoFieldScreen>();
    return instance;
}

TwoFieldScreen::TwoFieldScreen() {
    LayOut(UiTexts::Text(cardsText), FieldCount, UiTexts::Text(topUpText));
    for (int i = 0; i < FieldCount; ++i) fields[i]->placeholder = UiTexts::Text(fieldTexts + i);
}

std::string TwoFieldScreen::TextForEmpty(int field) const {
    return UiTexts::Text(emptyTexts + field);
}

void TwoFieldScreen::Send() {
    RequestService::SendTwoFieldTexts(fields[Serial]->GetText(), fields[Code]->GetText());
}
