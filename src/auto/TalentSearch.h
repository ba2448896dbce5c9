#pragma once

#include <string>

// Changes the player's talent until it is the wanted one, at so many percent. Not built yet.
class TalentSearch {
public:
    static void TryFor(const std::string &talent, int percent) {}
    static void HearTalent(const std::string &talent) {}
};
