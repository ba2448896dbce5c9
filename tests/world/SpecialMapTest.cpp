#include <algorithm>

#include "actors/Character.h"
#include "host/Files.h"
#include "practice/server/Answers.h"
#include "tests/support/WorldTest.h"
#include "world/Camera.h"
#include "world/MapVudeRenderer.h"
#include "world/TileMap.h"

namespace {

constexpr int ruins = 190, ordinaryWidth = 7;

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
    EXPECT_EQ(TileMap::width == ordinaryWidth, !files.isPainted);
    EXPECT_TRUE(HasLogged(files.warning));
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

using SpecialMapTest = WorldTest;

TEST_F(SpecialMapTest, EverybodyStandsOnWhatIsPainted) {
    constexpr int village = 0;
    practice::Player &player = Enter(village, {300, 200});
    for (const int id : {5, 190, 191}) {
        SCOPED_TRACE(id);
        const land::Place &place = *land::FindPlace(id);
        player.at = place.gateways.at(0).arrival;
        practice::EnterPlace(world, player, id, 0);
        Step(60);
        ASSERT_TRUE(MapVudeRenderer::IsActiveOnCurrentMap());
        EXPECT_EQ(Camera::maxX, place.Width() - TileMap::tileSize - Camera::viewWidth);
        EXPECT_EQ(Character::MyCharacter()->y, place.gateways[0].arrival.y);
        for (const land::Place::Gateway &gateway : place.gateways)
            EXPECT_TRUE(TileMap::IsGround(gateway.arrival.x, gateway.arrival.y));
        for (const practice::Monster &monster : player.zone->monsters)
            EXPECT_TRUE(TileMap::IsGround(monster.home.x, monster.home.y));
    }
}

}  // namespace
