#pragma once

#include <cstdint>

#include "actors/MapActor.h"
#include "actors/MonsterTemplate.h"
#include "core/Array.h"
#include "core/ObjectList.h"
#include "core/ObjectMap.h"
#include "net/Awaited.h"

class BigMonster;
class Character;
class EffectBossA;
class EffectBossB;
class EffectMonster;
class EffectTemplate;
class GraphicsContext;
class Image;

// A monster of the map, or a player's pet. It roams around its home, strikes whom the server says, and falls
// over when its HP are gone; the server brings it back.
class Monster : public MapActor {
public:
    Monster();

    // As the map's description and the server's pets tell of one.
    struct Record {
        int id = 0;
        Table<bool, 5> statusFlags{};
        int templateId = 0, level = 0;
        double hp = 0, maxHp = 0;
        int x = 0, y = 0, state = 0, bossLevel = 0;
    };
    explicit Monster(const Record &record);

    int GetX() const override { return x; }
    int GetY() const override { return y; }
    int GetWidth() const override { return width; }
    int GetHeight() const override { return height; }
    int HeadHeight() const { return height; }
    virtual int HitY() const { return GetY(); }  // where hits show
    void WakeUp() override;
    bool IsInactive() const override { return state == Gone || state == DyingState; }
    bool IsAttacking() const override { return state == Attacking; }

    virtual void Paint(GraphicsContext &g) const;
    virtual void Update();
    virtual void SetBodyIcon(int id);  // painted as a small image from now on
    virtual void ClearBodyIcon();

    void AttackCharacter(const Ref<Character> &target, double damage, double mpDamage);
    void AttackMonster(const Ref<Monster> &target);
    virtual void StartHurt();
    void StartDying();
    virtual void Return(double newHp);  // from death, to its home
    void SetFree();                     // of all that skills have done to it
    void UpdateHpBar();
    void StepHpBar();  // what was lost shows for a moment
    void EndSkillEffect40() { skillEffect40Active = false; }
    void EndSkillEffect41() { skillEffect41Active = false; }
    void ReleaseHold() { holdEffectId = 0; }

    Ref<MonsterTemplate> GetTemplate() const;  // none when nobody told of it
    void LoadFrameTemplate();                  // packaged, or asks the server
    static void LoadFrameTemplateOf(int templateId);
    static void ReceiveFrameTemplate(int templateId, const Ref<EffectTemplate> &frameData);
    static void DropFrameTemplates();  // of kinds that this map doesn't have, once many have been met
    bool IsActive() const;             // has its frames, and isn't gone
    bool IsVisibleOnScreen() const;

    // Over the monsters of the map.
    static Ref<EffectBossA> FindEffectBossA();
    static Ref<EffectBossB> FindEffectBossB();
    static Ref<EffectMonster> FindEffectMonster();
    static Ref<BigMonster> GetBigMonsterAt(int index);
    virtual bool IsSpecialMonster() const { return false; }  // one of these four

    int id = 0;  // its place in the map's description; of a pet, its owner's charId
    int templateId = 0, level = 0;
    double hp = 0, maxHp = 0;
    int x = 0, y = 0;  // map pixels at the feet
    int homeX = 0, homeY = 0;
    int dir = 1, flyDirY = 1;
    int width = 0, height = 0;
    enum State { Gone, DyingState, Standing, Attacking, Resting, Moving, Falling, Hurt };
    int state = Gone;
    int stateVar1 = 0, stateVar2 = 0, stateVar3 = 0;  // counters of each state
    Table<bool, 5> statusFlags{};  // the second and fifth: doesn't walk; the fourth: stands
    int bossLevel = 0, bossAuraKind = 0;
    bool ownedByPlayer = false;  // a pet

    bool isDead = false, deathFallDone = false;
    std::int64_t fallTime = 0;  // of those that are gone, the first to fall returns first

    // Whom it strikes.
    WeakRef<Character> targetCharacter;
    WeakRef<Monster> targetMonster;
    WeakRef<Character> lastAttacker;
    int hurtTicks = 0, standHoldTicks = 0;

    // What skills have done to it.
    bool timedStun = false;
    int timedStunSeconds = 0;
    std::int64_t timedStunLastTick = 0;
    int holdEffectId = 0;
    bool skillEffect40Active = false, skillEffect41Active = false;
    bool pinned = false;  // drawn there and not stepped
    int pinnedX = 0, pinnedY = 0;
    bool IsImmobilised() const {
        return holdEffectId != 0 || timedStun || skillEffect40Active || skillEffect41Active;
    }

    bool hidden = false;
    bool bodyIconShown = false;
    int bodyIconId = 0;
    bool shadowShown = true;
    int shadowX = 0, shadowY = 0;  // the ground below it

    int frame = 0, frameStep = 0;

    // The bar: of the focused monster, and of big ones.
    int hpPercent = 100, hpShownPercent = 0;

    static inline Array<Ref<MonsterTemplate>> templates;

    // The pictures of each action of a monster, by the number of its template: told by the server.
    static inline ObjectMap<int, Array<Array<int>>> frameTableMap;

    static inline Ref<Image> hpFrameImage;  // also has the arrow over whom the player aims at
    // Bars over monsters and characters: their frame, and by how much is left.
    static inline Ref<Image> barFrameImage, highBarImage, middleBarImage, lowBarImage;
    static void LoadImages();

protected:
    void Enter(State next);  // with its counters at 0
    void TakeSize();         // of its picture
    void PaintBody(GraphicsContext &g, const Ref<EffectTemplate> &picture, int pictureFrame, int atX, int atY,
                   int iconLift) const;
    void PaintHpBar(GraphicsContext &g, int pieces) const;  // of two it is twice as long
    static constexpr int bodyIconLift = 9;
    static inline Ref<Image> bigShadowImage;

    // Frame numbers for what it does, by kind, or as the server tells.
    struct FrameTables {
        Array<int> stand, move, moveSmall, attack, rangedAttack, hurt;
    };
    FrameTables frames;
    bool frameSetsPending = true, hasOwnFrames = false;

    void NextFrame(const Array<int> &table);
    void UpdateFall();
    void UpdateConditions();  // that skills have left it in

private:
    static inline Awaited<int> awaitedTemplates;

    struct Poses;
    int HurtFrame(bool isSecond) const;
    void UpdateShadowPoint();
    int hpDropStep = 0;
    int bobCounter = 0, bobOffset = 0;
    bool bobUp = false;

    void FetchFrameSets();
    void UpdateEffects();
    void UpdateBossAura();
    void ShootAtChargers();
    static Ref<Character> MakeMark(int markX, int markY);  // for shots at a place
    void Bob();
    void Fall(int push, int lift);
    void UpdateDying();
    void UpdateStand();
    void UpdateMove();
    bool TurnAtEdge(const MonsterTemplate &kind);
    void Fly(const MonsterTemplate &kind);
    enum AttackPhase { Aiming, Struck };
    void BeginAttack(const MapActor &target);
    void Strike();
    void UpdateAttack();
    void UpdateRest();
    void UpdateHurt();
};
