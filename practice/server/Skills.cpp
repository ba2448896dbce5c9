// What players can do, and how they keep it at hand.

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/World.h"

namespace practice {

void SortSkills(World &, Player &player, MessageReader &reader) {
    for (int &slot : player.skillBar) slot = reader.ReadByte();
}

}  // namespace practice
