/*
 * Runs the monsters of a map: finds their pictures, moves them round their home, plays attacks,
 * hurt and death, and paints body and HP bar. Update deals with conditions first and then calls
 * one handler for the current state, which moves on by changing that state. The handlers share
 * three state variables and give them different meanings, so Enter clears them. Pictures may
 * arrive after the monster was made; until then IsActive keeps the handlers from running. A blow
 * is announced to a character first and lands later, from the attack step.
 */
#include "actors/Monster.h"

#include <algorithm>
#include <cstdlib>
#include <string>

#include "actors/BigMonster.h"
#include "actors/Blow.h"
#include "actors/CharacterAttack.h"
#include "actors/EffectBossA.h"
#include "actors/EffectBossB.h"
#include "actors/EffectMonster.h"
#include "actors/Player.h"
#include "actors/SmallImageCache.h"
#include "actors/effects/ActorEffect.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/EffectTemplate.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "core/Guard.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "net/RequestService.h"
#include "ui/ClientOptions.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// Equal positions give -1, so the result is a usable direction in every case.
int Towards(int from, int to) {
    return from < to ? 1 : -1;
}

}  // namespace

// ---- What it is drawn with. Pictures of monsters come in four arrangements, by the number of the template;
// newer ones bring theirs along.

struct Monster::Poses {
    FrameTables tables;
    int hurtFrames[2];  // taken in turn; the second ends it
    // With hurtIsAttack the hurt picture comes from the attack table. With leavesPatrolToStrike a
    // monster beyond its patrol range strikes at once instead of finishing its approach.
    bool hurtIsAttack = false, leavesPatrolToStrike = true;

    static const Poses &Of(int templateId);
};

const Monster::Poses &Monster::Poses::Of(int templateId) {
    static const Array<int> breath{0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2},
        stand{0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1}, blow{3, 3, 3, 3, 4, 4, 4, 4, 5, 5, 5, 5};
    static const Poses plant{{breath, breath, breath, blow, blow, {0}}, {3, 4}, true};
    static const Poses late{{stand,
                             {1, 1, 1, 1, 2, 2, 2, 2, 1, 1, 1, 1, 3, 3, 3, 3},
                             {1, 1, 2, 2, 1, 1, 3, 3},
                             {4, 4, 4, 5, 5, 5, 6, 6, 6, 6, 6},
                             {7, 7, 7, 8, 8, 8, 9, 9, 9, 9, 9},
                             {0}},
                            {10, 11},
                            false,
                            false};
    static const Poses large{{stand,
                              {2, 2, 3, 3, 2, 2, 4, 4, 2, 2, 3, 3, 2, 2, 4, 4},
                              {2, 2, 3, 3, 2, 2, 4, 4},
                              {5, 6, 7, 8, 9, 10, 11, 12},
                              {5, 12, 13, 14},
                              {0}},
                             {1, 15}};
    static const Poses usual{{stand,
                              {1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 2, 2, 2},
                              {1, 1, 2, 2, 3, 3, 2},
                              {4, 5, 6},
                              {7, 8, 9},
                              {0}},
                             {10, 11}};
    // Must come before the test for 73 and above, which would take 76 as well.
    if (templateId == 76) return plant;
    if (templateId >= 73) return late;
    if ((templateId >= 58 && templateId <= 65) || templateId == 67 || templateId == 68) return large;
    return usual;
}

// Kind 2 has six tables of its own, which come with the pictures.
void Monster::FetchFrameSets() {
    constexpr int ownTables = 2;
    const Ref<MonsterTemplate> kind = GetTemplate();
    // Called on every update until the tables are there. Fewer than six leave the flag set, and
    // the default tables stay in use meanwhile.
    if (!frameSetsPending || !kind || !kind->frameData || kind->frameData->kind != ownTables) return;
    const auto &sets = frameTableMap.Get(templateId);
    if (sets.Size() < 6) return;
    frames = {sets[0], sets[1], sets[2], sets[3], sets[4], sets[5]};
    hasOwnFrames = true;
    frameSetsPending = false;
}

// Wraps at the start of a call, not at its end: after the last entry frameStep equals the table's
// size, and UpdateAttack reads that as finished. The table needs at least one entry.
void Monster::NextFrame(const Array<int> &table) {
    if (!table.Has(frameStep)) frameStep = 0;
    frame = table[frameStep++];
}

// Own or attack tables run with the global step count and ignore isSecond; the others choose one
// of two fixed pictures.
int Monster::HurtFrame(bool isSecond) const {
    const Poses &poses = Poses::Of(templateId);
    const Array<int> &table = hasOwnFrames ? frames.hurt : frames.attack;
    return hasOwnFrames || poses.hurtIsAttack ? table[GameTime::stepCount % table.Size()]
                                              : poses.hurtFrames[isSecond];
}

Ref<MonsterTemplate> Monster::GetTemplate() const {
    return templates.Has(templateId) ? templates[templateId] : nullptr;
}

// Frees pictures once ten or more templates hold one, and then just those that no monster on the
// map uses. LoadFrameTemplateOf can fetch them again.
void Monster::DropFrameTemplates() {
    constexpr int most = 10;
    if (std::ranges::count_if(templates, [](const auto &kind) { return !!kind->frameData; }) < most) return;
    const auto isHere = [](const auto &kind) {
        return std::ranges::any_of(
            World::monsters, [&](const auto &monster) { return monster->templateId == kind->templateId; });
    };
    for (const Ref<MonsterTemplate> &kind : templates)
        if (!isHere(kind)) kind->frameData = nullptr;
}

void Monster::LoadFrameTemplateOf(int templateId) {
    if (!templates.Has(templateId)) return;
    Ref<EffectTemplate> &frameData = templates[templateId]->frameData;
    // An id already awaited was not found in the package, so the search is not repeated while the
    // server's answer is due.
    if (!frameData && !awaitedTemplates.Has(templateId)) {
        const std::string folder = "/Mob/" + std::to_string(templateId);
        frameData = EffectTemplate::FindPackaged(folder, folder, 0);
    }
    if (!frameData && awaitedTemplates.MustAsk(templateId))
        RequestService::SendRequestMonsterTemplate(templateId);
}

void Monster::ReceiveFrameTemplate(int templateId, const Ref<EffectTemplate> &frameData) {
    // Data without an image is dropped before the id leaves the awaited ones, so it still counts
    // as awaited.
    if (!templates.Has(templateId) || !frameData->image) return;
    awaitedTemplates.Remove(templateId);
    templates[templateId]->frameData = frameData;
    // Monsters made before the picture came have no size from it yet.
    for (const Ref<Monster> &monster : World::monsters)
        if (monster->templateId == templateId) monster->TakeSize();
}

void Monster::LoadFrameTemplate() {
    LoadFrameTemplateOf(templateId);
    TakeSize();
}

void Monster::TakeSize() {
    const Ref<MonsterTemplate> kind = GetTemplate();
    if (!kind || !kind->frameData) return;
    width = kind->frameData->width;
    height = kind->frameData->height;
}

void Monster::LoadImages() {
    const auto load = PackagedImages::LoadMain;
    hpFrameImage = load("myTexture2dmobHP");
    barFrameImage = load("tm-xam");
    highBarImage = load("tm-xanh");
    middleBarImage = load("tm-vang");
    lowBarImage = load("tm-do");
    bigShadowImage = load("shadowBig");
}

// ---- Life.

Monster::Monster() : frames(Poses::Of(0).tables) {}

Monster::Monster(const Record &record)
    : id(record.id),
      templateId(record.templateId),
      level(record.level),
      hp(record.hp),
      maxHp(record.maxHp),
      x(record.x),
      y(record.y),
      homeX(record.x),
      homeY(record.y),
      state(record.state),
      statusFlags(record.statusFlags),
      bossLevel(record.bossLevel),
      shadowX(record.x),
      shadowY(record.y),
      frames(Poses::Of(record.templateId).tables) {
    LoadFrameTemplate();
    UpdateHpBar();
    // The pale part of the bar starts level with the coloured one, so a wounded newcomer shows no
    // drop.
    hpShownPercent = hpPercent;
}

void Monster::WakeUp() {
    constexpr int hold = 50;
    if (state != Moving) return;
    Enter(Standing);
    standHoldTicks = hold;
}

// The variables depend on the state. While dying they are vertical speed, sideways push and blink
// countdown; in an attack, phase, steps taken and whether the target is far; standing, resting and
// falling count in the first. Code that sets the state directly keeps the old values.
void Monster::Enter(State next) {
    state = next;
    stateVar1 = stateVar2 = stateVar3 = 0;
}

void Monster::SetBodyIcon(int icon) {
    bodyIconShown = true;
    bodyIconId = icon;
}

void Monster::ClearBodyIcon() {
    bodyIconShown = false;
}

// The state handlers dereference the template without a test of their own and rely on this one in
// Update.
bool Monster::IsActive() const {
    const Ref<MonsterTemplate> kind = GetTemplate();
    return state != Gone && kind && kind->frameData && kind->frameData->image;
}

template <class Kind>
static Ref<Kind> FindFirst() {
    for (const Ref<Monster> &monster : World::monsters)
        if (const auto found = monster.As<Kind>()) return found;
    return nullptr;
}

Ref<EffectBossA> Monster::FindEffectBossA() {
    return FindFirst<EffectBossA>();
}

Ref<EffectBossB> Monster::FindEffectBossB() {
    return FindFirst<EffectBossB>();
}

Ref<EffectMonster> Monster::FindEffectMonster() {
    return FindFirst<EffectMonster>();
}

Ref<BigMonster> Monster::GetBigMonsterAt(int index) {
    return World::monsters.ElementAt(index).As<BigMonster>();
}

// ---- A step.

void Monster::Update() {
    if (pinned) return;
    FetchFrameSets();
    if (width == 0) LoadFrameTemplate();
    // Comes before the test for activity, so a timed stun runs down even while there is no
    // picture.
    UpdateEffects();
    if (!IsActive()) return;
    if (shadowShown) UpdateShadowPoint();
    if (bossLevel >= 1) UpdateBossAura();
    // Being held stops standing, attacking, resting and moving. Dying, falling and hurt go on
    // regardless.
    const bool isHeld = IsImmobilised();
    switch (state) {
        case DyingState: return UpdateDying();
        case Standing:
            if (!isHeld) UpdateStand();
            return;
        case Attacking:
            if (!isHeld) UpdateAttack();
            return;
        case Resting:
            if (!isHeld) UpdateRest();
            return;
        case Moving:
            if (!isHeld) {
                hurtTicks = 0;
                Guarded("monster", [this] { UpdateMove(); });
            } else if (timedStun) {
                Bob();
            }
            return;
        case Falling: return UpdateFall();
        case Hurt: return UpdateHurt();
    }
}

void Monster::UpdateEffects() {
    UpdateConditions();
    ShootAtChargers();
    if (!timedStun) return;
    // Of 20 steps, 6 show one hurt picture and 14 the other. Tables whose first hurt picture is 1
    // take that one for the longer part; the usual ones show 10 for 6 steps and 11 for 14.
    const bool isShort = GameTime::stepCount % 20 < 6;
    frame = HurtFrame(Poses::Of(templateId).hurtFrames[0] == 1 ? isShort : !isShort);
}

void Monster::UpdateConditions() {
    constexpr int second = 1000, foot = 24, person = 32;
    // A monster 50 high gives y - 18, which is 32 below its top, the height of a person.
    const int overHead = y + person - height;  // the stars and the sleep are drawn for people
    if (skillEffect40Active && GameTime::Every(5)) TargetEffect::StartAt(113, x, overHead, 1);
    if (skillEffect41Active && GameTime::Every(10)) EffectList::Play(41, x, overHead, 3);
    if (holdEffectId != 0 && GameTime::Every(5)) EffectList::Play(holdEffectId, x, y + foot, 3, 5);
    if (!timedStun) return;
    if (GameTime::Every(5)) TargetEffect::StartAt(113, x, overHead, 1);
    if (GameTime::now - timedStunLastTick >= second) {
        timedStunLastTick = GameTime::now;
        // Ends on the decrement that falls below 0, so a count of 3 takes four of them.
        if (--timedStunSeconds < 0) {
            timedStun = false;
            timedStunSeconds = 0;
        }
    }
}

// Whoever gathers all energy for a skill takes it from the monsters too.
void Monster::ShootAtChargers() {
    constexpr int chargePose = 32, longest = 10000;
    // The interval depends on the id, so monsters do not all shoot together: id 3 shoots every 21
    // steps, id 10 every 35. Large ids are capped at 10000 steps.
    if (ClientOptions::LowGraphics() || state < Standing ||
        !GameTime::Every(std::clamp(2 * (id % longest) + 15, 15, longest)))
        return;
    auto shoot = [this](const Ref<Character> &c) {
        if (!c->attack->isChargingModeA || c->frame != chargePose || c->race != 0) return;
        ActorEffect::StartEnergy(x + dir * width, y, MakeMark(c->x, c->y - c->HeadHeight()), c);
    };
    for (const Ref<Character> &character : World::characters) shoot(character);
    shoot(Player::Me());
}

// Effects fly towards a character, so a bare point is wrapped in one that is on no list.
Ref<Character> Monster::MakeMark(int markX, int markY) {
    constexpr int markId = -100;
    const auto mark = Make<Character>();
    mark->charId = markId;
    mark->x = markX;
    mark->y = markY;
    return mark;
}

void Monster::UpdateBossAura() {
    struct Aura {
        int effect, steps;
    };
    static constexpr Table<Aura, 3> auras{{{{114, 25}, {132, 4}, {131, 7}}}};
    // Kinds outside the table have no aura; kind 0 starts effect 114 every 25 steps.
    if (auras.Has(bossAuraKind) && GameTime::Every(auras[bossAuraKind].steps))
        TargetEffect::StartOnMonster(auras[bossAuraKind].effect, this, 1);
}

void Monster::Bob() {
    constexpr int turn = 10;
    const Ref<MonsterTemplate> kind = GetTemplate();
    if (!kind || kind->moveKind != MonsterTemplate::Flies) return;
    // Ten steps one way and ten back change just the offset used in painting, so y is untouched
    // when the stun ends.
    bobOffset += bobUp ? -1 : 1;
    if (++bobCounter < turn) return;
    bobCounter = 0;
    bobUp = !bobUp;
}

void Monster::StartDying() {
    hp = 0;
    isDead = true;
    fallTime = GameTime::now;
    Fall(-dir, -3);
}

// The server brings it back to its home; nothing that bound it before its death does so any more.
void Monster::Return(double newHp) {
    SetFree();
    x = homeX;
    y = homeY;
    state = Moving;
    isDead = false;
    hp = maxHp = newHp;
    UpdateHpBar();
}

void Monster::SetFree() {
    timedStun = skillEffect40Active = skillEffect41Active = pinned = false;
    ReleaseHold();
    ClearBodyIcon();
    statusFlags = {};
}

void Monster::Fall(int push, int lift) {
    SetFree();
    // Enter clears the state variables, so speed and push have to be set after it.
    Enter(DyingState);
    stateVar1 = lift;
    stateVar2 = push;
}

// Falls over, bounces once, blinks and is gone until the server brings it back.
void Monster::UpdateDying() {
    constexpr int hardFall = 5, bounce = -4, blinks = 15;
    y += stateVar1;
    if (GameTime::Every(2)) {
        // The push wears down by 1 every second step but stops at 1: a push of 8 moves it 7, 6, 5
        // and so on, then 1 each time until it is gone.
        if (std::abs(stateVar2) >= 2) stateVar2 -= stateVar2 > 0 ? 1 : -1;
        x += stateVar2;
    }
    frame = HurtFrame(true);
    if (std::exchange(deathFallDone, false)) {
        // Keeps the monster alive to the end of this block, should RemovePet let go of the last
        // other reference.
        const Ref<Monster> self(this);
        if (ownedByPlayer) World::RemovePet(id);
        Enter(Gone);
        x = y = hurtTicks = 0;
        if (const Ref<MonsterTemplate> kind = GetTemplate()) hp = kind->hp;
        return;
    }
    if (TileMap::IsGround(x, y)) {
        // A fall at 5 or faster comes back up at 4; a slower one is mirrored, so 3 becomes -3.
        stateVar1 = stateVar1 >= hardFall ? bounce : -stateVar1;
        // The first contact starts 15 steps of blinking, which then count down in the air as well.
        // Reaching 0 sets the flag, and the next update removes the monster.
        if (stateVar3 == 0) {
            stateVar3 = blinks;
            return;
        }
    } else {
        ++stateVar1;
    }
    if (stateVar3 > 0 && --stateVar3 == 0) deathFallDone = true;
    // Where there is no ground it would fall for ever.
    if (stateVar3 == 0 && y > TileMap::pixelHeight) deathFallDone = true;
}

void Monster::UpdateStand() {
    constexpr int near = 80;
    const Ref<MonsterTemplate> kind = GetTemplate();
    const Ref<Character> character = targetCharacter.Lock();
    const Ref<Monster> monster = targetMonster.Lock();
    hurtTicks = 0;
    NextFrame(frames.stand);
    const bool flies = kind->moveKind >= MonsterTemplate::Flies;
    ++stateVar1;
    const bool isNear =
        (character && std::abs(character->x - x) <= near) || (monster && std::abs(monster->x - x) <= near);
    // The id spreads the departures: a walker with id 7 leaves on its 18th step, a flier after one
    // to three. A target within 80 keeps it standing.
    if (stateVar1 > (flies ? id % 3 : id % 10 + 10) && !isNear) state = Moving;
    if ((character || monster) && GameTime::Every(stateVar1 % 20 + 10))
        dir = Towards(x, character ? character->x : monster->x);
    // Comes last because it has to overrule the change to Moving made above.
    if (standHoldTicks > 0) {
        --standHoldTicks;
        state = Standing;
    }
}

void Monster::UpdateMove() {
    const MonsterTemplate &kind = *GetTemplate();
    const int tick = GameTime::stepCount;
    // A monster marked dead while it walks falls here, pushed the way its attacker faces, or
    // backwards if there is none.
    if (isDead) {
        const Ref<Character> attacker = lastAttacker.Lock();
        return Fall(8 * (attacker ? attacker->direction : -dir), -5);
    }
    // Flag 3 freezes place and picture; flags 1 and 4 stop the walk but let the standing frames
    // run.
    if (statusFlags[3]) return;
    if (statusFlags[1] || statusFlags[4]) return NextFrame(frames.stand);
    if (kind.moveKind == MonsterTemplate::StandsStill) {
        frame = Poses::Of(templateId).hurtIsAttack ? frames.stand[tick % frames.stand.Size()] : 0;
        return;
    }
    if (kind.moveKind >= MonsterTemplate::Flies) return Fly(kind);

    int step = kind.speed + id % 2;
    // Slow kinds get by on alternate steps: speed 2 moves 2 and 1 in turn, speed 1 moves 1 and 0.
    // The max keeps speed 0 from walking backwards.
    if (kind.speed <= 2) step = std::max(0, kind.speed - tick % 2);
    x += dir * step;
    TurnAtEdge(kind);
    const int playerX = Player::Me()->x;
    constexpr int near = 39, tooNear = 19, back = 10, hold = 20;
    // Near the player it turns to face them and stands for 20 steps. Within 19 it also backs off
    // by 10, so that it does not stand inside them.
    if (std::abs(x - playerX) <= near && std::abs(x - homeX) < kind.patrolRange) {
        dir = x <= playerX ? 1 : -1;
        if (std::abs(x - playerX) <= tooNear) x -= back * dir;
        state = Standing;
        standHoldTicks = hold;
    }
    constexpr int narrow = 30;
    NextFrame(width <= narrow ? frames.moveSmall : frames.move);
}

// Changes the direction alone. It may overshoot the range by a step and then walks back by itself.
bool Monster::TurnAtEdge(const MonsterTemplate &kind) {
    if (std::abs(x - homeX) <= kind.patrolRange) return false;
    dir = Towards(x, homeX);
    return true;
}

void Monster::Fly(const MonsterTemplate &kind) {
    constexpr int below = 24, above = 20;
    const int tick = GameTime::stepCount, step = kind.speed + id % 2;
    const bool lands = kind.moveKind == MonsterTemplate::FliesAndLands;
    x += dir * step;
    // Rises or sinks in 7 of 10 steps. The limits are 24 below home and 20 to 29 above it, and the
    // upper one shifts with the step count.
    if (tick % 10 > 2) y += flyDirY * (lands ? step + (tick + id) % 2 : step);
    if (TurnAtEdge(kind)) {
        state = Standing;
        stateVar1 = 0;
        standHoldTicks = tick % 20 + 20;
    }
    if (y > homeY + below) {
        flyDirY = -1;
    } else if (y < homeY - tick % 10 - above) {
        flyDirY = 1;
    }
    NextFrame(frames.move);
    if (!lands || !TileMap::IsGround(x, y)) return;
    // Touching the ground always turns it upwards. It settles there in just 4 of 10 steps, and the
    // upward direction then serves for leaving again.
    flyDirY = -1;
    if (tick % 10 < 6) return;
    y = TileMap::SnapToTile(y);
    stateVar1 = 0;
    state = Resting;
}

void Monster::UpdateRest() {
    if (++stateVar1 <= id % 5 + 40) return;
    y -= 2;
    stateVar1 = 0;
    state = Moving;
}

void Monster::UpdateFall() {
    // Gains speed as it falls: 1, 2 and 3 make 6 pixels in three steps. The height of its home is
    // the floor, whatever the ground there.
    y += ++stateVar1;
    if (y < homeY) return;
    y = homeY;
    stateVar1 = 0;
    state = Moving;
}

// ---- Fighting.

void Monster::BeginAttack(const MapActor &target) {
    Enter(Attacking);
    frameStep = 0;
    dir = Towards(x, target.GetX());
    // In reach means closer than twice its own size on both axes: for 30 by 40, under 60 across
    // and under 80 up or down. Anything else makes it a ranged attack.
    const bool inReach = std::abs(target.GetX() - x) < 2 * width && std::abs(target.GetY() - y) < 2 * height;
    stateVar3 = inReach ? 0 : 1;
}

// The blow lands without it when it has died meanwhile, and with the move that it makes already.
void Monster::AttackCharacter(const Ref<Character> &target, double damage, double mpDamage) {
    target->AwaitBlow({.striker = this, .damage = damage, .mpDamage = mpDamage, .showsInTraining = true});
    if (IsInactive() || (state == Attacking && stateVar1 == Aiming)) return;
    targetCharacter = target;
    targetMonster = nullptr;
    BeginAttack(*target);
}

void Monster::AttackMonster(const Ref<Monster> &target) {
    targetCharacter = nullptr;
    targetMonster = target;
    // An inactive monster gets no attack steps, so the blow must land at once.
    if (IsInactive()) return Strike();
    BeginAttack(*target);
    // In reach, it is put one of its own widths beside the target, on the side it came from.
    if (stateVar3 == 0) x = x < target->x ? target->x - width : target->x + width;
}

void Monster::Strike() {
    // The attack orders set one target and clear the other, so at most one is hit. A target that
    // is gone gets nothing.
    if (const Ref<Character> character = targetCharacter.Lock()) {
        character->LandBlow(this);
    } else if (const Ref<Monster> monster = targetMonster.Lock()) {
        monster->StartHurt();
    }
}

void Monster::UpdateAttack() {
    const MonsterTemplate &kind = *GetTemplate();
    const bool isFar = stateVar3 != 0;
    const Array<int> &table = isFar ? frames.rangedAttack : frames.attack;
    const Ref<Character> character = targetCharacter.Lock();
    // The guard lets the table play once; without it NextFrame would wrap and start the animation
    // over.
    if (frameStep < table.Size()) {
        NextFrame(table);
        if (!isFar && GameTime::Every(2) && Camera::SeesColumn(x))
            ClientOptions::Instance()->PlayActorSound(false);
    }
    constexpr int groundShaker = 88, shaker = 89, blowFrame = 5;
    const bool shakes = templateId == shaker || (templateId == groundShaker && isFar);
    if (shakes && frameStep == blowFrame && character && character->isMe) Camera::worldShakeFrames = 2;

    // After the blow the remaining frames still play. With three entries it strikes on the third
    // step and stands on the fourth; past the patrol range the strike comes sooner and the rest
    // follows.
    if (stateVar1 == Struck) {
        if (frameStep < table.Size()) return;
        Enter(Standing);
        frameStep = 0;
        return;
    }
    Ref<MapActor> target = character;
    if (!target) target = targetMonster.Lock();
    // Without a target it aims one pixel ahead, so the direction at the end stays as it is.
    const int aimX = target ? target->GetX() : x + dir, aimY = target ? target->GetY() : y;
    const bool isPastEdge =
        Poses::Of(templateId).leavesPatrolToStrike && std::abs(x - homeX) > kind.patrolRange;
    if (kind.moveKind >= MonsterTemplate::Flies && !statusFlags[1]) y += (aimY - y) / 20;
    if (++stateVar2 >= table.Size() || isPastEdge) {
        stateVar1 = Struck;
        if (!isFar) {
            Strike();
        } else if (target) {
            const Ref<Character> mark = character ? character : MakeMark(aimX, aimY);
            ActorEffect::Start(x + dir * width, y, this, mark, kind.projectileKind);
        }
    }
    dir = Towards(x, aimX);
}

void Monster::StartHurt() {
    constexpr int ticks = 4, stagger = 10, fromHome = 29;
    // An attack is not broken off by a hit, and a second hit does not restart the stagger.
    if (hp <= 0 || state == Gone || state == Attacking || state == Hurt) return;
    hurtTicks = ticks;
    state = Hurt;
    const Ref<MonsterTemplate> kind = GetTemplate();
    // Staggers back only within 29 of home, so repeated hits cannot push it ever farther away.
    if (kind && kind->moveKind != MonsterTemplate::StandsStill && std::abs(x - homeX) <= fromHome)
        x -= stagger * dir;
}

void Monster::UpdateHurt() {
    constexpr int near = 23;
    const Poses &poses = Poses::Of(templateId);
    const MonsterTemplate &kind = *GetTemplate();
    const Ref<Character> attacker = lastAttacker.Lock();
    // Swaps the two pictures: from the first to the second, and from anything else to the first.
    if (GameTime::Every(4)) frame = HurtFrame(frame == poses.hurtFrames[0]);
    // Kinds with two hurt pictures must have shown the second before they recover. The others have
    // none to wait for and end by the ticks alone.
    const bool showsEnd = hasOwnFrames || poses.hurtIsAttack || frame == poses.hurtFrames[1];
    if (--hurtTicks > 0 || !showsEnd) {
        if (kind.moveKind != MonsterTemplate::StandsStill && attacker &&
            std::abs(x - homeX) < kind.patrolRange)
            x += 2 * attacker->direction;
        return;
    }
    hurtTicks = 0;
    // The local reference still holds the attacker for the lines below.
    lastAttacker = nullptr;
    if (isDead || hp <= 0) return Fall(attacker ? 2 * attacker->direction : -dir, -3);
    Enter(attacker && std::abs(x - attacker->x) <= near ? Standing : Moving);
    // An attacker faces the monster, so the opposite direction turns it towards them.
    if (attacker && state == Moving) dir = -attacker->direction;
}

// ---- Its picture.

void Monster::UpdateShadowPoint() {
    constexpr int deepest = 30;
    shadowX = x;
    shadowY = TileMap::GroundBelow(x, y, deepest);
}

bool Monster::IsVisibleOnScreen() const {
    return IsActive() && Camera::Sees(x, y, width / 2, height);
}

void Monster::PaintBody(GraphicsContext &g, const Ref<EffectTemplate> &picture, int pictureFrame, int atX,
                        int atY, int iconLift) const {
    if (bodyIconShown)
        return SmallImageCache::DrawSmallImage(g, bodyIconId, atX, atY - iconLift, dir == 1 ? 0 : 2,
                                               AnchorCombos::BottomCentre);
    if (picture)
        picture->PaintFrame(g, pictureFrame, atX, atY,
                            dir == 1 ? EffectTemplate::Plain : EffectTemplate::Mirrored, 2);
}

void Monster::Paint(GraphicsContext &g) const {
    const Ref<MonsterTemplate> kind = GetTemplate();
    if (hidden || !kind) return;
    // A pinned monster is drawn at its pinned place, without shadow, sight test or HP bar.
    if (pinned) return PaintBody(g, kind->frameData, frame, pinnedX, pinnedY, 0);
    if (shadowShown && state != Gone) TileMap::PaintShadow(g, TileMap::shadowImage, shadowX, shadowY);
    // In the blinking part of its death it is left out every third step.
    const bool blinks = state == DyingState && stateVar3 > 0 && GameTime::Every(3);
    if (!IsVisibleOnScreen() || blinks) return;
    g.Translate(0, Background::actorYOffset);
    PaintBody(g, kind->frameData, frame, x, y + bobOffset, bodyIconLift);
    g.Translate(0, -Background::actorYOffset);
    if (Player::Me()->focusMonster.Lock().Get() == this && state != DyingState) PaintHpBar(g, 1);
}

void Monster::UpdateHpBar() {
    // Stays within 0 to 100 even when hp is negative or above maxHp, and a maxHp of 0 counts as
    // empty.
    hpPercent = maxHp > 0 ? static_cast<int>(std::clamp(hp * 100 / maxHp, 0.0, 100.0)) : 0;
    hpDropStep = 0;
    // Healing raises the pale bar at once; after a loss it stays up and StepHpBar lets it sink.
    hpShownPercent = std::max(hpShownPercent, hpPercent);
}

// Faster and faster.
void Monster::StepHpBar() {
    constexpr int fastest = 3;
    hpShownPercent = std::max(hpShownPercent - hpDropStep, hpPercent);
    // In two of every six steps the drop grows by 1, up to 3 points a step, and UpdateHpBar sets
    // it back to 0.
    if (GameTime::stepCount % 6 > 3) hpDropStep = std::min(hpDropStep + 1, fastest);
}

void Monster::PaintHpBar(GraphicsContext &g, int pieces) const {
    constexpr int above = 5, white = 0xFFFFFF, high = 60, middle = 30;
    const Ref<Image> &bar = hpPercent >= high     ? highBarImage
                            : hpPercent >= middle ? middleBarImage
                                                  : lowBarImage;
    if (hp <= 0 || !bar) return;
    const int pieceWidth = g.GetImageWidth(bar), barHeight = g.GetImageHeight(bar),
              whole = pieces * pieceWidth;
    const int left = x - whole / 2, top = y - height - above;

    for (int i = 0; i < pieces; ++i) g.DrawImageTopLeft(barFrameImage, left + i * pieceWidth, top);
    g.SetColor(white);
    // The white strip goes under the coloured one, so what sticks out is the HP just lost.
    g.FillRect(left, top, whole * hpShownPercent / 100, 2);
    // Fills piece by piece: two pieces of 30 at 75 percent make 45, so the first takes 30 and the
    // second 15.
    for (int i = 0, fill = whole * hpPercent / 100; i < pieces && fill > 0; ++i, fill -= pieceWidth)
        g.DrawRegion(bar, 0, 0, std::min(fill, pieceWidth), barHeight, 0, left + i * pieceWidth, top,
                     AnchorCombos::TopLeft);
}
