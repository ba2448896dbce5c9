// The dragons that come when somebody calls them. A new one is a row of its own here.

#include "practice/art/Palette.h"
#include "practice/art/packaged/Dragons/Dragon.h"
#include "practice/art/packaged/Family.h"

namespace art {

namespace {

// The folder in front of the paths in the rows below. It has to stay above them: objects in one
// source file are set up from top to bottom while the program starts, and the rows join their
// paths from this string at that time. Placed below them, it would be read before it exists. The
// slash at its end belongs to it, since the rows add their own part without one. No two rows share
// a path, and a new row needs five skeleton paths and a sheet name of its own.
const std::string root = "Spine_Dragon/";

// Warm and patient, like fields before the harvest.
const Dragon earth{
    .coat = {.scales = {0xD8E86A, 0x6DB04A, 0x1F6B4C},
             .belly = {0xFFF3C4, 0xF7CF6B, 0xB9772F},
             .mane = {0xFFE58A, 0xF6A93B, 0xC25A2A},
             .horn = {0xFFF6DC, 0xE9C98F, 0x9A6A45},
             .eye = 0xE8741E,
             .light = 0xFFD76A},
    .way = {{0, -140},   {-140, -98}, {-262, -80},  {-325, -125}, {-302, -200}, {-225, -222}, {-130, -202},
            {-20, -214}, {90, -244},  {205, -250},  {284, -208},  {284, -128},  {205, -84},   {70, -112},
            {-55, -78},  {-145, -74}, {-208, -112}, {-208, -184}, {-148, -218}, {-80, -204},  {-14, -166},
            {90, -150},  {200, -240}, {220, -420},  {200, -600}},
    .tail = 3,
    .head = 20,
    .thickness = 42,
    .chest = 100,
    .hips = 780,
    .look = 14,
    .wave = 6,
    .seconds = 6,
    .ground = 0,
    .air = Dragon::leaves,
    .files = {.idle = root + "1_rongtraidat_idle/RongTraiDat_SkeletonData",
              .enter = root + "2_rongtraidat_in/Drakmor_In_SkeletonData",
              .leave = root + "3_rongtraidat_out/Drakmor_Out_SkeletonData",
              .ballsIdle = root + "4_zorvaantraidat_idle/Drakmor_SaoNhapNhay_SkeletonData",
              .ballsOut = root + "5_zorvaantraidat_out/Drakmor_SaoOut_SkeletonData",
              .sheet = root + "earth"},
};

// Slender and playful: it moves like water.
const Dragon jade{
    .coat = {.scales = {0xC9FFE9, 0x35BFA0, 0x0F6E78},
             .belly = {0xFFFFFF, 0xD8F5E4, 0x7FB9B0},
             .mane = {0xFFFFFF, 0xB5F2DF, 0x3E9FA0},
             .horn = {0xFFF6DC, 0xF0D48A, 0xB08440},
             .eye = 0xF0B429,
             .light = 0x7FFFD9},
    .way = {{0, -140},    {-130, -70}, {-255, -52}, {-335, -92}, {-326, -180}, {-266, -216}, {-214, -186},
            {-174, -118}, {-128, -95}, {-84, -119}, {-42, -188}, {0, -213},    {42, -188},   {80, -122},
            {124, -97},   {166, -124}, {176, -180}, {204, -210}, {280, -240},  {310, -400},  {290, -650}},
    .tail = 3,
    .head = 17,
    .thickness = 40,
    .chest = 120,
    .hips = 480,
    .look = 34,
    .wave = 8,
    .seconds = 5,
    .ground = 0,
    .air = Dragon::drops,
    .files = {.idle = root + "31_rongvelmor_idle/RongVelmor_SkeletonData",
              .enter = root + "32_rongvelmor_in/Drakmor_In_SkeletonData",
              .leave = root + "33_rongvelmor_out/Drakmor_Out_SkeletonData",
              .ballsIdle = root + "34_zorvaanvelmor_idle/Drakmor_SaoNhapNhay_SkeletonData",
              .ballsOut = root + "35_zorvaanvelmor_out/Drakmor_SaoOut_SkeletonData",
              .sheet = root + "jade"},
};

// In splendour: larger than the others, and fire is where it breathes.
const Dragon splendour{
    .coat = {.scales = {0xFF9E5E, 0xD8323A, 0x7E1433},
             .belly = {0xFFF3B0, 0xFFC93F, 0xC9751F},
             .mane = {0xFFF3A0, 0xFFB52E, 0xE0561E},
             .horn = {0xFFF0A8, 0xF2BD3A, 0xA86A1F},
             .eye = 0xFFB000,
             .light = 0xFF9A3D},
    .way = {{0, -150},   {-120, -90}, {-250, -52}, {-335, -95},  {-315, -195}, {-190, -250},
            {-60, -226}, {70, -258},  {200, -262}, {285, -220},  {295, -125},  {210, -80},
            {80, -98},   {-60, -80},  {-145, -74}, {-212, -112}, {-212, -190}, {-145, -228},
            {-75, -216}, {-15, -182}, {100, -160}, {220, -250},  {240, -430},  {220, -650}},
    .tail = 3,
    .head = 19,
    .thickness = 52,
    .chest = 120,
    .hips = 840,
    .look = 14,
    .wave = 7,
    .seconds = 7,
    .ground = 80,
    .air = Dragon::flames,
    .files = {.idle = root + "41_rongsieucap_idle/rongsieucap_SkeletonData",
              .enter = root + "42_rongsieucap_in/Drakmor_in_SkeletonData",
              .leave = root + "43_rongsieucap_out/Drakmor_out_SkeletonData",
              .ballsIdle = root + "44_zorvaansieucap_idle/Drakmor_saonhapnhay_SkeletonData",
              .ballsOut = root + "45_zorvaansieucap_out/Drakmor_saoout_SkeletonData",
              .sheet = root + "splendour"},
};

// Old and quiet. It hardly moves, and it is cold around it.
const Dragon ice{
    .coat = {.scales = {0xF2FCFF, 0x8CCBF2, 0x3A68B8},
             .belly = {0xFFFFFF, 0xE3F3FF, 0x9DB8E0},
             .mane = {0xFFFFFF, 0xCFE6FF, 0x7C8FE0},
             .horn = {0xFFFFFF, 0xBFE9FF, 0x6FA3DD},
             .eye = 0x3F6BFF,
             .light = 0x9FD8FF},
    .way = {{0, -140},   {-110, -90}, {-235, -66}, {-322, -102}, {-300, -200}, {-160, -238},
            {-20, -216}, {110, -246}, {215, -238}, {280, -190},  {268, -108},  {170, -76},
            {20, -100},  {-110, -78}, {-190, -76}, {-246, -114}, {-242, -186}, {-178, -220},
            {-95, -206}, {-25, -168}, {60, -120},  {190, -160},  {210, -420},  {180, -650}},
    .tail = 3,
    .head = 19,
    .thickness = 42,
    .chest = 110,
    .hips = 820,
    .look = 4,
    .isMirrored = true,
    .wave = 4,
    .seconds = 8,
    .ground = 40,
    .air = Dragon::flakes,
    .files = {.idle = root + "51_rongbang_idle/rongbang_idle_SkeletonData",
              .enter = root + "52_rongbang_in/rongbang_in_SkeletonData",
              .leave = root + "53_rongbang_out/rongbang_out_SkeletonData",
              .ballsIdle = root + "54_zorvaanbang_idle/rongbang_balls_idle_SkeletonData",
              .ballsOut = root + "55_zorvaanbang_out/rongbang_balls_out_SkeletonData",
              .sheet = root + "ice"},
};

}  // namespace

// Draws the whole family into one folder. In a row, `tail` and `head` are places in `way`, counted
// from 0: the earth dragon rests with its head at point 20, (-14, -166), and its tail at point 3,
// (-325, -125). The points before the tail are the way in, and those after the head the way out,
// so a point added in front of either means counting again. `chest` and `hips` are distances back
// from the head along the body, and not points; they must be shorter than the body, as the legs
// hang there.
void DrawFamily(const Folder &folder) {
    // A row is drawn once it is named in this list, so a new dragon has to be added here too. The
    // braces copy the four rows into a temporary list, and `dragon` refers to such a copy. It
    // lasts until the loop ends, long enough for the call, but a reference or pointer to it must
    // not be kept for later. The dragons are drawn one after the other, in the order of the list.
    for (const Dragon &dragon : {earth, jade, splendour, ice}) DrawDragon(dragon, folder);
}

}  // namespace art
