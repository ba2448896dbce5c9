/*
 * Checks how small icons are found: on a sheet, in the record store or by asking the server.
 * Announcing the icons begins a run and tells the cache how many there are and which versions are
 * current. Drawing an icon is what triggers a request, so the tests draw, read one corner pixel
 * and then look at what was sent. Black in that corner means that nothing was drawn.
 */
#include "actors/SmallImageCache.h"
#include "core/GameTime.h"
#include "core/RecordStore.h"
#include "host/Resources.h"
#include "tests/support/PictureTest.h"
#include "ui/ClientOptions.h"

namespace {

constexpr int icons = 300, black = 0;
constexpr int red = 0xFF0000, green = 0x00FF00, blue = 0x0000FF;

struct SmallImageCacheTest : PictureTest {
    // The server's first words in every run.
    static void Announce(const Bytes &icon) {
        MessageWriter checks;
        checks.WriteShort(icons);
        // Each icon's check value is its size modulo 127, so a 130-byte icon gives 3. A kept icon
        // whose size gives another value counts as outdated.
        for (int id = 0; id < icons; ++id) checks.WriteByte(static_cast<int>(icon.size() % 127));
        Receive(-77, checks);
    }
    static void Answer(int id, const Bytes &png) {
        MessageWriter answer;
        answer.WriteInt(id);
        WriteBlock(answer, png);
        Receive(-67, answer);
    }
    static int Drawn(int id) {
        return Corner([id](auto &g) { SmallImageCache::DrawSmallImage(g, id, 0, 0, 0, 0); });
    }
    static int DrawnFrame(int id, int frame) {
        return Corner([=](auto &g) { SmallImageCache::DrawSmallImageFrame(g, id, frame, 0, 0, 4, 2, 0, 0); });
    }
};

TEST_F(SmallImageCacheTest, AsksOnceAndKeepsWhatCame) {
    ExpectError("CREAT IMAGE FROM ARRAY FAIL");
    const Bytes png = Png(red);
    const std::string request = "-67: 00 00 00 07";
    Announce(png);
    EXPECT_EQ(Drawn(7), black);
    // The second draw comes while the first request is still open, and must not send another.
    EXPECT_EQ(Drawn(7), black);
    EXPECT_EQ(sent.Take(), request);
    Answer(7, png);
    EXPECT_EQ(Drawn(7), red);

    // The damaged copy keeps its length, so it passes the size check and fails only when it is
    // decoded. The other copy is one byte longer, so its check value no longer matches.
    Bytes damaged = png, other = png;
    damaged[1] = 0;
    other.push_back(0);
    const struct {
        const char *name;
        Bytes record;
        int shown;
        std::string sent;
    } laterRuns[] = {
        {"kept", png, red, ""},
        {"damaged", damaged, black, request},
        {"of another version", other, black, request},
    };
    for (const auto &run : laterRuns) {
        // The first run uses the record left by the answer above; the other two replace it.
        if (run.shown == black) RecordStore::SaveData("2Small7", run.record);
        Announce(png);
        EXPECT_EQ(Drawn(7), run.shown) << run.name;
        EXPECT_EQ(sent.Take(), run.sent) << run.name;
        if (run.shown == black) Answer(7, png);
        // Whatever the record held before, the good picture is stored again at the end of each
        // run.
        EXPECT_EQ(RecordStore::LoadData("2Small7"), png) << run.name;
    }
}

TEST_F(SmallImageCacheTest, TakesOnlyWhatTheServerHas) {
    ExpectError("CREAT IMAGE FROM ARRAY FAIL");
    Announce(Png(red));
    // Ids run from 0 to 299, so these lie just below, just above and far beyond the range. Neither
    // drawing nor an answer may have any effect.
    for (int id : {-1, icons, 1 << 30}) {
        EXPECT_EQ(Drawn(id), black);
        Answer(id, Png(red));
    }
    EXPECT_EQ(sent.Take(), "");

    Answer(8, Png(red));
    EXPECT_FALSE(RecordStore::LoadData("2Small8")) << "nobody had asked";
    EXPECT_EQ(Drawn(8), black);

    // This request is still open when the icons are announced again, and its answer must still be
    // accepted.
    Drawn(3);
    Announce(Png(red));
    Answer(3, Png(red));
    // Empties the list, so that the check at the end sees only what the following draws send.
    sent.Take();
    EXPECT_EQ(Drawn(3), red) << "the answer came after the icons were counted anew";
    Answer(8, {1, 2, 3});
    EXPECT_EQ(Drawn(8), black);
    EXPECT_EQ(sent.Take(), "") << "an answer that is no picture is an answer";
}

TEST_F(SmallImageCacheTest, FindsIconsOnTheSheets) {
    ExpectError("missing: ");
    ExpectError("damaged: ");
    host::Resources::SetFolder("/nowhere");  // so that only the sheet below is there
    // From (6, 4) on, in logical pixels, lie frames of 4 x 2.
    const auto colour = [](int x, int y) { return x < 12 || y < 8 ? blue : y < 12 ? red : green; };
    // The sheet has two pixels for each logical one, so logical (6, 4) is pixel (12, 8). Pixel
    // rows 8 to 11 are therefore frame 0, in red, and the green below begins with frame 1.
    RecordStore::SaveData("x2Big1.png", Png(40, 40, colour));
    MessageWriter table;
    // An entry's position is the icon's id, and its numbers are sheet, x, y, width and height.
    // Only the first entry fits a sheet that exists.
    const int places[][5] = {{1, 6, 4, 4, 2}, {0, 0, 0, 4, 4}, {1, 0, 0, 256, 4}, {7, 0, 0, 4, 4}};
    table.WriteShort(std::size(places));
    for (auto [sheet, x, y, width, height] : places) {
        table.WriteByte(sheet);
        for (int value : {x, y, width, height}) table.WriteShort(value);
    }
    RecordStore::SaveData("QX_image", table.ToByteArray());
    Announce(Png(red));
    SmallImageCache::LoadBigSheets();
    SmallImageCache::ReloadTable();

    EXPECT_EQ(Drawn(0), red);
    EXPECT_EQ(DrawnFrame(0, 0), red);
    EXPECT_EQ(DrawnFrame(0, 1), green);
    // An icon found on a sheet needs no request.
    EXPECT_EQ(sent.Take(), "");
    for (int id : {1, 2, 3, 4}) Drawn(id);  // no such sheet, too wide, no such sheet, not in the table
    EXPECT_EQ(sent.Take(), "-67: 00 00 00 01\n-67: 00 00 00 02\n-67: 00 00 00 03\n-67: 00 00 00 04");
}

TEST_F(SmallImageCacheTest, LetsGoOfManyIconsWithLowGraphics) {
    Announce(Png(red));
    // Prunes at the given step and then draws icon 0: a request means that it was gone. The draw
    // is itself a use of the icon, which matters to the next call.
    const auto isForgotten = [&](int step) {
        GameTime::stepCount = step;
        SmallImageCache::PruneCache();
        sent.Take();
        Drawn(0);
        return !sent.Take().empty();
    };
    ClientOptions::lowGraphicsAtStart = true;
    const auto bring = [](int id) {
        Drawn(id);
        Answer(id, Png(red));
    };
    for (int id = 0; id < 200; ++id) bring(id);
    EXPECT_FALSE(isForgotten(1000));
    bring(200);
    // Without its record, icon 0 can come only from memory or from the server; otherwise it could
    // be read back without a request.
    RecordStore::Delete("2Small0");
    EXPECT_FALSE(isForgotten(1001));
    // Icon 0 was last drawn at step 1001, 999 steps ago. The check before came only one step after
    // a draw, so the icon was still kept.
    EXPECT_TRUE(isForgotten(2000));
}

}  // namespace
