// Where the player goes: to a chosen point, back from where the server lets nobody go, and through gateways;
// and what the server hears of it.

#include <algorithm>
#include <optional>

#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/Player.h"
#include "actors/TargetPoint.h"
#include "actors/TaskRecord.h"
#include "actors/Trail.h"
#include "core/GameTime.h"
#include "net/RequestService.h"
#include "net/Session.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Keys.h"
#include "ui/StatusNotice.h"
#include "world/MapGateway.h"
#include "world/TileMap.h"

// ---- To a point.

void Player::ArriveAtWalkTarget() {
    walkTarget = nullptr;
    vx = vy = 0;
    PerformPendingCommand();
}

// Where the way leads over the wall that is before the player, also right below their feet: its top. The
// map's height where there is none, nothing where nobody gets over it.
std::optional<int> Player::TopOfWallAhead() const {
    int row = IsWallAhead(y - 1) ? y - 1 : y;
    if (!IsWallAhead(row)) return TileMap::pixelHeight;
    while (IsWallAhead(row)) {
        row = TileMap::SnapToTile(row) - 1;
        if (row < HeadHeight() || TileMap::TestTileFlag(x, row, TileMap::Ceiling)) return {};
    }
    return row + 1;
}

void Player::FollowWalkTarget() {
    constexpr int near = 16;
    const int dx = walkTarget->x - x, dy = walkTarget->y - y;
    if (std::abs(dx) < near && std::abs(dy) < near) {
        x += dx / 2;
        y = walkTarget->y;
        ArriveAtWalkTarget();
        if (TileMap::IsGround(x, y)) {
            state = Standing;
        } else {
            StartFlying();
        }
        ReportMove();
        return;
    }
    if (dx != 0) direction = dx > 0 ? 1 : -1;
    const auto top = std::abs(dx) >= halfWidth ? TopOfWallAhead() : TileMap::pixelHeight;
    if (!top) {
        state = TileMap::IsGround(x, y) ? Standing : Falling;
        return ArriveAtWalkTarget();
    }
    if (TileMap::IsGround(x, y)) {
        WalkOnGround(dx);
    } else {
        FlyToWalkTarget(dx, std::min(dy, *top - y));
    }
}

// With ground in between: nobody gets down there from here.
bool Player::IsRightAbove(int toX, int toY) const {
    constexpr int near = 10;
    const auto isGroundAt = [&](int edge) {
        return TileMap::IsGround(edge, y) || TileMap::IsGround(edge, y + wallTestHeight);
    };
    return toY > y && std::abs(toX - x) <= near && TileMap::IsGround(x, y) &&
           (isGroundAt(toX + halfWidth) || isGroundAt(toX - halfWidth));
}

void Player::WalkOnGround(int dx) {
    constexpr int near = 10, hop = -5;
    state = Running;
    vx = direction * speed;
    vy = 0;
    if (std::abs(dx) <= near) {
        if (IsRightAbove(walkTarget->x, walkTarget->y)) {
            state = Standing;
            ArriveAtWalkTarget();
            ReportMove();
            return;
        }
        ClientOptions::Instance()->PlayTakeOff();
        state = Flying;
        x = walkTarget->x;
        vx = 0;
        vy = hop;
    } else if (TopOfWallAhead() < y) {
        state = Flying;
        vy = hop;
    }
}

void Player::FlyToWalkTarget(int dx, int dy) {
    constexpr int level = 10, near = 11, rise = -5;
    if (dy < level) {
        state = Flying;
        vy = rise;
        if (std::abs(dy) < near) {
            y += dy;
            vy = 0;
        }
        vx = std::abs(dx) < near ? 0 : direction * speed;
        return;
    }
    if (state == Running || state == Flying) vy = 0;
    state = Falling;
}

void Player::PerformPendingCommand() {
    const Ref<Command> command = std::exchange(pendingCommand, nullptr);
    if (!command) return;
    if (command->work) return command->work();  // nobody tapped it: a tap of this moment means something else
    command->Perform();
}

// ---- What the server hears of it.

void Player::ReportMove() {
    const bool movedY = y != lastSentY;
    // Whoever falls down dead, or is about to leap, is on the way to where the server has them already.
    const bool isTaken = state == Dying || motion->isTeleporting;
    if ((x == lastSentX && !movedY) || y < 1 || isEnteringGateway || isInvisible || isTaken ||
        Session::holdMessages || GameTime::now < motion->placeDueTime)
        return;
    lastSentX = x;
    lastSentY = y;
    const bool inAir = TileMap::TileFlagsAtPixel(x, y) == 0;
    if (inAir && mayFly) PayForFlying();
    RequestService::SendCharMove(inAir, x, movedY ? std::optional(y) : std::nullopt);
    ++sentMoveCount;
}

// One per cent of all mana, or two for the monkey. Whoever rides leaves the flying to the mount.
void Player::PayForFlying() {
    if (looks->mount.isMounted) return;
    mp = std::max(0.0, mp - maxMp / 100 * (form == 1 ? 2 : 1));
    mpTrail.Hold();
}

// ---- Placed by the server.

// A step that was on its way may move the player elsewhere at the server: the next report repeats where they
// are.
void Player::Place(int atX, int atY) {
    Character::Place(atX, atY);
    motion->placeDueTime = 0;
    lastSentX = lastSentY = -1;
}

void Player::StartSetPosition(int toX, int toY, int kind) {
    Character::StartSetPosition(toX, toY, kind);
    if (std::exchange(isEnteringGateway, false))  // the player stays on this map
        controlsLocked = isInvisible = isHiddenByEffect = false;
}

void Player::RelocateTo(int toX, int toY) {
    if (toY == y || IsDead()) {
        Place(toX, toY);
        isEnteringGateway = controlsLocked = false;
        return;
    }
    Place(x, y);
    state = ServerMove;
    targetX = toX;
    targetY = toY;
    stateFrame = 0;
}

// ---- Gateways.

bool Player::IsInGatewayZone() const {
    constexpr int skyEdge = 48;
    if (IsDead()) return false;  // only the living travel
    const bool isSky = TileMap::IsMapKindB();
    if (isSky && y >= TileMap::pixelHeight - skyEdge) return true;
    if (isInvisible || isHiddenName) return false;
    for (const Ref<MapGateway> &gateway : TileMap::gateways) {
        if (MapGateway::ReachSky()) {  // and somewhat below their foot
            if (gateway->top + gateway->bottom >= y && gateway->left < x && x < gateway->right)
                return !isSky || pkMode == 0;
        }
        if (!gateway->isManual && gateway->Holds(x, y)) return true;
    }
    return false;
}

static constexpr int nextMapPatience = 15'000;  // milliseconds

void Player::AwaitGateway() {
    AwaitNextMap();
    nextMap = Wait(Answers::ToPlayer, nextMapPatience);  // a word may be all that it answers
    StatusNotice::ShowWaiting(Answers::Place);
}

void Player::AwaitNextMap() {
    nextMap = Wait(Answers::None, nextMapPatience);
    isEnteringGateway = controlsLocked = true;
}

// It doesn't come: whoever was taken away is here again.
void Player::GiveUpNextMap() {
    const bool isAway = isInvisible || isHiddenByEffect;
    if (!isEnteringGateway && !isAway) nextMap.reset();
    if (!nextMap || !nextMap->IsOver()) return;
    nextMap.reset();
    isEnteringGateway = controlsLocked = false;
    if (!isAway) return;
    isInvisible = isHiddenByEffect = false;
    y = std::max(y, HeadHeight());
    state = Falling;
}

bool Player::WalksIntoGateway() {
    if (isEnteringGateway) return false;
    if (!IsInGatewayZone()) return isAtAskedGateway = false;
    return !std::exchange(isAtAskedGateway, true);
}

void Player::EnterGatewayZone() {
    ReportMove();
    if (TileMap::IsMapKindC()) {
        RequestService::SendEnterFlaggedGateway();
    } else {
        RequestService::SendEnterGateway();
    }
    Keys::ClearPressed();  // who holds an arrow goes on beyond
    AwaitGateway();
}

// New players are kept in their village by the first task.
Ref<MapGateway> Player::FindManualGateway(bool isFlagged) const {
    constexpr int lastStep = 5;
    if (task && task->taskId == 0 && task->stepIndex <= lastStep) return nullptr;
    for (const Ref<MapGateway> &gateway : TileMap::gateways)
        if (gateway->Holds(x, y) && gateway->isManual && gateway->isFlagged == isFlagged) return gateway;
    return nullptr;
}

Ref<MapGateway> Player::FindGatewayHere() const {
    return FindManualGateway(false);
}

Ref<MapGateway> Player::FindFlaggedGatewayHere() const {
    return FindManualGateway(true);
}

bool Player::IsOnHomeMap() const {
    static constexpr int homes[] = {1, 10, 17, 22, 27, 32, 38, 43, 48, 72};
    return std::ranges::find(homes, TileMap::mapId) != std::end(homes);
}
