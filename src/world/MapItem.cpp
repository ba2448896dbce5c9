/*
 * Moves and draws the items of the map, one step at a time. An item's state decides what Step does
 * with it: rise, fall or glide to its target, or leave the list once a flight has ended. Both
 * painting methods only read what Step has left, and an empty orbit tells Step and PaintGround
 * that there is no light to circle.
 */
#include "world/MapItem.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/SmallImageCache.h"
#include "actors/effects/TargetEffect.h"
#include "actors/items/ItemTemplateTable.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "host/Log.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

constexpr int lying = 1, flying = 2;
constexpr int lift = 3;  // of the picture below the item's own point
constexpr int orbitPoints = 120, orbitStep = 3;
constexpr int auraSteps = 40;

Table<Ref<Image>, 3> auraImages;

bool IsSpecial(const Ref<ItemTemplate> &kind) {
    return kind && kind->type == ItemTemplate::SpecialDrop;
}

// Towards the target, never past it.
int Moved(int position, int step, int target) {
    // From 8 by 5 towards 10 gives 10, not 13; a negative step is held by the target from the
    // other side.
    return step > 0 ? std::min(position + step, target) : std::max(position + step, target);
}

}  // namespace

MapItem::MapItem(int ownerId, int itemId, int templateId, int x, int y, int orbitRadius)
    : x(x),
      y(y),
      targetX(x),
      targetY(y),
      ownerId(ownerId),
      itemId(itemId),
      itemTemplate(ItemTemplateTable::GetById(templateId)) {
    host::Log::Information(
        fmt::format("item map item= {} template= {} x= {} y= {}", itemId, templateId, x, y));
    // The orbit stays empty for ordinary items and with low graphics. Otherwise 120 points, 3
    // degrees apart, make one full turn. The sine is negated because y grows downwards on the map.
    if (!IsSpecial(itemTemplate) || ClientOptions::LowGraphics()) return;
    for (int point = 0; point < orbitPoints; ++point) {
        const int angle = point * orbitStep;
        orbit.push_back(
            {orbitRadius * GameUtil::Cos(angle) / 1024, -orbitRadius * GameUtil::Sin(angle) / 1024});
    }
}

Ref<MapItem> MapItem::CreateMoving(int itemId, int templateId, int startX, int startY, int x, int targetY) {
    // It starts in the column where it lands, so only its height changes.
    auto item = Make<MapItem>(0, itemId, templateId, x, startY, 0);
    item->targetY = targetY;
    item->stepX = (x - startX) >> 2;
    item->stepY = 5;
    // With 0 it rises first: Step takes the state through -4, -8 and -12, then makes it lie and
    // fall by 5 a step down to targetY.
    item->state = 0;
    return item;
}

// Nothing lies there when the server never told what it is, or where so many lie already.
void MapItem::PutOnMap(const Ref<MapItem> &item) {
    constexpr int most = 1000;
    if (item->itemTemplate && World::mapItems.Size() < most) World::mapItems.AddElement(item);
}

void MapItem::StartMoveTo(int toX, int toY) {
    targetX = toX;
    targetY = toY;
    state = flying;
    // A quarter of the way for each step. A distance of 10 gives steps of 2, so five of them; one
    // of 3 gives 0, which Step takes as a jump straight to the target.
    stepX = (toX - x) >> 2;
    stepY = (toY - y) >> 2;
}

bool MapItem::IsTaken() const {
    return state == flying;
}

bool MapItem::IsWorthPicking() const {
    if (!autoPick || !World::IsBagFull()) return true;
    // With a full bag, an item of unknown template is left where it is.
    return itemTemplate &&
           (itemTemplate->IsMoney() ||
            (itemTemplate->isStackable && Player::Me()->CountItemsByTemplate(itemTemplate->id) > 0));
}

void MapItem::Step() {
    // Holds the item while the list lets go of it, since it is still compared with the player's
    // focus afterwards.
    const Ref<MapItem> self(this);
    // Tested before moving, so the item is still there at its target until the next step.
    if (state == flying && x == targetX && y == targetY) {
        World::mapItems.RemoveElement(self);
        Player &player = *Player::Me();
        if (player.focusItem == self) player.focusItem = nullptr;
        return;
    }
    if (state <= 0) {
        constexpr int rise = 12, highest = -12;
        const bool isUp = state <= highest;
        state = isUp ? lying : state - 4;
        // The picture was already drawn up to 12 higher through the negative state. Now y takes
        // that over, so nothing jumps when the state becomes 1.
        if (isUp) y -= rise;
    } else {
        if (stepX == 0) x = targetX;
        if (stepY == 0) y = targetY;
        if (x != targetX) x = Moved(x, stepX, targetX);
        if (y != targetY) y = Moved(y, stepY, targetY);
    }
    if (orbit.empty()) return;
    auraCounter = (auraCounter + 1) % auraSteps;
    orbitIndex = (orbitIndex + 1) % orbit.Size();
    // Every tenth point is every 30 degrees, twelve in a turn.
    if (orbitIndex % 10 == 0) TargetEffect::StartAt(114, x - 5, y - 30, 1);
}

void MapItem::Paint(GraphicsContext &g) const {
    const int top = y + lift + std::min(state, 0);
    if (IsSpecial(itemTemplate)) {
        g.DrawImage(TileMap::shadowImage, x + 3, y, AnchorCombos::Centre);
        // The first picture lasts 10 of the 40 counts, the second one 30. Without an orbit the
        // counter stays at 0, and so does the picture.
        return g.DrawImage(auraImages[auraCounter < 10 ? 0 : 1], x, top, AnchorCombos::BottomCentre);
    }
    if (GameTime::Every(4))
        g.DrawImage(Command::flareImage, x, y + std::min(state, 0) + 13, AnchorCombos::BottomCentre);
    if (itemTemplate)
        SmallImageCache::DrawSmallImage(g, itemTemplate->iconId, x, top, 0, AnchorCombos::BottomCentre);
    const Ref<MapItem> focused = Player::Me()->focusItem.Lock();
    if (focused.Get() == this && state != flying)
        g.DrawRegion(Monster::hpFrameImage, 0, 24, 9, 6, 0, x, y - 17, AnchorCombos::Centre);
}

void MapItem::PaintGround(GraphicsContext &g) const {
    if (orbit.empty() || ClientOptions::LowGraphics()) return;
    const int lightX = x + orbit[orbitIndex].x, lightY = y + orbit[orbitIndex].y + lift;
    if (auraCounter <= 20) return g.DrawImage(auraImages[2], lightX, lightY, AnchorCombos::BottomCentre);
    // The template is there: the constructor fills the orbit only for an item that has one.
    SmallImageCache::DrawSmallImage(g, itemTemplate->iconId, lightX, lightY, 0, AnchorCombos::BottomCentre);
}

void MapItem::LoadImages() {
    int number = 0;
    for (Ref<Image> &aura : auraImages)
        aura = PackagedImages::LoadMain(fmt::format("myTexture2ditemaura{}", ++number));
}
