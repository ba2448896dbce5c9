/*
 * Sets up a form with two fields, a serial number and a card code, and sends both texts as a
 * top-up request. Instance creates the form on first use, and Close drops it, so the next one
 * starts empty.
 */
#include "screens/TopUpCardScreen.h"

#include "net/RequestService.h"
#include "ui/TextField.h"

namespace {

enum Field { Serial, Code, FieldCount };

}  // namespace

Ref<TopUpCardScreen> TopUpCardScreen::Instance() {
    if (!instance) instance = Make<TopUpCardScreen>();
    return instance;
}

TopUpCardScreen::TopUpCardScreen() {
    MakeFields("Nạp thẻ Vina, Mobi, Viettel, Gate", FieldCount, "Nạp thẻ");
    fields[Serial]->placeholder = "Số seri";
    fields[Code]->placeholder = "Mã thẻ";
}

std::string TopUpCardScreen::TextForEmpty(int field) const {
    return field == Serial ? "Vui lòng nhập số serial" : "Vui lòng nhập mã code";
}

void TopUpCardScreen::Send() {
    RequestService::SendTopUpCard(fields[Serial]->GetText(), fields[Code]->GetText());
}
