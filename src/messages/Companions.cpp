// Who goes along with somebody: followers, companions and pets.

#include "actors/AnimatedSprite.h"
#include "actors/CharacterLooks.h"
#include "actors/EffectCompanion.h"
#include "actors/Monster.h"
#include "actors/effects/EffectList.h"
#include "core/Failure.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/Reading.h"
#include "ui/ClientOptions.h"
#include "world/World.h"

namespace {

// ---- Followers and companions.

void ReadFrames(AnimatedSprite &follower, MessageReader &reader) {
    // A first byte of zero or less means that no frames follow, and the follower keeps what it was
    // made with.
    if (reader.ReadByte() <= 0) return;
    Array<int> frames;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) frames.push_back(reader.ReadUnsignedByte());
    const int width = reader.ReadShort(), height = reader.ReadShort();
    follower.SetFrames(frames, width, height);
}

void ChangeFollower(Message &message) {
    constexpr int comes = 1;
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    if (reader.ReadByte() != comes) {
        // The character lets go of the follower before the effect starts; the returned reference
        // keeps it alive during the call.
        if (character && character->follower) std::exchange(character->follower, nullptr)->ShowEffect60();
        return;
    }
    const auto follower = Make<AnimatedSprite>(reader.ReadShort());
    // Reading may run past the end of the message and throw. SetFrames comes after the last read,
    // so the follower is then left without half-read frames and is still attached below.
    try {
        ReadFrames(*follower, reader);
    } catch (const Failure &) {
        // Not every server tells of them: it has those of most followers.
    }
    if (character) character->follower = follower;
}

void SendCompanion(Message &message) {
    MessageReader &reader = message.Reader();
    // An actor that isn't such a companion gives null here. The rest is read all the same, and
    // then dropped.
    const auto companion = ReadActor(reader).As<EffectCompanion>();
    const int mode = reader.ReadUnsignedByte(), x = reader.ReadShort(), y = reader.ReadShort();
    const Fight::Targets targets(reader);
    if (companion) companion->SetTargetAndPath(mode, x, y, targets.characters, targets.damages);
}

void GiveCompanion(Message &message) {
    MessageReader &reader = message.Reader();
    const auto companion = ReadActor(reader).As<EffectCompanion>();
    const int owner = reader.ReadInt();
    if (companion) companion->SetOwner(owner);
}

// ---- Pets: a monster with the id of its owner.

Ref<Monster> FindPet(int ownerId) {
    // The owner's own link is tried first. The search serves pets whose owner wasn't in the world
    // when they came. It must check ownedByPlayer, since an ordinary monster may have the same
    // number as the owner.
    const Ref<Character> owner = World::FindActor(ownerId);
    if (owner && owner->petMonster) return owner->petMonster;
    for (const Ref<Monster> &monster : World::monsters) {
        if (monster->ownedByPlayer && monster->id == ownerId) return monster;
    }
    return nullptr;
}

void BringPet(Message &message) {
    constexpr int beside = 40, faraway = -100, settleSteps = 30, arrivalEffect = 18, most = 1000;
    MessageReader &reader = message.Reader();
    Monster::Record record;
    record.id = reader.ReadInt();
    record.templateId = reader.ReadShort();
    record.hp = record.maxHp = ReadAmount(reader);
    record.level = 1;
    record.state = Monster::Resting;
    // Without an owner in the world the pet waits out of sight at -100, -100.
    record.x = record.y = faraway;
    const Ref<Character> owner = World::FindActor(record.id);
    // The old pet goes before the limit is checked, so replacing one works even when the list was
    // full.
    World::RemovePet(record.id);
    if (World::monsters.Size() >= most) return;
    if (owner) {
        // The player's pet appears 40 ahead in the direction they face: at x 200 with direction -1
        // it stands at 160. Pets of others start right at their owner.
        record.x = owner->x + (owner->isMe ? beside * owner->direction : 0);
        record.y = owner->y;
    }
    const auto pet = Make<Monster>(record);
    pet->ownedByPlayer = true;
    World::monsters.AddElement(pet);
    ClientOptions::Instance()->PlayBurst();
    // A pet without an owner stays in the list with no link to it; FindPet then finds it by its
    // id.
    if (!owner) return;
    owner->petMonster = pet;
    if (!owner->isMe) return;
    EffectList::Play(arrivalEffect, pet->x, pet->y, 2);
    owner->looks->petDelay = settleSteps;
}

void PetAttacksMonster(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> pet = FindPet(reader.ReadInt());
    // The target is a single byte here, but a whole int in PetHitsMonster and
    // CharacterHitsMonster.
    const Ref<Monster> target = World::FindMonsterById(reader.ReadUnsignedByte());
    if (pet && target) pet->AttackMonster(target);
}

void PetAttacks(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> owner = ReadActor(reader);
    // Both are read before anything is checked. The pet comes from the owner's link alone, without
    // the search in FindPet.
    const Ref<Monster> target = ReadMonster(reader);
    if (owner && target && owner->petMonster) owner->petMonster->AttackMonster(target);
}

void PetHitsCharacter(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> pet = FindPet(reader.ReadInt());
    const Ref<Character> victim = ReadActor(reader);
    const double damage = ReadAmount(reader);
    if (pet && victim) pet->AttackCharacter(victim, damage, 0);
}

void ShowHit(Monster &monster, double hp, double damage) {
    // The life is stored before the bar is updated from it, and also when the blow missed. A
    // damage of 0 shows the monster evading instead of a number.
    monster.hp = hp;
    monster.UpdateHpBar();
    if (damage == 0) return Fight::EvadeAtHome(monster);
    Fight::ShowDamage(monster, damage, -2, FlyingTexts::Damage);
}

void PetHitsMonster(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> pet = FindPet(reader.ReadInt());
    const Ref<Monster> target = World::FindMonsterById(reader.ReadInt());
    const double hp = ReadAmount(reader), damage = ReadAmount(reader);
    // Without a pet the blow isn't played, but its result on the target still shows.
    if (!target) return;
    if (pet) pet->AttackMonster(target);
    ShowHit(*target, hp, damage);
}

void CharacterHitsMonster(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int skill = reader.ReadUnsignedByte();
    const Ref<Monster> target = World::FindMonsterById(reader.ReadInt());
    // Damage comes before life here, the other way round than in PetHitsMonster.
    const double damage = ReadAmount(reader), hp = ReadAmount(reader);
    if (!character || !target) return;
    character->focusMonster = target;
    Fight::Face(*character, target);
    Fight::UseSkill(*character, skill);
    ShowHit(*target, hp, damage);
}

void PetDies(Message &message) {
    // This starts the dying and leaves the owner's link alone; PetLeaves clears the link and
    // removes the pet.
    if (const Ref<Monster> pet = FindPet(message.Reader().ReadInt())) pet->StartDying();
}

void PetLeaves(Message &message) {
    const int ownerId = message.Reader().ReadInt();
    // The link goes as well as the list entry, or FindPet would still return the pet through its
    // owner.
    if (const Ref<Character> owner = World::FindActor(ownerId)) owner->petMonster = nullptr;
    World::RemovePet(ownerId);
}

}  // namespace

// Followers and companions are handled in the early stage, pets in the main one. The first byte of
// -95 picks the handler, and the id each of them reads comes after it.
void CommandFamilies::AddCompanions(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Early, {{31, ChangeFollower}, {51, SendCompanion}});
    table.AddKinds(Stage::Early, 52, {{2, GiveCompanion}});
    table.Add(Stage::Main, {{83, PetAttacks}});
    table.AddKinds(Stage::Main, -95,
                   {
                       {0, BringPet},
                       {1, PetAttacksMonster},
                       {2, PetHitsCharacter},
                       {3, PetHitsMonster},
                       {5, CharacterHitsMonster},
                       {6, PetDies},
                       {7, PetLeaves},
                   });
}
