#include "world/World.h"

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/SpriteEffectBase.h"
#include "world/MapItem.h"
#include "world/MiniMap.h"

void World::ClearWorldLists() {
    characters.RemoveAllElements();
    mapItems.RemoveAllElements();
    monsters.RemoveAllElements();
    npcs.RemoveAllElements();
    magicTree = nullptr;
    SpriteEffectBase::RemoveAll();
    EffectLayerList::ClearWorld();
    MiniMap::ResetForMap();
}

// Not built yet.
Ref<Character> World::FindActor(int charId) {
    return {};
}

// Not built yet.
Ref<Character> World::FindCharacterById(int charId) {
    return {};
}

// Not built yet.
Ref<Monster> World::FindMonsterById(int id) {
    return {};
}

// Not built yet.
Ref<Monster> World::MonsterAt(int index) {
    return {};
}

// Not built yet.
Ref<AuraCharacter> World::FindNpcByTemplateId(int templateId) {
    return {};
}

// Not built yet.
void World::ApplyCharacterFlag(int charId, int flagId) {}

// Not built yet.
int World::TaskNpcId() {
    return {};
}

// Not built yet.
int World::TaskMapId() {
    return {};
}

// Not built yet.
Ref<AuraCharacter> World::FindTaskNpc() {
    return {};
}

// Not built yet.
bool World::CanAttackMonster(const Ref<Monster> &monster) {
    return {};
}

// Not built yet.
bool World::IsPlayerBusy() {
    return {};
}

// Not built yet.
bool World::IsBagFull() {
    return {};
}

// Not built yet.
bool World::IsBoxFull() {
    return {};
}

// Not built yet.
bool World::IsMapIdAbove62() {
    return {};
}

// Not built yet.
bool World::IsMapId53To62() {
    return {};
}

// Not built yet.
bool World::IsSpecialMapState() {
    return {};
}

// Not built yet.
Ref<Character> World::FirstDuelist() {
    return {};
}

// Not built yet.
Ref<Character> World::SecondDuelist() {
    return {};
}
