#pragma once

#include <string>

#include "core/Array.h"

// What the season's book tells of itself.
struct MissionBookGuide {
    struct Card {
        int colour;
        std::string title;
        Array<std::string> lines;
    };
    static const Array<Card> &HowItWorks();
    static const Array<Card> &AboutVip();
};
