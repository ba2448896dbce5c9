#include "core/UiTexts.h"

#include "core/SystemUtil.h"
#include "core/UiTextsTable.h"
#include "screens/login/LoginScreen.h"

namespace {

constexpr int questGuide = 118;
constexpr int dragonClient = 7;  // the client type with names of its own

struct Slots {
    Table<std::string, UiTextsTable::slotCount> texts;
    Table<Array<std::string>, UiTextsTable::slotCount> lists;

    // Lists have their places from the start, for whoever is made before there is a text.
    Slots() {
        for (auto &[slot, rows] : UiTextsTable::lists) lists[slot].resize(rows.size());
        lists[questGuide][0] = " ";
    }
};

Slots &All() {
    static Slots slots;
    return slots;
}

}  // namespace

void UiTexts::SetTextSet(int number) {
    currentTextSet = number;
    Slots &slots = All();
    for (int slot = 0; slot < UiTextsTable::slotCount; ++slot) slots.texts[slot] = UiTextsTable::texts[slot];
    for (auto &[slot, rows] : UiTextsTable::lists) slots.lists[slot].assign(rows.begin(), rows.end());

    slots.texts[PasswordHelp] =
        "Để lấy lại mật khẩu, hãy liên hệ nhóm hỗ trợ của máy chủ (" + LoginScreen::contactText + ")";
    if (SystemUtil::clientType == dragonClient) slots.lists[Races] = {"Rồng đất", "Rồng xanh", "Rồng đỏ"};
}

const std::string &UiTexts::Text(int slot) {
    return All().texts[slot];
}

const Array<std::string> &UiTexts::List(int slot) {
    return All().lists[slot];
}
