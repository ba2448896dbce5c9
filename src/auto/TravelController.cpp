#include "auto/TravelController.h"

#include "core/GameUtil.h"
#include "core/Utf8.h"
#include "world/TileMap.h"

void TravelController::StartTrip(int) {}  // Not built yet.
void TravelController::Stop() {}          // Not built yet.
bool TravelController::IsTravelling() {
    return false;
}  // Not built yet.
void TravelController::OpenDestinationMenu() {}  // Not built yet.
void TravelController::OfferTravelToMap(int) {}  // Not built yet.

std::string TravelController::MapName(int mapId) {
    const Array<std::string> &names = TileMap::mapNames;
    return names.Has(mapId) && !names[mapId].empty() ? names[mapId] : TileMap::mapName;
}

int TravelController::FindMapIdByName(const std::string &name) {
    const std::string wanted = Utf8::Lower(GameUtil::Trimmed(name));
    for (int id = TileMap::mapNames.Size() - 1; id >= 0; --id)
        if (Utf8::Lower(GameUtil::Trimmed(TileMap::mapNames[id])) == wanted) return id;
    return -1;
}
