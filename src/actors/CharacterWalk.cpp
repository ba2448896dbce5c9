// Where a character goes: step by step as the server says, or to the point that the player chose; and through
// gateways.

#include <algorithm>
#include <optional>

#include "actors/Character.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/FootDust.h"
#include "actors/TargetPoint.h"
#include "actors/TaskRecord.h"
#include "actors/Trail.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "net/RequestService.h"
#include "net/Session.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Keys.h"
#include "ui/StatusNotice.h"
#include "world/MapGateway.h"
#include "world/TileMap.h"

namespace {

constexpr int tile = TileMap::tileSize;

int Sign(int value) {
    return (value > 0) - (value < 0);
}

}  // namespace

// ---- Another character's walk.

// Whatever was to take it elsewhere is over.
static void Place(Character &character, int x, int y) {
    CharacterMotion &m = *character.motion;
    character.x = x;
    character.y = y;
    character.walkTarget = nullptr;
    m.walkSteps.RemoveAllElements();
    m.isTeleporting = m.isRisingOut = false;
    if (character.IsDead()) {  // it lies down there, and doesn't get up for it
        character.targetX = x;
        character.targetY = y;
        return;
    }
    character.state = TileMap::IsGround(x, y) ? Character::Standing : Character::Falling;
    character.vx = character.vy = character.stateFrame = character.targetX = character.targetY = 0;
}

void Character::MoveTo(int toX, int toY, int force) {
    constexpr int farX = 100, farY = 300, fadeSteps = 10, fadedPose = 25;
    CharacterMotion &m = *motion;
    m.hasMadeRoom = false;
    if (m.isTeleporting) Place(*this, m.teleportX, m.teleportY);  // and goes on from there
    if (force == 1 || std::abs(toX - x) > farX || std::abs(toY - y) > farY) {
        SetLastPosition(x, y, fadeSteps);
        Place(*this, toX, toY);
        frame = fadedPose;
        return;
    }
    const int dx = toX - x, dy = toY - y;
    const int kind = dy > 0    ? TargetPoint::Drop
                     : dy < 0  ? TargetPoint::Rise
                     : dx != 0 ? TargetPoint::Run
                               : TargetPoint::Stay;
    m.walkSteps.AddElement(Make<TargetPoint>(toX, toY, kind));
    if (state != Idle) m.previousState = state;
    targetY = 0;
    state = Idle;
}

void Character::FollowWalkSteps() {
    if (walkTarget) {
        GlideToWalkTarget();
    } else if (!motion->walkSteps.IsEmpty()) {
        TakeWalkStep();
    }
}

void Character::GlideToWalkTarget() {
    constexpr int fastest = 16, fallPose = 12, risePose = 7;
    CharacterMotion &m = *motion;
    if (m.previousState == Flying && !m.walkSteps.IsEmpty()) return TakeWalkStep();  // flies on
    const int dx = walkTarget->x - x, dy = walkTarget->y - y;
    if (std::abs(dx) <= m.nearX && std::abs(dy) < m.nearY) {
        x = walkTarget->x;
        y = walkTarget->y;
        walkTarget = nullptr;
        if (!m.walkSteps.IsEmpty()) return TakeWalkStep();
        if (TileMap::IsGround(x, y)) {
            state = Standing;
            targetY = 0;
            FootDust::StartBoth(x, y);
        } else {
            state = Falling;
            vy = stateFrame = 0;
        }
        return;
    }
    x += dx / 2;
    if (dy == 0) {
        frame = GameTime::stepCount % 5 + 2;
    } else if (dy < 0) {
        y += dy / 2;
        frame = risePose;
    } else {
        frame = fallPose;
        y += vy > fastest ? dy / 2 : std::min(dy, vy++);
        if (TileMap::IsGround(x, y)) FootDust::StartBoth(x, y);
    }
}

void Character::TakeWalkStep() {
    walkTarget = motion->walkSteps.ElementAt(0);
    motion->walkSteps.RemoveElementAt(0);
    const int dx = walkTarget->x - x, dy = walkTarget->y - y;
    if (dx != 0) direction = Sign(dx);
    switch (walkTarget->stepKind) {
        case TargetPoint::Drop:
            state = Falling;
            vx = direction * std::abs(dx) / 9;
            vy = 0;
            return;
        case TargetPoint::Rise:
            if (!TileMap::IsGround(x, y + tile - 1)) break;
            state = Jumping;
            FootDust::StartBoth(x, y);
            vx = direction * std::abs(dx) / 10;
            vy = -10;
            return;
        case TargetPoint::Run:
            if (!TileMap::IsGround(x, y + tile / 2)) break;
            state = Running;
            vx = direction * speed;
            return;
        default:
            x = walkTarget->x;
            y = walkTarget->y;
            walkTarget = nullptr;
            return;
    }
    state = Flying;
    stateFrame = targetX = 0;
    vx = dx / 10;
    vy = dy / 10;
}

// ---- The player's way to a point.

void Character::ArriveAtWalkTarget() {
    walkTarget = nullptr;
    vx = vy = 0;
    PerformPendingCommand();
}

// Where the way leads over the wall that is before the player, also right below their feet: its top. The
// map's height where there is none, nothing where nobody gets over it.
static std::optional<int> TopOfWallAhead(const Character &player) {
    const bool isRight = player.direction == 1;
    const int ahead = isRight ? player.x + Character::halfWidth : player.x - Character::halfWidth - 1;
    const auto isWall = [&](int row) {
        return TileMap::TestTileFlag(ahead, row, isRight ? TileMap::WallOnLeft : TileMap::WallOnRight);
    };
    int row = isWall(player.y - 1) ? player.y - 1 : player.y;
    if (!isWall(row)) return TileMap::pixelHeight;
    while (isWall(row)) {
        row = TileMap::SnapToTile(row) - 1;
        if (row < player.HeadHeight() || TileMap::TestTileFlag(player.x, row, TileMap::Ceiling)) return {};
    }
    return row + 1;
}

void Character::FollowWalkTarget() {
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
    if (dx != 0) direction = Sign(dx);
    const auto top = std::abs(dx) >= halfWidth ? TopOfWallAhead(*this) : TileMap::pixelHeight;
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
bool Character::IsRightAbove(int toX, int toY) const {
    constexpr int near = 10;
    const auto isGroundAt = [&](int edge) {
        return TileMap::IsGround(edge, y) || TileMap::IsGround(edge, y + wallTestHeight);
    };
    return toY > y && std::abs(toX - x) <= near && TileMap::IsGround(x, y) &&
           (isGroundAt(toX + halfWidth) || isGroundAt(toX - halfWidth));
}

void Character::WalkOnGround(int dx) {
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
    } else if (TopOfWallAhead(*this) < y) {
        state = Flying;
        vy = hop;
    }
}

void Character::FlyToWalkTarget(int dx, int dy) {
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

void Character::PerformPendingCommand() {
    const Ref<Command> command = std::exchange(pendingCommand, nullptr);
    if (!command) return;
    if (command->work) return command->work();  // nobody tapped it: a tap of this moment means something else
    command->Perform();
}

// ---- What the server hears of it.

void Character::ReportMove() {
    const bool movedY = y != lastSentY;
    if ((x == lastSentX && !movedY) || y < 1 || isEnteringGateway || isInvisible || Session::holdMessages ||
        GameTime::now < motion->placeDueTime)
        return;
    lastSentX = x;
    lastSentY = y;
    const bool inAir = TileMap::TileFlagsAtPixel(x, y) == 0;
    if (inAir && mayFly) PayForFlying();
    RequestService::SendCharMove(inAir, x, movedY ? std::optional(y) : std::nullopt);
    ++sentMoveCount;
}

// One per cent of all mana, or two for the monkey. Whoever rides leaves the flying to the mount.
void Character::PayForFlying() {
    if (looks->mount.isMounted) return;
    mp = std::max(0.0, mp - maxMp / 100 * (form == 1 ? 2 : 1));
    mpTrail.Hold();
}

// ---- Placed by the server.

// A step that was on its way may move it elsewhere at the server: the next report repeats where it is.
static void ExpectReport(Character &player) {
    player.motion->placeDueTime = 0;
    player.lastSentX = player.lastSentY = -1;
}

void Character::StartSetPosition(int toX, int toY, int kind) {
    constexpr int bySkill = 1, whirl = 173, puff = 60;
    Place(*this, toX, toY);
    TargetEffect::StartAt(kind == bySkill ? whirl : puff, x, y, 1);
    if (!isMe) return;
    if (std::exchange(isEnteringGateway, false))  // it stays on this map
        controlsLocked = isInvisible = isHiddenByEffect = false;
    ExpectReport(*this);
    if (state != Falling) ReportMove();
}

void Character::RelocateTo(int toX, int toY) {
    ExpectReport(*this);
    if (toY == y || IsDead()) {
        Place(*this, toX, toY);
        isEnteringGateway = controlsLocked = false;
        return ReportMove();
    }
    Place(*this, x, y);
    state = ServerMove;
    targetX = toX;
    targetY = toY;
    stateFrame = 0;
}

void Character::SetLastPosition(int lastX, int lastY, int frames) {
    motion->prevX = lastX;
    motion->prevY = lastY;
    motion->jumpFadeFrames = frames;
}

// ---- Gateways.

bool Character::IsInGatewayZone() const {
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

void Character::AwaitGateway() {
    AwaitNextMap();
    motion->nextMap = Wait(Answers::ToPlayer, nextMapPatience);  // a word may be all that it answers
    StatusNotice::ShowWaiting(Answers::Place);
}

void Character::AwaitNextMap() {
    motion->nextMap = Wait(Answers::None, nextMapPatience);
    isEnteringGateway = controlsLocked = true;
}

// It doesn't come: whoever was taken away is here again.
void Character::GiveUpNextMap() {
    const bool isAway = isInvisible || isHiddenByEffect;
    if (!isEnteringGateway && !isAway) motion->nextMap.reset();
    if (!motion->nextMap || !motion->nextMap->IsOver()) return;
    motion->nextMap.reset();
    isEnteringGateway = controlsLocked = false;
    if (!isAway) return;
    isInvisible = isHiddenByEffect = false;
    y = std::max(y, HeadHeight());
    state = Falling;
}

bool Character::WalksIntoGateway() {
    if (isEnteringGateway) return false;
    if (!IsInGatewayZone()) return motion->isAtAskedGateway = false;
    return !std::exchange(motion->isAtAskedGateway, true);
}

void Character::EnterGatewayZone() {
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
Ref<MapGateway> Character::FindManualGateway(bool isFlagged) const {
    constexpr int lastStep = 5;
    if (task && task->taskId == 0 && task->stepIndex <= lastStep) return nullptr;
    for (const Ref<MapGateway> &gateway : TileMap::gateways)
        if (gateway->Holds(x, y) && gateway->isManual && gateway->isFlagged == isFlagged) return gateway;
    return nullptr;
}

Ref<MapGateway> Character::FindGatewayHere() const {
    return FindManualGateway(false);
}

Ref<MapGateway> Character::FindFlaggedGatewayHere() const {
    return FindManualGateway(true);
}

bool Character::IsOnHomeMap() const {
    static constexpr int homes[] = {1, 10, 17, 22, 27, 32, 38, 43, 48, 72};
    return std::ranges::find(homes, TileMap::mapId) != std::end(homes);
}
