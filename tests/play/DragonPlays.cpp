/*
 * Plays the calling of dragons by words in the chat. Three of them run through the same script,
 * from the call to the wish and the leaving; another one has to be there still after the player
 * has changed maps and come back.
 */
#include "tests/support/PlayTest.h"

namespace {

using DragonPlay = PlayTest;

struct Call {
    const char *name, *words;
};
void PrintTo(const Call &call, std::ostream *out) {
    *out << call.name;
}
class WishPlay : public PlayTest, public testing::WithParamInterface<Call> {};

TEST_P(WishPlay, IsGrantedBeforeTheDragonLeaves) {
    StartAnew("70 say " + std::string(GetParam().words) + R"(
shows ước
380 picture dragon.png
381 press 200 200
383 release 200 200
tap vàng
shows Điều ước của bạn
110 picture leaves.png
300 quit
)");
    Finish();
}

// Tests are named by `name`, since GoogleTest takes no spaces in names and the words have some.
INSTANTIATE_TEST_SUITE_P(Dragon, WishPlay,
                         testing::Values(Call{"Earth", "gọi rồng"}, Call{"Jade", "gọi rồng ngọc"},
                                         Call{"Splendour", "gọi rồng lửa"}),
                         [](const auto &test) { return std::string(test.param.name); });

// The one of ice stays over the village while the player takes a walk.
TEST_F(DragonPlay, WaitsForWhoComesBack) {
    StartAnew(R"(
70 say /rongbang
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
