/*
 * Lists clan mates who are outside the view to the left or right, with name and health bar, in a
 * box at that side. Place has to run before Paint: it finds room for each list and keeps the box,
 * and painting fills that box from a freshly gathered list.
 */
#include "screens/hud/Clanmates.h"

#include <algorithm>
#include <cstdlib>

#include "actors/ClanInfo.h"
#include "actors/Player.h"
#include "core/Array.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "ui/Room.h"
#include "world/Camera.h"
#include "world/World.h"

namespace {

constexpr int rowHeight = 12;

enum Side { Left, Right };
Table<Box, 2> places;

// Without a clan the list is empty. The order is that of World::characters, not of distance, so
// the first rows are not the nearest mates.
Array<Ref<Character>> At(Side side) {
    Array<Ref<Character>> mates;
    const Ref<ClanInfo> &clan = Player::Me()->clan;
    for (const Ref<Character> &other : World::characters)
        if (clan && other->specialKind == clan->id && other->IsOutsideViewX() &&
            (other->x < Camera::x) == (side == Left))
            mates.push_back(other);
    return mates;
}

void PlaceAt(Side side) {
    constexpr int width = 100, most = 10, leftTop = 126, rightTop = 88;
    Box &place = places[side];
    // Gives up one row at a time until the box fits: three mates try heights of 36, 24 and then
    // 12.
    for (int rows = std::min(At(side).Size(), most); rows > 0; --rows) {
        const int height = rows * rowHeight;
        const Box wanted = side == Left ? Box{0, leftTop, width, height}
                                        : Box{Screen::width - width, rightTop, width, height};
        const std::optional<Box> free = Room::FreeNear(wanted);
        if (!free || std::abs(free->x - wanted.x) > width) continue;  // it would be in the middle
        place = *free;
        return Room::Take(place);
    }
    // No room or no mates: a box without height makes PaintAt stop before its first row.
    place.height = 0;
}

void PaintAt(Side side, GraphicsContext &g) {
    constexpr int barX = 10, nameX = 20, barY = 7;
    const Box &place = places[side];
    // Distances count from the outer edge of the box, so one set of numbers serves both sides; on
    // the right the text is aligned to its right end.
    const auto inwards = [&](int distance) {
        return side == Left ? place.x + distance : place.Right() - distance;
    };
    const BitmapFont &font = *BitmapFont::fontBoldGreen;
    int y = place.y;
    for (const Ref<Character> &mate : At(side)) {
        // The list is gathered anew and may have grown since the box was placed; rows beyond the
        // box are left out.
        if (y >= place.Bottom()) return;
        font.DrawStringBordered(g, font.Fitted(mate->name, place.width - nameX), inwards(nameX), y,
                                side == Left ? BitmapFont::AlignLeft : BitmapFont::AlignRight,
                                BitmapFont::fontBoldBrown);
        mate->PaintHpBar(g, inwards(barX), y + barY);
        y += rowHeight;
    }
}

}  // namespace

void Clanmates::Place() {
    PlaceAt(Left);
    PlaceAt(Right);
}

void Clanmates::Paint(GraphicsContext &g) {
    PaintAt(Left, g);
    PaintAt(Right, g);
}
