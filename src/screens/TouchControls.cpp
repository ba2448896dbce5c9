#include "screens/TouchControls.h"

// Not built yet.
void TouchControls::UpdateTouch() {}

// Not built yet.
void TouchControls::Paint(GraphicsContext &g) {}

// Not built yet.
void TouchControls::LayoutTouchControls() {}
