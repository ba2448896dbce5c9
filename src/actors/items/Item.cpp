/*
 * Builds items from server messages and compares them with one another. ReadSlots calls Read for
 * each slot, and Read calls ReadOptions, all on one reader, so each has to take exactly the fields
 * that were sent. The comparisons rest on the template and options read there.
 */
#include "actors/items/Item.h"

#include <algorithm>

#include "actors/Player.h"
#include "actors/items/ItemOption.h"
#include "actors/items/ItemTemplateTable.h"
#include "core/MessageReader.h"

Ref<Item> Item::Read(MessageReader &reader) {
    constexpr int emptySlot = -1;
    const int templateId = reader.ReadShort();
    if (templateId == emptySlot) return nullptr;
    auto item = Make<Item>();
    // The other fields are read even when no template is found, or the next slot would start in
    // the middle of this one.
    item->itemTemplate = ItemTemplateTable::GetById(templateId);
    item->quantity = reader.ReadInt();
    item->info = reader.ReadUtf();
    item->content = reader.ReadUtf();
    item->options = ReadOptions(reader, reader.ReadUnsignedByte());
    return item;
}

Array<Ref<ItemOption>> Item::ReadOptions(MessageReader &reader, int count) {
    Array<Ref<ItemOption>> options;
    for (; count > 0; --count) {
        // Read in a statement of its own, since the order in which arguments are evaluated isn't
        // fixed and the value follows the id.
        const int id = reader.ReadUnsignedShort();
        options.push_back(Make<ItemOption>(id, reader.ReadUnsignedShort()));
    }
    return options;
}

Array<Ref<Item>> Item::ReadSlots(MessageReader &reader) {
    // Empty slots stay in the array as null, so that index and slot number agree.
    Array<Ref<Item>> slots(reader.ReadUnsignedByte());
    for (int i = 0; i < slots.Size(); ++i)
        if ((slots[i] = Read(reader))) slots[i]->slotIndex = i;
    return slots;
}

std::optional<int> Item::FindOption(int optionTemplateId) const {
    std::optional<int> value;
    for (const Ref<ItemOption> &option : options)
        if (option && option->Id() == optionTemplateId) value = option->param;
    return value;
}

bool Item::IsWearable() const {
    static constexpr int worn[] = {0, 1, 2, 3, 4, 5, 11, 23, 32, 35, 38};
    return itemTemplate && std::ranges::find(worn, itemTemplate->type) != std::end(worn);
}

bool Item::IsLike(const Item &other) const {
    const auto isSame = [](const Ref<ItemOption> &one, const Ref<ItemOption> &another) {
        return one->optionTemplate == another->optionTemplate && one->param == another->param;
    };
    // Options must match in number and in order. Quantity and texts don't count.
    return itemTemplate == other.itemTemplate && std::ranges::equal(options, other.options, isSame);
}

// By the first line of what they do.
std::optional<int> Item::CompareWithEquipped() const {
    constexpr int costume = 5;
    // IsWearable also rules out a missing template, so it has to come before the type is read.
    if (options.empty() || !IsWearable() || itemTemplate->type == costume) return {};
    for (const Ref<Item> &worn : Player::Me()->bodyItems) {
        const bool isSameSlot = worn && worn->itemTemplate && worn->itemTemplate->type == itemTemplate->type;
        // 20 here against 12 worn gives 8. With nothing to compare in that slot, the full 20 is
        // returned below.
        if (isSameSlot && !worn->options.empty()) return options[0]->param - worn->options[0]->param;
    }
    return options[0]->param;
}

void Item::SetValues(int head, int leg, int body, int back) {
    setValue0 = head;
    setValue1 = leg;
    setValue2 = body;
    setValue3 = back;
}
