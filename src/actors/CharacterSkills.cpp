// Skills: using one, what it plays, charging it, and what skills do to others.

#include <algorithm>

#include "actors/Arrow.h"
#include "actors/Character.h"
#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/EffectBoss.h"
#include "actors/Templates.h"
#include "actors/effects/AttachedEffect.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/SpecialSkillEffects.h"
#include "actors/effects/SpriteEffectTemplate.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/BitmapFont.h"
#include "ui/ClientOptions.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/FlyingTexts.h"
#include "world/TileMap.h"

namespace {

// Body frames shown while charging. ChargeStanding takes kneelPose or floatPose, while
// ChargeRising takes risePose on the way up and chargePose at the top.
constexpr int kneelPose = 17, risePose = 7, floatPose = 12, chargePose = 32;
// The first two are times on the clock of GameTime::now. A charge is ripe after ten seconds,
// unless specialDuration is shorter; mostChargeCounts ends it after 500 updates whatever the clock
// says.
constexpr int chargeMillis = 10000, longestCharge = 50000, mostChargeCounts = 500;

Ref<SpriteEffectTemplate> PictureOf(int index) {
    // Picture indexes count from 1, so index 1 reads entry 0. An index the table lacks gives null,
    // which stands for no picture.
    return Templates::imageEffectTemplates.Has(index - 1) ? Templates::imageEffectTemplates[index - 1]
                                                          : nullptr;
}

// Blows that carry the striker to the target.
void LandOnTarget(Character &c) {
    auto place = [&c](const MapActor &target) {
        c.x = target.GetX();
        c.y = target.GetY();
    };
    // With both a character and a monster in focus the monster is placed last, so its position
    // wins. With neither, the striker stays where it is, though the effect still plays.
    if (const Ref<Character> other = c.focusCharacter.Lock()) place(*other);
    if (const Ref<Monster> monster = c.focusMonster.Lock()) place(*monster);
    // An old walk target would draw the striker back to where it was heading before the blow.
    c.walkTarget = nullptr;
    TargetEffect::StartAt(60, c.x, c.y, 1);
    constexpr int patience = 1000;
    c.motion->placeDueTime = GameTime::now + patience;
}

// Takes away the picture of a skill but leaves the arrow, the attached effect and the hit records,
// which may outlast it. isForShow goes too, so it has to be set after a new start, as
// ShowSkillAnimation does.
void ClearAnimation(CharacterAttack &a) {
    a.skillAnim = a.skillAnimVariant = nullptr;
    a.isForShow = false;
    a.skillFrame = 0;
    a.overlays = {};
}

// The index picks what is sent off: 0 or less is nothing, 1 to 99 an arrow, 100 and up an attached
// effect. So 7 takes arrow template 6, and 130 takes attached effect 30.
void Launch(Character &c, const SkillFrame::Part &launch) {
    constexpr int firstAttached = 100, handX = 10, slope = 3, overhead = 20;
    CharacterAttack &a = *c.attack;
    if (launch.index <= 0) return;
    if (launch.index < firstAttached) {
        if (!Templates::arrowTemplates.Has(launch.index - 1)) return;
        a.arrow = Make<Arrow>(Ref<Character>(&c), Templates::arrowTemplates[launch.index - 1]);
        a.arrow->x = c.x + launch.x;
        a.arrow->y = c.y + launch.y;
        return;
    }
    Ref<MapActor> target = c.focusMonster.Lock();
    if (!target) target = c.focusCharacter.Lock();
    // No attached effect is made without a target, and a charge that is running or released is
    // called off with it.
    if (!target) {
        if (a.chargeReleased || a.isChargingModeA || a.isChargingModeB) c.StopAttacking();
        return;
    }
    const int dx = std::abs(target->GetX() - c.x), dy = target->GetY() - c.y;
    const Ref<EffectBoss> boss = target.As<EffectBoss>();
    // A rising boss is met 20 higher. A target whose height differs by less than a quarter of its
    // distance gets a level shot, others one 3 higher or lower. At a distance of 100, a dy of 20
    // is level (80 < 100), while a dy of 30 aims 3 lower, as y grows downwards.
    const int aim = boss && boss->IsRising() ? -overhead
                    : std::abs(dy) * 4 < dx  ? 0
                    : dy < 0                 ? -slope
                                             : slope;
    a.attachedEffect =
        Make<AttachedEffect>(Ref<Character>(&c), launch.index - firstAttached, a.skillAnimVariant,
                             c.x + c.direction * (launch.x - handX), c.y + aim + launch.y);
    ClientOptions::Instance()->PlayLaunch(c.CurrentSkillId());
}

}  // namespace

// ---- Using a skill.

void Character::UseSkill(const Ref<SkillAnimation> &asked, bool inAir) {
    Ref<SkillAnimation> animation = asked;
    // Cleared even when the guards below refuse the skill.
    attack->attackSent = false;
    if (!animation || conditions->ice.IsOn() || TileMap::IsListedMap()) return;

    constexpr int monkeyBlow = 110, blows = 63;
    // Rows are seven ids long: isFrom(35) holds for 35 to 41.
    auto isFrom = [id = animation->id](int first) { return id >= first && id < first + 7; };
    if ((form == 1 && isFrom(35)) || animation->id == 165) {
        animation = Templates::FindSkillAnimation(monkeyBlow);
    } else if (isFrom(128)) {
        // The same place in the row at 63 is played, so 130 becomes 65. StartSkillAnimation then
        // picks a blow from that row, with a count of 65 - 59 = 6.
        animation = Templates::FindSkillAnimation(animation->id - 128 + blows);
        LandOnTarget(*this);
    } else if (isFrom(107)) {
        animation = Templates::FindSkillAnimation(animation->id - 107 + blows);
        EffectList::Play(23, x, y + HeadHeight() / 2, 3, 2);
    }
    StartSkillAnimation(animation, inAir);
}

// Blows come in rows of seven, of which a better skill uses more.
void Character::StartSkillAnimation(const Ref<SkillAnimation> &animation, bool inAir) {
    if (!animation) return;
    const int id = animation->id;
    // The better the skill, the larger the count: id 0 picks with 4, id 6 with 10. The clamp folds
    // the low end of the draw onto the first blow and keeps the high end off the ids behind the
    // row.
    auto pick = [](int first, int count) {
        return Templates::FindSkillAnimation(first + std::clamp(GameUtil::RandomBelow(count) - 1, 0, 6));
    };
    Ref<SkillAnimation> variant = animation;
    if (id >= 0 && id <= 6) variant = pick(0, id + 4);
    if (id >= 14 && id <= 20) variant = pick(14, id - 10);
    if (id >= 63 && id <= 69) variant = pick(63, id - 59);
    if (id >= 107 && id <= 109) variant = pick(107, id - 103);
    if ((id >= 28 && id <= 34) || id == 164)
        variant = form == 1 ? Templates::FindSkillAnimation(105) : pick(28, id - 24);
    ClearAnimation(*attack);
    attack->skillAnim = animation;
    // skillAnim keeps the skill that was asked for, while the picked blow gives the hit picture
    // and marks the character as attacking. If the templates lack the pick, the asked one takes
    // its place.
    attack->skillAnimVariant = variant ? variant : animation;
    attack->skillAnimInAir = inAir;
    attack->skillFrame = -1;  // its first step begins it
    vy = 0;
}

// Plays a blow without consequences: with isForShow set, UpdateSkillAnimation leaves before
// anything is launched or struck. The flag comes after StartSkillAnimation, which clears it.
void Character::ShowSkillAnimation(int animation, bool inAir) {
    const Ref<SkillAnimation> shown = Templates::FindSkillAnimation(animation);
    StartSkillAnimation(shown, inAir);
    if (shown) attack->isForShow = true;
}

void Character::EndAttack() {
    constexpr int bobs = 5;
    ClearAnimation(*attack);
    attack->arrow = nullptr;
    if (!attack->attachedEffect) attack->chargeReleased = false;  // nothing of it is on its way
    if (IsInAir()) motion->bobFrames = bobs;
    if (isMe) return;
    state = IsInAir() ? Idle : Standing;  // and goes on walking
    // Idle and Standing count their updates in targetY, so the count starts afresh here.
    targetY = 0;
}

void Character::UpdateSkillAnimation() {
    CharacterAttack &a = *attack;
    if (!a.skillAnimVariant || IsDead()) return;
    // A monster that goes away during the blow ends it at once. Hits still waiting are dropped
    // with the records, and so is the walk.
    if (const Ref<Monster> monster = focusMonster.Lock(); monster && monster->state == Monster::Gone) {
        EndAttack();
        focusMonster = nullptr;
        focusCharacter = nullptr;
        a.hitRecords.clear();
        walkTarget = nullptr;
        return;
    }
    // Overlays keep their own count: each moves on by one picture frame per update and empties its
    // slot after the last, however long the skill itself goes on.
    for (CharacterAttack::Overlay &overlay : a.overlays)
        if (overlay.picture && !overlay.picture->frames.Has(++overlay.frame)) overlay = {};
    ++a.skillFrame;
    // After the last frame the blow stays set while an arrow or attached effect is still out, so
    // IsAttacking goes on answering true. The first update without either ends it.
    if (!a.HasFramesLeft()) {
        if (!a.arrow && !a.attachedEffect) EndAttack();
        return;
    }

    motion->stillFrames = 0;
    const Array<SkillFrame> &frames = *a.Frames();
    const SkillFrame &now = frames[a.skillFrame];
    for (int i = 0; i < 3; ++i)
        if (now.overlays[i].index > 0)
            a.overlays[i] = {PictureOf(now.overlays[i].index), 0, now.overlays[i].x, now.overlays[i].y};
    if (a.isForShow) return;
    const bool isLast = a.skillFrame + 1 == frames.Size();
    // This goes before MayStrike: an arrow or attached effect made on the last frame holds back
    // the direct strike, which would otherwise hit before the missile arrives.
    Launch(*this, now.launch);
    if (isLast && MayStrike()) FireSkillAtTargets();
    if (!isMe) TurnToTarget();
}

// Without a missile on its way the blow strikes directly, provided somebody is in focus.
bool Character::MayStrike() const {
    return !attack->arrow && !attack->attachedEffect && (focusMonster || focusCharacter);
}

// They are led by the server, which doesn't say how they stand to their target. Monsters push on, here and
// there, but nobody is driven away from where the server has led them.
void Character::TurnToTarget() {
    constexpr int tooNear = 9, back = 10;
    Ref<MapActor> target = focusMonster.Lock();
    if (!target) target = focusCharacter.Lock();
    if (!target) return;
    direction = x < target->GetX() ? 1 : -1;
    // The distance is tested first, so hasMadeRoom is set just when the two stand within 9 pixels;
    // while it is set, nobody is pushed again. At x 100 with the target at 105, direction is 1 and
    // x becomes 90.
    if (std::abs(x - target->GetX()) > tooNear || std::exchange(motion->hasMadeRoom, true)) return;
    x -= back * direction;
}

// What can't be seen strikes at once, and needs no end.
void Character::EndSkillOutOfView() {
    constexpr int firstLasting = 70, lastLasting = 83;
    CharacterAttack &a = *attack;
    // Skills 70 to 83 are left to run their course even unseen.
    if (!a.skillAnim || (a.skillAnim->id >= firstLasting && a.skillAnim->id <= lastLasting)) return;
    FireSkillAtTargets();
    // Applies the hits just recorded. Clearing the list first would lose them.
    UpdateHitRecords();
    a.skillAnim = a.skillAnimVariant = nullptr;
    a.hitRecords.clear();
    a.overlayFrameB = -1;
}

// An attached effect is asked first for the hit picture, as it may carry another animation than
// the current blow. A record without a picture still strikes, and UpdateHitRecords removes it in
// the same call.
void Character::AddHit(const Ref<Monster> &monster, const Ref<Character> &character) {
    CharacterAttack &a = *attack;
    const Ref<SkillAnimation> animation = a.attachedEffect ? a.attachedEffect->animation : a.skillAnimVariant;
    a.hitRecords.push_back({0, monster, character, animation ? PictureOf(animation->hitEffect) : nullptr});
}

// Monsters come first: characters are struck only when the list of monsters is empty. Both lists
// are emptied afterwards, so a second call adds no hits until targets are chosen again.
void Character::FireSkillAtTargets() {
    for (const auto &monster : targetMonsters)
        if (monster) AddHit(monster.Lock(), nullptr);
    if (targetMonsters.IsEmpty())
        for (const auto &character : targetCharacters)
            if (character) AddHit(nullptr, character.Lock());
    targetMonsters.RemoveAllElements();
    targetCharacters.RemoveAllElements();
}

// Each record strikes once and then stays while its picture has frames. With four frames it is
// kept through three calls and removed in the fourth.
void Character::UpdateHitRecords() {
    CharacterAttack &a = *attack;
    auto strike = [this](HitRecord hit) {  // its own: whoever strikes themselves dead has no list any more
        if (const Ref<Character> other = hit.character.Lock()) {
            if (other->charId >= 0) other->StartHurt();
            other->LandBlow(this);
            FlyingTexts::ClaimEffectSlot(other->x, other->y - other->HeadHeight() / 2, direction);
        } else if (const Ref<Monster> monster = hit.monster.Lock()) {
            constexpr int bossMiddle = 20;
            monster->lastAttacker = Ref<Character>(this);
            monster->StartHurt();
            FlyingTexts::ClaimEffectSlot(
                monster->x, monster->y - (monster->IsSpecialMonster() ? bossMiddle : monster->height / 2),
                direction);
        }
    };
    // The size is read anew on each turn, and isApplied is set before the blow lands, since a blow
    // can empty this very list.
    for (int i = 0; i < a.hitRecords.Size(); ++i)
        if (!std::exchange(a.hitRecords[i].isApplied, true)) strike(a.hitRecords[i]);
    for (HitRecord &hit : a.hitRecords) ++hit.frame;
    std::erase_if(a.hitRecords,
                  [](const HitRecord &hit) { return !hit.picture || !hit.picture->frames.Has(hit.frame); });

    if (!GameTime::Every(2)) return;
    if (a.overlayFrameB >= 0 && (!a.overlayEffectB || !a.overlayEffectB->frames.Has(++a.overlayFrameB)))
        a.overlayFrameB = -1;
}

void Character::StopAttacking() {
    CharacterAttack &a = *attack;
    a.isChargingModeA = a.isChargingModeB = a.chargeReleased = a.isRegenerating = false;
}

// ---- Charging.

// 0 rises into the air for it, 1 stays.
bool Character::StartChargeMode(int mode) {
    CharacterAttack &a = *attack;
    if (a.chargeReleased) return false;
    bool &isCharging = mode == 0 ? a.isChargingModeA : a.isChargingModeB;
    // True is returned just when this call began the charge. Further calls while it runs change
    // neither clock nor counters, so they don't set it back.
    if (std::exchange(isCharging, true)) return false;
    a.chargeFrames = a.specialFrames = 0;
    a.specialDuration = longestCharge;
    a.specialStartTime = GameTime::now;
    if (mode != 0 && race == 1) ClientOptions::Instance()->PlayCharging();
    return true;
}

// StartChargeMode sets specialDuration to 50000, so the ten seconds decide; a duration below that,
// set later, makes the charge ripe sooner.
static bool HasCharged(const CharacterAttack &a) {
    return GameTime::now - a.specialStartTime > std::min(chargeMillis, a.specialDuration);
}

void Character::ChargeStanding() {
    frame = IsInAir() && race != 2 ? floatPose : kneelPose;
    const int middle = y - HeadHeight() / 2;
    if (race == 2) {
        if (GameTime::Every(3)) TargetEffect::StartAt(154, x, middle + 10, 1);
        if (GameTime::Every(5))
            TargetEffect::StartAt(114, x + GameUtil::RandomBetween(-20, 20),
                                  middle + GameUtil::RandomBetween(-20, 20), 1);
    } else if (race == 1 && GameTime::Every(2)) {
        for (int side : {-1, 1}) TargetEffect::StartAt(70, x + side * 10, middle, 1);
    }
    if (!HasCharged(*attack)) return;

    // The flags go before the release: StopAttacking also clears chargeReleased and would wipe it
    // if it came after. Races other than 1 and 2 just stop here.
    StopAttacking();
    if (race == 2) {
        Burst();
        if (!IsDead()) Camera::StartShake(x);
    } else if (race == 1) {
        ReleaseCharge();
    }
}

void Character::Burst() {
    StartSkillAnimation(Templates::FindSkillAnimation(attack->specialSkillIndex), IsInAir());
}

// The first 20 updates lift the character by 3 pixels each, 60 in all; then it hangs there and
// charges. A ceiling calls the charge off without a release.
void Character::ChargeRising() {
    constexpr int rise = 3, riseFrames = 20;
    CharacterAttack &a = *attack;
    if (IsUnderCeiling()) return StopAttacking();
    if (++a.chargeFrames <= riseFrames) {
        if (!IsDead()) state = Jumping;
        vy = -rise;
        y -= rise;
        frame = risePose;
        // Set anew on each step of the rise, so the ten seconds begin at the top.
        a.specialStartTime = GameTime::now;
        return;
    }
    frame = chargePose;
    if (race == 0 && GameTime::Every(3)) TargetEffect::StartAt(153, x, y - HeadHeight(), 1);
    if (!HasCharged(a)) return;
    a.isChargingModeA = false;
    ReleaseCharge();
}

// Hits and blows begun earlier go on during the charge. Whatever isn't mode B is taken as rising,
// so this belongs only where a charge is on; mode B wins if both flags are set.
void Character::UpdateCharge() {
    UpdateHitRecords();
    UpdateSkillAnimation();
    motion->isTeleporting = false;
    walkTarget = nullptr;
    if (attack->isChargingModeB) {
        ChargeStanding();
    } else {
        ChargeRising();
    }
    if (snapsShadow) FindGroundBelow();
    if (++attack->specialFrames >= mostChargeCounts) StopAttacking();
}

void Character::UpdateSkillRegeneration() {
    frame = kneelPose;
    if (GameTime::Every(4)) TargetEffect::StartAt(1, x, y + Background::actorYOffset, 1);
}

// ---- Special skills that the server conducts.

namespace {

constexpr int castRise = 3, castRiseFrames = 20;  // of whoever is in the air

// Body frames of the three phases of a cast, in the air and on the ground.
struct CastPose {
    // start runs through once and holds its last frame, loop repeats, and end is a single frame.
    Array<int> start, loop;
    int end;
};
// The row is the kind less 1; the first column is for the air, the second for the ground.
const CastPose castPoses[4][2] = {
    {{{31, 31, 31, 31, 31, 31, 30}, {31}, 12}, {{20, 20, 20, 20, 20, 20, 19}, {20}, 0}},
    {{{31}, {26, 26, 26, 27, 27, 27}, 12}, {{20}, {13, 13, 13, 14, 14, 14}, 0}},
    {{{23, 23, 23, 7, 7, 7, 12, 12, 12, 12}, {31}, 12}, {{24, 24, 24, 17, 17, 17, 18, 18, 18}, {20}, 0}},
    {{{7, 7, 7, 12, 12, 12, 12}, {12}, 12}, {{17, 17, 17, 18, 18, 18}, {18}, 0}},
};

}  // namespace

void Character::CastSpecialSkill(int skillId, bool inAir, int kind, int newDirection, int millis, int variant,
                                 int form) {
    // A kind outside 1 to 4 changes nothing and costs nothing. UpdateCastFrames indexes the table
    // by kind without a test of its own and relies on this one.
    if (kind < 1 || kind > std::ssize(castPoses)) return;
    // The parameter form hides the character's own form here. The whole cast is replaced, so
    // members not named return to their defaults.
    attack->cast = {.isCasting = true,
                    .isInAir = inAir,
                    .kind = kind,
                    .variant = variant,
                    .form = form,
                    .endTime = GameTime::now + chargeMillis};
    direction = newDirection < 0 ? -1 : 1;
    PayForSkill();
    // In the air the effect is told of the 60 pixels by which UpdateCastFrames will lift the
    // caster.
    SpecialSkillEffects::ShowCharging(skillId, *this, variant, millis, inAir ? castRise * castRiseFrames : 0);
}

// Phase 0 has no clock in UpdateCastFrames: the cast waits there until this sets another phase.
// Phase 1 then lasts for durationMillis.
void Character::StartSpecialSkill(int phase, int skillId, SpecialSkillRelease release) {
    constexpr int letsGo = 1;
    CharacterAttack::Cast &cast = attack->cast;
    cast.phase = phase;
    cast.frame = 0;
    cast.phaseEndTime = GameTime::now + release.durationMillis;
    if (phase != letsGo) return;
    // Variant and form were kept since the cast and replace whatever the caller passed.
    release.variant = cast.variant;
    release.form = cast.form;
    SpecialSkillEffects::ShowRelease(skillId, *this, release);
}

void Character::UpdateCastFrames() {
    constexpr int recoilFrames = 10;
    CharacterAttack::Cast &cast = attack->cast;
    const CastPose &pose = castPoses[cast.kind - 1][cast.isInAir ? 0 : 1];
    switch (cast.phase) {
        case 0:
            if (cast.isInAir && cast.frame < castRiseFrames) {
                vy = -castRise;
                y -= castRise;
            }
            // Kind 1 on the ground shows 20 for six updates, then 19 for as long as the phase
            // lasts.
            frame = pose.start[std::min(cast.frame, pose.start.Size() - 1)];
            break;
        case 1:
            frame = pose.loop[cast.frame % pose.loop.Size()];
            if (GameTime::Every(5)) Camera::worldShakeFrames = 5;
            // Kind 1 drives its caster backwards, a pixel per update for ten updates, unless a
            // wall stands behind.
            if (cast.kind == 1 && cast.frame < recoilFrames) {
                const int wall = direction == 1 ? TileMap::WallOnRight : TileMap::WallOnLeft;
                if (!TileMap::TestTileFlag(x - direction * halfWidth, y - wallTestHeight, wall))
                    x -= direction;
            }
            if (GameTime::now > cast.phaseEndTime) {
                cast.phase = 2;
                cast.frame = 0;
                return;
            }
            break;
        default:
            frame = pose.end;
            if (IsInAir()) {
                vx = vy = 0;
                state = Falling;
            }
            cast.isCasting = false;
    }
    ++cast.frame;
}

bool Character::IsCurrentSkill10Or11() const {
    const int id = CurrentSkillId();
    return (id == 10 || id == 11) && !attack->chargeReleased;
}

bool Character::IsAttacking() const {
    // Also true for a blow that is merely shown, and for a finished one that waits for its arrow
    // or attached effect.
    return attack->skillAnimVariant != nullptr;
}

// ---- What skills do to others, as the server tells.

void Character::HoldCharacter(const Ref<Character> &target) {
    direction = x < target->x ? 1 : -1;
    // One target is set and the other cleared, so a new hold leaves no older target behind.
    conditions->heldCharacter = target;
    conditions->heldMonster = nullptr;
    conditions->holding.Begin(CharacterConditions::longestHold);
}

void Character::HoldMonster(const Ref<Monster> &target) {
    direction = x < target->x ? 1 : -1;
    conditions->heldCharacter = nullptr;
    conditions->heldMonster = target;
    conditions->holding.Begin(CharacterConditions::longestHold);
}

// Whoever holds somebody may be held as well, and hears of one end only: nobody must stay held for ever.
void Character::ReleaseHold() {
    CharacterConditions &c = *conditions;
    c.holding.End();
    c.vines.End();
    c.heldCharacter = nullptr;
    c.heldMonster = nullptr;
}

void Character::EndSkillEffect33() {
    looks->hasShield = false;
    looks->shieldEffect = nullptr;
}

void Character::StartSkillEffect40() {
    conditions->teleportStun.Begin(CharacterConditions::stunSeconds);
}

void Character::EndSkillEffect40() {
    conditions->teleportStun.End();
}

void Character::StartSkillEffect41() {
    conditions->hypnosis.Begin(CharacterConditions::hypnosisSeconds);
}

void Character::EndSkillEffect41() {
    conditions->hypnosis.End();
}

void Character::ClearSkillEffects() {
    ReleaseHold();
    EndSkillEffect33();
    EndSkillEffect40();
    EndSkillEffect41();
}

void Character::AddEffect(const Ref<EffectInstance> &effect) {
    constexpr int most = 50;
    if (!effect) return;
    // An effect of the same id is taken out first, so it is renewed instead of doubled and doesn't
    // count towards the 50. A new id beyond that is dropped silently.
    RemoveEffect(0, effect->id);
    if (attachedEffects.Size() < most) attachedEffects.AddElement(effect);
}

void Character::RemoveEffect(int mode, int id) {
    constexpr int all = -1;
    if (mode == all) return attachedEffects.RemoveAllElements();
    // It returns right after the removal, because the loop can't go on over a changed list. The
    // copied Ref keeps the argument from pointing into that list.
    for (const Ref<EffectInstance> &effect : attachedEffects)
        if (effect->id == id) return attachedEffects.RemoveElement(Ref<EffectInstance>(effect));
}
