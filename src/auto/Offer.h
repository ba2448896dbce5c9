#pragma once

#include <optional>
#include <string>

#include "core/Array.h"

// What somebody says to the player, with answers to choose from.
struct Offer {
    int npcTemplateId = -1;
    std::string words;
    Array<std::string> answers;

    bool IsAboutUpgrade() const;                      // whether to go on with it, at what it costs
    std::optional<int> GemPriceOf(int answer) const;  // as far as it is named: "12 ngọc"
};
