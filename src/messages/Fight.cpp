/*
 * Carries out what messages about fights have in common: misses, skills, back items, blows and
 * drops. Targets and Drop take their part of a message from the reader as they are built, so they
 * must be made exactly where that part begins. Drop keeps what it read, and FallFrom puts it on
 * the map later, once the monster is known.
 */
#include "messages/Fight.h"

#include <cstdlib>

#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/Templates.h"
#include "actors/effects/EffectInstance.h"
#include "core/MessageReader.h"
#include "messages/Reading.h"
#include "world/MapItem.h"
#include "world/TileMap.h"

void Fight::EvadeAtHome(Monster &monster) {
    if (!monster.IsSpecialMonster()) {  // those are where the server has led them
        monster.x = monster.homeX;
        monster.y = monster.homeY;
    }
    // Shown after the move, so the text rises from where the monster now stands.
    ShowMiss(monster, -2, FlyingTexts::Miss);
}

void Fight::UseSkill(Character &character, int animation) {
    const bool inAir = !TileMap::IsGround(character.x, character.y);
    if (const Ref<SkillAnimation> found = Templates::FindSkillAnimation(animation))
        character.UseSkill(found, inAir);
}

void Fight::WearBackItem(const Ref<Character> &character, int backItem) {
    constexpr int firstEffect = 201, lastEffect = 254;  // the others are pictures
    character->backItem = backItem;
    // The effect of the former item isn't looked up; the whole range is cleared instead. So
    // changing from 205 to 210 leaves only 210, and a picture leaves no effect.
    for (int id = firstEffect; id <= lastEffect; ++id) character->RemoveEffect(0, id);
    if (backItem < firstEffect || backItem > lastEffect) return;
    const auto effect = EffectInstance::CreateOnCharacter(backItem, character, 2, -1, 10, 1);
    effect->playMode = EffectInstance::Acting;
    character->AddEffect(effect);
}

Fight::Targets::Targets(MessageReader &reader) {
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // Somebody unknown is kept as an empty entry, so that characters and damages match by
        // index.
        characters.push_back(ReadActor(reader));
        damages.push_back(reader.ReadInt());
    }
}

// Members are set in the order in which the class declares them, not in the order of this list.
// Both must follow the message.
Fight::Drop::Drop(MessageReader &reader)
    : itemId(reader.ReadShort()),
      templateId(reader.ReadShort()),
      x(reader.ReadShort()),
      y(reader.ReadShort()) {}

void Fight::Drop::FallFrom(const Monster &monster, int owner) const {
    constexpr int atFeet = 23;
    const Ref<MapItem> item = MapItem::CreateMoving(itemId, templateId, monster.x, monster.y, x, y);
    // An item without a template never reaches the map.
    if (!item->itemTemplate) return;
    item->ownerId = owner;
    MapItem::PutOnMap(item);
    Player &player = *Player::Me();
    if (std::abs(item->x - player.x) <= atFeet && std::abs(item->y - player.y) <= atFeet)
        player.focusCharacter = nullptr;
}
