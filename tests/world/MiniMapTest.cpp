/*
 * Covers the way of a mini map picture: received, written to the folder with its hash, and later
 * shown from there when the server says to use the kept one. SendPicture and SendUseKept play the
 * server's two answers, and Return forgets what is in memory so that the file must do. What the
 * client asks for is read from the list of sent messages. The last test reads markers, which come
 * by the same command.
 */
#include "host/Files.h"
#include "host/Texture.h"
#include "host/Threads.h"
#include "tests/support/PictureTest.h"
#include "world/MiniMap.h"
#include "world/TileMap.h"

namespace {

struct MiniMapTest : PictureTest {
    MiniMapTest() { TileMap::mapId = 12; }

    static void SendPicture(int mapId, const Bytes &png) {
        MessageWriter message;
        message.WriteByte(1);
        message.WriteShort(mapId);
        message.WriteUtf("abc");
        for (int origin : {30, 40}) message.WriteShort(origin);
        WriteBlock(message, png);
        Receive(-48, message);
        // The work goes on in the background; without waiting for it, the checks would race with
        // the files and the texture.
        host::Background::JoinAll();
    }
    static void SendUseKept() {
        MessageWriter message;
        message.WriteByte(2);
        message.WriteShort(12);
        Receive(-48, message);
        host::Background::JoinAll();
    }
    // Leaves the map and comes back.
    static void Return() {
        MiniMap::ResetForMap();
        // The origin is wiped as well, so that a later 30 and 40 can't be left over from memory.
        MiniMap::originX = MiniMap::originY = 0;
    }

    const std::filesystem::path folder = dataFolder / "minimap";
    const std::string requestWithoutHash = "-48: 00 00";
};

TEST_F(MiniMapTest, AsksForThePictureWhenItsHashCannotBeRead) {
    ExpectError("minimap: ");
    host::Files::Replace(folder / "12.png", {});
    // A folder in the place of the hash file exists but can't be read as a file.
    std::filesystem::create_directory(folder / "12.hash");
    MiniMap::Request();
    EXPECT_EQ(sent.Take(), requestWithoutHash);
}

TEST_F(MiniMapTest, ShowsThePictureAgainFromItsFile) {
    // The player is on map 12, so a picture for 13 comes too late: it is neither shown nor kept.
    SendPicture(13, Png(1));
    EXPECT_FALSE(MiniMap::texture);
    EXPECT_EQ(MiniMap::ReadCachedHash(13), "");

    SendPicture(12, Png(1));
    Return();
    EXPECT_EQ(MiniMap::ReadCachedHash(12), "abc");
    SendUseKept();
    ASSERT_TRUE(MiniMap::texture);
    EXPECT_EQ(std::pair(MiniMap::originX, MiniMap::originY), std::pair(30, 40));
    EXPECT_EQ(sent.Take(), "");
}

TEST_F(MiniMapTest, AsksOnceForWhatItCannotShow) {
    const struct {
        const char *name;
        std::function<void()> spoil;
    } cases[] = {
        {"no file", [&] { std::filesystem::remove(folder / "12.png"); }},
        {"damaged file",
         [&] {
             host::Files::Replace(folder / "12.png", {1, 2, 3});
         }},
    };
    for (const auto &[name, spoil] : cases) {
        SendPicture(12, Png(1));
        Return();
        spoil();
        SendUseKept();
        EXPECT_EQ(sent.Take(), requestWithoutHash) << name;
        // The client has asked once already. Neither a second word to use the kept picture nor a
        // damaged answer may make it ask again, or the two sides could go on for ever.
        SendUseKept();
        SendPicture(12, {1, 2, 3});
        EXPECT_EQ(sent.Take(), "") << name;
        EXPECT_TRUE(std::filesystem::is_empty(folder)) << name;
    }
}

TEST_F(MiniMapTest, ReadsMarkersBeyondItsLimit) {
    MessageWriter message;
    message.WriteByte(0);
    for (int size : {2400, 480}) message.WriteShort(size);
    const auto write = [&](int count, int flagged) {
        message.WriteByte(count);
        for (int i = 0; i < count; ++i) {
            message.WriteShort(i);
            // As a signed short this would be 40,000 - 65,536 = -25,536, so places must be read as
            // unsigned.
            message.WriteShort(40'000);
            message.WriteByte(i == flagged);
        }
    };
    write(250, 0);  // the first is the player
    write(2, 1);
    Receive(-48, message);
    // Of 250 the first is the player and 199 more are kept. The other 50 must still be read
    // through, or the monsters' count would be taken from the middle of a marker.
    EXPECT_EQ(MiniMap::playerMarkers.Size(), 199);
    ASSERT_EQ(MiniMap::monsterMarkers.Size(), 2);
    EXPECT_TRUE(MiniMap::monsterMarkers[1].isBoss);
    EXPECT_EQ(MiniMap::monsterMarkers[1].y, 40'000);
}

}  // namespace
