/*
 * Declares the painters of scenery, from trees and houses to rocks and caves, which have one
 * shape: they take a picture, paint into it and return nothing.
 */
#pragma once

#include "practice/art/Strip.h"

namespace art {

// Everything stands on the lower edge of its picture, in the middle, and fills it.

void PaintBanyan(Strip &picture);
void PaintFruitTree(Strip &picture);
void PaintBlossomTree(Strip &picture);
void PaintBamboo(Strip &picture);
void PaintTallPalm(Strip &picture);
void PaintCoralTree(Strip &picture);
void PaintStarTree(Strip &picture);
void PaintCoralFans(Strip &picture);
void PaintSeaweed(Strip &picture);
void PaintCactus(Strip &picture);
void PaintGoldenGrass(Strip &picture);
void PaintBeanTree(Strip &picture);
void PaintHedge(Strip &picture);
void PaintFlowerRow(Strip &picture);
void PaintReeds(Strip &picture);
// Here the rule above is turned round: the roots hang down, so the upper edge is the one to line
// up.
void PaintHangingRoots(Strip &picture);  // from the upper edge
void PaintFarHill(Strip &picture);

void PaintCottage(Strip &picture);
void PaintTiledHouse(Strip &picture);
void PaintStall(Strip &picture);
void PaintGate(Strip &picture);
void PaintTemple(Strip &picture);
void PaintPagoda(Strip &picture);
void PaintGardenWall(Strip &picture);
void PaintGrandstand(Strip &picture);
void PaintCoralHouse(Strip &picture);
void PaintStarHouse(Strip &picture);

// The rails follow the picture's width, but the posts stand at fixed places from 6 to 66. A wider
// picture gets longer rails and no more posts.
void PaintFence(Strip &picture);
void PaintWell(Strip &picture);
void PaintLanternPost(Strip &picture);
void PaintHaystack(Strip &picture);
void PaintSignpost(Strip &picture);
void PaintMailbox(Strip &picture);
void PaintBoat(Strip &picture);
void PaintNetRack(Strip &picture);
void PaintLanternShip(Strip &picture);

void PaintRock(Strip &picture);
void PaintRockNeedle(Strip &picture);
void PaintLavaNeedle(Strip &picture);
void PaintRedMushroom(Strip &picture);
void PaintBlueMushroom(Strip &picture);
void PaintCrystals(Strip &picture);
void PaintCaveMouth(Strip &picture);
void PaintCaveExit(Strip &picture);

}  // namespace art
