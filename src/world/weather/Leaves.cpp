/*
 * Lets a crowd of leaves fall over the whole map, with their look taken from a table row found by
 * kind. A leaf falls until it lands or passes the lower edge, and after its rest or its fall it
 * starts again above the top. Its index decides for good whether it may land and in which pass it
 * is painted, so the order of the vector must stay as it is.
 */
#include "world/weather/Leaves.h"

#include <algorithm>
#include <cstdlib>

#include "actors/SmallImageCache.h"
#include "core/GameUtil.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "world/Camera.h"
#include "world/ShipArrival.h"
#include "world/TileMap.h"

namespace weather {

namespace {

constexpr int petal = 11120;  // small image, as wide as high

// Rows that leave out the last number get the 3 from Look. The row without a sheet is painted from
// the small image.
constexpr Leaves::Look looks[] = {
    {1, "/bg/lacay.png", 10},
    {2, "/bg/lacay2.png", 18, 5},
    {5, "/bg/lacay3.png", 14},
    {6, "/bg/lacay4.png", 14},
    {7, "/bg/lacay5.png", 12},
    {WeatherEffect::Snow, "/bg/tuyet.png", 16, 0},
    {WeatherEffect::Petals, nullptr, 16, 0},
};

}  // namespace

Ref<Leaves> Leaves::MakeKind(int kind) {
    const auto look =
        std::find_if(std::begin(looks), std::end(looks), [&](auto &row) { return row.kind == kind; });
    return look == std::end(looks) ? nullptr : Make<Leaves>(*look);
}

Leaves::Leaves(const Look &look)
    : look(look), sheet(look.sheet ? PackagedImages::LoadForZoom(look.sheet) : nullptr) {
    leaves.resize(look.kind == Snow ? 100 : GameUtil::RandomBetween(15, 25));
    for (Leaf &leaf : leaves) {
        leaf.x = GameUtil::RandomBetween(-10, TileMap::pixelWidth + 10);
        leaf.y = GameUtil::RandomBetween(0, TileMap::pixelHeight);
        leaf.speedX = GameUtil::RandomBetween(-3, 3);
        leaf.speedY = GameUtil::RandomBetween(1, 4);
    }
}

void Leaves::Update() {
    constexpr int rest = 100;
    for (std::size_t i = 0; i < leaves.size(); ++i) {
        Leaf &leaf = leaves[i];
        if (leaf.restSteps == 0)
            Fall(leaf, i % 3 != 0);
        else
            ++leaf.restSteps;
        // Moves resting leaves as well, but only sideways.
        GiveWay(leaf);
        // Landing sets restSteps to 1 and later steps count on from there, so a leaf goes back up
        // at 101, a hundred steps after it landed.
        if (leaf.restSteps <= rest && leaf.y <= TileMap::pixelHeight) continue;
        leaf.x = GameUtil::RandomBetween(-10, TileMap::pixelWidth + 50);
        leaf.y = GameUtil::RandomBetween(-50, 0);
        leaf.restSteps = 0;
    }
}

void Leaves::Fall(Leaf &leaf, bool lands) const {
    constexpr int frames = 4, deepTileSet = 15;
    leaf.x += leaf.speedX;
    leaf.y += leaf.speedY;
    // The test for 0 must come first, as the remainder would otherwise divide by zero. With 3, the
    // frame changes at steps 3, 6, 9 and so on.
    if (look.stepsPerFrame != 0 && ++leaf.steps % look.stepsPerFrame == 0)
        leaf.frame = (leaf.frame + 1) % frames;
    // In this tile set the ground is looked for 10 pixels higher, so a leaf sinks in that far
    // before it rests.
    const int depth = TileMap::tileSetId == deepTileSet ? 10 : 0;
    if (lands && TileMap::IsGround(leaf.x, leaf.y - depth)) leaf.restSteps = 1;
}

// To a craft that brings somebody.
void Leaves::GiveWay(Leaf &leaf) {
    constexpr int reach = 80, push = 10;
    for (const auto &craft : ShipArrival::arrivals) {
        // A leaf 50 to the left at the craft's height is pushed to 60, 70 and 80, where the push
        // ends. One exactly at the craft's x goes right.
        if (std::abs(leaf.x - craft->x) < reach && std::abs(leaf.y - craft->y) < reach)
            leaf.x += leaf.x < craft->x ? -push : push;
    }
}

void Leaves::Paint(GraphicsContext &g, Pass pass) const {
    if (pass != Pass::Falling && pass != Pass::Landed) return;
    const int width = GraphicsContext::GetImageWidth(sheet);
    for (std::size_t i = 0; i < leaves.size(); ++i) {
        const Leaf &leaf = leaves[i];
        // Every third leaf never lands and is painted before the actors, in the pass named Landed;
        // those that can land are painted behind them.
        const bool isNear = i % 3 == 0;
        if (isNear != (pass == Pass::Landed) || !Camera::Sees(leaf.x, leaf.y)) continue;
        if (look.sheet)
            g.DrawRegion(sheet, 0, leaf.frame * look.frameHeight, width, look.frameHeight, 0, leaf.x, leaf.y,
                         0);
        else
            SmallImageCache::DrawSmallImageFrame(g, petal, leaf.frame, leaf.x, leaf.y, look.frameHeight,
                                                 look.frameHeight, 0, 0);
    }
}

}  // namespace weather
