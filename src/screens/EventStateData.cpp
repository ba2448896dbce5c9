/*
 * Takes one server message apart into static values: the first byte chooses what follows, 0 or 3
 * for the first list and three numbers, 1 for the second list, and any other value changes
 * nothing.
 */
#include "screens/EventStateData.h"

#include "core/Message.h"

namespace {

void ReadPairs(MessageReader &reader, Array<EventStateData::IntPair> &pairs) {
    // The new pairs replace the old ones; a count of zero or less leaves the list empty.
    pairs.clear();
    for (int left = reader.ReadInt(); left > 0; --left) {
        const int first = reader.ReadInt();
        pairs.push_back({first, reader.ReadInt()});
    }
}

}  // namespace

void EventStateData::ReadMessage(Message &message) {
    enum { FirstRound, ListB, SecondRound = 3 };
    MessageReader &reader = message.Reader();
    const int action = reader.ReadByte();
    if (action == FirstRound || action == SecondRound) {
        isSecondRound = action == SecondRound;
        ReadPairs(reader, pairListA);
        valueE = reader.ReadInt();
        valueC = reader.ReadInt();
        valueD = reader.ReadInt();
    } else if (action == ListB) {
        hasListB = true;
        ReadPairs(reader, pairListB);
    }
}
