#pragma once

#include "core/Guard.h"
#include "gfx/GraphicsContext.h"
#include "host/Painter.h"

// Paints something whose failure is meant to end there: see Guarded. Whatever it had clipped, moved or turned
// is put back, so that the rest of the picture stands where it belongs.
template <class Work>
bool GuardedPaint(GraphicsContext &g, std::string_view what, Work work) {
    const GraphicsContext before = g;
    const host::Painter::Keep keep;
    if (Guarded(what, work)) return true;
    g = before;
    return false;
}
