/*
 * Holds the practice game's story and its repeatable work as plain tables. Tasks() gives a chain
 * with the numbers 12 to 15, each a list of steps with a reward, and the last one has a single
 * step that never completes. Missions() gives either the list for a day or the list for one week
 * of the month. Both return views of static tables, so nothing about a player's progress is kept
 * here.
 */
#include "practice/land/Place.h"
#include "practice/server/Content.h"

namespace practice {

// From 12 on every gateway is open and skills may be chosen. After the last one the player is free.
std::span<const Task> Tasks() {
    using enum TaskStep::What;
    using enum land::PlaceId;
    // These numbers have to equal the ones in Talks(), where the same people get their greetings
    // and choices. The two -1 values fill different fields of a step: nobody the one for the
    // person, anywhere the one for the place.
    constexpr int master = 0, mrsMay = 7, moonMaster = 13, postwoman = 17, nobody = -1, anywhere = -1;
    // Two kinds of number stand side by side: snail and mushroom are monsters for Defeat, daisy
    // and blueMushroom are items for Fetch. Missions() repeats mushroom and blueMushroom, so a
    // change belongs in both places.
    constexpr int snail = 1, daisy = 25, blueMushroom = 23, mushroom = 4;
    // A step gives its kind, what it is about, its text, the person, the place, a hint and, where
    // something is counted, how many. What the second field holds goes by the kind: a person for
    // TalkTo, a place for Enter, a monster for Defeat, an item for Fetch, a choice for Choose. The
    // thanks tie the tasks together: those of 12 send the player to moonMaster, where 13 begins,
    // and those of 13 to master, where 14 begins. Reordering tasks therefore means rewriting these
    // texts. Fields that a task doesn't name, such as the thanks of 14, keep their defaults.
    static const Task tasks[] = {
        {.id = 12,
         .name = "Một ngày ở làng Nevro",
         .description = "Con hãy làm quen với làng, rồi tìm giúp Bà Mây một bông hoa cúc nhé.",
         .steps = {{TalkTo, master, "Nói chuyện với Thầy Lâm Phong, giữa làng", master, village,
                    "Thầy đứng dưới gốc đa giữa làng"},
                   {Enter, meadow, "Ra Đồi Hoa Cúc, bên phải làng", nobody, meadow,
                    "Đi về phía mặt trời mọc"},
                   {Defeat, snail, "Đánh bại 2 con ốc hoa", nobody, meadow, "Chúng chậm nhưng lì lắm", 2},
                   {Fetch, daisy, "Nhặt một bông hoa cúc vàng", nobody, meadow,
                    "Ốc hoa và nhím đất hay giữ chúng", 1},
                   {TalkTo, mrsMay, "Đưa hoa cho Bà Mây", mrsMay, village, "Bà bán hàng ở giữa làng"}},
         .power = 3'000,
         .gold = 1'000,
         .thanks = "Ôi đẹp quá! Bà sẽ phơi khô làm trà. Cầm lấy ít tiền tiêu vặt nhé cháu. "
                   "À, Thầy Vọng Nguyệt ở Thung Lũng Tre đang tìm cháu đấy."},
        {.id = 13,
         .name = "Ánh sáng trong hang",
         .description = "Vì sao đêm đêm Rừng Nấm lại sáng? Con vào xem giúp thầy nhé.",
         .steps = {{TalkTo, moonMaster, "Tìm Thầy Vọng Nguyệt ở Thung Lũng Tre, bên phải Đồi Hoa Cúc",
                    moonMaster, valley, "Qua khỏi Đồi Hoa Cúc là tới Thung Lũng Tre"},
                   {Enter, cave, "Vào Rừng Nấm, trong Thung Lũng Tre", nobody, cave,
                    "Cửa hang ở trong Thung Lũng Tre"},
                   {Defeat, mushroom, "Đánh bại 3 cây nấm đi dạo", nobody, cave, "Ban đêm chúng hay ra ngoài",
                    3},
                   {Fetch, blueMushroom, "Nhặt một cây nấm xanh", nobody, cave, "Nó phát sáng trong tối", 1},
                   {TalkTo, moonMaster, "Kể lại cho Thầy Vọng Nguyệt", moonMaster, valley, "Thầy đang đợi"}},
         .power = 20'000,
         .gold = 5'000,
         .thanks = "Thì ra là nấm xanh! Vậy mà ta cứ tưởng trăng rơi vào hang. Con giỏi lắm. Về làng đi, "
                   "Thầy Lâm Phong có chuyện muốn dặn con đấy."},
        {.id = 14,
         .name = "Việc của riêng con",
         .description =
             "Từ nay con tự chọn việc nhé. Cô Én giữ bảng tin và sổ sứ mệnh, ngày nào cũng có việc "
             "mới. Còn thành tích của con thì thầy ghi đủ cả.",
         .steps = {{TalkTo, master, "Về làng gặp Thầy Lâm Phong", master, village, "Thầy có chuyện muốn dặn"},
                   {Choose, Choice::ReadNews, "Đọc bảng tin của Cô Én", postwoman, village,
                    "Cô Én đứng cạnh hòm thư, đầu làng"},
                   {Choose, Choice::OpenMissionBook, "Mở sổ sứ mệnh của Cô Én", postwoman, village,
                    "Xong việc nào, nhận thưởng việc ấy"},
                   {Choose, Choice::ShowMerits, "Xem thành tích ở Thầy Lâm Phong", master, village,
                    "Thành tích nào cũng có hồng ngọc"}},
         .power = 5'000,
         .gold = 2'000},
        {.id = 15,
         .name = "Tự do",
         .description = "Con đã là một phần của làng. Hãy đi bất cứ nơi nào con muốn.",
         .steps = {{Never, 0, "Làm việc trong sổ sứ mệnh của Cô Én, hoặc đi khám phá", nobody, anywhere,
                    ""}}},
    };
    return tasks;
}

// The week is either daily or counts from 1 to weeksOfMonth; the caller has to keep to that,
// because the value becomes an index below.
std::span<const Mission> Missions(int week) {
    using enum TaskStep::What;
    constexpr int anybody = Mission::anybody, hedgehog = 2, chicken = 3, mushroom = 4, bat = 5, gull = 6,
                  crab = 7, buffalo = 58, fox = 73, flower = 74;
    constexpr int beans = 21, peach = 22, blueMushroom = 23, fish = 24, whetstone = 29, capsule = 193;
    // Gives the bare true at the end of an entry a name. It marks the missions whose hint says
    // that each person or place counts once: five talks with the same person wouldn't do for a
    // goal of 5.
    constexpr bool isVaried = true;
    // After the two texts come the kind of deed, whom or what it concerns, how often it is needed,
    // and an item with its amount. The first entry thus asks for 15 defeated monsters of whatever
    // kind and names 3 peaches. The table is constexpr, so every value in it has to be known to
    // the compiler.
    static constexpr Mission everyDay[] = {
        {"Dẹp quái vật", "Quái ở Đồi Hoa Cúc hiền nhất", Defeat, anybody, 15, peach, 3, 3'000},
        {"Hỏi thăm mọi người", "Mỗi người tính một lần", TalkTo, anybody, 5, fish, 3, 2'000, isVaried},
        {"Hái đậu thần", "Cây đậu ở làng nửa phút chín một hạt", Harvest, anybody, 8, beans, 3, 2'000},
        {"Thắng một trận thách đấu", "Xong việc ở Rừng Nấm, hãy mời Minh Anh hoặc Hải Đăng", WinDuel, anybody,
         1, beans, 5, 3'000},
        {"Nâng cấp trang bị", "Bà Mây có đá mài, được hay không cũng tính", Improve, anybody, 2, whetstone, 1,
         2'000},
        {"Hỏi thăm cả bang", "Viết lên bảng của bang. Hội Trăng Tròn nhận tất cả mọi người", WriteToClan,
         anybody, 1, peach, 2, 2'000},
        {"Hạ một con boss", "Boss ở Rừng Xương, hoặc Cướp Vách Đá", DefeatBoss, anybody, 1, whetstone, 2,
         6'000}};
    // One row for each week, with goals that mostly grow from row to row: the boss mission asks
    // for 5 in the third and 10 in the fourth. A row with fewer than five entries would still
    // compile and end in blank missions, so replace entries rather than remove them.
    static constexpr Mission everyWeek[weeksOfMonth][5] = {
        {{"Đuổi gà khỏi vườn tre", "Gà rừng ở Thung Lũng Tre", Defeat, chicken, 20, peach, 10, 5'000},
         {"Dọn nhím trên đồi", "Nhím đất ở Đồi Hoa Cúc", Defeat, hedgehog, 20, beans, 10, 4'000},
         {"Đi cho biết đó biết đây", "Mỗi nơi tính một lần", Enter, anybody, 8, capsule, 2, 4'000, isVaried},
         {"Luyện tay nghề", "Thắng thách đấu, với ai cũng được", WinDuel, anybody, 3, whetstone, 3, 5'000},
         {"Mùa đậu chín", "Cây đậu nhà bạn cũng là một cây", Harvest, anybody, 30, fish, 10, 4'000}},
        {{"Bắt cua đá", "Cua đá ở Vách Núi Nevro", Defeat, crab, 20, fish, 10, 5'000},
         {"Giữ cá cho Cu Tí", "Hải âu ở Vách Núi Nevro", Defeat, gull, 20, fish, 10, 5'000},
         {"Đưa nấm về ngủ", "Nấm đi dạo ở Rừng Nấm", Defeat, mushroom, 30, blueMushroom, 10, 5'000},
         {"Mài cho sắc", "Nâng cấp ở Bà Mây hay Cô Thợ Đá", Improve, anybody, 6, whetstone, 3, 4'000},
         {"Quen khắp ba hành tinh", "Mỗi người tính một lần", TalkTo, anybody, 12, capsule, 3, 5'000,
          isVaried}},
        {{"Cáo trong rừng trúc", "Cáo tre ở Rừng Bamboo", Defeat, fox, 40, peach, 15, 8'000},
         {"Trả lại đêm yên tĩnh", "Dơi đêm ở Rừng Nấm", Defeat, bat, 40, blueMushroom, 15, 8'000},
         {"Thợ săn boss", "Boss ở Rừng Xương, hoặc Cướp Vách Đá", DefeatBoss, anybody, 5, whetstone, 5,
          10'000},
         {"Chân đi không mỏi", "Mỗi nơi tính một lần", Enter, anybody, 18, capsule, 5, 8'000, isVaried},
         {"Không ai địch nổi", "Thắng thách đấu, với ai cũng được", WinDuel, anybody, 10, beans, 20, 8'000}},
        {{"Nghé phá ruộng", "Nghé rừng ở Rừng Xương và Làng Fennow", Defeat, buffalo, 50, peach, 20, 10'000},
         {"Hoa cũng biết cắn", "Hoa nắp ở Rừng Xương", Defeat, flower, 20, fish, 20, 8'000},
         {"Boss cũng phải nể", "Boss ở Rừng Xương, hoặc Cướp Vách Đá", DefeatBoss, anybody, 10, whetstone, 10,
          15'000},
         {"Thợ rèn tập sự", "Nâng cấp ở Bà Mây hay Cô Thợ Đá", Improve, anybody, 15, whetstone, 5, 8'000},
         {"Người giữ làng", "Quái vật ở đâu cũng tính", Defeat, anybody, 300, beans, 30, 12'000}}};
    // Has to come before the lookup, since daily isn't a week and mustn't be used as an index. The
    // daily list has seven entries and a week five; the span carries the length, so callers
    // shouldn't assume one.
    if (week == daily) return everyDay;
    // Weeks count from 1 and rows from 0, so week 1 reads row 0 and week 4 reads row 3.
    return everyWeek[week - 1];
}

}  // namespace practice
