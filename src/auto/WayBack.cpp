/*
 * Takes the player back to the saved map, zone and spot, in that order, because zone and spot
 * belong to that map. Update decides whether a run is due. Run then waits until the player is up
 * and free, and gathers beans and things on the ground before it sets out. When Travel or
 * ChangeZone fails, Rest sets the time before which Update starts no further run, unless the
 * player is down.
 */
#include "auto/WayBack.h"

#include <utility>

#include "actors/Character.h"
#include "actors/MagicTree.h"
#include "auto/AutoActions.h"
#include "auto/AutoPlaySettings.h"
#include "auto/AutoPlayTargeting.h"
#include "auto/TravelController.h"
#include "core/GameTime.h"
#include "net/RequestService.h"
#include "screens/PlayerControls.h"
#include "screens/hud/NoticeBubble.h"
#include "world/MapItem.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

using Settings = AutoPlaySettings;

bool IsOnMap() {
    return TileMap::mapId == Settings::goBackMap;
}

bool IsInZone() {
    return TileMap::zoneId == Settings::goBackZone;
}

bool IsUp() {
    return !AutoActions::IsPlayerDown();
}

// Whoever shops or strolls about on the way isn't torn from it.
bool IsFree() {
    return !AutoActions::IsPlayerOccupied() && !PlayerControls::IsInCharge();
}

// Goes on when the time is over, even if the map is still changing.
Script Settle(int most) {
    constexpr int pause = 300;
    co_await Until([] { return !AutoActions::IsChangingMap(); }, most);
    co_await Pause(pause);
}

}  // namespace

void WayBack::Update() {
    if (!Settings::goBackOn) {
        restsUntil = 0;
        // The trip is a job of its own and would go on alone. It is stopped only if a way back was
        // running, so that a trip of the player's own stays.
        if (Jobs::Stop<WayBack>()) TravelController::Stop();
        return;
    }
    if (Jobs::Find<WayBack>() || AutoActions::IsChangingMap() || TravelController::IsTravelling()) return;
    // A defeat comes before place and rest: it starts a run even on the saved spot.
    if (!IsUp()) {
        RequestService::SendReturnHomeWhenDead();
    } else if ((IsOnMap() && IsInZone()) || GameTime::now < restsUntil) {
        return;
    }
    Jobs::Start(Make<WayBack>());
}

void WayBack::Rest() {
    constexpr int millis = 60'000;
    restsUntil = GameTime::now + millis;
}

Script WayBack::Run() {
    constexpr int afterDefeat = 5000, untilUp = 10'000, patience = 60'000, beforeJump = 2000;
    co_await Pause(IsUp() ? 1500 : afterDefeat);
    if (!co_await Until(IsUp, untilUp)) co_return;  // and asks again
    co_await HarvestBeans();
    co_await PickUpWhatLiesHere();
    if (!co_await Until(IsFree, patience)) co_return;
    if (!IsOnMap()) co_await Travel();
    // Travel returns nothing, so the map tells whether it arrived.
    if (!IsOnMap()) co_return;
    co_await ChangeZone();
    co_await Pause(beforeJump);
    // The jump is made even if the zone change failed, but not on another map or after a new
    // defeat.
    if (IsOnMap() && IsUp()) AutoActions::MoveCharacterTo(Settings::goBackX, Settings::goBackY);
}

// Where the player revives there may be a tree.
Script WayBack::HarvestBeans() {
    constexpr int openMenu = 1, patience = 3000, picking = 1000;
    if (!World::magicTree || !World::magicTree->IsRipe() || !IsFree()) co_return;
    RequestService::SendMagicTreeAction(openMenu);
    // TakesOffer lowers this flag when the tree's menu comes, which ends the wait.
    asksTree = true;
    if (co_await Until([this] { return !asksTree; }, patience)) co_await Pause(picking);
    // Left up after a wait without an answer, it would let TakesOffer pick from a menu that comes
    // later.
    asksTree = false;
}

// What the tree offers first is to take its beans, whatever it says.
bool WayBack::TakesOffer(const Offer &offer) {
    constexpr int takesBeans = 0;
    const Ref<MagicTree> &tree = World::magicTree;
    // The flag is looked at last, so that somebody else's offer doesn't lower it.
    if (!tree || offer.npcTemplateId != tree->templateId || !std::exchange(asksTree, false)) return false;
    RequestService::SendMenuSelect(offer.npcTemplateId, takesBeans, 0);
    return true;
}

Script WayBack::PickUpWhatLiesHere() {
    constexpr int most = 20, pause = 1000;
    for (int left = most; left > 0 && MapItem::autoPick && IsUp() && IsFree(); --left) {
        const Ref<MapItem> item = AutoPlayTargeting::FindItem(true);
        if (!item) co_return;
        if (!AutoPlayTargeting::IsNear(*item)) AutoActions::MoveCharacterTo(item->x, item->y);
        co_await Pause(pause);
        AutoPlayTargeting::PickUp(*item);
        co_await Pause(pause);
    }
}

Script WayBack::Travel() {
    constexpr int longest = 180'000;
    NoticeBubble::ShowNotice("Đang quay lại " + TravelController::MapName(Settings::goBackMap));
    TravelController::StartTrip(Settings::goBackMap);
    co_await Until([] { return IsOnMap() || !TravelController::IsTravelling(); }, longest);
    if (IsOnMap()) co_return;
    // When the time ran out, the trip is still under way and would go on through the rest.
    TravelController::Stop();
    NoticeBubble::ShowNotice("Chưa về được chỗ đã lưu, một phút nữa sẽ thử lại");
    Rest();
}

Script WayBack::ChangeZone() {
    constexpr int attempts = 5, untilThere = 8000, longSettling = 10'000, shortSettling = 3000;
    co_await Settle(longSettling);
    for (int attempt = 0; attempt < attempts && IsOnMap() && !IsInZone(); ++attempt) {
        RequestService::SendChangeZone(Settings::goBackZone);
        const bool isThere = co_await Until(IsInZone, untilThere);
        co_await Settle(isThere ? longSettling : shortSettling);
    }
    if (!IsInZone()) Rest();  // it is full; here is as good until then
}
