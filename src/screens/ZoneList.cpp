#include "screens/ZoneList.h"

#include "core/MessageReader.h"
#include "host/Log.h"
#include "screens/gamepanel/GamePanel.h"

void ZoneList::Read(MessageReader &reader) {
    zones.clear();
    try {
        for (int left = reader.ReadByte(); left > 0; --left) {
            Zone zone{reader.ReadByte(), reader.ReadByte(), reader.ReadByte(), reader.ReadByte()};
            if (reader.ReadByte() == 1) {
                zone.topNameA = reader.ReadUtf();
                zone.topRankA = reader.ReadInt();
                zone.topNameB = reader.ReadUtf();
                zone.topRankB = reader.ReadInt();
            }
            zones.push_back(std::move(zone));
        }
    } catch (const std::exception &failure) {
        host::Log::Error(std::string("Loi ham OPEN UIZONE ") + failure.what());
    }
    GamePanel::Open(GamePanel::Page::Zones);
}
