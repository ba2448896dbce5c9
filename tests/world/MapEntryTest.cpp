#include <algorithm>

#include "actors/Character.h"
#include "auto/Switches.h"
#include "practice/server/Answers.h"
#include "screens/WaitScreen.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"
#include "ui/ScreenBase.h"
#include "world/TileMap.h"

namespace {

// What the world tells of a place.
struct Description : practice::Client {
    Description() : Client(true) {}
    void Send(int command, const practice::Payload &payload) override {
        constexpr int map = -24;
        if (command == map) bytes = payload.GetBytes();
    }
    void Write(const std::string &) const override {}

    Bytes bytes;
};

constexpr int map = -24, village = 0, meadow = 1;

class MapEntryTest : public WorldTest {
protected:
    Bytes Describe(practice::Player &player, int place) {
        Description description;
        practice::Client *const client = std::exchange(player.client, &description);
        practice::EnterPlace(world, player, place, 0);
        player.client = client;
        return description.bytes;
    }
};

TEST_F(MapEntryTest, LetsThePlayerActWhereverTheDescriptionBreaksOff) {
    ExpectError("-24: ");
    ExpectError("map description: ");
    constexpr int leaves = -22;
    const Bytes description = Describe(Enter(village, {300, 200}), meadow);
    ASSERT_FALSE(description.empty());
    for (std::size_t length = 0; length <= description.size(); ++length) {
        SCOPED_TRACE(length);
        Receive(leaves, {});
        Receive(map, {description.begin(), description.begin() + length});
        EXPECT_FALSE(Character::controlsLocked);
        EXPECT_FALSE(WaitScreen::IsShown());
        EXPECT_TRUE(ScreenBase::IsInGame());
        EXPECT_TRUE(std::ranges::count(TileMap::tileFlags, 0) < TileMap::tileFlags.Size()) << "no ground";
    }
}

TEST_F(MapEntryTest, LeadsBackToTheLoginWhenItsGroundNeverComes) {
    constexpr int unknown = 200;
    Bytes description = Describe(Enter(village, {300, 200}), meadow);
    description[0] = unknown;
    Receive(map, description);
    AwaitRequest("wants map");
    EXPECT_TRUE(WaitScreen::IsShown());
    Tap("OK");  // the server is gone, it says
    Await("Chơi TK: mai");
}

TEST_F(MapEntryTest, ASilentGatewayHoldsNobodyForEver) {
    Enter(village, {300, 200});
    Step(30);
    delay = 60'000;
    const Ref<Character> player = Character::MyCharacter();
    player->AwaitGateway();
    Step(600);
    EXPECT_TRUE(Character::controlsLocked);
    Step(600);
    EXPECT_FALSE(Character::controlsLocked);
    EXPECT_FALSE(Character::isEnteringGateway);
}

TEST_F(MapEntryTest, TheSceneryComesBackWithTheEndOfTheIdleMode) {
    const Switch &idleMode = Switches::Of(Switches::LowGraphics);
    idleMode.Turn();
    Enter(village, {300, 200});
    Step(30);
    idleMode.Turn();
    AwaitRequest("wants decoration");
}

TEST_F(MapEntryTest, TheSeaIsDeepInEveryStep) {
    constexpr int shore = 42, waterX = 400, waterY = 480;
    Enter(shore, land::FindPlace(shore)->GroundBelow({40, 0}));
    Step(100);
    for (int step = 0; step < 8; ++step) {
        Step();
        const host::Pixels picture = Painted(1152, 660, PaintAll);
        const std::uint8_t *colour = picture.At(waterX, waterY);
        EXPECT_GT(colour[2], colour[0]) << "sand";
    }
}

}  // namespace
