/*
 * Makes items, merges them into stacks and writes them for clients. A new item starts with a copy
 * of its kind's options. A bag goes out as its slot count and then slot after slot, where an empty
 * slot is nothing but its kind, so a reader has to stop there. A promise is written as sentences,
 * made from the option texts, instead of numbers.
 */
#include "practice/server/Item.h"

#include <algorithm>

#include "core/TextFormat.h"
#include "practice/server/Content.h"
#include "practice/server/Payload.h"

namespace practice {

Item NewItem(int kind, int quantity) {
    return {.kind = kind, .quantity = quantity, .options = FindItemKind(kind)->options};
}

// Only adds the quantity: item itself stays as it was, so after true the caller must empty its own
// copy.
bool JoinOthers(const Item &item, Bag &bag) {
    const auto same = std::ranges::find(bag, item.kind, &Item::kind);
    if (same == bag.end() || !FindItemKind(item.kind)->isStack) return false;
    same->quantity += item.quantity;
    return true;
}

void Write(Payload &payload, const Item &item) {
    payload.Short(item.kind);
    if (!item.IsThere()) return;
    payload.Int(item.quantity).Text("").Text("").Byte(static_cast<int>(item.options.size()));
    for (const auto &[id, value] : item.options) payload.Short(id).Short(value);
}

void Write(Payload &payload, const Bag &bag) {
    payload.Byte(static_cast<int>(bag.size()));
    for (const Item &item : bag) payload.Add(item);
}

std::string InWords(const Item::Option &option) {
    std::string words = OptionKinds()[option.id].text;
    // Only the first # gives way to the value; a text without one stays as it is.
    if (const auto at = words.find('#'); at != std::string::npos)
        words.replace(at, 1, TextFormat::FormatThousandsLong(option.value));
    return words;
}

void Write(Payload &payload, Promise promise) {
    const auto &options = FindItemKind(promise.kind)->options;
    payload.Byte(static_cast<int>(options.size()));
    for (const Item::Option &option : options) payload.Text(InWords(option));
}

}  // namespace practice
