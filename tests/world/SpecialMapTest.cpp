/*
 * Covers the maps that are painted from a layout of pieces and a ground file instead of ordinary
 * tiles. BrokenPlace writes damaged files and checks whether the ordinary map stays or just a
 * piece is left out. PaintedPiece writes a layout with one white piece and compares the painted
 * picture with a rectangle. Both set the resource folder and the map before LoadTileData, which
 * reads them. The last test walks through the real maps on the practice server and checks that
 * people and monsters stand on ground.
 */
#include <algorithm>

#include "actors/Player.h"
#include "gfx/Screen.h"
#include "host/Files.h"
#include "host/Resources.h"
#include "practice/server/Answers.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"
#include "world/Camera.h"
#include "world/MapVudeRenderer.h"
#include "world/TileMap.h"

namespace {

// The width of 7 marks the ordinary map: if loading gives up, it must still be there.
constexpr int ruins = 190, ordinaryWidth = 7;

// One damaged set of files and what must come of it. An empty layout means that no layout file is
// written, and the warning is a piece of text that the log must contain.
struct Files {
    const char *name;
    std::string layout;
    Bytes ground;
    bool isPainted;
    const char *warning;

    friend void PrintTo(const Files &files, std::ostream *out) { *out << files.name; }
};

class BrokenPlace : public ClientTest, public testing::WithParamInterface<Files> {};

TEST_P(BrokenPlace, LeavesTheOrdinaryMapOrOnlyThePieceAway) {
    const Files &files = GetParam();
    host::Resources::SetFolder(dataFolder);
    std::filesystem::create_directories(dataFolder / "Map190");
    if (!files.layout.empty())
        host::Files::Replace(dataFolder / "Map190/layout.json", {files.layout.begin(), files.layout.end()});
    host::Files::Replace(dataFolder / "Map190/tiledata.bytes", files.ground);

    TileMap::mapId = ruins;
    TileMap::width = ordinaryWidth;
    MapVudeRenderer::LoadTileData();
    EXPECT_EQ(MapVudeRenderer::IsActiveOnCurrentMap(), files.isPainted);
    // Where the special map is taken, its own width replaces the 7; after a failure the field must
    // not have been touched.
    EXPECT_EQ(TileMap::width == ordinaryWidth, !files.isPainted);
    EXPECT_TRUE(HasLogged(files.warning));
    // One warning and no more, so that a failure in the layout isn't followed by complaints about
    // the ground.
    EXPECT_EQ(std::ranges::count(LogLines(), host::LogLevel::Warning, &Line::level), 1);
}

const Bytes oneTile{1, 0, 1, 0, 2, 0, 0, 0};
INSTANTIATE_TEST_SUITE_P(
    SpecialMapTest, BrokenPlace,
    testing::Values(Files{"NoLayout", "", oneTile, false, "thiếu Resources/Map190/layout.json"},
                    Files{"NoJson", R"({"pieces": [)", oneTile, false, "MapRuin: "},
                    Files{"WrongTypes", R"({"pieces": [{"sprite": 5}]})", oneTile, false, "MapRuin: "},
                    Files{"CutGround", "{}", {2, 0, 1, 0, 2, 0, 0, 0, 2, 0, 0}, false, "cut short"},
                    Files{"GroundWithoutTiles", "{}", {0, 0, 9, 0}, false, "cut short"},
                    Files{"PieceWithoutSize",
                          R"({"pieces": [{"sprite": "a", "texW": 9, "texH": 9, "ppu": 0}]})", oneTile, true,
                          "1 pieces"}),
    [](const auto &test) { return test.param.name; });

// One way to place a piece: the look is added to the layout as text, and the area is where white
// pixels must appear when the layer is painted.
struct Standing {
    const char *name;
    int map;
    std::string look;  // in the layout
    int layer;
    host::Rect area;

    friend void PrintTo(const Standing &standing, std::ostream *out) { *out << standing.name; }
};

class PaintedPiece : public ClientTest, public testing::WithParamInterface<Standing> {};

// Its point is (20, 40) on the map.
TEST_P(PaintedPiece, StandsWhereTheLayoutSays) {
    constexpr int width = 100, height = 80;
    const Standing &standing = GetParam();
    // Map 5 has a folder, a ground file and a scale of its own; the place in the layout is chosen
    // so that both scales lead to the same point.
    const bool isByTheSea = standing.map == 5;
    const auto folder = dataFolder / (isByTheSea ? "MapVude" : "Map190");
    const std::string layout =
        R"({"pieces": [{"sprite": "Decor1.png", "sx": 1, "sy": 1, "texW": 40, "texH": 20, )" +
        std::string(isByTheSea ? R"("x": -5.333, "y": 6.27, "ppu": 72, )"
                               : R"("x": -1.75, "y": 4.15, "ppu": 134, )") +
        standing.look + "}]}";
    std::filesystem::create_directories(folder / "sprites");
    host::Files::Replace(folder / "layout.json", {layout.begin(), layout.end()});
    host::Files::Replace(folder / (isByTheSea ? "tiledata_8.bytes" : "tiledata.bytes"), oneTile);
    host::Files::Replace(folder / "sprites/Decor1.png",
                         host::Pixels{40, 20, Bytes(40 * 20 * 4, 255)}.ToPng());
    host::Resources::SetFolder(dataFolder);

    GraphicsContext::zoom = 1;
    Screen::width = width;
    Screen::height = height;
    TileMap::mapId = standing.map;
    MapVudeRenderer::LoadTileData();
    const host::Pixels picture =
        Painted(width, height, [&](GraphicsContext &g) { MapVudeRenderer::PaintLayer(g, standing.layer); });
    // A border of -1 shrinks the area by a pixel on each side, and 1 widens it. For an area from
    // 20 to 59 across, 21 to 58 must be white, everything outside 19 to 60 must be black, and the
    // pixels between may have any shade, since scaling can blur an edge.
    const auto isWithin = [&](int x, int y, int border) {
        const host::Rect &area = standing.area;
        return x >= area.x - border && x < area.x + area.width + border && y >= area.y - border &&
               y < area.y + area.height + border;
    };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const int shade = picture.At(x, y)[0], least = isWithin(x, y, -1) ? 250 : 0,
                      most = isWithin(x, y, 1) ? 255 : 0;
            // Stops at the first wrong pixel; a piece in the wrong place would otherwise report
            // thousands.
            ASSERT_TRUE(least <= shade && shade <= most) << x << ", " << y;
        }
    }
}

constexpr int behind = 1, before = 3;
// The point is the lower left corner unless a pivot says otherwise: 40 wide and 24 high from (20,
// 40) gives 20, 16. With pivotX 1 it is the right edge, so the piece starts at 20 - 40 = -20.
// Turned by 90 degrees, it reaches up by its width and left by its height, to 20 - 24 = -4. The
// repeated one takes its size from sizeX: 0.5 x 134 = 67. Orders 160 and 161 lie on either side of
// the border between the layers.
INSTANTIATE_TEST_SUITE_P(
    SpecialMapTest, PaintedPiece,
    testing::Values(Standing{"Behind", 190, R"("order": 160)", behind, {20, 16, 40, 24}},
                    Standing{"Before", 190, R"("order": 161, "pivotX": 1)", before, {-20, 16, 40, 24}},
                    Standing{"Turned", 190, R"("rot": 90)", behind, {-4, 0, 24, 40}},
                    Standing{"Repeated",
                             190,
                             R"("drawMode": 2, "tileMode": 1, "sizeX": 0.5, "sizeY": 0.1)",
                             behind,
                             {20, 24, 67, 16}},
                    Standing{"OfAListedSize", 5, R"("order": 125)", behind, {20, 12, 48, 28}}),
    [](const auto &test) { return test.param.name; });

using SpecialMapTest = WorldTest;

TEST_F(SpecialMapTest, EverybodyStandsOnWhatIsPainted) {
    practice::Player &player = Enter(village, {300, 200});
    for (const int id : {5, 190, 191}) {
        SCOPED_TRACE(id);
        const land::Place &place = *land::FindPlace(id);
        // The server's place for him is set before he enters, so that he arrives at the first
        // gateway of the new map and not at a point of the old one.
        player.at = place.gateways.at(0).arrival;
        practice::EnterPlace(world, player, id, 0);
        Step(60);
        ASSERT_TRUE(MapVudeRenderer::IsActiveOnCurrentMap());
        // The camera stops one tile before the right end, which keeps the outermost column out of
        // sight.
        EXPECT_EQ(Camera::maxX, place.Width() - TileMap::tileSize - Camera::viewWidth);
        EXPECT_EQ(Player::Me()->y, place.gateways[0].arrival.y);
        for (const land::Place::Gateway &gateway : place.gateways)
            EXPECT_TRUE(TileMap::IsGround(gateway.arrival.x, gateway.arrival.y));
        constexpr int flies = 4;
        // Kinds that move by 4 or more fly and may have their home in the air.
        for (const practice::Monster &monster : player.zone->monsters)
            EXPECT_TRUE(monster.kind->moves >= flies || TileMap::IsGround(monster.home.x, monster.home.y));
    }
}

}  // namespace
