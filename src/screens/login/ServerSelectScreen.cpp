/*
 * Shows the servers of one region as a grid and hands the chosen one to the login screen.
 * ShowRegion rebuilds the buttons from LoginScreen::servers, lays them out and marks the cursor's.
 * Taps and the fire key both perform a button, which ends in Choose. That looks the server up
 * again, since the buttons may be older than the table.
 */
#include "screens/login/ServerSelectScreen.h"

#include <algorithm>

#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "net/GameSession.h"
#include "screens/login/LoginScreen.h"
#include "ui/ClientOptions.h"
#include "ui/Command.h"
#include "ui/Keys.h"
#include "world/Background.h"
#include "world/Camera.h"

namespace {

constexpr int showOthers = 97, showHome = 98;  // actions
constexpr int gap = 5, cellWidth = Command::standardWidth + gap;

int RowHeight() {
    return ScreenBase::softKeyHeight + gap;
}

bool HasOtherRegions() {
    return std::ranges::any_of(LoginScreen::servers,
                               [](const GameServer &server) { return server.region != 0; });
}

}  // namespace

void ServerSelectScreen::SwitchToMe() {
    ClientOptions::Instance()->StopAllSounds();
    LoginScreen::LoadLoginBackground();
    ShowRegion(true);
    ScreenBase::SwitchToMe();
}

void ServerSelectScreen::ShowRegion(bool isHome) {
    showsHome = isHome;
    items.clear();
    cursor = 0;
    for (const GameServer &server : LoginScreen::servers) {
        // Region 0 is home; all other regions share the second page.
        if ((server.region == 0) != isHome) continue;
        // The size before the button is added is the index that it will get.
        if (server == LoginScreen::selectedServer) cursor = items.Size();
        // The lambda holds its own copy of the server, so the button outlives a change of the
        // table.
        items.push_back(Make<Command>(server.name, [=, this] { Choose(server); }));
    }
    // Marking comes second, because the layout makes new region buttons, which start without their
    // mark.
    LayoutGrid();
    MarkChosen();
}

// Three columns at most, unless there are more servers than the screen is high.
void ServerSelectScreen::LayoutGrid() {
    constexpr int wideScreen = 244;
    const int width = Screen::width, height = Screen::height, count = items.Size();
    const int regionsHeight = RowHeight() + gap;
    // The room for the region buttons is taken off twice, as the grid is centred. With height 240
    // and rows of 30 that leaves 169 / 30 = 5 rows, so 20 servers ask for 4 columns, if the width
    // has room for them.
    const int mostRows = std::max(1, (height - 2 * regionsHeight - 1) / RowHeight());
    columns = std::clamp(count, 1, width < wideScreen ? 2 : 3);
    columns = std::max(columns, std::min((count + mostRows - 1) / mostRows, width / cellWidth));

    int cell = cellWidth;  // all are as wide as the longest name needs
    for (const Ref<Command> &item : items) cell = std::max(cell, Command::WidthFor(item->caption) + gap);
    // Long names may widen a cell up to its share of the screen, but it never gets narrower than a
    // standard one.
    cell = std::max(cellWidth, std::min(cell, width / columns));

    const int rows = (count + columns - 1) / columns;
    // The gap is added back because the last column needs none after it; so the buttons themselves
    // are centred.
    const int left = (width - columns * cell + gap) / 2, top = (height - rows * RowHeight()) / 2;
    for (int i = 0; i < count; ++i) {
        items[i]->x = left + i % columns * cell;
        items[i]->y = top + i / columns * RowHeight();
        items[i]->Widen(cell - gap);
    }
    PlaceRegions(top - regionsHeight);
}

void ServerSelectScreen::PlaceRegions(int y) {
    // Cleared first, so that the buttons vanish when a new list has no other regions.
    leftCommand = rightCommand = nullptr;
    if (!HasOtherRegions()) return;
    const int middle = Screen::width / 2;
    leftCommand = Make<Command>("VIỆT NAM", this, showHome, nullptr, middle - cellWidth + gap / 2, y);
    rightCommand = Make<Command>("GLOBAL", this, showOthers, nullptr, middle + gap / 2 + 1, y);
}

void ServerSelectScreen::Update() {
    LoginScreen::ScrollScenery();
    const auto shown = items;  // another region may take their place
    for (int i = 0; i < shown.Size(); ++i) {
        const bool isTapped = shown[i]->IsTapped();
        if (shown[i]->isPressed) cursor = i;
        if (isTapped) return shown[i]->Perform();
    }
}

void ServerSelectScreen::UpdateSoftKeys() {
    MoveCursor();
    if (Keys::pressed[GameKey::Fire] && items.Has(cursor)) {
        // Performing it may rebuild items; this reference keeps the command alive until its work
        // is done.
        const Ref<Command> chosen = items[cursor];
        return chosen->Perform();
    }
    ScreenBase::UpdateSoftKeys();
    // The base class has to see the keys before they are cleared.
    Keys::ClearPressed();
    MarkChosen();
}

void ServerSelectScreen::MoveCursor() {
    const auto &pressed = Keys::pressed;
    const int column = cursor % columns;
    if (pressed[GameKey::Left] && column > 0)
        --cursor;
    else if (pressed[GameKey::Right] && column < columns - 1)
        ++cursor;
    else if (pressed[GameKey::Up] && cursor >= columns)
        cursor -= columns;
    else if (pressed[GameKey::Down] && cursor / columns < (items.Size() - 1) / columns)
        cursor += columns;
    // Down may aim at a gap in the last row: with 7 items in 3 columns, 5 becomes 8 and is brought
    // back to 6, the last. With no items the cursor stays at 0.
    cursor = std::clamp(cursor, 0, std::max(0, items.Size() - 1));
}

void ServerSelectScreen::MarkChosen() {
    for (int i = 0; i < items.Size(); ++i) items[i]->isPressed = i == cursor;
    if (const Ref<Command> &region = showsHome ? leftCommand : rightCommand) region->isPressed = true;
}

void ServerSelectScreen::Paint(GraphicsContext &g) const {
    Background::Paint(g);
    for (const Ref<Command> &item : items) item->Paint(g);
    ScreenBase::Paint(g);
}

void ServerSelectScreen::PerformAction(int action, const Parameter &parameter) {
    if (action == showHome || action == showOthers) ShowRegion(action == showHome);
}

// Another list may have come since these were shown.
void ServerSelectScreen::Choose(const GameServer &server) {
    const auto now = LoginScreen::FindServer(server);
    if (!now) return ShowRegion(showsHome);
    // Emptied before SelectServer connects, so that what was queued earlier doesn't wait for the
    // new server.
    GameSession::ClearSendQueue();
    LoginScreen::instance->SelectServer(*now);
    LoginScreen::instance->SwitchToMe();
}
