#include "tests/support/PlayTest.h"

namespace {

using MenuPlay = PlayTest;

// A switch by menu and key, another by a word; then the shirt comes back with its set.
TEST_F(MenuPlay, TurnsSwitchesAndChangesTheSet) {
    StartAnew(R"(
60 key x
tap Luyện tập
60 picture menu.png
tap Tự đánh
shows Tự đánh [Bật]
30 key u
shows Tự đánh [Tắt]
30 key r
shows Đóng
10 text ukhu
40 key Enter
shows Tự động cập nhật khu: Bật
40 press 34 133
42 release 34 133
tap Hành
60 press 50 222
62 release 50 222
tap Phím tắt 1
shows Đã gán
60 press 50 222
62 release 50 222
tap Lấy ra
100 key 1
shows Đang mặc set
60 picture set.png
61 quit
)");
    Finish();
}

}  // namespace
