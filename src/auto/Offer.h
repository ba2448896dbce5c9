#pragma once

#include <optional>
#include <string>

#include "core/Array.h"

// What somebody says to the player, with answers to choose from.
struct Offer {
    int npcTemplateId = -1;
    std::string words;
    Array<std::string> answers;

    bool IsAboutUpgrade() const;                                // whether to go on with it, at what it costs
    std::optional<int> GemPrice() const;                        // as far as it is named
    static std::optional<int> GemsIn(const std::string &text);  // "12 ngọc"
};
