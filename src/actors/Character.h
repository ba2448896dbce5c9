#pragma once

#include <cstdint>
#include <limits>
#include <memory>
#include <string>

#include "actors/MapActor.h"
#include "core/Array.h"
#include "core/ObjectList.h"

class AnimatedSprite;
class EffectInstance;
class GraphicsContext;
class Item;
class Monster;
class SpeechBubble;
class TargetPoint;
class TimedEntry;
struct Blow;
struct CharacterAttack;
struct CharacterConditions;
struct CharacterLooks;
struct CharacterMotion;
struct SkillAnimation;
struct SpecialSkillRelease;

// A humanoid on a map, led by the server: another player, the disciple, a scripted figure, somebody to talk
// to. The player is one, too, and goes their own way: see Player. Here stands what several parts of the game
// ask of one; what only one concern needs is in a record of its own. The sources follow the concerns: the
// life (Character.cpp), the step (CharacterUpdate, CharacterStates, CharacterWalk), skills (CharacterSkills),
// looks (CharacterLooks) and the picture (CharacterPaint).
class Character : public MapActor {
public:
    explicit Character(bool isMe = false);
    ~Character() override;

    int GetX() const override { return x; }
    int GetY() const override { return y; }
    int GetWidth() const override { return 24; }
    int GetHeight() const override { return 32; }

    virtual void Paint(GraphicsContext &g) const;
    virtual void Update();  // one step

    // ---- Who it is, and how strong.
    int charId = 0;  // negative: led by the server
    std::string name;
    std::string levelText;
    virtual std::string GetLevelProgressText() const { return levelText; }
    int race = 0;  // 0, 1 or 2
    std::int64_t power = 0, potential = 0;
    int levelIndex = 0;
    double hp = 0, maxHp = 0, mp = 0, maxMp = 0;
    double displayedHp = 0;  // sinks after hp
    double damage = 0, armor = 0;
    int crit = 0, stamina = 0, maxStamina = 0;
    // What potential points raise: told of the player and their disciples.
    double baseHp = 0, baseMp = 0, baseDamage = 0, baseArmor = 0;
    int baseCrit = 0;
    int hpRegen = 0, mpRegen = 0;  // each 7.8 seconds
    const bool isMe;               // the Player
    int specialKind = 0;           // others' clan; -100: a companion, who doesn't die of having no HP
    bool isSpecialKind = false;    // -2 was told there: shows no aura

    // ---- Who may fight it.
    // Who is in Duel, Training or 1 fights those in the same.
    enum PkMode { Peaceful = 0, Duel = 3, Training = 4, FightsAll = 5 };
    int pkMode = Peaceful;
    static constexpr int everyFlag = 8;  // fights all flags, its own too
    int pkFlag = 0;
    int flagIcon = 0;                                               // small image
    static constexpr int nobody = std::numeric_limits<int>::min();  // disciples have numbers below 0
    int enemyId = nobody;

    // ---- Where it is. Map pixels at the feet; speeds in pixels a step.
    int x = 24, y = 24, vx = 0, vy = 0, speed = 4;
    int direction = 1;  // 1 to the right, -1 to the left
    enum State {
        Standing = 1,
        Running,
        Jumping,
        Falling,
        Dying,  // on the way to where it will lie
        Idle,   // waits for the next step of its walk
        Flying = 10,
        Dead = 14,
        Hidden,  // neither painted nor aimed at
        ServerMove,
    };
    int state = Idle, stateFrame = 0;
    int targetX = 0, targetY = 0;    // in some states counters
    int frame = 0;                   // of the body, as the state sets it
    int Pose() const;                // the frame that is painted: a skill has frames of its own
    virtual int HeadHeight() const;  // from the feet up: names, texts and ceilings are above it
    static constexpr int halfWidth = 11, wallTestHeight = 16;
    int groundX = 0, groundY = 0;  // below it: for its shadow
    Ref<TargetPoint> walkTarget;
    const std::unique_ptr<CharacterMotion> motion;

    bool IsDead() const { return state == Dying || state == Dead; }
    bool IsStill() const { return state == Standing || state == Idle; }
    bool IsInAir() const;

    // ---- What holds it back or hides it.
    bool IsBusy() const;       // dead, blind, or with a skill that takes its time: chooses and begins nothing
    bool isInvisible = false;  // aboard a vehicle
    bool isHiddenName = false;
    bool isHiddenByEffect = false, isHiddenByServer = false;  // neither painted nor stepped
    // Lets go of all that binds or hides it, whoever did it, and of what it has begun. Maps, deaths, revivals
    // and lost connections begin with this: no state needs a message of its own to end.
    virtual void SetFree();

    // ---- What marks it.
    bool isUntargetable = false;
    bool canShowName = true;  // nobody else's name is in the way
    bool snapsShadow = true;  // has one, on the ground below it
    int hurtFrames = 0;
    bool isHurtFlashing = false;
    int hurtFlashFrame = 0;
    bool isFormChanging = false;
    static constexpr int formChangeLength = 100;
    int formChangeFrames = 0;
    int form = 0;  // 1: the monkey
    bool hasSparkleEffect = false;

    // ---- Life and death.
    // As the server tells: blows that are still on their way are counted in them.
    void SetHp(double told);
    void SetMp(double told);
    double HpAfterBlows() const;
    void AwaitBlow(Blow blow);  // hurts when it lands: with its striker's move, or without it
    void LandBlow(const Ref<Object> &striker);
    void PassBlow(const Ref<Object> &striker, const Ref<Object> &shot);  // which carries it from now on
    bool IsDoomed() const;                                               // by a blow on its way
    virtual void StartHurt();
    virtual void SetDead(int x, int y);
    virtual void Revive();
    enum FormChange { Sparkle = 1, Fuse = 4, FuseForGood = 5, Part = 6 };  // as servers number them
    virtual void StartFormChange(int kind);
    void EndFormChange();
    void AppearWithEffect();
    void DisappearWithEffect();

    bool IsPkMode3Or4() const { return pkMode == Duel || pkMode == Training; }
    void ShowChatBubble(const std::string &text);
    Ref<SpeechBubble> chatBubble;

    // ---- Walking (CharacterWalk.cpp).
    void MoveTo(int x, int y, int force);  // the next step of another character's walk; jumps where it is far
    virtual void StartSetPosition(int x, int y, int kind);  // thrown there, kind 1: by a skill
    void SetLastPosition(int x, int y, int frames);         // a faded copy stays there
    void StartRisingOut();                                  // of the map's bottom

    // ---- Who sees it.
    virtual bool CanBeSeen() const;  // else nobody aims at it, taps it or talks to it
    bool IsPupil() const;  // a disciple or partner: always near, and hardly ever meant. Only the name tells
    bool IsOutsideViewX() const;
    bool IsInPaintView() const;
    bool IsOnScreen() const;

    // ---- Skills (CharacterSkills.cpp).
    WeakRef<Monster> focusMonster;  // whom it strikes
    WeakRef<Character> focusCharacter;
    virtual int CurrentSkillId() const { return -1; }  // the player's: what others use is only a picture
    const std::unique_ptr<CharacterAttack> attack;
    const std::unique_ptr<CharacterConditions> conditions;
    ObjectList<WeakRef<Monster>> targetMonsters;  // of an attack that the server tells of
    ObjectList<WeakRef<Character>> targetCharacters;
    virtual void UseSkill(const Ref<SkillAnimation> &animation, bool inAir);
    void StartSkillAnimation(const Ref<SkillAnimation> &animation, bool inAir);
    void ShowSkillAnimation(int animation, bool inAir);  // strikes nobody
    virtual bool StartChargeMode(int mode);              // false: it has begun before
    void StopAttacking();
    virtual void FireSkillAtTargets();
    // A great skill, which the server conducts: the kind is how it stands meanwhile, the variant and the form
    // are those of its pictures. Phase 1 lets it go, phase 2 ends it.
    void CastSpecialSkill(int skillId, bool inAir, int kind, int newDirection, int millis, int variant,
                          int form);
    void StartSpecialSkill(int phase, int skillId, SpecialSkillRelease release);
    bool IsCurrentSkill10Or11() const;  // those that are charged first
    bool IsAttacking() const override;  // a skill's animation runs

    void HoldCharacter(const Ref<Character> &target);
    void HoldMonster(const Ref<Monster> &target);
    void ReleaseHold();
    void EndSkillEffect33();
    void StartSkillEffect40();
    void EndSkillEffect40();
    void StartSkillEffect41();
    void EndSkillEffect41();
    void ClearSkillEffects();
    ObjectList<Ref<TimedEntry>> timedEffects;

    ObjectList<Ref<EffectInstance>> attachedEffects;
    void AddEffect(const Ref<EffectInstance> &effect);  // instead of one with the same id
    void RemoveEffect(int mode, int id);                // mode -1: all

    // ---- Looks (CharacterLooks.cpp).
    int head = 0, body = 0, leg = 0, backItem = 0;  // part ids
    int avatarId = -1;
    int auraId = -1, setEffectId = -1, hatId = -1;
    Ref<AnimatedSprite> follower;
    const std::unique_ptr<CharacterLooks> looks;
    void SetAppearance(int head, int body, int leg, int backItem);  // -1 leaves one as it is
    void SetDefaultBodyAndLeg();
    void SetDefaultBody();
    void SetDefaultLeg();
    void ApplyRaceFlag() { SetDefaultBodyAndLeg(); }
    int GetHeadIconId() const;  // -1: none
    static int LookUpHeadIcon(int head);
    void FindGroundBelow();
    void PlayLevelAuraEffects();

    Array<Ref<Item>> bodyItems;  // what it wears; empty slots are empty references
    bool HasEquippedTemplate(int templateId) const;
    Ref<Monster> petMonster;

    // ---- Painting (CharacterPaint.cpp). Also for portraits and lists.
    void PaintBody(GraphicsContext &g, int x, int y, int direction, int frame, bool withBackItem) const;
    void PaintAttachedEffects(GraphicsContext &g, int layer, int atX, int atY) const;
    void PaintSkillFrame(GraphicsContext &g) const;
    void PaintFollower(GraphicsContext &g) const;
    void PaintShadow(GraphicsContext &g) const;
    void PaintHeadIcon(GraphicsContext &g, int x, int y, bool isMirrored) const;
    void PaintHeadShifted(GraphicsContext &g, int x, int y, int transform) const;
    void PaintHpBar(GraphicsContext &g, int x, int y) const;

    // ---- Of all characters.
    static inline bool showOwnAura = false, showAuraLayers = false;  // options
    static inline bool isBehindPanel = false;  // the game panel says so: then nobody glows

    // Which frames of head, leg and body make each of the 33 body frames, and where they are put.
    struct PartPlace {
        int frame, x, y;
    };
    struct BodyFrame {
        PartPlace head, leg, body;
    };
    static const Table<BodyFrame, 33> partFrames;

    static void LoadImages();
    static Array<int> headIconKeys, headIconValues;

protected:
    // ---- What the player does in their own way. Others do as the server says.
    virtual void UpdateStep();  // of one who is free to act
    virtual bool ChooseWay();   // false: it leaves the map
    virtual void ReportMove() {}
    virtual bool DiesOfNoHp() const { return specialKind != undying; }
    virtual void Suffer(const Blow &blow);
    virtual void CheckMountCall();

    virtual bool MayStrike() const;
    virtual void PayForSkill() {}
    virtual void ReleaseCharge() {}  // the skill that it was gathered for
    virtual void Burst();
    virtual void UpdateSkillRegeneration();
    virtual void StopRegenerating();

    virtual void PaintTargetPointer(GraphicsContext &) const {}

    virtual void UpdateState();
    virtual void UpdateStanding();
    virtual void UpdateRunning();
    virtual void UpdateJumping();
    virtual void UpdateFalling();
    virtual void UpdateIdle();
    virtual void UpdateFlying();

    // ---- What both ways are made of (CharacterStates.cpp).
    bool IsUnderCeiling() const;
    bool IsWallAhead(int row) const;
    bool StopAtWall();
    void Stand();
    void Run(int step);
    void RaiseDust();
    void Rise(int highest);
    bool BumpAgainstCeiling();
    bool MayFall();
    bool Bobs();
    bool Fall();
    void StayIdle();
    bool FallsFromSky();
    void Hover();
    bool GlideToTarget();
    virtual void Place(int x, int y);
    void AddHit(const Ref<Monster> &monster, const Ref<Character> &character);
    enum DustKind { LandingDust = 1, RunningDust, RisingDust };
    void PlayGroundDust(DustKind kind);

private:
    static constexpr int undying = -100;  // a companion

    // Character.cpp.
    template <class Condition>
    void LandBlows(Condition isDue);

    // CharacterWalk.cpp.
    void FollowWalkSteps();
    void GlideToWalkTarget();
    void TakeWalkStep();

    // CharacterUpdate.cpp: what a step does before the states.
    void UpdateFollower();
    void UpdateDisplayedHp();
    void UpdateConditions();
    void UpdateShield();
    void UpdateTitleEffect();
    void LandLateBlows();
    bool IsHeldBack();  // by a condition that leaves it no step of its own
    void UpdateBlindness();
    void UpdateWhistle();
    void UpdateTeleport();
    void UpdateRisingOut();
    void UpdateNameVisibility();
    void UpdateAttachedEffects();
    void Regenerate();
    void MarkOccupiedTiles();
    void PlaySkillSounds();

    // CharacterStates.cpp.
    void GoIdle();
    void LimitToTarget();
    void UpdateDying();
    void UpdateDead();

    // CharacterSkills.cpp.
    void UpdateSkillAnimation();
    void TurnToTarget();
    void EndSkillOutOfView();
    void EndAttack();
    void UpdateHitRecords();
    void UpdateCharge();
    void ChargeStanding();
    void ChargeRising();
    void UpdateCastFrames();

    // CharacterLooks.cpp.
    void UpdateMount();
    void RideMount();
    void StartMountRun();
    int GetAnimatedHead() const;
    void UpdatePetMonster();
    bool HasRedEyes() const;
    void UpdateRedEyes();
    void AdvanceHeadAnimation();
    bool WearsAura() const;   // one that shows
    bool ShowsLevel() const;  // by an aura, instead
    void UpdateAura();

    // CharacterPaint.cpp.
    void PaintWithoutSkill(GraphicsContext &g) const;
    void PaintJumpCopy(GraphicsContext &g) const;
    void PaintHoldLine(GraphicsContext &g) const;
    void PaintBlink(GraphicsContext &g, int x, int y, int direction, int pose) const;
    void PaintRedEyes(GraphicsContext &g, int x, int y, int direction) const;
    void PaintHat(GraphicsContext &g, int pose, int x, int level, int direction, bool isFront) const;
    void PaintFlagIcon(GraphicsContext &g) const;
    void PaintBackItem(GraphicsContext &g, int x, int y, int direction) const;
    void PaintMount(GraphicsContext &g, bool isFront) const;
    void PaintCloudMount(GraphicsContext &g, int x, int y) const;
    bool IsAuraShown() const;
    void PaintAuraLayers(GraphicsContext &g, bool isFront) const;
    void PaintLevelAura(GraphicsContext &g, bool isFront) const;
    void PaintHitMarks(GraphicsContext &g) const;
    void PaintNameAndBar(GraphicsContext &g) const;
    void PaintTitleStrip(GraphicsContext &g, int top) const;
};
