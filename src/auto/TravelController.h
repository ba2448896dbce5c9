#pragma once

#include <string>

// Brings the player to any map: finds the way, and goes it link by link.
class TravelController {
public:
    static void StartTrip(int mapId);
    static void Stop();
    static bool IsTravelling();

    static void OpenDestinationMenu();
    static std::string MapName(int mapId);
    static int FindMapIdByName(const std::string &name);  // -1: none is called so

    // Asks whether to go to where a boss was seen.
    static void OfferTravelToMap(int mapId);
};
