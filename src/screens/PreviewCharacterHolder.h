#pragma once

#include "actors/Character.h"

// A prize that falls, and the character that is shown with it.
class PreviewCharacterHolder : public virtual Object {
public:
    void CreateCharacter();

    int x = -999, y = -999;
    int state = 1;
    Ref<Character> character;
};
