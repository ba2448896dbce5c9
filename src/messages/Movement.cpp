// Where actors are, and what state they are in.

#include "actors/CharacterAttack.h"
#include "actors/CharacterLooks.h"
#include "actors/CharacterMotion.h"
#include "actors/ClanInfo.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/effects/TargetEffect.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/Reading.h"
#include "screens/PlayerControls.h"
#include "screens/hud/NoticeBubble.h"
#include "world/World.h"

namespace {

// ---- Characters.

// One leaps through space to where the other is thrown.
void MoveFast(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> leaper = ReadActor(reader);
    const int x = reader.ReadShort(), y = reader.ReadShort();
    const Ref<Character> other = ReadActor(reader);
    // Either of the two may be unknown here: without the other the leaper still leaps to the
    // place, and without the leaper the other is still moved.
    if (other) other->MoveTo(x, y, 1);
    if (!leaper) return;
    leaper->MoveTo(leaper->x, leaper->y, 1);  // and no further before it leaps
    CharacterMotion &motion = *leaper->motion;
    motion.isTeleporting = true;
    // The leap counts from here, so a leap that is still under way starts over with the new place.
    motion.teleportCounter = 0;
    motion.teleportX = x;
    motion.teleportY = y;
}

void ChangeForm(Message &message) {
    constexpr int end = -1, asBefore = -1;
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte();
    const Ref<Character> character = ReadActor(reader);
    if (!character) return;
    // The end has nothing after the actor, so the method returns before the parts are read. It
    // takes away the disguise and the form but leaves head, body and leg as they are.
    if (kind == end) {
        character->looks->isDisguised = false;
        character->form = 0;
        return;
    }
    const int head = reader.ReadShort(), body = reader.ReadShort(), leg = reader.ReadShort();
    character->form = reader.ReadByte();
    character->looks->isDisguised = true;
    // Any form but 0 ends this state; form 0 lets it go on.
    if (character->form != 0) character->attack->isRegenKind13 = false;
    // A part of -1 stays as it was: with 30, -1 and -1 the head alone changes.
    if (head != asBefore) character->head = head;
    if (body != asBefore) character->body = body;
    if (leg != asBefore) character->leg = leg;
}

void Revive(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    const int x = reader.ReadShort(), y = reader.ReadShort();
    if (!character) return;
    // The place is set directly, without a move there, and before Revive, so the character comes
    // back to life where the server says.
    character->x = x;
    character->y = y;
    character->Revive();
    // Only the player has input to reset; other characters are merely revived.
    if (character->isMe) PlayerControls::ResetInputState();
}

void SetSpecialValue(Message &message) {
    constexpr int special = -2;
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    if (!character) return;
    if (character->isMe) {
        // For the player the number is the id of the clan, for others it is their special kind. A
        // player without a clan leaves it unread.
        if (const Ref<ClanInfo> clan = Player::Me()->clan) clan->id = reader.ReadInt();
        return;
    }
    character->specialKind = reader.ReadInt();
    // This only switches the mark on. A later number other than -2 changes specialKind but leaves
    // the mark.
    if (character->specialKind == special) character->isSpecialKind = true;
}

// ---- Who hunts whom.

void AimAt(const Ref<Character> &enemy) {
    Player &player = *Player::Me();
    // Has to come before the new focus is set, or it would clear that as well.
    player.ClearAllFocus();
    player.focusCharacter = enemy;
    Player::manualFocus = true;
}

void PlayerHunts(Message &message) {
    const int enemyId = message.Reader().ReadInt();
    // The id is kept even if nobody with it is known here. AimAt then gets null, and the player's
    // focus stays empty.
    Player::Me()->enemyId = enemyId;
    AimAt(World::FindCharacterById(enemyId));
}

void PlayerIsHunted(Message &message) {
    const Ref<Character> hunter = World::FindCharacterById(message.Reader().ReadInt());
    if (!hunter) return;
    // The reverse of PlayerHunts: here the hunter carries the player's id as its enemy, and the
    // player's own enemyId doesn't change. EndHunt takes it back from whoever it names.
    hunter->enemyId = Player::Me()->charId;
    AimAt(hunter);
    NoticeBubble::ShowNotice(hunter->name + " bắt đầu cừu sát bạn");
}

void EndHunt(Message &message) {
    const Ref<Character> hunter = ReadActor(message.Reader());
    if (hunter) hunter->enemyId = Character::nobody;
}

// ---- Monsters.

void PetAttacks(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> owner = ReadActor(reader);
    const Ref<Monster> target = ReadMonster(reader);
    // The owner's pet strikes, not the owner, so all three have to be there. Both actors are read
    // before that is checked.
    if (owner && target && owner->petMonster) owner->petMonster->AttackMonster(target);
}

// One function for each flag, so that it fits the command table. The unnamed namespace keeps it
// apart from the function of the same name in Monsters.cpp.
template <int flag>
void SetStatusFlag(Message &message) {
    constexpr int frozen = 3, iceBreaks = 77, lift = 9;
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const bool isOn = reader.ReadBoolean();
    if (!monster) return;
    monster->statusFlags[flag] = isOn;
    // The effect belongs to flag 3, command 86 below, and shows when the flag goes off, not when
    // it is set.
    if (flag == frozen && !isOn) TargetEffect::StartAt(iceBreaks, monster->x, monster->y - lift, 1);
}

void SetMaxHp(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const double maxHp = ReadAmount(reader);
    // Changes the upper limit alone; the monster's present hp stays.
    if (monster) monster->maxHp = maxHp;
}

}  // namespace

// All of these are for the Main stage, so an exception in one of them ends the message before its
// Late handlers.
void CommandFamilies::AddMovement(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {
                                             {-90, ChangeForm},
                                             {-84, SetMaxHp},
                                             {-61, SetSpecialValue},
                                             {58, MoveFast},
                                             {62, PlayerIsHunted},
                                             {63, PlayerHunts},
                                             {64, EndHunt},
                                             {81, SetStatusFlag<0>},
                                             {82, SetStatusFlag<1>},
                                             {83, PetAttacks},
                                             {84, Revive},
                                             {85, SetStatusFlag<2>},
                                             {86, SetStatusFlag<3>},
                                             {87, SetStatusFlag<4>},
                                         });
}
