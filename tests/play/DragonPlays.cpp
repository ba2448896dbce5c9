#include <fmt/format.h>

#include "tests/support/PlayTest.h"

namespace {

using DragonPlay = PlayTest;

// Says a line in the chat.
std::string Say(int step, const std::string &words) {
    return fmt::format("{} press 1122 40\n{} release 1122 40\n{} text {}\n{} key Enter\n", step, step + 2,
                       step + 40, words, step + 50);
}

// Three grant a wish and fly off. The one of ice stays over the village while the player takes a walk.
TEST_F(DragonPlay, CallsEachOfTheFour) {
    constexpr int gone = 300;
    std::string play;
    int start = 70;
    for (const auto &[name, call] :
         {std::pair{"earth", "gọi rồng"}, {"jade", "gọi rồng ngọc"}, {"splendour", "gọi rồng lửa"}}) {
        play += Say(start, call) + fmt::format(R"(
shows ước
380 picture {0}.png
381 press 200 200
383 release 200 200
tap vàng
shows Điều ước của bạn
110 picture {0}-leaves.png
)",
                                               name);
        start = gone;
    }
    StartAnew(play + Say(gone, "/rongbang") + R"(
370 hold Right
shows Khu vực
1 let Right
60 picture away.png
400 hold Left
shows Khu vực
150 let Left
380 picture ice.png
381 quit
)");
    Finish();
}

}  // namespace
