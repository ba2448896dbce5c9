// Where a character goes: step by step, as the server says.

#include <algorithm>

#include "actors/Character.h"
#include "actors/CharacterMotion.h"
#include "actors/FootDust.h"
#include "actors/TargetPoint.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "world/TileMap.h"

static constexpr int tile = TileMap::tileSize;

// Whatever was to take it elsewhere is over.
void Character::Place(int atX, int atY) {
    x = atX;
    y = atY;
    // A target or queue left in place would have the next steps glide away from here again.
    walkTarget = nullptr;
    motion->walkSteps.RemoveAllElements();
    motion->isTeleporting = motion->isRisingOut = false;
    if (IsDead()) {  // it lies down there, and doesn't get up for it
        targetX = x;
        targetY = y;
        return;
    }
    state = TileMap::IsGround(x, y) ? Standing : Falling;
    vx = vy = stateFrame = targetX = targetY = 0;
}

void Character::StartSetPosition(int toX, int toY, int kind) {
    constexpr int bySkill = 1, whirl = 173, puff = 60;
    Place(toX, toY);
    TargetEffect::StartAt(kind == bySkill ? whirl : puff, x, y, 1);
}

// Nearby points are queued as walk steps; a forced or far move is placed at once. From x 500, a
// move to 620 jumps and one to 600 still walks, since the limits themselves count as near.
void Character::MoveTo(int toX, int toY, int force) {
    constexpr int farX = 100, farY = 300, fadeSteps = 10, fadedPose = 25;
    CharacterMotion &m = *motion;
    m.hasMadeRoom = false;
    if (m.isTeleporting) Place(m.teleportX, m.teleportY);  // and goes on from there
    if (force == 1 || std::abs(toX - x) > farX || std::abs(toY - y) > farY) {
        SetLastPosition(x, y, fadeSteps);
        Place(toX, toY);
        frame = fadedPose;
        return;
    }
    const int dx = toX - x, dy = toY - y;
    // Height decides before width: 30 across and 20 up is a Rise, not a Run.
    const int kind = dy > 0    ? TargetPoint::Drop
                     : dy < 0  ? TargetPoint::Rise
                     : dx != 0 ? TargetPoint::Run
                               : TargetPoint::Stay;
    m.walkSteps.AddElement(Make<TargetPoint>(toX, toY, kind));
    // Further moves may come while the state is already Idle; the test keeps the last real state,
    // which GlideToWalkTarget checks for Flying.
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
    // Half the way is covered in each step: 40 pixels left become 20, 10, 5, 3. Integer division
    // makes the half of 1 zero, so it is the nearX test that ends the glide.
    x += dx / 2;
    if (dy == 0) {
        frame = GameTime::stepCount % 5 + 2;
    } else if (dy < 0) {
        y += dy / 2;
        frame = risePose;
    } else {
        frame = fallPose;
        // The fall speeds up by 1 in each step, never past the target: with vy 3 and 50 to go, it
        // drops 3 and vy becomes 4. Above 16 it takes half of what is left instead.
        y += vy > fastest ? dy / 2 : std::min(dy, vy++);
        if (TileMap::IsGround(x, y)) FootDust::StartBoth(x, y);
    }
}

void Character::TakeWalkStep() {
    walkTarget = motion->walkSteps.ElementAt(0);
    motion->walkSteps.RemoveElementAt(0);
    const int dx = walkTarget->x - x, dy = walkTarget->y - y;
    if (dx != 0) direction = dx > 0 ? 1 : -1;
    switch (walkTarget->stepKind) {
        case TargetPoint::Drop:
            state = Falling;
            vx = direction * std::abs(dx) / 9;
            vy = 0;
            return;
        case TargetPoint::Rise:
            // Without ground just under the feet a Rise or Run can't begin, and the break leads to
            // the flight at the end of the method.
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
    // A point 80 across and 50 up gives vx 8 and vy -5.
    vx = dx / 10;
    vy = dy / 10;
}

void Character::SetLastPosition(int lastX, int lastY, int frames) {
    motion->prevX = lastX;
    motion->prevY = lastY;
    // UpdateStep counts these frames back down to 0.
    motion->jumpFadeFrames = frames;
}
