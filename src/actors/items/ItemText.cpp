/*
 * Puts together what panels say about an item, from its template, its options and the player's
 * race and power. The lines are marked text, "|colour|alignment|words", and a line of "--"
 * separates the parts. The helpers each return a piece with its own line breaks: options and power
 * begin with one, the line on race ends with one, so their order in Details matters.
 */
#include "actors/items/ItemText.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "ui/MarkedText.h"

namespace {

// 1,2 Tr: in the box a unit stands apart.
std::string Spaced(std::string amount) {
    // Both sizes count bytes, so the space lands before the unit even where a letter takes
    // several.
    for (const std::string_view unit : {"Tỉ", "Tr"})
        if (amount.ends_with(unit)) return amount.insert(amount.size() - unit.size(), " ");
    return amount;
}

std::string ForWhom(const Item &item) {
    static constexpr const char *peoples[] = {"Trái Đất", "Osvane", "Torreb"};
    const int race = item.itemTemplate->race;
    // The player's own race needs no line, and one outside the table has no name here.
    if (race < 0 || race >= std::ssize(peoples) || race == Player::Me()->race) return {};
    return fmt::format("|7|1|Dành cho {}\n", peoples[race]);
}

// In the colour of its quality. One that nobody knows of has no name.
std::string NameLines(const Item &item) {
    static constexpr int colours[] = {0, 2, 8, 7};
    const std::string name = ItemText::NameOf(item);
    if (!item.HasOption(ItemOption::Quality)) return "|0|1|" + name;
    std::string lines;
    for (const Ref<ItemOption> &option : item.options) {
        // Values 1 to 4 pick the colour: 3 gives index 2 and so colour 8. Each such option writes
        // the name once more, on a line of its own.
        const int quality = option->param - 1;
        if (option->Id() != ItemOption::Quality || quality < 0 || quality >= std::ssize(colours)) continue;
        lines += fmt::format("{}|{}|1|{}", lines.empty() ? "" : "\n", colours[quality], name);
    }
    return lines;
}

std::string OptionLines(const Item &item, MarkedLine::Align align) {
    constexpr int attack = 0, plain = 0, green = 1, yellow = 8;
    std::string lines;
    for (const Ref<ItemOption> &option : item.options) {
        const std::string text = ItemText::Of(*option);
        if (text.empty()) continue;
        // The template is there: without one the text would have been empty and the option
        // skipped.
        const bool isSwitch = option->optionTemplate->name.starts_with('$');
        const int colour = isSwitch                 ? option->param == 1 ? green : plain
                           : option->Id() == attack ? yellow
                                                    : green;
        lines += fmt::format("\n|{}|{}|{}", colour, static_cast<int>(align), text);
    }
    return lines;
}

std::string PowerLines(const Item &item, MarkedLine::Align align) {
    const std::int64_t needed = item.itemTemplate->powerNeeded, power = Player::Me()->power;
    const int at = align;
    // Even without a demand this gives a line, though an empty one; WhatItDoes asks beforehand to
    // avoid it.
    if (needed <= 1) return fmt::format("\n|6|{}|", at);
    const std::string amount = Spaced(TextFormat::FormatAmount(needed));
    if (power >= needed) return fmt::format("\n|6|{}|Sức mạnh yêu cầu: {}", at, amount);
    // The player's power is written with all its digits, unlike the amount asked for.
    return fmt::format("\n|3|{0}|Sức mạnh yêu cầu: {1}\n|3|{0}|Sức mạnh của bạn: {2}", at, amount, power);
}

// The icon has a number below it, for how much better the thing is than what is worn.
int RoomBesideIcon(const Item &item) {
    constexpr int besideIcon = 145, besideNumber = 159;
    const std::string better = std::to_string(std::abs(item.CompareWithEquipped().value_or(0)));
    // A number up to 14 wide costs nothing; one of 20 leaves 159 - 20 = 139.
    return std::min(besideIcon, besideNumber - BitmapFont::fontBoldGreen->GetWidth(better));
}

std::string Description(const Item &item) {
    const std::string &description = item.itemTemplate->description;
    std::string text = "|6|" + description;
    // The separator is needed only when there is a description to part the reason from.
    if (!item.reason.empty()) text += (description.empty() ? "\n|2|" : "\n--\n|2|") + item.reason;
    return text;
}

}  // namespace

std::string ItemText::NameOf(const Item &item) {
    std::string name = item.itemTemplate->name;
    if (itemIdsShown) name = fmt::format("[{}] {}", item.itemTemplate->id, name);
    for (const int levels : {ItemOption::Level, ItemOption::Rank})
        if (const auto level = item.FindOption(levels)) name += fmt::format(" [+{}]", *level);
    return name;
}

std::string ItemText::Of(const ItemOption &option) {
    for (const int elsewhere : {ItemOption::Level, ItemOption::Stars, ItemOption::StarPlaces})
        if (option.Id() == elsewhere) return {};
    if (!option.optionTemplate || !option.optionTemplate->name.starts_with('$')) return option.GetText();
    // An option whose name starts with "$" is a switch: its value isn't written, and values other
    // than 0 and 1 give no text.
    return option.param == 0 || option.param == 1 ? option.GetTextWithoutDollar() : "";
}

std::string ItemText::Details(const Item &item) {
    if (!item.itemTemplate) return {};
    std::string text;
    const std::string head = ForWhom(item) + NameLines(item) + OptionLines(item, MarkedLine::RightAligned) +
                             PowerLines(item, MarkedLine::RightAligned);
    // Only the head is split to the narrower width; the description is added unsplit.
    for (const std::string &line : MarkedFonts::onWhite.SplitLines(head, RoomBesideIcon(item)))
        text += line + "\n";
    return text + "--\n" + Description(item);
}

std::string ItemText::WhatItDoes(const Item &item) {
    std::string lines = OptionLines(item, MarkedLine::Centred);
    if (item.itemTemplate->powerNeeded > 1) lines += PowerLines(item, MarkedLine::Centred);
    // Each of them stands behind a line's end.
    return lines.empty() ? Description(item) : lines.substr(1) + "\n--\n" + Description(item);
}
