#pragma once

#include <string>

#include "core/Array.h"

class MessageReader;

// Something that can be won: an item, how many of it, and what it does.
struct RewardItem {
    int itemId = 0;
    int quantity = 0;
    Array<std::string> lines;
    int none = 0;  // the highest number that means nothing: in letters there is a thing 0
    bool IsThere() const { return itemId > none; }

    // Gifts of the day have short quantities, and all numbers of a prize are without a sign. Behind the
    // quantity some servers send bytes that mean nothing here.
    enum class Kind { Gift, DailyGift, Prize };
    static Array<RewardItem> ReadList(MessageReader &reader, int count, Kind kind, int unusedBytes = 0);

    int IconId() const;
    std::string Count(int room) const;  // "x1500"; where that is too wide "x1.5K" or "x1K"
    std::string Name() const;
    std::string Description() const;
};
