#pragma once

#include <cstdint>
#include <memory>
#include <optional>

#include "actors/Character.h"
#include "gfx/Box.h"
#include "net/Wait.h"

class AuraCharacter;
class ClanInfo;
class Command;
class MapGateway;
class MapItem;
class SkillGroup;
class SkillLevel;
class SkillTemplate;
class TaskRecord;
struct ServerValues;
struct Trail;

// The player goes and fights at will and tells the server, which leads everybody else. The sources follow the
// concerns: the step and the life (Player.cpp), moving (PlayerStates), ways, gateways and what the server
// hears of them (PlayerWalk), aiming (PlayerFocus), skills (PlayerSkills), and things (PlayerItems).
class Player : public Character {
public:
    static Ref<Player> Me();  // made on first use, and anew after a return to the login
    static void Forget();

    void Update() override;
    void SetFree() override;
    void SetDead(int x, int y) override;
    bool IsExhausted() const;  // dead, and the player reads why nothing is done
    void Revive() override;
    void StartHurt() override;
    void StartFormChange(int kind) override;

    std::int64_t levelProgress = 0;  // in 1/10000
    Array<std::string> levelTitles;
    void ComputeLevelProgress();
    std::string GetLevelProgressText() const override;  // "title+5.07%"

    const std::unique_ptr<ServerValues> server;
    void SetCountdownNotice(const std::string &text, int a, int b, int seconds);
    static Trail hpTrail, mpTrail;              // as the bars show them
    static inline bool controlsLocked = false;  // keys and taps don't lead the player

    // ---- Going somewhere (PlayerWalk.cpp).
    bool mayFly = true;            // not before a certain task
    Ref<Command> pendingCommand;   // on arrival
    void PerformPendingCommand();  // once
    bool IsRightAbove(int toX, int toY) const;

    int lastSentX = 0, lastSentY = 0;     // where the server last heard that the player is
    static inline int sentMoveCount = 0;  // since the last report of how long so many took
    void ReportMove() override;  // unless the server knows, or the player is on the way to another map
    void StartSetPosition(int x, int y, int kind) override;
    void RelocateTo(int x, int y);  // back from where the server lets nobody go

    // Gateways. The first two need an action to be entered.
    Ref<MapGateway> FindGatewayHere() const;
    Ref<MapGateway> FindFlaggedGatewayHere() const;
    static inline bool isEnteringGateway = false;  // no move is sent
    void AwaitGateway();                           // until the server lets the player through
    void AwaitNextMap();  // on the way there the player takes no orders, but not for ever

    // ---- Aiming (PlayerFocus.cpp). At a monster, a character, somebody to talk to or a thing: at most one
    // of the four, unless the player chose more.
    WeakRef<AuraCharacter> focusAura;  // to talk to
    WeakRef<MapItem> focusItem;
    static inline bool manualFocus = false;     // at whom the player has chosen
    static inline bool focusLocked = false;     // the automation holds it
    void SetFocus(const Ref<MapActor> &actor);  // as the player chose: also nobody
    void ClearAllFocus();
    void FocusNextTargetOnScreen();
    bool FocusNearestItem();  // false: there is one, but the bag is full
    void UpdateAutoFocus();
    bool HasAttackableFocus() const;
    bool CanAttackCharacter(const Ref<Character> &other) const;
    std::optional<Box> talkButton;  // floats over another player who is aimed at

    static inline bool autoFightArmed = false;  // the player has struck a monster
    // Above 0 the player strikes on: after two fire presses, or a tap on the target. It ends when the player
    // wants something else, or can't strike.
    static inline int approachCountdown = 0;
    // This one is dead or gone, or the aim fell on it by itself: the player doesn't strike on at it. Nor at
    // anybody after a death of their own.
    static void EndFightOf(const Character &character);

    // ---- Skills (PlayerSkills.cpp).
    Ref<SkillGroup> skillGroup;
    ObjectList<Ref<SkillLevel>> skills;
    Ref<SkillLevel> currentSkill;
    int CurrentSkillId() const override;  // of its template; -1: none
    Ref<SkillLevel> FindSkill(const Ref<SkillTemplate> &skillTemplate) const;
    bool IsCurrentSkillType2() const;  // cast on players
    bool IsCurrentSkillType3() const;
    double ManaCost(const SkillLevel &skill) const;
    void UseCurrentSkill();
    void UseSkill(const Ref<SkillAnimation> &animation, bool inAir) override;
    void StartChargeSkill();
    bool StartChargeMode(int mode) override;
    void FireSkillAtTargets() override;
    void ReportAttack();  // on whom the player aims at
    void SendSkillTowardFocus(int value);

    // ---- Things and tasks (PlayerItems.cpp).
    Array<Ref<Item>> bagItems, boxItems;
    std::int64_t gold = 0;
    int gems = 0, rubies = 0;
    std::string goldText, gemsText, rubiesText;
    std::int64_t GetTotalGems() const { return std::int64_t{gems} + rubies; }
    Ref<TaskRecord> task;
    Ref<ClanInfo> clan;
    void BoxSort();
    void ClearTaskAndQuestItems();
    Ref<Item> FindBean() const;
    std::int64_t CountItemsByTemplate(int templateId) const;  // in the bag
    void TryOn(const Item &item);  // until something else is tried on, or the shop closes
    void RememberParts();
    void ApplyPendingParts();

protected:
    bool DiesOfNoHp() const override { return false; }
    void Suffer(const Blow &blow) override;
    void CheckMountCall() override;
    bool RefreshMountFromItems();
    void UpdateStep() override;
    bool ChooseWay() override;
    void Place(int x, int y) override;

    bool MayStrike() const override;
    void PayForSkill() override;
    void ReleaseCharge() override;
    void Burst() override;
    void UpdateSkillRegeneration() override;
    void StopRegenerating() override;

    void PaintTargetPointer(GraphicsContext &g) const override;  // to where the server leads the player

    void UpdateState() override;
    void UpdateStanding() override;
    void UpdateRunning() override;
    void UpdateJumping() override;
    void UpdateFalling() override;
    void UpdateIdle() override { StayIdle(); }
    void UpdateFlying() override;

private:
    Player();  // there is one
    template <class Made, class... Arguments>
    friend Ref<Made> Make(Arguments &&...arguments);
    static inline Ref<Player> me;

    void StayInSight();

    // PlayerStates.cpp.
    void LeadCompanion();
    void StartFlying();
    void Land();
    void StartBobIfHighAboveGround();
    void UpdateServerMove();

    // PlayerWalk.cpp.
    void FollowWalkTarget();
    std::optional<int> TopOfWallAhead() const;
    void WalkOnGround(int dx);
    void FlyToWalkTarget(int dx, int dy);
    void ArriveAtWalkTarget();
    void PayForFlying();
    bool IsInGatewayZone() const;  // of one that takes whoever walks in
    bool WalksIntoGateway();       // and hasn't asked it since the player came
    void EnterGatewayZone();       // asks the server, once
    void GiveUpNextMap();
    Ref<MapGateway> FindManualGateway(bool isFlagged) const;
    bool IsOnHomeMap() const;
    std::optional<Wait> nextMap;    // that the player is on the way to
    bool isAtAskedGateway = false;  // it isn't asked again before the player has left it

    // PlayerItems.cpp: what the player wears while other parts are tried on. -1: none.
    int pendingHead = -1, pendingBody = -1, pendingLeg = -1, pendingBackItem = -1;

    // PlayerFocus.cpp.
    enum FocusSlot { MonsterSlot, AuraSlot, CharacterSlot, ItemSlot };
    void ClearOtherFocus(int kept);
    bool KeepsManualFocus();
    void FocusNearest();
    void UpdateTalkButton();
    ObjectList<WeakRef<MapActor>> focusCandidates;
    int focusCheckDelay = 0;
};
