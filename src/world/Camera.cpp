#include "world/Camera.h"

#include <algorithm>

#include "actors/Character.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "world/TileMap.h"

void Camera::Layout(int centreX, int centreY) {
    viewWidth = Screen::width;
    viewHeight = Screen::height;
    halfViewWidth = viewWidth / 2;
    halfViewHeight = viewHeight / 2;
    twoThirdsViewHeight = 2 * viewHeight / 3;
    lookAhead = viewWidth / 6;

    // The map ends one tile before its last column and row.
    maxX = TileMap::tileSize * (TileMap::width - 1) - viewWidth;
    maxY = TileMap::tileSize * (TileMap::height - 1) - viewHeight;

    auto player = Character::MyCharacter();
    const bool atPlayer = centreX == -1 && centreY == -1;
    x = (atPlayer ? player->x - halfViewWidth : centreX - (viewHeight - 120)) + player->direction * lookAhead;
    y = (atPlayer ? player->y : centreY) - twoThirdsViewHeight;
    ClampCurrent();
    targetX = x;
    targetY = y;
    FindVisibleTiles();
}

void Camera::ClampCurrent() {
    x = std::min(std::max(x, TileMap::tileSize), maxX);
    y = std::min(std::max(y, 0), maxY);
}

void Camera::FindVisibleTiles() {
    constexpr int tile = TileMap::tileSize;
    const int columns = viewWidth / tile + (viewWidth % tile == 0 ? 2 : 3), rows = viewHeight / tile + 2;
    firstTileColumn = std::max(0, x / tile - 1);
    firstTileRow = std::max(0, y / tile);
    lastTileColumn = std::min(TileMap::width, firstTileColumn + columns);
    lastTileRow = std::min(TileMap::height - 1, firstTileRow + rows);
}

// Not built yet.
void Camera::Update() {}

// Not built yet.
void Camera::Follow(int x, int y, int direction) {}

// Not built yet.
bool Camera::SeesColumn(int x) {
    return {};
}

bool Camera::Sees(int mapX, int mapY) {
    constexpr int below = 30;
    return mapX >= x && mapX <= x + viewWidth && mapY >= y && mapY <= y + viewHeight + below;
}

void Camera::ResetClip(GraphicsContext &g) {
    Screen::ResetClip(g);
    g.Translate(-x, -y);
}

// Not built yet.
void Camera::StartShake(int x, int y) {}
