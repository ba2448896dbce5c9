// What the server tells of players: how strong they are, what they own and how tired they get.

#include <algorithm>
#include <string>

#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/skills/SkillLevel.h"
#include "core/GameTime.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/Reading.h"

namespace {

// What potential points buy is shown beside what they make.
void ReadStrength(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
    ServerValues &values = *player.server;
    // The message has no field names, so the order and width of these reads are its layout: a read
    // left out or changed shifts everything behind it. Base values, upgrade steps and the cost
    // factor go to ServerValues, the resulting totals to the player.
    values.baseHp = ReadAmount(reader);
    values.baseMp = ReadAmount(reader);
    values.baseDamage = ReadAmount(reader);
    player.maxHp = ReadAmount(reader);
    player.maxMp = ReadAmount(reader);
    player.SetHp(ReadAmount(reader));
    player.SetMp(ReadAmount(reader));
    player.speed = reader.ReadByte();
    values.hpUpgradeStep = reader.ReadUnsignedByte();
    values.mpUpgradeStep = reader.ReadUnsignedByte();
    values.damageUpgradeStep = reader.ReadUnsignedByte();
    player.damage = ReadAmount(reader);
    player.armor = reader.ReadInt();
    player.crit = reader.ReadUnsignedByte();
    player.potential = reader.ReadLong();
    values.upgradeCostFactor = reader.ReadUnsignedShort();
    values.baseArmor = reader.ReadUnsignedShort();
    values.baseCrit = reader.ReadUnsignedByte();
}

void ReadDiscipleStrength(Message &message) {
    MessageReader &reader = message.Reader();
    ServerValues &values = *Player::MyDisciple()->server;
    values.baseHp = ReadAmount(reader);
    values.baseMp = ReadAmount(reader);
    values.baseDamage = ReadAmount(reader);
    // Armor and crit come as ints here, while ReadStrength takes a short and a byte for them, so
    // the two can't share their reads.
    values.baseArmor = reader.ReadInt();
    values.baseCrit = reader.ReadInt();
}

void ReadLevelTitles(Message &message) {
    MessageReader &reader = message.Reader();
    Array<std::string> titles;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) titles.push_back(reader.ReadUtf());
    // The new titles replace the old list as a whole, and a count of 0 leaves it empty.
    Player::Me()->levelTitles = std::move(titles);
}

// How many milliseconds are left of each skill's pause.
void ReadCooldowns(Message &message) {
    MessageReader &reader = message.Reader();
    // No count is sent: pairs of a short and an int follow each other up to the end of the
    // message.
    while (reader.Available() > 0) {
        const int skillId = reader.ReadShort(), remaining = reader.ReadInt();
        for (const Ref<SkillLevel> &skill : Player::Me()->skills) {
            // A rest as long as the whole pause, or longer, changes nothing: the last use would
            // fall on this moment or in the future. Ids that the player has no skill for match
            // nothing, but their bytes are still consumed.
            if (skill->skillId != skillId || skill->cooldown <= remaining) continue;
            // What is stored is the time of the last use, so it is set back by the part of the
            // pause that is over. With a pause of 10,000 and 3,000 left, the skill counts as used
            // 7,000 ago.
            skill->lastUseTime = GameTime::now - (skill->cooldown - remaining);
            skill->cooldownBlink = false;
        }
    }
}

void ReadStamina(Message &message) {
    Player::Me()->stamina = message.Reader().ReadUnsignedShort();
}

void ReadMaxStamina(Message &message) {
    Player::Me()->maxStamina = message.Reader().ReadUnsignedShort();
}

void PlacePlayer(Message &message) {
    MessageReader &reader = message.Reader();
    // Declarators are evaluated from left to right, so x is read before y.
    const int x = reader.ReadShort(), y = reader.ReadShort();
    Player::controlsLocked = false;
    Player::Me()->RelocateTo(x, y);
}

}  // namespace

void CommandFamilies::AddStatus(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {
                                             {-109, ReadDiscipleStrength},
                                             {-94, ReadCooldowns},
                                             {-69, ReadMaxStamina},
                                             {-68, ReadStamina},
                                             {-42, ReadStrength, Answers::ToPlayer},
                                             {-41, ReadLevelTitles},
                                             {46, PlacePlayer, Answers::Place},
                                         });
}
