#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "actors/items/ItemTemplate.h"
#include "core/Array.h"
#include "core/ObjectList.h"
#include "net/Transaction.h"

class ItemOption;
class MessageReader;

// One item: in a bag, a box, on a body, in a shop, offered in a trade.
class Item : public virtual Object {
public:
    // One slot of a list, as the server sends every one; nothing for an empty slot.
    static Ref<Item> Read(MessageReader &reader);
    // A count and so many slots, which the things remember.
    static Array<Ref<Item>> ReadSlots(MessageReader &reader);
    static Array<Ref<ItemOption>> ReadOptions(MessageReader &reader, int count);

    bool HasOption(int optionTemplateId) const { return FindOption(optionTemplateId).has_value(); }
    std::optional<int> FindOption(int optionTemplateId) const;  // its value; the last one counts
    bool IsWearable() const;
    bool IsLike(const Item &other) const;  // of the same kind, and does the same
    // How much better it is than what the player wears there; less than 0: worse. None when that says
    // nothing.
    std::optional<int> CompareWithEquipped() const;
    void SetValues(int head, int leg, int body, int back);

    Ref<ItemTemplate> itemTemplate;  // none when the server never told of it
    Array<Ref<ItemOption>> options;
    ObjectList<Ref<ItemOption>> extraOptions;
    int extraLevel = 0, extraValue = 0;
    int quantity = 0;
    enum Place { Worn, Bag, Chest, OnDisciple, OnSecondDisciple };  // requests know the first three
    Place place = Bag;
    int slotIndex = 0;  // there
    Transaction move;   // the server was asked to take it away from there
    std::string info, content;

    // Kept apart from others of its kind, and locked.
    bool auxFlag1 = false, auxFlag2 = false;

    // In a shop, or in another player's offers.
    int listingId = 0;
    std::int64_t kind1Price = 0, goldPrice = 0, gemPrice = 0;
    std::int64_t priceItemAmount = 0;
    int priceItemId = -1;  // small image of what it is paid with
    bool pricedInItem = false;
    int priceKind = -1;         // the offer's state
    bool isOwnListing = false;  // marked in the list
    bool isNew = false;
    std::string reason;  // why it can't be bought

    // How a figure that tries it on looks; -1: as before.
    int setValue0 = -1, setValue1 = -1, setValue2 = -1, setValue3 = -1;

    bool isSelected = false;  // the panels' own mark: it lies in a trade, or before the smith
};
