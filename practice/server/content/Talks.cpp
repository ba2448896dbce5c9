/*
 * Lists what each person says when spoken to and which choices appear below the greeting. An entry
 * is a person's number, the greeting and the choices; a choice is a label, what it does, and where
 * needed a number and a text. The meaning of that number goes by what the choice does: a shop for
 * OpenShop, a place for Fly, a person for OpenSmithy, a wish for GrantWish. The entries aren't
 * sorted by person, so one has to be found by its first field: the second entry belongs to number
 * 7, not to number 1.
 */
#include "practice/land/Place.h"
#include "practice/server/Content.h"

namespace practice {

// Hands out a view of one table that is built on the first call and shared by all later ones, so
// callers read it and copy nothing.
std::span<const Talk> Talks() {
    using enum Choice::What;
    constexpr int clothes = 0, food = 1, secrets = 2;  // shops
    // Tasks() declares master, mrsMay, moonMaster and postwoman again with the same numbers. Both
    // sets are local, so the compiler can't notice when they drift apart; change them together, or
    // a task step would lead to somebody else.
    constexpr int master = 0, chest = 3, mrsMay = 7, elder = 1, mrMoss = 8, missStar = 9, stationHere = 10,
                  stationThere = 11, starStation = 12, commander = 2, moonMaster = 13, healer = 14,
                  fisherBoy = 15, postwoman = 17, wheelKeeper = 19, starSmith = 21, dragon = 24;
    // A choice that needs a text but no number still has a 0 in between, because the fields are
    // filled by position. The Choose steps of task 14 ask for ReadNews and OpenMissionBook at the
    // postwoman and for ShowMerits at the master, so those choices have to stay with these people.
    static const Talk talks[] = {
        {master,
         "Chào con! Làng Nevro lúc nào cũng mở cửa đón người mới. Con cần gì nào?",
         {{"Nói\nchuyện", Say, 0,
           "Võ công không nằm ở nắm đấm, mà ở bữa sáng. Ăn no rồi ra đồi hoa cúc tập với mấy con ốc hoa, con "
           "nhé."},
          {"Học\nvõ", OpenShop, secrets},
          {"Quà\nmừng", GiveGift},
          {"Cao\nthủ", ShowRanking},
          {"Thành\ntích", ShowMerits}}},
        {mrsMay,
         "Mua gì nào cháu? Vải mới nhuộm, đậu mới hái, giá người nhà!",
         {{"Quần áo", OpenShop, clothes},
          {"Đồ ăn", OpenShop, food},
          {"Chợ\nkí gửi", OpenMarket},
          {"Nâng\ncấp", OpenSmithy, mrsMay}}},
        {healer,
         "Bạn thấy mệt à? Ngồi xuống đây, mình xem cho.",
         {{"Chữa\nthương", Heal, 0, "Xong rồi! Đi xa nhớ mang theo đậu thần nhé."},
          {"Thôi\nkhông cần", Nothing}}},
        {chest, "Rương gỗ lim, khóa đồng. Đồ của bạn nằm yên trong đó.", {{"Mở rương", OpenChest}}},
        {moonMaster,
         "Trăng trong rừng tre đẹp nhất vào mùa thu. Muốn nghe chuyện xưa không?",
         {{"Nghe\nchuyện", Say, 0,
           "Ngày xưa có một con cá chép muốn lên trăng. Nó bơi ngược dòng suối suốt một trăm năm.\n"
           "Khi lên tới đỉnh núi, nó soi mình xuống nước, và thấy trăng đã ở đó từ lâu."},
          {"Lên\nThần Điện", Fly, land::temple},
          {"Nhận\nđệ tử", TakeDisciple, 0, "Nó còn non nớt, nhưng tốt bụng. Hãy dạy nó nhé."},
          {"Thôi", Nothing}}},
        {fisherBoy,
         "Anh chị ơi, thuyền sắp ra đảo đấy! Đứng cạnh thuyền rồi chạm vào tên đảo là đi được liền.",
         {{"Cảm ơn\nem", Nothing}}},
        {postwoman,
         "Thư từ, tin tức, việc mới mỗi ngày, mình giữ hết ở đây. Bạn tìm gì nào?",
         {{"Hộp thư", OpenMailbox},
          {"Bảng tin", ReadNews},
          {"Sổ\nsứ mệnh", OpenMissionBook},
          {"Để sau", Nothing}}},
        {mrMoss,
         "Hàng từ biển lên đây, tươi như mới vớt!",
         {{"Quần áo", OpenShop, clothes}, {"Đồ ăn", OpenShop, food}}},
        {missStar, "Em bán sao, bán trăng, và một ít đậu thần.", {{"Xem hàng", OpenShop, food}}},
        {elder,
         "Chào bạn phương xa! San hô chúng ta lớn chậm, nhưng nhớ lâu. Tàu về Trái Đất ở cuối đường, bên "
         "phải.",
         {{"Nghe\nchuyện", Say, 0,
           "Tổ tiên ta từng sống dưới đáy biển. Một hôm biển rút đi, và bầu trời hóa ra cũng xanh như nước."},
          {"Tạm biệt", Nothing}}},
        {starSmith,
         "Đá nào cũng có một ngôi sao bên trong. Đưa đồ đây, tôi gõ cho nó thức dậy!",
         {{"Đính sao\nvà nâng\ncấp", OpenSmithy, starSmith}, {"Để sau", Nothing}}},
        {wheelKeeper,
         "Gió trên tháp đủ mạnh để quay cả vòng quay may mắn. Thử vận may không?",
         {{"Ngắm\ncảnh", Say, 0, "Kia là làng Nevro, nhỏ như hạt đậu. Còn kia là Bà Mây, đang vẫy tay đấy."},
          {"Xuống\nlàng", Fly, land::village},
          {"Vòng quay\nmay mắn", OfferWheel}}},
        {stationHere,
         "Tàu đi Osvane và Torreb khởi hành liên tục. Mời quý khách lên tàu!",
         {{"Đến\nOsvane", Fly, land::coralStation}, {"Đến\nTorreb", Fly, land::starStation}}},
        {dragon,
         "Ta ngủ trong mây đã trăm năm. Ngươi gọi ta dậy, hẳn có điều muốn ước?",
         {{"Một hũ\nvàng", GrantWish, 0}, {"Mười viên\nngọc", GrantWish, 1}, {"Sức\nmạnh", GrantWish, 2}}},
        {stationThere,
         "Tàu về Trái Đất đã sẵn sàng.",
         {{"Về\nTrái Đất", Fly, land::station}, {"Đến\nTorreb", Fly, land::starStation}}},
        {starStation,
         "Đêm nay trời quang, tàu nào cũng đúng giờ.",
         {{"Về\nTrái Đất", Fly, land::station}, {"Đến\nOsvane", Fly, land::coralStation}}},
        {commander,
         "Ở Brisko, người ta đếm sao thay vì đếm cừu. Nhớ nhà à? Tàu về Trái Đất ở cuối đường, bên phải.",
         {{"Nghe\nchuyện", Say, 0,
           "Có một ngôi sao rơi xuống thung lũng. Nó không vỡ, chỉ ngủ quên. Đừng đánh thức nó nhé."},
          {"Tạm biệt", Nothing}}},
    };
    // The span points into the array, which outlives the call only because it is static. Its
    // length comes from the array, so a new entry needs no count changed.
    return talks;
}

}  // namespace practice
