#include "tests/support/PlayTest.h"

namespace {

using HuntPlay = PlayTest;

// Two kinds of monsters, and the place to come back to, chosen in the automation's menu. After the defeat
// nobody touches anything.
TEST_F(HuntPlay, IsBeatenComesBackAndGoesOn) {
    StartAnew(R"(
130 hold Right
shows Khu vực
1 let Right
60 key x
tap Luyện tập
60 key Left
70 key Left
80 key Enter
shows Map Goback
100 key x
tap Luyện tập
shows Nhím
60 key Right
70 key Enter
shows Tàn sát Nhím
100 key x
tap Luyện tập
shows Né siêu quái
60 key Enter
shows Bạn nhận được
1 picture hunt.png
2 key r
shows chat
10 text kiệt sức
20 key Enter
shows Thầy Lâm Phong
60 picture beaten.png
shows Ốc hoa
shows Bạn nhận được
1 picture back.png
2 quit
)");
    Finish();
}

}  // namespace
