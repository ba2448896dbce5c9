#include "tests/support/PlayTest.h"

namespace {

using LoginPlay = PlayTest;

// By name and password, and in the next run with one tap.
TEST_F(LoginPlay, LeadsIntoTheWorldAndBackThere) {
    ChooseServer();
    Start(R"(
tap Đổi tài khoản
tap Tài khoản
5 text bao.ngoc@thu.vn
tap Mật khẩu
5 text bimat123
tap OK
tap Chơi TK
shows Bắt đầu
5 text Bảo Ngọc
tap Bắt đầu
shows Thầy Lâm Phong
30 picture village.png
31 quit
)");
    Finish();
    Start(R"(
tap Chơi TK
shows Thầy Lâm Phong
30 picture again.png
31 quit
)");
    Finish();
}

}  // namespace
