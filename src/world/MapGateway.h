#pragma once

#include <string>

#include "ui/ActionListener.h"

class MapLabel;

// A place of the map through which the player leaves for another one. Its label can be tapped: that walks
// there, or goes through.
class MapGateway : public ActionListener {
public:
    // Adds it to the map, unless this map or the player's race has none there.
    static void Create(int left, int top, int right, int bottom, bool isManual, bool isFlagged,
                       const std::string &name);

    enum Action { WalkThere = 1, Enter = 2 };
    void PerformAction(int action, const Parameter &parameter) override;

    int left = 0, top = 0, right = 0, bottom = 0;  // map pixels
    bool isManual = false;                         // entered by an action; others take whoever walks in
    bool isFlagged = false;                        // entered by a request of its own
    std::string name;
    Ref<MapLabel> label;

    // Through the one in which the player stands, if it wants to be entered. False when there is none.
    static bool EnterHere();

    // Whether those of this map are reached from the sky above them, too.
    static bool ReachSky();

    bool Holds(int x, int y) const { return left <= x && x <= right && top <= y && y <= bottom; }
};
