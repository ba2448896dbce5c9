#include <fmt/format.h>

#include "host/Files.h"
#include "tests/support/Places.h"
#include "tests/support/PlayTest.h"

namespace {

using WorldPlay = PlayTest;

// From the menu to the meadow, as a new player with one tap, back to another zone, and there again later.
TEST_F(WorldPlay, LeadsToTheMeadowAndBack) {
    ChooseServer();
    StartServer();
    Start(R"(
tap Chơi mới
shows Bắt đầu
10 text Bé Na
20 picture create.png
tap Bắt đầu
shows Thầy Lâm Phong
60 picture village.png
130 hold Right
shows Khu vực
1 let Right
60 picture meadow.png
61 key Up
70 picture jump.png
71 hold Up
100 picture flight.png
101 let Up
400 hold Left
shows Khu vực
1 let Left
60 press 34 133
62 release 34 133
tap Chức
tap Đổi khu vực
shows Chọn khu vực
60 press 200 300
62 release 200 300
shows Khu vực
60 picture zone.png
61 quit
)");
    Finish();

    Start(R"(
tap Chơi tiếp
shows Khu vực
60 picture again.png
61 quit
)");
    Finish();
}

// Shopping, a look at the map, a word to the others, the notices. The window is the large one.
TEST_F(WorldPlay, SpendsADayInTheVillage) {
    StartAnew(R"(
60 key Enter
shows Đóng
40 key Enter
80 press 1120 400
82 release 1120 400
160 key Enter
tap Đồ ăn
100 press 200 240
102 release 200 240
tap Mua bằng
shows Bạn vừa mua
40 press 820 540
42 release 820 540
tap Bán
tap Có
shows 1,96k
20 picture sold.png
40 press 458 20
42 release 458 20

90 press 90 133
92 release 90 133
tap Tìm NPC
60 press 555 200
62 release 555 200
90 picture map.png
100 press 1100 55
102 release 1100 55

190 press 1122 40
192 release 1122 40
shows Đóng
10 text thông báo
40 key Enter

60 press 34 133
62 release 34 133
tap Chức
tap Thông báo
60 picture notices.png
tap Hội làng
shows Tối rằm này
20 quit
)");
    Finish();
}

// Three beans for whatever Minh Anh gives, and the prize game that plays by itself.
TEST_F(WorldPlay, TradesAndWinsPrizes) {
    StartAnew(R"(
70 say mời giao dịch
shows giao dịch
tap Có
60 press 40 540
62 release 40 540
tap Sử dụng
shows Nhập
20 text 3
40 key Enter
80 press 290 130
82 release 290 130
tap Khóa
60 press 430 365
62 release 430 365
100 picture trade.png
tap Có
130 say mưa quà
250 press 583 609
252 release 583 609
shows 1,
60 picture prizes.png
61 quit
)");
    Finish();
}

// Talk, walk, fight, fetch and report, from the very first start on: what ./run plays where there is no
// screen.
TEST_F(WorldPlay, HelpsMrsMay) {
    const auto steps = host::Files::Read(places::tests.parent_path() / "practice/first-steps.play");
    Start(std::string(steps->begin(), steps->end()));
    Finish();
}

// With a capsule from the shop, and back with the station's ship.
TEST_F(WorldPlay, FliesToTheSecondPlanetAndBack) {
    ChooseServer();
    StartServer();
    Start(R"(
tap Chơi mới
shows Bắt đầu
10 text Bé Na
tap Osvane
tap Bắt đầu
shows Thầy Lâm Phong
60 press 1120 400
62 release 1120 400
again Enter quần
40 press 333 130
42 release 333 130
70 press 200 235
72 release 200 235
tap Mua bằng
shows Bạn vừa mua
40 press 807 543
42 release 807 543
tap Sử dụng
tap Trạm tàu vũ trụ
shows Trạm trưởng Osvane
50 picture landing.png
250 press 404 417
252 release 404 417
again Enter Trái Đất
tap Trái Đất
shows Trạm trưởng Trái Đất
250 picture home.png
251 quit
)");
    Finish();
}

// From the village to the farthest one, and back, without a step of its own.
TEST_F(WorldPlay, TravelsByItself) {
    StartAnew(R"(
60 key x
shows Khác
60 picture trip-menu.png
tap Bản đồ
shows Osvane
60 picture trip-planets.png
tap Torreb
tap Làng Brisko
60 picture trip-begins.png
shows Đồi Hoang
shows Làng Brisko
300 picture trip-there.png
301 key x
shows Khác
60 picture trip-menu.png
tap Bản đồ
shows Osvane
60 picture trip-planets.png
tap Trái Đất
tap Làng Nevro [0]
shows Đậu thần
200 picture trip-home.png
201 quit
)");
    Finish();
}

// Two blows a second, and whatever else the fire key does: walking there, picking up.
std::string Fire(int from, int to) {
    std::string lines;
    for (int step = from; step < to; step += 30) lines += fmt::format("{} key Enter\n", step);
    return lines;
}

// Three skills on a snail, the bosses, who are too strong, a new life, and a duel.
TEST_F(WorldPlay, FightsUntilItIsBeaten) {
    StartAnew(R"(
130 hold Right
shows Khu vực
1 let Right
10 say tập luyện
90 hold Right
130 let Right
)" + Fire(140, 300) +
              "300 picture punch.png\n301 key 2\n" + Fire(310, 430) + "430 picture throw.png\n431 key 3\n" +
              Fire(440, 480) + R"(
490 picture third.png
500 say gặp boss
shows Rừng Nấm
20 hold Right
220 let Right
shows Kiệt sức
20 picture beaten.png
40 key Enter
tap Hồi sinh
40 say võ đài
240 key 1
250 key Enter
again Enter đã thắng
5 picture duel.png
6 quit
)");
    Finish();
}

// Wears and takes off a thing, drops one, gives one to the disciple, grows, chooses a place for a skill,
// founds a clan, takes somebody in, gives beans and talks there.
TEST_F(WorldPlay, FeelsAtHomeInItsOwnPanel) {
    StartAnew(R"(
110 say tập luyện
190 say đệ tử
270 key i
shows Hành trang
40 press 222 174
42 release 222 174
tap Lấy Ra
40 press 686 200
42 release 686 200
tap Dùng
40 press 628 200
42 release 628 200
tap Vứt Ra
shows Không
20 picture drop.png
tap Có
40 press 222 226
42 release 222 226
tap Lấy Ra
40 press 628 200
42 release 628 200
tap Cho Đệ
60 picture given.png
tap Thông tin
tap Skill
tap + 20
shows HP gốc: 2
40 press 780 542
42 release 780 542
70 press 700 280
72 release 700 280
shows Gán phím
40 press 390 478
42 release 390 478
tap Bang hội
tap Tạo Bang
30 text Trăng Non
45 key Enter
shows Chọn biểu tượng
tap Chọn
shows Khẩu
40 press 926 270
42 release 926 270
tap Nhận
tap Cho
40 press 762 522
42 release 762 522
70 press 698 198
72 release 698 198
100 press 762 522
102 release 762 522
130 press 670 522
132 release 670 522
160 text Chào cả hội
170 key Enter
shows Chào cả hội
30 picture board.png
31 key i
60 picture closed.png
61 quit
)");
    Finish();
}

// Places that are painted: the island with the house, and the ruins, where one gateway leads to the next.
TEST_F(WorldPlay, WalksAlongAPaintedShore) {
    StartAnew(R"(
60 say ra đảo
shows Đảo Vude
60 picture beach.png
61 hold Right
340 picture lagoon.png
420 picture house.png
421 quit
)");
    Finish();
}

TEST_F(WorldPlay, WalksThroughPaintedRuins) {
    StartAnew(R"(
60 say thành lửa
shows Rực Lửa
1 hold Right
200 picture fire.png
shows Trong Sương
200 picture fog.png
201 let Right
202 quit
)");
    Finish();
}

}  // namespace
