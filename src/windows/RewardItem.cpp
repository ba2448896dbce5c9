#include "windows/RewardItem.h"

#include <algorithm>

#include "actors/items/ItemTemplateTable.h"
#include "core/MessageReader.h"
#include "gfx/BitmapFont.h"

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

std::string RewardItem::Count(int room) const {
    constexpr struct {
        int size;
        const char *letter;
    } units[] = {{1'000'000'000, "B"}, {1'000'000, "M"}, {1'000, "K"}};
    const std::string count = "x" + std::to_string(quantity);
    const auto fits = [room](const std::string &text) {
        return BitmapFont::fontWhite->GetWidth(text) <= room;
    };
    const auto *const unit =
        std::ranges::find_if(units, [this](auto &unit) { return quantity >= unit.size; });
    if (unit == std::end(units) || fits(count)) return count;
    const int tenths = quantity / (unit->size / 10) % 10;
    const std::string whole = "x" + std::to_string(quantity / unit->size);
    const std::string precise = whole + "." + std::to_string(tenths) + unit->letter;
    return tenths != 0 && fits(precise) ? precise : whole + unit->letter;
}

std::string RewardItem::Name() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item && !item->name.empty() ? item->name : "Item " + std::to_string(itemId);
}

std::string RewardItem::Description() const {
    const Ref<ItemTemplate> item = ItemTemplateTable::GetById(itemId);
    return item ? item->description : "";
}
