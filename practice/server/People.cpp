// What players want to know of each other.

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Content.h"
#include "practice/server/World.h"

namespace practice {

// The answer repeats the id even if nobody in the asker's zone has it, then with power 0 and an
// empty title, so the client isn't left waiting.
void DescribePlayer(World &, Player &player, MessageReader &reader) {
    constexpr int description = -79;
    const int id = reader.ReadInt();
    const Person *person = player.zone ? player.zone->Find(id) : nullptr;
    player.Tell(description, Payload()
                                 .Int(id)
                                 .Long(person ? person->power : 0)
                                 .Text(person ? Levels()[person->Level()].title : ""));
}

// The stats message itself ends the client's wait, so it is sent although no value has changed.
void StopWaiting(World &, Player &player, MessageReader &) {
    player.TellStats();
}

}  // namespace practice
