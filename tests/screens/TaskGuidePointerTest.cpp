/*
 * Puts a person and a gateway on the map, sets the player's task and looks for the hand that shows
 * the way. The position is read from the painted picture, so both the choice of the goal and the
 * painting are tested. A second test only runs the pointer through many tasks, known and unknown.
 */
#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "gfx/Screen.h"
#include "screens/GameScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/Hud.h"
#include "screens/hud/TaskGuidePointer.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Painted.h"
#include "ui/ScreenBase.h"
#include "world/Camera.h"
#include "world/MapGateway.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

class TaskGuidePointerTest : public CanvasTest {
protected:
    TaskGuidePointerTest() {
        ScreenBase::current = GameScreen::Instance();
        GamePanel::LoadImages();
        Hud::LoadHudImages();
        player->task = Make<TaskRecord>();
        player->x = player->y = 200;
    }

    // Where the hand is painted, from the left; -1 when it isn't.
    static int FindHand() {
        // Painted at twice the size of the screen, so the column found is halved. Columns are
        // searched from the left, and the first pixel with any red in it counts as the hand's
        // edge.
        const auto picture = Painted(Screen::width * 2, Screen::height * 2, TaskGuidePointer::Paint);
        for (int x = 0; x < picture.width; ++x)
            for (int y = 0; y < picture.height; ++y)
                if (picture.At(x, y)[0] > 0) return x / 2;
        return -1;
    }

    const Ref<Player> player = Player::Me();
};

TEST_F(TaskGuidePointerTest, LeadsToWhatTheTaskWants) {
    const auto npc = Make<AuraCharacter>();
    npc->templateId = 5;
    npc->x = 300;
    npc->y = 200;
    World::npcs.AddElement(npc);
    // All six places name the person made above, so whichever of them a step looks up leads to the
    // same goal.
    World::taskNpcIds = {5, 5, 5, 5, 5, 5};
    const auto gateway = Make<MapGateway>();
    gateway->left = 500;
    TileMap::gateways.AddElement(gateway);

    constexpr int beside = 15;
    const struct {
        const char *name;
        int task, step, x;
    } cases[] = {{"out of the house", 0, 0, 400 - beside},
                 {"to somebody", 0, 2, 300 - 12 - beside},
                 {"nowhere", 5, 0, -1}};
    for (const auto &test : cases) {
        player->task->taskId = test.task;
        player->task->stepIndex = test.step;
        Step();
        // A step may move the camera. It is set back before painting, so that places on the map
        // and in the picture agree: the person at 300 gives 300 - 12 - 15 = 273.
        Camera::x = Camera::y = 0;
        EXPECT_NEAR(FindHand(), test.x, 1) << test.name;
    }
}

// Whatever the server says of a task, and however little is on the map.
TEST_F(TaskGuidePointerTest, BearsAnyTask) {
    for (bool isPanelOpen : {false, true}) {
        GamePanel::instance->isShown = isPanelOpen;
        // Starts at -1 and sets up neither people nor gateways, so that lookups by task or step
        // meet numbers and lists they may not expect.
        for (int task = -1; task < 12; ++task) {
            for (int step = -1; step < 7; ++step) {
                player->task->taskId = task;
                player->task->stepIndex = step;
                TaskGuidePointer::Tick();
                Painted(1, 1, TaskGuidePointer::Paint);
            }
        }
    }
}

}  // namespace
