/*
 * Holds the rules for the lists of whom and what the map contains: emptying them, moving people
 * between them, searching them and deciding from them who may be fought. The lists are static and
 * shared with their callers, and the player stands in none of them, so what concerns him is asked
 * of Player::Me(). Searches go through one template that gives null when nobody fits, and callers
 * test for that. The task's step decides who is met and where the task leads. Leaving the map lets
 * go of its people, things and effects in one call.
 */
#include "world/World.h"

#include <algorithm>

#include "actors/AuraCharacter.h"
#include "actors/CharacterConditions.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "actors/effects/EffectLayerList.h"
#include "actors/effects/SpriteEffectBase.h"
#include "actors/items/Item.h"
#include "core/OnLeavingGame.h"
#include "net/RequestService.h"
#include "world/CraterBar.h"
#include "world/MapItem.h"
#include "world/MiniMap.h"
#include "world/ShipArrival.h"
#include "world/TileMap.h"

namespace {

const OnLeavingGame leaving(World::ClearWorldLists);

}  // namespace

void World::ClearWorldLists() {
    characters.RemoveAllElements();
    ShipArrival::arrivals.RemoveAllElements();
    mapItems.RemoveAllElements();
    SpriteEffectBase::RemoveAll();
    EffectLayerList::ClearWorld();  // also lets go of whom a skill holds
    monsters.RemoveAllElements();
    npcs.RemoveAllElements();
    npcsToMeet.RemoveAllElements();
    // The tree is held here besides its place among the npcs, so emptying that list alone would
    // keep it alive.
    magicTree = nullptr;
    CraterBar::Reset();
    MiniMap::ResetForMap();
}

// Some people are only met when the player's task has come so far.
static bool IsYetToBeMet(const AuraCharacter &npc) {
    const Ref<TaskRecord> task = Player::Me()->task;
    if (!task) return false;
    // Without a task nobody is held back. Templates 7 to 9 still wait at task 7, step 1, and are
    // met from step 2 on; template 16 is met from task 6 on.
    if (npc.templateId >= 7 && npc.templateId <= 9)
        return task->taskId < 7 || (task->taskId == 7 && task->stepIndex <= 1);
    return npc.templateId == 16 && task->taskId < 6;
}

// Sorts those who wait into a list of their own while the others go straight into npcs, so the
// list being walked isn't changed. An equal count means that nobody moved, and then the markers
// needn't be copied again.
void World::MeetNpcs() {
    ObjectList<Ref<AuraCharacter>> others;
    for (const Ref<AuraCharacter> &npc : npcsToMeet) (IsYetToBeMet(*npc) ? others : npcs).AddElement(npc);
    if (others.Size() == npcsToMeet.Size()) return;
    npcsToMeet = others;
    MiniMap::CopyMarkers();
}

void World::RemovePet(int ownerId) {
    // From the end, so that a removal doesn't shift those still to be looked at. A pet bears its
    // owner's charId as id, and ownedByPlayer tells it from a map monster with the same number.
    for (int i = monsters.Size() - 1; i >= 0; --i)
        if (monsters.ElementAt(i)->ownedByPlayer && monsters.ElementAt(i)->id == ownerId)
            monsters.RemoveElementAt(i);
}

// With the pet; and whom it held in vines is free.
void World::RemoveCharacter(const Ref<Character> &character) {
    // The holds are undone while the conditions can still be read. The character leaves the list
    // last, because the caller may have passed a reference to the list's own element.
    const CharacterConditions &conditions = *character->conditions;
    if (const Ref<Character> held = conditions.heldCharacter.Lock()) held->conditions->vines.End();
    if (const Ref<Monster> held = conditions.heldMonster.Lock()) held->ReleaseHold();
    RemovePet(character->charId);
    Player::EndFightOf(*character);
    characters.RemoveElement(character);
}

// ---- Who is who.

namespace {

// The first match in list order wins. The conditions used here look into the entries without a
// test, so the lists must not hold null.
template <class T, class Condition>
Ref<T> FindIn(const ObjectList<Ref<T>> &list, Condition isMeant) {
    const auto found = std::find_if(list.begin(), list.end(), isMeant);
    return found == list.end() ? nullptr : *found;
}

// A free slot is a null entry. With no slots at all there is no free one either, so such a bag
// counts as full.
bool HasFreeSlot(const Array<Ref<Item>> &slots) {
    return std::ranges::any_of(slots, [](const Ref<Item> &item) { return !item; });
}

bool IsDuelist(const Ref<Character> &character) {
    return character->pkMode != 0;
}

}  // namespace

Ref<Character> World::FindActor(int charId) {
    const Ref<Player> player = Player::Me();
    return charId == player->charId ? player : FindCharacterById(charId);
}

Ref<Character> World::FindCharacterById(int charId) {
    return FindIn(characters, [charId](const auto &character) { return character->charId == charId; });
}

// Pets are found here too, under their owner's id; MonsterAt leaves them out.
Ref<Monster> World::FindMonsterById(int id) {
    return FindIn(monsters, [id](const auto &monster) { return monster->id == id; });
}

Ref<Monster> World::MonsterAt(int index) {
    const Ref<Monster> monster = monsters.ElementAt(index);
    return monster && !monster->ownedByPlayer ? monster : nullptr;
}

Ref<AuraCharacter> World::FindNpcByTemplateId(int templateId) {
    return FindIn(npcs, [templateId](const auto &npc) { return npc->templateId == templateId; });
}

// ---- Fight flags.

void World::ApplyCharacterFlag(int charId, int flagId) {
    const Ref<Character> character = FindActor(charId);
    if (!character) return;
    const auto known = std::ranges::find(flagDefinitions, flagId, &FlagDefinition::flagId);
    // When the flag's image isn't known yet, the icon stays as it was and the server is asked
    // about the flag.
    if (known == flagDefinitions.end()) return RequestService::SendFlagAction(2, flagId);
    character->flagIcon = known->imageId;
}

// ---- Tasks.

int World::TaskNpcId() {
    const Ref<TaskRecord> task = Player::Me()->task;
    if (!task) return -1;
    // A step without an entry gives 0 here, but -1 in TaskMapId.
    return taskNpcIds.Has(task->stepIndex) ? taskNpcIds[task->stepIndex] : 0;
}

int World::TaskMapId() {
    const Ref<TaskRecord> task = Player::Me()->task;
    return task && taskMapIds.Has(task->stepIndex) ? taskMapIds[task->stepIndex] : -1;
}

Ref<AuraCharacter> World::FindTaskNpc() {
    return FindNpcByTemplateId(TaskNpcId());
}

// ---- Rules.

bool World::CanAttackMonster(const Ref<Monster> &monster) {
    const Ref<Player> player = Player::Me();
    if (!monster) return false;
    // Answered before pets are looked at, so this mode overrides the rules below.
    if (player->pkMode == Character::FightsAll) return true;
    if ((player->IsPkMode3Or4() && !monster->ownedByPlayer) || monster == player->petMonster) return false;
    if (!monster->ownedByPlayer) return true;
    // A pet's id leads to its owner, whose standing decides. When the owner isn't in the list, the
    // pet may be attacked.
    const Ref<Character> owner = FindCharacterById(monster->id);
    return !owner || owner->pkMode == Character::FightsAll || player->CanAttackCharacter(owner);
}

bool World::IsPlayerBusy() {
    return Player::Me()->IsBusy();
}

bool World::IsBagFull() {
    return !HasFreeSlot(Player::Me()->bagItems);
}

bool World::IsBoxFull() {
    return !HasFreeSlot(Player::Me()->boxItems);
}

void World::CountBeans() {
    // Starts from zero, so repeated calls don't add up: stacks of 5 and 3 give 8 each time.
    beanCount = 0;
    for (const Ref<Item> &item : Player::Me()->bagItems)
        if (item && item->itemTemplate && item->itemTemplate->type == ItemTemplate::Bean)
            beanCount += item->quantity;
}

bool World::IsMapIdAbove62() {
    return TileMap::mapId > 62;
}

bool World::IsMapId53To62() {
    return TileMap::mapId >= 53 && TileMap::mapId <= 62;
}

bool World::IsSpecialMapState() {
    if (!TileMap::IsMapKindA()) return false;
    // The player isn't among the characters, so his own mode is asked first. If he only looks on,
    // two others must be duelling, and that counts on one map only.
    return IsDuelist(Player::Me()) ||
           (TileMap::mapId == TileMap::Stands && FirstDuelist() && SecondDuelist());
}

Ref<Character> World::FirstDuelist() {
    return FindIn(characters, IsDuelist);
}

Ref<Character> World::SecondDuelist() {
    const Ref<Character> first = FirstDuelist();
    // Compares references, not ids. With no first duelist this search finds nobody either.
    return FindIn(characters, [&](const auto &other) { return other != first && IsDuelist(other); });
}
