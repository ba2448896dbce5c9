#include "tests/support/PlayTest.h"

namespace {

using WorldPlay = PlayTest;

// Some tile sets are one sheet; the game first looks for a picture of each tile.
constexpr const char *looksForTiles = "expect-error __createImage res/x2/t/\n";

// From the menu to the meadow, as a new player with one tap, and back again later.
TEST_F(WorldPlay, LeadsToTheMeadowAndBack) {
    ChooseServer();
    StartServer();
    Start(looksForTiles + std::string(R"(
tap Chơi mới
shows Bắt đầu
10 text Bé Na
20 picture create.png
tap Bắt đầu
shows Thầy Lâm Phong
60 picture village.png
61 hold Right
shows Làng Nevro
1 let Right
60 picture meadow.png
61 key Up
70 picture jump.png
100 quit
)"));
    Finish();

    Start(looksForTiles + std::string(R"(
tap Chơi tiếp
shows Làng Nevro
60 picture again.png
61 quit
)"));
    Finish();
}

}  // namespace
