/*
 * Guides a newcomer with a pointing hand and an arrow at the edge of the screen. Each Tick starts
 * afresh: Choose picks a target from the task and its step, and Bob moves the hand on. The
 * choosers only leave their result in shared fields, which Paint reads later: a point, whether it
 * lies in the world or on the screen, and what is to be shown. ShowTaskStep stands apart from this
 * and tells the player the text of the step.
 */
#include "screens/hud/TaskGuidePointer.h"

#include <cstdlib>

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "actors/items/ItemTemplate.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "host/Log.h"
#include "screens/CommandMenu.h"
#include "screens/Conversation.h"
#include "screens/InfoPopup.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/Hud.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/TouchControls.h"
#include "ui/Command.h"
#include "ui/ScreenBase.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/FlyingTexts.h"
#include "world/MapGateway.h"
#include "world/MapItem.h"
#include "world/MapLabel.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

constexpr int tabY = 65;  // of the panel

// Dereferenced without a test, so the panel must exist before the first Tick that has a task.
const GamePanel &Panel() {
    return *GamePanel::instance;
}

}  // namespace

void TaskGuidePointer::Tick() {
    // Cleared first so that nothing of the last target stays, such as a mirrored hand. Without a
    // task or outside the game it ends here, with nothing shown.
    isShown = hasEdgeArrow = isMirrored = knocksTwice = false;
    const Ref<Player> player = Player::Me();
    if (!player->task || !ScreenBase::IsInGame()) return;
    // Both are taken as shown, and the choosers only take back what doesn't fit. Bob comes after
    // Choose because it needs knocksTwice and isShown.
    isShown = hasEdgeArrow = true;
    Choose(*player);
    Bob();
}

bool TaskGuidePointer::IsCurrentTaskStep(int taskId, int step) {
    const Ref<TaskRecord> task = Player::Me()->task;
    return task && task->taskId == taskId && task->stepIndex == step;
}

void TaskGuidePointer::ShowTaskStep(bool asNotice) {
    constexpr int guideTemplate = 5, flightTask = 2;
    Player &player = *Player::Me();
    const Ref<TaskRecord> task = player.task;
    if (!task) return;
    const Array<std::string> &texts = task->stepTexts;
    // An index beyond the end shows the last text: with three texts, 5 becomes 2. The empty list
    // is handled first, since clamp needs a lower bound that isn't above the upper one.
    const std::string text = texts.empty() ? "" : texts[std::clamp(task->stepIndex, 0, texts.Size() - 1)];
    // A leading '#' marks a text that is told in a conversation, without the sign. Outside the
    // game such a text isn't shown at all, not even as a notice.
    if (text.starts_with('#')) {
        if (ScreenBase::IsInGame()) {
            // Made only to be the speaker: it has the id -1 and a place off the map.
            auto guide = Make<AuraCharacter>(-1, Character::Standing, -100, -100, guideTemplate, 0);
            guide->avatarImageId = NoticeBubble::FaceOf(player.race);
            // Captured by value, so text and speaker live on if the conversation runs this after
            // the method has returned.
            Conversation::Tell([=] { InfoPopup::ShowPagedText(text.substr(1), guide); });
        }
    } else if (!text.empty() && asNotice) {
        NoticeBubble::ShowNotice(text);
    }
    host::Log::Information("TASKx " + std::to_string(task->taskId));
    // Set on every call with a task, in both directions: task 2 forbids flying, task 3 allows it.
    player.mayFly = task->taskId > flightTask;
}

void TaskGuidePointer::Choose(const Player &player) {
    const int task = player.task->taskId, step = player.task->stepIndex;
    const bool hasOneButton = InfoPopup::pagedPopup || player.IsDead();
    // In the first tasks a paged popup or death comes before any step: the hand points to the
    // bottom centre until that is dealt with.
    if (task <= 3 && hasOneButton) return PointAt(Screen::halfWidth, Screen::height - 15);
    switch (task) {
        case 0: ChooseFirstSteps(step); break;
        case 1: ChooseWayToFight(step); break;
        case 2:
        case 3: step == 0 ? ChooseWayByMap(task) : Hide(); break;
        case 9: step == 2 ? ChooseWayUp() : Hide(); break;
        default: Hide();
    }
    // An open menu hides the hand from task 1 on. Task 0 is left out because its step 4 points
    // into that menu.
    if (task > 0 && CommandMenu::instance->isOpen) isShown = false;
}

// Out of the first house, to somebody, and into the panel.
void TaskGuidePointer::ChooseFirstSteps(int step) {
    // The first task forgets what was seen of the map, so that the way by the map in tasks 2 and 3
    // starts anew.
    hasSeenMap = hasSeenMapAgain = isWayKnown = false;
    const bool isPanelOpen = Panel().isShown;
    switch (step) {
        case 0:
            if (const Ref<MapGateway> gateway = TileMap::gateways.ElementAt(0))
                PointInWorld(gateway->left - 100, gateway->top + 40);
            break;
        case 1: PointAtPlacedFrame(0); break;
        case 3: isPanelOpen ? ChooseInPanel() : PointAtTaskNpc(); break;
        case 4:
            if (isPanelOpen)
                PointAtItemCell();
            else if (CommandMenu::instance->isOpen)
                PointAt(Screen::halfWidth, Screen::height - 20);
            else
                PointAtTaskNpc();
            break;
        default: PointAtTaskNpc();
    }
}

void TaskGuidePointer::ChooseInPanel() {
    const GamePanel &panel = Panel();
    // Tab 1 is asked about first: while it is open the hand leads to the tab bar. After that it
    // points into an item's details if they are open, and otherwise to the list where one is
    // chosen.
    if (panel.currentTab == 1)
        PointAt(panel.tabBarX + 10, tabY);
    else if (panel.itemInfo)
        PointAt(panel.itemInfo->x + 25, panel.itemInfo->y + 60);
    else
        PointAt(panel.listX + panel.listWidth / 2, panel.listY + 20);
}

void TaskGuidePointer::ChooseWayToFight(int step) {
    // The two steps mirror each other: step 0 leads out and to a monster, step 1 leads back and to
    // the NPC.
    const bool isAtHome = TileMap::IsListedMap();
    switch (step) {
        case 0: isAtHome ? PointAtPlacedFrame(0) : PointAtMonster(); break;
        case 1: isAtHome ? PointAtTaskNpc() : PointAtPlacedFrame(1); break;
        default: Hide();
    }
}

// The panel's map shows where to go; then the way there, and what is to be done.
void TaskGuidePointer::ChooseWayByMap(int task) {
    const GamePanel &panel = Panel();
    if (task == 2 && !TileMap::IsListedMap()) hasSeenMap = true;
    // Each task has a flag of its own, so having looked at the map in task 2 doesn't count for
    // task 3.
    const bool hasLooked = task == 2 ? hasSeenMap : hasSeenMapAgain;
    if (panel.isShown) {
        if (hasLooked)
            isWayKnown ? Hide() : PointAtItemCell();
        else if (task == 3)
            PointAt(panel.listX + 100, tabY);
        else if (panel.currentTab == 1)
            PointAt(panel.tabBarX + 10, tabY);
        else
            PointAt(panel.listX + panel.listWidth / 2,
                    panel.listY + panel.listHeight - (Screen::height <= 300 ? 10 : 15));
    } else if (!hasLooked) {
        PointAtMenuButton();
    } else {
        // On another map the hand shows the way. On the task's map the player's own item goes
        // before a monster, which is pointed at only when no such item lies there.
        if (TileMap::mapId != World::TaskMapId())
            PointAtPlacedFrame(0);
        else if (!PointAtOwnItem())
            PointAtMonster();
        // Once true it stays so until task 0 clears it, and from then on the hand no longer points
        // into the open panel.
        isWayKnown = isWayKnown || hasSeenMap;
    }
}

// Only the arrow leads to the gateway at the top of the map.
void TaskGuidePointer::ChooseWayUp() {
    constexpr int top = 24;
    for (int i = 0; i < MapLabel::labels.Size(); ++i) {
        // The first label at a height of 24 or less is taken; lower ones are passed over.
        if (MapLabel::labels.ElementAt(i)->place.y > top) continue;
        PointAtPlacedFrame(i);
        // Must follow PointAtPlacedFrame, which sets isShown from the label. hasEdgeArrow is left
        // alone, so the arrow remains.
        isShown = false;
        return;
    }
    Hide();
}

void TaskGuidePointer::PointAt(int newX, int newY) {
    x = newX;
    y = newY;
    isInWorld = false;
}

// World points are drawn under the camera's clip and can get an edge arrow; points from PointAt
// have neither.
void TaskGuidePointer::PointInWorld(int newX, int newY) {
    x = newX;
    y = newY;
    isInWorld = true;
}

// Where the hand doesn't look like one of theirs.
void TaskGuidePointer::PointBeside(const Ref<MapActor> &actor) {
    // Half the size is taken off both ways: an actor at 200, 300 that is 30 by 40 gives 185, 280.
    PointInWorld(actor->GetX() - actor->GetWidth() / 2, actor->GetY() - actor->GetHeight() / 2);
    knocksTwice = true;
}

// Lasts for this step only, as the next Tick raises both flags again before it chooses.
void TaskGuidePointer::Hide() {
    isShown = hasEdgeArrow = false;
}

void TaskGuidePointer::PointAtTaskNpc() {
    if (Panel().isShown) isShown = false;
    const Ref<AuraCharacter> npc = World::FindTaskNpc();
    if (!npc) return;
    PointBeside(npc);
}

void TaskGuidePointer::PointAtPlacedFrame(int index) {
    const Ref<MapLabel> label = MapLabel::labels.ElementAt(index);
    if (Panel().isShown || !label) return;
    PointInWorld(label->box.x + label->box.width / 2, label->box.y + Background::actorYOffset + 30);
    // The hand follows the label: it is hidden as long as the label is.
    isShown = label->shown && !label->hidden;
}

bool TaskGuidePointer::PointAtOwnItem() {
    constexpr int wanted = 73;
    const int playerId = Player::Me()->charId;
    for (const Ref<MapItem> &item : World::mapItems) {
        // Only an item of the wanted template that belongs to this player counts. The first one
        // found is taken, and the result tells the caller whether to look for a monster instead.
        if (item->ownerId != playerId || item->itemTemplate->id != wanted) continue;
        PointInWorld(item->x, item->y + 5);
        knocksTwice = true;
        return true;
    }
    return false;
}

void TaskGuidePointer::PointAtMonster() {
    if (Panel().isShown) isShown = false;
    for (const Ref<Monster> &monster : World::monsters) {
        // Takes the first active monster in the list, not the nearest.
        if (monster->IsInactive()) continue;
        return PointBeside(monster);
    }
}

void TaskGuidePointer::PointAtItemCell() {
    PointAt(Panel().listX + 5, Panel().listY + 5);
}

void TaskGuidePointer::PointAtMenuButton() {
    const Ref<Command> menu = TouchControls::menuCommand;
    // Without the command there is nothing to point at, so the hand goes as well.
    if (!menu) return Hide();
    PointAt(menu->x, menu->y + 13);
    isMirrored = true;
}

// It rests, jumps, and does so again; where the player shall tap twice, it shows that.
void TaskGuidePointer::Bob() {
    constexpr int restSteps = 50, jumpSteps = 4, knockSteps = 10, high = 4, low = 2;
    // A round takes 54 steps, or 60 where two taps are shown. The remainder also fits an old count
    // to a shorter round: 57 goes on as 58 % 54 = 4.
    bobStep = (bobStep + 1) % (restSteps + (knocksTwice ? knockSteps : jumpSteps));
    const int step = bobStep - restSteps;
    // While resting step is negative, and the hand lies at 0. Steps 2 and 3 give 4, and in the
    // longer round 4 and 5 give 2, 6 and 7 give 4 again, 8 and 9 give 2: two knocks.
    bob = step < 2 ? 0 : step / 2 % 2 == 1 ? high : low;
    // Step 2 comes once a round, so the hint is added once and not on every step.
    if (knocksTwice && isShown && step == 2)
        FlyingTexts::Add("Nhấn 2 lần", x, y + 10, 0, -1, FlyingTexts::Hint);
}

void TaskGuidePointer::Paint(GraphicsContext &g) {
    if (!ScreenBase::IsInGame() || InfoPopup::scrollingPopup) return;
    // Painted before isShown is asked, because the arrow may be there without the hand, as on the
    // way up.
    PaintEdgeArrow(g);
    // With the menu open the hand waits until it has stopped sliding.
    if (!isShown || (CommandMenu::instance->isOpen && CommandMenu::instance->slideTick != 0)) return;
    // The panel or a popup lies over the world, so a hand for something in the world would point
    // at the wrong thing.
    if (isInWorld && (Panel().isShown || InfoPopup::currentPopup)) return;

    constexpr int beside = 15, width = 14, height = 16;
    isInWorld ? Camera::ResetClip(g) : Screen::ResetClip(g);
    // The hand moves sideways as it rises, mirrored or not. For x = 100 and a bob of 4 its left
    // edge is at 100 + 4 - 15 = 89, mirrored at 100 - 4 + 15 = 111.
    const int reach = isMirrored ? -bob : bob;
    g.DrawRegion(GamePanel::handImage, 0, 0, width, height, isMirrored ? 2 : 0,
                 x + reach + (isMirrored ? beside : -beside), y - bob, AnchorCombos::TopLeft);
    // Only the high position of 4 passes, so the flare flashes with the knock and not at 2.
    if (bob > 2) g.DrawImage(Command::flareImage, x + reach, y - bob, AnchorCombos::Centre);
    // Gives the screen's clip back to whatever is painted next.
    Screen::ResetClip(g);
}

void TaskGuidePointer::PaintEdgeArrow(GraphicsContext &g) {
    // Points on the screen need no arrow, and under a panel or popup it would mislead.
    if (!hasEdgeArrow || !isInWorld || InfoPopup::currentPopup || Panel().isShown) return;
    Hud::PaintEdgeArrow(g, x, y);
}
