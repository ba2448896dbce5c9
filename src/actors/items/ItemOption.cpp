/*
 * Builds an option from the id and value it is given and makes its text by filling the value into
 * the template's name.
 */
#include "actors/items/ItemOption.h"

#include "actors/Templates.h"
#include "core/GameUtil.h"
#include "core/TextFormat.h"

ItemOption::ItemOption(int optionId, int value) : param(value) {
    // Two options are counted in thousands of another one.
    if (optionId == 22 || optionId == 23) {
        // Option 22 with value 5 becomes option 6 with 5000, and 23 becomes 7 in the same way.
        param = value * 1000;
        optionId -= 16;
    }
    auto &templates = Templates::itemOptionTemplates;
    if (templates.Has(optionId)) optionTemplate = templates[optionId];
}

std::string ItemOption::GetText() const {
    return optionTemplate ? GameUtil::ReplaceText(optionTemplate->name, "#", FormatGrouped(param)) : "";
}

std::string ItemOption::GetTextWithoutDollar() const {
    return optionTemplate ? GameUtil::ReplaceText(optionTemplate->name, "$", "") : "";
}

std::string ItemOption::FormatGrouped(std::int64_t value) {
    return TextFormat::FormatThousandsLong(value);
}
