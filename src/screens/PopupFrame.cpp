/*
 * Paints the boxes that popups share, plain or tiled from a strip of pieces, and runs the captions
 * that float over the map. Place works out a caption's home from the lines and the width, so both
 * are set before it. In each step Update starts from that home, decides whether the caption is in
 * view, moves its box to free room on the screen and counts down to its command. Paint then only
 * reads the result. The captions stand in one shared list, which UpdateAll and PaintAll walk in
 * the same order.
 */
#include "screens/PopupFrame.h"

#include <algorithm>

#include "actors/Character.h"
#include "actors/TaskRecord.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/InfoPopup.h"
#include "screens/hud/Room.h"
#include "screens/hud/TaskGuidePointer.h"
#include "ui/Command.h"
#include "world/Background.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

constexpr int lineHeight = 12;
constexpr int piece = 10;  // of the strip that tiled boxes are cut from

// Where the pieces stand in the strip, from its top.
enum Piece { TopLeft, Top, TopRight, Left, Right, BottomLeft, Bottom, BottomRight };

// The pieces lie below one another, so the value of the enum gives the row to cut from: Bottom is
// 6 and starts at 60.
void DrawPiece(GraphicsContext &g, const Ref<Image> &strip, Piece which, int x, int y, int width = piece,
               int height = piece) {
    g.DrawRegion(strip, 0, piece * which, width, height, 0, x, y,
                 GraphicsContext::TOP | GraphicsContext::LEFT);
}

// Pieces that cover a length. The last one ends at the corner, but in boxes hardly larger than corners.
int PiecesFor(int length) {
    // A length of 25 takes 34 / 10 = 3 pieces, the last of them 5 long. A length of -5, where the
    // corners overlap, still takes one full piece, and -10 or less takes none.
    return length <= -piece ? 0 : std::max((length + piece - 1) / piece, length < 0 ? 1 : 0);
}

int SizeOf(int index, int length) {
    return length < 0 ? piece : std::min(piece, length - piece * index);
}

int RoundUp(int size) {
    return (size + piece - 1) / piece * piece;
}

}  // namespace

void PopupFrame::LoadImages() {
    auto load = [](Ref<Image> &image, const char *name) {
        // An image that is already there is kept, so calling this again loads only what is still
        // missing.
        if (!image) image = PackagedImages::LoadMain(name);
    };
    load(cornerImage, "myTexture2dbd3");
    load(popupImages[0], "myTexture2dimgPopup");
    load(popupImages[1], "myTexture2dimgPopup2");
}

void PopupFrame::PaintPopupBox(GraphicsContext &g, int x, int y, int width, int height, int colour,
                               bool tiled) {
    if (tiled) {
        PaintTiledBox(g, x, y, width, height, colour == 1);
    } else {
        PaintPlainBox(g, x, y, width, height, colour);
    }
}

void PopupFrame::PaintPlainBox(GraphicsContext &g, int x, int y, int width, int height, int colour) {
    // Black goes down first and the colour over it one pixel further in, which leaves a black
    // outline. Both leave the corners open for the corner image.
    g.SetColor(0);
    g.FillRect(x + 6, y, width - 13, height);
    g.FillRect(x, y + 6, width, height - 11);
    g.SetColor(colour);
    g.FillRect(x + 6, y + 1, width - 12, height - 2);
    g.FillRect(x + 1, y + 6, width - 2, height - 12);

    constexpr int cornerWidth = 7, cornerHeight = 6;
    int right = x + width - cornerWidth, bottom = y + height - cornerHeight;
    // One picture serves all four corners, turned by the transform.
    auto corner = [&](int cornerX, int cornerY, int transform) {
        g.DrawRegion(cornerImage, 0, 0, cornerWidth, cornerHeight, transform, cornerX, cornerY,
                     GraphicsContext::TOP | GraphicsContext::LEFT);
    };
    corner(x, y, 0);
    corner(right, y, 2);
    corner(x, bottom, 1);
    corner(right, bottom, 3);
}

void PopupFrame::PaintTiledBox(GraphicsContext &g, int x, int y, int width, int height, bool isSelected) {
    // The flag is the index: 0 is the normal strip, 1 the selected one.
    const Ref<Image> &strip = popupImages[isSelected];
    int right = x + width - piece, bottom = y + height - piece;
    DrawPiece(g, strip, TopLeft, x, y);
    DrawPiece(g, strip, TopRight, right, y);
    DrawPiece(g, strip, BottomLeft, x, bottom);
    DrawPiece(g, strip, BottomRight, right, bottom);
    const int across = width - 2 * piece, down = height - 2 * piece;
    for (int i = 0; i < PiecesFor(across); ++i) {
        DrawPiece(g, strip, Top, x + piece * (i + 1), y, SizeOf(i, across));
        DrawPiece(g, strip, Bottom, x + piece * (i + 1), bottom, SizeOf(i, across));
    }
    for (int i = 0; i < PiecesFor(down); ++i) {
        DrawPiece(g, strip, Left, x, y + piece * (i + 1), piece, SizeOf(i, down));
        DrawPiece(g, strip, Right, right, y + piece * (i + 1), piece, SizeOf(i, down));
    }
    g.SetColor(isSelected ? 0xB7E8B0 : 0xFFE5C7);
    g.FillRect(x + piece, y + piece, across, down);
}

PopupFrame::PopupFrame(const std::string &text, int x, int y) {
    constexpr int margin = 10, narrow = 60, wide = 100;
    const int textWidth = BitmapFont::fontBoldBrown->GetWidth(text);
    // A text of up to 50 pixels gets the narrow width of 60, a longer one is wrapped to 90 within
    // 100. A screen 128 wide uses its whole width.
    width = Screen::width == 128 ? 128 : textWidth <= narrow - margin ? narrow : wide;
    lines = BitmapFont::fontBoldBrown->SplitLines(text, width - margin);
    Place(x, y);
}

void PopupFrame::SetLines(const Array<std::string> &newLines, int x, int y) {
    shown = true;
    lines = newLines;
    // These lines are not wrapped: the widest one decides the width, with 20 pixels added.
    width = 0;
    for (auto &line : lines) width = std::max(width, BitmapFont::fontBoldBrown->GetWidth(line));
    width += 20;
    Place(x, y);
}

void PopupFrame::Place(int x, int y) {
    constexpr int tile = TileMap::tileSize;
    int mapWidth = TileMap::width * tile, height = lineHeight * lines.Size();
    // The size is rounded up to whole pieces, while `width` itself stays as it was. Two lines need
    // 24 + 13 = 37 and get 40; the top is at y - 42, so the box ends 2 pixels above the place.
    place = {x - width / 2 - 1, y - height - 18, RoundUp(width + 2), RoundUp(height + 13)};

    // At the first and last column of the map the caption stands beside its place; it always stays on the
    // map.
    if (x >= 0 && x <= tile) place.x = x - width / 2 + place.width / 2 + 29;
    if (x >= mapWidth - tile && x <= mapWidth) place.x -= place.width / 2 + 6;
    while (place.x <= 30) place.x += 2;
    while (place.Right() >= mapWidth - 30) place.x -= 2;
    box = place;
}

void PopupFrame::Update() {
    auto player = Character::MyCharacter();
    auto task = player->task;
    bool isLed = task && task->IsFirst();

    // Begun afresh from the home each time, or the shifts made for other boxes would add up from
    // step to step.
    box = place;
    box.y -= Background::actorYOffset;
    const int x = box.x - Camera::x, y = box.y - Camera::y;
    const bool isAboveOrBelow = y + box.height < 0 || y > Screen::height;
    // In the first task a caption counts as long as it is on the screen; otherwise its middle must
    // be within 100 pixels of the player.
    const bool isBeside =
        isLed ? x + box.width < 0 || x > Screen::width : std::abs(place.x + box.width / 2 - player->x) > 100;
    hidden = isAboveOrBelow || isBeside;
    // IsSeen reads `hidden`, so this has to follow the lines above. A caption that isn't seen
    // takes no room from others. Room works in screen coordinates, hence the way there and back.
    if (IsSeen()) {
        const Box free = Room::Near({x, y, box.width, box.height});
        Room::Take(free);
        box.x = free.x + Camera::x;
        box.y = free.y + Camera::y;
    }

    // The command runs once, in the step that brings the countdown from 1 to 0, even if the
    // caption is out of view by then.
    if (highlightCountdown > 0 && --highlightCountdown == 0 && command) command->Perform();
    if (guided) FollowTask(task);
}

void PopupFrame::FollowTask(const Ref<TaskRecord> &task) {
    if (task && task->IsFirst()) {
        // Only step 1 of the first task shows it; beyond step 5 it is left as it was.
        if (task->stepIndex >= 0 && task->stepIndex <= 5) shown = task->stepIndex == 1;
        return;
    }
    if (shown) return;
    constexpr int delay = 50;
    // Without a task the guide pointer goes off while the caption waits its 50 steps, and comes on
    // together with it.
    if (!task) TaskGuidePointer::isShown = false;
    if (++guideTicks < delay) return;
    shown = true;
    if (!task) TaskGuidePointer::isShown = true;
}

bool PopupFrame::IsSeen() const {
    return shown && !hidden && !lines.empty() && !InfoPopup::pagedPopup;
}

void PopupFrame::Paint(GraphicsContext &g) const {
    if (!IsSeen()) return;
    bool isHighlighted = highlightCountdown > 0;
    PaintBackground(g, box.x, box.y, box.width, box.height, isHighlighted);

    auto &font = isHighlighted ? BitmapFont::fontBoldDarkGreen : BitmapFont::fontBoldWhite;
    // Centres the block of lines: two lines in a box 40 high start at 20 - 12 = 8 below its top.
    int lineY = box.y + box.height / 2 - lineHeight * lines.Size() / 2;
    for (auto &line : lines) {
        font->DrawString(g, line, box.x + box.width / 2, lineY, BitmapFont::AlignCenter);
        lineY += lineHeight;
    }
}

void PopupFrame::PaintBackground(GraphicsContext &g, int x, int y, int width, int height, bool highlighted) {
    g.FillTranslucentRect(x, y, width, height, highlighted ? 0xFFFFFF : 0);
}

void PopupFrame::UpdateAll() {
    // The size is read anew for each index, because Update can perform a command.
    for (int i = 0; i < popups.Size(); ++i) popups.ElementAt(i)->Update();
}

void PopupFrame::PaintAll(GraphicsContext &g) {
    for (int i = 0; i < popups.Size(); ++i) popups.ElementAt(i)->Paint(g);
}
