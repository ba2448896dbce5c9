// Effects on the map, and conditions that last for a while.

#include "actors/CharacterConditions.h"
#include "actors/CharacterLooks.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/effects/EffectInstance.h"
#include "actors/effects/EffectList.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/Reading.h"
#include "screens/hud/BuffTimer.h"

namespace {

// ---- Effects that go with somebody.

void AddEffect(Message &message) {
    // The fields are read even when nobody is found. The order of the declarations is the order in
    // the message.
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
    // The first argument chooses what goes: 0 removes the effect with this id, while -1, as
    // RemoveEffects uses it, removes them all and needs no id.
    if (character) character->RemoveEffect(0, id);
}

void RemoveEffects(Message &message) {
    constexpr int all = -1;
    if (const Ref<Character> character = ReadActor(message.Reader())) character->RemoveEffect(all, 0);
}

// The server may leave out what is 0 at its end.
void PlayEffect(Message &message) {
    MessageReader &reader = message.Reader();
    // A short is read only when both its bytes are there; otherwise the reader stays where it is
    // and the fallback counts.
    const auto readShort = [&](int otherwise) {
        return reader.Available() >= 2 ? reader.ReadShort() : otherwise;
    };
    const int loops = reader.ReadByte(), layer = reader.ReadByte(), id = reader.ReadUnsignedByte();
    // Since they are read from left to right, only the last ones can be left out. After the three
    // bytes in front, a message with two more bytes gives x, and then y is 0 and playsPerLoop is
    // -1.
    const int x = readShort(0), y = readShort(0), playsPerLoop = readShort(-1);
    EffectList::Add(EffectInstance::Create(id, x, y, layer, loops, playsPerLoop));
}

// ---- Conditions that a skill brings for a while.

enum Condition { Vines = 32, Shield = 33, Blaze = 39, Stars = 40, Sleep = 41, Ice = 42 };

// A hold has two ends, so both must be known before either changes: the victim's time starts, and
// the holder is told whom it holds.
void Hold(const Ref<Character> &victim, const Ref<Character> &holder) {
    if (!victim || !holder) return;
    victim->conditions->vines.Begin(CharacterConditions::longestHold);
    holder->HoldCharacter(victim);
}

// The character must not be null. Vines never get here, since they need a holder and go to Hold; a
// condition without a case is ignored.
void Begin(int condition, const Ref<Character> &character) {
    // The number of the effect to play, which happens to equal that of the condition.
    constexpr int flames = 39;
    switch (condition) {
        case Shield: character->looks->hasShield = true; break;
        case Blaze: EffectList::Play(flames, character->x, character->y, 3, 3); break;
        case Stars: return character->StartSkillEffect40();
        case Sleep: return character->StartSkillEffect41();
        case Ice:
            // Only the player's own ice is timed; on others its beginning changes nothing here.
            if (character->isMe) character->conditions->ice.Begin(CharacterConditions::longestHold);
    }
}

// Blaze has no case: Begin only plays an effect for it and sets nothing that would have to be
// undone.
void End(int condition, const Ref<Character> &character) {
    switch (condition) {
        case Vines: return character->ReleaseHold();
        case Shield: return character->EndSkillEffect33();
        case Stars: return character->EndSkillEffect40();
        case Sleep: return character->EndSkillEffect41();
        case Ice: character->conditions->ice.End();
    }
}

// The numbers are those in the message. ClearsFirst also ends the condition that follows, since
// only Begins starts one.
enum Phase { Ends, Begins, ClearsFirst };

// The form depends on the phase. With 2 an actor to be cleared comes first; then come the
// condition and its character, and a second actor only when vines begin.
void ChangeCharacter(MessageReader &reader, int phase) {
    if (phase == ClearsFirst) {
        if (const Ref<Character> cleared = ReadActor(reader)) cleared->ClearSkillEffects();
    }
    const int condition = reader.ReadUnsignedByte();
    const Ref<Character> character = ReadActor(reader);
    if (condition == Vines && phase == Begins) return Hold(character, ReadActor(reader));
    // This waits until after the vines, as Hold looks for missing characters itself.
    if (!character) return;
    phase == Begins ? Begin(condition, character) : End(condition, character);
}

// Unlike with characters, phase 2 has no extra actor in front here: whatever isn't Begins ends the
// condition.
void ChangeMonster(MessageReader &reader, int phase) {
    const int condition = reader.ReadUnsignedByte();
    const Ref<Monster> monster = ReadMonster(reader);
    const bool begins = phase == Begins;
    // The holder is read before the monster is checked, and only for vines that begin. In other
    // cases it stays null, which the last steps rely on.
    const Ref<Character> holder = condition == Vines && begins ? ReadActor(reader) : nullptr;
    if (!monster) return;
    if (condition == Vines && !begins) return monster->ReleaseHold();
    if (begins) {
        // The flags are only ever switched on here, so the beginning of one condition leaves the
        // other as it is.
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

// The second byte picks the reader: 0 for a character, 1 for a monster. With another value nothing
// changes.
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
    // The time is only corrected, not started: a condition that isn't on stays off, whatever the
    // message says.
    if (seconds > 0 && (id == starsBuff || id == sleepBuff)) {
        auto &condition = id == starsBuff ? conditions.teleportStun : conditions.hypnosis;
        if (condition.IsOn()) condition.Begin(seconds);
    }
    // A buff that is already listed starts again with the new time, so it doesn't appear twice.
    // That works even when the list is full.
    if (const Ref<BuffTimer> timer = BuffTimer::FindPlayerBuff(id)) return timer->Restart(seconds);
    // From 100 timers on, new ones are left out.
    if (BuffTimer::playerTimers.Size() < mostTimers)
        BuffTimer::playerTimers.AddElement(Make<BuffTimer>(id, seconds));
}

void SetBuff(Message &message) {
    MessageReader &reader = message.Reader();
    const int id = reader.ReadByte();
    const std::string name = reader.ReadUtf();
    const int seconds = reader.ReadShort();
    Ref<BuffTimer> timer = BuffTimer::FindScreenBuff(id);
    // Zero seconds take a known timer off the screen; other values renew it below.
    if (timer && seconds == 0) return BuffTimer::screenTimers.RemoveElement(timer);
    // The new timer goes into the list first and is filled by Set afterwards, together with the
    // known ones.
    if (!timer) BuffTimer::screenTimers.AddElement(timer = Make<BuffTimer>());
    timer->Set(id, name, seconds);
}

}  // namespace

void CommandFamilies::AddEffects(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Early,
              {{-124, ChangeCondition}, {-106, TellTimeLeft, Answers::ToPlayer}, {113, PlayEffect}});
    table.AddKinds(Stage::Early, -128, {{0, AddEffect}, {1, RemoveEffect}, {2, RemoveEffects}});
    table.Add(Stage::Main, {{65, SetBuff}});
}
