// Skills: which ones the player has learned, and what everybody on the map does with theirs.

#include <algorithm>
#include <fmt/format.h>
#include <optional>

#include "actors/CharacterAttack.h"
#include "actors/CharacterConditions.h"
#include "actors/CharacterMotion.h"
#include "actors/Monster.h"
#include "actors/NamedImageCache.h"
#include "actors/Player.h"
#include "actors/Templates.h"
#include "actors/effects/SpecialSkillEffects.h"
#include "actors/skills/SkillGroup.h"
#include "actors/skills/SkillTable.h"
#include "core/GameTime.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/LearnedSkills.h"
#include "messages/Reading.h"
#include "net/RequestService.h"
#include "net/Wait.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/SkillBar.h"
#include "ui/ClientOptions.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// ---- What the player has learned.

// At this level, in place of any other: learned, improved, or as it is in the whole list.
void SetSkill(const Ref<SkillLevel> &skill) {
    // Callers pass on what SkillTable gave them, so an unknown id ends here without a change.
    if (!skill) return;
    Player &player = *Player::Me();
    const SkillTemplate &kind = *skill->skillTemplate;
    // The current skill follows a new level of its own kind. With none chosen, the first skill to
    // arrive becomes current.
    if (!player.currentSkill || player.currentSkill->skillTemplate->id == kind.id)
        player.currentSkill = skill;
    // A known kind is replaced in its place, which keeps the order of the list, and the function
    // ends there. What follows is for newly added kinds only.
    for (int i = 0; i < player.skills.Size(); ++i)
        if (player.skills.ElementAt(i)->skillTemplate->id == kind.id)
            return player.skills.SetElementAt(skill, i);
    // Types 1 to 4 can be used, if they have no maximum or at least one point: with maxPoint 7,
    // point 0 isn't enough and point 1 is.
    const bool isUsable = kind.type >= 1 && kind.type <= 4 && (kind.maxPoint == 0 || skill->point >= 1);
    if (isUsable && player.attack->specialSkillIndex == kind.id) SkillBar::SendSelectSkill(kind.id);
    player.skills.AddElement(skill);
}

void ReadSkillGroup(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
    player.skillGroup = Templates::skillGroups[reader.ReadUnsignedByte()];
    player.potential = reader.ReadLong();
    // The skills of the former group go, and the current one with them, so that the next SetSkill
    // chooses afresh.
    player.skills.RemoveAllElements();
    player.currentSkill = nullptr;
    *player.attack = {};  // what it was doing with them
}

void ReloadSkills(Message &message) {
    Player &player = *Player::Me();
    // The dead aren't filled up, which would give them HP again; their skills are read all the
    // same.
    if (!player.IsDead()) {
        player.SetHp(player.maxHp);
        player.SetMp(player.maxMp);
    }
    LearnedSkills::Read(message.Reader());
}

void LearnSkill(Message &message) {
    // Skills with these ids are learned without a notice.
    static constexpr int unsaid[] = {0, 14, 28};
    const int id = message.Reader().ReadShort();
    const Ref<SkillLevel> skill = SkillTable::Get(id);
    SetSkill(skill);
    if (skill && std::ranges::find(unsaid, id) == std::end(unsaid))
        NoticeBubble::ShowNotice("Bạn học được " + skill->skillTemplate->name);
}

void ChangeSkill(Message &message) {
    enum { Improve = -1, SetLevel = 0, LoadPictures = 1 };
    MessageReader &reader = message.Reader();
    const int id = reader.ReadShort(), action = reader.ReadByte();
    Player &player = *Player::Me();
    // Compares the id of the level, not of the kind, so only the level that the player has now is
    // meant.
    auto isMeant = [id](const Ref<SkillLevel> &skill) { return skill->skillId == id; };
    if (action == SetLevel) {
        const int value = reader.ReadShort();
        for (const Ref<SkillLevel> &skill : player.skills)
            if (isMeant(skill)) skill->percentValue = value;
    } else if (action == LoadPictures) {
        constexpr int pictures = 20;
        const int variant = reader.ReadByte();
        for (const Ref<SkillLevel> &skill : player.skills)
            for (int i = 0; isMeant(skill) && i < pictures; ++i)
                NamedImageCache::GetImageByName(
                    fmt::format("Skills_{}_{}_{}", skill->skillTemplate->id, variant, i));
    } else if (action == Improve) {
        // Here the id is that of the new level, which the player doesn't need to have yet;
        // SetSkill puts it in place of the old one.
        const Ref<SkillLevel> level = SkillTable::Get(id);
        if (!level) return;
        // ChangeSkill is registered without an answer, so this one action has to report it itself,
        // and only once the level is known.
        Wait::Hear(Answers::ToPlayer);  // unlike the proficiency, which grows while one strikes
        SetSkill(level);
        NoticeBubble::ShowNotice(
            fmt::format("Bạn vừa nâng cấp {} sang cấp {}", level->skillTemplate->name, level->point));
    }
}

void ReadSkillBar(Message &message) {
    MessageReader &reader = message.Reader();
    const std::string key = reader.ReadUtf();
    const int count = reader.ReadInt();
    // Stays without a value when the count is 0, so the skill bar can tell that nothing was sent.
    std::optional<Bytes> ids;
    if (count != 0) ids = reader.ReadBytes(count);
    // The key says which part of the bar the bytes are for. An unknown key has no effect.
    if (key == "KSkill") SkillBar::SetKeySkills(ids);
    if (key == "OSkill") SkillBar::SetOnScreenSkills(ids);
    if (key == "CSkill") SkillBar::SetCurrentSkill(ids);
}

// ---- What somebody does with one.

bool Blinds(int animation) {
    // Both ends count: 42 and 48 blind, 41 and 49 don't.
    return animation >= 42 && animation <= 48;
}

void BlindMonsters(MessageReader &reader, int animation) {
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const Ref<Monster> monster = ReadMonster(reader);
        const int seconds = reader.ReadUnsignedByte();
        // Tested after both values are read. Skipping them earlier would put the reader out of
        // step for the entries that follow and for the list of players.
        if (!monster || !Blinds(animation)) continue;
        monster->timedStun = true;
        monster->timedStunSeconds = seconds;
        // The stun is kept as seconds together with the moment from which they are counted.
        monster->timedStunLastTick = GameTime::now;
    }
}

void BlindPlayers(MessageReader &reader, int animation) {
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const Ref<Character> character = ReadActor(reader);
        const int seconds = reader.ReadUnsignedByte();
        // Whoever is charging in either mode isn't blinded; the entry is passed over.
        if (!character || !Blinds(animation) || character->attack->isChargingModeA ||
            character->attack->isChargingModeB)
            continue;
        character->conditions->blindness.Begin(seconds);
    }
}

// In the air they hover for a moment.
void UseSkillOfOther(Character &other, int skill) {
    // Given to the character only if there is no ground at its position once the skill has been
    // used.
    constexpr int hoverSteps = 20;
    Fight::UseSkill(other, skill);
    if (!TileMap::IsGround(other.x, other.y)) other.motion->bobFrames = hoverSteps;
}

// It strikes those it is meant for even when who uses it has just left the map.
void Strike(const Ref<Character> &character, MessageReader &reader, int skill) {
    // The player's own skill isn't used again here, but both lists are read for everybody,
    // monsters first.
    if (character && !character->isMe) UseSkillOfOther(*character, skill);
    BlindMonsters(reader, skill);
    BlindPlayers(reader, skill);
}

void BeginCharge(Character &character, int skill, int millis) {
    CharacterAttack &attack = *character.attack;
    // For the player only the duration and the start are set below. Others are also put into the
    // charging mode, with the skill noted and the sound played.
    if (!character.isMe) {
        character.StartChargeMode(1);
        attack.specialSkillIndex = skill;
        ClientOptions::Instance()->PlayCasting();
    }
    attack.specialDuration = millis;
    attack.specialStartTime = GameTime::now;
}

// The great skills: they are gathered, then let go.
void CastSpecial(Character &character, MessageReader &reader, int skillId) {
    const bool inAir = reader.ReadBoolean();
    // The message has the duration before the direction, while CastSpecialSkill takes them the
    // other way round. The locals keep the reads in message order.
    const int kind = reader.ReadByte(), millis = reader.ReadShort(), direction = reader.ReadByte();
    const int variant = reader.ReadByte(), form = reader.ReadByte();
    character.CastSpecialSkill(skillId, inAir, kind, direction, millis, variant, form);
}

void ReleaseSpecial(Character &character, MessageReader &reader, int skillId) {
    const int phase = reader.ReadByte();
    SpecialSkillRelease release;
    release.aimX = reader.ReadShort();
    release.aimY = reader.ReadShort();
    release.durationMillis = reader.ReadShort();
    release.spread = reader.ReadShort();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // The flag says whether the id belongs to a character or a monster, and so which lookup is
        // right. The first is converted to MapActor so that both branches share a type.
        const bool isCharacter = reader.ReadBoolean();
        const int id = reader.ReadInt();
        release.targets.push_back(isCharacter ? Ref<MapActor>(World::FindActor(id))
                                              : World::FindMonsterById(id));
    }
    character.StartSpecialSkill(phase, skillId, std::move(release));
}

void ConductSkill(Message &message) {
    // Counting goes on from each given value: Charges is 4, OthersPlay 8 and Releases 21. Number 2
    // has no name and does nothing.
    enum { Strikes, Rests, Wakes = 3, Charges, Stops, Plays, ChargesFor, OthersPlay, Casts = 20, Releases };
    MessageReader &reader = message.Reader();
    const int act = reader.ReadByte();
    const Ref<Character> character = ReadActor(reader);
    const int skill = reader.ReadShort();
    // Must come before the test below, because a strike still has its targets when the character
    // isn't found.
    if (act == Strikes) return Strike(character, reader, skill);
    if (!character) return;
    const bool isMe = character->isMe;
    const Ref<SkillAnimation> animation = Templates::FindSkillAnimation(skill);
    const auto play = [&] { character->StartSkillAnimation(animation, false); };
    switch (act) {
        case Rests:
            // The player's own rest isn't set from here, whereas waking ends it for everybody.
            if (!isMe) character->attack->isRegenerating = true;
            return;
        case Wakes: character->attack->isRegenerating = false; return;
        case Charges: {
            constexpr int early = 1000;
            const int millis = reader.ReadShort();
            // Runs for every charge, whoever it is that charges.
            RequestService::LimitChargingSpeed();
            // The player's own charge is cut by 1000 ms: 3000 becomes 2000. Others keep the full
            // time, but begin only if their race is 1.
            if (isMe || character->race == 1) BeginCharge(*character, skill, isMe ? millis - early : millis);
            return;
        }
        case Stops: return character->StopAttacking();
        case Plays:
            play();
            // The animation plays for everybody, the sound only for others.
            if (!isMe) ClientOptions::Instance()->PlayCasting();
            return;
        // Unlike Charges, this takes the time as it was sent and doesn't ask for the race.
        case ChargesFor: return BeginCharge(*character, skill, reader.ReadShort());
        case OthersPlay:
            if (!isMe) play();
            return;
        case Casts: return CastSpecial(*character, reader, skill);
        case Releases: return ReleaseSpecial(*character, reader, skill);
    }
}

}  // namespace

void LearnedSkills::Read(MessageReader &reader) {
    Player &player = *Player::Me();
    // The list is built anew, but currentSkill is kept, so SetSkill can renew it if its kind is
    // still there.
    player.skills.RemoveAllElements();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left)
        SetSkill(SkillTable::Get(reader.ReadShort()));
    // Sorted before the fallback below, which takes the first skill of the sorted list.
    SkillBar::SortPlayerSkills();
    // True when the kind that was current isn't in the new list.
    const bool isForgotten = player.currentSkill && !player.FindSkill(player.currentSkill->skillTemplate);
    if (isForgotten) player.currentSkill = player.skills.ElementAt(0);
    // Comes last, when the list is sorted and the current skill is one of it.
    SkillBar::TakeUpChoice();
}

void CommandFamilies::AddSkills(CommandTable &table) {
    // What characters do with skills has a command of its own; the kinds under -30 are about the
    // player's own skills.
    table.Add(CommandTable::Stage::Main, {{-45, ConductSkill}});
    table.AddKinds(CommandTable::Stage::Main, -30,
                   {
                       {1, ReadSkillGroup},
                       {2, ReloadSkills},
                       {23, LearnSkill, Answers::ToPlayer},
                       {61, ReadSkillBar},
                       {62, ChangeSkill},
                   });
}
