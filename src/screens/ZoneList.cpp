/*
 * Requests the list of zones and, when the answer arrives, stores it and shows the page that was
 * waiting for it.
 */
#include "screens/ZoneList.h"

#include <utility>

#include "actors/Player.h"
#include "core/MessageReader.h"
#include "net/RequestService.h"
#include "screens/gamepanel/PanelPage.h"

void ZoneList::Ask() {
    if (Player::Me()->IsExhausted()) return;
    RequestService::SendRequestZoneList();
    PanelPage::Await(GamePanel::Page::Zones);
}

void ZoneList::Read(MessageReader &reader) {
    Array<Zone> told(reader.ReadUnsignedByte());
    for (Zone &zone : told) {
        zone.number = reader.ReadUnsignedByte();
        zone.state = reader.ReadByte();
        zone.players = reader.ReadUnsignedByte();
        zone.capacity = reader.ReadUnsignedByte();
        // Unless this byte is 1 the record ends here, and names and ranks keep their defaults;
        // reading on would eat into the next zone.
        if (reader.ReadByte() != 1) continue;
        zone.topNameA = reader.ReadUtf();
        zone.topRankA = reader.ReadInt();
        zone.topNameB = reader.ReadUtf();
        zone.topRankB = reader.ReadInt();
    }
    zones = std::move(told);
    PanelPage::ShowAwaited(GamePanel::Page::Zones);
}
