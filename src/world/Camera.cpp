#include "world/Camera.h"

#include <algorithm>
#include <cmath>

#include "actors/Player.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "ui/ClientOptions.h"
#include "world/TileMap.h"

namespace {

const OnLeavingGame leaving([] { Camera::worldShakeFrames = 0; });

}  // namespace

Camera::Wave Camera::wave;

void Camera::Layout(int centreX, int centreY) {
    viewWidth = Screen::width;
    viewHeight = Screen::height;
    halfViewWidth = viewWidth / 2;
    twoThirdsViewHeight = 2 * viewHeight / 3;
    lookAhead = viewWidth / 6;

    // The map ends one tile before its last column and row.
    minX = TileMap::tileSize;
    maxX = TileMap::tileSize * (TileMap::width - 1) - viewWidth;
    if (maxX < minX) minX = maxX = (minX + maxX) / 2;  // a narrow one lies in the middle
    maxY = TileMap::tileSize * (TileMap::height - 1) - viewHeight;

    auto player = Player::Me();
    const bool atPlayer = centreX == -1 && centreY == -1;
    const int left = atPlayer ? player->x - halfViewWidth : centreX - (viewHeight - 120);
    x = targetX = InMapX(left + player->direction * lookAhead);
    y = targetY = InMapY((atPlayer ? player->y : centreY) - twoThirdsViewHeight);
    fractionX = fractionY = beat = 0;
    heights.fill(player->y);
    FindVisibleTiles();
}

void Camera::LookFrom(int left) {
    x = targetX = InMapX(left);
    FindVisibleTiles();
}

void Camera::Update() {
    GameUtil::Ease(x, InMapX(targetX), fractionX);
    y -= beat;
    GameUtil::Ease(y, InMapY(targetY), fractionY);
    y += beat;
    FindVisibleTiles();
}

// Whoever rises is faster and slower by turns of four steps: the view goes along, or they would tremble.
int Camera::Beat() {
    constexpr int most = 2;
    const auto &[now, one, two, three, four] = heights;
    const int next = now + three - four;
    return std::clamp(most * ((3 * (next + three) - 2 * (now + one + two)) / 8), -most, most);
}

void Camera::Follow(int centreX, int centreY, int direction) {
    constexpr int wide = 240;  // enough to see what comes
    targetX = centreX - halfViewWidth + (viewWidth < wide ? direction * lookAhead : 0);
    targetY = centreY - twoThirdsViewHeight;
    std::shift_right(heights.begin(), heights.end(), 1);
    heights[0] = centreY;
    y -= beat;
    beat = std::min(Beat(), std::max(maxY - y, 0));  // below the map there is nothing
    y += beat;
}

bool Camera::SeesColumn(int mapX) {
    return x <= mapX && mapX <= x + viewWidth;
}

int Camera::InMapX(int x) {
    return std::clamp(x, minX, maxX);
}

// Whoever flies along the upper edge is seen whole: there is more sky above the map.
int Camera::HighestY() {
    constexpr int figure = 60, sky = 2 * TileMap::tileSize;
    return std::clamp(Player::Me()->y - figure, -sky, 0);
}

int Camera::InMapY(int y) {
    return std::min(std::max(y, HighestY()), maxY);
}

void Camera::FindVisibleTiles() {
    constexpr int tile = TileMap::tileSize;
    const int columns = viewWidth / tile + (viewWidth % tile == 0 ? 2 : 3), rows = viewHeight / tile + 2;
    firstTileColumn = std::max(0, x / tile - 1);
    firstTileRow = std::max(0, y / tile);
    lastTileColumn = std::min(TileMap::width, firstTileColumn + columns);
    lastTileRow = std::min(TileMap::height - 1, firstTileRow + rows);
}

bool Camera::Sees(int mapX, int mapY, int halfWidth, int height) {
    return mapX + halfWidth >= x && mapX - halfWidth <= x + viewWidth && mapY >= y &&
           mapY - height <= y + viewHeight;
}

void Camera::ResetClip(GraphicsContext &g) {
    Screen::ResetClip(g);
    g.Translate(-x, -y);
}

void Camera::StartShake(int mapX) {
    if (wave.isOn) return;
    ClientOptions::Instance()->PlayEarthquake();
    wave = {true, 0, 0, mapX - x};
}

void Camera::StepShaking() {
    constexpr int growth = 5, over = -1, end = -20;
    if (worldShakeFrames > 0) --worldShakeFrames;
    if (!wave.isOn) return;
    wave.step += growth;
    if (wave.radius >= 0) {
        wave.radius += wave.step;
        if (wave.radius >= std::max(wave.x, TileMap::pixelWidth)) wave.radius = over;
    } else if (--wave.radius <= end) {
        wave = {};
    }
}

// Light as long as the wave runs over the map, softly up and down: quick flashes hurt some eyes. It shakes
// for a moment afterwards.
void Camera::PaintShockWave(GraphicsContext &g) {
    constexpr float brightest = 0.7f;
    if (wave.radius <= 0) return;
    const float extent = static_cast<float>(std::max(wave.x, TileMap::pixelWidth));
    const float share = std::sqrt(static_cast<float>(wave.radius) / extent);
    g.SetColorAlpha(0xFFFFFF, brightest * 4 * share * (1 - share));
    g.FillRect(0, 0, Screen::width, Screen::height);
}

// Beyond an edge there is one more tile to see, the harder to reach the farther. Below the map there is
// nothing.
void Camera::Drag(int dx, int dy) {
    auto drag = [](int &position, int change, int least, int most, int room) {
        constexpr int elastic = 3;
        const int beyond = std::max(least - position, position - most);
        position -= beyond > elastic ? change * elastic / beyond : change;
        position = std::max(least - TileMap::tileSize, std::min(position, most + room));
    };
    drag(x, dx, minX, maxX, TileMap::tileSize);
    drag(y, dy, HighestY(), maxY, 0);
    targetX = InMapX(x);
    targetY = InMapY(y);
}
