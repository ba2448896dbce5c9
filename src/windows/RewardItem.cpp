#include "windows/RewardItem.h"

#include "actors/items/ItemTemplateTable.h"
#include "core/MessageReader.h"

RewardItem RewardItem::Read(MessageReader &reader, Quantity quantity, int unusedBytes) {
    RewardItem reward;
    reward.itemId = reader.ReadShort();
    switch (quantity) {
        case Quantity::Short: reward.quantity = reader.ReadShort(); break;
        case Quantity::UnsignedShort: reward.quantity = reader.ReadUnsignedShort(); break;
        case Quantity::Int: reward.quantity = reader.ReadInt(); break;
    }
    reader.ReadBytes(unusedBytes);
    for (int left = reader.ReadByte(); left > 0; --left) reward.lines.push_back(reader.ReadUtf());
    return reward;
}

Array<RewardItem> RewardItem::ReadList(MessageReader &reader, int count, Quantity quantity, int unusedBytes) {
    Array<RewardItem> rewards;
    for (; count > 0; --count) rewards.push_back(Read(reader, quantity, unusedBytes));
    return rewards;
}

int RewardItem::IconId() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item ? item->iconId : itemId;
}

std::string RewardItem::Name() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item && !item->name.empty() ? item->name : "Item " + std::to_string(itemId);
}

std::string RewardItem::Description() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item ? item->description : "";
}
