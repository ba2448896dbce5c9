// Who comes, goes, dies and is rewarded.

#include "actors/AnimatedSprite.h"
#include "actors/AuraCharacter.h"
#include "actors/CharacterLooks.h"
#include "actors/EffectCompanion.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/effects/EffectList.h"
#include "actors/effects/TargetEffect.h"
#include "auto/ModFunctions.h"
#include "core/GameUtil.h"
#include "core/Message.h"
#include "messages/CharacterRecord.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/MapEntry.h"
#include "messages/Reading.h"
#include "screens/PlayerControls.h"
#include "world/World.h"

namespace {

// Effect number shared by a character's departure in Leave and a monster's return in
// MonsterReturns.
constexpr int puff = 60;

// ---- Other characters.

void ReadMount(CharacterLooks::Mount &mount, int id) {
    // Below firstOwn an id can set a kind flag but leaves mount.id as it was; from 30000 up the id
    // itself is kept. So 350 gives isOwned and isKindA, 347 gives isOwned with isKindA false,
    // 30005 is stored as mount.id, and -1 just clears isOwned. Nothing here turns isKindB or
    // isKindC off again, so it suits the newly made looks that Arrive passes in.
    constexpr int none = -1, firstOwn = 30000;
    mount.isOwned = id != none;
    if (id >= 346 && id <= 348) mount.isKindA = false;
    if (id >= 349 && id <= 351) mount.isKindA = true;
    if (id == 396) mount.isKindB = true;
    if (id == 532) mount.isKindC = true;
    if (id >= firstOwn) mount.id = id;
}

// A pet carries its owner's charId as its own id, which is how the two are matched. The first
// match ends the search, and without one the owner is left unchanged. The pet is set 40 above its
// owner: an owner at y 300 puts it at 260.
void LinkPet(Character &owner) {
    constexpr int height = 40;
    for (const Ref<Monster> &monster : World::monsters) {
        if (!monster->ownedByPlayer || monster->id != owner.charId) continue;
        owner.petMonster = monster;
        monster->x = owner.x;
        monster->y = owner.y - height;
        return;
    }
}

// The message is read to its last field into a new character before the world list is looked at,
// and only then is it decided whether that character joins the map.
void Arrive(Message &message) {
    constexpr int companion = -100, special = -2, mostPeople = 1000;
    MessageReader &reader = message.Reader();
    // Declarators in one declaration are evaluated from left to right, so these reads keep the
    // order of the message. As arguments of one call they would have no fixed order.
    const int charId = reader.ReadInt(), kind = reader.ReadInt();
    // The class must be chosen before anything else is read, since the following fields go
    // straight into this object.
    const Ref<Character> character =
        kind == companion ? Ref<Character>(Make<EffectCompanion>()) : Make<Character>();
    character->charId = charId;
    character->specialKind = kind;
    character->isSpecialKind = kind == special;
    CharacterRecord::Read(*character, reader);
    // Kept aside until the character is listed, because MapEntry::ComeDown needs it then.
    const int arrival = reader.ReadByte();
    character->form = reader.ReadByte();
    ReadMount(character->looks->mount, reader.ReadShort());
    character->pkFlag = reader.ReadByte();
    character->hasSparkleEffect = reader.ReadByte() == 1;

    constexpr int looksSize = 5;  // some messages end before them
    // The five bytes are the short, byte and short that ReadClothes takes; with fewer left, aura,
    // set effect and hat stay as they were made.
    if (reader.Available() >= looksSize) CharacterRecord::ReadClothes(*character, reader);
    Fight::WearBackItem(character, character->backItem);

    const Ref<Character> listed = World::FindActor(charId);
    const bool isLeaving = listed && listed->isHiddenName;  // by craft, and is back before it has gone
    // The old entry goes first, so the new one takes over its id and there are not two with the
    // same charId.
    if (isLeaving) World::characters.RemoveElement(listed);
    // A character already listed and not hidden stays as it is, and the new object is dropped. The
    // limit is tested after the removal above: with 1000 listed a stranger is refused, while one
    // that replaces a leaving entry finds 999 and gets in.
    if ((!listed || isLeaving) && World::characters.Size() < mostPeople) {
        World::characters.AddElement(character);
        // Needs the owner's position, so CharacterRecord::Read must have run before.
        LinkPet(*character);
        MapEntry::ComeDown(character, arrival);
    }
    // Goes by id and runs even if the new object was dropped, so a repeated arrival still hands on
    // its flag.
    World::ApplyCharacterFlag(charId, character->pkFlag);
}

void Leave(Message &message) {
    const Ref<Character> character = World::FindCharacterById(message.Reader().ReadInt());
    // One with a hidden name stays listed; Arrive takes the old entry out when the same id comes
    // back.
    if (!character || character->isHiddenName) return;
    // The puff is started from the character's own coordinates, before it is taken from the world.
    if (!character->isUntargetable) TargetEffect::StartAt(puff, character->x, character->y, 1);
    World::RemoveCharacter(character);
}

void Walk(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = World::FindCharacterById(reader.ReadInt());
    // Both are read before the check for an unknown character, so the reader ends in the same
    // place either way.
    const int x = reader.ReadShort(), y = reader.ReadShort();
    if (!character) return;
    character->MoveTo(x, y, 0);
}

void DieThere(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = World::FindCharacterById(reader.ReadInt());
    // Read just to step over it; without this x would begin one byte too early.
    reader.ReadByte();
    const int x = reader.ReadShort(), y = reader.ReadShort();
    if (character) character->SetDead(x, y);
}

void PlaceSeveral(Message &message) {
    MessageReader &reader = message.Reader();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const Ref<Character> character = World::FindCharacterById(reader.ReadInt());
        // An entry is 12 bytes: id, two shorts and hp. It has to be read whole before an unknown
        // character is skipped, or the next entry would start in the middle of this one.
        const int x = reader.ReadShort(), y = reader.ReadShort(), hp = reader.ReadInt();
        if (!character) continue;
        character->MoveTo(x, y, 1);
        character->SetHp(hp);
    }
}

// ---- The player's death and revival.

void PlayerDies(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
    reader.ReadByte();
    const int x = reader.ReadShort(), y = reader.ReadShort();
    ModFunctions::ApplyGameSpeed();
    player.server->isDeadWaiting = true;
    player.SetDead(x, y);
    // Power is an optional tail of eight bytes. With fewer left the player is dead all the same,
    // but power and level progress keep their values.
    if (reader.Available() < static_cast<int>(sizeof(std::int64_t))) return;
    player.power = reader.ReadLong();
    // Progress is worked out from power, so it has to follow each change of it, as in GainPower.
    player.ComputeLevelProgress();
}

void PlayerRevives(Message &) {
    Player::Me()->Revive();
    PlayerControls::ResetInputState();
}

// ---- The player's rewards.

void ShowGold(int amount) {
    // Shows an amount over the player's head without touching the gold itself. With the player at
    // y 300 and a head height of 40, the text starts at 250.
    constexpr int overHead = 10;
    const Player &player = *Player::Me();
    FlyingTexts::Add(Fight::Gain(amount), player.x, player.y - player.HeadHeight() - overHead, 0, -2,
                     FlyingTexts::Gold);
}

void ChangeGold(Message &message) {
    const int amount = message.Reader().ReadInt();
    // The message tells a difference, not the new total: 200 held and 50 told make 250.
    Player::Me()->gold += amount;
    // Panels show a stored text, which would keep the old sum if it were not written anew here.
    CharacterRecord::WriteMoney(*Player::Me());
    ShowGold(amount);
}

void AnnounceGold(Message &message) {
    // Only the text appears; player.gold and goldText stay as they are.
    ShowGold(message.Reader().ReadInt());
}

void GainPower(Message &message) {
    // The order gives the numbers used in the message: 0, 1 and 2. Kind 2 with an amount of 500
    // adds 500 to power and 500 to potential, yet shows a single text.
    enum { Power, Potential, Both };
    constexpr int happyFollower = 5002, sparkle = 55;
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte();
    const std::int64_t amount = reader.ReadLong();
    Player &player = *Player::Me();
    if (kind == Power || kind == Both) player.power += amount;
    if (kind == Potential || kind == Both) player.potential += amount;
    player.ComputeLevelProgress();
    // In a duel the gain is counted but not shown, so this return has to stay behind the sums and
    // the level progress.
    if (player.pkMode == Character::Duel) return;

    Fight::Show(player, Fight::Gain(amount), -4, FlyingTexts::Power);
    // The sparkle needs a real gain and a follower with image 5002; a loss or a zero stops here,
    // after its text.
    if (amount <= 0 || !player.follower || player.follower->imageId != happyFollower) return;
    TargetEffect::StartAt(sparkle, player.follower->x, player.follower->y, 1);
    TargetEffect::StartAt(sparkle, player.x, player.y, 1);
}

// ---- Monsters.

void HitMonster(Message &message) {
    // A damage of exactly 1 stands for a change of health without a blow: the bar moves, and no
    // hurt, effect or number follows.
    constexpr int onlyHp = 1, noEffect = 255;
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    if (!monster) return;
    // This is the health left after the blow, so the damage below must not be taken off it again.
    monster->hp = ReadAmount(reader);
    monster->UpdateHpBar();
    const std::int64_t damage = reader.ReadLong();
    if (damage == onlyHp) return;
    const bool isCritical = reader.ReadBoolean();
    // Read unsigned so that 255 arrives as 255 and matches noEffect; as a signed byte it would be
    // -1.
    const int effect = reader.ReadUnsignedByte();

    if (damage > 0) monster->StartHurt();
    if (effect != noEffect) EffectList::Play(effect, monster->x, monster->y, 3);
    // The order decides: a critical blow shows its number whatever the damage, otherwise 0 becomes
    // an evasion, and a negative amount shows nothing.
    if (isCritical) return Fight::ShowDamage(*monster, damage, -2, FlyingTexts::Critical);
    if (damage == 0) return Fight::EvadeAtHome(*monster);
    if (damage > 0) Fight::ShowDamage(*monster, damage, -2, FlyingTexts::Damage);
}

void MonsterHitsCharacter(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const Ref<Character> character = World::FindCharacterById(reader.ReadInt());
    const double hp = ReadAmount(reader);
    const int mp = reader.ReadInt();
    if (!monster || !character) return;
    // The new mp is set at once, which is why the attack below is given 0 for it.
    character->SetMp(mp);
    // The message tells the health that is left, while the attack wants the loss. With 500 from
    // HpAfterBlows and 420 told, the blow is 80.
    monster->AttackCharacter(character, character->HpAfterBlows() - hp, 0);
}

void MonsterHitsPlayer(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const double damage = ReadAmount(reader);
    const int mpDamage = reader.ReadInt();
    // Unlike a blow on another character, both losses come ready as differences and are passed on
    // unchanged.
    if (monster) monster->AttackCharacter(Player::Me(), damage, mpDamage);
}

void MonsterDies(Message &message) {
    constexpr int dropSize = 12;
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    // A monster already gone does not die twice, and its damage and drops are not read either.
    if (!monster || monster->state == Monster::Gone) return;
    monster->StartDying();
    const double damage = ReadAmount(reader);
    Fight::ShowDamage(*monster, damage, -2,
                      reader.ReadBoolean() ? FlyingTexts::Critical : FlyingTexts::Damage);
    // Two things end the loop: the count, and too few bytes for another drop. A count of 3 with 11
    // bytes left makes none.
    for (int left = reader.ReadUnsignedByte(); left > 0 && reader.Available() >= dropSize; --left) {
        // The drop reads its own fields first, then the int behind them goes to FallFrom. Keeping
        // it in a variable fixes that order.
        const Fight::Drop drop(reader);
        drop.FallFrom(*monster, reader.ReadInt());
    }
}

void SetBossLevel(Monster &monster, int level) {
    monster.bossLevel = level;
    // The aura is drawn by lot at each call with a level above 0; at 0 or below the old aura kind
    // stays.
    if (level > 0) monster.bossAuraKind = GameUtil::RandomBetween(0, 3);
}

void MonsterReturns(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const int level = reader.ReadUnsignedByte(), bossLevel = reader.ReadByte();
    const double hp = ReadAmount(reader);
    // Only an inactive monster returns. For one still active the message changes neither level nor
    // health.
    if (!monster || !monster->IsInactive()) return;
    monster->level = level;
    SetBossLevel(*monster, bossLevel);
    monster->Return(hp);
    // Comes after Return, so the puff appears where the monster stands once it is back.
    TargetEffect::StartAt(puff, monster->x, monster->y, 1);
}

void ChangeBossLevel(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Monster> monster = ReadMonster(reader);
    const int level = reader.ReadByte();
    // Unlike MonsterReturns, this applies whether the monster is active or not.
    if (monster) SetBossLevel(*monster, level);
}

// ---- People to talk to.

void ShowOrHidePerson(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<AuraCharacter> person = World::FindNpcByTemplateId(reader.ReadUnsignedByte());
    // Zero hides and any other value shows.
    const bool isHidden = reader.ReadByte() == 0;
    if (person) person->nameHidden = isHidden;
}

}  // namespace

void CommandFamilies::AddActors(CommandTable &table) {
    // Commands -1 and 95 share ChangeGold, while -2 shows an amount without adding it. The
    // player's death and revival are also marked as answers to the player.
    table.Add(CommandTable::Stage::Late, {
                                             {-75, ChangeBossLevel},
                                             {-73, ShowOrHidePerson},
                                             {-17, PlayerDies, Answers::ToPlayer},
                                             {-16, PlayerRevives, Answers::ToPlayer},
                                             {-13, MonsterReturns},
                                             {-12, MonsterDies},
                                             {-11, MonsterHitsPlayer},
                                             {-10, MonsterHitsCharacter},
                                             {-9, HitMonster},
                                             {-8, DieThere},
                                             {-7, Walk},
                                             {-6, Leave},
                                             {-5, Arrive},
                                             {-3, GainPower},
                                             {-2, AnnounceGold},
                                             {-1, ChangeGold},
                                             {18, PlaceSeveral},
                                             {95, ChangeGold},
                                         });
}
