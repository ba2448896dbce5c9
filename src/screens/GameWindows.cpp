/*
 * Keeps the windows over the game in one table of function pointers and treats them alike, without
 * a common base class. The order of the rows is the order on the screen: Paint walks up,
 * HandleInput and Highest walk down and stop at the first open one. Each window keeps its own open
 * flag, and the table only asks for it. A window is opened through Open, which closes the others
 * first.
 */
#include "screens/GameWindows.h"

#include <algorithm>
#include <utility>

#include "auto/AutoItemPanel.h"
#include "core/Array.h"
#include "core/OnLeavingGame.h"
#include "gfx/GraphicsContext.h"
#include "net/AnswersDue.h"
#include "screens/CommandMenu.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/PanelPage.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/Dialogs.h"
#include "ui/Keys.h"
#include "ui/ScreenBase.h"
#include "ui/StatusNotice.h"
#include "windows/CollectionPanel.h"
#include "windows/EventRankingPanel.h"
#include "windows/FirstTopUpWindow.h"
#include "windows/LuckyWheelTab.h"
#include "windows/MailboxWindow.h"
#include "windows/MissionBookPanel.h"
#include "windows/NewsBoardPanel.h"
#include "windows/RadarScanTab.h"
#include "windows/RewardWindow.h"
#include "windows/WalletTopUpWindow.h"
#include "windows/WelfarePanel.h"
#include "windows/WorldMapWindow.h"

namespace {

const OnLeavingGame leaving(GameWindows::CloseAll);

using Row = GameWindows::Row;

template <class Window>
constexpr Row Of(std::string_view name) {
    // A window needs the static members named here, or it does not compile. One with other names
    // gets its row written out by hand in the table.
    Row row{name,         [] { return Window::isOpen; }, Window::LoadImages, Window::Update, Window::Paint,
            Window::Close};
    // Part is optional: a window without it keeps the null pointer, which Highest counts as part
    // 0.
    if constexpr (requires { Window::Part(); }) row.part = Window::Part;
    return row;
}

// From the lowest to the one on top.
constexpr Row rows[] = {
    {"world map", WorldMapWindow::IsOpen, WorldMapWindow::LoadImages, WorldMapWindow::HandleInput,
     WorldMapWindow::Paint, WorldMapWindow::Close},
    {"player panel", [] { return PlayerPanel::isShow; }, PlayerPanel::LoadImages, PlayerPanel::Update,
     PlayerPanel::Paint, PlayerPanel::Close, PlayerPanel::Part},
    Of<FirstTopUpWindow>("first top-up"),
    Of<WelfarePanel>("welfare"),
    Of<NewsBoardPanel>("news board"),
    Of<CollectionPanel>("collection"),
    {"top-up by bank", [] { return WalletTopUpWindow::isOpen; }, nullptr, WalletTopUpWindow::HandleInput,
     WalletTopUpWindow::Paint, WalletTopUpWindow::Close},
    Of<EventRankingPanel>("event ranking"),
    Of<LuckyWheelTab>("lucky wheel"),
    {"items used by themselves", [] { return AutoItemPanel::isOpen; }, nullptr, AutoItemPanel::HandleInput,
     AutoItemPanel::Paint, AutoItemPanel::Close},
    Of<RadarScanTab>("radar scan"),
    Of<MailboxWindow>("mailbox"),
    Of<MissionBookPanel>("mission book"),
    {"rewards", RewardWindow::IsOpen, RewardWindow::LoadImages, RewardWindow::HandleInput,
     RewardWindow::Paint, RewardWindow::Close, RewardWindow::Part},
};

// Few players open them all, so their pictures come when they are needed.
void LoadImagesOnce(int index) {
    static Table<bool, std::size(rows)> wereLoaded{};
    // Marked before the loading starts, so each window is loaded at most once, whichever of
    // HandleInput and Paint comes first. Rows without pictures have a null pointer here and are
    // skipped.
    if (!std::exchange(wereLoaded[index], true) && rows[index].load) rows[index].load();
}

}  // namespace

bool GameWindows::IsAnyWindowOpen() {
    return std::ranges::any_of(rows, [](const Row &row) { return row.isOpen(); });
}

int GameWindows::Highest() {
    constexpr int parts = 1000;
    // Row and part share one number: the player panel is row 1, so its part 3 gives 1003. Parts
    // have to stay below 1000, or they would run into the next row. The world map gives 0, which
    // is why none is -1.
    for (int i = std::ssize(rows) - 1; i >= 0; --i)
        if (rows[i].isOpen()) return parts * i + (rows[i].part ? rows[i].part() : 0);
    return -1;
}

bool GameWindows::IsInputBlocked() {
    return !ScreenBase::IsInGame() || InputPrompt::Instance()->isShown || CommandMenu::instance->isOpen ||
           InfoPopup::currentPopup || Dialogs::current || GamePanel::instance->isShown || IsAnyWindowOpen();
}

bool GameWindows::StopsWorld() {
    return MailboxWindow::isOpen && ScreenBase::IsInGame();
}

void GameWindows::Open(bool &isOpen) {
    if (isOpen || InputPrompt::Asking()) return;  // whoever is writing goes on
    MakeRoom();
    if (StatusNotice::IsWaiting()) StatusNotice::Hide();  // this is what came, and it takes taps
    // Set last, because MakeRoom closes this window along with the others.
    isOpen = true;
}

bool GameWindows::IsTold(AnswersDue &due) {
    // Asked before TakeList, which may change the answer. A panel's answer is taken only while no
    // list is due, so a list that came by itself does not use it up.
    const bool isAnswer = !due.IsListDue() && PanelPage::TakeAnswer();
    return !due.TakeList() || isAnswer;
}

void GameWindows::MakeRoom() {
    for (const Row &row : rows)
        if (row.close != RewardWindow::Close) row.close();
}

bool GameWindows::HandleInput() {
    // What lies over the windows gets the tap, also where it has no button.
    if (Dialogs::current || InfoPopup::pagedPopup || InfoPopup::scrollingPopup) return IsAnyWindowOpen();
    for (int i = std::ssize(rows) - 1; i >= 0; --i) {
        if (!rows[i].isOpen()) continue;
        LoadImagesOnce(i);
        // What lies over the window itself, such as a prompt, takes the key first.
        if (rows[i].handleInput) rows[i].handleInput();
        // Comes after the window's own input: one that used and cleared the key stays open.
        // Otherwise the key is cleared here, so it closes one window and not the next one too.
        if (std::exchange(Keys::pressed[GameKey::RightSoft], false)) rows[i].close();
        // Only the highest open window gets input; those below wait, even if this one had no use
        // for the tap.
        return true;
    }
    return false;
}

void GameWindows::Paint(GraphicsContext &g) {
    for (int i = 0; i < std::ssize(rows); ++i) {
        if (!rows[i].isOpen()) continue;
        LoadImagesOnce(i);
        if (rows[i].paint) rows[i].paint(g);
    }
}

void GameWindows::CloseAll() {
    // Unlike MakeRoom this closes the rewards as well, since nothing may stay open into the next
    // game.
    for (const Row &row : rows) row.close();
}
