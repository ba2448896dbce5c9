#pragma once

#include "actors/Character.h"

class SkillLevel;

// Who learns from the player, as panels show them. On the map they are a character like any other.
class Disciple : public Character {
public:
    static Ref<Disciple> MyDisciple();  // made on first use, and anew after a return to the login
    static Ref<Disciple> SecondDisciple();

    int discipleStatus = 0;                  // what the player has told them to do
    Array<Ref<SkillLevel>> disciplesSkills;  // those that aren't learned yet have only a text
};
