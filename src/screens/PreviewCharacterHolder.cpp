/*
 * Gives the holder a new character, 20 by 20, with a random negative id.
 */
#include "screens/PreviewCharacterHolder.h"

#include "core/GameUtil.h"

void PreviewCharacterHolder::CreateCharacter() {
    character = Make<Character>();
    character->charId = GameUtil::RandomBetween(-999, -799);
    character->width = character->height = 20;
}
