#include "windows/RewardItem.h"

#include "actors/items/ItemTemplateTable.h"
#include "core/MessageReader.h"
#include "gfx/BitmapFont.h"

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

std::string RewardItem::Count(int room) const {
    constexpr int thousand = 1000, million = 1'000'000;
    const std::string count = "x" + std::to_string(quantity);
    const auto fits = [room](const std::string &text) {
        return BitmapFont::fontWhite->GetWidth(text) <= room;
    };
    if (quantity < thousand || fits(count)) return count;
    const int unit = quantity < million ? thousand : million, tenths = quantity / (unit / 10) % 10;
    const std::string whole = "x" + std::to_string(quantity / unit), letter = quantity < million ? "K" : "M";
    const std::string precise = whole + "." + std::to_string(tenths) + letter;
    return tenths != 0 && fits(precise) ? precise : whole + letter;
}

std::string RewardItem::Name() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item && !item->name.empty() ? item->name : "Item " + std::to_string(itemId);
}

std::string RewardItem::Description() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item ? item->description : "";
}
