// What the player owns, and tries on.

#include <algorithm>
#include <limits>

#include "actors/AuraCharacter.h"
#include "actors/CharacterLooks.h"
#include "actors/Player.h"
#include "actors/items/Item.h"
#include "core/Guard.h"
#include "world/TileMap.h"

// Stacks of one kind become one; then everything moves to the front.
void Player::BoxSort() {
    Array<Ref<Item>> &box = boxItems;
    const bool isMerged = Guarded("Char.boxSort()", [&] {
        // Later stacks are poured into the earlier one. Since j starts behind i, the slot that
        // item refers to isn't emptied meanwhile.
        for (int i = 0; i < box.Size(); ++i) {
            const Ref<Item> &item = box[i];
            if (!item || !item->itemTemplate || !item->itemTemplate->isStackable || item->auxFlag2) continue;
            for (int j = i + 1; j < box.Size(); ++j) {
                const Ref<Item> other = box[j];
                if (!other || other->itemTemplate != item->itemTemplate || other->auxFlag2 ||
                    other->auxFlag1 != item->auxFlag1)
                    continue;
                // Added in 64 bits, as two int quantities can overflow an int. 2,000,000,000 and
                // 500,000,000 stay apart, yet a later stack of 100,000,000 still fits the first.
                const std::int64_t quantity = std::int64_t{item->quantity} + other->quantity;
                if (quantity > std::numeric_limits<int>::max()) continue;  // more than one can hold
                item->quantity = static_cast<int>(quantity);
                box[j] = nullptr;
            }
        }
    });
    // If merging didn't get through, the things stay in their slots.
    if (!isMerged) return;
    // The first slot not yet filled, at or before i, so the order is kept: A, gap, B becomes A, B.
    // Each thing is given its new slot number.
    int free = 0;
    for (int i = 0; i < box.Size(); ++i) {
        if (!box[i]) continue;
        if (i != free) box[free] = std::exchange(box[i], nullptr);
        box[free]->slotIndex = free;
        ++free;
    }
}

// The slots of the removed things stay in the bag as gaps.
void Player::ClearTaskAndQuestItems() {
    task = nullptr;
    for (Ref<Item> &item : bagItems)
        if (item && item->itemTemplate && item->itemTemplate->type == ItemTemplate::QuestThing)
            item = nullptr;
    AuraCharacter::ResetCharacterListFields();
}

Ref<Item> Player::FindBean() const {
    for (const Ref<Item> &item : bagItems)
        if (item && item->itemTemplate && item->itemTemplate->type == ItemTemplate::Bean) return item;
    return nullptr;
}

// Adds up quantities, not slots: stacks of 5 and 7 count as 12. The sum is 64 bits wide because
// several stacks together may exceed an int.
std::int64_t Player::CountItemsByTemplate(int templateId) const {
    std::int64_t count = 0;
    for (const Ref<Item> &item : bagItems)
        if (item && item->itemTemplate && item->itemTemplate->id == templateId) count += item->quantity;
    return count;
}

void Player::TryOn(const Item &item) {
    // The player's own parts go back on before they are remembered. Otherwise, with a second thing
    // tried on, those of the first would be remembered as the player's own.
    ApplyPendingParts();
    RememberParts();
    SetAppearance(item.setValue0, item.setValue2, item.setValue1, item.setValue3);
}

void Player::RememberParts() {
    pendingHead = head;
    pendingBody = body;
    pendingLeg = leg;
    pendingBackItem = backItem;
}

void Player::ApplyPendingParts() {
    SetAppearance(pendingHead, pendingBody, pendingLeg, pendingBackItem);
    // Marks that nothing is remembered any more.
    pendingHead = pendingBody = pendingLeg = pendingBackItem = -1;
}

bool Player::RefreshMountFromItems() {
    constexpr int mounts[] = {23, 24};
    const auto worn = std::ranges::find_if(bodyItems, [&](const Ref<Item> &item) {
        return item && item->itemTemplate && std::ranges::count(mounts, item->itemTemplate->type) > 0;
    });
    // Cleared first, so that a mount taken off doesn't linger when none is found.
    looks->mount.id = -1;
    if (worn == bodyItems.end()) return false;
    const ItemTemplate &kind = *(*worn)->itemTemplate;
    // A template without a part is known by its own id. One with a part is moved up by
    // ownPictures, which tells the two numberings apart: part 5 becomes 5 + ownPictures.
    looks->mount.SetKind(kind.part < 0 ? kind.id : kind.part + CharacterLooks::Mount::ownPictures);
    return true;
}

// What is worn says what the player rides. On some maps nobody does.
void Player::CheckMountCall() {
    // The refresh stands first in the condition so that the kind is up to date even on maps where
    // nobody rides.
    looks->mount.isOwned = RefreshMountFromItems() && !TileMap::IsMapKindA();
    Character::CheckMountCall();
}
