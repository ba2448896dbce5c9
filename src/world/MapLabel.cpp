/*
 * Lays out the captions of the map and decides at each step which are seen and where. Place fixes
 * a caption's rectangle on the map; Update derives the painted one from it, so it has to run after
 * the camera has moved and before Paint. The same update counts down the highlight, performs the
 * command at its end and lets the quest show a guided caption.
 */
#include "world/MapLabel.h"

#include <algorithm>

#include "actors/Player.h"
#include "actors/TaskRecord.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "ui/Command.h"
#include "ui/Room.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

constexpr int lineHeight = 12;

// 62 becomes 70, while 60 stays 60.
int RoundUp(int size) {
    constexpr int whole = 10;
    return (size + whole - 1) / whole * whole;
}

}  // namespace

MapLabel::MapLabel(const std::string &text, int x, int y) {
    constexpr int margin = 10, narrow = 60, wide = 100;
    const int textWidth = BitmapFont::fontBoldBrown->GetWidth(text);
    // Text of up to 50 pixels gets a caption of 60, longer text one of 100, in which it is
    // wrapped. A screen 128 wide gives all its width.
    width = Screen::width == 128 ? 128 : textWidth <= narrow - margin ? narrow : wide;
    lines = BitmapFont::fontBoldBrown->SplitLines(text, width - margin);
    Place(x, y);
}

// These lines are taken as they come, without wrapping; the widest one sets the width.
void MapLabel::SetLines(const Array<std::string> &newLines, int x, int y) {
    shown = true;
    lines = newLines;
    width = 0;
    for (auto &line : lines) width = std::max(width, BitmapFont::fontBoldBrown->GetWidth(line));
    width += 20;
    Place(x, y);
}

void MapLabel::Place(int x, int y) {
    constexpr int tile = TileMap::tileSize;
    int mapWidth = TileMap::width * tile, height = lineHeight * lines.Size();
    // One line in a width of 60 gives a box of 70 by 30 whose lower edge is at y: 12 + 18 above
    // it, and 12 + 13 rounded up to 30.
    place = {x - width / 2 - 1, y - height - 18, RoundUp(width + 2), RoundUp(height + 13)};

    // At the first and last column of the map the caption stands beside its place; it always stays on the
    // map.
    if (x >= 0 && x <= tile) place.x = x - width / 2 + place.width / 2 + 29;
    if (x >= mapWidth - tile && x <= mapWidth) place.x -= place.width / 2 + 6;
    while (place.x <= 30) place.x += 2;
    while (place.Right() >= mapWidth - 30) place.x -= 2;
    box = place;
}

void MapLabel::Update() {
    auto player = Player::Me();
    auto task = player->task;
    bool isLed = task && task->IsFirst();

    box = place;
    box.y -= Background::actorYOffset;
    const int x = box.x - Camera::x, y = box.y - Camera::y;
    const bool isAboveOrBelow = y + box.height < 0 || y > Screen::height;
    // While the first task leads the player, being on the screen is enough. Otherwise the
    // caption's middle must be within 100 pixels of the player, left or right.
    const bool isBeside =
        isLed ? x + box.width < 0 || x > Screen::width : std::abs(place.x + box.width / 2 - player->x) > 100;
    hidden = isAboveOrBelow || isBeside;
    if (IsSeen()) {
        // Room works in screen coordinates, so the camera is taken off before and added again
        // after. Unseen captions take no room.
        const Box free = Room::Near({x, y, box.width, box.height});
        Room::Take(free);
        box.x = free.x + Camera::x;
        box.y = free.y + Camera::y;
    }

    // Performs once, in the update that brings the count to 0; a count that is 0 already does
    // nothing.
    if (highlightCountdown > 0 && --highlightCountdown == 0 && command) command->Perform();
    if (guided) FollowTask(task);
}

void MapLabel::FollowTask(const Ref<TaskRecord> &task) {
    if (task && task->IsFirst()) {
        // Of steps 0 to 5 only step 1 shows it; any other step leaves it as it was.
        if (task->stepIndex >= 0 && task->stepIndex <= 5) shown = task->stepIndex == 1;
        return;
    }
    constexpr int delay = 50;
    // Without the first task it appears at the 50th update that finds it not shown, and this
    // method doesn't take it away again.
    if (!shown) shown = ++guideTicks >= delay;
}

bool MapLabel::IsSeen() const {
    return shown && !hidden && !lines.empty() && !areHidden;
}

void MapLabel::Paint(GraphicsContext &g) const {
    if (!IsSeen()) return;
    bool isHighlighted = highlightCountdown > 0;
    g.FillTranslucentRect(box.x, box.y, box.width, box.height, isHighlighted ? 0xFFFFFF : 0);

    auto &font = isHighlighted ? BitmapFont::fontBoldDarkGreen : BitmapFont::fontBoldWhite;
    int lineY = box.y + box.height / 2 - lineHeight * lines.Size() / 2;
    for (auto &line : lines) {
        font->DrawString(g, line, box.x + box.width / 2, lineY, BitmapFont::AlignCenter);
        lineY += lineHeight;
    }
}

void MapLabel::UpdateAll() {
    // The size is asked anew each time, because a caption's command runs inside this loop.
    for (int i = 0; i < labels.Size(); ++i) labels.ElementAt(i)->Update();
}

void MapLabel::PaintAll(GraphicsContext &g) {
    for (int i = 0; i < labels.Size(); ++i) labels.ElementAt(i)->Paint(g);
}
