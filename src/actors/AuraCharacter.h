#pragma once

#include "actors/Character.h"

// A character that the server stands on a map to be talked to.
class AuraCharacter : public Character {
public:
    int npcId = -1;
    int templateId = -1;
    int avatarImageId = 0;
};
