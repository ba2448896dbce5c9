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
#include "actors/Trail.h"
#include "actors/effects/AttachedEffect.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/SpecialSkillEffects.h"
#include "actors/effects/SpriteEffectTemplate.h"
#include "actors/effects/TargetEffect.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "ui/ClientOptions.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/FlyingTexts.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// Skills that do something of their own, by the number of their template.
enum SkillId {
    Vanish = 6,
    Shine = 7,
    Rest = 8,
    Gamble = 9,
    HighCharge = 10,
    LowCharge = 11,
    Summon = 12,
    Whistle = 13,
    Explode = 14,
    Shield = 19,
    Encourage = 21,
    Bind = 23,
    Conducted = 27,  // and above: the server does it all
};

// What the server is told of them.
enum SkillEvent {
    VanishEvent,
    RestBegins,
    RestGoesOn,
    RestEnds,
    ChargeBegins,
    ConductedEvent = 6,
    ExplodeEvent,
    SummonEvent,
    ShieldEvent,
    EncourageEvent,
};

constexpr int kneelPose = 17, risePose = 7, floatPose = 12, chargePose = 32;
constexpr int chargeMillis = 10000, longestCharge = 50000, mostChargeCounts = 500;

bool IsInAir(const Character &c) {
    return !TileMap::IsGround(c.x, c.y);
}

Ref<SkillAnimation> AnimationOf(const Ref<SkillLevel> &skill) {
    return skill ? Templates::FindSkillAnimation(skill->skillId) : nullptr;
}

int TemplateId(const Character &c) {
    return c.currentSkill ? c.currentSkill->skillTemplate->id : -1;
}

Ref<SpriteEffectTemplate> PictureOf(int index) {
    return Templates::imageEffectTemplates.Has(index - 1) ? Templates::imageEffectTemplates[index - 1]
                                                          : nullptr;
}

bool CoolsDown(const SkillLevel &skill) {
    return GameTime::now - skill.lastUseTime < skill.cooldown;
}

void PayFor(Character &player, SkillLevel &skill) {
    skill.lastUseTime = GameTime::now;
    skill.cooldownBlink = false;
    const bool takesAll = skill.skillTemplate->manaUseKind == SkillTemplate::AllMana;
    player.mp = takesAll ? 1 : std::max(0.0, player.mp - player.ManaCost(skill));
    player.stamina = std::max(0, player.stamina - 1);
    Character::mpTrail.Hold();
}

// What keeps the player from using the current skill.
bool IsKept(Character &player) {
    const Ref<Monster> monster = player.focusMonster.Lock();
    const Ref<Character> other = player.focusCharacter.Lock();
    const CharacterConditions &c = *player.conditions;
    const int id = TemplateId(player);
    if (id == Gamble && player.hp <= player.maxHp / 10) return true;
    if ((!monster && !other) || (monster && monster->IsInactive()) || (other && other->IsDead()))
        player.StopAttacking();
    if (id == Bind && ((other && other->conditions->vines.IsOn()) ||
                       (monster && monster->holdEffectId != 0) || c.vines.IsOn()))
        return true;
    return c.hypnosis.IsOn() || c.teleportStun.IsOn() || player.attack->attachedEffect;
}

// What a skill does beside its animation; false: it has none.
bool BeginSkill(Character &player, int id) {
    CharacterAttack &a = *player.attack;
    auto &sounds = *ClientOptions::Instance();
    const auto tell = RequestService::SendSpecialSkillEvent;
    if (id >= Conducted) {
        if (a.chargeReleased) return true;
        tell(ConductedEvent);
        a.specialFrames = 0;
        return false;
    }
    switch (id) {
        case Shine: sounds.PlayShining(); break;
        case Vanish:
            tell(VanishEvent);
            sounds.PlayVanishing();
            break;
        case Rest:
            tell(a.isRegenerating ? RestEnds : RestBegins);
            a.isRegenerating = !a.isRegenerating;
            a.specialStartTime = GameTime::now;
            break;
        case Whistle:
            if (a.chargeReleased) break;
            sounds.PlayCasting();
            tell(ConductedEvent);
            a.specialFrames = 0;
            a.isRegenKind13 = true;
            return false;
        case Explode:
            sounds.PlayCasting();
            tell(ExplodeEvent);
            player.StartChargeMode(1);
            break;
        case Summon: tell(SummonEvent); break;
        case Encourage: tell(EncourageEvent); return false;
        case Shield: tell(ShieldEvent); return false;
    }
    return true;
}

// Blows that carry the striker to the target.
void LandOnTarget(Character &c) {
    auto place = [&c](const MapActor &target) {
        c.x = target.GetX();
        c.y = target.GetY();
    };
    if (const Ref<Character> other = c.focusCharacter.Lock()) place(*other);
    if (const Ref<Monster> monster = c.focusMonster.Lock()) place(*monster);
    c.walkTarget = nullptr;
    TargetEffect::StartAt(60, c.x, c.y, 1);
    constexpr int patience = 1000;
    c.motion->placeDueTime = GameTime::now + patience;
}

void ClearAnimation(CharacterAttack &a) {
    a.skillAnim = a.skillAnimVariant = nullptr;
    a.isForShow = false;
    a.skillFrame = 0;
    a.overlays = {};
}

void EndAttack(Character &c) {
    constexpr int bobs = 5;
    if (!c.isMe) {
        c.state = IsInAir(c) ? Character::Idle : Character::Standing;
        c.targetY = 0;
    }
    ClearAnimation(*c.attack);
    c.attack->arrow = nullptr;
    if (!c.attack->attachedEffect) c.attack->chargeReleased = false;  // nothing of it is on its way
    if (IsInAir(c)) c.motion->bobFrames = bobs;
}

bool HasLostTarget(const Character &c) {
    const Ref<Character> other = c.focusCharacter.Lock();
    const Ref<Monster> monster = c.focusMonster.Lock();
    return (other && other->state == Character::Dead && c.CanAttackCharacter(other)) ||
           (monster && monster->state == Monster::Gone);
}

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
    if (!target) {
        if (a.chargeReleased || a.isChargingModeA || a.isChargingModeB) c.StopAttacking();
        return;
    }
    const int dx = std::abs(target->GetX() - c.x), dy = target->GetY() - c.y;
    const Ref<EffectBoss> boss = target.As<EffectBoss>();
    const int aim = boss && boss->IsRising() ? -overhead
                    : std::abs(dy) * 4 < dx  ? 0
                    : dy < 0                 ? -slope
                                             : slope;
    a.attachedEffect =
        Make<AttachedEffect>(Ref<Character>(&c), launch.index - firstAttached, a.skillAnimVariant,
                             c.x + c.direction * (launch.x - handX), c.y + aim + launch.y);
    ClientOptions::Instance()->PlayLaunch(TemplateId(c));
}

bool MayStrike(const Character &c) {
    if (c.attack->arrow || c.attack->attachedEffect) return false;
    if (c.focusMonster) return true;
    const Ref<Character> other = c.focusCharacter.Lock();
    return other && (!c.isMe || c.CanAttackCharacter(other) || c.IsCurrentSkillType2());
}

// Others are led by the server, which doesn't say how they stand to their target. Monsters push on, here and
// there, but nobody is driven away from where the server has led them.
void TurnToTarget(Character &c) {
    constexpr int tooNear = 9, back = 10;
    Ref<MapActor> target = c.focusMonster.Lock();
    if (!target) target = c.focusCharacter.Lock();
    if (!target) return;
    c.direction = c.x < target->GetX() ? 1 : -1;
    if (std::abs(c.x - target->GetX()) > tooNear || std::exchange(c.motion->hasMadeRoom, true)) return;
    c.x -= back * c.direction;
}

}  // namespace

// ---- Using a skill.

double Character::ManaCost(const SkillLevel &skill) const {
    const SkillTemplate &kind = *skill.skillTemplate;
    if (kind.manaUseKind == SkillTemplate::AllMana) return 1;
    if (kind.manaUseKind == SkillTemplate::PercentOfMana) return maxMp * skill.manaCost / 100;
    return skill.manaCost;
}

void Character::UseCurrentSkill() {
    if (const Ref<SkillAnimation> animation = AnimationOf(currentSkill)) UseSkill(animation, IsInAir(*this));
}

void Character::UseSkill(const Ref<SkillAnimation> &asked, bool inAir) {
    Ref<SkillAnimation> animation = asked;
    attack->attackSent = false;
    if (!animation || conditions->ice.IsOn() || (isMe && (!currentSkill || IsKept(*this))) ||
        TileMap::IsListedMap())
        return;
    if (isMe) {
        const Ref<SkillLevel> skill = currentSkill;
        if (skill->skillTemplate->IsType2() && !focusCharacter) return;
        if (CoolsDown(*skill)) {
            skill->cooldownBlink = true;
            return;
        }
        PayFor(*this, *skill);
        if (!BeginSkill(*this, skill->skillTemplate->id)) return;
    }

    constexpr int monkeyBlow = 110, blows = 63;
    auto isFrom = [id = animation->id](int first) { return id >= first && id < first + 7; };
    if ((form == 1 && isFrom(35)) || animation->id == 165) {
        animation = Templates::FindSkillAnimation(monkeyBlow);
    } else if (isFrom(128)) {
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
    attack->skillAnimVariant = variant ? variant : animation;
    attack->skillAnimInAir = inAir;
    attack->skillFrame = -1;  // its first step begins it
    vy = 0;
}

void Character::ShowSkillAnimation(int animation, bool inAir) {
    const Ref<SkillAnimation> shown = Templates::FindSkillAnimation(animation);
    StartSkillAnimation(shown, inAir);
    if (shown) attack->isForShow = true;
}

void Character::UpdateSkillAnimation() {
    CharacterAttack &a = *attack;
    if (!a.skillAnimVariant || IsDead()) return;
    if (HasLostTarget(*this)) {
        EndAttack(*this);
        focusMonster = nullptr;
        focusCharacter = nullptr;
        a.hitRecords.clear();
        walkTarget = nullptr;
        return;
    }
    for (CharacterAttack::Overlay &overlay : a.overlays)
        if (overlay.picture && !overlay.picture->frames.Has(++overlay.frame)) overlay = {};
    ++a.skillFrame;
    if (!a.HasFramesLeft()) {
        if (!a.arrow && !a.attachedEffect) EndAttack(*this);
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
    Launch(*this, now.launch);
    if (isLast && MayStrike(*this)) FireSkillAtTargets();
    if (!isMe) TurnToTarget(*this);
}

// What can't be seen strikes at once, and needs no end.
void Character::EndSkillOutOfView() {
    constexpr int firstLasting = 70, lastLasting = 83;
    CharacterAttack &a = *attack;
    if (!a.skillAnim || (a.skillAnim->id >= firstLasting && a.skillAnim->id <= lastLasting)) return;
    FireSkillAtTargets();
    UpdateHitRecords();
    a.skillAnim = a.skillAnimVariant = nullptr;
    a.hitRecords.clear();
    a.overlayFrameB = -1;
}

void Character::FireSkillAtTargets() {
    CharacterAttack &a = *attack;
    const Ref<SkillAnimation> animation = a.attachedEffect ? a.attachedEffect->animation : a.skillAnimVariant;
    const Ref<SpriteEffectTemplate> picture = animation ? PictureOf(animation->hitEffect) : nullptr;
    auto hitMonster = [&](const Ref<Monster> &monster) { a.hitRecords.push_back({0, monster, {}, picture}); };
    auto hitCharacter = [&](const Ref<Character> &character) {
        a.hitRecords.push_back({0, {}, character, picture});
    };

    if (!isMe) {
        for (const auto &monster : targetMonsters)
            if (monster) hitMonster(monster.Lock());
        if (targetMonsters.IsEmpty())
            for (const auto &character : targetCharacters)
                if (character) hitCharacter(character.Lock());
        targetMonsters.RemoveAllElements();
        targetCharacters.RemoveAllElements();
        return;
    }

    if (const Ref<Character> other = focusCharacter.Lock()) {
        hitCharacter(other);
    } else if (const Ref<Monster> monster = focusMonster.Lock()) {
        if (!IsCurrentSkillType3()) hitMonster(monster);
    } else {
        return StopAttacking();
    }
    if (!IsCurrentSkillType3() && !a.attackSent) ReportAttack();
}

void Character::ReportAttack() {
    enum Kind { Monsters = 1, Players };
    attack->attackSent = true;
    if (const Ref<Character> other = focusCharacter.Lock())
        return RequestService::SendAttack({}, {other->charId}, Players, direction);
    const Ref<Monster> monster = focusMonster.Lock();
    if (!monster) return;
    RequestService::SendAttack({{monster->id, monster->ownedByPlayer}}, {}, Monsters, direction);
    Silence::CountBlow();
}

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

void Character::StartChargeSkill() {
    if (!currentSkill || conditions->blindness.IsOn() || isHiddenName) return;
    if (CoolsDown(*currentSkill)) {
        currentSkill->cooldownBlink = true;
    } else if (TemplateId(*this) == HighCharge) {
        StartChargeMode(0);
    } else if (TemplateId(*this) == LowCharge) {
        StartChargeMode(1);
    }
}

// 0 rises into the air for it, 1 stays.
void Character::StartChargeMode(int mode) {
    CharacterAttack &a = *attack;
    if (a.chargeReleased) return;
    bool &isCharging = mode == 0 ? a.isChargingModeA : a.isChargingModeB;
    if (std::exchange(isCharging, true)) return;
    a.chargeFrames = a.specialFrames = 0;
    a.specialDuration = longestCharge;
    a.specialStartTime = GameTime::now;
    if (isMe && (mode == 0 || race == 1)) RequestService::SendSpecialSkillEvent(ChargeBegins);
    if (mode != 0 && race == 1) ClientOptions::Instance()->PlayCharging();
}

static bool HasCharged(const CharacterAttack &a) {
    return GameTime::now - a.specialStartTime > std::min(chargeMillis, a.specialDuration);
}

// Whoever can't use it at that moment has gathered for nothing.
static void LetGo(Character &player) {
    player.attack->chargeReleased = true;
    player.UseCurrentSkill();
    if (!player.IsAttacking()) player.StopAttacking();
}

static void ChargeStanding(Character &c) {
    CharacterAttack &a = *c.attack;
    const bool inAir = IsInAir(c);
    c.frame = inAir && c.race != 2 ? floatPose : kneelPose;
    const int middle = c.y - c.HeadHeight() / 2;
    if (c.race == 2) {
        if (GameTime::Every(3)) TargetEffect::StartAt(154, c.x, middle + 10, 1);
        if (GameTime::Every(5))
            TargetEffect::StartAt(114, c.x + GameUtil::RandomBetween(-20, 20),
                                  middle + GameUtil::RandomBetween(-20, 20), 1);
    } else if (c.race == 1 && GameTime::Every(2)) {
        for (int side : {-1, 1}) TargetEffect::StartAt(70, c.x + side * 10, middle, 1);
    }
    if (!HasCharged(a)) return;

    const int animation = a.specialSkillIndex;
    c.StopAttacking();
    if (c.race == 2) {
        c.StartSkillAnimation(c.isMe ? AnimationOf(c.currentSkill) : Templates::FindSkillAnimation(animation),
                              inAir);
        if (c.isMe) RequestService::SendSpecialSkillEvent(SummonEvent);
        if (!c.IsDead()) Camera::StartShake(c.x);
    } else if (c.isMe && c.race == 1) {
        LetGo(c);
    }
}

static void ChargeRising(Character &c) {
    constexpr int rise = 3, riseFrames = 20;
    CharacterAttack &a = *c.attack;
    if (TileMap::TestTileFlag(c.x, c.y - c.HeadHeight() + TileMap::tileSize, TileMap::Ceiling))
        return c.StopAttacking();
    if (++a.chargeFrames <= riseFrames) {
        if (!c.IsDead()) c.state = Character::Jumping;
        c.vy = -rise;
        c.y -= rise;
        c.frame = risePose;
        a.specialStartTime = GameTime::now;
        return;
    }
    c.frame = chargePose;
    if (c.race == 0 && GameTime::Every(3)) TargetEffect::StartAt(153, c.x, c.y - c.HeadHeight(), 1);
    if (!HasCharged(a)) return;
    a.isChargingModeA = false;
    if (c.isMe) LetGo(c);
}

void Character::UpdateCharge() {
    UpdateHitRecords();
    UpdateSkillAnimation();
    motion->isTeleporting = false;
    walkTarget = nullptr;
    if (attack->isChargingModeB) {
        ChargeStanding(*this);
    } else {
        ChargeRising(*this);
    }
    if (snapsShadow) FindGroundBelow();
    if (++attack->specialFrames >= mostChargeCounts) StopAttacking();
}

// Resting: more HP and MP each second.
void Character::UpdateSkillRegeneration() {
    constexpr int second = 1000, textLift = 20;
    CharacterAttack &a = *attack;
    const auto rest = std::ranges::find_if(
        skills, [](const Ref<SkillLevel> &skill) { return skill->skillTemplate->id == Rest; });
    frame = kneelPose;
    if (GameTime::Every(4)) TargetEffect::StartAt(1, x, y + Background::actorYOffset, 1);
    if (!isMe || rest == skills.end() || GameTime::now - a.specialStartTime < second) return;
    a.specialStartTime = GameTime::now;
    auto gain = [&](double &value, double most, const char *unit, int direction, FlyingTexts::Kind kind) {
        const double amount = most * (*rest)->effectValue / 100;
        value = std::min(most, value + amount);
        if (value < most)
            FlyingTexts::Add("+" + TextFormat::FormatThousands(amount) + " " + unit, x,
                             y - HeadHeight() - textLift, 0, direction, kind);
    };
    gain(hp, maxHp, "HP", -1, FlyingTexts::Hp);
    gain(mp, maxMp, "KI", -2, FlyingTexts::Mp);
    RequestService::SendSpecialSkillEvent(RestGoesOn);
}

// ---- Special skills that the server conducts.

namespace {

constexpr int castRise = 3, castRiseFrames = 20;  // of whoever is in the air

// Body frames of the three phases of a cast, in the air and on the ground.
struct CastPose {
    Array<int> start, loop;
    int end;
};
const CastPose castPoses[4][2] = {
    {{{31, 31, 31, 31, 31, 31, 30}, {31}, 12}, {{20, 20, 20, 20, 20, 20, 19}, {20}, 0}},
    {{{31}, {26, 26, 26, 27, 27, 27}, 12}, {{20}, {13, 13, 13, 14, 14, 14}, 0}},
    {{{23, 23, 23, 7, 7, 7, 12, 12, 12, 12}, {31}, 12}, {{24, 24, 24, 17, 17, 17, 18, 18, 18}, {20}, 0}},
    {{{7, 7, 7, 12, 12, 12, 12}, {12}, 12}, {{17, 17, 17, 18, 18, 18}, {18}, 0}},
};

}  // namespace

void Character::CastSpecialSkill(int skillId, bool inAir, int kind, int newDirection, int millis, int variant,
                                 int form) {
    if (kind < 1 || kind > std::ssize(castPoses)) return;
    attack->cast = {.isCasting = true,
                    .isInAir = inAir,
                    .kind = kind,
                    .variant = variant,
                    .form = form,
                    .endTime = GameTime::now + chargeMillis};
    direction = newDirection < 0 ? -1 : 1;
    if (isMe && currentSkill) PayFor(*this, *currentSkill);
    SpecialSkillEffects::ShowCharging(skillId, *this, variant, millis, inAir ? castRise * castRiseFrames : 0);
}

void Character::StartSpecialSkill(int phase, int skillId, SpecialSkillRelease release) {
    constexpr int letsGo = 1;
    CharacterAttack::Cast &cast = attack->cast;
    cast.phase = phase;
    cast.frame = 0;
    cast.phaseEndTime = GameTime::now + release.durationMillis;
    if (phase != letsGo) return;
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
            frame = pose.start[std::min(cast.frame, pose.start.Size() - 1)];
            break;
        case 1:
            frame = pose.loop[cast.frame % pose.loop.Size()];
            if (GameTime::Every(5)) Camera::worldShakeFrames = 5;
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
            if (IsInAir(*this)) {
                vx = vy = 0;
                state = Falling;
            }
            cast.isCasting = false;
    }
    ++cast.frame;
}

void Character::SendSkillTowardFocus(int value) {
    const Ref<Monster> monster = focusMonster.Lock();
    const Ref<Character> other = focusCharacter.Lock();
    int aimX = -1, aimY = -1;
    if (monster) {
        aimX = monster->x;
        aimY = monster->y;
    } else if (other && !other->isHiddenByEffect) {
        aimX = other->x;
        aimY = other->y;
    }
    RequestService::SendSkillEventTowardFocus(value, x, y, direction, aimX, aimY);
}

// ---- The current skill.

Ref<SkillLevel> Character::FindSkill(const Ref<SkillTemplate> &skillTemplate) const {
    if (!skillTemplate) return nullptr;
    for (const Ref<SkillLevel> &skill : skills)
        if (skill->skillTemplate->id == skillTemplate->id) return skill;
    return nullptr;
}

bool Character::IsCurrentSkill10Or11() const {
    const int id = TemplateId(*this);
    return (id == HighCharge || id == LowCharge) && !attack->chargeReleased;
}

bool Character::IsCurrentSkillType2() const {
    return currentSkill && currentSkill->skillTemplate->IsType2();
}

bool Character::IsCurrentSkillType3() const {
    return currentSkill && currentSkill->skillTemplate->IsType3();
}

bool Character::IsAttacking() const {
    return attack->skillAnimVariant != nullptr;
}

// ---- What skills do to others, as the server tells.

void Character::HoldCharacter(const Ref<Character> &target) {
    direction = x < target->x ? 1 : -1;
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
    RemoveEffect(0, effect->id);
    if (attachedEffects.Size() < most) attachedEffects.AddElement(effect);
}

void Character::RemoveEffect(int mode, int id) {
    constexpr int all = -1;
    if (mode == all) return attachedEffects.RemoveAllElements();
    for (const Ref<EffectInstance> &effect : attachedEffects)
        if (effect->id == id) return attachedEffects.RemoveElement(Ref<EffectInstance>(effect));
}
