#include "practice/server/Content.h"

namespace practice {

// From 12 on every gateway is open and skills may be chosen. After the last one the player is free.
std::span<const Task> Tasks() {
    using enum TaskStep::What;
    constexpr int village = 0, meadow = 1, valley = 2, cave = 3;
    constexpr int master = 0, mrsMay = 7, moonMaster = 13, nobody = -1, anywhere = -1;
    constexpr int snail = 1, daisy = 25, blueMushroom = 23, mushroom = 4;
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
         .steps = {{TalkTo, moonMaster, "Tìm Thầy Vọng Nguyệt ở Thung Lũng Tre", moonMaster, valley,
                    "Thầy ở Thung Lũng Tre"},
                   {Enter, cave, "Vào Rừng Nấm, trong Thung Lũng Tre", nobody, cave,
                    "Cửa hang ở trong Thung Lũng Tre"},
                   {Defeat, mushroom, "Đánh bại 3 cây nấm đi dạo", nobody, cave, "Ban đêm chúng hay ra ngoài",
                    3},
                   {Fetch, blueMushroom, "Nhặt một cây nấm xanh", nobody, cave, "Nó phát sáng trong tối", 1},
                   {TalkTo, moonMaster, "Kể lại cho Thầy Vọng Nguyệt", moonMaster, valley, "Thầy đang đợi"}},
         .power = 20'000,
         .gold = 5'000,
         .thanks = "Thì ra là nấm xanh! Vậy mà ta cứ tưởng trăng rơi vào hang. Con giỏi lắm."},
        {.id = 14,
         .name = "Tự do",
         .description = "Con đã là một phần của làng. Hãy đi bất cứ nơi nào con muốn.",
         .steps = {{Never, 0, "Khám phá thế giới", nobody, anywhere, ""}}},
    };
    return tasks;
}

}  // namespace practice
