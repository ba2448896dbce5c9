/*
 * Turns the next id, slot number or amount of a message into an actor, a monster or a double,
 * advancing the reader.
 */
#include "messages/Reading.h"

#include "actors/Monster.h"
#include "core/MessageReader.h"
#include "world/World.h"

Ref<Character> ReadActor(MessageReader &reader) {
    return World::FindActor(reader.ReadInt());
}

Ref<Monster> ReadMonster(MessageReader &reader) {
    return World::MonsterAt(reader.ReadUnsignedByte());
}

double ReadAmount(MessageReader &reader) {
    return static_cast<double>(reader.ReadLong());
}
