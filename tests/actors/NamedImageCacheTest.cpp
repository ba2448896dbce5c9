/*
 * Checks when pictures looked up by name are requested from the server, and that they outlast
 * being dropped from memory. Tests play the server by feeding in answers, and count the requests
 * that the look-ups cause.
 */
#include "actors/NamedImageCache.h"
#include "core/GameTime.h"
#include "gfx/FrameStrip.h"
#include "tests/support/PictureTest.h"

namespace {

struct NamedImageCacheTest : PictureTest {
    static void Answer(int frameCount, const Bytes &png) {
        MessageWriter answer;
        answer.WriteUtf("aura");
        answer.WriteByte(frameCount);
        WriteBlock(answer, png);
        Receive(66, answer);
    }

    // How often the server was asked.
    int LookUp(int times) {
        while (times-- > 0) NamedImageCache::GetImageByName("aura");
        const std::string requests = sent.Take();
        // Each request is written as its command, a colon and its bytes, so counting colons counts
        // requests.
        return static_cast<int>(std::ranges::count(requests, ':'));
    }

    // An hour passes in which nobody looks.
    static void Forget() {
        GameTime::now += 3'600'000;
        NamedImageCache::RemoveStale(10);
    }
};

TEST_F(NamedImageCacheTest, AsksAgainAtItsOwnPace) {
    EXPECT_EQ(LookUp(1), 1);
    // Look-ups 1 and 201 ask, and the 199 between them stay silent. An empty answer does not stop
    // the asking.
    EXPECT_EQ(LookUp(199), 0);
    EXPECT_EQ(LookUp(1), 1);
    Answer(1, {});  // the server has none
    EXPECT_EQ(LookUp(199), 0);
    EXPECT_EQ(LookUp(1), 1);
}

TEST_F(NamedImageCacheTest, KeepsFramesFromRunToRun) {
    constexpr int rows[] = {0xFF0000, 0x00FF00, 0x0000FF, 0xFFFFFF};
    Answer(4, Png(0));
    // The unasked answer was ignored, so this look-up still has to ask.
    EXPECT_EQ(LookUp(1), 1) << "nobody had asked";
    Answer(4, Png(8, 16, [&](int, int y) { return rows[y / 4]; }));
    for (const char *run : {"this", "the next"}) {
        const auto strip = NamedImageCache::GetImageByName("aura");
        ASSERT_TRUE(strip) << run;
        // Four rows of 4 pixels make frames 0 to 3. Numbers outside that range, here 4 and -1,
        // show the last frame.
        for (auto [frame, colour] : {std::pair{0, rows[0]}, {2, rows[2]}, {4, rows[3]}, {-1, rows[3]}}) {
            const int drawn = Corner([&](auto &g) { strip->DrawFrame(frame, 0, 0, 0, 0, g); });
            EXPECT_EQ(drawn, colour) << run << " " << frame;
        }
        Forget();
    }
    EXPECT_EQ(LookUp(1), 0);
}

}  // namespace
