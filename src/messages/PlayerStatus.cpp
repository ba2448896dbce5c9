// The server's news of the player's own character: who it is, what it has and can do, and how it fares.

#include <string>

#include "actors/AnimatedSprite.h"
#include "actors/CharacterLooks.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/Templates.h"
#include "actors/effects/ActorEffect.h"
#include "actors/effects/TargetEffect.h"
#include "actors/skills/SkillLevel.h"
#include "auto/AutoLogin.h"
#include "auto/ModFunctions.h"
#include "auto/Switches.h"
#include "auto/TalentSearch.h"
#include "core/GameTime.h"
#include "core/Message.h"
#include "core/TextFormat.h"
#include "messages/CharacterRecord.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/LearnedSkills.h"
#include "messages/Reading.h"
#include "net/RequestService.h"
#include "screens/PlayerControls.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/ServerClock.h"
#include "ui/ClientOptions.h"
#include "ui/Dialogs.h"
#include "world/FlyingTexts.h"
#include "world/ShipArrival.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// ---- The record of the player.

void ReadFaces(Player &player, MessageReader &reader) {
    // The table of faces has three rows of three, so the player's race must lie between 0 and 2.
    constexpr int races = 3, facesOfRace = 3;
    Array<int> heads, icons;
    for (int left = reader.ReadShort(); left > 0; --left) {
        // Keys and values stay in step: the icon of headIconKeys[i] is headIconValues[i].
        heads.push_back(reader.ReadShort());
        icons.push_back(reader.ReadShort());
    }
    Character::headIconKeys = std::move(heads);
    Character::headIconValues = std::move(icons);
    // All three rows are made anew, but the message holds one row, that of the player's race; the
    // others keep the blank values given here.
    NoticeBubble::faces.assign(races, Array<int>(facesOfRace));
    Array<int> faces(facesOfRace);
    for (int &face : faces) face = reader.ReadShort();
    // The race picks the row, so ReadPlayer has to set it before it calls ReadFaces.
    NoticeBubble::faces[player.race] = faces;
}

void ReadPlayer(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Player> self = Player::Me();
    Player &player = *self;
    // Arrivals and characters from before are cleared out before the new record is read.
    ShipArrival::arrivals.RemoveAllElements();
    World::characters.RemoveAllElements();
    TileMap::LoadWaterImages();

    player.charId = reader.ReadInt();
    player.server->panelValue = reader.ReadByte();
    player.race = reader.ReadByte();
    player.head = reader.ReadShort();
    player.name = reader.ReadUtf();
    // Both listeners need to know who plays, so they are told as soon as id and name are read, and
    // before the rest of the record.
    AutoLogin::HearWhoPlays(player.charId);
    Switches::HearWhoPlays(player.charId, player.name);
    reader.ReadByte();
    player.pkMode = reader.ReadByte();
    player.power = reader.ReadLong();
    // Comes after the power, from which the progress is worked out.
    player.ComputeLevelProgress();
    player.hpRegen = reader.ReadShort();
    player.mpRegen = reader.ReadShort();
    const int group = reader.ReadUnsignedByte();
    // A group number outside the templates gives no group instead of an index past the end.
    player.skillGroup = Templates::skillGroups.Has(group) ? Templates::skillGroups[group] : nullptr;
    LearnedSkills::Read(reader);
    player.gold = reader.ReadLong();
    player.rubies = reader.ReadInt();
    player.gems = reader.ReadInt();
    // Written once gold, rubies and gems are all in place. This record has rubies before gems,
    // while ReadPurse has gems first.
    CharacterRecord::WriteMoney(player);
    CharacterRecord::ReadEquipment(player, reader);
    CharacterRecord::ReadBag(player, reader);
    CharacterRecord::ReadBox(player, reader);
    player.state = Character::Falling;
    ReadFaces(player, reader);
    reader.ReadByte();  // whether a disciple is there: a message of its own tells, too
    // The replies go out before the last fields are read, so a server whose message ends here
    // still gets them.
    RequestService::SendCharacterByte41(player.race);
    RequestService::SendSystemText();

    // Not every server tells the rest.
    ServerClock::Hear(reader.ReadInt());
    player.looks->hasNameIcon = reader.ReadByte() == 1;
    CharacterRecord::ReadClothes(player, reader);
}

// ---- How it fares.

void ReadMoneyAndLife(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
    // The order is its own: life stands between gems and rubies, so these reads can't be shared
    // with ReadPurse.
    player.gold = reader.ReadLong();
    player.gems = reader.ReadInt();
    player.SetHp(ReadAmount(reader));
    player.SetMp(ReadAmount(reader));
    player.rubies = reader.ReadInt();
    CharacterRecord::WriteMoney(player);
}

// After buying and selling.
void ReadPurse(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
    player.gold = reader.ReadLong();
    player.gems = reader.ReadInt();
    player.rubies = reader.ReadInt();
    CharacterRecord::WriteMoney(player);
    // Closes the notice that was up while the trade was on its way.
    Dialogs::EndNotice();
}

// The change flies up, and the companion of that kind helps.
void ShowChange(double change, const char *unit, int lift, int direction, FlyingTexts::Kind kind,
                int companion) {
    const Ref<Player> player = Player::Me();
    // On the screen y grows downwards, so taking away height and lift puts the text above the
    // head: 300 - 40 - 20 gives 240.
    const int y = player->y - player->HeadHeight() - lift;
    // The sign is written by hand and the number turned positive: a change of -50 HP shows as "-50
    // HP".
    if (change < 0) {
        FlyingTexts::Add("-" + TextFormat::FormatThousands(-change) + " " + unit, player->x, y, 0, direction,
                         kind);
    } else if (change > 0 && player->pkMode != Character::Training) {
        // Losses show in any mode, but gains not while training. A change of zero shows nothing at
        // all.
        FlyingTexts::Add("+" + TextFormat::FormatThousands(change) + " " + unit, player->x, y, 0, direction,
                         kind);
        ClientOptions::Instance()->PlayRecovery();
        const Ref<AnimatedSprite> &follower = player->follower;
        // The follower takes part when its picture is the one the caller names: 5003 for HP, 5001
        // for KI. The effect starts 10 ahead of it, on the side it faces.
        if (follower && follower->imageId == companion)
            ActorEffect::Start(follower->x + 10 * follower->direction, follower->y + 10, nullptr, player, 29);
    }
}

void ReadHp(Message &message) {
    Player &player = *Player::Me();
    // Taken before SetHp, and compared with player.hp after it, so the text shows the change that
    // took place and not the number that was sent.
    const double before = player.hp;
    player.SetHp(ReadAmount(message.Reader()));
    ShowChange(player.hp - before, "HP", 20, -1, FlyingTexts::Hp, 5003);
}

void ReadMp(Message &message) {
    Player &player = *Player::Me();
    // The dead get no new KI, and the message is left unread. ReadHp has no such test.
    if (player.IsDead()) return;
    const double before = player.mp;
    player.SetMp(ReadAmount(message.Reader()));
    ShowChange(player.mp - before, "KI", 23, -2, FlyingTexts::Mp, 5001);
}

void ChangePurse(Message &message) {
    const int amount = message.Reader().ReadInt();
    Player &player = *Player::Me();
    // The amount is signed: -500 takes gold away. Unlike ChangeGold, nothing flies up.
    player.gold += amount;
    CharacterRecord::WriteMoney(player);
}

void SortBox(Message &) {
    Player::Me()->BoxSort();
}

// What potential points buy is shown beside what they make.
void ReadStrength(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
    ServerValues &values = *player.server;
    player.baseHp = ReadAmount(reader);
    player.baseMp = ReadAmount(reader);
    player.baseDamage = ReadAmount(reader);
    // The new limits are set before SetHp and SetMp run, so the current values are never set
    // against the old ones.
    player.maxHp = ReadAmount(reader);
    player.maxMp = ReadAmount(reader);
    player.SetHp(ReadAmount(reader));
    player.SetMp(ReadAmount(reader));
    player.speed = reader.ReadByte();
    // The three steps go to the server's values, between fields of the player, because the reads
    // follow the message.
    values.hpUpgradeStep = reader.ReadUnsignedByte();
    values.mpUpgradeStep = reader.ReadUnsignedByte();
    values.damageUpgradeStep = reader.ReadUnsignedByte();
    player.damage = ReadAmount(reader);
    player.armor = reader.ReadInt();
    player.crit = reader.ReadUnsignedByte();
    player.potential = reader.ReadLong();
    values.upgradeCostFactor = reader.ReadUnsignedShort();
    player.baseArmor = reader.ReadUnsignedShort();
    player.baseCrit = reader.ReadUnsignedByte();
}

void ReadLevelTitles(Message &message) {
    MessageReader &reader = message.Reader();
    // Built apart and moved in at the end, so a message that breaks off leaves the old titles
    // whole.
    Array<std::string> titles;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) titles.push_back(reader.ReadUtf());
    Player::Me()->levelTitles = std::move(titles);
}

// How many milliseconds are left of each skill's pause.
void ReadCooldowns(Message &message) {
    MessageReader &reader = message.Reader();
    // There is no count: pairs of id and time follow until the message ends. A skill that the
    // player doesn't have is read and passed over.
    while (reader.Available() > 0) {
        const int skillId = reader.ReadShort(), remaining = reader.ReadInt();
        for (const Ref<SkillLevel> &skill : Player::Me()->skills) {
            // When the time left is as long as the whole pause or longer, the skill keeps its last
            // use.
            if (skill->skillId != skillId || skill->cooldown <= remaining) continue;
            // The last use is set back by the part already over: with a pause of 5000 and 2000
            // left, it was 3000 ago, so 2000 remain.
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
    const int x = reader.ReadShort(), y = reader.ReadShort();
    // The server's place ends a lock of the controls, whatever set it.
    Player::controlsLocked = false;
    Player::Me()->RelocateTo(x, y);
}

// The talent that the player was born with.
void ReadIntrinsic(Message &message) {
    MessageReader &reader = message.Reader();
    // Despite its name, player holds the server's values here, not the character.
    ServerValues &player = *Player::Me()->server;
    player.talentIcon = reader.ReadShort();
    player.talentText = reader.ReadUtf();
    // Told after the text is stored, so the search and the stored values agree.
    TalentSearch::HearTalent(player.talentText);
}

void ReadActivity(Message &message) {
    Player::Me()->server->activity = message.Reader().ReadInt();
}

// ---- The player's death and revival.

void PlayerDies(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
    // An unused byte before the place of death.
    reader.ReadByte();
    const int x = reader.ReadShort(), y = reader.ReadShort();
    ModFunctions::ApplyGameSpeed();
    player.server->isDeadWaiting = true;
    player.SetDead(x, y);
    // The power is read if at least 8 bytes are left; a shorter message ends with the place, and
    // the power stays as it was.
    if (reader.Available() < static_cast<int>(sizeof(std::int64_t))) return;
    player.power = reader.ReadLong();
    player.ComputeLevelProgress();
}

void PlayerRevives(Message &) {
    Player::Me()->Revive();
    // Keys or moves begun before death shouldn't carry over into the new life.
    PlayerControls::ResetInputState();
}

// ---- The player's rewards.

void ShowGold(int amount) {
    constexpr int overHead = 10;
    const Player &player = *Player::Me();
    // Shows the amount and changes nothing, so ChangeGold and AnnounceGold can share it.
    FlyingTexts::Add(Fight::Gain(amount), player.x, player.y - player.HeadHeight() - overHead, 0, -2,
                     FlyingTexts::Gold);
}

void ChangeGold(Message &message) {
    const int amount = message.Reader().ReadInt();
    Player::Me()->gold += amount;
    // The sum is written after it has changed and before the text flies up.
    CharacterRecord::WriteMoney(*Player::Me());
    ShowGold(amount);
}

void AnnounceGold(Message &message) {
    // The gold isn't added here, which sets this apart from ChangeGold.
    ShowGold(message.Reader().ReadInt());
}

void GainPower(Message &message) {
    // The numbers come from the message: 0 is power, 1 potential, 2 both.
    enum { Power, Potential, Both };
    constexpr int happyFollower = 5002, sparkle = 55;
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte();
    const std::int64_t amount = reader.ReadLong();
    Player &player = *Player::Me();
    // With kind 2 the full amount goes to both: a gain of 100 adds 100 to the power and 100 to the
    // potential.
    if (kind == Power || kind == Both) player.power += amount;
    if (kind == Potential || kind == Both) player.potential += amount;
    player.ComputeLevelProgress();
    // In a duel the totals have already changed at this point; just the text and the sparkle are
    // left out.
    if (player.pkMode == Character::Duel) return;

    Fight::Show(player, Fight::Gain(amount), -4, FlyingTexts::Power);
    // The sparkle needs a real gain and a follower with picture 5002; then it starts on both the
    // follower and the player.
    if (amount <= 0 || !player.follower || player.follower->imageId != happyFollower) return;
    TargetEffect::StartAt(sparkle, player.follower->x, player.follower->y, 1);
    TargetEffect::StartAt(sparkle, player.x, player.y, 1);
}

}  // namespace

void CommandFamilies::AddPlayerStatus(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Main, {
                               {-97, ReadActivity},
                               {-94, ReadCooldowns},
                               {-69, ReadMaxStamina},
                               {-68, ReadStamina},
                               {-42, ReadStrength, Answers::ToPlayer},
                               {-41, ReadLevelTitles},
                               {6, ReadPurse, Answers::Bag},
                               {46, PlacePlayer, Answers::Place},
                           });
    table.AddKinds(Stage::Main, -30,
                   {
                       {0, ReadPlayer},
                       {4, ReadMoneyAndLife},
                       {5, ReadHp},
                       {6, ReadMp},
                       {19, SortBox},
                       {21, ChangePurse, Answers::Bag},
                   });
    table.AddKinds(Stage::Main, 112, {{0, ReadIntrinsic}});
    // ChangeGold stands under two numbers, -1 and 95, so a change to it touches both commands.
    table.Add(Stage::Late, {
                               {-17, PlayerDies, Answers::ToPlayer},
                               {-16, PlayerRevives, Answers::ToPlayer},
                               {-3, GainPower},
                               {-2, AnnounceGold},
                               {-1, ChangeGold},
                               {95, ChangeGold},
                           });
}
