/*
 * Puts the shelf allocator through 20000 random rounds and keeps a map of used cells beside it.
 * Each spot taken must be free in that map and each spot returned must be used. In the end all are
 * returned, and one picture of the full size must fit again.
 */
#include <gtest/gtest.h>
#include <random>

#include "host/Atlas.h"

namespace host {

namespace {

// Maps come and go all day: pictures of all sizes, dropped in no order.
TEST(AtlasTest, SharesRoomWithoutOverlapAndTakesAllOfItBack) {
    constexpr int side = 256;
    struct Picture {
        Shelves::Spot spot;
        int width, height;
    };
    Shelves shelves(side, side);
    std::vector<Picture> pictures;
    std::vector<char> used(side * side);
    // A fixed seed gives the same sequence in each run, so a failure can be repeated.
    std::mt19937 random(1);
    auto mark = [&](const Picture &picture, char before) {
        for (int y = picture.spot.y; y < picture.spot.y + picture.height; ++y) {
            for (int x = picture.spot.x; x < picture.spot.x + picture.width; ++x) {
                // ASSERT leaves only this lambda, which is why the round asks for HasFatalFailure
                // afterwards.
                ASSERT_EQ(used.at(y * side + x), before);
                used[y * side + x] = !before;
            }
        }
    };
    std::size_t most = 0;
    for (int round = 0; round < 20000; ++round) {
        const int width = 1 + random() % 40, height = 1 + random() % 40;
        if (const auto spot = shelves.Take(width, height)) {
            pictures.push_back({*spot, width, height});
            mark(pictures.back(), 0);
        } else {
            for (int i = 0; i < 20; ++i) {
                // Swapping a random picture to the end lets pop_back remove it without moving the
                // others.
                std::swap(pictures[random() % pictures.size()], pictures.back());
                mark(pictures.back(), 1);
                shelves.Return(pictures.back().spot, pictures.back().width);
                pictures.pop_back();
            }
        }
        if (HasFatalFailure()) return;
        most = std::max(most, pictures.size());
    }
    // Sides average 20.5, so a picture takes about 420 of the 65536 pixels.
    EXPECT_GT(most, 90u) << "of 156 that would fill it";
    for (const Picture &picture : pictures) shelves.Return(picture.spot, picture.width);
    EXPECT_TRUE(shelves.IsEmpty());
    EXPECT_TRUE(shelves.Take(side, side));
}

}  // namespace

}  // namespace host
