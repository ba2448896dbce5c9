#pragma once

#include "core/Ref.h"

class Character;
class MessageReader;
class Monster;

// Whom a message is about, and how much. Nobody when they aren't on the map.
Ref<Character> ReadActor(MessageReader &reader);  // or the player
Ref<Monster> ReadMonster(MessageReader &reader);
double ReadAmount(MessageReader &reader);  // HP, energy or damage
