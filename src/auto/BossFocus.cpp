/*
 * Puts the player's focus on the first visible boss in World::characters, unless ModFunctions
 * plays on or the player has aimed by hand. IsBoss judges by id, fighting mode and name, and
 * BossSighting relies on it as well.
 */
#include "auto/BossFocus.h"

#include "actors/Player.h"
#include "auto/Interval.h"
#include "auto/ModFunctions.h"
#include "screens/PlayerControls.h"
#include "world/World.h"

// The disciples of players fight like them, and have names that begin so.
bool BossFocus::IsBoss(const Character &character) {
    return character.charId < 0 && character.pkMode == Character::FightsAll &&
           !character.name.starts_with("Đ");
}

void BossFocus::Update() {
    static Interval interval(500);
    const bool isAimChosen = PlayerControls::IsInCharge() && Player::manualFocus;
    if (!isOn || ModFunctions::PlaysOn() || isAimChosen || !interval.IsDue()) return;
    Player &player = *Player::Me();
    for (const Ref<Character> &other : World::characters) {
        if (!IsBoss(*other) || !other->CanBeSeen()) continue;
        if (player.focusCharacter != other) player.SetFocus(other);
        return;
    }
}
