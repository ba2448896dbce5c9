// One step of a character: what is done to it, what it does, and then its state.

#include <algorithm>
#include <fmt/format.h>
#include <utility>
#include <vector>

#include "actors/AnimatedSprite.h"
#include "actors/Arrow.h"
#include "actors/AuraCharacter.h"
#include "actors/Character.h"
#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/FootDust.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/SpeechBubble.h"
#include "actors/TimedEntry.h"
#include "actors/effects/AttachedEffect.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/BitmapFont.h"
#include "ui/ClientOptions.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

constexpr int second = 1000;
constexpr int hurtPose = 23, kneelPose = 17, holdPose = 16, airHoldPose = 31;

}  // namespace

// Late blows land first, so they reach even a character whose stunned pose or hidden state ends
// the step early. Each return below leaves out what follows it, so a cast takes the place of
// conditions and movement.
void Character::Update() {
    constexpr int longestPose = 150;
    CharacterConditions &c = *conditions;
    LandLateBlows();
    if (c.isStunnedPose) {
        frame = hurtPose;
        // The count is raised before the test, so the pose lasts up to 151 steps; the next step
        // without it resets the count.
        if (++c.stunnedPoseFrames > longestPose) c.isStunnedPose = false;
        return;
    }
    c.stunnedPoseFrames = 0;
    if (isHiddenByEffect || isHiddenByServer) return;

    UpdateFollower();
    if (hp <= 0 && DiesOfNoHp() && !IsDead()) SetDead(x, y);
    UpdateDisplayedHp();

    if (attack->cast.isCasting) {
        // The flag falls before UpdateCastFrames, so the last step of a cast still sets its frames
        // and then reports the place. Ordinary movement waits for the next step.
        if (attack->cast.endTime < GameTime::now || IsDead()) attack->cast.isCasting = false;
        UpdateCastFrames();
        if (!attack->cast.isCasting) ReportMove();  // the recoil has carried it along
        if (snapsShadow) FindGroundBelow();
        return;
    }
    UpdateConditions();
    PlaySkillSounds();
    // Nothing keeps the dead from lying down.
    if (!IsDead()) {
        // UpdateStep, which otherwise updates the attached effects, is skipped here; without this
        // call the ice couldn't take itself out.
        if (c.ice.IsOn()) return UpdateAttachedEffects();  // the ice is one of them
        if (c.blindness.IsOn()) return UpdateBlindness();
        if (attack->isRegenKind13) return UpdateWhistle();
    }
    if (attack->isChargingModeA || attack->isChargingModeB) return UpdateCharge();
    UpdateStep();
}

void Character::UpdateFollower() {
    constexpr int behind = 20, above = 40, edge = 100;
    if (!follower) return;
    if (GameTime::Every(3)) {
        const int side = Player::Me()->direction == 1 ? -behind : behind;
        // std::clamp needs an upper bound no smaller than the lower one, and std::max sees to that
        // on narrow maps: at a width of 150 the bound of 50 is raised to 100.
        follower->targetX = std::clamp(x + side, edge, std::max(edge, TileMap::pixelWidth - edge));
        follower->targetY = y - above;
        follower->direction = follower->x < x ? 1 : -1;
    }
    follower->Update();
}

// The shown value stands still while flashing, then halves its distance to hp in each step, by at
// least 1 and never past hp: 200 over an hp of 100 goes to 150, 125, 112.5. A gain in hp shows at
// once.
void Character::UpdateDisplayedHp() {
    constexpr int flashes = 20;
    if (isHurtFlashing) {
        if (++hurtFlashFrame < flashes) return;
        isHurtFlashing = false;
        hurtFlashFrame = 0;
        return;
    }
    displayedHp = displayedHp > hp ? std::max(hp, displayedHp - std::max(1.0, (displayedHp - hp) / 2)) : hp;
}

void Character::UpdateConditions() {
    const Ref<Character> self(this);
    const CharacterConditions &c = *conditions;
    if (c.hypnosis.IsOn() && GameTime::Every(10)) EffectList::Play(41, x, y, 3);
    if (c.teleportStun.IsOn() && GameTime::Every(5)) TargetEffect::StartOn(113, self, 1);
    UpdateShield();
    UpdateTitleEffect();
    if (y < 0 && Player::Me()->focusCharacter == self) Player::Me()->focusCharacter = nullptr;
    if (isFormChanging && ++formChangeFrames >= formChangeLength) EndFormChange();
    if (hasSparkleEffect && GameTime::Every(25)) TargetEffect::StartOn(114, self, 1);
}

void Character::UpdateShield() {
    constexpr int foot = 37;
    Ref<EffectInstance> &shield = looks->shieldEffect;
    if (!looks->hasShield) return;
    // Each fifth step starts a fresh effect in place of the last, and the steps between carry it
    // along. Before the first one there may be none, hence the null test.
    if (GameTime::Every(5)) shield = EffectInstance::Create(33, x, y + foot, 3, 3, 1);
    if (!shield) return;
    shield->x = x;
    shield->y = y + foot;
    shield->Update();
}

// "effect,seconds", as the server last told of this character.
void Character::UpdateTitleEffect() {
    constexpr int overHead = 54;
    const std::string &title = CharacterLooks::titleEffects.Get(std::to_string(charId));
    CharacterLooks &l = *looks;
    // The text is parsed only when it differs from the key. The key is stored before parsing, so a
    // text without a valid id isn't tried again in each step.
    if (title != l.titleEffectKey) {
        l.titleEffect = nullptr;
        l.titleEffectKey = title;
        const auto parts = GameUtil::Split(GameUtil::Trimmed(title), ",");
        const auto id = parts.empty() ? std::nullopt : GameUtil::ParseInt(parts[0]);
        if (!id) return;
        // "57,30" shows effect 57 for 30 seconds; "57" or "57,0" gives 0 seconds, stored as an end
        // of 0, which means that the effect has no end.
        const int seconds = parts.Has(1) ? GameUtil::ParseInt(parts[1]).value_or(0) : 0;
        l.titleEffect = EffectInstance::Create(*id, x, y - overHead, 1, -1, 1);
        l.titleEffectEnd = seconds >= 1 ? GameTime::now + seconds * second : 0;
    }
    if (!l.titleEffect) return;
    l.titleEffect->x = x;
    l.titleEffect->y = y - overHead;
    l.titleEffect->Update();
    if (l.titleEffectEnd == 0 || GameTime::now < l.titleEffectEnd) return;
    l.titleEffect = nullptr;
    // Both the key and the server's entry have to go: with the entry left in place, the next step
    // would see a text unlike the empty key and start the effect anew.
    l.titleEffectKey.clear();
    CharacterLooks::titleEffects.Remove(std::to_string(charId));
}

void Character::UpdateBlindness() {
    if (GameTime::Every(5)) TargetEffect::StartAt(113, x, y, 1);
    frame = hurtPose;
    if (TileMap::TileFlagsAtPixel(x, y) == 0) Hover();
}

void Character::UpdateWhistle() {
    constexpr int longest = 500;
    frame = kneelPose;
    if (GameTime::Every(5)) {
        TargetEffect::StartAt(154, x, y - 10, 2);
        TargetEffect::StartAt(1, x, y + 10, 1);
    }
    if (++attack->specialFrames >= longest) attack->isRegenKind13 = false;
}

// ---- The step of one who is free to act.

void Character::UpdateStep() {
    if (snapsShadow) FindGroundBelow();
    if (isInvisible) return;
    if (chatBubble) chatBubble->StepFrame();
    if (motion->jumpFadeFrames > 0) --motion->jumpFadeFrames;

    UpdateSkillAnimation();
    UpdatePetMonster();
    // The local Ref keeps the arrow alive through its own Update, even if that clears
    // attack->arrow; the same holds for the attached effect below.
    if (const Ref<Arrow> arrow = attack->arrow) arrow->Update();
    if (const Ref<AttachedEffect> effect = attack->attachedEffect) effect->Update();
    UpdateHitRecords();
    if (!isMe && !IsInPaintView()) EndSkillOutOfView();
    // Arrows, effects and hit records have had their step by now, so they go on while the
    // character is held; regeneration, movement and state don't.
    if (IsHeldBack()) return;

    if (hp > 0) Regenerate();
    if (!ChooseWay()) return;
    UpdateState();
    MarkOccupiedTiles();
    // This comes after UpdateState so that the hurt pose replaces the frame the state has chosen.
    if (hurtFrames > 0) {
        frame = hurtPose;
        --hurtFrames;
    }
    UpdateTeleport();
    if (state != Flying) motion->flyBobOffset = 0;
    if (attack->isRegenerating) UpdateSkillRegeneration();
    if (motion->isRisingOut) UpdateRisingOut();
    UpdateMount();
    UpdateAttachedEffects();
    UpdateRedEyes();
    AdvanceHeadAnimation();
    UpdateAura();
}

bool Character::IsHeldBack() {
    CharacterConditions &c = *conditions;
    if (IsDead()) return false;
    if (c.vines.IsOn()) {
        if (GameTime::Every(5)) EffectList::Play(32, x, y + 24, 3, 5);
        return true;
    }
    if (c.teleportStun.IsOn() || c.hypnosis.IsOn()) return true;
    if (!c.holding.IsOn()) return false;
    // Both are weak references, so Lock() gives null once the object no longer exists. One's own
    // character can also break the hold by running towards a walk target.
    const Ref<Character> character = c.heldCharacter.Lock();
    const Ref<Monster> monster = c.heldMonster.Lock();
    const bool isGone =
        (character && character->IsDead()) || (monster && monster->IsInactive()) || (!character && !monster);
    if (isGone || (isMe && state == Running && walkTarget)) ReleaseHold();
    // The step that releases the hold still shows its pose and returns true, so acting resumes in
    // a later step.
    frame = TileMap::IsGround(x, y) ? holdPose : airHoldPose;
    return true;
}

// UpdateStep calls this only with hp above 0, so it doesn't bring back one who is at zero. Kinds 0
// and 12 add to mp and fall through to hp.
void Character::Regenerate() {
    if (GameTime::tick780) {
        for (const Ref<TimedEntry> &entry : timedEffects) {
            const double value = entry->value;
            switch (entry->kind) {
                case 0:
                case 12: mp += value; [[fallthrough]];
                case 4:
                case 17: hp += value; break;
                // Takes 3% of maxHp but leaves at least 1: with a maxHp of 1000, an hp of 20 would
                // fall to -10 and becomes 1.
                case 13: hp = std::max(1.0, hp - maxHp * 3 / 100); break;
            }
        }
    }
    if (GameTime::tick7800) {
        hp += std::max(0, hpRegen);
        mp += std::max(0, mpRegen);
    }
    hp = std::min(hp, maxHp);
    mp = std::min(mp, maxMp);
}

// The result is true in each case here, so UpdateStep goes on to UpdateState. Waiting for
// IsStill() keeps the next walk step from cutting a run short.
bool Character::ChooseWay() {
    UpdateNameVisibility();
    if (IsStill()) FollowWalkSteps();
    return true;
}

void Character::UpdateState() {
    switch (state) {
        case Standing: return UpdateStanding();
        case Running: return UpdateRunning();
        case Jumping: return UpdateJumping();
        case Falling: return UpdateFalling();
        case Dying: return UpdateDying();
        case Idle: return UpdateIdle();
        case Flying: return UpdateFlying();
        case Dead: return UpdateDead();
    }
}

void Character::UpdateTeleport() {
    constexpr int steps = 10, landing = 38;
    CharacterMotion &m = *motion;
    if (!m.isTeleporting) return;
    const Ref<Character> self(this);
    if (m.teleportCounter == 0) TargetEffect::StartOn(60, self, 1);
    // Counts 1 to 10 wait and the 11th call moves. MoveTo finds isTeleporting still set and calls
    // Place, which clears the flag and so ends these calls.
    if (++m.teleportCounter <= steps) return;
    MoveTo(m.teleportX, m.teleportY, 1);
    TargetEffect::StartOn(60, self, 1);
    if (!isMe || IsDead()) return;
    if (!IsInAir()) ReportMove();
    if (!IsAttacking()) ShowSkillAnimation(landing, IsInAir());  // a blow goes on
}

static constexpr int riseOutSpeed = -8;

// Only from there, and with no ground to stand on.
void Character::StartRisingOut() {
    constexpr int edge = 100;
    FindGroundBelow();
    // FindGroundBelow has to run before this, as the test reads groundX and groundY.
    if (y < TileMap::pixelHeight - edge || TileMap::IsGround(groundX, groundY)) return;
    motion->isRisingOut = true;
    state = Jumping;
    vy = riseOutSpeed;
}

// The jump goes on until it is high enough, or something ends it: a ceiling, or the top of a low map.
void Character::UpdateRisingOut() {
    constexpr int height = 240;
    // On a map 1000 pixels high the rise goes on until y is 760 or less. Setting vy anew in each
    // step undoes any slowing by the jump state.
    if (state == Jumping && y > TileMap::pixelHeight - height) {
        vy = riseOutSpeed;
        return;
    }
    motion->isRisingOut = false;
    vy = 0;
    state = Falling;
}

// ---- What others see and hear of it.

void Character::UpdateNameVisibility() {
    if (!GameTime::Every(5) || charId < 0) return;
    auto hides = [this](const Character &other) {
        if (&other == this) return false;
        // The value of above is positive when the other stands higher. On one level two characters
        // hide each other's names within 34 pixels; otherwise only the lower one yields, as this
        // one at y 120 does to another at 100.
        const int dx = std::abs(other.x - x), above = y - other.y;
        return (above == 0 && dx < 35) || (above >= 1 && above <= 31 && dx < 23);
    };
    // Villagers' names always stay, so one's own gives way where the two would touch.
    auto touchesNameOf = [this](const AuraCharacter &npc) {
        constexpr int gap = 6, farthest = 150, lineHeight = 15;
        const int apart = std::abs(npc.x - x);
        if (std::abs(npc.y - y) > lineHeight || apart > farthest || !npc.npcTemplate) return false;
        const Ref<BitmapFont> &font = BitmapFont::fontBoldWhite;
        // Names are taken as centred, so they touch when the distance is less than half the two
        // widths together plus the gap: widths of 60 and 80 touch below 76 pixels.
        return apart < (font->GetWidth(name) + font->GetWidth(npc.npcTemplate->name)) / 2 + gap;
    };
    canShowName = std::ranges::none_of(World::characters, [&](const auto &other) { return hides(*other); }) &&
                  std::ranges::none_of(World::npcs, [&](const auto &npc) { return touchesNameOf(*npc); });
}

// One that is over takes itself out.
void Character::UpdateAttachedEffects() {
    // The size is read again in each turn because an effect may leave the list during its Update.
    for (int i = 0; i < attachedEffects.Size(); ++i) attachedEffects.ElementAt(i)->Update();
}

// Tiles give way under who stands on them, and come up in the next step unless somebody still does.
void Character::MarkOccupiedTiles() {
    static std::vector<std::pair<int, int>> marked;
    static int markedIn = 0;
    // Both statics are shared by all characters. The first call in a new step clears the flags of
    // the step before, and later calls only add theirs; clearing in each call would raise tiles
    // under others.
    if (std::exchange(markedIn, GameTime::stepCount) != GameTime::stepCount) {
        for (const auto &[atX, atY] : marked) TileMap::ClearTileFlag(atX, atY, TileMap::Sunk);
        marked.clear();
    }
    const bool isOnFoot = IsStill() || state == Running;
    if (!isOnFoot || ClientOptions::LowGraphics() || !TileMap::TestTileFlag(x, y + 1, TileMap::Yielding))
        return;
    // With the feet on a tile's top edge, y + 1 lies in the tile underfoot and y - 2 in the one
    // above it.
    for (const int row : {y + 1, y - 2}) {
        TileMap::OrTileFlagAt(x, row, TileMap::Sunk);
        marked.emplace_back(x, row);
    }
}

void Character::PlayLevelAuraEffects() {
    constexpr int first = 9, last = 13, strong = 12, patience = 50;
    const bool auraReplacesIt = auraId >= 0 && !(isMe && showOwnAura);
    if (isBehindPanel || isSpecialKind || isFormChanging || form == 1 || auraReplacesIt) return;
    // Counted ahead of the level test because PlaySkillSounds reads stillFrames too, for the
    // hovering sound, whatever the level.
    const int still = ++motion->stillFrames;
    if (levelIndex < first || levelIndex > last) return;
    if ((still == 40 || still == patience) && !ClientOptions::LowGraphics()) {
        FootDust::StartBoth(x, y);
        PlayGroundDust(LandingDust);
    }
    if (still <= patience) return;
    const Ref<Character> self(this);
    // Past the range test above, this is true only for a levelIndex of 13, which adds a second
    // effect to that of the race.
    const bool isStrong = levelIndex > strong;
    auto play = [&](int effect, int steps) {
        if (GameTime::Every(steps)) TargetEffect::StartOn(effect, self, 1);
    };
    switch (race) {
        case 0:
            play(114, 25);
            if (isStrong) play(132, 4);
            break;
        case 1:
            play(132, 4);
            if (isStrong) play(131, 7);
            break;
        case 2:
            play(131, 7);
            if (isStrong) play(114, 25);
            break;
    }
}

void Character::PlayGroundDust(DustKind kind) {
    constexpr int strong = 9, nearGround = 5;
    if (ClientOptions::LowGraphics()) return;
    auto puff = [this](int effect, int top) { EffectList::Play(effect, x - 5, top, 2); };
    if (kind == LandingDust && levelIndex >= strong) puff(19, y + 20);
    if (kind == RunningDust && hasSparkleEffect && GameTime::Every(5) && !(isMe && form == 1))
        puff(22, y + 35);
    // Only the start of a rise stirs dust: with the ground at y 300, a character at 295 still does
    // and one at 294 doesn't.
    if (kind == RisingDust && levelIndex >= strong && groundY - y <= nearGround) puff(19, groundY + 20);
}

void Character::PlaySkillSounds() {
    constexpr int flyPose = 8, still = 20;
    auto &sounds = *ClientOptions::Instance();
    if (isMe && state == Flying && frame == flyPose && motion->stillFrames > still && GameTime::Every(20))
        sounds.PlayHovering();

    if (!attack->skillAnim || !attack->HasFramesLeft() || !GameTime::Every(5) || (!isMe && IsOutsideViewX()))
        return;
    static constexpr std::pair<int, int> audible[] = {{0, 6},     {14, 20},   {28, 34},   {63, 69},
                                                      {164, 164}, {183, 183}, {186, 186}, {192, 192}};
    const int id = attack->skillAnim->id;
    // Both ends of a range count, so id 20 is heard and 21 isn't.
    if (std::ranges::any_of(audible,
                            [id](const auto &range) { return range.first <= id && id <= range.second; }))
        sounds.PlayActorSound(Pose() >= 9 && Pose() <= 11);
}
