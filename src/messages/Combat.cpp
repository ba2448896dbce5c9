// Who may fight whom; attacks, and what they do.

#include <algorithm>

#include "actors/CharacterConditions.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/TargetPoint.h"
#include "actors/effects/EffectList.h"
#include "auto/AutoFight.h"
#include "auto/ModFunctions.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/Reading.h"
#include "screens/PlayerRequests.h"
#include "screens/hud/DuelPanels.h"
#include "screens/hud/NoticeBubble.h"
#include "world/FlyingTexts.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// ---- Who may fight whom.

// Whom the player has agreed to fight, or else whoever fights in the player's own way, once that one or the
// player has begun. What strangers fight out is their own affair.
Ref<Character> RivalOf(const Player &player, const Ref<Character> &beginner) {
    // Two are rivals when both have the same fight mode and it isn't 0. Nobody (null) is no rival,
    // so the results of searches can be passed in unchecked.
    const auto isRival = [&](const Ref<Character> &other) {
        return other && player.pkMode != 0 && other->pkMode == player.pkMode;
    };
    const Ref<Character> agreed = World::FindCharacterById(PlayerRequests::rivalId);
    // The agreed rival goes first. While they qualify, news about a third person gives nullptr,
    // even when that person has the same mode.
    if (isRival(agreed)) return beginner->isMe || beginner == agreed ? agreed : nullptr;
    // When somebody else begins, it is that one or nobody; the search below is for the player's
    // own beginning.
    if (!beginner->isMe) return isRival(beginner) ? beginner : nullptr;
    // The player's present aim is preferred, then the first in the world with the same mode.
    if (const Ref<Character> aimedAt = player.focusCharacter.Lock(); isRival(aimedAt)) return aimedAt;
    const auto found = std::ranges::find_if(World::characters, isRival);
    return found == World::characters.end() ? nullptr : *found;
}

// Who begins to fight looks at nobody else any more.
void ReadFightMode(Message &message) {
    MessageReader &reader = message.Reader();
    // The declarators of one line are worked out from left to right, so the id is read before the
    // mode. Other handlers here rely on the same order.
    const int charId = reader.ReadInt(), mode = reader.ReadByte();
    const Ref<Player> player = Player::Me();
    const Ref<Character> other = World::FindActor(charId);
    if (TileMap::mapId == TileMap::Stands) DuelPanels::StartTimer180();  // also before one sees who fights
    if (!other) return;
    // The new mode is stored before RivalOf is asked, because that compares the modes of both
    // sides.
    other->pkMode = mode;
    if (other == player && mode != Character::Peaceful && World::IsSpecialMapState())
        DuelPanels::StartTimer180();
    // The player's own change of mode drops the focus on auras and items, and on a monster that
    // can't be attacked under the new mode.
    if (other == player) {
        player->focusAura = nullptr;
        if (!World::CanAttackMonster(player->focusMonster.Lock())) player->focusMonster = nullptr;
        player->focusItem = nullptr;
        if (mode == Character::Peaceful) {
            Player::approachCountdown = 0;  // flags may go on, not the blows
            // The agreed rival is forgotten before RivalOf looks for them further down.
            PlayerRequests::rivalId = Character::nobody;
        }
    }
    const Ref<Character> rival = RivalOf(*player, other);
    if (!rival) return;
    // In these two modes the challenge is over and the rival comes into focus. In other modes the
    // focus is merely cleared of what would be in the way.
    if (rival->IsPkMode3Or4()) {
        PlayerRequests::EndChallengeOf(rival->charId);
        return player->SetFocus(rival);
    }
    const Ref<Monster> monster = player->focusMonster.Lock();
    // Somebody's pet stays in focus, as it may belong to the fight; other monsters don't.
    if (monster && !monster->ownedByPlayer) player->focusMonster = nullptr;
    player->focusAura = nullptr;
    player->focusItem = nullptr;
}

void AimAt(const Ref<Character> &enemy) {
    Player &player = *Player::Me();
    // Clearing comes first, or it would wipe out the new aim as well. The enemy may be null, and
    // then the player aims at nobody.
    player.ClearAllFocus();
    player.focusCharacter = enemy;
    Player::manualFocus = true;
}

void PlayerHunts(Message &message) {
    const int enemyId = message.Reader().ReadInt();
    // The id is kept even when the enemy isn't in the world, in which case just the aim stays
    // empty.
    Player::Me()->enemyId = enemyId;
    AimAt(World::FindCharacterById(enemyId));
}

void PlayerIsHunted(Message &message) {
    const Ref<Character> hunter = World::FindCharacterById(message.Reader().ReadInt());
    if (!hunter) return;
    // The hunter gets the player as enemy, the reverse of PlayerHunts, where the player gets the
    // enemy's id.
    hunter->enemyId = Player::Me()->charId;
    AimAt(hunter);
    NoticeBubble::ShowNotice(hunter->name + " bắt đầu cừu sát bạn");
}

void EndHunt(Message &message) {
    const Ref<Character> hunter = ReadActor(message.Reader());
    if (hunter) hunter->enemyId = Character::nobody;
}

void SetFlag(Message &message) {
    MessageReader &reader = message.Reader();
    const int charId = reader.ReadInt(), flag = reader.ReadByte();
    if (const Ref<Character> character = World::FindActor(charId)) character->pkFlag = flag;
    // The world is told by id, so this also happens when the character can't be found.
    World::ApplyCharacterFlag(charId, flag);
}

void ReadFlagImage(Message &message) {
    MessageReader &reader = message.Reader();
    const int flag = reader.ReadByte(), image = reader.ReadShort();
    // A flag that is known gets its new image in its old entry, so each flag keeps a single
    // definition.
    const auto known = std::ranges::find(World::flagDefinitions, flag, &World::FlagDefinition::flagId);
    if (known != World::flagDefinitions.end()) {
        known->imageId = image;
    } else {
        World::flagDefinitions.push_back({flag, image});
    }
    // The image may arrive after characters have raised the flag, so those who carry it now, the
    // player among them, get their icon here.
    const auto show = [&](const Ref<Character> &character) {
        if (character->pkFlag == flag) character->flagIcon = image;
    };
    for (const Ref<Character> &character : World::characters) show(character);
    show(Player::Me());
}

// ---- Others attack. (What the player does shows at once, without a message.) They aim before they strike,
// because some blows carry them to their target.

void Attack(Character &attacker, const ObjectList<WeakRef<Monster>> &monsters) {
    // The first target decides where the attacker looks and what is in focus; the others are kept
    // in the list. The list must not be empty, which the callers check. The focus on a character
    // is cleared, so that one kind of target is in focus at a time.
    const Ref<Monster> first = monsters.FirstElement().Lock();
    Fight::Face(attacker, first);
    attacker.targetMonsters = monsters;
    attacker.focusCharacter = nullptr;
    attacker.focusMonster = first;
}

// The counterpart for characters: it sets the focus on a character and clears the one on a
// monster, but leaves targetMonsters as it is.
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
    // No count is told: the targets go on to the end of the message, and at most 10 are taken.
    ObjectList<WeakRef<Monster>> targets;
    while (reader.Available() > 0 && targets.Size() < most) targets.AddElement(ReadMonster(reader));
    // Without targets the skill is still played, with the aim the attacker had.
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
    // The monsters are read before the attacker is checked, and an unknown attacker ends it after
    // that.
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) monsters.AddElement(ReadMonster(reader));
    if (!attacker) return;

    // An empty list is stored too, so the targets of an earlier attack don't stay behind.
    attacker->targetMonsters = monsters;
    attacker->focusCharacter = nullptr;
    if (!monsters.IsEmpty()) {
        Attack(*attacker, monsters);
        ObjectList<WeakRef<Character>> players;
        // The players have no count either. An id takes four bytes, so with 9 bytes left two are
        // read and the odd byte is left alone.
        while (reader.Available() >= idSize && players.Size() < mostPlayers)
            players.AddElement(ReadActor(reader));
        // This second call moves the focus from the first monster to the first player, so it has
        // to come after the one for the monsters.
        if (!players.IsEmpty()) Attack(*attacker, players);
    }
    Fight::UseSkill(*attacker, skill);
}

void FinishWalk(Character &character) {
    constexpr int fadeSteps = 10;
    const Ref<TargetPoint> target = character.walkTarget;
    if (!target) return;
    // The old position is handed over before it is overwritten below. Without a walk target the
    // character stays where it is.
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
    // A null result tells AttackCharacters to stop, so nothing more of the message is read.
    if (!attacker || victims.IsEmpty()) return nullptr;

    // The attacker is put at the end of the walk first, so that aiming and the skill start from
    // there.
    FinishWalk(*attacker);
    Attack(*attacker, victims);
    Fight::UseSkill(*attacker, skill);
    const Ref<Player> player = Player::Me();
    // The automatic fight is told once for the whole attack, however often the player is among the
    // victims.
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
        // These two bytes stand where ReadAttackOnCharacters reads the skill and the number of
        // victims. After them one victim is read.
        reader.ReadBytes(2);  // the player's own skill plays already
        victim = ReadActor(reader);
    } else {
        victim = ReadAttackOnCharacters(reader, attackerId);
    }
    // The byte is read only when there is a victim. With any value but 1 the attack has been shown
    // and no damage follows.
    if (!victim || reader.ReadByte() != hurts) return;
    // Here the attacker may be the player, whom FindActor finds as well.
    const Ref<Character> attacker = World::FindActor(attackerId);
    const bool isOnItsWay = reader.ReadByte() != 0;
    const double damage = ReadAmount(reader);
    const bool dies = reader.ReadBoolean(), isCritical = reader.ReadBoolean();

    victim->AwaitBlow({.striker = attacker, .damage = damage, .isCritical = isCritical, .isDeadly = dies});
    // The blow is recorded first in either case. It lands at once unless it is still on its way;
    // then it stays among the waiting blows.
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
    // The life told here is final for this message and is set even on a miss. Among the waiting
    // blows those with exactly this damage are then dropped, but a deadly one stays: with 120
    // told, a plain blow of 120 goes and a deadly one of 120 remains.
    character->SetHp(hp);
    // A blow on its way may be told of again, now with its text: it shows once.
    std::erase_if(character->conditions->blows,
                  [damage](const Blow &blow) { return blow.damage == damage && !blow.isDeadly; });
    // A damage of 0 is a miss: no flinching, but the effect below may still play.
    if (damage != 0) character->StartHurt();
    if (effect != noEffect) EffectList::Play(effect, character->x, character->y, 3);
    // In training the life, the flinching and the effect are shown, but no text.
    if (character->pkMode == Character::Training) return;
    if (damage == 0)
        return Fight::ShowMiss(*character, -3, character->isMe ? FlyingTexts::OwnMiss : FlyingTexts::Miss);
    // Own and other damage differ in kind, but a critical blow looks the same for both.
    const FlyingTexts::Kind plain = character->isMe ? FlyingTexts::OwnDamage : FlyingTexts::Damage;
    Fight::ShowDamage(*character, damage, -3, isCritical ? FlyingTexts::Critical : plain);
}

}  // namespace

// The flags are handled in the early stage, before the main one. Command -30 gets a single kind
// here, which leaves its other kinds to other families.
void CommandFamilies::AddCombat(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.AddKinds(Stage::Early, -103, {{1, SetFlag}, {2, ReadFlagImage}});
    table.Add(Stage::Main, {
                               {-60, AttackCharacters},
                               {-4, AttackAll},
                               {54, AttackMonsters},
                               {56, HitCharacter},
                               {62, PlayerIsHunted},
                               {63, PlayerHunts},
                               {64, EndHunt},
                           });
    table.AddKinds(Stage::Main, -30, {{35, ReadFightMode}});
}
