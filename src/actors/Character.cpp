#include "actors/Character.h"

#include "actors/AuraCharacter.h"
#include "actors/Item.h"
#include "actors/Monster.h"
#include "actors/TaskRecord.h"

Ref<Character> Character::MyCharacter() {
    if (!myCharacter) {
        myCharacter = Make<Character>();
        myCharacter->isMe = true;
    }
    return myCharacter;
}
