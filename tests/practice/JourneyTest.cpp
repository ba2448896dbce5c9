#include "actors/Character.h"
#include "app/MainCanvas.h"
#include "net/RequestService.h"
#include "tests/support/WorldTest.h"
#include "world/TileMap.h"

namespace {

class JourneyTest : public WorldTest {
protected:
    enum Key { Up = -1, Left = -3, Right = -4 };
    static constexpr int village = 0, meadow = 1;

    void Enter() {
        Tap("Chơi mới");
        Await("Bắt đầu");
        Step();
        Type("Bé Na");
        Tap("Bắt đầu");
        AwaitRequest("shows the map");
    }

    void Walk(Key key, auto isThere) {
        constexpr int patience = 1200;
        MainCanvas::Instance()->KeyPressed(key);
        for (int step = 0; !isThere() && step < patience; ++step) Step();
        MainCanvas::Instance()->KeyReleased(key);
        ASSERT_TRUE(isThere());
    }

    void WalkTo(int map, Key key) {
        Walk(key, [map] { return TileMap::mapId == map; });
        AwaitRequest("shows the map");
    }

    // Presses the key that talks, fights and picks up.
    void Act(auto isDone) {
        constexpr int fire = -5, patience = 300, between = 20;
        for (int press = 0; !isDone() && press < patience; ++press) {
            PressKey(fire);
            Step(between);
        }
        ASSERT_TRUE(isDone());
    }

    const practice::Player &Hero() const { return *world.FindCharacter("Bé Na"); }
};

TEST_F(JourneyTest, ThePlayerFindsBackToWhereItLeft) {
    constexpr int zone = 3;
    Enter();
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

// It takes a while, as plays do.
using TaskPlay = JourneyTest;

TEST_F(TaskPlay, TheFirstTaskLeadsFromTheMasterToTheMeadowAndBack) {
    enum { GoToMeadow = 1, BringDaisies = 4 };
    Enter();
    const auto gold = Hero().gold;
    const int task = Hero().task;
    Act([&] { return Hero().taskStep == GoToMeadow; });
    Tap("Đóng");
    WalkTo(meadow, Right);
    Walk(Right, [] { return Character::MyCharacter()->x > 250; });
    Act([&] { return Hero().taskStep == BringDaisies; });

    WalkTo(village, Left);
    const int stall = land::FindPlace(village)->Marked('2').front().x;
    Walk(Left, [&] { return Character::MyCharacter()->x < stall + 20; });
    Act([&] { return Hero().task > task; });
    EXPECT_GT(Hero().gold, gold);
    EXPECT_EQ(Character::MyCharacter()->gold, Hero().gold);
}

}  // namespace
