// How characters move, state by state: gravity, walls, ceilings and the ground. What differs for the player
// stands in PlayerStates.cpp.

#include <algorithm>

#include "actors/Character.h"
#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/FootDust.h"
#include "actors/Player.h"
#include "actors/TargetPoint.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "ui/ClientOptions.h"
#include "world/TileMap.h"

namespace {

constexpr int tile = TileMap::tileSize;
constexpr int hurtFrame = 23, riseFrame = 7, flyFrame = 8, fallFrame = 12;

}  // namespace

// ---- What everybody does.

bool Character::IsInAir() const {
    // y is at the feet; the head lies HeadHeight above, towards smaller y.
    return !TileMap::IsGround(x, y);
}

bool Character::IsUnderCeiling() const {
    return TileMap::TestTileFlag(x, y - HeadHeight() + tile, TileMap::Ceiling);
}

// The body ends just before x + halfWidth, so on the left the pixel ahead is one further out. A
// wall to the right is met at its own left side, hence WallOnLeft there.
bool Character::IsWallAhead(int row) const {
    const bool isRight = direction == 1;
    return TileMap::TestTileFlag(isRight ? x + halfWidth : x - halfWidth - 1, row,
                                 isRight ? TileMap::WallOnLeft : TileMap::WallOnRight);
}

// In the air, walls push back; true when there was one.
bool Character::StopAtWall() {
    const int edge = x + direction * halfWidth;
    const bool isRight = direction == 1;
    if (!TileMap::TestTileFlag(edge, y - 1, isRight ? TileMap::WallOnLeft : TileMap::WallOnRight))
        return false;
    const int start = TileMap::SnapToTile(edge), inside = x - start;
    if (isRight ? inside > tile / 2 : inside < tile / 2) return false;  // stands past it already
    // Puts the leading edge exactly on the tile's border: its start when facing right, its end
    // when facing left.
    x = isRight ? start - halfWidth : start + tile + halfWidth;
    vx = 0;
    return true;
}

void Character::Stand() {
    stateFrame = (stateFrame + 1) % 31;
    vx = vy = 0;
    // Frame 0 for five updates, then frame 1 for ten, over and over until stateFrame wraps at 31.
    frame = stateFrame % 15 > 4 ? 1 : 0;
    PlayLevelAuraEffects();
}

void Character::Run(int step) {
    if (!IsOutsideViewX()) {
        if (form != 0) {
            ClientOptions::Instance()->PlayStepsOfForm();
        } else {
            constexpr int earshot = 50;
            const bool isNear = std::abs(x - Player::Me()->x) <= earshot;
            ClientOptions::Instance()->PlaySteps(isNear ? 0.1f : 0.05f);
        }
    }
    StopRegenerating();
    motion->stillFrames = 0;
    conditions->blindness.End();
    stateFrame = (stateFrame + 1) % 10;
    // Ten steps spread over five body frames, 2 to 6, two steps each.
    frame = stateFrame / 2 + 2;
    // Water halves the step in whole pixels: 5 becomes 2.
    x += TileMap::TestTileFlag(x, y - 1, TileMap::WaterSurface) ? step / 2 : step;
}

void Character::RaiseDust() {
    FootDust::Start(direction, x - direction * 8, y);
    PlayGroundDust(RunningDust);
}

// vy loses one towards zero on each step, so a rise begun at -5 covers 5 + 4 + 3 + 2 + 1 = 15
// pixels. Reaching highest also makes vy zero, which UpdateJumping reads as the end of the jump.
void Character::Rise(int highest) {
    CheckMountCall();
    StopRegenerating();
    PlayGroundDust(RisingDust);
    x += vx;
    y += vy;
    vy -= (vy > 0) - (vy < 0);
    if (y < highest) {
        y = highest;
        vy = 0;
    }
    StopAtWall();
}

bool Character::BumpAgainstCeiling() {
    if (!IsUnderCeiling()) return false;
    targetX = stateFrame = motion->bobFrames = 0;
    state = Falling;
    vy = 1;
    y = TileMap::SnapToTile(y) + tile + 1;
    return true;
}

// False: it is held, or lies at the end of the map.
bool Character::MayFall() {
    CharacterMotion &m = *motion;
    if (conditions->holding.IsOn()) return false;
    m.stillFrames = 0;
    m.landingRowY = std::min(m.landingRowY, y);  // whoever was lifted since falls from there
    if (y + 4 < TileMap::pixelHeight) return true;
    state = Standing;
    if (isMe) ClientOptions::Instance()->PlayLanding();
    vx = vy = targetY = 0;
    return false;
}

// For a moment, before it falls.
bool Character::Bobs() {
    // Set to 10, as Hover does, it gives four steps down and six up. Set to 5, as EndAttack does,
    // it gives five up.
    int &left = motion->bobFrames;
    if (left <= 0) return false;
    --left;
    y += left % 10 > 5 ? 1 : -1;
    return true;
}

// True: it has landed.
bool Character::Fall() {
    // Landing needs a vy above 3, so from rest the fourth step is the first that can land. During
    // a skill animation y holds still while vy goes on growing.
    frame = fallFrame;
    x += vx;
    vy = std::min(vy + 1, 8);
    if (!attack->skillAnimVariant) y += vy;
    StopAtWall();
    // Feet up to 3 pixels short of the ground are set onto its row. A landingRowY other than 0
    // lets the character pass through ground that lies higher than that row.
    const int row = TileMap::SnapToTile(y + 3);
    if (vy <= 3 || !TileMap::IsGround(x, y + 3) || (motion->landingRowY != 0 && row < motion->landingRowY))
        return false;
    y = row;
    FootDust::StartBoth(x, y);
    PlayGroundDust(LandingDust);
    return true;
}

void Character::StayIdle() {
    if (hurtFrames <= 0) {
        frame = 0;
        if (!TileMap::IsGround(x, y + 1)) {
            frame = riseFrame;
            vx = vy = 0;
            state = Falling;
        }
    } else if (motion->previousState == Flying) {
        x += vx;
    } else if (frame <= 1) {
        stateFrame = (stateFrame + 1) % 10;
        frame = stateFrame < 6 ? 1 : 0;
    }
}

// The sky has an end, and some maps a ceiling.
bool Character::FallsFromSky() {
    if (!IsUnderCeiling() && y > 0) return false;
    y = std::max(y, HeadHeight());
    vx = targetX = 0;
    frame = riseFrame;
    state = Falling;
    walkTarget = nullptr;
    return true;
}

// Hangs in the air, a little up and down.
void Character::Hover() {
    constexpr int reversal = 10, longStill = 20;
    CharacterMotion &m = *motion;
    ++m.stillFrames;
    // The swing is kept in flyBobOffset, ten updates one way and ten back, while y itself stays.
    m.flyBobOffset += m.bobUp ? -1 : 1;
    if (++m.bobCounter >= reversal) {
        m.bobCounter = 0;
        m.bobUp = !m.bobUp;
    }
    if (m.stillFrames <= longStill) return;
    // Winds up Bobs, so that a fall after long hovering begins with a bob.
    m.bobFrames = 10;
    const bool isRight = direction == 1;
    if (GameTime::Every(3))
        TargetEffect::AddEffectAt(111, isRight ? x - 17 : x + 27, y + m.flyBobOffset + 13, 1,
                                  isRight ? 0 : 2);
}

// A small hop, and then down to the point. True: it is there.
bool Character::GlideToTarget() {
    constexpr int hop = 7, nearX = 3, nearY = 9;
    // stateFrame has to start at 0 for the hop, whose seven steps add -9 to -3, 42 pixels up in
    // all. Then a quarter of the remaining way is covered each time. Whole division makes nothing
    // of the last 3 pixels, so being that near counts as there and the exact point is set.
    x += (targetX - x) / 4;
    const bool isHopping = stateFrame < hop;
    y += isHopping ? stateFrame - 9 : (targetY - y) / 4;
    ++stateFrame;
    frame = hurtFrame;
    if (isHopping || std::abs(targetX - x) > nearX || std::abs(targetY - y) > nearY) return false;
    x = targetX;
    y = targetY;
    return true;
}

void Character::UpdateDying() {
    StopRegenerating();
    if (!GlideToTarget()) return;
    state = Dead;
    ReportMove();
}

void Character::UpdateDead() {
    stateFrame = (stateFrame + 1) % 31;
    frame = stateFrame % 15 >= 5 ? 1 : 0;
}

void Character::StopRegenerating() {
    attack->isRegenerating = false;
}

// ---- Who is led: each state ends where the next step of the walk begins.

void Character::GoIdle() {
    state = Idle;
    // In the led states targetX counts slow flight and targetY counts waiting, so both start from
    // zero. In GlideToTarget the same fields hold a point.
    vx = vy = stateFrame = targetX = targetY = 0;
}

// It stops over its target instead of passing it, and turns when it went the wrong way.
void Character::LimitToTarget() {
    if (!walkTarget) return;
    const int left = walkTarget->x - x;
    // With a vx of 5 and 3 pixels left, vx becomes 3; right over the target it becomes 0.
    if (std::abs(left) < std::abs(vx) || left * vx < 0) vx = left;
}

void Character::UpdateStanding() {
    if (++targetY > 50) walkTarget = nullptr;
    Stand();
}

void Character::UpdateRunning() {
    const int before = x;
    Run(form == 1 ? 2 * vx : vx);
    if (IsWallAhead(y - wallTestHeight) || IsInAir()) return GoIdle();
    // Being farther off than before the step means that the target was passed or lies behind.
    if (walkTarget && std::abs(walkTarget->x - x) > std::abs(walkTarget->x - before)) GoIdle();
    RaiseDust();
}

void Character::UpdateJumping() {
    LimitToTarget();
    Rise(0);
    // The ceiling is tested after this, so that its Falling replaces the Idle set here.
    if (vy == 0) GoIdle();
    BumpAgainstCeiling();
    frame = riseFrame;
    if (walkTarget && y < walkTarget->y) GoIdle();
}

void Character::UpdateFalling() {
    if (!MayFall()) return;
    if (y % tile == 0 && !IsInAir()) {
        motion->bobFrames = 0;
        GoIdle();
        FootDust::StartBoth(x, y);
        PlayGroundDust(LandingDust);
    }
    if (Bobs()) return;
    LimitToTarget();
    if (Fall()) {
        state = Idle;
        frame = 0;
    } else if (TileMap::IsGround(x, y + 1)) {
        frame = 0;
        if (walkTarget && walkTarget->y < y) state = Idle;
    }
    targetY = 0;
}

void Character::UpdateIdle() {
    if (!walkTarget) StayIdle();  // else FollowWalkSteps has moved it, also through the air
    ++targetY;
    // targetY counts updates here. After ten, whoever is still in the air sinks by 5 pixels each
    // time; after fifty the walk is given up.
    if (targetY > 10) {
        if (IsInAir()) {
            y += 5;
        } else {
            frame = 0;
        }
    }
    if (targetY > 50) walkTarget = nullptr;
}

void Character::UpdateFlying() {
    CheckMountCall();
    if (walkTarget && std::abs(walkTarget->x - x) <= motion->nearX &&
        std::abs(walkTarget->y - y) < motion->nearY)
        return GoIdle();  // its walk takes it the last bit
    if (FallsFromSky()) return;
    // A speed lasts eight updates and is cleared on the ninth, after which the drift below takes
    // over.
    if (++stateFrame > 8) stateFrame = vx = vy = 0;
    const int factor = form == 1 ? 2 : 1, before = y;
    if (std::abs(vx) <= 1) vx = factor * direction * 2;
    frame = vy != 0 ? riseFrame : flyFrame;
    // targetX counts the updates of slow flight, and the 33rd lets it fall.
    if (std::abs(vx) <= 2 && ++targetX > 32) {
        vx = vy = targetX = 0;
        state = Falling;
    }
    // In level flight a wall can't be passed, so the walk is dropped; with some vy left it may
    // still get over.
    if (StopAtWall() && vy == 0) walkTarget = nullptr;
    x += factor * vx;
    y += factor * vy;
    if (!looks->mount.isMounted && y == before) Hover();
}
