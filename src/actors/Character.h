#pragma once

#include <cstdint>
#include <string>

#include "actors/MapActor.h"
#include "core/Array.h"
#include "core/ObjectList.h"

class Arrow;
class AuraCharacter;
class BuffTimer;
class ClanInfo;
class GraphicsContext;
class InfoPopup;
class Item;
class Monster;
class TaskRecord;
class TimedEntry;

// A humanoid on a map: the player, other players, the disciple, scripted figures.
class Character : public MapActor {
public:
    static Ref<Character> MyCharacter();  // made on first use
    static void ResetMyCharacter() { myCharacter = nullptr; }

    virtual void Update() {}                   // Not built yet.
    virtual void Paint(GraphicsContext &g) {}  // Not built yet.
    void FireSkillAtTargets() {}               // Not built yet.
    void OnAttackDone() {}
    bool FindGatewayHere() const { return false; }         // Not built yet.
    bool FindFlaggedGatewayHere() const { return false; }  // Not built yet.

    int GetX() const override { return x; }
    int GetY() const override { return y; }
    int GetWidth() const override { return 24; }
    int GetHeight() const override { return 32; }

    int charId = 0;
    std::string name;
    int race = 0;
    bool isMe = false;
    double hp = 0, maxHp = 0, mp = 0, maxMp = 0;

    // Map pixels at the feet; direction is 1 to the right, -1 to the left.
    int x = 24, y = 24, direction = 1;
    static constexpr int deadState = 14;
    int state = 6;
    int width = 22, height = 32;

    // What the last move request carried, and what holds the next one back.
    int lastSentX = 0, lastSentY = 0, lastSentDirection = 1, lastSentState = 5;
    bool arrivalLock = false, skillMoveLock = false;
    bool flyCostsMp = true, airMoveFree = false;
    int energyCostKind = 0;

    int pendingHead = -1, pendingBody = -1, pendingLeg = -1, pendingBackItem = -1;

    // Empty slots are empty references.
    Array<Ref<Item>> bodyItems, bagItems, boxItems;
    Ref<TaskRecord> task;
    Ref<ClanInfo> clan;
    ObjectList<Ref<TimedEntry>> timedEffects;
    bool hasDisciple = false, hasPartner = false;

    WeakRef<Monster> focusMonster;
    WeakRef<Character> focusCharacter;
    WeakRef<AuraCharacter> focusAura;  // whom the player talks to
    Ref<Arrow> arrow;

    static inline Ref<Character> myCharacter;

    // The server owes data before the game can go on: the wait screen shows.
    static inline bool sharedFlagA = false;
    static inline bool controlsLocked = false;
    static inline bool isEnteringGateway = false;

    static inline Ref<InfoPopup> currentPopup;
    static inline bool popupOpen = false;
    static inline bool showOwnAura = false, showAuraLayers = false;  // options
    static inline ObjectList<Ref<BuffTimer>> buffTimers;
    static inline Array<Array<Array<int>>> partFrames;
};
