// How the player moves, state by state, and when the server hears of it.

#include <algorithm>
#include <cstdlib>

#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/Player.h"
#include "actors/TargetPoint.h"
#include "core/GameTime.h"
#include "ui/ClientOptions.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

constexpr int tile = TileMap::tileSize;
constexpr int riseFrame = 7, flyFrame = 8;

// Takes one off the speed on the side of its sign, so 3 becomes 2, -3 becomes -2, and 0 stays. It
// can't overshoot, which the tests for vx == 0 rely on.
void SlowDown(int &speed) {
    speed -= (speed > 0) - (speed < 0);
}

// The player stays in view, unless they stood up there already.
int HighestFrom(int y) {
    // A player at y 100 may rise to 32. One who begins at 20 is above that already and may go up
    // to 0.
    constexpr int body = 32;
    return y >= body ? body : 0;
}

}  // namespace

void Player::UpdateState() {
    state == ServerMove ? UpdateServerMove() : Character::UpdateState();
}

// However the player came to stand there, the server knows.
void Player::UpdateStanding() {
    Stand();
    ReportMove();
    if (TileMap::mapId == TileMap::ApprenticeMap) LeadCompanion();
}

// On one map somebody follows the player, now to this side and now to that.
void Player::LeadCompanion() {
    constexpr int distance = 45, near = 10;
    const Ref<Character> companion = World::characters.ElementAt(0);
    if (!companion || companion->state == Running) return;
    CharacterMotion &theirs = *companion->motion;
    const int there = x + (theirs.petSide ? distance : -distance);
    companion->MoveTo(there, y, 0);
    // With petSide set and the player at x 200, the companion is sent to 245, and the side changes
    // once it stands between 236 and 254.
    if (std::abs(companion->x - there) < near) theirs.petSide = !theirs.petSide;
    if (GameTime::Every(100)) companion->ShowChatBubble("Cắc cùm cum");
}

void Player::UpdateRunning() {
    Run(vx);
    if (IsWallAhead(y - wallTestHeight)) {
        vx = 0;
        // The front edge is put on the border of the wall's tile, so the player touches the wall
        // without standing in it.
        x = direction == 1 ? TileMap::SnapToTile(x + halfWidth) - halfWidth
                           : TileMap::SnapToTile(x - halfWidth - 1) + tile + halfWidth;
    }
    SlowDown(vx);
    if (vx == 0) state = Standing;
    // Tested after the stop above, so that running off an edge ends in Falling even when the speed
    // has just run out.
    if (IsInAir()) {
        ReportMove();
        frame = riseFrame;
        motion->bobFrames = 0;
        state = Falling;
        vx = direction * 3;
        targetX = 0;
    }
    RaiseDust();
}

void Player::UpdateJumping() {
    Rise(HighestFrom(y));
    if (vy == 0) StartFlying();
    if (WalksIntoGateway()) return EnterGatewayZone();
    if (BumpAgainstCeiling()) Keys::ClearHeld();
    frame = riseFrame;
}

void Player::StartFlying() {
    state = Flying;
    targetX = vy = stateFrame = 0;
    motion->landingRowY = y;
    vx = direction * 4;
    const bool stands = y % tile == 0 && !IsInAir();
    // In the air the height becomes the middle of the tile row. Whoever stands on ground keeps
    // their exact y.
    if (!stands) y = TileMap::SnapToTile(y) + tile / 2;
    if (std::abs(x - lastSentX) > 96 || std::abs(y - lastSentY) > 24) ReportMove();
}

void Player::UpdateFalling() {
    if (!MayFall()) return;
    // Already on the ground: this landing makes no sound, unlike the one at the end of a real fall
    // below.
    if (y % tile == 0 && !IsInAir()) {
        motion->bobFrames = 0;
        return Land();
    }
    if (Bobs()) return;
    if (Fall()) {
        Land();
        ClientOptions::Instance()->PlayLanding();
    }
    targetY = 0;
}

void Player::Land() {
    motion->landingRowY = vx = vy = stateFrame = targetX = targetY = 0;
    state = Standing;
    ReportMove();
}

void Player::UpdateFlying() {
    CharacterMotion &m = *motion;
    CheckMountCall();
    if (FallsFromSky()) return;
    if (++stateFrame > 8) stateFrame = 0;
    frame = flyFrame;
    if (std::abs(vx) <= 4) {
        if (walkTarget) {
            const int dx = std::abs(walkTarget->x - x), dy = std::abs(walkTarget->y - y);
            // Flat is 200 across and 10 down (100 < 200), or 60 across and 40 down. 40 across and
            // 30 down is neither and takes the rising frame.
            const bool isFlat = dy * 10 < dx || (dy > 32 && dx > 48 && dy < dx);
            frame = isFlat ? flyFrame : riseFrame;
        } else {
            vy = std::clamp(vy, 0, 16);
            frame = riseFrame;
        }
    }
    // The limit depends on the height before this step. Taken from the new y, it would drop to 0
    // as soon as the player passed 32.
    const int before = y;
    if (StopAtWall() && vy == 0) walkTarget = nullptr;
    x += vx;
    y += vy;
    if (const int top = HighestFrom(before); y < top) {
        y = top;
        vy = 0;
        walkTarget = nullptr;
    }
    if (!looks->mount.isMounted && y == before) Hover();

    SlowDown(vx);
    if (vx == 0 && vy == 0) {
        state = Falling;
        StartBobIfHighAboveGround();
        ReportMove();
    }
    // Ground 20 or 40 pixels below the feet ends the flight, and UpdateFalling does the rest. vy
    // must be read before it is cleared, as only level flight cancels the bobbing.
    if (TileMap::IsGround(x, y + 20) || TileMap::IsGround(x, y + 40)) {
        if (vy == 0) m.bobFrames = 0;
        m.landingRowY = vx = vy = stateFrame = targetX = 0;
        state = Falling;
        PlayGroundDust(RisingDust);
    }
    if (std::abs(x - lastSentX) > 96 || std::abs(y - lastSentY) >= 25) ReportMove();
}

void Player::StartBobIfHighAboveGround() {
    constexpr int high = 150;
    // Looks down in tile steps, less than 150 pixels far and no further than the map's lower edge.
    for (int below = 0; below < high && y + below < TileMap::pixelHeight; below += tile)
        if (TileMap::IsGround(x, y + below)) return;
    motion->bobFrames = 40;
}

void Player::UpdateServerMove() {
    Pointer::Clear();
    walkTarget = nullptr;
    // RelocateTo has set the target. Until it is reached, each step drops taps and the walk target
    // again, and Place comes only at the end.
    if (!GlideToTarget()) return;
    Place(x, y);
    isEnteringGateway = false;
}
