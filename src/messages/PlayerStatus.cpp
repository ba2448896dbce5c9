// The server's news of the player's own character: who it is, what it has and can do, and how it fares.

#include <fmt/format.h>

#include "actors/AnimatedSprite.h"
#include "actors/AuraCharacter.h"
#include "actors/CharacterLooks.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/Templates.h"
#include "actors/effects/ActorEffect.h"
#include "actors/effects/TargetEffect.h"
#include "actors/items/Item.h"
#include "auto/AutoLogin.h"
#include "auto/Switches.h"
#include "core/Message.h"
#include "core/TextFormat.h"
#include "messages/CharacterRecord.h"
#include "messages/CommandTable.h"
#include "messages/Fight.h"
#include "messages/LearnedSkills.h"
#include "messages/Reading.h"
#include "net/RequestService.h"
#include "screens/PlayerRequests.h"
#include "screens/gamepanel/CharacterMenuPage.h"
#include "screens/hud/DuelPanels.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/ClientOptions.h"
#include "ui/Dialogs.h"
#include "world/FlyingTexts.h"
#include "world/MapItem.h"
#include "world/ShipArrival.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// ---- The record of the player.

void ReadFaces(Player &player, MessageReader &reader) {
    constexpr int races = 3, facesOfRace = 3;
    Array<int> heads, icons;
    for (int left = reader.ReadShort(); left > 0; --left) {
        heads.push_back(reader.ReadShort());
        icons.push_back(reader.ReadShort());
    }
    Character::headIconKeys = std::move(heads);
    Character::headIconValues = std::move(icons);
    NoticeBubble::faces.assign(races, Array<int>(facesOfRace));
    Array<int> faces(facesOfRace);
    for (int &face : faces) face = reader.ReadShort();
    NoticeBubble::faces[player.race] = faces;
}

void ReadPlayer(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Player> self = Player::Me();
    Player &player = *self;
    ShipArrival::arrivals.RemoveAllElements();
    World::characters.RemoveAllElements();
    TileMap::LoadWaterImages();

    player.charId = reader.ReadInt();
    player.server->panelValue = reader.ReadByte();
    player.race = reader.ReadByte();
    player.head = reader.ReadShort();
    player.name = reader.ReadUtf();
    AutoLogin::HearWhoPlays(player.charId);
    Switches::HearWhoPlays(player.charId, player.name);
    reader.ReadByte();
    player.pkMode = reader.ReadByte();
    player.power = reader.ReadLong();
    player.ComputeLevelProgress();
    player.hpRegen = reader.ReadShort();
    player.mpRegen = reader.ReadShort();
    const int group = reader.ReadUnsignedByte();
    player.skillGroup = Templates::skillGroups.Has(group) ? Templates::skillGroups[group] : nullptr;
    LearnedSkills::Read(reader);
    player.gold = reader.ReadLong();
    player.rubies = reader.ReadInt();
    player.gems = reader.ReadInt();
    CharacterRecord::WriteMoney(player);
    CharacterRecord::ReadEquipment(player, reader);
    CharacterRecord::ReadBag(player, reader);
    CharacterRecord::ReadBox(player, reader);
    player.state = Character::Falling;
    ReadFaces(player, reader);
    reader.ReadByte();  // whether a disciple is there: a message of its own tells, too
    reader.ReadInt();   // seconds that the account has been online
    player.server->hasNameIcon = reader.ReadByte() == 1;
    RequestService::SendCharacterByte41(player.race);
    RequestService::SendSystemText();
    CharacterRecord::ReadClothes(player, reader);
}

// ---- How it fares.

void ReadMoneyAndLife(Message &message) {
    MessageReader &reader = message.Reader();
    Player &player = *Player::Me();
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
    Dialogs::EndNotice();
}

// The change flies up, and the companion of that kind helps.
void ShowChange(double change, const char *unit, int lift, int direction, FlyingTexts::Kind kind,
                int companion) {
    const Ref<Player> player = Player::Me();
    const int y = player->y - player->HeadHeight() - lift;
    if (change < 0) {
        FlyingTexts::Add("-" + TextFormat::FormatThousands(-change) + " " + unit, player->x, y, 0, direction,
                         kind);
    } else if (change > 0 && player->pkMode != Character::Training) {
        FlyingTexts::Add("+" + TextFormat::FormatThousands(change) + " " + unit, player->x, y, 0, direction,
                         kind);
        ClientOptions::Instance()->PlayRecovery();
        const Ref<AnimatedSprite> &follower = player->follower;
        if (follower && follower->imageId == companion)
            ActorEffect::Start(follower->x + 10 * follower->direction, follower->y + 10, nullptr, player, 29);
    }
}

void ReadHp(Message &message) {
    Player &player = *Player::Me();
    const double before = player.hp;
    player.SetHp(ReadAmount(message.Reader()));
    ShowChange(player.hp - before, "HP", 20, -1, FlyingTexts::Hp, 5003);
}

void ReadMp(Message &message) {
    Player &player = *Player::Me();
    if (player.IsDead()) return;
    const double before = player.mp;
    player.SetMp(ReadAmount(message.Reader()));
    ShowChange(player.mp - before, "KI", 23, -2, FlyingTexts::Mp, 5001);
}

void ChangePurse(Message &message) {
    const int amount = message.Reader().ReadInt();
    Player &player = *Player::Me();
    player.gold += amount;
    CharacterRecord::WriteMoney(player);
}

void SortBox(Message &) {
    Player::Me()->BoxSort();
}

// ---- Others on the map.

void ReadLooks(Message &message) {
    constexpr int marked = -2;
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    other->specialKind = reader.ReadInt();
    if (other->specialKind == marked) other->isSpecialKind = true;
    CharacterRecord::Read(*other, reader);
    CharacterRecord::ReadClothes(*other, reader);
    Fight::WearBackItem(other, other->backItem);
}

void ReadSpeed(Message &message) {
    MessageReader &reader = message.Reader();
    if (const Ref<Character> other = World::FindCharacterById(reader.ReadInt()))
        other->speed = reader.ReadByte();
}

void ReadLife(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    other->SetHp(ReadAmount(reader));
    other->maxHp = ReadAmount(reader);
}

Ref<Character> ReadShortLife(MessageReader &reader) {
    const Ref<Character> other = ReadActor(reader);
    if (!other) return nullptr;
    other->SetHp(reader.ReadInt());
    other->maxHp = reader.ReadInt();
    other->hpRegen = reader.ReadShort();
    other->mpRegen = reader.ReadShort();
    return other;
}

void ReadRaceLooks(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = ReadShortLife(reader);
    if (!other) return;
    other->looks->raceDefaultFlag = reader.ReadShort();
    if (other->looks->raceDefaultFlag == -1) other->ApplyRaceFlag();
}

void ReadBody(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = ReadShortLife(reader);
    if (!other) return;
    other->body = reader.ReadShort();
    if (other->body == -1) other->SetDefaultBody();
}

void ReadLeg(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = ReadShortLife(reader);
    if (!other) return;
    other->leg = reader.ReadShort();
    if (other->leg == -1) other->SetDefaultLeg();
}

void ReadRegeneration(Message &message) {
    ReadShortLife(message.Reader());
}

void HealOrHurt(Message &message) {
    enum { Heal = 1, Hurt = 2 };
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    other->SetHp(ReadAmount(reader));
    const int effect = reader.ReadByte();
    if (effect == Heal) {
        TargetEffect::StartOn(11, other, 5);
        TargetEffect::StartOn(104, other, 4);
    } else if (effect == Hurt) {
        other->StartHurt();
    }
    other->maxHp = ReadAmount(reader);
}

void StandUp(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    const double hp = ReadAmount(reader);
    other->maxHp = ReadAmount(reader);
    other->x = reader.ReadShort();
    other->y = reader.ReadShort();
    other->Revive();
    other->hp = hp;
}

// Whom the player has agreed to fight, or else whoever fights in the player's own way, once that one or the
// player has begun. What strangers fight out is their own affair.
Ref<Character> RivalOf(const Player &player, const Ref<Character> &beginner) {
    const auto isRival = [&](const Ref<Character> &other) {
        return other && player.pkMode != 0 && other->pkMode == player.pkMode;
    };
    const Ref<Character> agreed = World::FindCharacterById(PlayerRequests::rivalId);
    if (isRival(agreed)) return beginner->isMe || beginner == agreed ? agreed : nullptr;
    if (!beginner->isMe) return isRival(beginner) ? beginner : nullptr;
    if (const Ref<Character> aimedAt = player.focusCharacter.Lock(); isRival(aimedAt)) return aimedAt;
    const auto found = std::ranges::find_if(World::characters, isRival);
    return found == World::characters.end() ? nullptr : *found;
}

// Who begins to fight looks at nobody else any more.
void ReadFightMode(Message &message) {
    MessageReader &reader = message.Reader();
    const int charId = reader.ReadInt(), mode = reader.ReadByte();
    const Ref<Player> player = Player::Me();
    const Ref<Character> other = World::FindActor(charId);
    if (TileMap::mapId == TileMap::Stands) DuelPanels::StartTimer180();  // also before one sees who fights
    if (!other) return;
    other->pkMode = mode;
    if (other == player && mode != Character::Peaceful && World::IsSpecialMapState())
        DuelPanels::StartTimer180();
    if (other == player) {
        player->focusAura = nullptr;
        if (!World::CanAttackMonster(player->focusMonster.Lock())) player->focusMonster = nullptr;
        player->focusItem = nullptr;
        if (mode == Character::Peaceful) {
            Player::approachCountdown = 0;  // flags may go on, not the blows
            PlayerRequests::rivalId = Character::nobody;
        }
    }
    const Ref<Character> rival = RivalOf(*player, other);
    if (!rival) return;
    if (rival->IsPkMode3Or4()) {
        PlayerRequests::EndChallengeOf(rival->charId);
        return player->SetFocus(rival);
    }
    const Ref<Monster> monster = player->focusMonster.Lock();
    if (monster && !monster->ownedByPlayer) player->focusMonster = nullptr;
    player->focusAura = nullptr;
    player->focusItem = nullptr;
}

// What else can be done with the player whose page is open.
void ReadPlayerMenu(Message &message) {
    MessageReader &reader = message.Reader();
    Array<CharacterMenuPage::Offer> offers;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const std::string caption = reader.ReadUtf(), detail = reader.ReadUtf();
        offers.push_back({caption, detail, reader.ReadShort()});
    }
    CharacterMenuPage::AddFromServer(offers);
}

}  // namespace

void CommandFamilies::AddPlayerStatus(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {{6, ReadPurse, Answers::Bag}});
    table.AddKinds(CommandTable::Stage::Main, -30,
                   {
                       {0, ReadPlayer},
                       {4, ReadMoneyAndLife},
                       {5, ReadHp},
                       {6, ReadMp},
                       {7, ReadLooks},
                       {8, ReadSpeed},
                       {9, ReadLife},
                       {10, ReadRaceLooks},
                       {11, ReadBody},
                       {12, ReadLeg},
                       {13, ReadRegeneration},
                       {14, HealOrHurt},
                       {15, StandUp},
                       {19, SortBox},
                       {21, ChangePurse, Answers::Bag},
                       {35, ReadFightMode},
                       {63, ReadPlayerMenu, Answers::Person},
                   });
}
