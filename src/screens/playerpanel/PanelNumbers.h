#pragma once

#include "gfx/Box.h"

class GraphicsContext;

// Numbers on small plates: pages, and places of the skill bar.
class PanelNumbers {
public:
    static void Paint(GraphicsContext &g, int number, const Box &area, bool isChosen);
};
