// The windows of events and rewards, and the way to distant places.

#include "net/Message.h"
#include "net/handler/CommandTable.h"
#include "screens/ShipTravelScreen.h"

namespace {

void TravelFar(Message &message) {
    MessageReader &reader = message.Reader();
    const int seconds = reader.ReadShort();
    ShipTravelScreen::Instance()->Travel(seconds, reader.ReadByte());
}

}  // namespace

void CommandFamilies::AddEvents(CommandTable &table) {
    table.Add(CommandTable::Stage::Early, {{-105, TravelFar}});
}
