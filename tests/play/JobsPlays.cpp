/*
 * Plays the jobs that the client goes on with by itself once they are set up: upgrading, raising a
 * stat, buying in numbers, using a charm again, logging in again. Words said in the chat prepare
 * the player, then the script sets up the job and waits for the text or message that proves it
 * went on.
 */
#include "tests/support/PlayTest.h"

namespace {

using namespace std::chrono_literals;
using JobsPlay = PlayTest;

TEST_F(JobsPlay, UpgradesUntilTheGemsAreGone) {
    StartAnew(R"(
110 say đồ nghề
190 say thợ đá
shows Chọn một trang bị
60 press 816 540
62 release 816 540
tap Sử dụng
40 press 240 235
42 release 240 235
shows một sao
tap một sao
shows Tự nâng cấp
shows hết ngọc
30 picture ended.png
60 quit
)");
    Finish();
}

TEST_F(JobsPlay, RaisesAStatAndBuysTwenty) {
    StartAnew(R"(
110 say đồ nghề
190 say tập luyện
270 say tập luyện
350 press 34 133
352 release 34 133
tap Kỹ
tap HP gốc
tap mức
shows Tăng đến mức
10 text 300
30 key Enter
shows Tự động tăng HP
shows Đã đạt
20 picture raised.png
60 press 1120 400
62 release 1120 400
140 key Enter
tap Đồ ăn
61 press 200 240
63 release 200 240
tap 20 lần
shows Đã mua xong 20
30 picture bought.png
60 quit
)");
    Finish();
}

TEST_F(JobsPlay, UsesACharmAgainWhenItEnds) {
    // The message is awaited twice: the first is the use after switching on, the second the
    // repeat.
    StartAnew(R"(
110 say đồ nghề
220 key z
tap Bánh tét
tap AUTO: TẮT
shows AUTO: BẬT
1 picture chosen.png
2 key z
until SEND MSG: -43
until SEND MSG: -43
60 picture again.png
61 quit
)");
    Finish();
}

TEST_F(JobsPlay, LogsInAgainAfterALostConnection) {
    // The server closes after 30 seconds, so the switch has to be set before that.
    StartAnew(R"(
110 press 34 133
112 release 34 133
tap Chức
tap MOD
tap động
tap Đăng Nhập
shows Tự đăng nhập lại
30 picture waits.png
shows Thầy Lâm Phong
70 quit
)",
              {.closesAfter = 30s});
    Finish();
}

}  // namespace
