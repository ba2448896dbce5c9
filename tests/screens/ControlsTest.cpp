#include "actors/Character.h"
#include "actors/Monster.h"
#include "tests/support/WorldTest.h"

namespace {

constexpr int meadow = 1, bones = 4, fire = -5;

struct Prey {
    const char *name;
    int place, column;
};

class OnePress : public WorldTest, public testing::WithParamInterface<Prey> {};

// The walk there doesn't end when the key is let go.
TEST_P(OnePress, WalksToAMonsterAndStrikes) {
    const auto [name, place, column] = GetParam();
    Enter(place, {column * 24, 400});
    while (!Character::MyCharacter()->focusMonster) Step();
    PressKey(fire);
    AwaitRequest("attacks monsters");
}

INSTANTIATE_TEST_SUITE_P(, OnePress, testing::Values(Prey{"Hedgehog", meadow, 12}, Prey{"Giant", bones, 25}),
                         [](const auto &prey) { return prey.param.name; });

}  // namespace
