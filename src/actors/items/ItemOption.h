#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

// What one kind of option says; "#" stands for its value.
class ItemOptionTemplate : public virtual Object {
public:
    int id = 0;
    std::string name;
    int type = 0;
};

// One line of what an item does.
class ItemOption : public virtual Object {
public:
    ItemOption() = default;
    ItemOption(int optionId, int value);

    std::string GetText() const;
    std::string GetTextWithoutDollar() const;
    static std::string FormatGrouped(std::int64_t value);  // 1.234.567

    // Those that change how panels show the item.
    enum Shown { Quality = 41, Level = 72, Stars = 102, StarPlaces = 107, Rank = 225 };
    int Id() const { return optionTemplate ? optionTemplate->id : -1; }

    int param = 0;
    Ref<ItemOptionTemplate> optionTemplate;  // none when the server never told of it: then there is no text
};
