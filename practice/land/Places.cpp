// Every map of the practice world.

#include "practice/land/Place.h"

namespace land {
namespace {

using enum Thing;

// Tiles that grow on open ground.
constexpr int daisies = 32, poppies = 33, tuft = 34, tallTuft = 35, pebbles = 36, fern = 37;

// What lies behind a map: the number under which each is drawn.
constexpr int terraces = 0, shore = 2, reef = 4, desert = 8, aboveClouds = 9, cave = 15, moonlight = 17,
              woods = 18;

// These go into a plan's weather, which is optional: a plan that leaves it out has none at all,
// which is not the same as 0. Leaves fall in map 2, and ships pass over the three stations, 24 to
// 26.
constexpr int fallingLeaves = 1, passingShips = 8;

// Every planet's own people live in one like this.
constexpr std::string_view house = R"(


                  ====


    gw        g w       g  w
  T    f   H     4    l    5     f   T  s >
###########################################
)";

// Something happens in the middle.
constexpr std::string_view hollow = R"(
#############################
#############################
#############################
#############################
#############################
#    j       j      j       #
#                           #
#                           #
#                           #
#                           #
#                           #
                            #
<    m                   m  #
#############################
#############################
)";

// A letter means something within its own plan alone: b is bamboo in map 2 and in neither list of
// map 1. Letters in neither list build nothing, yet Marked finds them. Each link leads one way, so
// the way back needs a link in the other plan, as between 0 and 1. Its mark needs ground below and
// two tiles further in, or building the map throws. Ids must be unique but needn't be sorted. The
// last line of a drawing repeats to the bottom: map 45 ends with a blank one, so its ground fills
// rows 16 and 17 and nothing lies below.
const Plan plans[] = {
    {.id = 0,
     .name = "Làng Nevro",
     .tileSet = 1,
     .scenery = terraces,
     .airRows = 10,
     .height = 24,
     .drawing = R"(
                                                                 P
                      w             =====                      #####
                     ####
                                                     ====
                          ===

        w     h      w        w   w     h        w  u     w   u   h     w
< s  b    G  m6   C 4    W  1   B   l  S 2    H   l  3  P   f 5   C dy T   b s >
################################################################################
)",
     .things = {{'G', Gate},
                {'C', Cottage},
                {'H', TiledHouse},
                {'B', Banyan},
                {'S', Stall},
                {'W', Well},
                {'f', Fence},
                {'l', LanternPost},
                {'h', FarHill},
                {'b', Bamboo},
                {'T', FruitTree},
                {'P', BlossomTree},
                {'s', Signpost},
                {'y', Haystack},
                {'m', Mailbox},
                {'w', Flowers},
                {'u', Bush}},
     .links = {{'<', Way::Edge, 42}, {'>', Way::Edge, 1}, {'d', Way::Boat, 21}},
     .plants = {tuft, pebbles, daisies}},
    {.id = 1,
     .name = "Đồi Hoa Cúc",
     .tileSet = 1,
     .scenery = terraces,
     .airRows = 9,
     .height = 24,
     .drawing = R"(
                                                   d f
                           P                      #######
                        ######

                                           =====              ====
                  ====

          w    h   w       w    q        q    w   h   w    w       w       w
< s   P     a   a    T  a    u              b   b   P   b    g   c    T  c   s >
##################################------########################################
##################################~~~~~~########################################
##################################~~~~~~########################################
################################################################################
)",
     .things = {{'T', FruitTree},
                {'P', BlossomTree},
                {'s', Signpost},
                {'u', Bush},
                {'g', Gate},
                {'f', Fence},
                {'h', FarHill},
                {'w', Flowers},
                {'q', Reeds}},
     .links = {{'<', Way::Edge, 0}, {'g', Way::Door, 47}, {'>', Way::Edge, 2}},
     .plants = {daisies, daisies, poppies, tuft, tallTuft}},
    {.id = 2,
     .name = "Thung Lũng Tre",
     .tileSet = 1,
     .scenery = woods,
     .airRows = 10,
     .height = 24,
     .drawing = R"(
                   ===

              ====

          ===                       ====               q
                                                     b   m    b
            q       q            q       q        ##############           q
< s  b   b    b   1   C    b   l   a   b   a  ######################     c   b >
################################################################################
)",
     .things = {{'b', Bamboo},
                {'C', Cottage},
                {'l', LanternPost},
                {'s', Signpost},
                {'q', Reeds},
                {'m', Rock},
                {'c', CaveMouth}},
     .links = {{'<', Way::Edge, 1}, {'c', Way::Door, 3}, {'>', Way::Edge, 24}},
     .plants = {tallTuft, tuft, fern},
     .weather = fallingLeaves},
    {.id = 3,
     .name = "Rừng Nấm",
     .tileSet = 4,
     .scenery = cave,
     .airRows = 0,
     .height = 24,
     .drawing = R"(
########################################################################
########################################################################
##########################                  ############################
##########################    j       j     ############################
##########################                  ############################
#         ############                            ########
#         ############                               j        j
#                                             |
#              j        |                     |
#                       |                     |
#                                 k
#                                ====
#                     m
#                   #####                           ===
#                                              ===
#
#
#  m    d    M    a   k   M   a   m     M  k             m  b     e  k >
##############################################%%%%%%%%##################
##############################################%%%%%%%%##################
########################################################################
)",
     .things = {{'M', RedMushroom},
                {'m', BlueMushroom},
                {'k', Crystals},
                {'j', HangingRoots},
                {'d', CaveExit},
                {'e', CaveExit}},
     .links = {{'d', Way::Door, 2}, {'>', Way::Edge, 4}, {'e', Way::Door, 27}},
     .plants = {fern, fern, pebbles}},
    {.id = 4,
     .name = "Rừng Xương",
     .tileSet = 9,
     .scenery = desert,
     .airRows = 10,
     .height = 24,
     .drawing = R"(
                                                                                r
                                     k                                        #####
                                    ####
         =====                                           ======



< s   k    f   e   r    a     k   f     r   g   b      k    e     r     c      k   r       d     k >
####################################################################################################
)",
     .things = {{'k', StarTree}, {'r', Rock}, {'g', Gate}, {'s', Signpost}},
     .links = {{'<', Way::Edge, 3}, {'g', Way::Door, 190}, {'>', Way::Edge, 5}},
     .plants = {pebbles, fern}},
    {.id = 5,
     .name = "Đảo Vude",
     .tileSet = 1,
     .scenery = shore,
     .airRows = 19,
     .height = 31,
     .drawing = R"(
                                                                       ======
                                                                  ==            ==



<  s   p  p    n     p    l    p          r      r            b  1   H     H     H  T p P    N
################################################################################################
)",
     .things = {{'s', Signpost},
                {'p', Palm},
                {'n', NetRack},
                {'l', LanternPost},
                {'r', Rock},
                {'b', Bamboo},
                {'H', TiledHouse},
                {'T', FruitTree},
                {'P', BlossomTree},
                {'N', RockNeedle}},
     .links = {{'<', Way::Edge, 4}},
     .plants = {pebbles, tuft}},
    {.id = 24,
     .name = "Trạm Vũ Trụ Trái Đất",
     .tileSet = 3,
     .scenery = shore,
     .airRows = 10,
     .height = 24,
     .drawing = R"(

                                      ====

                              ======



< s    p    l       H    1   l           L      l    p
########################################################
)",
     .things = {{'p', Palm}, {'l', LanternPost}, {'H', TiledHouse}, {'L', LanternShip}, {'s', Signpost}},
     .links = {{'<', Way::Edge, 2}},
     .plants = {pebbles, tuft},
     .weather = passingShips},
    {.id = 25,
     .name = "Trạm Vũ Trụ Osvane",
     .tileSet = 5,
     .scenery = reef,
     .airRows = 10,
     .height = 24,
     .drawing = R"(

                    ====

                              ======



< s    T    l      C    1   l           L      l  T  f
########################################################
)",
     .things = {{'T', CoralTree},
                {'C', CoralHouse},
                {'l', LanternPost},
                {'L', LanternShip},
                {'f', CoralFans},
                {'s', Signpost}},
     .links = {{'<', Way::Edge, 9}},
     .plants = {pebbles, tuft},
     .weather = passingShips,
     .planet = 1},
    {.id = 9,
     .name = "Thị Trấn Dalvo",
     .tileSet = 5,
     .scenery = reef,
     .airRows = 10,
     .height = 24,
     .drawing = R"(

                                          f
                                        #####
                    =====                                   ====


           q                   q                   q
< s    C     T    S   1    C     l    W   2    C     T    C     f   T    s >
############################################################################
)",
     .things = {{'T', CoralTree},
                {'C', CoralHouse},
                {'l', LanternPost},
                {'f', CoralFans},
                {'q', Seaweed},
                {'r', Rock},
                {'S', Stall},
                {'W', Well},
                {'s', Signpost}},
     .links = {{'<', Way::Edge, 8}, {'>', Way::Edge, 25}},
     .plants = {tuft, daisies},
     .planet = 1},
    {.id = 8,
     .name = "Đồi Nấm Tím",
     .tileSet = 5,
     .scenery = reef,
     .airRows = 9,
     .height = 24,
     .drawing = R"(
                      f
                    ######
                                                            ####
            ====                            =====


             q                   q                         q
< s   T    a    f   a     T    b     r    b    f    c    T     c    T    s >
############################################################################
)",
     .things = {{'T', CoralTree}, {'f', CoralFans}, {'q', Seaweed}, {'r', Rock}, {'s', Signpost}},
     .links = {{'<', Way::Edge, 7}, {'>', Way::Edge, 9}},
     .plants = {fern, fern, daisies},
     .planet = 1},
    {.id = 7,
     .name = "Làng Dalve",
     .tileSet = 5,
     .scenery = reef,
     .airRows = 10,
     .height = 24,
     .drawing = R"(

                      f
                    #####
                                                  =====


           q              q                   q
  T    C     l   1    C     T    W   2    C     f    C d   T    l  s >
######################################################################
)",
     .things = {{'T', CoralTree},
                {'C', CoralHouse},
                {'l', LanternPost},
                {'f', CoralFans},
                {'q', Seaweed},
                {'W', Well},
                {'s', Signpost}},
     .links = {{'>', Way::Edge, 8}, {'d', Way::Boat, 21}},
     .plants = {tuft, daisies},
     .planet = 1},
    {.id = 26,
     .name = "Trạm Vũ Trụ Torreb",
     .tileSet = 9,
     .scenery = desert,
     .airRows = 10,
     .height = 24,
     .drawing = R"(

                       k
                     =====
                                        ====


       q              q                   q
< s   T    l     C    1   l       L        l   T  q  f
########################################################
)",
     .things = {{'T', StarTree},
                {'C', StarHouse},
                {'f', Cactus},
                {'k', Crystals},
                {'q', GoldenGrass},
                {'l', LanternPost},
                {'L', LanternShip},
                {'s', Signpost}},
     .links = {{'<', Way::Edge, 16}},
     .plants = {pebbles, tuft},
     .weather = passingShips,
     .planet = 2},
    {.id = 16,
     .name = "Làng Fennow",
     .tileSet = 9,
     .scenery = desert,
     .airRows = 9,
     .height = 24,
     .drawing = R"(

                            T
                          ######
          =====                         =====


       q        q          q         q          q
< s   k    a    C    r   a     k    T   b    f     a    C   k  s >
##################################################################
)",
     .things = {{'T', StarTree},
                {'C', StarHouse},
                {'f', Cactus},
                {'k', Crystals},
                {'q', GoldenGrass},
                {'r', Rock},
                {'s', Signpost}},
     .links = {{'<', Way::Edge, 15}, {'>', Way::Edge, 26}},
     .plants = {fern, pebbles},
     .planet = 2},
    {.id = 15,
     .name = "Đồi Hoang",
     .tileSet = 9,
     .scenery = desert,
     .airRows = 9,
     .height = 24,
     .drawing = R"(

              q
            #####
                                         =====
                          ====

     q    q      q   q      q     q    q     q    q   q
< s    f   a    T   q    a   f    r    a    T     f    a    s >
###############################################################
)",
     .things = {{'T', StarTree}, {'f', Cactus}, {'q', GoldenGrass}, {'r', Rock}, {'s', Signpost}},
     .links = {{'<', Way::Edge, 14}, {'>', Way::Edge, 16}},
     .plants = {tallTuft, tuft, daisies},
     .planet = 2},
    {.id = 14,
     .name = "Làng Brisko",
     .tileSet = 9,
     .scenery = desert,
     .airRows = 10,
     .height = 24,
     .drawing = R"(

                    T
                  #####
                                        =====


     q           q               q           q
  T    C     l   1    C    f    T   2    C d   l   T    k   s >
###############################################################
)",
     .things = {{'T', StarTree},
                {'C', StarHouse},
                {'f', Cactus},
                {'k', Crystals},
                {'q', GoldenGrass},
                {'l', LanternPost},
                {'s', Signpost}},
     .links = {{'>', Way::Edge, 15}, {'d', Way::Boat, 21}},
     .plants = {tuft, daisies},
     .planet = 2},
    {.id = 21,
     .name = "Nhà Nevro",
     .tileSet = 1,
     .scenery = terraces,
     .airRows = 9,
     .height = 22,
     .drawing = house,
     .things = {{'g', GardenWall},
                {'T', FruitTree},
                {'f', Fence},
                {'H', TiledHouse},
                {'l', LanternPost},
                {'w', Flowers},
                {'s', Signpost}},
     .links = {{'>', Way::Edge, 0}},
     .plants = {daisies, tuft}},
    {.id = 22,
     .name = "Nhà Dalve",
     .tileSet = 5,
     .scenery = reef,
     .airRows = 9,
     .height = 22,
     .drawing = house,
     .things = {{'T', CoralTree},
                {'f', CoralFans},
                {'H', CoralHouse},
                {'l', LanternPost},
                {'w', Flowers},
                {'s', Signpost}},
     .links = {{'>', Way::Edge, 7}},
     .plants = {daisies, tuft},
     .planet = 1},
    {.id = 23,
     .name = "Nhà Brisko",
     .tileSet = 9,
     .scenery = desert,
     .airRows = 9,
     .height = 22,
     .drawing = house,
     .things = {{'T', StarTree},
                {'f', Cactus},
                {'H', StarHouse},
                {'l', LanternPost},
                {'w', GoldenGrass},
                {'s', Signpost}},
     .links = {{'>', Way::Edge, 14}},
     .plants = {daisies, tuft},
     .planet = 2},
    {.id = 27,
     .name = "Rừng Bamboo",
     .tileSet = 1,
     .scenery = woods,
     .airRows = 10,
     .height = 24,
     .drawing = R"(
                                        ####
                      ====

              =====              =====


        q             q             q           q
<  b  b   l  b   a  b   b   r  a  b   b    a  b   C    b  b
############################################################
)",
     .things = {{'b', Bamboo}, {'C', Cottage}, {'l', LanternPost}, {'r', Rock}, {'q', Reeds}},
     .links = {{'<', Way::Edge, 3}},
     .plants = {tallTuft, fern, pebbles},
     .isPackaged = false},
    {.id = 42,
     .name = "Vách Núi Nevro",
     .tileSet = 3,
     .scenery = shore,
     .airRows = 6,
     .height = 34,
     .drawing = R"(
                                             c
                                            ####
                                                                  =====
                         c p
                        #######
                                                      =====

                                  ====                                   c p
                                                                        ######
                                                p
                                              ######
                                                              p
                                                            ######
                                       c                    ######
                                      ####                  ######
                                                          q ######q
                                                          ##########
                                             =====        ##########
                                                          ##########
                                    N
                  N                                                       N
                           q  B     e n   a   p    a   p     N   a   r  1   p   n   p  s >
~~~~~~~~~~~~~~~~~~~~~~~~~~################################################################
~~~~~~~~~~~~~~~~~~~~~~~~##################################################################
~~~~~~~~~~~~~~~~~~~~######################################################################
##########################################################################################
)",
     .things = {{'p', Palm},
                {'B', Boat},
                {'n', NetRack},
                {'s', Signpost},
                {'r', Rock},
                {'q', Reeds},
                {'N', RockNeedle}},
     .links = {{'>', Way::Edge, 0}, {'B', Way::Boat, 39}},
     .plants = {pebbles, pebbles, tuft}},
    {.id = 39,
     .name = "Đảo Ruộng Bậc Thang",
     .tileSet = 1,
     .scenery = terraces,
     .airRows = 8,
     .height = 22,
     .drawing = R"(
                                u
                              #####

                       =====


    w    w     w      w
 T   f      H    u  T   r  <
##############################~~~~~~~~~~
##############################~~~~~~~~~~
################################~~~~~~~~
########################################
)",
     .things = {{'T', FruitTree},
                {'H', Cottage},
                {'f', Fence},
                {'u', Bush},
                {'r', Rock},
                {'w', Flowers},
                {'<', Boat}},
     .links = {{'<', Way::Edge, 42}},
     .plants = {daisies, tuft}},
    {.id = 40,
     .name = "Đảo San Hô",
     .tileSet = 5,
     .scenery = reef,
     .airRows = 8,
     .height = 22,
     .drawing = R"(
                                u
                              #####

                       =====


    w    w     w      w
 T   f      H    u  T   r  <
##############################~~~~~~~~~~
##############################~~~~~~~~~~
################################~~~~~~~~
########################################
)",
     .things = {{'T', CoralTree},
                {'H', CoralHouse},
                {'f', CoralFans},
                {'u', Seaweed},
                {'r', CoralFans},
                {'w', Flowers},
                {'<', Boat}},
     .links = {{'<', Way::Edge, 42}},
     .plants = {daisies, tuft}},
    {.id = 41,
     .name = "Đảo Sao",
     .tileSet = 9,
     .scenery = desert,
     .airRows = 8,
     .height = 22,
     .drawing = R"(
                                u
                              #####

                       =====


    w    w     w      w
 T   f      H    u  T   r  <
##############################~~~~~~~~~~
##############################~~~~~~~~~~
################################~~~~~~~~
########################################
)",
     .things = {{'T', StarTree},
                {'H', StarHouse},
                {'f', Cactus},
                {'u', Crystals},
                {'r', Cactus},
                {'w', GoldenGrass},
                {'<', Boat}},
     .links = {{'<', Way::Edge, 42}},
     .plants = {daisies, pebbles}},
    {.id = 45,
     .name = "Thần Điện",
     .tileSet = 8,
     .scenery = aboveClouds,
     .airRows = 12,
     .height = 24,
     .drawing = R"(



< s  P l    w     1  l      M      l    P
#########################################
#########################################

)",
     .things = {{'l', LanternPost}, {'P', BlossomTree}, {'s', Signpost}, {'M', Temple}, {'w', Flowers}},
     .links = {{'<', Way::Edge, 46}},
     .plants = {daisies, tuft},
     .isTower = true},
    {.id = 46,
     .name = "Tháp Tobel",
     .tileSet = 8,
     .scenery = aboveClouds,
     .airRows = 12,
     .height = 24,
     .drawing = R"(



< s  P   l    w    M    w    l    P   s >
#########################################
#########################################

)",
     .things = {{'l', LanternPost}, {'P', BlossomTree}, {'s', Signpost}, {'M', Pagoda}, {'w', Flowers}},
     .links = {{'<', Way::Edge, 47}, {'>', Way::Edge, 45}},
     .plants = {daisies, tuft},
     .isPackaged = false,
     .isTower = true},
    {.id = 47,
     .name = "Rừng Tobel",
     .tileSet = 1,
     .scenery = woods,
     .airRows = 10,
     .height = 24,
     .drawing = R"(

                     =====

              =====             =====


        q             q             q          N
< s  b   P  a  T   b    a   P   u  b  a   T   b    l  >
#######################################################
)",
     .things = {{'b', Bamboo},
                {'P', BlossomTree},
                {'T', FruitTree},
                {'u', Bush},
                {'l', LanternPost},
                {'N', RockNeedle},
                {'q', Reeds},
                {'s', Signpost}},
     .links = {{'<', Way::Edge, 1}, {'>', Way::Edge, 46}},
     .plants = {tallTuft, fern, pebbles},
     .isPackaged = false},
    {.id = 160,
     .name = "Vườn Mây",
     .tileSet = 8,
     .scenery = aboveClouds,
     .airRows = 9,
     .height = 22,
     .drawing = R"(
                    P
                  #####
                               =====
       ====

      w     w    q     w      w    q    w
< s  P   u    T  l   P    u   W   T   l  P    u  s >
####################################################
####################################################

)",
     .things = {{'P', BlossomTree},
                {'u', Bush},
                {'T', FruitTree},
                {'l', LanternPost},
                {'W', Well},
                {'s', Signpost},
                {'w', Flowers},
                {'q', Reeds}},
     .links = {{'<', Way::Edge, 0}, {'>', Way::Edge, 161}},
     .plants = {daisies, poppies, tuft}},
    {.id = 161,
     .name = "Vườn Trăng",
     .tileSet = 7,
     .scenery = moonlight,
     .airRows = 9,
     .height = 22,
     .drawing = R"(
                    P
                  #####
                               =====
                                     ====

      w     w    q     w      w    q    w
< s  b   P    u   b  l   b    P    u   l   b    P
#################################################
)",
     .things = {{'P', BlossomTree},
                {'u', Crystals},
                {'b', BlueMushroom},
                {'l', LanternPost},
                {'s', Signpost},
                {'w', Flowers},
                {'q', Reeds}},
     .links = {{'<', Way::Edge, 160}},
     .plants = {daisies, poppies, tuft}},
    {.id = 113,
     .name = "Võ Đài",
     .tileSet = 1,
     .scenery = terraces,
     .airRows = 12,
     .height = 24,
     .drawing = R"(



< s   l    G       1          G    l    s
###########################################
)",
     .things = {{'l', LanternPost}, {'s', Signpost}, {'G', Grandstand}},
     .links = {{'<', Way::Edge, 0}},
     .plants = {pebbles, tuft}},
    {.id = 120,
     .name = "Miệng Núi Lửa",
     .tileSet = 9,
     .scenery = desert,
     .airRows = 0,
     .height = 22,
     .drawing = R"(
#############################
#############################
#############################
#############################
#############################
#                           #
#                           #
#                           #
#                           #
#                           #
#                           #
                            #
<  n  n   n         n  n  n #
#############################
#############################
)",
     .things = {{'n', LavaNeedle}},
     .links = {{'<', Way::Edge, 0}},
     .plants = {pebbles}},
    {.id = 128,
     .name = "Bụng Vuri",
     .tileSet = 4,
     .scenery = cave,
     .airRows = 0,
     .height = 22,
     .drawing = hollow,
     .things = {{'m', BlueMushroom}, {'j', HangingRoots}},
     .links = {{'<', Way::Edge, 0}},
     .plants = {fern}},
    {.id = 130,
     .name = "Khán Đài",
     .tileSet = 1,
     .scenery = terraces,
     .airRows = 12,
     .height = 24,
     .drawing = R"(



< s   l    G       1          G    l    s
###########################################
)",
     .things = {{'l', LanternPost}, {'s', Signpost}, {'G', Grandstand}},
     .links = {{'<', Way::Edge, 0}},
     .plants = {pebbles, tuft}},
    {.id = 190,
     .name = "Thành Cổ Rực Lửa",
     .tileSet = 9,
     .scenery = desert,
     .airRows = 16,
     .height = 31,
     .drawing = R"(
                                                                  =====
                          d                  ====
                      =========

                                                          =======
            ======                =====


<  r     a  T      b r          la      r c    N      b T       a N     l  c  r    >
####################################################################################
)",
     .things = {{'r', Rock}, {'T', StarTree}, {'l', LanternPost}, {'N', RockNeedle}},
     .links = {{'<', Way::Edge, 4}, {'>', Way::Edge, 191}},
     .plants = {pebbles}},
    {.id = 191,
     .name = "Thành Cổ Trong Sương",
     .tileSet = 1,
     .scenery = terraces,
     .airRows = 17,
     .height = 31,
     .drawing = R"(
                                             ====
                                 d                             ========
                             =========

               ======                                  =====


<  N    P a  l    r   b   P         a   l      cN     P    rb           al   P
####################################################################################
)",
     .things = {{'N', RockNeedle}, {'P', BlossomTree}, {'l', LanternPost}, {'r', Rock}},
     .links = {{'<', Way::Edge, 190}},
     .plants = {fern, tuft}},
};

}  // namespace

// The first call builds all maps, and later ones return the same list. The plans contain vectors
// and are filled before main starts, so initialisers of globals in other files shouldn't call
// this. Nor may Place's constructor, directly or through FindPlace, because the list would then be
// asked for while it is still being made.
const std::vector<Place> &Places() {
    // Each Place copies its plan and works out its tiles, things and gateways here. The range has
    // a known length, so the vector takes its memory at once, and being const it never grows:
    // pointers and references to its maps hold until the program ends. If a plan is faulty and a
    // constructor throws, the list counts as not built, and the next call tries again. Threads
    // that arrive during the first call wait for it to finish.
    static const std::vector<Place> places(std::begin(plans), std::end(plans));
    // Returned by reference; a copy would duplicate every map and lose the fixed addresses that
    // FindPlace's callers hold on to.
    return places;
}

}  // namespace land
