#pragma once

// Spends the potential on one stat (a BaseStat) until it is as high as the player wants. Not built yet.
class StatRaising {
public:
    static void Ask(int stat, bool isForDisciple) {}  // how high
    static void Stop() {}                             // it can't go higher
};
