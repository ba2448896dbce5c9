/*
 * Keeps a percentage and draws it as a bar in the middle of the Crater map, where 100 stands for
 * no bar. Reaching 100 through Fill also begins the eruption, which Step advances on that map
 * alone.
 */
#include "world/CraterBar.h"

#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "world/TileMap.h"

void CraterBar::Fill(int percent) {
    // Both 150 and -1 are stored as full and hide the bar, but only exactly 100 starts the
    // eruption.
    progressPercent = percent >= 0 && percent < full ? percent : full;
    if (percent == full) eruption.Begin();
}

void CraterBar::Reset() {
    progressPercent = full;
    eruption.End();
}

void CraterBar::Step() {
    constexpr int ground = 320;
    if (TileMap::mapId == TileMap::Crater) eruption.Step(TileMap::pixelWidth / 2, ground);
}

void CraterBar::Paint(GraphicsContext &g) {
    constexpr int top = 220;
    static const Ref<Image> empty = PackagedImages::LoadMain("myTexture2dhpLost"),
                            filling = PackagedImages::LoadMain("myTexture2dHP");
    if (TileMap::mapId != TileMap::Crater || progressPercent == full || !empty || !filling) return;
    const int left = (TileMap::pixelWidth - empty->GetWidth()) / 2;
    g.DrawImageTopLeft(empty, left, top);
    // The filling is cut, not squeezed: at 25 percent, 50 of 200 pixels show.
    g.DrawRegion(filling, 0, 0, filling->GetWidth() * progressPercent / full, filling->GetHeight(), 0, left,
                 top, AnchorCombos::TopLeft);
}
