#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

// What UiTexts is filled with. A slot is a text or a list of texts.
struct UiTextsTable {
    static constexpr int slotCount = 451;
    static const std::array<const char *, slotCount> texts;
    static const std::map<int, std::vector<std::string>> lists;
};
