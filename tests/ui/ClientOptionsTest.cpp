/*
 * Builds the function menu for four kinds of player and compares the ids of its rows with what is
 * due. The test sets the player's followers, task and guest state before BuildMenuEntries, which
 * fills the static FunctionMenu::rows that are read afterwards.
 */
#include "actors/Character.h"
#include "actors/ServerValues.h"
#include "actors/TaskRecord.h"
#include "screens/AccountLoginScreen.h"
#include "screens/gamepanel/FunctionPages.h"
#include "tests/support/CanvasTest.h"
#include "ui/ClientOptions.h"

namespace {

class ClientOptionsTest : public CanvasTest {};

TEST_F(ClientOptionsTest, TheFunctionMenuOffersWhatThePlayerCanDo) {
    using Row = FunctionMenu::Row;
    const std::vector<int> always{Row::Notices,  Row::ModFunctions, Row::BossNotices, Row::RadarCards,
                                  Row::Flag,     Row::Zone,         Row::WorldChat,   Row::Account,
                                  Row::Settings, Row::SwitchAccount};
    const struct {
        const char *name;
        bool disciple, companion, quickPlay, deletion;
        int taskId;
        std::vector<int> also;
    } cases[] = {{"alone", false, false, false, false, 9, {}},
                 {"with followers", true, true, false, false, 9, {Row::Disciple, Row::Companion}},
                 {"a guest in the first task", false, false, true, false, 1, {}},
                 {"a guest who stays", false, false, true, true, 2, {Row::Register, Row::DeleteAccount}}};
    const auto player = Character::MyCharacter();
    player->task = Make<TaskRecord>();
    // The fields set below outlive a case, so the loop sets all five anew before it builds.
    for (const auto &test : cases) {
        player->server->hasDisciple = test.disciple;
        player->server->hasPartner = test.companion;
        player->task->taskId = test.taskId;
        AccountLoginScreen::quickPlay = test.quickPlay;
        ClientOptions::accountDeletionOn = test.deletion;
        ClientOptions::Instance()->BuildMenuEntries();

        std::vector<int> expected = always, shown;
        expected.insert(expected.end(), test.also.begin(), test.also.end());
        // Rows must come in ascending order of id: what was shown isn't sorted, so an extra row
        // has to stand where its id belongs, and not just be present.
        std::ranges::sort(expected);
        for (const Row &row : FunctionMenu::rows) {
            EXPECT_FALSE(row.caption.empty());
            shown.push_back(row.id);
        }
        EXPECT_EQ(shown, expected) << test.name;
    }
}

}  // namespace
