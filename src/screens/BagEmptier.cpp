/*
 * Drops the contents of the bag one by one. Once the player agrees, the items are queued, and
 * Update takes one from the front whenever the pause has passed; exhaustion or leaving the game
 * empties the queue.
 */
#include "screens/BagEmptier.h"

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "screens/ItemCommands.h"
#include "ui/Dialogs.h"

static const OnLeavingGame leaving(BagEmptier::Stop);

void BagEmptier::Ask() {
    Dialogs::Ask("Bạn có chắc muốn bỏ hết đồ trong hành trang xuống đất không?", UseAllSecondItems);
}

void BagEmptier::UseAllSecondItems() {
    things.clear();
    for (const Ref<Item> &thing : Player::Me()->bagItems)
        if (thing) things.push_back(thing);
}

void BagEmptier::Stop() {
    things.clear();
}

void BagEmptier::Update() {
    constexpr int pause = 300;
    if (things.empty() || GameTime::now < nextAt) return;
    if (Player::Me()->IsExhausted()) return Stop();
    nextAt = GameTime::now + pause;
    const Ref<Item> thing = ItemCommands::Now(*things.front());
    things.pop_front();
    // A thing that is gone or already being moved is skipped, not queued again.
    if (thing && !thing->move.IsUnderWay()) ItemCommands::Drop(thing->slotIndex);
}
