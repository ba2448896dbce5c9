#include "tests/support/WorldTest.h"

namespace {

constexpr int fire = -5;

TEST_F(WorldTest, HearsWhatThePlayerAnswers) {
    world.Say("menu");
    Tap("Hái đào");
    AwaitRequest("chooses entry 2");

    world.Say("hỏi");
    Await("chú mèo");
    Tap(285, 280);  // the field
    Type("Miu");
    Tap("Đồng ý");
    AwaitRequest("answers question 1 with \"Miu\"");
}

// The first key closes it; the second is for the login below, which makes the world answer.
TEST_F(WorldTest, TalksUntilThePlayerHasRead) {
    world.Say("cuộn");
    Await("Chào mừng bạn đến với thế giới luyện tập");
    PressKey(fire);
    Step();
    EXPECT_FALSE(Shows("Chào mừng bạn"));
}

}  // namespace
