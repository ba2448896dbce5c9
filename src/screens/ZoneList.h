#pragma once

#include <string>

#include "core/Array.h"

class MessageReader;

// The zones of a map, between which players can change.
class ZoneList {
public:
    static constexpr int none = 255;  // the number of a row without a zone
    struct Zone {
        int number = 0, state = 0, players = 0, capacity = 0;
        std::string topNameA, topNameB;
        int topRankA = 0, topRankB = 0;
    };
    static inline Array<Zone> zones;
    static void Ask();  // the page opens with the answer
    static void Read(MessageReader &reader);
};
