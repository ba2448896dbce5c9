#include "tests/support/PlayTest.h"

namespace {

using GiftPlay = PlayTest;

// Twelve things at once, and two of them below the others.
TEST_F(GiftPlay, OpensCardByCard) {
    StartAnew(R"(
60 say mở quà
until <<<Read cmd= 76
40 picture shakes.png
56 picture bursts.png
shows Kéo xuống
20 picture turns.png
shows x1500
60 picture open.png
61 press 576 420
65 move 576 380
69 move 576 330
73 move 576 280
75 release 576 280
130 picture scrolled.png
131 press 520 420
133 release 520 420
shows Mô tả
20 picture thing.png
21 quit
)");
    Finish();
}

}  // namespace
