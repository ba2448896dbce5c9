#include "screens/GameWindows.h"

// Not built yet.
bool GameWindows::IsInputBlocked() {
    return {};
}

// Not built yet.
void GameWindows::LoadImages() {}

// Not built yet.
bool GameWindows::HandleInput() {
    return {};
}

// Not built yet.
void GameWindows::Paint(GraphicsContext &g) {}

// Not built yet.
void GameWindows::CloseAll() {}

// Not built yet.
bool GameWindows::IsOpen(unsigned asks) {
    return {};
}
