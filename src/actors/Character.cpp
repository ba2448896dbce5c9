#include "actors/Character.h"

Ref<Character> Character::MyCharacter() {
    if (!myCharacter) {
        myCharacter = Make<Character>();
        myCharacter->isMe = true;
    }
    return myCharacter;
}
