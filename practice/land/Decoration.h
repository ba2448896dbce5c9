#pragma once

#include <span>

namespace land {

// What stands on maps: trees, houses, lamps. Each has a picture of its own, "/mapBackGround/" + id.
enum class Thing {
    Banyan = 1,
    FruitTree,
    BlossomTree,
    Bamboo,
    Palm,
    Cottage,
    TiledHouse,
    Stall,
    Gate,
    Fence,
    LanternPost = 12,
    Haystack,
    Signpost,
    Bush,
    Flowers,
    Reeds,
    Rock,
    Boat,
    NetRack,
    RedMushroom,
    BlueMushroom,
    Crystals,
    HangingRoots,
    CoralTree,
    CoralHouse,
    StarTree,
    StarHouse = 29,  // the game does something of its own with 11, 28, 67 to 70, 79 to 92 and 95 to 147
    FarHill,
    RockNeedle,
    CoralFans,
    Seaweed,
    Cactus,
    GoldenGrass,
    BeanTree,  // grows magic beans, see the server's Tree.cpp
    Well,
    CaveMouth,
    CaveExit,
    Mailbox,
    Temple,
    Pagoda,
    LanternShip,
    Grandstand,
    GardenWall,
    LavaNeedle,
};

struct Decoration {
    Thing thing;
    int width, height;  // of the picture, in logical pixels
    int layer;          // 1 behind the ground, 2 behind those who walk there, 3 before them
    bool hangs = false;
};

std::span<const Decoration> Decorations();
const Decoration &DecorationOf(Thing thing);

}  // namespace land
