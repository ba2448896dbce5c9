#pragma once

#include <cstdint>
#include <string_view>
#include <unordered_map>

#include "core/Array.h"

// The ranks of the game, and which one each player holds as far as the server told. Nothing shows them yet.
class RankTier {
public:
    struct Tier {
        std::string_view name, firstLine, secondLine;
        std::int64_t threshold;
        int value;
    };
    static const Table<Tier, 9> tiers;

    static void SetPlayerTier(int playerId, int tier, std::int64_t time);  // a negative time changes none
    static inline std::unordered_map<int, int> playerTiers;                // an index of `tiers`, unchecked
    static inline std::unordered_map<int, std::int64_t> playerTimes;
};
