#pragma once

#include <cstdint>

#include "core/Array.h"

class Message;

// How far an event of the server is. No screen shows it.
class EventStateData {
public:
    static void ReadMessage(Message &message);

    struct IntPair {
        int first, second;
    };
    static inline Array<IntPair> pairListA, pairListB;
    static inline int valueC = 10, valueD = 10, valueE = 0;
    static inline bool isSecondRound = false;
    static inline bool hasListB = false;
};
