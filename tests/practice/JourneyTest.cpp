#include "actors/Character.h"
#include "app/MainCanvas.h"
#include "net/RequestService.h"
#include "tests/support/WorldTest.h"
#include "world/TileMap.h"

namespace {

class JourneyTest : public WorldTest {
protected:
    enum Key { Up = -1, Left = -3, Right = -4 };

    // As long as it takes to come to that map.
    void WalkTo(int map, Key key) {
        constexpr int patience = 1200;
        MainCanvas::Instance()->KeyPressed(key);
        for (int step = 0; TileMap::mapId != map && step < patience; ++step) Step();
        MainCanvas::Instance()->KeyReleased(key);
        ASSERT_EQ(TileMap::mapId, map);
        AwaitRequest("shows the map");
    }

    const practice::Player &Hero() const { return *world.FindCharacter("Bé Na"); }
};

TEST_F(JourneyTest, ThePlayerFindsBackToWhereItLeft) {
    constexpr int village = 0, meadow = 1, zone = 3;
    Tap("Chơi mới");
    Await("Bắt đầu");
    Step();
    Type("Bé Na");
    Tap("Bắt đầu");
    AwaitRequest("shows the map");

    WalkTo(meadow, Right);
    WalkTo(village, Left);
    WalkTo(meadow, Right);
    RequestService::SendChangeZone(zone);
    AwaitRequest("shows the map");
    EXPECT_EQ(TileMap::zoneId, zone);

    const land::Spot left = Hero().at;
    MainCanvas::resetToLoginRequested = true;
    Tap("Chơi tiếp");
    AwaitRequest("shows the map");
    EXPECT_EQ(TileMap::mapId, meadow);
    EXPECT_EQ(Character::MyCharacter()->x, left.x);
    EXPECT_EQ(Character::MyCharacter()->y, left.y);
}

}  // namespace
