// Monsters and bosses: whom they hit, who hits them, and what they look like.

#include "actors/BigMonster.h"
#include "actors/EffectBossA.h"
#include "actors/EffectBossB.h"
#include "actors/EffectMonster.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/EffectTemplate.h"
#include "actors/effects/TargetEffect.h"
#include "core/GameUtil.h"
#include "core/Message.h"
#include "gfx/Image.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/Reading.h"
#include "world/World.h"

namespace {

// The server tells the hp that is left, so it is taken over as it is and not worked out from the
// damage. The damage just decides what is shown.
void HitMonster(Message &message) {
    constexpr int onlyHp = 1, noEffect = 255;
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    if (!monster) return;
    monster->hp = ReadAmount(reader);
    monster->UpdateHpBar();
    const std::int64_t damage = reader.ReadLong();
    // A damage of 1 means that nothing but the hp changes. The method stops before the critical
    // flag and the effect, so neither is read.
    if (damage == onlyHp) return;
    const bool isCritical = reader.ReadBoolean();
    const int effect = reader.ReadUnsignedByte();

    if (damage > 0) monster->StartHurt();
    if (effect != noEffect) EffectList::Play(effect, monster->x, monster->y, 3);
    // The order matters: a critical hit shows its number even at 0, while a plain 0 is shown as
    // evaded. A plain damage below 0 shows nothing.
    if (isCritical) return Fight::ShowDamage(*monster, damage, -2, FlyingTexts::Critical);
    if (damage == 0) return Fight::EvadeAtHome(*monster);
    if (damage > 0) Fight::ShowDamage(*monster, damage, -2, FlyingTexts::Damage);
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

void MonsterHitsCharacter(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const Ref<Character> character = World::FindCharacterById(reader.ReadInt());
    const double hp = ReadAmount(reader);
    const int mp = reader.ReadInt();
    if (!monster || !character) return;
    character->SetMp(mp);
    // The message gives the hp that is left, but the attack wants the loss. If HpAfterBlows gives
    // 500 and the server says 380, the blow takes 120. The mp is already set above, so the attack
    // takes none.
    monster->AttackCharacter(character, character->HpAfterBlows() - hp, 0);
}

// Unlike MonsterHitsCharacter, this message tells the losses themselves, so hp and mp both go to
// the attack as they are read.
void MonsterHitsPlayer(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const double damage = ReadAmount(reader);
    const int mpDamage = reader.ReadInt();
    if (monster) monster->AttackCharacter(Player::Me(), damage, mpDamage);
}

void MonsterDies(Message &message) {
    constexpr int dropSize = 12;
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    // A monster that is already Gone doesn't die twice. The rest of the message, drops included,
    // is then left unread.
    if (!monster || monster->state == Monster::Gone) return;
    monster->StartDying();
    // Read in a statement of its own, because the order of arguments isn't fixed and the amount
    // stands before the critical flag.
    const double damage = ReadAmount(reader);
    Fight::ShowDamage(*monster, damage, -2,
                      reader.ReadBoolean() ? FlyingTexts::Critical : FlyingTexts::Damage);
    // Both the announced number and the bytes left set the limit. One turn takes a drop and an
    // int, 12 bytes in all: with 3 announced but 30 bytes left, two are read and the 6 bytes that
    // remain end the loop.
    for (int left = reader.ReadUnsignedByte(); left > 0 && reader.Available() >= dropSize; --left) {
        const Fight::Drop drop(reader);
        drop.FallFrom(*monster, reader.ReadInt());
    }
}

// Serves both MonsterReturns and ChangeBossLevel. The aura is drawn anew at each call with a level
// above 0; otherwise the old kind stays as it was.
void SetBossLevel(Monster &monster, int level) {
    monster.bossLevel = level;
    if (level > 0) monster.bossAuraKind = GameUtil::RandomBetween(0, 3);
}

void MonsterReturns(Message &message) {
    constexpr int arrivalPuff = 60;
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    // The boss level is read as a signed byte, so it can be below 0, which SetBossLevel treats
    // like 0: no new aura is drawn.
    const int level = reader.ReadUnsignedByte(), bossLevel = reader.ReadByte();
    const double hp = ReadAmount(reader);
    // Checked after all is read. A monster that is still active keeps its level, its hp and its
    // place.
    if (!monster || !monster->IsInactive()) return;
    monster->level = level;
    SetBossLevel(*monster, bossLevel);
    monster->Return(hp);
    TargetEffect::StartAt(arrivalPuff, monster->x, monster->y, 1);
}

void ChangeBossLevel(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const int level = reader.ReadByte();
    if (monster) SetBossLevel(*monster, level);
}

// The flag is a template parameter so that each instance is a plain function with the signature
// the command table takes. AddMonsters ties one command to each index.
template <int flag>
void SetStatusFlag(Message &message) {
    constexpr int frozen = 3, iceBreaks = 77, lift = 9;
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const bool isOn = reader.ReadBoolean();
    if (!monster) return;
    monster->statusFlags[flag] = isOn;
    // Flag 3 alone has something to show, and just when it ends: the ice breaks 9 above the
    // monster's y.
    if (flag == frozen && !isOn) TargetEffect::StartAt(iceBreaks, monster->x, monster->y - lift, 1);
}

void SetMaxHp(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const double maxHp = ReadAmount(reader);
    if (monster) monster->maxHp = maxHp;
}

// ---- What they look like.

void SetMonsterIcon(Message &message) {
    enum Kind { Clear, Set };
    MessageReader &reader = message.Reader();
    // Here the monster is named by its index in the world, read directly instead of through
    // ReadMonster.
    const int kind = reader.ReadByte(), index = reader.ReadUnsignedByte();
    if (kind == Clear) World::MonsterAt(index)->ClearBodyIcon();
    // The icon's number follows for Set alone, so it is read in this branch and not above.
    if (kind == Set) World::MonsterAt(index)->SetBodyIcon(reader.ReadShort());
}

// The frames of each action. Monsters take six of them, big ones seventeen: what has fewer isn't used. An
// action without frames stands still.
void ReadActionFrames(MessageReader &reader, int templateId) {
    constexpr int fewest = 6;
    Array<Array<int>> actions;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        Array<int> frames;
        // The number of frames stands before them in one byte, so an action has 255 at most.
        for (std::uint8_t frame : reader.ReadBytes(reader.ReadUnsignedByte())) frames.push_back(frame);
        // One frame 0 stands in for an empty list, so whoever plays the action finds at least one
        // entry.
        if (frames.empty()) frames.push_back(0);
        actions.push_back(std::move(frames));
    }
    // Actions are read to the end before they are counted. With 5 of them nothing is put, and a
    // table stored earlier for this template stays.
    if (actions.Size() >= fewest) Monster::frameTableMap.Put(templateId, std::move(actions));
}

void ReadMonsterPicture(Message &message) {
    constexpr int firstTold = 1, lastTold = 2;
    MessageReader &reader = message.Reader();
    const int templateId = reader.ReadUnsignedByte(), kind = reader.ReadByte();
    const auto data = TextFormat::ReadMessageBytes(message), png = TextFormat::ReadMessageBytes(message);
    // Read before the check below, as it follows both blocks of bytes. Without the frame data or
    // the picture nothing is stored.
    const int actionMode = reader.ReadByte();
    if (!data || !png) return;
    const auto frameData = Make<EffectTemplate>();
    frameData->LoadFromBytes(*data, kind);
    frameData->image = Image::CreateFromPng(*png);
    frameData->kind = actionMode;
    Monster::ReceiveFrameTemplate(templateId, frameData);
    // The action frames stand at the end of the message for modes 1 and 2 only. In another mode
    // nothing further is read.
    if (actionMode >= firstTold && actionMode <= lastTold) ReadActionFrames(reader, templateId);
}

// ---- Bosses. They are told of by kind: there is one of each at most.

void SendTo(EffectMonster &giant, MessageReader &reader) {
    // One read sets both values, since the assignments run from right to left. Home and target
    // stay the same, so the giant has no older home to go back to.
    giant.homeX = giant.targetX = reader.ReadShort();
    giant.homeY = giant.targetY = reader.ReadShort();
}

void GiantActs(Message &message) {
    // The names count on from 5: Appears is 6, Breathes 7, Stands 8 and Vanishes 9. Kind 4 has no
    // name because it is an attack like 0 to 2.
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
        // Sets where the giant is, but neither its home nor its target. SendTo does that for a
        // leap or a stand.
        case Appears:
            giant->x = reader.ReadShort();
            giant->y = reader.ReadShort();
            break;
        // Goes the way of an attack but with empty lists, so it names nobody and no damage.
        case Breathes: return giant->SetAttack({}, {}, kind);
        case Stands:
            SendTo(*giant, reader);
            giant->Obey(Monster::Standing);
            break;
        case Vanishes: return giant->HideFarAway();
    }
}

// The way to find the boss is a template parameter, so one body serves both kinds of boss. The
// targets are read first, whether the boss is there or not.
template <class Boss, Ref<Boss> (*find)()>
void BossAttacks(MessageReader &reader, int kind) {
    const Fight::Targets targets(reader);
    if (const Ref<Boss> boss = find()) boss->Attack(targets.characters, targets.damages, kind);
}

void BigMonsterActs(MessageReader &reader, int kind) {
    // Attacks run from 11 to 20, Rests is 21 and Disappears 23. Kind 22 and those from 24 on match
    // no branch and change nothing.
    enum { Goes = 10, FirstAttack, LastAttack = 20, Rests, Disappears = 23 };
    const Ref<BigMonster> monster = Monster::GetBigMonsterAt(reader.ReadUnsignedByte());
    if (!monster) return;
    if (kind == Goes) {
        // Read into variables first, since two reads as arguments of MoveTo could come in either
        // order and swap x and y.
        const int x = reader.ReadShort(), y = reader.ReadShort();
        monster->MoveTo(x, y);
    } else if (kind >= FirstAttack && kind <= LastAttack) {
        const Fight::Targets targets(reader);
        // Kinds become attack numbers from 1 on: 11 gives 1 and 20 gives 10. The last byte follows
        // the targets, which are read already.
        monster->Attack(targets.characters, targets.damages, kind - Goes, reader.ReadByte());
    } else if (kind == Rests) {
        monster->targetX = reader.ReadShort();
        monster->targetY = reader.ReadShort();
        monster->EnterState4();
    } else if (kind == Disappears) {
        monster->EnterState0();
    }
}

// The first byte picks the boss: 0 to 2 and 6 are for the thrower, 3 to 5 and 7 for the charger,
// and 10 to 29 go on to BigMonsterActs. Kinds 8 and 9 do nothing.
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
    // These two serve the kinds 5 to 7. For the attacks, BossAttacks looks for its boss itself.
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

void CommandFamilies::AddMonsters(CommandTable &table) {
    using Stage = CommandTable::Stage;
    // Early runs before the other stages and has its own try in OnMessage, so a failure here
    // doesn't keep later handlers from the same message.
    table.Add(Stage::Early, {{101, GiantActs}, {102, BossActs}});
    table.Add(Stage::Main, {
                               {-112, SetMonsterIcon},
                               {-84, SetMaxHp},
                               {11, ReadMonsterPicture},
                               {81, SetStatusFlag<0>},
                               {82, SetStatusFlag<1>},
                               {85, SetStatusFlag<2>},
                               {86, SetStatusFlag<3>},
                               {87, SetStatusFlag<4>},
                           });
    table.Add(Stage::Late, {
                               {-75, ChangeBossLevel},
                               {-13, MonsterReturns},
                               {-12, MonsterDies},
                               {-11, MonsterHitsPlayer},
                               {-10, MonsterHitsCharacter},
                               {-9, HitMonster},
                               {45, MissMonster},
                           });
}
