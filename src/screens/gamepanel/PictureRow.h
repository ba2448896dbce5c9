#pragma once

#include <string_view>

class BitmapFont;
class GamePanel;
class GraphicsContext;

// A row of a list with a square for a picture at its left and two lines of text beside it.
struct PictureRow {
    const GamePanel &panel;
    GraphicsContext &g;
    int row, top;
    int square = 24;  // its width

    void PaintBack() const;
    void PaintIcon(int iconId) const;
    void PaintFace(int headPart, int avatarId) const;  // -1: no picture of its own, the head is shown

    // What doesn't fit into the room ends with dots; so much is kept free beside it.
    enum Line { Upper = 0, Lower = 11 };
    void PaintText(Line line, const BitmapFont &font, std::string_view text, int freeAtRight = 0,
                   int freeAtLeft = 0) const;
    int TextX() const;
    void PaintTwoLines(const BitmapFont &font, std::string_view text) const;
    int PaintTextAtRight(Line line, const BitmapFont &font, std::string_view text) const;  // its width
};
