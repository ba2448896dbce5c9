/*
 * Finds the painter that belongs to a thing and lets it draw on a Strip as large as
 * land::DecorationOf says, then returns the strip's finished picture. The table is the one link
 * between things and painters here, so a new thing needs a row of its own.
 */
#include "practice/art/packaged/Decorations/Decoration.h"

#include <utility>

#include "practice/art/packaged/Decorations/Things.h"

namespace art {
namespace {

using enum land::Thing;

// Some painters are named differently from their things, such as Palm and PaintTallPalm or Bush
// and PaintHedge, so go by the pairs.
constexpr std::pair<land::Thing, void (*)(Strip &)> painters[] = {
    {Banyan, PaintBanyan},
    {FruitTree, PaintFruitTree},
    {BlossomTree, PaintBlossomTree},
    {Bamboo, PaintBamboo},
    {Palm, PaintTallPalm},
    {Cottage, PaintCottage},
    {TiledHouse, PaintTiledHouse},
    {Stall, PaintStall},
    {Gate, PaintGate},
    {Fence, PaintFence},
    {Well, PaintWell},
    {LanternPost, PaintLanternPost},
    {Haystack, PaintHaystack},
    {Signpost, PaintSignpost},
    {Bush, PaintHedge},
    {Flowers, PaintFlowerRow},
    {Reeds, PaintReeds},
    {Rock, PaintRock},
    {Boat, PaintBoat},
    {NetRack, PaintNetRack},
    {RedMushroom, PaintRedMushroom},
    {BlueMushroom, PaintBlueMushroom},
    {Crystals, PaintCrystals},
    {HangingRoots, PaintHangingRoots},
    {CoralTree, PaintCoralTree},
    {CoralHouse, PaintCoralHouse},
    {StarTree, PaintStarTree},
    {StarHouse, PaintStarHouse},
    {FarHill, PaintFarHill},
    {RockNeedle, PaintRockNeedle},
    {LavaNeedle, PaintLavaNeedle},
    {CoralFans, PaintCoralFans},
    {Seaweed, PaintSeaweed},
    {Cactus, PaintCactus},
    {GoldenGrass, PaintGoldenGrass},
    {BeanTree, PaintBeanTree},
    {CaveMouth, PaintCaveMouth},
    {CaveExit, PaintCaveExit},
    {Mailbox, PaintMailbox},
    {Temple, PaintTemple},
    {Pagoda, PaintPagoda},
    {LanternShip, PaintLanternShip},
    {Grandstand, PaintGrandstand},
    {GardenWall, PaintGardenWall},
};

}  // namespace

Picture DrawDecoration(land::Thing thing) {
    const land::Decoration &decoration = land::DecorationOf(thing);
    Strip picture(decoration.width, decoration.height, static_cast<unsigned>(thing));
    // A thing without a row raises no error: its picture comes back with nothing painted. The
    // search doesn't stop at a match, so a second row for the same thing would paint over the
    // first.
    for (const auto &[each, paint] : painters)
        if (each == thing) paint(picture);
    return picture.Drawn();
}

}  // namespace art
