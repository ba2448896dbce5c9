// The player's skills: what using one takes, and what the server hears of it.

#include <algorithm>

#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/Templates.h"
#include "actors/Trail.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "core/TextFormat.h"
#include "net/RequestService.h"
#include "net/Silence.h"
#include "ui/ClientOptions.h"
#include "world/FlyingTexts.h"
#include "world/TileMap.h"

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
    // These values go to the server, and most follow from their place in the list: 0 to 4 here,
    // then 6 to 10 from ConductedEvent on. Inserting or moving an entry changes the ones behind
    // it.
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

Ref<SkillAnimation> AnimationOf(const Ref<SkillLevel> &skill) {
    return skill ? Templates::FindSkillAnimation(skill->skillId) : nullptr;
}

bool CoolsDown(const SkillLevel &skill) {
    // Ready exactly when the cooldown is over: used at 5000 with 1000 to wait, it is refused at
    // 5999 and allowed at 6000.
    return GameTime::now - skill.lastUseTime < skill.cooldown;
}

// What keeps the player from using the current skill.
bool IsKept(Player &player) {
    const Ref<Monster> monster = player.focusMonster.Lock();
    const Ref<Character> other = player.focusCharacter.Lock();
    const CharacterConditions &c = *player.conditions;
    const int id = player.currentSkill->skillTemplate->id;
    // With 1000 HP at most, 100 are too few and 101 are enough.
    if (id == Gamble && player.hp <= player.maxHp / 10) return true;
    // This ends a running attack but doesn't refuse the skill, since some, such as Rest, need no
    // target.
    if ((!monster && !other) || (monster && monster->IsInactive()) || (other && other->IsDead()))
        player.StopAttacking();
    // Bind is refused if the target is already held, or the player is.
    if (id == Bind && ((other && other->conditions->vines.IsOn()) ||
                       (monster && monster->holdEffectId != 0) || c.vines.IsOn()))
        return true;
    return c.hypnosis.IsOn() || c.teleportStun.IsOn() || player.attack->attachedEffect;
}

// What a skill does beside its animation; false: it has none.
bool BeginSkill(Player &player, int id) {
    // UseSkill has paid by now, so a skill that returns false has still cost its mana and started
    // its cooldown.
    CharacterAttack &a = *player.attack;
    auto &sounds = *ClientOptions::Instance();
    const auto tell = RequestService::SendSpecialSkillEvent;
    if (id >= Conducted) {
        // Once the charge is released only the animation is left to do. Before that the server is
        // told and the frame count starts anew, without an animation from here.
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
            // The event depends on the state before the switch, so it is sent first. Using the
            // skill again ends the rest. The time set here puts the first gain a full second
            // later.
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
            // This goes through the player's own StartChargeMode, so for race 1 ChargeBegins may
            // follow the ExplodeEvent.
            player.StartChargeMode(1);
            break;
        case Summon: tell(SummonEvent); break;
        case Encourage: tell(EncourageEvent); return false;
        case Shield: tell(ShieldEvent); return false;
    }
    return true;
}

}  // namespace

// ---- Using one.

double Player::ManaCost(const SkillLevel &skill) const {
    // Of a skill that takes all mana, 1 is the stated cost. As a percentage, 20 of 500 at most
    // comes to 100, whatever is left at the moment.
    const SkillTemplate &kind = *skill.skillTemplate;
    if (kind.manaUseKind == SkillTemplate::AllMana) return 1;
    if (kind.manaUseKind == SkillTemplate::PercentOfMana) return maxMp * skill.manaCost / 100;
    return skill.manaCost;
}

void Player::PayForSkill() {
    if (!currentSkill) return;
    SkillLevel &skill = *currentSkill;
    skill.lastUseTime = GameTime::now;
    skill.cooldownBlink = false;
    const bool takesAll = skill.skillTemplate->manaUseKind == SkillTemplate::AllMana;
    // Taking all leaves 1. Otherwise the mana stops at 0: 30 less a cost of 50 gives 0.
    mp = takesAll ? 1 : std::max(0.0, mp - ManaCost(skill));
    stamina = std::max(0, stamina - 1);
    mpTrail.Hold();
}

void Player::UseCurrentSkill() {
    if (const Ref<SkillAnimation> animation = AnimationOf(currentSkill)) UseSkill(animation, IsInAir());
}

void Player::UseSkill(const Ref<SkillAnimation> &animation, bool inAir) {
    // Cleared even if the skill is then refused. FireSkillAtTargets reports only while this is
    // false, which makes one report for each use.
    attack->attackSent = false;
    // The order matters: IsKept reads the current skill without a check, so the test for one has
    // to come before it.
    if (!animation || conditions->ice.IsOn() || !currentSkill || IsKept(*this) || TileMap::IsListedMap())
        return;
    const Ref<SkillLevel> skill = currentSkill;
    if (skill->skillTemplate->IsType2() && !focusCharacter) return;
    // Too early a use costs nothing and only lets the skill blink.
    if (CoolsDown(*skill)) {
        skill->cooldownBlink = true;
        return;
    }
    PayForSkill();
    if (BeginSkill(*this, skill->skillTemplate->id)) Character::UseSkill(animation, inAir);
}

bool Player::MayStrike() const {
    // Beyond the general rule there must be a monster, a character who may be attacked, or a skill
    // that is cast on players.
    return Character::MayStrike() &&
           (focusMonster || CanAttackCharacter(focusCharacter.Lock()) || IsCurrentSkillType2());
}

void Player::FireSkillAtTargets() {
    const Ref<Character> other = focusCharacter.Lock();
    // A character goes before a monster if both are aimed at.
    const Ref<Monster> monster = other ? nullptr : focusMonster.Lock();
    if (!other && !monster) return StopAttacking();
    // A type 3 skill makes no hit on a monster here, and isn't reported from here at all.
    if (other || !IsCurrentSkillType3()) AddHit(monster, other);
    if (!IsCurrentSkillType3() && !attack->attackSent) ReportAttack();
}

void Player::ReportAttack() {
    enum Kind { Monsters = 1, Players };
    // Marked as sent before the target is looked up, so it is set even when nobody is left to
    // report.
    attack->attackSent = true;
    if (const Ref<Character> other = focusCharacter.Lock())
        return RequestService::SendAttack({}, {other->charId}, Players, direction);
    const Ref<Monster> monster = focusMonster.Lock();
    if (!monster) return;
    RequestService::SendAttack({{monster->id, monster->ownedByPlayer}}, {}, Monsters, direction);
    // Only blows at monsters are counted; a character returns above.
    Silence::CountBlow();
}

// ---- Gathering strength for one.

void Player::StartChargeSkill() {
    if (!currentSkill || conditions->blindness.IsOn() || isHiddenName) return;
    const int id = currentSkill->skillTemplate->id;
    if (CoolsDown(*currentSkill)) {
        currentSkill->cooldownBlink = true;
    } else if (id == HighCharge || id == LowCharge) {
        StartChargeMode(id == HighCharge ? 0 : 1);
    }
}

bool Player::StartChargeMode(int mode) {
    // The general part decides first, so that a charge that doesn't begin isn't reported. The
    // server hears of mode 0 from everyone, but of mode 1 only from race 1.
    const bool begins = Character::StartChargeMode(mode);
    if (begins && (mode == 0 || race == 1)) RequestService::SendSpecialSkillEvent(ChargeBegins);
    return begins;
}

// Whoever can't use it at that moment has gathered for nothing.
void Player::ReleaseCharge() {
    // Set before the skill is used, because BeginSkill reads it to tell the release from the
    // beginning.
    attack->chargeReleased = true;
    UseCurrentSkill();
    if (!IsAttacking()) StopAttacking();
}

void Player::Burst() {
    // The animation starts directly, without UseSkill, so nothing is paid or checked for cooldown
    // here.
    StartSkillAnimation(AnimationOf(currentSkill), IsInAir());
    RequestService::SendSpecialSkillEvent(SummonEvent);
}

// Resting: more HP and MP each second.
void Player::UpdateSkillRegeneration() {
    constexpr int second = 1000, textLift = 20;
    CharacterAttack &a = *attack;
    const auto rest = std::ranges::find_if(
        skills, [](const Ref<SkillLevel> &skill) { return skill->skillTemplate->id == Rest; });
    Character::UpdateSkillRegeneration();
    // The general part above runs on each call. What follows needs the Rest skill and at least a
    // second since the last gain.
    if (rest == skills.end() || GameTime::now - a.specialStartTime < second) return;
    // Counted from now, so time beyond the second is lost rather than made up for.
    a.specialStartTime = GameTime::now;
    auto gain = [&](double &value, double most, const char *unit, int direction, FlyingTexts::Kind kind) {
        // A share of the maximum: an effect of 5 with 2000 HP gives 100. From 1950 it stops at
        // 2000, and no text is shown then, as the value is full.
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

void Player::StopRegenerating() {
    // The flag is read and cleared in one step, so calling this again sends nothing more.
    if (std::exchange(attack->isRegenerating, false)) RequestService::SendSpecialSkillEvent(RestEnds);
}

void Player::SendSkillTowardFocus(int value) {
    const Ref<Monster> monster = focusMonster.Lock();
    const Ref<Character> other = focusCharacter.Lock();
    // Stays at -1 for both when there is no target, or the character is hidden. Here a monster
    // goes before a character.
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

int Player::CurrentSkillId() const {
    return currentSkill ? currentSkill->skillTemplate->id : -1;
}

Ref<SkillLevel> Player::FindSkill(const Ref<SkillTemplate> &skillTemplate) const {
    if (!skillTemplate) return nullptr;
    for (const Ref<SkillLevel> &skill : skills)
        if (skill->skillTemplate->id == skillTemplate->id) return skill;
    return nullptr;
}

bool Player::IsCurrentSkillType2() const {
    return currentSkill && currentSkill->skillTemplate->IsType2();
}

bool Player::IsCurrentSkillType3() const {
    return currentSkill && currentSkill->skillTemplate->IsType3();
}
