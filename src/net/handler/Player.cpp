// The server's news of the player's own character: who it is, what it has and can do, and how it fares.

#include <fmt/format.h>

#include "actors/AnimatedSprite.h"
#include "actors/AuraCharacter.h"
#include "actors/CharacterAttack.h"
#include "actors/CharacterLooks.h"
#include "actors/Monster.h"
#include "actors/ServerValues.h"
#include "actors/Templates.h"
#include "actors/effects/ActorEffect.h"
#include "actors/effects/TargetEffect.h"
#include "actors/items/Item.h"
#include "actors/skills/SkillGroup.h"
#include "actors/skills/SkillTable.h"
#include "auto/AutoLogin.h"
#include "auto/Switches.h"
#include "core/Message.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/NamedImageCache.h"
#include "net/RequestService.h"
#include "net/handler/CharacterRecord.h"
#include "net/handler/CommandTable.h"
#include "net/handler/Fight.h"
#include "screens/gamepanel/CharacterMenuPage.h"
#include "screens/hud/DuelPanels.h"
#include "screens/hud/FlyingTexts.h"
#include "screens/hud/Hud.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/SkillBar.h"
#include "ui/ClientOptions.h"
#include "ui/Dialogs.h"
#include "world/MapItem.h"
#include "world/ShipArrival.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

Character &Player() {
    return *Character::MyCharacter();
}

// ---- Skills.

// At this level, in place of any other: learned, improved, or as it is in the whole list.
void SetSkill(const Ref<SkillLevel> &skill) {
    // ReadSkills passes on what the table returns without looking, so an id that has no skill is
    // dropped here.
    if (!skill) return;
    Character &player = Player();
    const SkillTemplate &kind = *skill->skillTemplate;
    // With no current skill the first one set becomes current. Otherwise the current one changes
    // only when the new skill shares its template.
    if (!player.currentSkill || player.currentSkill->skillTemplate->id == kind.id)
        player.currentSkill = skill;
    // Replacing by template keeps one level of each skill in the list and its place in the order.
    // The return also skips the request below, which is only for skills that are new to the list.
    for (int i = 0; i < player.skills.Size(); ++i)
        if (player.skills.ElementAt(i)->skillTemplate->id == kind.id)
            return player.skills.SetElementAt(skill, i);
    // Usable are types 1 to 4 that either have no maximum or have at least one point. With a
    // maxPoint of 7, a skill at point 0 doesn't count, and at point 1 it does.
    const bool isUsable = kind.type >= 1 && kind.type <= 4 && (kind.maxPoint == 0 || skill->point >= 1);
    if (isUsable && player.attack->specialSkillIndex == kind.id) RequestService::SendSelectSkill(kind.id);
    player.skills.AddElement(skill);
}

void ReadSkills(MessageReader &reader) {
    Character &player = Player();
    // Only the list is emptied. The current skill stays, so that SetSkill can swap it for its new
    // level when the same template comes again.
    player.skills.RemoveAllElements();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left)
        SetSkill(SkillTable::Get(reader.ReadShort()));
    SkillBar::SortPlayerSkills();
    // SetSkill can't notice a current skill that is no longer sent, so this is checked once the
    // list is complete.
    const bool isForgotten = player.currentSkill && !player.FindSkill(player.currentSkill->skillTemplate);
    if (isForgotten) player.currentSkill = player.skills.ElementAt(0);
}

void ReadSkillGroup(Message &message) {
    MessageReader &reader = message.Reader();
    Character &player = Player();
    player.skillGroup = Templates::skillGroups[reader.ReadUnsignedByte()];
    player.potential = reader.ReadLong();
    player.skills.RemoveAllElements();
    // Cleared along with the list, so that the next skill to reach SetSkill becomes the current
    // one.
    player.currentSkill = nullptr;
    *player.attack = {};  // what it was doing with them
}

void ReloadSkills(Message &message) {
    Character &player = Player();
    // The dead stay dead; anyone else is filled up to the maximums already known here. The message
    // itself brings only skills.
    if (!player.IsDead()) {
        player.SetHp(player.maxHp);
        player.SetMp(player.maxMp);
    }
    ReadSkills(message.Reader());
}

void LearnSkill(Message &message) {
    // Skills with these ids are added like any other, but no notice appears.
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
    Character &player = Player();
    // Compares the id of one level of a skill, not the id of its template, which SetSkill goes by.
    auto isMeant = [id](const Ref<SkillLevel> &skill) { return skill->skillId == id; };
    if (action == SetLevel) {
        // Read once before the loop, because the message holds a single value however many skills
        // match.
        const int value = reader.ReadShort();
        for (const Ref<SkillLevel> &skill : player.skills)
            if (isMeant(skill)) skill->percentValue = value;
    } else if (action == LoadPictures) {
        constexpr int pictures = 20;
        const int variant = reader.ReadByte();
        // Template 3 with variant 1 asks for Skills_3_1_0 to Skills_3_1_19. The results aren't
        // used here, and for skills that aren't meant the inner loop ends at once.
        for (const Ref<SkillLevel> &skill : player.skills)
            for (int i = 0; isMeant(skill) && i < pictures; ++i)
                NamedImageCache::GetImageByName(
                    fmt::format("Skills_{}_{}_{}", skill->skillTemplate->id, variant, i));
    } else if (action == Improve) {
        // The id names the new level, which the player doesn't have yet, so it comes from the
        // table and not from the player's list. SetSkill then puts it in place of the old level.
        const Ref<SkillLevel> level = SkillTable::Get(id);
        if (!level) return;
        SetSkill(level);
        NoticeBubble::ShowNotice(
            fmt::format("Bạn vừa nâng cấp {} sang cấp {}", level->skillTemplate->name, level->point));
    }
}

void ReadSkillBar(Message &message) {
    MessageReader &reader = message.Reader();
    const std::string key = reader.ReadUtf();
    const int count = reader.ReadInt();
    // A count of 0 leaves this without a value, which is not the same as an empty list of bytes.
    // The bytes are read before the key is compared, so an unknown key has no effect.
    std::optional<Bytes> ids;
    if (count != 0) ids = reader.ReadBytes(count);
    if (key == "KSkill") SkillBar::SetKeySkills(ids);
    if (key == "OSkill") SkillBar::SetOnScreenSkills(ids);
    if (key == "CSkill") SkillBar::SetCurrentSkill(ids);
}

// ---- The record of the player.

void ReadFaces(Character &player, MessageReader &reader) {
    constexpr int races = 3, facesOfRace = 3;
    Array<int> heads, icons;
    // Head and icon arrive in pairs but are kept in two lists, where the same index belongs
    // together. Both are replaced only after all pairs are read.
    for (int left = reader.ReadShort(); left > 0; --left) {
        heads.push_back(reader.ReadShort());
        icons.push_back(reader.ReadShort());
    }
    Character::headIconKeys = std::move(heads);
    Character::headIconValues = std::move(icons);
    // The table gets a row for each of three races, but only the player's own is filled below.
    // That race has to be read already and be 0, 1 or 2.
    NoticeBubble::faces.assign(races, Array<int>(facesOfRace));
    Array<int> faces(facesOfRace);
    for (int &face : faces) face = reader.ReadShort();
    NoticeBubble::faces[player.race] = faces;
}

// Reads the full record of the player in the order the server sends it, so moving a read shifts
// everything behind it. Some steps also lean on earlier ones: the level progress on the power, and
// the faces on the race.
void ReadPlayer(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> self = Character::MyCharacter();
    Character &player = *self;
    // Arrivals and characters from before are dropped before the new record is read.
    ShipArrival::arrivals.RemoveAllElements();
    World::characters.RemoveAllElements();
    TileMap::LoadWaterImages();

    player.charId = reader.ReadInt();
    player.server->panelValue = reader.ReadByte();
    player.race = reader.ReadByte();
    player.head = reader.ReadShort();
    player.name = reader.ReadUtf();
    // Both are told as soon as the id and the name are known, before the skills and the items are
    // read.
    AutoLogin::HearWhoPlays(player.charId);
    Switches::HearWhoPlays(player.charId, player.name);
    reader.ReadByte();
    player.pkMode = reader.ReadByte();
    player.power = reader.ReadLong();
    player.ComputeLevelProgress();
    player.hpRegen = reader.ReadShort();
    player.mpRegen = reader.ReadShort();
    const int group = reader.ReadUnsignedByte();
    // An unknown group gives null, and the rest of the record is still read.
    player.skillGroup = Templates::skillGroups.Has(group) ? Templates::skillGroups[group] : nullptr;
    ReadSkills(reader);
    player.gold = reader.ReadLong();
    player.rubies = reader.ReadInt();
    player.gems = reader.ReadInt();
    // Waits until gold, rubies and gems are all set, so that it doesn't write a mixture of old and
    // new amounts.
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
    // Read last, after both requests have gone out, so a failure in the clothes doesn't hold the
    // requests back.
    CharacterRecord::ReadClothes(player, reader);
}

// ---- How it fares.

void ReadMoney(Message &message) {
    MessageReader &reader = message.Reader();
    Character &player = Player();
    // The order differs from ReadPlayer: gems come right after gold, and the rubies only after
    // health and mana.
    player.gold = reader.ReadLong();
    player.gems = reader.ReadInt();
    player.SetHp(static_cast<double>(reader.ReadLong()));
    player.SetMp(static_cast<double>(reader.ReadLong()));
    player.rubies = reader.ReadInt();
    CharacterRecord::WriteMoney(player);
}

// After buying and selling.
void ReadPurse(Message &message) {
    MessageReader &reader = message.Reader();
    Character &player = Player();
    player.gold = reader.ReadLong();
    player.gems = reader.ReadInt();
    player.rubies = reader.ReadInt();
    CharacterRecord::WriteMoney(player);
    // The notice ends only after the new amounts are in place.
    Dialogs::EndNotice();
}

// The change flies up, and the companion of that kind helps.
void ShowChange(double change, const char *unit, int lift, int direction, int kind, int companion) {
    const Ref<Character> player = Character::MyCharacter();
    // The text starts above the head, and the lift differs for each kind: 20 for health and 23 for
    // mana.
    const int y = player->y - player->HeadHeight() - lift;
    // A loss flies up in any mode, but a gain is not shown in Training, and no change shows
    // nothing. The sign is turned here because the minus is written by hand: -50 becomes "-50 HP".
    if (change < 0) {
        FlyingTexts::Add("-" + TextFormat::FormatThousands(-change) + " " + unit, player->x, y, 0, direction,
                         kind);
    } else if (change > 0 && player->pkMode != Character::Training) {
        FlyingTexts::Add("+" + TextFormat::FormatThousands(change) + " " + unit, player->x, y, 0, direction,
                         kind);
        ClientOptions::Instance()->PlayRecovery();
        const Ref<AnimatedSprite> &follower = player->follower;
        // The effect needs a follower with the image that belongs to this kind of gain, 5003 for
        // health or 5001 for mana. It starts 10 in front of the follower, on the side it faces.
        if (follower && follower->imageId == companion)
            ActorEffect::Start(follower->x + 10 * follower->direction, follower->y + 10, nullptr, player, 29);
    }
}

void ReadHp(Message &message) {
    Character &player = Player();
    const double before = player.hp;
    player.SetHp(static_cast<double>(message.Reader().ReadLong()));
    // Measured from the stored value and not from the one sent, so anything SetHp does to it is
    // counted. From 80 to 100 flies up as "+20 HP".
    ShowChange(player.hp - before, "HP", 20, -1, BitmapFont::FlyingHp, 5003);
}

void ReadMp(Message &message) {
    Character &player = Player();
    // For a dead player the message is ignored and mana stays as it was; ReadHp has no such check.
    if (player.IsDead()) return;
    const double before = player.mp;
    player.SetMp(static_cast<double>(message.Reader().ReadLong()));
    ShowChange(player.mp - before, "KI", 23, -2, BitmapFont::FlyingMp, 5001);
}

void TakeFromPurse(Message &message) {
    const int amount = message.Reader().ReadInt();
    Character &player = Player();
    // The amount is added with its sign: 500 gold and an amount of 200 make 700, while -200 would
    // leave 300.
    player.gold += amount;
    CharacterRecord::WriteMoney(player);
}

void SortBox(Message &) {
    Player().BoxSort();
}

// ---- Others on the map.

void ReadLooks(Message &message) {
    constexpr int marked = -2;
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    // Whoever isn't on this map is skipped, and the rest of the message stays unread.
    if (!other) return;
    other->specialKind = reader.ReadInt();
    if (other->specialKind == marked) other->isSpecialKind = true;
    CharacterRecord::Read(*other, reader);
    CharacterRecord::ReadClothes(*other, reader);
    // Comes last because it uses the back item as it stands after both reads.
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
    other->SetHp(static_cast<double>(reader.ReadLong()));
    other->maxHp = static_cast<double>(reader.ReadLong());
}

// Reads the opening that four kinds of message share: id, health, maximum and both regenerations.
// Here health comes as an int, while ReadLife reads longs. Null means nobody was found and only
// the id was read, so callers have to stop there.
Ref<Character> ReadShortLife(MessageReader &reader) {
    const Ref<Character> other = World::FindActor(reader.ReadInt());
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
    // A flag of -1 stands for the look of the race, which is then applied instead.
    if (other->looks->raceDefaultFlag == -1) other->ApplyRaceFlag();
}

void ReadBody(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = ReadShortLife(reader);
    if (!other) return;
    other->body = reader.ReadShort();
    // As with the legs below, -1 asks for the default.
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
    // The shared opening is all that is read here, so the result isn't needed.
    ReadShortLife(message.Reader());
}

void HealOrHurt(Message &message) {
    enum { Heal = 1, Hurt = 2 };
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    other->SetHp(static_cast<double>(reader.ReadLong()));
    // The effect stands between health and maximum in the message, so the maximum can only be read
    // after it. A value other than 1 or 2 changes the numbers and shows nothing.
    const int effect = reader.ReadByte();
    if (effect == Heal) {
        TargetEffect::StartOn(11, other, 5);
        TargetEffect::StartOn(104, other, 4);
    } else if (effect == Hurt) {
        other->StartHurt();
    }
    other->maxHp = static_cast<double>(reader.ReadLong());
}

void StandUp(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> other = World::FindCharacterById(reader.ReadInt());
    if (!other) return;
    // Held back until the character is standing again, while the maximum and the place are set at
    // once.
    const auto hp = static_cast<double>(reader.ReadLong());
    other->maxHp = static_cast<double>(reader.ReadLong());
    other->x = reader.ReadShort();
    other->y = reader.ReadShort();
    other->Revive();
    // Written after Revive, so that the server's number stands whatever health Revive gives.
    other->hp = hp;
}

// Whoever fights in the player's own way, once that one or the player has begun. What strangers fight out is
// their own affair.
Ref<Character> RivalOf(const Character &player, const Ref<Character> &beginner) {
    const auto isRival = [&](const Ref<Character> &other) {
        // Mode 0 has no rivals, even among others who are in mode 0 as well.
        return other && player.pkMode != 0 && other->pkMode == player.pkMode;
    };
    // When somebody else begins, only that one can be the rival, and only with the player's mode.
    // Two strangers in mode 5 give null while the player is in mode 0.
    if (!beginner->isMe) return isRival(beginner) ? beginner : nullptr;
    // When the player begins, whoever is aimed at comes first if the modes are the same. Otherwise
    // it is the first on the map with that mode: with the player in 5 and others in 0, 3 and 5,
    // the third is taken.
    if (const Ref<Character> aimedAt = player.focusCharacter.Lock(); isRival(aimedAt)) return aimedAt;
    const auto found = std::ranges::find_if(World::characters, isRival);
    return found == World::characters.end() ? nullptr : *found;
}

// Who begins to fight looks at nobody else any more.
void ReadFightMode(Message &message) {
    MessageReader &reader = message.Reader();
    const int charId = reader.ReadInt(), mode = reader.ReadByte();
    const Ref<Character> player = Character::MyCharacter(), other = World::FindActor(charId);
    if (!other) return;
    // Set before RivalOf is asked, since that compares the modes as they are now.
    other->pkMode = mode;
    const bool begins = other == player && mode != Character::Peaceful && World::IsSpecialMapState();
    // On the map Stands the timer starts for a change by anyone who is found, even back to peace.
    // Elsewhere the player has to begin, and on a special map.
    if (begins || TileMap::mapId == TileMap::Stands) DuelPanels::StartTimer180();
    if (other == player) {
        player->focusAura = nullptr;
        // A monster that may still be attacked keeps the focus, while NPC and item lose it
        // whatever the mode.
        if (!World::CanAttackMonster(player->focusMonster.Lock())) player->focusMonster = nullptr;
        player->focusItem = nullptr;
    }
    const Ref<Character> rival = RivalOf(*player, other);
    if (!rival) return;
    // Only modes 3 and 4 turn the focus to the rival by themselves. In other modes the player's
    // focus on an NPC, an item or a monster not owned by a player is just cleared.
    if (rival->IsPkMode3Or4()) return player->SetFocus(rival);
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
        // The strings are read in the statement above and the number here, which keeps the order
        // of the message: caption, detail, number.
        offers.push_back({caption, detail, reader.ReadShort()});
    }
    // Passed on in one go after all are read, so a failure halfway adds no offers.
    CharacterMenuPage::AddFromServer(offers);
}

}  // namespace

void CommandFamilies::AddPlayer(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {{6, ReadPurse}});
    // Command -30 is split by the byte that follows it, which CommandTable::Handle takes off
    // before it calls. With a 5 there, ReadHp starts right at its long. Kind 6 has nothing to do
    // with command 6 above, since kinds are kept in a table of their own.
    table.AddKinds(CommandTable::Stage::Main, -30,
                   {
                       {0, ReadPlayer},
                       {1, ReadSkillGroup},
                       {2, ReloadSkills},
                       {4, ReadMoney},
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
                       {21, TakeFromPurse},
                       {23, LearnSkill},
                       {35, ReadFightMode},
                       {61, ReadSkillBar},
                       {62, ChangeSkill},
                       {63, ReadPlayerMenu, Answers::Person},
                   });
}
