#pragma once

#include "core/Array.h"

// The planets and their places, as the large map shows them.
struct WorldMapPlace {
    int mapId;
    const char *name;
    int x, y;  // on the planet's picture
};

struct WorldMapPlanet {
    const char *name, *picture;
    int width, height;  // of the picture
    int tabY;
    Array<WorldMapPlace> places;
};

extern const Table<WorldMapPlanet, 6> worldMapPlanets;

// The first three once more, on the small map of the game's panel.
struct SmallMapPlace {
    int mapId, x, y;  // in logical pixels
};

extern const Table<Array<SmallMapPlace>, 3> smallMapPlaces;
