/*
 * Steps through the icons of an effect, loop by loop, and draws the current one about a given
 * point.
 */
#include "actors/effects/SpriteRun.h"

#include "actors/SmallImageCache.h"
#include "actors/Templates.h"
#include "actors/effects/SpriteEffectTemplate.h"
#include "gfx/AnchorCombos.h"

SpriteRun::SpriteRun(int kind, int loops) : loops(loops) {
    const auto &all = Templates::imageEffectTemplates;
    if (all.Has(kind - 1)) look = all[kind - 1];
}

bool SpriteRun::Advance() {
    if (!look) return false;
    if (++frame < look->frames.Size()) return true;
    frame = 0;
    // With 3 frames and 2 loops the sixth call returns false. 0 loops still play once, as the
    // count is checked only when a loop is over.
    return --loops > 0;
}

void SpriteRun::Paint(GraphicsContext &g, int x, int y, int transform) const {
    if (!look || !look->frames.Has(frame)) return;
    const IconFrame &icon = look->frames[frame];
    SmallImageCache::DrawSmallImage(g, icon.imageId, x + icon.x, y + icon.y, transform, AnchorCombos::Centre);
}
