// What happens to those on the map: effects, buffs, bosses, companions and flags.

#include <algorithm>

#include "actors/AnimatedSprite.h"
#include "actors/AuraCharacter.h"
#include "actors/BigMonster.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/EffectBossA.h"
#include "actors/EffectBossB.h"
#include "actors/EffectCompanion.h"
#include "actors/EffectMonster.h"
#include "actors/Player.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "core/Failure.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/Reading.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/BuffTimer.h"
#include "screens/hud/Hud.h"
#include "world/World.h"

namespace {

// ---- Effects that go with somebody.

void AddEffect(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int id = reader.ReadShort(), layer = reader.ReadByte(), loops = reader.ReadByte();
    const int playsPerLoop = reader.ReadShort(), alwaysShown = reader.ReadByte();
    if (character)
        character->AddEffect(
            EffectInstance::CreateOnCharacter(id, character, layer, loops, playsPerLoop, alwaysShown));
}

void RemoveEffect(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int id = reader.ReadShort();
    if (character) character->RemoveEffect(0, id);
}

void RemoveEffects(Message &message) {
    constexpr int all = -1;
    if (const Ref<Character> character = ReadActor(message.Reader())) character->RemoveEffect(all, 0);
}

// The server may leave out what is 0 at its end.
void PlayEffect(Message &message) {
    MessageReader &reader = message.Reader();
    const auto readShort = [&](int otherwise) {
        return reader.Available() >= 2 ? reader.ReadShort() : otherwise;
    };
    const int loops = reader.ReadByte(), layer = reader.ReadByte(), id = reader.ReadUnsignedByte();
    const int x = readShort(0), y = readShort(0), playsPerLoop = readShort(-1);
    EffectList::Add(EffectInstance::Create(id, x, y, layer, loops, playsPerLoop));
}

// ---- Conditions that a skill brings for a while.

enum Condition { Vines = 32, Shield = 33, Blaze = 39, Stars = 40, Sleep = 41, Ice = 42 };

void Hold(const Ref<Character> &victim, const Ref<Character> &holder) {
    if (!victim || !holder) return;
    victim->conditions->vines.Begin(CharacterConditions::longestHold);
    holder->HoldCharacter(victim);
}

void Begin(int condition, const Ref<Character> &character) {
    constexpr int flames = 39;
    switch (condition) {
        case Shield: character->looks->hasShield = true; break;
        case Blaze: EffectList::Play(flames, character->x, character->y, 3, 3); break;
        case Stars: return character->StartSkillEffect40();
        case Sleep: return character->StartSkillEffect41();
        case Ice:
            if (character->isMe) character->conditions->ice.Begin(CharacterConditions::longestHold);
    }
}

void End(int condition, const Ref<Character> &character) {
    switch (condition) {
        case Vines: return character->ReleaseHold();
        case Shield: return character->EndSkillEffect33();
        case Stars: return character->EndSkillEffect40();
        case Sleep: return character->EndSkillEffect41();
        case Ice: character->conditions->ice.End();
    }
}

enum Phase { Ends, Begins, ClearsFirst };

void ChangeCharacter(MessageReader &reader, int phase) {
    if (phase == ClearsFirst) {
        if (const Ref<Character> cleared = ReadActor(reader)) cleared->ClearSkillEffects();
    }
    const int condition = reader.ReadUnsignedByte();
    const Ref<Character> character = ReadActor(reader);
    if (condition == Vines && phase == Begins) return Hold(character, ReadActor(reader));
    if (!character) return;
    phase == Begins ? Begin(condition, character) : End(condition, character);
}

void ChangeMonster(MessageReader &reader, int phase) {
    const int condition = reader.ReadUnsignedByte();
    const Ref<Monster> monster = ReadMonster(reader);
    const bool begins = phase == Begins;
    const Ref<Character> holder = condition == Vines && begins ? ReadActor(reader) : nullptr;
    if (!monster) return;
    if (condition == Vines && !begins) return monster->ReleaseHold();
    if (begins) {
        monster->skillEffect40Active |= condition == Stars;
        monster->skillEffect41Active |= condition == Sleep;
    } else {
        if (condition == Stars) monster->EndSkillEffect40();
        if (condition == Sleep) monster->EndSkillEffect41();
    }
    if (!holder) return;
    monster->holdEffectId = Vines;
    holder->HoldMonster(monster);
}

void ChangeCondition(Message &message) {
    enum { OfCharacter, OfMonster };
    MessageReader &reader = message.Reader();
    const int phase = reader.ReadByte(), whose = reader.ReadByte();
    if (whose == OfCharacter) ChangeCharacter(reader, phase);
    if (whose == OfMonster) ChangeMonster(reader, phase);
}

// The player's own, with the seconds that are left.
void TellTimeLeft(Message &message) {
    constexpr int starsBuff = 3779, sleepBuff = 3782, mostTimers = 100;
    MessageReader &reader = message.Reader();
    const int id = reader.ReadShort(), seconds = reader.ReadShort();
    CharacterConditions &conditions = *Player::Me()->conditions;
    if (seconds > 0 && (id == starsBuff || id == sleepBuff)) {
        auto &condition = id == starsBuff ? conditions.teleportStun : conditions.hypnosis;
        if (condition.IsOn()) condition.Begin(seconds);
    }
    if (const Ref<BuffTimer> timer = BuffTimer::FindPlayerBuff(id)) return timer->Restart(seconds);
    if (BuffTimer::playerTimers.Size() < mostTimers)
        BuffTimer::playerTimers.AddElement(Make<BuffTimer>(id, seconds));
}

// ---- Where somebody is, and what they look like.

void SetPosition(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int x = reader.ReadShort(), y = reader.ReadShort(), kind = reader.ReadByte();
    if (!character) return;
    if (character->isMe) Wait::Hear(Answers::Place);
    character->StartSetPosition(x, y, kind);
    if (character->isMe) GamePanel::instance->Close();
}

void Hide(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int x = reader.ReadShort(), y = reader.ReadShort();
    if (!character) return;
    character->isHiddenByServer = true;
    character->MoveTo(x, y, 1);
}

void Unhide(Message &message) {
    const Ref<Character> character = ReadActor(message.Reader());
    if (!character) return;
    character->isHiddenByServer = false;
    for (const Ref<Character> &other : World::characters)
        if (const auto companion = other.As<EffectCompanion>()) companion->LetGo(character);
}

void FillBar(Message &message) {
    Hud::barFill = message.Reader().ReadByte();
}

void ChangeForm(Message &message) {
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte();
    const Ref<Character> character = ReadActor(reader);
    if (!character) return;
    if (character->isMe) Wait::Hear(Answers::ToPlayer);  // an earring does so, and stays there
    character->StartFormChange(kind);
    if (character->isMe) GamePanel::instance->Close();
}

// ---- People to talk to.

void ShowAura(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<AuraCharacter> person = World::FindNpcByTemplateId(reader.ReadShort());
    Array<int> images;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) images.push_back(reader.ReadShort());
    const int kind = reader.ReadByte(), seconds = reader.ReadInt();
    if (!person || !images.Has(kind)) return;
    person->imageIds = images;
    person->StartTimedAura(kind, seconds);
}

void PersonSays(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<AuraCharacter> person = World::FindNpcByTemplateId(reader.ReadShort());
    const std::string text = reader.ReadUtf();
    if (person) person->ShowChatBubble(text);
}

// ---- Who goes along with somebody.

void ReadFrames(AnimatedSprite &follower, MessageReader &reader) {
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
        if (character && character->follower) std::exchange(character->follower, nullptr)->ShowEffect60();
        return;
    }
    const auto follower = Make<AnimatedSprite>(reader.ReadShort());
    try {
        ReadFrames(*follower, reader);
    } catch (const Failure &) {
        // Not every server tells of them: it has those of most followers.
    }
    if (character) character->follower = follower;
}

void SendCompanion(Message &message) {
    MessageReader &reader = message.Reader();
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

// ---- Fight flags.

void SetFlag(Message &message) {
    MessageReader &reader = message.Reader();
    const int charId = reader.ReadInt(), flag = reader.ReadByte();
    if (const Ref<Character> character = World::FindActor(charId)) character->pkFlag = flag;
    World::ApplyCharacterFlag(charId, flag);
}

void ReadFlagImage(Message &message) {
    MessageReader &reader = message.Reader();
    const int flag = reader.ReadByte(), image = reader.ReadShort();
    const auto known = std::ranges::find(World::flagDefinitions, flag, &World::FlagDefinition::flagId);
    if (known != World::flagDefinitions.end()) {
        known->imageId = image;
    } else {
        World::flagDefinitions.push_back({flag, image});
    }
    const auto show = [&](const Ref<Character> &character) {
        if (character->pkFlag == flag) character->flagIcon = image;
    };
    for (const Ref<Character> &character : World::characters) show(character);
    show(Player::Me());
}

// ---- Bosses. They are told of by kind: there is one of each at most.

void SendTo(EffectMonster &giant, MessageReader &reader) {
    giant.homeX = giant.targetX = reader.ReadShort();
    giant.homeY = giant.targetY = reader.ReadShort();
}

void GiantActs(Message &message) {
    enum { Leaps = 3, Bursts = 5, Appears, Breathes, Stands, Vanishes };
    const Ref<EffectMonster> giant = Monster::FindEffectMonster();
    if (!giant) return;
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte();
    switch (kind) {
        case 0:
        case 1:
        case 2:
        case 4: {
            const Fight::Targets targets(reader);
            return giant->SetAttack(targets.characters, targets.damages, kind);
        }
        case Leaps: SendTo(*giant, reader); return giant->Leap();
        case Bursts:
            giant->StartBurst();
            giant->Obey(Monster::Standing);
            break;
        case Appears:
            giant->x = reader.ReadShort();
            giant->y = reader.ReadShort();
            break;
        case Breathes: return giant->SetAttack({}, {}, kind);
        case Stands:
            SendTo(*giant, reader);
            giant->Obey(Monster::Standing);
            break;
        case Vanishes: return giant->HideFarAway();
    }
}

template <class Boss, Ref<Boss> (*find)()>
void BossAttacks(MessageReader &reader, int kind) {
    const Fight::Targets targets(reader);
    if (const Ref<Boss> boss = find()) boss->Attack(targets.characters, targets.damages, kind);
}

void BigMonsterActs(MessageReader &reader, int kind) {
    enum { Goes = 10, FirstAttack, LastAttack = 20, Rests, Disappears = 23 };
    const Ref<BigMonster> monster = Monster::GetBigMonsterAt(reader.ReadUnsignedByte());
    if (!monster) return;
    if (kind == Goes) {
        const int x = reader.ReadShort(), y = reader.ReadShort();
        monster->MoveTo(x, y);
    } else if (kind >= FirstAttack && kind <= LastAttack) {
        const Fight::Targets targets(reader);
        monster->Attack(targets.characters, targets.damages, kind - Goes, reader.ReadByte());
    } else if (kind == Rests) {
        monster->targetX = reader.ReadShort();
        monster->targetY = reader.ReadShort();
        monster->EnterState4();
    } else if (kind == Disappears) {
        monster->EnterState0();
    }
}

void BossActs(Message &message) {
    enum {
        ChargerRuns = 5,
        ThrowerVanishes,
        ChargerVanishes,
        FirstOfBigMonsters = 10,
        LastOfBigMonsters = 29
    };
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte();
    const Ref<EffectBossA> charger = Monster::FindEffectBossA();
    const Ref<EffectBossB> thrower = Monster::FindEffectBossB();
    if (kind >= 0 && kind <= 2) return BossAttacks<EffectBossB, Monster::FindEffectBossB>(reader, kind);
    if (kind == 3 || kind == 4) return BossAttacks<EffectBossA, Monster::FindEffectBossA>(reader, kind);
    if (kind == ChargerRuns && charger) charger->MoveToX(reader.ReadShort());
    if (kind == ThrowerVanishes && thrower) thrower->HideFarAway();
    if (kind == ChargerVanishes && charger) charger->HideFarAway();
    if (kind >= FirstOfBigMonsters && kind <= LastOfBigMonsters) BigMonsterActs(reader, kind);
}

}  // namespace

void CommandFamilies::AddEffects(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Early, {
                                {-124, ChangeCondition},
                                {-122, ShowAura},
                                {-106, TellTimeLeft, Answers::ToPlayer},
                                {31, ChangeFollower},
                                {51, SendCompanion},
                                {101, GiantActs},
                                {102, BossActs},
                                {113, PlayEffect},
                                {123, SetPosition},
                                {124, PersonSays, Answers::ToPlayer},
                                {125, ChangeForm},
                            });
    table.AddKinds(Stage::Early, -128, {{0, AddEffect}, {1, RemoveEffect}, {2, RemoveEffects}});
    table.AddKinds(Stage::Early, -103, {{1, SetFlag}, {2, ReadFlagImage}});
    table.AddKinds(Stage::Early, 52, {{0, Unhide}, {1, Hide}, {2, GiveCompanion}, {3, FillBar}});
}
