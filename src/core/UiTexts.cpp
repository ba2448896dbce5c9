#include "core/UiTexts.h"

#include "core/SystemUtil.h"
#include "core/UiTextsTable.h"
#include "screens/login/LoginScreen.h"

namespace {

constexpr int questGuide = 118, teachers = 396;
constexpr int dragonClient = 7;  // the client type with names of its own

Array<Array<std::string>> ToLabels(const std::vector<std::vector<std::string>> &rows) {
    Array<Array<std::string>> labels;
    for (auto &row : rows) labels.emplace_back(row.begin(), row.end());
    return labels;
}

struct Slots {
    Table<std::string, UiTextsTable::slotCount> texts;
    Table<Array<std::string>, UiTextsTable::slotCount> lists;
    Table<Array<Array<std::string>>, UiTextsTable::slotCount> labels;

    // Lists have their places from the start, for whoever is made before there is a text.
    Slots() {
        for (auto &[slot, rows] : UiTextsTable::lists) lists[slot].resize(rows.size());
        for (auto &[slot, rows] : UiTextsTable::labels) {
            for (auto &row : rows) labels[slot].emplace_back(row.size());
        }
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
    for (auto &[slot, rows] : UiTextsTable::labels) slots.labels[slot] = ToLabels(rows);

    slots.texts[PasswordHelp] =
        "Để lấy lại mật khẩu, hãy liên hệ nhóm hỗ trợ của máy chủ (" + LoginScreen::contactText + ")";
    if (SystemUtil::clientType == dragonClient) {
        slots.lists[Races] = {"Rồng đất", "Rồng xanh", "Rồng đỏ"};
        slots.labels[teachers] = {{"Rồng Núi", "Rồng Nguyệt", "Rồng Mây"},
                                  {"Rồng Biển", "Rồng Nguyệt", "Rồng Rêu"},
                                  {"Rồng Lửa", "Rồng Nguyệt", "Rồng Sao"}};
    }
}

const std::string &UiTexts::Text(int slot) {
    return All().texts[slot];
}

const Array<std::string> &UiTexts::List(int slot) {
    return All().lists[slot];
}

const Array<Array<std::string>> &UiTexts::Labels(int slot) {
    return All().labels[slot];
}
