/*
 * Draws six actors in both directions and in 32 frames, and checks that each picture is one
 * connected shape with no loose parts. Joined floods from the topmost solid pixel of a column, and
 * the test compares the pixels it reached with all solid pixels there are.
 */
#include <gtest/gtest.h>
#include <vector>

#include "practice/art/people/Actor.h"

namespace {

// How many pixels hang together with the topmost one of a column, and how many there are.
std::pair<int, int> Joined(const art::Picture &picture, int x) {
    constexpr int solid = 128;
    // In an empty column y ends at Height(), so the flood starts outside the picture and joins
    // nothing.
    int y = 0;
    while (y < picture.Height() && picture.At(x, y).a < solid) ++y;
    std::vector<bool> seen(static_cast<std::size_t>(picture.Width()) * picture.Height());
    std::vector<std::pair<int, int>> open{{x, y}};
    int joined = 0, all = 0;
    while (!open.empty()) {
        const auto [column, row] = open.back();
        open.pop_back();
        if (!picture.Contains(column, row) || picture.At(column, row).a < solid) continue;
        const std::size_t index = static_cast<std::size_t>(row) * picture.Width() + column;
        // A pixel can be put on the stack by several neighbours but must be counted once.
        if (seen[index]) continue;
        seen[index] = true;
        ++joined;
        // Only sides count: parts that touch at a corner aren't joined.
        for (auto [right, down] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
            open.emplace_back(column + right, row + down);
    }
    for (int row = 0; row < picture.Height(); ++row)
        for (int column = 0; column < picture.Width(); ++column) all += picture.At(column, row).a >= solid;
    return {joined, all};
}

TEST(PeopleArtTest, JoinsPeopleInEveryPose) {
    constexpr int size = 90, feetX = 45, feetY = 70, scale = 4, ghost = 25;
    const art::Actor people[] = {{64, 2, 1},   {9, 13, 12},  {6, 8, 7},
                                 {30, 18, 19}, {31, 22, 23}, {65, 66, 67}};
    for (const art::Actor &actor : people) {
        for (int direction : {1, -1}) {
            for (int frame = 0; frame < 33; ++frame) {
                if (frame == ghost) continue;  // only hints at somebody
                art::Picture picture(size * scale, size * scale);
                actor.Draw(picture, feetX, feetY, direction, frame);
                // Draw takes the feet unscaled, Joined a column in pixels: 45 * 4 = 180.
                const auto [joined, all] = Joined(picture, feetX * scale);
                EXPECT_EQ(joined, all)
                    << "head " << actor.head << ", frame " << frame << ", direction " << direction;
            }
        }
    }
}

}  // namespace
