/*
 * Turns the server's orders into movement, attacks and pictures for a large monster. MoveTo and
 * Attack set a goal and a state; each Update then advances that state by one step and picks the
 * pose from its table, and Paint draws the result. Until a full set of tables has been fetched,
 * every table holds the constructor's simple frames.
 */
#include "actors/BigMonster.h"

#include <algorithm>
#include <cstdlib>

#include "actors/Character.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameUtil.h"
#include "gfx/GraphicsContext.h"
#include "net/RequestService.h"
#include "world/Background.h"
#include "world/TileMap.h"

// Until its own frames are known it breathes.
BigMonster::BigMonster(const Record &record)
    : Boss(record), bigFrameSets(TableCount, {0, 0, 0, 0, 1, 1, 1, 1}) {
    LoadFrameTemplate();
}

// ---- What the server orders.

void BigMonster::MoveTo(int newX, int newY) {
    constexpr int sideways = -1, farthestWalk = 100;
    // The distance is measured to the old goal, so it tells how far the monster lags: at x 50 with
    // an old goal of 180 on the same height it is 130 behind, and is put at the new place at once.
    // A sideways order skips this and keeps targetY.
    if (newY == sideways) {
        targetX = newX;
    } else if (GameUtil::Distance(x, y, targetX, targetY) > farthestWalk) {
        // So far behind its last goal, it doesn't walk to the next.
        x = targetX = newX;
        y = targetY = newY;
        return Obey(Standing);
    } else {
        targetX = newX;
        targetY = newY;
    }
    Obey(Moving);
}

void BigMonster::Attack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind,
                        int direction) {
    Aim(targets, damages, kind);
    dir = direction;
    EaseToTarget();
}

// ---- A step.

// They come with the pictures, but packaged pictures come without.
void BigMonster::FetchBigFrameSets() {
    const auto &sets = frameTableMap.Get(templateId);
    // HitEffectTable is index 16, so a list with fewer than 17 tables isn't taken over: the old
    // tables stay and the next step looks again.
    if (sets.Size() >= TableCount) {
        bigFrameSets = sets;
        frameSetsPending = false;
    } else if (awaitedFrameSets.MustAsk(templateId)) {
        RequestService::SendRequestMonsterTemplate(templateId);
    }
}

void BigMonster::Update() {
    // Width 0 means that the frames weren't there yet, so loading is tried again at each step.
    if (width == 0) LoadFrameTemplate();
    if (!GetTemplate() || !GetTemplate()->frameData || pinned) return;
    if (frameSetsPending) FetchBigFrameSets();
    FindShadow();
    if (state != Gone && state != Hurt) UpdateConditions();
    switch (state) {
        case Gone: return;
        case DyingState: {
            const Array<int> &table = bigFrameSets[SettleTable];
            // The index stops at the last entry instead of starting over, so the final pose stays.
            frameIndex = std::min(frameIndex + 1, table.Size() - 1);
            pose = table[frameIndex];
            return EaseToTarget();
        }
        case Standing: StepFrames(bigFrameSets[StandTable]); return EaseToTarget();
        case Attacking: return UpdateAttack();
        case Moving: return UpdateWalk();
        case Falling: return UpdateFall();
        case Hurt: return Monster::Update();
    }
}

void BigMonster::UpdateWalk() {
    const Ref<MonsterTemplate> kind = GetTemplate();
    hurtTicks = 0;
    StepFrames(bigFrameSets[MoveTable]);
    // At least one pixel, so that a kind with speed 0 still arrives, and never past the goal: with
    // speed 4, a way of 10 is walked as 4, 4 and 2.
    const int step = std::min(std::abs(x - targetX), std::max(1, kind->speed));
    if (x != targetX) dir = x < targetX ? 1 : -1;
    x += dir * step;
    y = targetY;
    if (std::abs(x - targetX) > 1) return;
    x = targetX;
    state = Standing;
}

void BigMonster::UpdateAttack() {
    const Array<int> &table = bigFrameSets[attackKind + 1];
    // Tested before the step: in a table of 8, seven calls show entries 1 to 7, and the eighth
    // sets Standing and wraps to 0. A hit step of 0, also used when the kind has no entry,
    // therefore strikes as the attack ends.
    if (frameIndex >= table.Size() - 1) state = Standing;
    StepFrames(table);
    const auto ofKind = [this](int set) {
        const Array<int> &entries = bigFrameSets[set];
        return entries.Has(attackKind - 1) ? entries[attackKind - 1] : 0;
    };
    if (frameIndex == ofKind(HitStepTable)) HitTargets(ofKind(HitEffectTable));
}

// ---- Its picture.

void BigMonster::FindShadow() {
    constexpr int deepest = 30;
    bigShadowX = x;
    bigShadowY = TileMap::GroundBelow(x, y, deepest);
}

// Where it is painted: a broad foot doesn't reach into a wall.
int BigMonster::BesideLedge() const {
    constexpr int foot = 33;
    const int ledge = TileMap::SnapToTile(x + foot);
    // If x is 220 and the tile at 253 begins at 240, it is painted at 207, so that its foot ends
    // at the wall. Only the picture moves; x stays.
    return TileMap::TestTileFlag(x + foot, y, TileMap::WallOnLeft) && x < ledge ? std::min(x, ledge - foot)
                                                                                : x;
}

void BigMonster::Paint(GraphicsContext &g) const {
    constexpr int shadowLift = 5;
    const Ref<MonsterTemplate> kind = GetTemplate();
    if (kind) PaintBoss(g, kind->frameData, BesideLedge(), bigShadowX, bigShadowY, shadowLift);
}
