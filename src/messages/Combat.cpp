// Attacks, and what they do.

#include <algorithm>

#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/TargetPoint.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/EffectTemplate.h"
#include "auto/AutoFight.h"
#include "auto/ModFunctions.h"
#include "core/Message.h"
#include "gfx/Image.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/MessageHandler.h"
#include "messages/Reading.h"
#include "screens/hud/BuffTimer.h"
#include "ui/ClientOptions.h"
#include "world/World.h"

namespace {

// ---- Others attack. (What the player does shows at once, without a message.) They aim before they strike,
// because some blows carry them to their target.

void Attack(Character &attacker, const ObjectList<WeakRef<Monster>> &monsters) {
    const Ref<Monster> first = monsters.FirstElement().Lock();
    Fight::Face(attacker, first);
    attacker.targetMonsters = monsters;
    attacker.focusCharacter = nullptr;
    attacker.focusMonster = first;
}

void Attack(Character &attacker, const ObjectList<WeakRef<Character>> &players) {
    const Ref<Character> first = players.FirstElement().Lock();
    Fight::Face(attacker, first);
    attacker.targetCharacters = players;
    attacker.focusCharacter = first;
    attacker.focusMonster = nullptr;
}

void AttackMonsters(Message &message) {
    constexpr int most = 10;
    MessageReader &reader = message.Reader();
    ModFunctions::ApplyGameSpeed();
    const Ref<Character> attacker = World::FindCharacterById(reader.ReadInt());
    const int skill = reader.ReadUnsignedByte();
    if (!attacker) return;
    ObjectList<WeakRef<Monster>> targets;
    while (reader.Available() > 0 && targets.Size() < most) targets.AddElement(ReadMonster(reader));
    if (!targets.IsEmpty()) Attack(*attacker, targets);
    Fight::UseSkill(*attacker, skill);
}

// Monsters, then the players behind them: those count when there are any.
void AttackAll(Message &message) {
    constexpr int mostPlayers = 10, idSize = 4;
    MessageReader &reader = message.Reader();
    const Ref<Character> attacker = World::FindCharacterById(reader.ReadInt());
    const int skill = reader.ReadUnsignedByte();
    ObjectList<WeakRef<Monster>> monsters;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) monsters.AddElement(ReadMonster(reader));
    if (!attacker) return;

    attacker->targetMonsters = monsters;
    attacker->focusCharacter = nullptr;
    if (!monsters.IsEmpty()) {
        Attack(*attacker, monsters);
        ObjectList<WeakRef<Character>> players;
        while (reader.Available() >= idSize && players.Size() < mostPlayers)
            players.AddElement(ReadActor(reader));
        if (!players.IsEmpty()) Attack(*attacker, players);
    }
    Fight::UseSkill(*attacker, skill);
}

void FinishWalk(Character &character) {
    constexpr int fadeSteps = 10;
    const Ref<TargetPoint> target = character.walkTarget;
    if (!target) return;
    character.SetLastPosition(character.x, character.y, fadeSteps);
    character.x = target->x;
    character.y = target->y;
}

// The last of those who are attacked is hurt.
Ref<Character> ReadAttackOnCharacters(MessageReader &reader, int attackerId) {
    const Ref<Character> attacker = World::FindCharacterById(attackerId);
    const int skill = reader.ReadUnsignedByte();
    ObjectList<WeakRef<Character>> victims;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) victims.AddElement(ReadActor(reader));
    if (!attacker || victims.IsEmpty()) return nullptr;

    FinishWalk(*attacker);
    Attack(*attacker, victims);
    Fight::UseSkill(*attacker, skill);
    const Ref<Player> player = Player::Me();
    if (std::ranges::any_of(victims, [&](const auto &victim) { return victim == player; }))
        AutoFight::OnPlayerAttacked();
    return victims.LastElement().Lock();
}

void AttackCharacters(Message &message) {
    constexpr int hurts = 1;
    MessageReader &reader = message.Reader();
    const int attackerId = reader.ReadInt();
    Ref<Character> victim;
    if (attackerId == Player::Me()->charId) {
        reader.ReadBytes(2);  // the player's own skill plays already
        victim = ReadActor(reader);
    } else {
        victim = ReadAttackOnCharacters(reader, attackerId);
    }
    if (!victim || reader.ReadByte() != hurts) return;
    const Ref<Character> attacker = World::FindActor(attackerId);
    const bool isOnItsWay = reader.ReadByte() != 0;
    const double damage = ReadAmount(reader);
    const bool dies = reader.ReadBoolean(), isCritical = reader.ReadBoolean();

    victim->AwaitBlow({.striker = attacker, .damage = damage, .isCritical = isCritical, .isDeadly = dies});
    if (!isOnItsWay) victim->LandBlow(attacker);
}

void HitCharacter(Message &message) {
    constexpr int noEffect = 255;
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const double hp = ReadAmount(reader), damage = ReadAmount(reader);
    const bool isCritical = reader.ReadBoolean();
    const int effect = reader.ReadUnsignedByte();
    if (!character) return;
    character->SetHp(hp);
    // A blow on its way may be told of again, now with its text: it shows once.
    std::erase_if(character->conditions->blows,
                  [damage](const Blow &blow) { return blow.damage == damage && !blow.isDeadly; });
    if (damage != 0) character->StartHurt();
    if (effect != noEffect) EffectList::Play(effect, character->x, character->y, 3);
    if (character->pkMode == Character::Training) return;
    if (damage == 0)
        return Fight::ShowMiss(*character, -3, character->isMe ? FlyingTexts::OwnMiss : FlyingTexts::Miss);
    const FlyingTexts::Kind plain = character->isMe ? FlyingTexts::OwnDamage : FlyingTexts::Damage;
    Fight::ShowDamage(*character, damage, -3, isCritical ? FlyingTexts::Critical : plain);
}

void MissMonster(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const double hp = ReadAmount(reader);
    if (!monster) return;
    monster->hp = hp;
    monster->UpdateHpBar();
    Fight::ShowMiss(*monster, -2, FlyingTexts::Miss);
}

// ---- Pets: a monster with the id of its owner.

Ref<Monster> FindPet(int ownerId) {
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
    record.x = record.y = faraway;
    const Ref<Character> owner = World::FindActor(record.id);
    World::RemovePet(record.id);
    if (World::monsters.Size() >= most) return;
    if (owner) {
        record.x = owner->x + (owner->isMe ? beside * owner->direction : 0);
        record.y = owner->y;
    }
    const auto pet = Make<Monster>(record);
    pet->ownedByPlayer = true;
    World::monsters.AddElement(pet);
    ClientOptions::Instance()->PlayBurst();
    if (!owner) return;
    owner->petMonster = pet;
    if (!owner->isMe) return;
    EffectList::Play(arrivalEffect, pet->x, pet->y, 2);
    owner->looks->petDelay = settleSteps;
}

void PetAttacksMonster(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> pet = FindPet(reader.ReadInt());
    const Ref<Monster> target = World::FindMonsterById(reader.ReadUnsignedByte());
    if (pet && target) pet->AttackMonster(target);
}

void PetHitsCharacter(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> pet = FindPet(reader.ReadInt());
    const Ref<Character> victim = ReadActor(reader);
    const double damage = ReadAmount(reader);
    if (pet && victim) pet->AttackCharacter(victim, damage, 0);
}

void ShowHit(Monster &monster, double hp, double damage) {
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
    if (!target) return;
    if (pet) pet->AttackMonster(target);
    ShowHit(*target, hp, damage);
}

void CharacterHitsMonster(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int skill = reader.ReadUnsignedByte();
    const Ref<Monster> target = World::FindMonsterById(reader.ReadInt());
    const double damage = ReadAmount(reader), hp = ReadAmount(reader);
    if (!character || !target) return;
    character->focusMonster = target;
    Fight::Face(*character, target);
    Fight::UseSkill(*character, skill);
    ShowHit(*target, hp, damage);
}

void PetDies(Message &message) {
    if (const Ref<Monster> pet = FindPet(message.Reader().ReadInt())) pet->StartDying();
}

void PetLeaves(Message &message) {
    const int ownerId = message.Reader().ReadInt();
    if (const Ref<Character> owner = World::FindActor(ownerId)) owner->petMonster = nullptr;
    World::RemovePet(ownerId);
}

// ---- What fights look like.

void ChangeBackItem(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int backItem = reader.ReadUnsignedByte();
    if (character) Fight::WearBackItem(character, backItem);
}

// The frames of each action. Monsters take six of them, big ones seventeen: what has fewer isn't used. An
// action without frames stands still.
void ReadActionFrames(MessageReader &reader, int templateId) {
    constexpr int fewest = 6;
    Array<Array<int>> actions;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        Array<int> frames;
        for (std::uint8_t frame : reader.ReadBytes(reader.ReadUnsignedByte())) frames.push_back(frame);
        if (frames.empty()) frames.push_back(0);
        actions.push_back(std::move(frames));
    }
    if (actions.Size() >= fewest) Monster::frameTableMap.Put(templateId, std::move(actions));
}

void ReadMonsterPicture(Message &message) {
    constexpr int firstTold = 1, lastTold = 2;
    MessageReader &reader = message.Reader();
    const int templateId = reader.ReadUnsignedByte(), kind = reader.ReadByte();
    const auto data = TextFormat::ReadMessageBytes(message), png = TextFormat::ReadMessageBytes(message);
    const int actionMode = reader.ReadByte();
    if (!data || !png) return;
    const auto frameData = Make<EffectTemplate>();
    frameData->LoadFromBytes(*data, kind);
    frameData->image = Image::CreateFromPng(*png);
    frameData->kind = actionMode;
    Monster::ReceiveFrameTemplate(templateId, frameData);
    if (actionMode >= firstTold && actionMode <= lastTold) ReadActionFrames(reader, templateId);
}

void SetBuff(Message &message) {
    MessageReader &reader = message.Reader();
    const int id = reader.ReadByte();
    const std::string name = reader.ReadUtf();
    const int seconds = reader.ReadShort();
    Ref<BuffTimer> timer = BuffTimer::FindScreenBuff(id);
    if (timer && seconds == 0) return BuffTimer::screenTimers.RemoveElement(timer);
    if (!timer) BuffTimer::screenTimers.AddElement(timer = Make<BuffTimer>());
    timer->Set(id, name, seconds);
}

}  // namespace

void CommandFamilies::AddCombat(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {
                                             {-64, ChangeBackItem},
                                             {-60, AttackCharacters},
                                             {-4, AttackAll},
                                             {11, ReadMonsterPicture},
                                             {54, AttackMonsters},
                                             {56, HitCharacter},
                                             {65, SetBuff},
                                         });
    table.AddKinds(CommandTable::Stage::Main, -95,
                   {
                       {0, BringPet},
                       {1, PetAttacksMonster},
                       {2, PetHitsCharacter},
                       {3, PetHitsMonster},
                       {5, CharacterHitsMonster},
                       {6, PetDies},
                       {7, PetLeaves},
                   });
    table.Add(CommandTable::Stage::Late, {{45, MissMonster}});
}
