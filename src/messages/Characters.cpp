// Others on the map: how they come and go, where they are, how they fare and what they look like.

#include <fmt/format.h>

#include "actors/CharacterAttack.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/EffectCompanion.h"
#include "actors/Monster.h"
#include "actors/NamedImageCache.h"
#include "actors/effects/TargetEffect.h"
#include "core/Message.h"
#include "messages/CharacterRecord.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/MapEntry.h"
#include "messages/Reading.h"
#include "net/Wait.h"
#include "screens/PlayerControls.h"
#include "screens/RankTier.h"
#include "screens/gamepanel/GamePanel.h"
#include "world/World.h"

namespace {

// ---- Who comes and goes.

void LinkPet(Character &owner) {
    // The pet is found by its owner's charId and placed 40 above the owner, so the owner's
    // position must be known by now. The first match wins; with none, nothing changes.
    constexpr int height = 40;
    for (const Ref<Monster> &monster : World::monsters) {
        if (!monster->ownedByPlayer || monster->id != owner.charId) continue;
        owner.petMonster = monster;
        monster->x = owner.x;
        monster->y = owner.y - height;
        return;
    }
}

void Arrive(Message &message) {
    constexpr int companion = -100, special = -2, none = -1, mostPeople = 1000;
    MessageReader &reader = message.Reader();
    const int charId = reader.ReadInt(), kind = reader.ReadInt();
    // A companion has a class of its own, and the record is read into whichever object is made
    // here.
    const Ref<Character> character =
        kind == companion ? Ref<Character>(Make<EffectCompanion>()) : Make<Character>();
    character->charId = charId;
    character->specialKind = kind;
    character->isSpecialKind = kind == special;
    CharacterRecord::Read(*character, reader);
    const int arrival = reader.ReadByte();
    character->form = reader.ReadByte();
    const int mount = reader.ReadShort();
    character->looks->mount.isOwned = mount != none;
    // Given the raw number, even the -1 that means no mount; isOwned is what tells the two cases
    // apart.
    character->looks->mount.SetKind(mount);
    character->pkFlag = reader.ReadByte();
    character->hasSparkleEffect = reader.ReadByte() == 1;

    constexpr int looksSize = 5;  // some messages end before them
    // ReadClothes needs two shorts and a byte, which makes five; a shorter message leaves those
    // looks as they were made.
    if (reader.Available() >= looksSize) CharacterRecord::ReadClothes(*character, reader);
    Fight::WearBackItem(character, character->backItem);

    const Ref<Character> listed = World::FindActor(charId);
    const bool isLeaving = listed && listed->isHiddenName;  // by craft, and is back before it has gone
    if (isLeaving) World::characters.RemoveElement(listed);
    // Joins if the id is new or its old entry has just been removed, and if fewer than 1000 are
    // listed. Otherwise the object made above is dropped.
    if ((!listed || isLeaving) && World::characters.Size() < mostPeople) {
        World::characters.AddElement(character);
        LinkPet(*character);
        MapEntry::ComeDown(character, arrival);
    }
    // Applied by id after the listing, so one who was already there gets the new flag too.
    World::ApplyCharacterFlag(charId, character->pkFlag);
}

void Leave(Message &message) {
    constexpr int leavingPuff = 60;
    const Ref<Character> character = World::FindCharacterById(message.Reader().ReadInt());
    // A hidden name means the entry stays until Arrive replaces it, so no puff gives the character
    // away either.
    if (!character || character->isHiddenName) return;
    if (!character->isUntargetable) TargetEffect::StartAt(leavingPuff, character->x, character->y, 1);
    World::RemoveCharacter(character);
}

void Hide(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int x = reader.ReadShort(), y = reader.ReadShort();
    if (!character) return;
    // A flag of its own, apart from the isHiddenName that Arrive and Leave ask for; Unhide clears
    // it.
    character->isHiddenByServer = true;
    character->MoveTo(x, y, 1);
}

void Unhide(Message &message) {
    const Ref<Character> character = ReadActor(message.Reader());
    if (!character) return;
    character->isHiddenByServer = false;
    // The companions stand in the same list as other characters, so the whole list is searched,
    // and each one found is told to let this character go.
    for (const Ref<Character> &other : World::characters)
        if (const auto companion = other.As<EffectCompanion>()) companion->LetGo(character);
}

// ---- Where they are.

void Walk(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = World::FindCharacterById(reader.ReadInt());
    const int x = reader.ReadShort(), y = reader.ReadShort();
    if (!character) return;
    character->MoveTo(x, y, 0);
}

void PlaceSeveral(Message &message) {
    MessageReader &reader = message.Reader();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const Ref<Character> character = World::FindCharacterById(reader.ReadInt());
        // Reads the rest of the 12-byte entry even for an unknown character, so that the next one
        // starts at the right byte.
        const int x = reader.ReadShort(), y = reader.ReadShort(), hp = reader.ReadInt();
        if (!character) continue;
        character->MoveTo(x, y, 1);
        character->SetHp(hp);
    }
}

void SetPosition(Message &message) {
    MessageReader &reader = message.Reader();
    // ReadActor can also give the player, as the isMe checks below show; the player's own part is
    // the answer waited for and the closing of the panel.
    const Ref<Character> character = ReadActor(reader);
    const int x = reader.ReadShort(), y = reader.ReadShort(), kind = reader.ReadByte();
    if (!character) return;
    if (character->isMe) Wait::Hear(Answers::Place);
    character->StartSetPosition(x, y, kind);
    if (character->isMe) GamePanel::instance->Close();
}

// One leaps through space to where the other is thrown.
void MoveFast(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> leaper = ReadActor(reader);
    const int x = reader.ReadShort(), y = reader.ReadShort();
    // The second actor follows the coordinates in the message, so it cannot be looked up together
    // with the first.
    const Ref<Character> other = ReadActor(reader);
    // The thrown one is placed at once and does not depend on the leaper being known.
    if (other) other->MoveTo(x, y, 1);
    if (!leaper) return;
    leaper->MoveTo(leaper->x, leaper->y, 1);  // and no further before it leaps
    CharacterMotion &motion = *leaper->motion;
    // The leaper is not moved here: it gets the target and a counter set back to 0, so a new leap
    // begins from its start even if one was under way.
    motion.isTeleporting = true;
    motion.teleportCounter = 0;
    motion.teleportX = x;
    motion.teleportY = y;
}

void ReadSpeed(Message &message) {
    MessageReader &reader = message.Reader();
    // The speed is the last thing read, so nothing is put out of step when the character is
    // unknown and it stays unread.
    if (const Ref<Character> other = World::FindCharacterById(reader.ReadInt()))
        other->speed = reader.ReadByte();
}

// ---- How they fare.

void ReadLife(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    // Health comes first and its maximum second, both as amounts; ReadShortLife takes plain ints
    // for the same two.
    other->SetHp(ReadAmount(reader));
    other->maxHp = ReadAmount(reader);
}

// The common beginning of several messages: actor, health, maximum and both regenerations. A null
// result means the rest was left unread, so a caller has to stop there and not read its own field.
Ref<Character> ReadShortLife(MessageReader &reader) {
    const Ref<Character> other = ReadActor(reader);
    if (!other) return nullptr;
    other->SetHp(reader.ReadInt());
    other->maxHp = reader.ReadInt();
    other->hpRegen = reader.ReadShort();
    other->mpRegen = reader.ReadShort();
    return other;
}

void ReadRegeneration(Message &message) {
    // The message holds nothing beyond this beginning that is used here, so the result is not
    // needed.
    ReadShortLife(message.Reader());
}

void HealOrHurt(Message &message) {
    enum { Heal = 1, Hurt = 2 };
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    other->SetHp(ReadAmount(reader));
    const int effect = reader.ReadByte();
    // Healing starts two effects on the character and hurting its hurt motion; any other value
    // just changes the numbers.
    if (effect == Heal) {
        TargetEffect::StartOn(11, other, 5);
        TargetEffect::StartOn(104, other, 4);
    } else if (effect == Hurt) {
        other->StartHurt();
    }
    // The maximum stands behind the effect byte and can be read only now.
    other->maxHp = ReadAmount(reader);
}

void DieThere(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = World::FindCharacterById(reader.ReadInt());
    reader.ReadByte();
    const int x = reader.ReadShort(), y = reader.ReadShort();
    if (character) character->SetDead(x, y);
}

void StandUp(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    // Held back until the end, so that the health told by the server stands whatever Revive puts
    // there.
    const double hp = ReadAmount(reader);
    other->maxHp = ReadAmount(reader);
    other->x = reader.ReadShort();
    other->y = reader.ReadShort();
    other->Revive();
    other->hp = hp;
}

void Revive(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int x = reader.ReadShort(), y = reader.ReadShort();
    if (!character) return;
    // The place is set first, so the character revives where the server says and not where it
    // fell.
    character->x = x;
    character->y = y;
    character->Revive();
    // Only the player has input to reset; others revive without it.
    if (character->isMe) PlayerControls::ResetInputState();
}

// ---- What they look like.

void ReadLooks(Message &message) {
    constexpr int marked = -2;
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    other->specialKind = reader.ReadInt();
    if (other->specialKind == marked) other->isSpecialKind = true;
    // The same record as on arrival, so it also moves the character and renews health and timed
    // effects, not just its looks.
    CharacterRecord::Read(*other, reader);
    CharacterRecord::ReadClothes(*other, reader);
    // Uses the backItem that the record has just filled in, so it must come after it.
    Fight::WearBackItem(other, other->backItem);
}

void ReadRaceLooks(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = ReadShortLife(reader);
    if (!other) return;
    other->looks->raceDefaultFlag = reader.ReadShort();
    // With -1 the flag is worked out anew, the same rule that CharacterRecord::Read applies.
    if (other->looks->raceDefaultFlag == -1) other->ApplyRaceFlag();
}

// One handler for body and leg: part is the field to fill, and setDefault the method called when
// the message says -1. A leg of 35 is stored as it is; a leg of -1 is stored and then replaced by
// SetDefaultLeg.
template <auto part, auto setDefault>
void ReadPart(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = ReadShortLife(reader);
    if (!other) return;
    (*other).*part = reader.ReadShort();
    if ((*other).*part == -1) ((*other).*setDefault)();
}

void ChangeBackItem(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    // Read unsigned, as in the full record, so numbers up to 255 stay positive.
    const int backItem = reader.ReadUnsignedByte();
    if (character) Fight::WearBackItem(character, backItem);
}

void Disguise(Message &message) {
    // Two meanings of -1: as the kind it ends the disguise, as a part it leaves that part alone.
    constexpr int end = -1, asBefore = -1;
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte();
    const Ref<Character> character = ReadActor(reader);
    if (!character) return;
    // Ends here without reading parts; the form goes back to 0, and head, body and leg are not
    // touched.
    if (kind == end) {
        character->looks->isDisguised = false;
        character->form = 0;
        return;
    }
    const int head = reader.ReadShort(), body = reader.ReadShort(), leg = reader.ReadShort();
    character->form = reader.ReadByte();
    character->looks->isDisguised = true;
    // Taking on a form other than 0 ends this regeneration; form 0 lets it go on.
    if (character->form != 0) character->attack->isRegenKind13 = false;
    // A head of 120 with -1 for body and leg changes the head alone.
    if (head != asBefore) character->head = head;
    if (body != asBefore) character->body = body;
    if (leg != asBefore) character->leg = leg;
}

void ChangeForm(Message &message) {
    MessageReader &reader = message.Reader();
    // The kind stands before the actor here, the other way round than in SetPosition.
    const int kind = reader.ReadByte();
    const Ref<Character> character = ReadActor(reader);
    if (!character) return;
    if (character->isMe) Wait::Hear(Answers::ToPlayer);  // an earring does so, and stays there
    character->StartFormChange(kind);
    if (character->isMe) GamePanel::instance->Close();
}

void SetTitle(Message &message) {
    MessageReader &reader = message.Reader();
    // The id serves as the key and nobody is looked up, so a title can be told before its
    // character arrives.
    const std::string character = std::to_string(reader.ReadInt());
    const int place = reader.ReadByte(), image = reader.ReadShort();
    // A negative image takes the title away, and the place read with it is not used.
    if (image < 0) return CharacterLooks::titleEffects.Remove(character);
    NamedImageCache::GetImageByName(fmt::format("banner_{}", image));  // so that it is there in time
    constexpr int most = 10'000;                                       // of whom few are still here
    // Bounds the table, which is not cleaned when characters leave. At 10,000 entries it is
    // emptied whole, and titles come back as they are told again.
    if (CharacterLooks::titleEffects.Size() >= most) CharacterLooks::titleEffects.Clear();
    // Image and place are joined in one text: image 12 at place 1 is stored as "12,1".
    CharacterLooks::titleEffects.Put(character, fmt::format("{},{}", image, place));
}

void SetRank(Message &message) {
    MessageReader &reader = message.Reader();
    const int player = reader.ReadInt(), tier = reader.ReadByte();
    // Player and tier are already read, so just one read is left among the arguments and their
    // order cannot matter.
    RankTier::SetPlayerTier(player, tier, reader.ReadInt());
}

}  // namespace

void CommandFamilies::AddCharacters(CommandTable &table) {
    using Stage = CommandTable::Stage;
    // The handlers are spread over three stages of the table. Where a command has kinds, its
    // number is given once and the kinds are listed under it.
    table.Add(Stage::Early, {{123, SetPosition}, {125, ChangeForm}});
    table.AddKinds(Stage::Early, 52, {{0, Unhide}, {1, Hide}});
    table.Add(Stage::Main, {{-90, Disguise}, {-64, ChangeBackItem}, {58, MoveFast}, {84, Revive}});
    // Kinds 10 to 13 share the beginning read by ReadShortLife; the others read the id themselves.
    table.AddKinds(Stage::Main, -30,
                   {
                       {7, ReadLooks},
                       {8, ReadSpeed},
                       {9, ReadLife},
                       {10, ReadRaceLooks},
                       {11, ReadPart<&Character::body, &Character::SetDefaultBody>},
                       {12, ReadPart<&Character::leg, &Character::SetDefaultLeg>},
                       {13, ReadRegeneration},
                       {14, HealOrHurt},
                       {15, StandUp},
                   });
    table.AddKinds(Stage::Main, 24, {{2, SetTitle}, {5, SetRank}});
    table.Add(Stage::Late, {{-8, DieThere}, {-7, Walk}, {-6, Leave}, {-5, Arrive}, {18, PlaceSeveral}});
}
