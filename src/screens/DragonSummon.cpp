#include "screens/DragonSummon.h"

// Not built yet.
void DragonSummon::SetReadyFlags(bool withEffect) {}

// Not built yet.
void DragonSummon::ClearReadyFlags() {}

// Not built yet.
void DragonSummon::ShowSummonDragonAt(int x, int y) {}

// Not built yet.
void DragonSummon::HideSummonDragon() {}

// Not built yet.
void DragonSummon::StartOverlay() {}

// Not built yet.
bool DragonSummon::PaintFlash(GraphicsContext &g) {
    return {};
}

// Not built yet.
void DragonSummon::Reset() {}
