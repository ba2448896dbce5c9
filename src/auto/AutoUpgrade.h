#pragma once

#include <string>

#include "core/Array.h"

// Goes on upgrading what lies before the smith, as the player began it, until it can't or may not.
// Not built yet.
class AutoUpgrade {
public:
    static void HearChoice(int npcTemplateId, int answer) {}  // of the player, in the smith's menu
    static void HearMenu(int npcTemplateId, const std::string &words, const Array<std::string> &answers) {}
    static void HearResult(bool hasFailed) {}
};
