#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"

class AuraCharacter;
class Character;
class Image;
class MagicTree;
class MapActor;
class MapItem;
class Monster;

// Who and what is on the map. Messages fill the lists, the game screen steps and paints what stands in them.
// The player is in none of them.
class World {
public:
    static inline ObjectList<Ref<Character>> characters;
    static inline ObjectList<Ref<Monster>> monsters;
    static inline ObjectList<Ref<AuraCharacter>> npcs;
    static inline ObjectList<Ref<AuraCharacter>> npcsToMeet;  // some when the player's task has come so far
    static void MeetNpcs();
    static inline ObjectList<Ref<MapItem>> mapItems;
    static inline Ref<MagicTree> magicTree;  // also one of the npcs
    static void ClearWorldLists();           // the map is left
    static void RemovePet(int ownerId);
    static void RemoveCharacter(const Ref<Character> &character);  // who leaves the map

    // By charId. The first knows the player too: whoever handles a message asks it.
    static Ref<Character> FindActor(int charId);
    static Ref<Character> FindCharacterById(int charId);
    static Ref<Monster> FindMonsterById(int id);
    static Ref<Monster> MonsterAt(int index);  // pets are told of by their owner
    static Ref<AuraCharacter> FindNpcByTemplateId(int templateId);

    // ---- Fight flags: small images that the server tells of.
    struct FlagDefinition {
        int flagId, imageId;
    };
    static inline Array<FlagDefinition> flagDefinitions;
    static void ApplyCharacterFlag(int charId, int flagId);

    // ---- Where the player's task leads, by its step.
    static inline Array<int> taskNpcIds, taskMapIds;
    static int TaskNpcId();  // -1: nowhere
    static int TaskMapId();
    static Ref<AuraCharacter> FindTaskNpc();

    // ---- Rules.
    static bool CanAttackMonster(const Ref<Monster> &monster);
    static bool IsPlayerBusy();
    static bool IsBagFull();
    static bool IsBoxFull();
    static void CountBeans();
    static bool IsMapIdAbove62();
    static bool IsMapId53To62();
    static bool IsSpecialMapState();  // a duel ground
    static Ref<Character> FirstDuelist();
    static Ref<Character> SecondDuelist();

    static inline std::int64_t beanCount = 0;  // in the player's bag
};
