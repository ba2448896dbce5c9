// How the panels move, and what keys and the pointer do with their tabs and lists.

#include <algorithm>
#include <utility>

#include "screens/ClanEmblemPopup.h"
#include "screens/InputPrompt.h"
#include "screens/gamepanel/CombineAnimation.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/gamepanel/PanelPage.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/GameKey.h"
#include "ui/Keys.h"
#include "ui/Pointer.h"
#include "ui/StatusNotice.h"

namespace {

constexpr int tabY = 52, tabHeight = 25;

bool Take(int key) {
    return std::exchange(Keys::pressed[key], false);
}

bool IsInside(const Ref<GamePanel> &panel, int x, int y) {
    return panel && x >= panel->x && x <= panel->x + panel->width && y >= 0 && y <= panel->height;
}

// Pressed and let go there.
bool IsTappedBesidePanels() {
    const auto isBeside = [](int x, int y) {
        return !IsInside(GamePanel::instance, x, y) && !IsInside(GamePanel::second, x, y);
    };
    return Pointer::isUp && isBeside(Pointer::x, Pointer::y) && isBeside(Pointer::pressX, Pointer::pressY);
}

}  // namespace

// Whatever lies over them: a dragon waits long for its answer.
void GamePanel::SlidePanels() {
    for (const Ref<GamePanel> &panel : {instance, second})
        if (panel && panel->isShown) panel->Slide();
}

void GamePanel::UpdatePanels() {
    if (const Ref<CombineAnimation> animation = CombineAnimation::running) {
        Keys::ClearPressed();
        return animation->Step();
    }
    if (ClanEmblemPopup::IsOpen()) return ClanEmblemPopup::HandleInput();
    for (const Ref<GamePanel> &panel : {instance, second}) {
        if (!panel || !panel->isShown) continue;
        panel->Update();
        panel->list.TurnWithWheel();  // also in the panel that doesn't have the keys
        if (panel->HasPointer()) isSecondFocused = !panel->IsMain();
    }
    for (const Ref<GamePanel> &panel : {instance, second})
        if (panel && panel->IsAsking()) return panel->inputBox->TakeButtons();

    const Ref<GamePanel> focused = second && isSecondFocused ? second : instance;
    if (focused->isShown) focused->HandleInput();
}

// A tap or a drag belongs to where it began.
bool GamePanel::HasPointer() const {
    return (Pointer::isDown || Pointer::isUp) &&
           Box{x, y, width, height}.Has(Pointer::pressX, Pointer::pressY);
}

bool GamePanel::IsAsking() const {
    return inputBox && inputBox->isShown;
}

void GamePanel::Update() {
    if (itemInfo) HideDetails();                                       // the menu that they stood on is gone
    if (IsAsking()) return Ref(inputBox)->Update();                    // the answer may ask for the next
    if (!isClosing && tabMemory.Size() != TabCount()) OpenPage(page);  // a new task has brought one more

    list.Update();
    tabMemory[currentTab] = list.shownY;
    Body().Update(*this);
    if (stepsUntilSelection > 0 && --stepsUntilSelection == 0 && selectedRow >= 0) Body().Choose(*this);
}

void GamePanel::Slide() {
    constexpr int near = 9;
    if (openSteps > 0) --openSteps;
    slideOffset += (slideTarget - slideOffset) / 2;
    if (std::abs(slideTarget - slideOffset) <= near) slideOffset = slideTarget;
    if (!isClosing || slideOffset != slideTarget) return;

    SetShown(false);
    isClosing = false;
    if (!IsMain()) return CloseSecond();
    if (const auto next = std::exchange(whenClosed, nullptr)) next();
}

// ---- Keys and taps.

void GamePanel::HandleInput() {
    // What is pressed now isn't meant for what comes.
    if (isClosing || StatusNotice::IsWaiting()) return Keys::ClearPressed();
    if (closeCommand->IsTapped()) return CloseOrBack();
    if (Take(GameKey::RightSoft)) return instance->CloseOrBack();
    if (IsTappedBesidePanels()) return PanelPage::Of(instance->page).TapBeside(*instance);

    HandleTabPointer();
    if (Body().HandleInput(*this)) return Keys::ClearPressed();
    if (Take(GameKey::LeftSoft) || Take(GameKey::Fire)) stepsUntilSelection = 2;
    HandleTabKeys();
    HandleListPointer();
    if (Body().IsForReading()) {
        ScrollByHeldKeys();
    } else {
        HandleListKeys();
        Keys::ClearHeld();
    }
    Keys::ClearPressed();
}

// From the last tab the way leads to the second panel, if there is one.
void GamePanel::HandleTabKeys() {
    const int tabs = tabMemory.Size();
    if (Take(GameKey::Right)) {
        if (IsMain() && second && currentTab == tabs - 1)
            isSecondFocused = true;
        else
            ChooseTab((currentTab + 1) % tabs);
    }
    if (Take(GameKey::Left)) {
        if (!IsMain())
            isSecondFocused = false;
        else
            ChooseTab((currentTab + tabs - 1) % tabs);
    }
}

void GamePanel::HandleTabPointer() {
    pointedTab = -1;
    if (list.dragging) return;
    const int tabs = PanelPage::Of(page).Tabs(*this).Size();
    for (int i = 0; i < tabs; ++i)
        if (Pointer::IsInRect(tabBarX + i * tabWidth, tabY, tabWidth - 1, tabHeight)) pointedTab = i;
    if (pointedTab == -1 || !Pointer::isUp || !Pointer::isTap) return;
    Pointer::isUp = false;
    if (pointedTab != currentTab) return ChooseTab(pointedTab);
    list.targetY = 0;
    Select(-1);
}

void GamePanel::ChooseTab(int tab) {
    if (tab == currentTab) return;
    ClientOptions::Instance()->PlayPageTurning();
    currentTab = lastTab[static_cast<int>(page)] = tab;
    HideDetails();
    EnterTab();
}

void GamePanel::HandleListKeys() {
    if (rowCount <= 0) return;
    const int before = selectedRow;
    if (Take(GameKey::Up)) Select(selectedRow <= 0 ? rowCount - 1 : selectedRow - 1);
    if (Take(GameKey::Down)) Select((selectedRow + 1) % rowCount);
    if (selectedRow == before) return;
    selectedColumn = 0;
    const int top = Body().AreaOf(*this, selectedRow).y - listY;
    list.targetY = list.shownY = std::clamp(top - listHeight / 2, 0, list.maxY);
}

void GamePanel::ScrollByHeldKeys() {
    constexpr int step = 5;
    const int way = Keys::held[GameKey::Down] - Keys::held[GameKey::Up];
    if (way != 0) list.targetY = list.shownY = std::clamp(list.shownY + way * step, 0, list.maxY);
}

// A tap is for what lay there when it began, though the list is told anew meanwhile. It is seen before its
// row acts; a row that was held has been seen.
void GamePanel::HandleListPointer() {
    constexpr int seen = 10;
    const bool begins = !list.dragging, wasHeld = list.dragging && list.selectedIndex != -1;
    const SmallRecord touch = list.UpdateTouch();
    if (begins && (touch.isDragging || touch.tapped))
        touched = list.TouchedRow(Body().RowAt(*this, Pointer::pressX, Pointer::pressY));
    const bool hasMoved = touch.isDragging && Pointer::y != Pointer::pressY;
    const bool isHeld = touch.isDragging && touch.index != -1;
    if (touch.tapped || isHeld) {
        Select(list.Find(touched));
        selectedColumn = Body().ColumnAt(*this, selectedRow, Pointer::x);
    } else if (hasMoved) {
        Select(-1);
    }
    if (!touch.tapped) return;
    stepsUntilSelection = wasHeld ? 1 : seen;
    if (!wasHeld) ClientOptions::Instance()->PlayPageTurning();
}
