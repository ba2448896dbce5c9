#pragma once

// Brings the player to an end of the map, or through the gateway in its middle, at once.
class MapExitWalker {
public:
    static void GoLeft();
    static void GoRight();
    static void GoCentre();
};
