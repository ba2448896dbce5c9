/*
 * Plays the arrival on a map with good, cut, oversized and late messages, and checks that the
 * player gets control back or a way out. Descriptions come from the practice server by way of
 * Describe, or are written by hand, and go into the client through Receive. The tests then look at
 * the shared state of TileMap, World, Player and WaitScreen. Later tests walk, die and wait on
 * real practice maps, stepping the game until the result shows.
 */
#include <algorithm>

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "app/MainCanvas.h"
#include "auto/Switches.h"
#include "practice/server/Answers.h"
#include "screens/WaitScreen.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"
#include "ui/ScreenBase.h"
#include "world/MapItem.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

constexpr int map = -24;

// What the world tells of a place.
struct Description : practice::Client {
    Description() : Client(true) {}
    // Keeps the last map description and drops other commands, so the game's client hears nothing
    // of this entry.
    void Send(int command, const practice::Payload &payload) override {
        if (command == map) bytes = payload.GetBytes();
    }
    void Write(const std::string &) const override {}

    Bytes bytes;
};

class MapEntryTest : public WorldTest {
protected:
    // Swaps the player's client for a local one while he enters the place, then puts the old one
    // back before the local one goes out of scope. On the server he really has moved, though the
    // client wasn't told; the test decides when, and in what shape, it hears of it.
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
    // Runs through each possible cut, from no bytes at all to the whole description, so a break in
    // the middle of a number or a text is among them.
    for (std::size_t length = 0; length <= description.size(); ++length) {
        SCOPED_TRACE(length);
        // Leaving first gives each cut the same start; otherwise a state left by the round before
        // could hide a lock or a wait screen.
        Receive(leaves, {});
        Receive(map, {description.begin(), description.begin() + length});
        EXPECT_FALSE(Player::controlsLocked);
        EXPECT_FALSE(WaitScreen::IsShown());
        EXPECT_TRUE(ScreenBase::IsInGame());
        // At least one tile must have flags, or the player would have nothing to stand on.
        EXPECT_TRUE(std::ranges::count(TileMap::tileFlags, 0) < TileMap::tileFlags.Size()) << "no ground";
    }
}

// A rich world has more than 127 of something, and kinds above that.
TEST_F(MapEntryTest, ManyOfEachKind) {
    // Read as a signed byte, 200 would turn into -56, and a loop over that many would end at once.
    // So both the counts and the kinds here must be read as unsigned.
    constexpr int tileFlags = -82, kind = 200, count = 200;
    practice::Player &hero = Enter(village, {300, 200});
    practice::Payload tiles;
    tiles.Byte(1).Byte(1).Int(TileMap::Ground).Byte(count);
    for (int tile = 0; tile < count; ++tile) tiles.Byte(tile);
    Receive(tileFlags, tiles.GetBytes());
    ASSERT_EQ(TileMap::flagTables.Size(), 1);
    EXPECT_EQ(TileMap::flagTables[0][0].tiles.Size(), count);

    practice::Payload description;
    description.Byte(village).Byte(0).Byte(1).Byte(0).Byte(0).Text("Chợ").Byte(1).Short(300).Short(200).Byte(
        0);
    description.Byte(1).Raw(Bytes(5)).Byte(kind).Byte(1).Long(100).Byte(0).Long(100).Short(400).Short(400);
    description.Byte(5).Byte(0).Byte(0).Byte(0);
    description.Byte(1).Byte(1).Short(500).Short(400).Byte(kind).Short(0);
    description.Byte(count);
    // The ids differ, from 0 to 199, so that no item can take the place of another and the size
    // counts each of them.
    for (int id = 0; id < count; ++id) description.Short(id).Short(22).Short(600).Short(400).Int(-1);
    description.Short(0).Short(0).Byte(0).Byte(0).Byte(0);
    Receive(map, description.GetBytes());
    ASSERT_EQ(World::monsters.Size(), 1);
    EXPECT_EQ(World::monsters.FirstElement()->templateId, kind);
    ASSERT_EQ(World::npcs.Size(), 1);
    EXPECT_EQ(World::npcs.FirstElement()->templateId, kind);
    EXPECT_EQ(World::mapItems.Size(), count);

    // The practice server now sends a real description, and none of the items from the map before
    // may outlive the change.
    practice::EnterPlace(world, hero, meadow, 0);
    Step(60);
    EXPECT_TRUE(World::mapItems.IsEmpty());
}

// What tiles do may be told last, while the ground is on its way.
TEST_F(MapEntryTest, HearsWhatTilesDoBeforeTheGroundComes) {
    constexpr int unknown = 200, tileFlags = -82, tiles = -28, columns = 40, rows = 20, tile = 1, flag = 64,
                  sets = 50;
    Bytes description = Describe(Enter(village, {300, 200}), meadow);
    // The first byte is the place's number, as ManyOfEachKind writes it. With 200 the client has
    // no ground of its own for it and must wait for the server's.
    description[0] = unknown;
    Receive(map, description);
    practice::Payload told;
    told.Byte(sets);
    // Fifty sets say the same of tile 1, so it makes no difference which of them the place uses.
    for (int set = 0; set < sets; ++set) told.Byte(1).Int(flag).Byte(1).Byte(tile);
    Receive(tileFlags, told.GetBytes());
    Receive(
        tiles,
        practice::Payload().Byte(10).Byte(columns).Byte(rows).Raw(Bytes(columns * rows, tile)).GetBytes());
    // The ground consists of tile 1 throughout. Its first tile must carry the flag although the
    // flags were told before there was a tile to put them on.
    EXPECT_EQ(TileMap::tileFlags[0], flag);
}

// Whether the server is silent, or talks on and on.
TEST_F(MapEntryTest, LeadsBackToTheLoginWhenItsGroundNeverComes) {
    constexpr int unknown = 200, thing = 68, megabytes = 5;
    Bytes description = Describe(Enter(village, {300, 200}), meadow);
    description[0] = unknown;
    // Each round ends back at the ready client, from where the next one starts.
    for (const bool talksOn : {false, true}) {
        Receive(map, description);
        AwaitRequest("wants map");
        EXPECT_TRUE(WaitScreen::IsShown());
        // Five messages of a million bytes each must end the wait within the next step. In the
        // silent round the notice isn't up yet at the check below.
        for (int i = 0; talksOn && i < megabytes; ++i) Receive(thing, Bytes(1'000'000));
        if (talksOn) Step();
        EXPECT_EQ(Shows("Máy chủ tắt"), talksOn);
        Tap("OK");  // the server is gone, it says
        Tap("Chơi TK: mai");
        AwaitRequest("is ready");
    }
}

// Two maps in a row whose ground only the server has: it answers for both, and speaks of the second already.
// Its word to the player waits for no ground: it may be the last one. A pet that came for the first map isn't
// taken for a monster that died there.
TEST_F(MapEntryTest, WaitsForItsOwnGround) {
    constexpr int error = -26, pets = -95, dies = -12, tiles = -28, rows = 20;
    // Ground of 20 rows filled with tile 0. The number of columns tells the two answers apart: 40
    // for the first map, 90 for the second.
    const auto ground = [](int columns) {
        return practice::Payload().Byte(10).Byte(columns).Byte(rows).Raw(Bytes(columns * rows)).GetBytes();
    };
    const Bytes firstDies = practice::Payload().Byte(0).Long(50).Flag(false).Byte(0).GetBytes();
    Bytes description = Describe(Enter(village, {300, 200}), meadow);
    const Player &player = *Player::Me();
    description[0] = 200;
    Receive(map, description);
    Receive(pets, practice::Payload().Byte(0).Int(player.charId).Short(1).Long(50).GetBytes());
    Receive(dies, firstDies);
    // A second description arrives while the first still waits, so the ground that comes next
    // belongs to a map already left.
    description[0] = 201;
    Receive(map, description);
    // The same bytes again, but now about the second map's first monster; this is the death that
    // must be seen once the ground is there.
    Receive(dies, firstDies);
    Receive(error, practice::Payload().Text("Máy chủ sắp bảo trì").GetBytes());
    Step();
    EXPECT_TRUE(Shows("Máy chủ sắp bảo trì"));
    // The answer for the first map. Taking it for the second would end the wait with a map 40
    // columns wide.
    Receive(tiles, ground(40));
    EXPECT_TRUE(WaitScreen::IsShown());
    Receive(tiles, ground(90));
    EXPECT_EQ(TileMap::width, 90);
    EXPECT_TRUE(World::monsters.FirstElement()->IsInactive());
    ASSERT_TRUE(player.petMonster);
    EXPECT_FALSE(player.petMonster->IsInactive());
}

TEST_F(MapEntryTest, ASilentGatewayHoldsNobodyForEver) {
    Enter(village, {300, 200});
    Step(30);
    delay = 60'000;
    const Ref<Player> player = Player::Me();
    player->AwaitGateway();
    Step(600);
    // The lock holds for 600 steps and must be gone after 1200, though no answer has come. Whoever
    // changes the time limit must keep it between the two, or change these numbers.
    EXPECT_TRUE(Player::controlsLocked);
    Step(600);
    EXPECT_FALSE(Player::controlsLocked);
    EXPECT_FALSE(Player::isEnteringGateway);

    constexpr int notice = -25;
    // The delay still holds, so here it must be the server's notice that frees the player, within
    // a step, and not the time limit.
    player->AwaitGateway();
    Step();
    Receive(notice, practice::Payload().Text("Bạn chưa đủ sức mạnh").GetBytes());
    Step();
    EXPECT_FALSE(Player::controlsLocked);
}

// Its outermost columns aren't shown, but the server may put somebody there.
TEST_F(MapEntryTest, NobodyIsStuckAtTheEndOfAMap) {
    practice::Player &hero = Enter(meadow, {300, 400});
    Step(60);
    const Ref<Player> player = Player::Me();
    // Moves the player on the server and tells the client, 30 pixels above where he stands. He
    // must first enter ServerMove and then leave it by himself; one who hangs at the edge would
    // never get through the second wait.
    const auto placeAt = [&](int x) {
        constexpr int isPlaced = 46;
        hero.at = {x, player->y - 30};
        hero.Tell(isPlaced, practice::Payload().Short(hero.at.x).Short(hero.at.y));
        Step(2);
        EXPECT_EQ(player->state, Character::ServerMove);
        StepUntil([&] { return player->state != Character::ServerMove; });
    };
    placeAt(TileMap::pixelWidth - 5);
    placeAt(5);
    hero.at.x = 5;
    practice::Die(hero);
    StepUntil([&] { return player->state == Character::Dead; });
}

TEST_F(MapEntryTest, NobodyWalksOutOfThePictureAboveTheClouds) {
    Enter(temple, {800, 384});
    Step(60);
    // The key is never released, so he keeps walking right for 120 steps and must stop before the
    // last column of tiles.
    MainCanvas::Instance()->KeyPressed(KeyCode::Right);
    Step(120);
    EXPECT_LT(Player::Me()->x, TileMap::pixelWidth - TileMap::tileSize);
}

TEST_F(MapEntryTest, TheSceneryComesBackWithTheEndOfTheIdleMode) {
    const Switch &idleMode = Switches::Of(Switches::LowGraphics);
    // Turned on before the map is entered and off again once he is there; the request for
    // decoration has to follow the second turn.
    idleMode.Turn();
    Enter(village, {300, 200});
    Step(30);
    idleMode.Turn();
    AwaitRequest("wants decoration");
}

TEST_F(MapEntryTest, TheSeaIsDeepInEveryStep) {
    constexpr int waterX = 400, waterY = 480;
    Enter(shore, land::FindPlace(shore)->GroundBelow({40, 0}));
    Step(100);
    // Eight steps in a row, since moving water could show the sand in just one of them. The bytes
    // are in the order red, green, blue, so water has more of the third than of the first.
    for (int step = 0; step < 8; ++step) {
        Step();
        const host::Pixels picture = Painted(1152, 660, PaintAll);
        const std::uint8_t *colour = picture.At(waterX, waterY);
        EXPECT_GT(colour[2], colour[0]) << "sand";
    }
}

}  // namespace
