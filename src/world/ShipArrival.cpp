/*
 * Runs the craft that bring characters to the map or take them away. Arrive or Depart makes one,
 * Add puts it in the list, and StepAll moves it through Falling, Landed and Leaving until LeaveMap
 * takes it out. The passenger is held weakly and counts as aboard while invisible. So an arriving
 * one must already be invisible to be carried, and is shown at landing, while a departing one is
 * hidden shortly before lift-off.
 */
#include "world/ShipArrival.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>

#include "actors/Character.h"
#include "actors/IconFrame.h"
#include "actors/PartTemplate.h"
#include "actors/SmallImageCache.h"
#include "actors/Templates.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "net/Session.h"
#include "ui/ClientOptions.h"
#include "world/Camera.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

constexpr int start = 5;        // map y
constexpr int seatHeight = 30;  // of the passenger above the craft's foot
constexpr int outOfSight = -80;
constexpr int deepest = 50;                           // tiles below the passenger
constexpr int groundWait = 11, largeGroundWait = 31;  // steps
// Counted from the start of Leaving. Boarding has to come before lift-off, or the craft would rise
// without its passenger.
constexpr int boardingStep = 12, liftOffStep = 30;

// Where the passenger's head shows, by the kind of craft: how far forward the face is, and how high the chin.
constexpr Table<std::pair<int, int>, 3> heads{{{{15, 12}, {7, 24}, {18, 21}}}};

Table<Ref<Image>, 3> smallImages;
Table<Ref<Image>, 2> largeImages;
Ref<Image> holeImage;

// Pictures are loaded on first use and shared by all craft. Kind 1 takes "myTexture2dmaybay2.png";
// kinds below 0 count as 0. For the large craft, holeImage stands for the whole set, so while it
// is missing all three are loaded again.
void LoadImages(int kind) {
    constexpr const char *folder = "/mainImage/";
    if (kind < 3) {
        const int small = std::max(kind, 0);
        Ref<Image> &image = smallImages[small];
        if (!image) image = PackagedImages::Load(fmt::format("{}myTexture2dmaybay{}.png", folder, small + 1));
    } else if (!holeImage) {
        largeImages = {{PackagedImages::Load(folder + std::string("myTexture2dmaybay4a.png")),
                        PackagedImages::Load(folder + std::string("myTexture2dmaybay4b.png"))}};
        holeImage = PackagedImages::Load(folder + std::string("hole.png"));
    }
}

}  // namespace

Ref<ShipArrival> ShipArrival::Arrive(const Ref<Character> &passenger, int kind) {
    return Make<ShipArrival>(passenger, kind, true);
}

Ref<ShipArrival> ShipArrival::Depart(const Ref<Character> &passenger, int kind) {
    return Make<ShipArrival>(passenger, kind, false);
}

// False when 200 are already in the list; the ship is then not kept and will not step.
bool ShipArrival::Add(const Ref<ShipArrival> &ship) {
    constexpr int most = 200;
    const bool hasRoom = arrivals.Size() < most;
    if (hasRoom) arrivals.AddElement(ship);
    return hasRoom;
}

// Position, direction and head are copied, so the craft can finish its course after the passenger
// is gone.
ShipArrival::ShipArrival(const Ref<Character> &passenger, int kind, bool brings)
    : x(passenger->x),
      y(start),
      kind(kind),
      direction(passenger->direction),
      headPart(passenger->head),
      brings(brings),
      passenger(passenger),
      groundY(TileMap::GroundBelow(passenger->x, TileMap::SnapToTile(passenger->y), deepest)) {
    constexpr int sunk = 4, highEnough = 100;
    if (IsLarge()) groundY += sunk;
    LoadImages(kind);
    if (Camera::SeesColumn(x) && groundY > highEnough) ClientOptions::Instance()->PlayArrivalMusic();
}

// A ship that is gone has left the list.
void ShipArrival::StepAll() {
    // Backwards, because Step may remove the ship from the list. If number 2 of 4 goes, the former
    // number 3 moves down, but it has had its step.
    for (int i = arrivals.Size() - 1; i >= 0; --i)
        if (const Ref<ShipArrival> ship = arrivals.ElementAt(i)) ship->Step();
}

void ShipArrival::Step() {
    const bool isMoving = phase != Landed && y > outOfSight;
    if (IsLarge() && isMoving && GameTime::Every(3))
        TargetEffect::StartAt(1, x, phase == Leaving ? y + 16 : y, 1);
    if (!IsLarge() && isMoving && groundY - y < 50 && GameTime::Every(5))
        EffectList::Play(19, x, groundY + 20, 2);
    switch (phase) {
        case Falling: Fall(); break;
        case Landed: Land(); break;
        case Leaving: Rise(); break;
    }
    // Last, so that the passenger gets this step's position.
    Carry();
}

void ShipArrival::Fall() {
    if (IsLarge() && GameTime::Every(2)) ++speed;
    // A small craft covers an eighth of the way left, but at least 1, or it would never touch
    // down. With the ground at 205 it goes from 5 to 30, then to 51. A large one gains speed
    // instead, and min stops it at the ground.
    y = std::min(groundY, y + (IsLarge() ? speed : std::max(1, (groundY - y) >> 3)));
    if (y < groundY) return;
    phase = Landed;
    // Rise uses speed again, as a waiting counter.
    speed = 0;
    if (IsLarge()) {
        TargetEffect::StartAt(92, x + 4, groundY + 14, 1);
        Camera::worldShakeFrames = 10;
    }
    if (const Ref<Character> guest = PersonAboard()) {
        // Being visible ends the ride: Carry, later in this same step, no longer finds anyone
        // aboard and leaves the new y alone.
        guest->isInvisible = guest->isHiddenName = false;
        guest->y = groundY - seatHeight;
        guest->state = Character::Falling;
    }
}

void ShipArrival::Land() {
    if (++counter < (IsLarge() ? largeGroundWait : groundWait)) return;
    // Rise counts afresh from 0.
    counter = 0;
    phase = Leaving;
}

void ShipArrival::Rise() {
    ++counter;
    // Until now the departing passenger stood visibly on the map; from here on Carry moves them
    // along. The dead are left behind.
    if (counter == boardingStep && !brings) {
        if (const Ref<Character> guest = passenger.Lock(); guest && !guest->IsDead())
            guest->isInvisible = true;
    }
    if (counter <= liftOffStep) return;
    constexpr int fastest = 30, longWait = 80;
    // The climb gathers pace with height, up to 30 a step. The tile size is added so that it can
    // start from the ground: with tiles of 24, the first step is 24 >> 3 = 3.
    y = std::max(outOfSight, y - std::min(fastest, (groundY - y + TileMap::tileSize) >> 3));
    // speed is only counted once the top is reached, so a large craft stays there, unseen, until
    // the 80th such step.
    if (y > outOfSight || (IsLarge() && ++speed < longWait)) return;
    LeaveMap();
}

// Who dies on board, or is placed elsewhere, is no passenger any more.
Ref<Character> ShipArrival::PersonAboard() const {
    const Ref<Character> guest = passenger.Lock();
    return guest && guest->isInvisible ? guest : nullptr;
}

// The passenger goes along, and with the player the view.
void ShipArrival::Carry() {
    const Ref<Character> guest = PersonAboard();
    if (!guest) return;
    guest->x = x;
    guest->y = y - seatHeight;
    // The view stops at the top of the map though the craft flies on above it.
    if (guest->isMe) Camera::Follow(x, std::max(y, 0), direction);
}

void ShipArrival::LeaveMap() {
    // Keeps the ship alive while it leaves the list, which may hold the last other reference.
    const Ref<ShipArrival> self(this);
    arrivals.RemoveElement(self);
    const Ref<Character> guest = passenger.Lock();
    if (guest && guest->isMe) {
        // For the player this happens on arrival and departure alike. Others are removed from the
        // world only when they were taken away.
        Session::holdMessages = 0;
    } else if (guest && !brings) {
        World::RemoveCharacter(guest);
    }
}

void ShipArrival::Paint(GraphicsContext &g) const {
    constexpr int halfWidth = 80, height = 110;
    if (!Camera::Sees(x, y, halfWidth, height)) return;
    const int transform = direction == 1 ? 2 : 0;
    auto draw = [&](const Ref<Image> &image, int dx, int dy) {
        g.DrawRegion(image, 0, 0, GraphicsContext::GetImageWidth(image),
                     GraphicsContext::GetImageHeight(image), transform, x + dx, y + dy,
                     AnchorCombos::BottomCentre);
    };
    if (IsLarge()) {
        // Open from the 20th step of waiting to the 10th of Leaving, so it has closed before
        // boarding at step 12.
        const bool isOpen = phase == Landed ? counter >= 20 : phase == Leaving && counter <= 10;
        return isOpen ? draw(largeImages[0], 0, 0) : draw(largeImages[1], -11 * direction, 2);
    }
    // The head is drawn before the craft, which then covers part of it. For kind 1 facing right at
    // 200, 100, its corner lies at 207, 76.
    if (PersonAboard() && Templates::partTemplates.Has(headPart)) {
        const IconFrame &head = Templates::partTemplates[headPart]->frames[0];
        const auto [forward, up] = heads[std::max(kind, 0)];
        const bool toTheRight = direction == 1;
        SmallImageCache::DrawSmallImage(g, head.imageId, x + direction * forward, y - up, toTheRight ? 0 : 2,
                                        toTheRight ? AnchorCombos::BottomRight : AnchorCombos::BottomLeft);
    }
    draw(smallImages[std::max(kind, 0)], 0, 0);
}

void ShipArrival::PaintGroundImage(GraphicsContext &g) const {
    // The hole shows from the landing until the ship leaves the list, even while the craft is high
    // above.
    if (IsLarge() && phase != Falling) g.DrawImage(holeImage, x, groundY + 20, AnchorCombos::BottomCentre);
}
