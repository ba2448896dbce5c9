#pragma once

#include <cstdint>

namespace practice {

class Player;
class Person;

struct Blow {
    std::int64_t damage;
    bool isCritical, misses;
};

int Dice(int below);
Blow BlowOf(const Player &player);  // with the skill that is chosen
Blow PlainBlowOf(const Person &person);
bool Dodges(const Person &person);
int PlainSkillOf(const Person &person);  // its fists; strong ones know better

}  // namespace practice
