#pragma once

#include <string>

#include "core/Array.h"

// Brings the player to any map: as the automation, a menu or a list of places wants it. Trip goes the way.
class TravelController {
public:
    static void StartTrip(int mapId);  // instead of one that has begun
    static void Stop();
    static bool IsTravelling();
    static std::string Doing();  // in words; empty while nobody travels

    static void OpenDestinationMenu();
    static void OfferTravelToMap(int mapId);  // where a boss was seen; -1: nobody knows where that is

    static bool IsNamed(int mapId);  // by the server: it has no others
    static std::string MapName(int mapId);
    static int FindMapIdByName(const std::string &name);  // -1: none is called so

    // The places that a ship or a capsule goes to: for the player, or for the trip that asked.
    struct Place {
        std::string name, planet;
    };
    static void OfferPlaces(const Array<Place> &places);
    static void ChooseTransportEntry(int index);
};
