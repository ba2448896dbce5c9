// What stands on maps.

#include <array>
#include <string>

#include "practice/art/packaged/Decorations/Things.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

struct Decoration {
    int id;
    int width, height;
    void (*paint)(Strip &);
};

constexpr std::array decorations{
    Decoration{1, 192, 156, PaintBanyan},      Decoration{2, 108, 108, PaintFruitTree},
    Decoration{3, 108, 108, PaintBlossomTree}, Decoration{4, 84, 132, PaintBamboo},
    Decoration{5, 84, 132, PaintTallPalm},     Decoration{6, 132, 100, PaintCottage},
    Decoration{7, 156, 124, PaintTiledHouse},  Decoration{8, 104, 80, PaintStall},
    Decoration{9, 168, 120, PaintGate},        Decoration{10, 72, 28, PaintFence},
    Decoration{11, 48, 58, PaintWell},         Decoration{12, 28, 72, PaintLanternPost},
    Decoration{13, 60, 50, PaintHaystack},     Decoration{14, 32, 44, PaintSignpost},
    Decoration{15, 72, 30, PaintHedge},        Decoration{16, 48, 20, PaintFlowerRow},
    Decoration{17, 48, 30, PaintReeds},        Decoration{18, 54, 34, PaintRock},
    Decoration{19, 96, 44, PaintBoat},         Decoration{20, 72, 52, PaintNetRack},
    Decoration{21, 96, 112, PaintRedMushroom}, Decoration{22, 64, 72, PaintBlueMushroom},
    Decoration{23, 52, 46, PaintCrystals},     Decoration{24, 84, 72, PaintHangingRoots},
    Decoration{25, 96, 120, PaintCoralTree},   Decoration{26, 120, 96, PaintCoralHouse},
    Decoration{27, 96, 120, PaintStarTree},    Decoration{29, 120, 96, PaintStarHouse},
    Decoration{30, 240, 110, PaintFarHill},    Decoration{31, 120, 190, PaintRockNeedle},
};

}  // namespace

void DrawFamily(const Folder &folder) {
    for (const Decoration &decoration : decorations) {
        Strip picture(decoration.width, decoration.height, static_cast<unsigned>(decoration.id));
        decoration.paint(picture);
        folder.Save("res/x4/mapBackGround/" + std::to_string(decoration.id), picture.Drawn());
    }
}

}  // namespace art
