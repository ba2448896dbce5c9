/*
 * Reads rewards from server messages and turns an item id into the icon, name, description and
 * count that windows show. ItemTemplateTable is asked at each call, and an item it doesn't know
 * falls back to its id as icon and name.
 */
#include "windows/RewardItem.h"

#include "actors/items/ItemPainter.h"
#include "actors/items/ItemTemplateTable.h"
#include "core/MessageReader.h"
#include "gfx/BitmapFont.h"

// Nothing in the message tells the widths, so kind and unusedBytes must fit the sender, or this
// entry and those behind it are misread.
static RewardItem Read(MessageReader &reader, RewardItem::Kind kind, int unusedBytes) {
    const bool isPrize = kind == RewardItem::Kind::Prize;
    RewardItem reward;
    reward.itemId = isPrize ? reader.ReadUnsignedShort() : reader.ReadShort();
    reward.quantity = kind == RewardItem::Kind::Gift ? reader.ReadInt() : reader.ReadUnsignedShort();
    reader.ReadBytes(unusedBytes);
    for (int left = isPrize ? reader.ReadUnsignedByte() : reader.ReadByte(); left > 0; --left)
        reward.lines.push_back(reader.ReadUtf());
    return reward;
}

Array<RewardItem> RewardItem::ReadList(MessageReader &reader, int count, Kind kind, int unusedBytes) {
    Array<RewardItem> rewards;
    for (; count > 0; --count) rewards.push_back(Read(reader, kind, unusedBytes));
    return rewards;
}

int RewardItem::IconId() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item ? item->iconId : itemId;
}

// The "x" takes its width from room before the number is fitted.
std::string RewardItem::Count(int room) const {
    return "x" + ItemPainter::CountText(quantity, room - BitmapFont::fontYellow->GetWidth("x"));
}

std::string RewardItem::Name() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item && !item->name.empty() ? item->name : "Item " + std::to_string(itemId);
}

std::string RewardItem::Description() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item ? item->description : "";
}
