#pragma once

class GraphicsContext;

// Round the attack button: the capsule, the fusion, the zones, and the ways out of the map. Not built yet.
class QuickButtons {
public:
    static void Update() {}  // once a step
    static void Paint(GraphicsContext &g) {}
};
