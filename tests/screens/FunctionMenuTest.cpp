/*
 * Checks which rows the function menu offers by setting the client's own values directly, with no
 * answer from the server in between. Each case changes the followers, the guest state, the
 * deletion option and the task number, opens the main page again and compares four optional rows
 * with what is expected. The list is moved to its end first, because a row out of view would count
 * as missing.
 */
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/TaskRecord.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/login/AccountLoginScreen.h"
#include "tests/support/WorldTest.h"
#include "ui/ClientOptions.h"

namespace {

class FunctionMenuTest : public WorldTest {};

TEST_F(FunctionMenuTest, OffersWhatThePlayerCanDo) {
    constexpr const char *sometimes[] = {"Đệ tử", "Người iuu", "Đăng kí để bảo vệ tài khoản",
                                         "Xóa tài khoản"};
    const struct {
        const char *name;
        bool disciple, companion, quickPlay, deletion;
        int taskId;
        std::vector<bool> shown;
    } cases[] = {{"alone", false, false, false, false, 9, {false, false, false, false}},
                 {"with followers", true, true, false, false, 9, {true, true, false, false}},
                 {"a guest in the first task", false, false, true, false, 1, {false, false, false, false}},
                 {"a guest who stays", false, false, true, true, 2, {false, false, true, true}}};
    Enter(village, {300, 200});
    GamePanel::Open(GamePanel::Page::Main);
    Tap("Chức");
    const auto player = Player::Me();
    for (const auto &test : cases) {
        player->server->hasDisciple = test.disciple;
        player->server->hasPartner = test.companion;
        player->task->taskId = test.taskId;
        AccountLoginScreen::quickPlay = test.quickPlay;
        ClientOptions::accountDeletionOn = test.deletion;
        GamePanel::Open(GamePanel::Page::Main);
        ScrollList &list = GamePanel::instance->list;
        // Setting the shown position along with the target makes the list jump there, so two steps
        // are enough.
        list.targetY = list.shownY = list.maxY;  // the rows in question are the last ones
        Step(2);
        for (std::size_t i = 0; i < std::size(sometimes); ++i)
            EXPECT_EQ(Shows(sometimes[i]), test.shown[i]) << test.name << ": " << sometimes[i];
    }
    // This value is static and would outlive the test, making the next one start as a guest.
    AccountLoginScreen::quickPlay = false;
}

}  // namespace
