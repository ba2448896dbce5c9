/*
 * Draws box backgrounds in two ways, between which PaintPopupBox picks. A plain box is two crossed
 * rectangles per colour with one corner image turned four ways; a tiled box is put together from
 * 10-pixel pieces of a strip and filled in the middle. Both draw images that LoadImages must have
 * loaded before.
 */
#include "ui/PopupFrame.h"

#include <algorithm>

#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"

namespace {

constexpr int piece = 10;  // of the strip that tiled boxes are cut from

// Where the pieces stand in the strip, from its top.
enum Piece { TopLeft, Top, TopRight, Left, Right, BottomLeft, Bottom, BottomRight };

void DrawPiece(GraphicsContext &g, const Ref<Image> &strip, Piece which, int x, int y, int width = piece,
               int height = piece) {
    // The pieces stand below each other, so Right, number 4, starts at 40. A smaller size cuts off
    // its right or lower part.
    g.DrawRegion(strip, 0, piece * which, width, height, 0, x, y,
                 GraphicsContext::TOP | GraphicsContext::LEFT);
}

// Pieces that cover a length. The last one ends at the corner, but in boxes hardly larger than corners.
int PiecesFor(int length) {
    // A length of 25 takes 3 pieces, of 10, 10 and 5. At 0 none is needed; at -4, where the
    // corners overlap, one whole piece is drawn.
    return length <= -piece ? 0 : std::max((length + piece - 1) / piece, length < 0 ? 1 : 0);
}

int SizeOf(int index, int length) {
    return length < 0 ? piece : std::min(piece, length - piece * index);
}

}  // namespace

void PopupFrame::LoadImages() {
    auto load = [](Ref<Image> &image, const char *name) {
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
    g.SetColor(0);
    g.FillRect(x + 6, y, width - 13, height);
    g.FillRect(x, y + 6, width, height - 11);
    // One pixel further in at the outer edges, so that the black below stays as an outline.
    g.SetColor(colour);
    g.FillRect(x + 6, y + 1, width - 12, height - 2);
    g.FillRect(x + 1, y + 6, width - 2, height - 12);

    constexpr int cornerWidth = 7, cornerHeight = 6;
    // The corners come after the fills because they overlap them: the upper fill begins 6 in from
    // the left, but a corner is 7 wide.
    int right = x + width - cornerWidth, bottom = y + height - cornerHeight;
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
    const Ref<Image> &strip = popupImages[isSelected];
    int right = x + width - piece, bottom = y + height - piece;
    DrawPiece(g, strip, TopLeft, x, y);
    DrawPiece(g, strip, TopRight, right, y);
    DrawPiece(g, strip, BottomLeft, x, bottom);
    DrawPiece(g, strip, BottomRight, right, bottom);
    // What is left between the corners: a box 45 wide has 25 across. It is negative for boxes
    // under 20.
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
