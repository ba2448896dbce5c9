#include "practice/server/Item.h"

#include "practice/server/Content.h"
#include "practice/server/Payload.h"

namespace practice {

Item NewItem(int kind, int quantity) {
    return {.kind = kind, .quantity = quantity, .options = FindItemKind(kind)->options};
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

}  // namespace practice
