/*
 * Supplies the fixed texts shown on the guide and VIP pages of the season's book. Each function
 * builds its cards on its first call and then hands out the same array, so painting and measuring
 * can ask for it every frame without building strings again. Prices and the level limit in the
 * texts come from the constants of MissionBook, so those parts follow when a constant changes;
 * other numbers are plain text and have to be edited by hand.
 */
#include "windows/MissionBookGuide.h"

#include "windows/MissionBook.h"

const Array<MissionBookGuide::Card> &MissionBookGuide::HowItWorks() {
    // Built on the first call, not at program start, because one line needs the result of
    // MissionBook::Price. Each string in the last braces becomes one painted line: the painter
    // breaks nothing, so a sentence that is too long has to be split here, and each added string
    // makes its card one line higher.
    static const Array<Card> cards = {
        {0x162030,
         "Sổ Sứ Mệnh là gì?",
         {"Sổ Sứ Mệnh là hệ thống tích điểm theo mùa.",
          "Bạn tăng cấp bằng cách hoàn thành nhiệm vụ hàng ngày",
          "và nhiệm vụ tuần, mỗi cấp mở ra phần thưởng", "hấp dẫn cho cả người chơi Free lẫn VIP."}},
        {0x0F2A1A,
         "Cách kiếm điểm Sứ Mệnh",
         {"Nhận thưởng nhiệm vụ ngày:   +điểm sứ mệnh cố định",
          "Nhận thưởng nhiệm vụ Tuần:  +điểm sứ mệnh cao hơn",
          "Mua cấp trực tiếp:             " + MissionBook::Price(MissionBook::levelPrice) + " / cấp",
          "Điểm sứ mệnh tích lũy = Cấp Sứ Mệnh hiện tại của bạn."}},
        {0x162030,
         "Nhiệm vụ Ngày  (reset lúc 0h)",
         {"Mỗi ngày có 7 nhiệm vụ: Giết quái · Giết boss",
          "Giết người chơi · Hoàn thành nhiệm vụ phụ · Nhiệm vụ bang.",
          "Hoàn thành rồi bấm [Nhận] để lấy thưởng.", "Nhiệm vụ ngày reset tự động lúc 0 giờ mỗi ngày."}},
        {0x0F1A2A,
         "Nhiệm vụ Tháng  (4 tuần x 5 nhiệm vụ)",
         {"Mỗi tháng chia 4 tuần, mỗi tuần có 5 nhiệm vụ riêng.",
          "Tuần 1-2: mục tiêu vừa phải  |  Tuần 3-4: thử thách lớn.",
          "Chọn đúng tab Tuần để xem nhiệm vụ tuần đang chạy.",
          "Nhiệm vụ tháng reset đầu mỗi tuần (theo ngày trong tháng)."}},
        {0x162030,
         "Nhận thưởng theo cấp",
         {"Mỗi cấp có ô thưởng FREE và ô thưởng VIP.",
          "Bấm vào ô thưởng để xem chi tiết - bấm lần 2 để nhận.",
          "Thưởng vào thẳng hòm thư — kiểm tra hòm thư nếu đầy!"}},
        {0x1A1500,
         "Mẹo chơi hiệu quả",
         {"OK  Hoàn thành nhiệm vụ ngày TRƯỚC khi reset 0h.",
          "OK  Mua VIP Pass để nhận thêm thưởng VIP mỗi cấp.",
          "OK  Mua cấp khi cần tăng nhanh — giới hạn " + std::to_string(MissionBook::highestLevel) + " cấp.",
          "OK  Đừng để hòm thư đầy — dọn trước khi nhận thưởng!"}}};
    return cards;
}

const Array<MissionBookGuide::Card> &MissionBookGuide::AboutVip() {
    // The offer with price and balance isn't among these cards, since it changes with the player's
    // coins; PaintVipOffer draws it above them.
    static const Array<Card> cards = {
        {0x1A1200,
         "Lợi ích khi có Sổ VIP",
         {"Mở khóa toàn bộ ô thưởng VIP theo từng cấp.",
          "Phần thưởng VIP thường tốt hơn Free (vũ khí, trang bị).",
          "Hiệu ứng ánh sáng trên ô VIP chưa nhận.", "Hiển thị badge [VIP] trong lịch sử nhận thưởng."}},
        {0x162030,
         "So sánh Free vs VIP",
         {"FREE  -  Nhận thưởng ô màu vàng mỗi cấp, miễn phí.", "VIP   -  Nhận thêm thưởng ô màu đỏ mỗi cấp.",
          "Cả hai đều yêu cầu đạt đúng cấp mới được nhận.", "Không cần VIP để tham gia Sổ Sứ Mệnh!"}},
        {0x0F1A2A,
         "Cách mua Sổ VIP",
         {"1. Bấm nút [Mở Sổ Sứ Mệnh] góc trên bên trái màn hình.",
          "2. Xác nhận thanh toán " + MissionBook::Price(MissionBook::vipPrice) + ".",
          "3. Sổ VIP mở ngay lập tức — không cần thoát game!",
          "Lưu ý: Chỉ mua được 1 lần, không hoàn tiền."}}};
    return cards;
}
