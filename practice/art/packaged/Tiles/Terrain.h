#pragma once

#include "practice/art/Garden.h"
#include "practice/art/Picture.h"

namespace art {

// What a kind of land is made of. Its tile set has the same number.
struct Terrain {
    int set;
    Leaves turf;  // what covers the ground: grass, sand, moss
    struct {
        Colour light, plain, deep, shade;
    } earth;
    struct {
        Colour light, plain, deep;
    } stone;
    struct {
        float width, length;  // of what hangs over the front edge
        bool pointed;         // like blades of grass; else round like cushions
    } fringe;
    struct {
        Colour light, plain, deep;
    } ledge;  // planks or slabs
    Colour flower, otherFlower;
};

}  // namespace art
