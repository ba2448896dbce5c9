#include "screens/BagEmptier.h"

#include "actors/Character.h"
#include "actors/items/Item.h"
#include "actors/items/ItemCommands.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "ui/Dialogs.h"

static const OnLeavingGame leaving(BagEmptier::Stop);

void BagEmptier::Ask() {
    Dialogs::Ask("Bạn có chắc muốn bỏ hết đồ trong hành trang xuống đất không?", UseAllSecondItems);
}

void BagEmptier::UseAllSecondItems() {
    const Array<Ref<Item>> &bag = Character::MyCharacter()->bagItems;
    slots.clear();
    for (int slot = 0; slot < bag.Size(); ++slot)
        if (bag[slot]) slots.push_back(slot);
}

void BagEmptier::Stop() {
    slots.clear();
}

bool BagEmptier::IsAtWork() {
    constexpr int lastAnswer = 1000;
    return !slots.empty() || GameTime::now < nextAt + lastAnswer;
}

void BagEmptier::Update() {
    constexpr int pause = 300;
    if (slots.empty() || GameTime::now < nextAt) return;
    nextAt = GameTime::now + pause;
    ItemCommands::Drop(slots.front());
    slots.pop_front();
}
