#pragma once

#include <string>

#include "core/Array.h"

class MessageReader;

// Something that can be won: an item, how many of it, and what it does.
struct RewardItem {
    int itemId = 0;  // 0 or less: nothing
    int quantity = 0;
    Array<std::string> lines;

    // Gifts of the day have short quantities, and all numbers of a prize are without a sign. Behind the
    // quantity some servers send bytes that mean nothing here.
    enum class Kind { Gift, DailyGift, Prize };
    static Array<RewardItem> ReadList(MessageReader &reader, int count, Kind kind, int unusedBytes = 0);

    int IconId() const;
    std::string Count(int room) const;  // "x1500"; where that is too wide "x1.5K" or "x1K"
    std::string Name() const;
    std::string Description() const;
};
