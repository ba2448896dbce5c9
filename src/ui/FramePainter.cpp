/*
 * Paints the frames of dialogs and boxes and the buttons along the bottom of the screen, straight
 * from the numbers it is given and with no layout kept between calls. Shapes go down from back to
 * front: outline, fill, highlight, then the corner images, which cover the places where the
 * rectangles meet. What is shared are the images, which are empty until LoadCornerImages has run,
 * so that has to come before the first frame or button.
 */
#include "ui/FramePainter.h"

#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "ui/Command.h"
#include "ui/ScreenBase.h"

namespace {

constexpr int dialogFill = 0xF0E6C3, dialogOutline = 0x8E855B, dialogHighlight = 0xDFD08F;
constexpr int boxOutline = 0x104E8A, boxFill = 0xDAC9B4;

}  // namespace

void FramePainter::LoadCornerImages() {
    borderImage = PackagedImages::LoadMain("myTexture2dbd2");
    softKeyImage = PackagedImages::LoadMain("myTexture2dbtnl");
    softKeyFocusImage = PackagedImages::LoadMain("myTexture2dbtnlf");
    // The files count from 1 and the array from 0. PaintDialogFrame expects this order: top left,
    // bottom left, top right, bottom right, top centre, bottom centre.
    for (int i = 0; i < 6; ++i) {
        cornerImages[i] = PackagedImages::LoadMain("myTexture2dgoc" + std::to_string(i + 1));
    }
}

// Two tall pieces leave the middle of the top and bottom edge open, and a lower one spans the
// whole width. With a width of 200, half is 82: the left piece runs from x + 18 to x + 68 and the
// right one starts at x + 132. The left piece needs a width of at least 102, or half - 32 is no
// longer positive.
void FramePainter::PaintDialogFrame(int x, int y, int width, int height, GraphicsContext &g) {
    // The outline leaves gaps at the corners and in the middle, where the ornaments sit.
    int half = (width - 36) / 2, right = x + half + 50, bottom = y + height;
    g.SetColor(dialogOutline);
    g.DrawRect(x + 18, y, half - 32, height);
    g.DrawRect(right, y, half - 22, height);
    g.DrawRect(x, y + 8, width, height - 17);

    // The fills also wipe out the outlines that cross the inside, so they have to come after all
    // three.
    g.SetColor(dialogFill);
    g.FillRect(x + 18, y + 3, half - 32, height - 4);
    g.FillRect(x + half + 49, y + 3, (width - 38) / 2 - 22, height - 4);
    g.FillRect(x + 1, y + 6, width - 1, height - 11);

    g.SetColor(dialogHighlight);
    g.FillRect(x + 18, y + 1, half - 32, 2);
    g.FillRect(right, y + 1, half - 12, 2);
    g.FillRect(x + 18, bottom - 2, half - 31, 2);
    g.FillRect(right, bottom - 2, half - 31, 2);
    g.FillRect(x + 1, y + 11, 2, height - 18);
    g.FillRect(x + width - 2, y + 11, 2, height - 18);

    g.DrawImage(cornerImages[0], x - 3, y - 2, AnchorCombos::TopLeft);
    g.DrawImage(cornerImages[2], x + width + 3, y - 2, AnchorCombos::TopRight);
    g.DrawImage(cornerImages[1], x - 3, bottom + 3, AnchorCombos::BottomLeft);
    g.DrawImage(cornerImages[3], x + width + 4, bottom + 2, AnchorCombos::BottomRight);
    g.DrawImage(cornerImages[4], x + width / 2, y, AnchorCombos::TopCentre);
    g.DrawImage(cornerImages[5], x + width / 2, bottom + 1, AnchorCombos::BottomCentre);
}

// Two overlapping rectangles make a cross with its corners cut out, each with a double outline.
// The fills then remove the lines inside, and the corner images cover the notches.
void FramePainter::PaintCornerBox(int x, int y, int width, int height, GraphicsContext &g) {
    g.SetColor(boxOutline);
    g.DrawRect(x + 6, y, width - 12, height);
    g.DrawRect(x, y + 6, width, height - 12);
    g.DrawRect(x + 7, y + 1, width - 14, height - 2);
    g.DrawRect(x + 1, y + 7, width - 2, height - 14);

    g.SetColor(boxFill);
    g.FillRect(x + 8, y + 2, width - 16, height - 3);
    g.FillRect(x + 2, y + 8, width - 3, height - 14);

    auto &corner = borderImage;
    // One image of 16 by 16 serves all four corners, each time with another transform.
    constexpr int size = 16;
    int right = x + width + 1, bottom = y + height + 1;
    g.DrawImageTopLeft(corner, x, y);
    g.DrawRegion(corner, 0, 0, size, size, 2, right, y, AnchorCombos::TopRight);
    g.DrawRegion(corner, 0, 0, size, size, 1, x, bottom, AnchorCombos::BottomLeft);
    g.DrawRegion(corner, 0, 0, size, size, 3, right, bottom, AnchorCombos::BottomRight);
}

void FramePainter::PaintTextBox(GraphicsContext &g, int x, int y, int width, int height,
                                const Array<std::string> &lines) {
    PaintCornerBox(x, y, width, height, g);
    auto &font = BitmapFont::fontLargeBold;
    // The first line ends 20 below the top of the box, whatever the font's height. Nothing is
    // wrapped or cut off here: the caller gives a box that is big enough.
    int lineY = y + 20 - font->GetHeight();
    for (auto &line : lines) {
        font->DrawString(g, line, x + width / 2, lineY, BitmapFont::AlignCenter);
        lineY += font->GetHeight();
    }
}

void FramePainter::PaintFlatBox(int x, int y, int width, int height, GraphicsContext &g) {
    g.SetColor(boxOutline);
    g.FillRect(x, y, width, height);
    g.SetColor(boxFill);
    g.FillRect(x + 1, y + 1, width - 2, height - 2);
}

void FramePainter::PaintCommandBar(GraphicsContext &g, const Ref<Command> &left, const Ref<Command> &centre,
                                   const Ref<Command> &right) {
    int width = Screen::width;
    PaintSoftKey(g, left, 0, 1, 35);
    PaintSoftKey(g, centre, 1, width / 2 - 35, width / 2);
    PaintSoftKey(g, right, 2, width - 71, width - 35);
}

// No command, or one whose caption has no width, leaves its place empty. A command with a place of
// its own paints itself there, without the bar's images.
void FramePainter::PaintSoftKey(GraphicsContext &g, const Ref<Command> &command, int key, int buttonX,
                                int captionX) {
    auto &font = BitmapFont::fontBoldBrown;
    if (!command || font->GetWidth(command->caption) == 0) return;
    if (command->IsPlaced()) {
        command->Paint(g);
        return;
    }
    int barY = Screen::height - ScreenBase::softKeyHeight;
    bool isHovered = ScreenBase::hoveredSoftKey == key;
    g.DrawImageTopLeft(isHovered ? softKeyFocusImage : softKeyImage, buttonX, barY - 1);
    font->DrawString(g, command->caption, captionX, barY + 6, BitmapFont::AlignCenter);
}
