// How a character moves, state by state: gravity, walls, ceilings and the ground.

#include <algorithm>

#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/FootDust.h"
#include "actors/Player.h"
#include "actors/TargetPoint.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "net/RequestService.h"
#include "ui/ClientOptions.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "world/Camera.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

constexpr int tile = TileMap::tileSize;
constexpr int hurtFrame = 23, riseFrame = 7, flyFrame = 8, fallFrame = 12;

int Toward(int value, int end) {
    return value + (value < end) - (value > end);
}

bool IsUnderCeiling(const Character &character) {
    return TileMap::TestTileFlag(character.x, character.y - character.HeadHeight() + tile, TileMap::Ceiling);
}

void GoIdle(Character &character) {
    character.state = Character::Idle;
    character.vx = character.vy = character.stateFrame = character.targetX = character.targetY = 0;
}

void StopRegenerating(Character &character) {
    constexpr int stopped = 3;
    if (!std::exchange(character.attack->isRegenerating, false)) return;
    if (character.isMe) RequestService::SendSpecialSkillEvent(stopped);
}

void SendMoveIfChanged(Character &character) {
    if (character.isMe && (character.x != character.lastSentX || character.y != character.lastSentY))
        character.ReportMove();
}

// In the air, walls push back; true when there was one.
bool StopAtWall(Character &character) {
    const int half = Character::halfWidth, edge = character.x + character.direction * half;
    const bool isRight = character.direction == 1;
    if (!TileMap::TestTileFlag(edge, character.y - 1, isRight ? TileMap::WallOnLeft : TileMap::WallOnRight))
        return false;
    const int start = TileMap::SnapToTile(edge), inside = character.x - start;
    if (isRight ? inside > tile / 2 : inside < tile / 2) return false;  // stands past it already
    character.x = isRight ? start - half : start + tile + half;
    character.vx = 0;
    return true;
}

// Another character stops over its target instead of passing it, and turns when it went the wrong way.
void LimitToTarget(Character &character) {
    if (character.isMe || !character.walkTarget) return;
    const int left = character.walkTarget->x - character.x;
    if (std::abs(left) < std::abs(character.vx) || left * character.vx < 0) character.vx = left;
}

}  // namespace

void Character::UpdateStanding() {
    stateFrame = (stateFrame + 1) % 31;
    vx = vy = 0;
    frame = stateFrame % 15 > 4 ? 1 : 0;
    if (!isMe && ++targetY > 50) walkTarget = nullptr;
    PlayLevelAuraEffects();
    if (isMe && TileMap::mapId == TileMap::ApprenticeMap) LeadCompanion();
}

// On one map somebody follows the player, now to this side and now to that.
void Character::LeadCompanion() {
    constexpr int distance = 45, near = 10;
    const Ref<Character> companion = World::characters.ElementAt(0);
    if (!companion || companion->state == Running) return;
    CharacterMotion &theirs = *companion->motion;
    const int there = x + (theirs.petSide ? distance : -distance);
    companion->MoveTo(there, y, 0);
    if (std::abs(companion->x - there) < near) theirs.petSide = !theirs.petSide;
    if (GameTime::Every(100)) companion->ShowChatBubble("Cắc cùm cum");
}

void Character::UpdateRunning() {
    CharacterMotion &m = *motion;
    if (!IsOutsideViewX()) {
        if (form != 0) {
            ClientOptions::Instance()->PlayStepsOfForm();
        } else {
            constexpr int earshot = 50;
            const bool isNear = isMe || std::abs(x - Player::Me()->x) <= earshot;
            ClientOptions::Instance()->PlaySteps(isNear ? 0.1f : 0.05f);
        }
    }
    StopRegenerating(*this);
    m.stillFrames = 0;
    conditions->blindness.End();
    stateFrame = (stateFrame + 1) % 10;
    frame = stateFrame / 2 + 2;

    const int before = x, factor = !isMe && form == 1 ? 2 : 1;
    const int step = factor * vx;
    x += TileMap::TestTileFlag(x, y - 1, TileMap::WaterSurface) ? step / 2 : step;

    const int headRow = y - wallTestHeight;
    const bool isRight = direction == 1;
    const int edge = isRight ? x + halfWidth : x - halfWidth - 1;
    if (TileMap::TestTileFlag(edge, headRow, isRight ? TileMap::WallOnLeft : TileMap::WallOnRight)) {
        if (!isMe) return GoIdle(*this);
        vx = 0;
        x = isRight ? TileMap::SnapToTile(edge) - halfWidth : TileMap::SnapToTile(edge) + tile + halfWidth;
    }
    if (isMe) {
        vx = Toward(vx, 0);
        if (vx == 0) {
            if (x != lastSentX) ReportMove();
            state = Standing;
        }
    }
    if (!TileMap::IsGround(x, y)) {
        if (!isMe) return GoIdle(*this);
        SendMoveIfChanged(*this);
        frame = riseFrame;
        m.bobFrames = 0;
        state = Falling;
        vx = direction * 3;
        targetX = 0;
    }
    if (!isMe && walkTarget && std::abs(walkTarget->x - x) > std::abs(walkTarget->x - before)) GoIdle(*this);
    FootDust::Start(direction, x - direction * 8, y);
    PlayGroundDust(RunningDust);
}

// The player stays in view, unless it stood up there already.
static int HighestFor(const Character &c, int before) {
    constexpr int body = 32;
    return c.isMe && before >= body ? body : 0;
}

void Character::UpdateJumping() {
    CheckMountCall();
    StopRegenerating(*this);
    PlayGroundDust(RisingDust);
    LimitToTarget(*this);
    const int before = y;
    x += vx;
    y += vy;
    vy = Toward(vy, 0);
    if (const int top = HighestFor(*this, before); y < top) {
        y = top;
        vy = 0;
    }
    StopAtWall(*this);
    if (vy == 0) {
        if (isMe) {
            StartFlying();
        } else {
            GoIdle(*this);
        }
    }
    if (isMe && WalksIntoGateway()) return EnterGatewayZone();
    if (IsUnderCeiling(*this)) {
        targetX = stateFrame = motion->bobFrames = 0;
        state = Falling;
        vy = 1;
        y = TileMap::SnapToTile(y) + tile + 1;
        if (isMe) Keys::ClearHeld();
    }
    if (targetY < 0) ++targetY;
    frame = riseFrame;
    if (!isMe && walkTarget && y < walkTarget->y) GoIdle(*this);
}

void Character::StartFlying() {
    state = Flying;
    targetX = vy = stateFrame = 0;
    motion->landingRowY = y;
    vx = direction * 4;
    const bool stands = y % tile == 0 && TileMap::IsGround(x, y);
    if (!stands) y = TileMap::SnapToTile(y) + tile / 2;
    if (isMe && (std::abs(x - lastSentX) > 96 || std::abs(y - lastSentY) > 24)) ReportMove();
}

void Character::UpdateFalling() {
    CharacterMotion &m = *motion;
    if (conditions->holding.IsOn()) return;
    m.stillFrames = 0;
    m.landingRowY = std::min(m.landingRowY, y);  // whoever was lifted since falls from there
    if (y + 4 >= TileMap::pixelHeight) {
        state = Standing;
        if (isMe) ClientOptions::Instance()->PlayLanding();
        vx = vy = targetY = 0;
        return;
    }
    if (y % tile == 0 && TileMap::IsGround(x, y)) {
        m.bobFrames = 0;
        if (isMe) return Land();
        GoIdle(*this);
        frame = 0;
        FootDust::StartBoth(x, y);
        PlayGroundDust(LandingDust);
    }
    if (m.bobFrames > 0) {
        --m.bobFrames;
        y += m.bobFrames % 10 > 5 ? 1 : -1;
        return;
    }
    frame = vy < -4 ? riseFrame : fallFrame;
    LimitToTarget(*this);
    x += vx;
    vy = std::min(vy + 1, 8);
    if (!attack->skillAnimVariant) y += vy;
    StopAtWall(*this);

    const int row = TileMap::SnapToTile(y + 3);
    if (vy > 3 && TileMap::IsGround(x, y + 3) && (m.landingRowY == 0 || row >= m.landingRowY)) {
        y = row;
        FootDust::StartBoth(x, y);
        PlayGroundDust(LandingDust);
        if (!isMe) {
            state = Idle;
            frame = 0;
        } else {
            Land();
            ClientOptions::Instance()->PlayLanding();
        }
    } else if (!isMe && TileMap::IsGround(x, y + 1)) {
        frame = 0;
        if (walkTarget && walkTarget->y < y) state = Idle;
    } else {
        frame = fallFrame;
    }
    targetY = 0;
}

void Character::Land() {
    motion->landingRowY = vx = vy = stateFrame = targetX = targetY = 0;
    state = Standing;
    SendMoveIfChanged(*this);
}

// A small hop, and then down to the point.
bool Character::GlideToTarget() {
    constexpr int hop = 7, nearX = 3, nearY = 9;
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
    StopRegenerating(*this);
    if (!GlideToTarget()) return;
    state = Dead;
    if (isMe) ReportMove();
}

void Character::UpdateIdle() {
    const bool isGliding = !isMe && walkTarget;  // to where it shall be, also through the air
    if (isGliding) {
        // FollowWalkSteps has moved it.
    } else if (hurtFrames <= 0) {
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
    if (isMe) return;
    ++targetY;
    if (targetY > 10) {
        if (TileMap::IsGround(x, y)) {
            frame = 0;
        } else {
            y += 5;
        }
    }
    if (targetY > 50) walkTarget = nullptr;
}

void Character::UpdateFlying() {
    CharacterMotion &m = *motion;
    CheckMountCall();
    if (!isMe && walkTarget && std::abs(walkTarget->x - x) <= m.nearX &&
        std::abs(walkTarget->y - y) < m.nearY)
        return GoIdle(*this);  // its walk takes it the last bit
    if (IsUnderCeiling(*this) || y <= 0) {
        y = std::max(y, HeadHeight());
        vx = targetX = 0;
        frame = riseFrame;
        state = Falling;
        walkTarget = nullptr;
        return;
    }
    if (++stateFrame > 8) {
        stateFrame = 0;
        if (!isMe) vx = vy = 0;
    }
    frame = flyFrame;
    if (isMe && std::abs(vx) <= 4) {
        if (walkTarget) {
            const int dx = std::abs(walkTarget->x - x), dy = std::abs(walkTarget->y - y);
            const bool isFlat = dy * 10 < dx || (dy > 32 && dx > 48 && dy < dx);
            frame = isFlat ? flyFrame : riseFrame;
        } else {
            vy = std::clamp(vy, 0, 16);
            frame = riseFrame;
        }
    }
    const int factor = !isMe && form == 1 ? 2 : 1, before = y;
    if (!isMe) {
        if (std::abs(vx) <= 1) vx = factor * direction * 2;
        if (vy != 0) frame = riseFrame;
        if (std::abs(vx) <= 2 && ++targetX > 32) {
            vx = vy = targetX = 0;
            state = Falling;
        }
    }
    if (StopAtWall(*this) && vy == 0) walkTarget = nullptr;
    x += factor * vx;
    y += factor * vy;
    if (const int top = HighestFor(*this, before); isMe && y < top) {
        y = top;
        vy = 0;
        walkTarget = nullptr;
    }

    if (!looks->mount.isMounted && y == before) Hover();
    if (!isMe) return;
    vx = Toward(vx, 0);
    if (vx == 0 && vy == 0) {
        state = Falling;
        StartBobIfHighAboveGround();
        ReportMove();
    }
    if (TileMap::IsGround(x, y + 20) || TileMap::IsGround(x, y + 40)) {
        if (vy == 0) m.bobFrames = 0;
        m.landingRowY = vx = vy = stateFrame = targetX = 0;
        state = Falling;
        PlayGroundDust(RisingDust);
    }
    if (std::abs(x - lastSentX) > 96 || std::abs(y - lastSentY) >= 25) ReportMove();
}

// Hangs in the air, a little up and down.
void Character::Hover() {
    constexpr int reversal = 10, longStill = 20;
    CharacterMotion &m = *motion;
    ++m.stillFrames;
    m.flyBobOffset += m.bobUp ? -1 : 1;
    if (++m.bobCounter >= reversal) {
        m.bobCounter = 0;
        m.bobUp = !m.bobUp;
    }
    if (m.stillFrames <= longStill) return;
    m.bobFrames = 10;
    const bool isRight = direction == 1;
    if (GameTime::Every(3))
        TargetEffect::AddEffectAt(111, isRight ? x - 17 : x + 27, y + m.flyBobOffset + 13, 1,
                                  isRight ? 0 : 2);
}

void Character::StartBobIfHighAboveGround() {
    constexpr int high = 150;
    for (int below = 0; below < high && y + below < TileMap::pixelHeight; below += tile)
        if (TileMap::IsGround(x, y + below)) return;
    motion->bobFrames = 40;
}

void Character::UpdateDead() {
    stateFrame = (stateFrame + 1) % 31;
    frame = stateFrame % 15 >= 5 ? 1 : 0;
}

void Character::UpdateServerMove() {
    Pointer::Clear();
    walkTarget = nullptr;
    if (!GlideToTarget()) return;
    targetY = 0;
    state = Standing;
    isEnteringGateway = false;
    if (isMe) ReportMove();
}
