/*
 * Builds a form for a serial number and a card code and passes both texts to SendTwoFieldTexts.
 * One shared instance lasts until Close releases it; the next call to Instance then makes a fresh
 * form.
 */
#include "screens/TwoFieldScreen.h"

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
    MakeFields("Nạp thẻ Vina, Mobi, Viettel, Gate", FieldCount, "Nạp thẻ");
    fields[Serial]->placeholder = "Số seri";
    fields[Code]->placeholder = "Mã thẻ";
}

std::string TwoFieldScreen::TextForEmpty(int field) const {
    return field == Serial ? "Vui lòng nhập số serial" : "Vui lòng nhập mã code";
}

void TwoFieldScreen::Send() {
    RequestService::SendTwoFieldTexts(fields[Serial]->GetText(), fields[Code]->GetText());
}
