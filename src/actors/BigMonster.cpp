#include "actors/BigMonster.h"

#include <algorithm>
#include <cstdlib>

#include "actors/Character.h"
#include "actors/effects/EffectTemplate.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameUtil.h"
#include "gfx/GraphicsContext.h"
#include "net/handler/MessageHandler.h"
#include "world/Background.h"
#include "world/TileMap.h"

BigMonster::BigMonster(int id, int x, int y, int templateId, double hp, double maxHp, int level) {
    constexpr int aside = 20;
    this->id = id;
    this->templateId = templateId;
    this->level = level;
    this->hp = hp;
    this->maxHp = maxHp;
    this->x = homeX = targetX = x + aside;
    this->y = homeY = targetY = y;
    LoadFrameTemplate();
    UpdateHpBar();
    state = Standing;
}

// ---- What the server orders.

void BigMonster::MoveTo(int newX, int newY) {
    constexpr int sideways = -1, farthestWalk = 100;
    if (newY == sideways) {
        targetX = newX;
    } else if (GameUtil::Distance(x, y, targetX, targetY) > farthestWalk) {
        x = targetX = newX;
        y = targetY = newY;
        state = Standing;
        return;
    } else {
        targetX = newX;
        targetY = newY;
    }
    state = Moving;
}

void BigMonster::Attack(const Array<Ref<Character>> &targets, const Array<int> &damages, int kind,
                        int direction) {
    attackTargets.assign(targets.begin(), targets.end());
    attackDamages = damages;
    attackKind = kind;
    dir = direction;
    state = Attacking;
    bigFrameStep = 0;
    EaseToTarget();
}

// ---- A step.

void BigMonster::LoadBigFrameSets() {
    const Ref<MonsterTemplate> kind = GetTemplate();
    if (!kind || !kind->frameData || !kind->frameData->image) return;
    const auto &sets = MessageHandler::frameTableMap.Get(templateId);
    if (sets.Size() < TableCount) return;
    bigFrameSets = sets;
    TakeSize();
}

void BigMonster::Update() {
    if (bigFrameSets.empty()) LoadBigFrameSets();
    if (bigFrameSets.empty() || pinned) return;
    FindShadow();
    switch (state) {
        case Gone: return;
        case DyingState: {
            const Array<int> &table = bigFrameSets[SettleTable];
            bigFrameStep = std::min(bigFrameStep + 1, table.Size() - 1);
            bigFrame = table[bigFrameStep];
            return EaseToTarget();
        }
        case Standing: StepFrames(bigFrameSets[StandTable]); return EaseToTarget();
        case Attacking: return UpdateAttack();
        case Moving: return UpdateWalk();
        case Falling: return UpdateFall();
        case Hurt: return Monster::Update();
    }
}

void BigMonster::StepFrames(const Array<int> &table) {
    if (!table.Has(++bigFrameStep)) bigFrameStep = 0;
    bigFrame = table[bigFrameStep];
}

void BigMonster::EaseToTarget() {
    x += (targetX - x) / 4;
    y += (targetY - y) / 4;
}

void BigMonster::UpdateWalk() {
    const Ref<MonsterTemplate> kind = GetTemplate();
    hurtTicks = 0;
    StepFrames(bigFrameSets[MoveTable]);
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
    if (bigFrameStep >= table.Size() - 1) state = Standing;
    StepFrames(table);
    if (bigFrameStep != bigFrameSets[HitStepTable][attackKind - 1]) return;
    for (int i = 0; i < attackTargets.Size(); ++i) {
        const Ref<Character> target = attackTargets[i].Lock();
        if (!target) continue;
        target->TakeDamage(attackDamages.Has(i) ? attackDamages[i] : 0, 0, false, false);
        TargetEffect::StartAt(bigFrameSets[HitEffectTable][attackKind - 1], target->x, target->y, 1);
    }
}

// ---- Its picture.

void BigMonster::FindShadow() {
    constexpr int deepest = 30;
    bigShadowX = x;
    bigShadowY = y;
    auto isGround = [this] { return TileMap::TestTileFlag(bigShadowX, bigShadowY, TileMap::Ground); };
    if (isGround()) return;
    for (int i = 0; i < deepest && !isGround(); ++i) bigShadowY += TileMap::tileSize;
    bigShadowY = TileMap::SnapToTile(bigShadowY);
}

// Where it is painted: a broad foot doesn't reach into a wall.
int BigMonster::BesideLedge() const {
    constexpr int foot = 33;
    const int ledge = TileMap::SnapToTile(x + foot);
    return TileMap::TestTileFlag(x + foot, y, TileMap::WallOnLeft) && x < ledge ? std::min(x, ledge - foot)
                                                                                : x;
}

void BigMonster::Paint(GraphicsContext &g) {
    constexpr int shadowLift = 5;
    const Ref<MonsterTemplate> kind = GetTemplate();
    if (hidden || state == Gone || !kind || !kind->frameData) return;
    if (pinned) return PaintBody(g, kind->frameData, bigFrame, pinnedX, pinnedY, 0);
    TileMap::PaintShadow(g, bigShadowImage, bigShadowX, bigShadowY - shadowLift);
    g.Translate(0, Background::actorYOffset);
    PaintBody(g, kind->frameData, bigFrame, bodyIconShown ? x : BesideLedge(), y, bodyIconLift);
    g.Translate(0, -Background::actorYOffset);
    PaintHpBar(g, 2);
}
