#pragma once

#include <vector>

#include "practice/art/Animation.h"

namespace art {

// The monsters of the practice world by the number of their kind.
std::vector<int> MonsterIds();         // that are packaged
inline constexpr int sentMonster = 8;  // clients ask for these two
inline constexpr int bigMonster = 9;
Animation DrawMonster(int id);
Picture DrawMonsterIcon(int id, int size);  // also of the large ones, by the same numbers

// For the big one: what it shows in every step of standing, moving, each of its blows and so on, as servers
// tell it together with its pictures.
std::vector<std::vector<int>> BigMonsterTables();

// The large ones that the game has classes of their own for, and the spirit that walks with somebody, by the
// number of their effect.
std::vector<int> BossIds();
Animation DrawBoss(int effect);

}  // namespace art
