// The windows of events and rewards, and the way to distant places.

#include "core/Message.h"
#include "messages/CommandTable.h"
#include "screens/PrizeDropScreen.h"
#include "screens/ShipTravelScreen.h"
#include "windows/CheckInTab.h"
#include "windows/CollectionPanel.h"
#include "windows/EventRankingPanel.h"
#include "windows/FirstTopUpWindow.h"
#include "windows/GiftCodeTab.h"
#include "windows/LuckyWheelTab.h"
#include "windows/MailboxWindow.h"
#include "windows/MilestoneTab.h"
#include "windows/MissionBook.h"
#include "windows/NewsBoardPanel.h"
#include "windows/PackTab.h"
#include "windows/RadarScanTab.h"

namespace {

void TravelFar(Message &message) {
    MessageReader &reader = message.Reader();
    // The seconds are read in a statement of their own, because C++ doesn't fix the order in which
    // the arguments of a call are evaluated. Read inside the call, the byte could be taken first.
    const int seconds = reader.ReadShort();
    ShipTravelScreen::Instance()->Travel(seconds, reader.ReadByte());
}

// One unsigned byte gives the count, then comes a short for each icon. Zero gives an empty list.
Array<int> ReadIcons(MessageReader &reader) {
    Array<int> icons;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) icons.push_back(reader.ReadShort());
    return icons;
}

void DropPrizes(Message &message) {
    enum { Begins, Ends };
    MessageReader &reader = message.Reader();
    const int act = reader.ReadByte();
    // The end carries nothing but icons, so it is done before the prices are read.
    if (act == Ends) return PrizeDropScreen::Instance()->SetPrizeIds(ReadIcons(reader));
    // Acts other than 0 and 1 are ignored.
    if (act != Begins) return;
    // The turn is filled in the order of the message and handed over only when complete, so the
    // screen never starts with half of it.
    PrizeDropScreen::Turn turn;
    turn.icons = ReadIcons(reader);
    turn.currency = reader.ReadByte();
    turn.pickPrice = reader.ReadInt();
    turn.ticketItemId = reader.ReadShort();
    PrizeDropScreen::Instance()->StartDrop(turn);
}

}  // namespace

// Where one class serves several tabs, as MilestoneTab does for power, time online and top-ups, a
// small lambda picks the tab that reads the message. The other windows have a single reader, which
// is given directly. Each command number belongs to one window, so a new window needs a number of
// its own.
void CommandFamilies::AddEvents(CommandTable &table) {
    table.Add(CommandTable::Stage::Early,
              {{-127, DropPrizes, Answers::ToPlayer}, {-105, TravelFar, Answers::ToPlayer}});
    // The windows read their own.
    table.Add(CommandTable::Stage::Main,
              {{71, MissionBook::ReadMessage},
               {72, MailboxWindow::ReadMessage},
               {73, CheckInTab::ReadMessage},
               {74, [](Message &message) { MilestoneTab::Power().ReadMessage(message); }},
               {75, [](Message &message) { MilestoneTab::TimeOnline().ReadMessage(message); }},
               {76, GiftCodeTab::ReadMessage},
               {77, [](Message &message) { PackTab::Daily().ReadMessage(message); }},
               {78, [](Message &message) { PackTab::Offers().ReadMessage(message); }},
               {79, [](Message &message) { MilestoneTab::TopUps().ReadMessage(message); }},
               {80, NewsBoardPanel::ReadMessage},
               {89, RadarScanTab::ReadMessage},
               {91, CollectionPanel::ReadMessage},
               {103, FirstTopUpWindow::ReadMessage},
               {104, LuckyWheelTab::ReadMessage},
               {105, EventRankingPanel::ReadMessage}});
}
