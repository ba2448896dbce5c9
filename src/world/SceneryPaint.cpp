/*
 * Paints the scenery from back to front: the sky, then each strip from the farthest to the
 * nearest, with suns, weather and map art put in between. Later strips cover the lower edges of
 * earlier ones, so many fills reach too far on purpose. Sideways and upward movement comes from
 * the camera, shifted right by each strip's own amounts. Painting changes nothing in the Scenery;
 * scroll and flashSteps advance in Step.
 */
#include <algorithm>

#include "actors/effects/EffectList.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/GuardedPaint.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "ui/ScreenBase.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/Scenery.h"
#include "world/TileMap.h"
#include "world/WeatherEffect.h"

namespace {

// The cap keeps far strips from climbing without end on deep maps. With a camera y of 900 and a
// screen 320 high, a shift of 3 lifts by 40, not 112.
int CameraDepth() {
    return std::min(Camera::y, Screen::height);
}

// How far the camera lifts what lies so far away.
int Lift(int shiftY) {
    // A shift of 0 has to be caught, as >> 0 would lift by the whole depth.
    return shiftY == 0 ? 0 : CameraDepth() >> shiftY;
}

// Its upper edge is lifted, the lower one stays.
void FillBand(GraphicsContext &g, int colour, int y, int height, int shiftY) {
    const int lift = Lift(shiftY);
    g.SetColor(colour);
    g.FillRect(0, y - lift, Camera::viewWidth, height + lift);
}

// Side by side over the whole view, the first one moved left by `moved`.
void Tile(GraphicsContext &g, const Ref<Image> &image, int moved, int y) {
    const int width = GraphicsContext::GetImageWidth(image);
    // A width of 0 would divide by zero below and never end the loop.
    if (width < 1) return;
    const int inside = moved % width;
    // The first x is never above 0, so no gap opens at the left. With width 100, moved 250 starts
    // at -50 and moved -30 starts at -70.
    for (int x = inside < 0 ? -inside - width : -inside; x < Camera::viewWidth; x += width)
        g.DrawImageTopLeft(image, x, y);
}

}  // namespace

void Scenery::PaintPlain(GraphicsContext &g) {
    constexpr int above = 0x9AD5EE, below = 0x7DBE6A, rise = 50;
    // Loaded at the first call and kept from then on.
    static const Ref<Image> hills = Load("/bg/b63.png");
    const int y = (Camera::y >> 3) + Screen::height / 2 - rise;
    Screen::Fill(g, above);
    Tile(g, hills, Camera::x >> 2, y);
    g.SetColor(below);
    g.FillRect(0, y + GraphicsContext::GetImageHeight(hills), Camera::viewWidth, Screen::height);
}

void Scenery::Paint(GraphicsContext &g) const {
    // Layers are placed around twoThirdsViewHeight, so this brings the ground line to fixedAt on
    // the map. With fixedAt 325, camera y 100 and a ground line at 200, all moves down by 25, to
    // 225 = 325 - 100.
    const int moved = kind.fixedAt == 0 ? 0 : kind.fixedAt - Camera::y - Camera::twoThirdsViewHeight;
    g.Translate(0, moved);
    PaintSky(g);
    const int farthest = layers.Size() - 1;
    for (int i = farthest; i >= 0; --i) {
        if (!IsPainted(i)) continue;
        GuardedPaint(g, "Loi ham paint bground", [&] {
            // The special sky takes the place of the farthest strip and covers what PaintSky drew.
            if (i == farthest && (Background::overlayActive || Background::bossNoticeDim))
                PaintSpecialSky(g);
            else if (i == 0 && type == 5)
                PaintRows(g);
            else
                PaintLayer(g, i, kind.strips[i]);
        });
        PaintInFront(g, i);
    }
    g.Translate(0, -moved);
}

bool Scenery::IsPainted(int index) const {
    if (type == 13) return index == 0;  // the other one is the map's
    const int map = TileMap::mapId;
    const bool hidesGround = type == 8 && (map == 51 || map == 52 || (map >= 92 && map <= 96));
    return index != 0 || !hidesGround || ScreenBase::IsLoggingIn();
}

void Scenery::PaintSky(GraphicsContext &g) const {
    // Where nothing else is painted, the last picture would show.
    Screen::Fill(g, kind.fill == SceneryKind::none ? Background::skyColour : kind.fill);

    // Needs at least one strip, which every row of the table has.
    const Layer &farthest = layers.back();
    if (!farthest.image) return;
    if (kind.fixedAt != 0) {
        constexpr int overlap = 100;
        // The top of the view in translated coordinates. Moved down by 25, the fill starts at -25
        // and ends 100 below the farthest strip's top, where that strip is painted over it.
        const int top = -g.GetTranslateY();
        g.SetColor(farthest.topColour);
        g.FillRect(0, top, Camera::viewWidth, farthest.y + overlap - top);
    }
    if (kind.fillsBehind) {
        const Layer &next = layers[layers.Size() - 2];
        // The 6 equals the shiftY of the last strip in the row that sets fillsBehind, so the
        // band's upper edge rises with that strip.
        FillBand(g, farthest.bottomColour, farthest.y + farthest.height, next.y + next.height, 6);
    }
}

void Scenery::PaintSpecialSky(GraphicsContext &g) const {
    Screen::Fill(g, Background::overlayColour);
    // Other types get their suns from PaintInFront, right after this, so they are not drawn twice.
    if (kind.sunsShowOnlyInSpecialSky) PaintDecorations(g);
}

void Scenery::PaintDecorations(GraphicsContext &g) const {
    // Also leaves out the lightning: a type without decorations shows no flash.
    if (decorations.empty()) return;
    const bool isCloudy = type == 16;
    const int anchor = isCloudy ? AnchorCombos::BottomCentre : 0;
    for (const Decoration &decoration : decorations)
        g.DrawImage(decoration.image, decoration.x, decoration.y, anchor);
    if (!isCloudy && WeatherEffect::HasLayer(WeatherEffect::Lightning)) PaintLightning(g);
}

// It strikes at once and dies away.
void Scenery::PaintLightning(GraphicsContext &g) const {
    // The opacity is 0.95 at step 1, 0.5 at step 10 and 0.05 at step 19.
    g.SetColorAlpha(0xFFFFFF, 1 - static_cast<float>(flashSteps) / flashLength);
    if (flashSteps > 0) g.FillRect(0, -g.GetTranslateY(), Screen::width, Screen::height);
}

void Scenery::PaintLayer(GraphicsContext &g, int index, const SceneryKind::Strip &look) const {
    const Layer &layer = layers[index];
    if (!layer.image) return;

    // The strip's own scroll is shifted too: in type 12, speed 2 with shiftX 1 gives one pixel a
    // step, and speed 1 with shiftX 2 one pixel in four steps.
    const int moved = (Camera::x + layer.scroll) >> look.shiftX;
    const int y = layer.y - Lift(look.shiftY);
    Tile(g, layer.image, look.shiftX == 0 ? 0 : moved, y);
    // FillBand lifts once more, so the band ends just where the strip begins. With layer.y 120 and
    // a lift of 10 it runs from -20 to 110, which is y.
    if (index == layers.Size() - 1 && kind.fillsAbove)
        FillBand(g, layer.topColour, -Lift(look.shiftY), layer.y, look.shiftY);
    FillBelow(g, index, look);
    if (ScreenBase::IsInGame()) PaintMapArt(g, index);
    EffectList::PaintNegativeLayerAt(g, -moved, y + layer.height, index + 1);
}

void Scenery::FillBelow(GraphicsContext &g, int index, const SceneryKind::Strip &look) const {
    constexpr int overlap = 80;
    const Layer &layer = layers[index];
    int colour = look.below;
    // At this zoom the table's fill for the strip is overridden.
    if (type == 4 && index == 2 && GraphicsContext::zoom == 1) colour = SceneryKind::nearer;
    if (colour == SceneryKind::none) return;
    if (colour == SceneryKind::own) colour = layer.bottomColour;
    if (colour == SceneryKind::nearer) colour = layers[index - 1].topColour;
    // Must come after the markers are resolved, since it is the looked-up colour that may be 0.
    if (colour == 0) colour = layer.bottomColour;  // the nearer one has a ragged edge

    const int bottom = layer.y + layer.height;
    // The nearest strip fills to the foot of the view; others stop 80 below the next strip's top,
    // hidden behind it. With a bottom at 160, the next top at 150 and a lift of 8, the band runs
    // from 152 to 230.
    const int end = index == 0 ? Camera::viewHeight - g.GetTranslateY() : layers[index - 1].y + overlap;
    FillBand(g, colour, bottom, end - bottom, look.shiftY);
}

// The nearest strip of type 5 stands in three rows, each before the last.
void Scenery::PaintRows(GraphicsContext &g) const {
    SceneryKind::Strip look = kind.strips[0];
    // Only the front row fills below itself, with the look from the table.
    look.below = SceneryKind::none;
    look.shiftY = 4;
    PaintLayer(g, 0, look);
    look.shiftY = 2;
    g.Translate(0, 27);
    PaintLayer(g, 0, look);
    g.Translate(0, 20);
    PaintLayer(g, 0, kind.strips[0]);
    // Takes back 27 + 20.
    g.Translate(0, -47);
}

void Scenery::PaintMapArt(GraphicsContext &g, int index) const {
    const Layer &layer = layers[index];
    const int moved = Camera::x >> kind.strips[index].shiftX, depth = CameraDepth();
    if (type == 0 && index == 2 && TileMap::mapId == TileMap::DaisyHill && mapArt) {
        const int x = 300 - moved, length = mapArt->GetHeight();
        // Only whole pictures are stacked. Load refuses pictures without height, so length is
        // never 0.
        for (int i = 0; i < TileMap::pixelHeight / length; ++i)
            g.DrawImageTopLeft(mapArt, x, i * length - (depth >> 3));
    } else if (type == 11 && index == 0) {
        g.DrawImage(mapArt, 400 - moved, layer.y - (depth >> 2) + 30, AnchorCombos::BottomCentre);
    } else if (type == 13 && index == 0 && layers[1].image) {
        const Layer &art = layers[1];
        const int x = 200 - moved, y = layer.y + 30 - (depth >> 3);
        g.DrawImageTopLeft(art.image, x, y);
        // The same picture again, with transform 2, joined to the right edge of the first. At
        // camera x 100 the first stands at 150, and if it is 120 wide, this one at 270.
        g.DrawRegion(art.image, 0, 0, art.width, art.height, 2, x + art.width, y, 0);
    }
}

void Scenery::PaintInFront(GraphicsContext &g, int index) const {
    if (index == layers.Size() - 1 && !kind.sunsShowOnlyInSpecialSky) PaintDecorations(g);
    if (index == 3 && (type == 6 || type == 9)) WeatherEffect::PaintAllBackground(g);
    if (index == 2 && type == 1) {
        const Layer &layer = layers[index];
        const int depth = Camera::y;
        FillBand(g, layer.topColour, -(depth >> 5), layer.y, 5);
        // The table gives this strip no fill, so its bottom colour goes on under it here.
        FillBand(g, layer.bottomColour, layer.y + layer.height - (depth >> 3), 70, 3);
    }
}
