// The windows of events and rewards, and the way to distant places.

#include "net/Message.h"
#include "net/handler/CommandTable.h"
#include "screens/PrizeDropScreen.h"
#include "screens/ShipTravelScreen.h"

namespace {

void TravelFar(Message &message) {
    MessageReader &reader = message.Reader();
    // Read in a statement of its own, so that the seconds come off the reader before the byte
    // passed along with them.
    const int seconds = reader.ReadShort();
    ShipTravelScreen::Instance()->Travel(seconds, reader.ReadByte());
}

Array<int> ReadIcons(MessageReader &reader) {
    Array<int> icons;
    // A count of 0 or less gives an empty list.
    for (int left = reader.ReadByte(); left > 0; --left) icons.push_back(reader.ReadShort());
    return icons;
}

void DropPrizes(Message &message) {
    enum { Begins, Ends };
    MessageReader &reader = message.Reader();
    const int act = reader.ReadByte();
    // The end brings only the icons of the prizes, while the beginning also brings the prices and
    // the ticket. Other acts are ignored.
    if (act == Ends) return PrizeDropScreen::Instance()->SetPrizeIds(ReadIcons(reader));
    if (act != Begins) return;
    PrizeDropScreen::Turn turn;
    turn.icons = ReadIcons(reader);
    turn.costsGems = reader.ReadByte() != 0;
    turn.pickPrice = reader.ReadInt();
    turn.ticketItemId = reader.ReadShort();
    PrizeDropScreen::Instance()->StartDrop(turn);
}

}  // namespace

void CommandFamilies::AddEvents(CommandTable &table) {
    // Both run in the early stage, ahead of any main handler for the same command.
    table.Add(CommandTable::Stage::Early, {{-127, DropPrizes}, {-105, TravelFar}});
}
