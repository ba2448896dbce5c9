/*
 * Keeps a character's HP in step with blows that are told before they are seen to land. AwaitBlow
 * queues a blow; LandBlow, or LandLateBlows when it is no longer on its way, takes it out and
 * hands it to Suffer. A deadly one leads on to SetDead, which lands the rest before SetFree clears
 * the conditions. The remaining methods handle revival, shape changes, speech and whether the
 * character is in view.
 */
#include "actors/Character.h"

#include <algorithm>

#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/Player.h"
#include "actors/SpeechBubble.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "core/TextFormat.h"
#include "world/Camera.h"
#include "world/FlyingTexts.h"
#include "world/TileMap.h"

Character::Character(bool isMe)
    : isMe(isMe),
      motion(std::make_unique<CharacterMotion>()),
      attack(std::make_unique<CharacterAttack>()),
      conditions(std::make_unique<CharacterConditions>()),
      looks(std::make_unique<CharacterLooks>()) {}

// Defined here because the header only declares the records, and unique_ptr needs their full types
// to delete them.
Character::~Character() = default;

// The records are overwritten in place, since their pointers are const. This also drops all
// waiting blows without landing them.
void Character::SetFree() {
    *conditions = {};
    *attack = {};
    *motion = {};
    walkTarget = nullptr;
    isInvisible = isHiddenName = isHiddenByEffect = isHiddenByServer = isFormChanging = false;
    Player::EndFightOf(*this);  // whoever gets up again isn't beaten on
}

bool Character::IsBusy() const {
    const CharacterAttack &a = *attack;
    return IsDead() || conditions->blindness.IsOn() || a.isChargingModeA || a.isChargingModeB ||
           a.chargeReleased || a.isRegenKind13 || a.cast.isCasting;
}

// ---- Life and death.

void Character::SetHp(double told) {
    hp = told;
    // The told HP already counts these blows. With 100 HP and a blow of 30 waiting, the server
    // tells 70; when the blow lands it still shows 30, but HP stays 70.
    for (Blow &blow : conditions->blows) blow.isInHp = true;
}

void Character::SetMp(double told) {
    mp = told;
    // Lost MP isn't shown by a landing blow, so it can simply be cleared instead of marked.
    for (Blow &blow : conditions->blows) blow.mpDamage = 0;
}

double Character::HpAfterBlows() const {
    double left = hp;
    for (const Blow &blow : conditions->blows)
        if (!blow.isInHp) left -= blow.damage;
    return std::max(left, 0.0);
}

void Character::AwaitBlow(Blow blow) {
    constexpr int longestWay = 2000;
    LandBlow(blow.striker.Lock());  // the one before
    // After this time the blow counts as late even if its striker is still attacking, so it can't
    // wait for ever.
    blow.latestTime = GameTime::now + longestWay;
    conditions->blows.push_back(std::move(blow));
}

template <class Condition>
void Character::LandBlows(Condition isDue) {
    Array<Blow> &blows = conditions->blows;
    for (int i = 0; i < blows.Size();) {
        if (!isDue(blows[i])) {
            ++i;
            continue;
        }
        const Blow blow = std::move(blows[i]);  // a deadly one ends the others
        // It must be out of the list before Suffer: a deadly blow still in it would make IsDoomed
        // true, and SetDead would return without doing anything. Suffer may also empty the list
        // through SetDead, so the loop asks for its size each time.
        blows.erase(blows.begin() + i);
        Suffer(blow);
    }
}

void Character::LandBlow(const Ref<Object> &striker) {
    LandBlows([&](const Blow &blow) { return blow.striker == striker; });
}

void Character::LandLateBlows() {
    LandBlows([](const Blow &blow) { return !blow.IsOnItsWay(); });
}

void Character::PassBlow(const Ref<Object> &striker, const Ref<Object> &shot) {
    // From now on LandBlow with the old striker passes this blow by; it lands with the shot.
    for (Blow &blow : conditions->blows)
        if (blow.striker == striker) blow.striker = shot;
}

bool Character::IsDoomed() const {
    return std::ranges::any_of(conditions->blows, &Blow::isDeadly);
}

void Character::Suffer(const Blow &blow) {
    if (!blow.isInHp) hp = std::max(0.0, hp - blow.damage);
    mp = std::max(0.0, mp - blow.mpDamage);
    // Damage 0 is a miss: it shows a word instead of a number and sets no hurt frames, but effect
    // 80 plays all the same.
    const bool isHit = blow.damage > 0;
    if (blow.showsInTraining || pkMode != Training) {
        const FlyingTexts::Kind kind = !isHit            ? isMe ? FlyingTexts::OwnMiss : FlyingTexts::Miss
                                       : blow.isCritical ? FlyingTexts::Critical
                                       : isMe            ? FlyingTexts::OwnDamage
                                                         : FlyingTexts::Damage;
        FlyingTexts::Add(isHit ? "-" + TextFormat::FormatThousands(blow.damage) : "Hụt", x, y - HeadHeight(),
                         0, -2, kind);
    }
    if (isHit) hurtFrames = 6;
    TargetEffect::StartOn(80, Ref<Character>(this), 1);
    // Death follows the blow's mark, not the HP: a blow that merely takes HP to 0 doesn't call
    // SetDead here.
    if (blow.isDeadly) SetDead(groundX, groundY);
}

void Character::StartHurt() {
    hurtFrames = 6;
    TargetEffect::StartOn(8, Ref<Character>(this), 1);
    isHurtFlashing = true;
    hurtFlashFrame = 0;
}

void Character::SetDead(int deadX, int deadY) {
    if (IsDoomed()) return;  // it dies of that, in a moment
    // Before SetFree, which would drop them unseen. None of them is deadly, as IsDoomed has just
    // shown, so this doesn't lead back into SetDead.
    LandBlows([](const Blow &) { return true; });
    SetFree();
    EndSkillEffect33();
    form = 0;
    hasSparkleEffect = looks->isDisguised = false;
    state = Dying;
    stateFrame = 0;
    targetX = deadX;
    targetY = deadY;
    hp = 0;
    enemyId = nobody;
    pkMode = 0;
}

void Character::Revive() {
    SetFree();
    hp = maxHp;
    mp = maxMp;
    // Dying used the target as the place to lie; it must not carry over into the next state.
    stateFrame = targetX = targetY = 0;
    state = TileMap::IsGround(x, y) ? Standing : Falling;
    TargetEffect::StartOn(109, Ref<Character>(this), 2);
}

// ---- Changing shape, coming and going.

void Character::StartFormChange(int kind) {
    const auto shine = [this](int effect) { EffectList::Play(effect, x, y + 12, 2); };
    formChangeFrames = 0;
    if (kind == Fuse || kind == FuseForGood) shine(34);
    if (kind == Part) shine(38);
    isFormChanging = true;
    // EndFormChange leaves this flag as it is, so it outlasts the change.
    hasSparkleEffect = kind != Sparkle;
}

void Character::EndFormChange() {
    isFormChanging = false;
    formChangeFrames = 0;
}

void Character::AppearWithEffect() {
    isHiddenByEffect = false;
    EffectList::Play(107, x, y + 25, 3, 10);
}

void Character::DisappearWithEffect() {
    isHiddenByEffect = true;
    EffectList::Play(107, x, y + 25, 3, 15);
}

// ---- What is said.

void Character::ShowChatBubble(const std::string &text) {
    if (!chatBubble) chatBubble = Make<SpeechBubble>();
    chatBubble->AddText(text, 0);
}

// ---- What is in view.

bool Character::IsPupil() const {
    return name.starts_with("Đệ tử") || name.starts_with("Người iuu");
}

bool Character::CanBeSeen() const {
    return state != Hidden && !isUntargetable && !isInvisible && !isHiddenByEffect && !isHiddenByServer;
}

bool Character::IsOutsideViewX() const {
    return !Camera::SeesColumn(x);
}

bool Character::IsInPaintView() const {
    // A mount is measured by its own half width, so that the rider isn't dropped while part of the
    // mount is still in view.
    const int halfWidth = looks->mount.isMounted ? CharacterLooks::Mount::halfWidth : GetWidth() / 2;
    return Camera::Sees(x, y, halfWidth, HeadHeight()) && !isFormChanging;
}

bool Character::IsOnScreen() const {
    // With the camera at y 200 and a view 300 high, the feet must be between 210 and 500, both
    // included.
    return CanBeSeen() && !IsOutsideViewX() && y >= Camera::y + 10 && y <= Camera::y + Camera::viewHeight;
}
