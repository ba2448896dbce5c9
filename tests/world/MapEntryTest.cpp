#include <algorithm>

#include "actors/Character.h"
#include "app/ScreenBase.h"
#include "auto/Switches.h"
#include "practice/server/Answers.h"
#include "screens/WaitScreen.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"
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

class MapEntryTest : public WorldTest {};

TEST_F(MapEntryTest, LetsThePlayerActWhereverTheDescriptionBreaksOff) {
    constexpr int village = 0, meadow = 1, leaves = -22, map = -24;
    practice::Player &player = Enter(village, {300, 200});
    Description description;
    practice::Client *const client = std::exchange(player.client, &description);
    practice::EnterPlace(world, player, meadow, 1);
    player.client = client;
    ASSERT_FALSE(description.bytes.empty());
    for (std::size_t length = 0; length <= description.bytes.size(); ++length) {
        SCOPED_TRACE(length);
        Receive(leaves, {});
        Receive(map, {description.bytes.begin(), description.bytes.begin() + length});
        EXPECT_FALSE(Character::controlsLocked);
        EXPECT_FALSE(WaitScreen::IsShown());
        EXPECT_TRUE(ScreenBase::IsInGame());
        EXPECT_TRUE(std::ranges::count(TileMap::tileFlags, 0) < TileMap::tileFlags.Size()) << "no ground";
    }
}

TEST_F(MapEntryTest, TheSceneryComesBackWithTheEndOfTheIdleMode) {
    constexpr int village = 0;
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
