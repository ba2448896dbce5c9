#pragma once

// A rectangle of the picture, in logical pixels.
struct Box {
    int x = 0, y = 0, width = 0, height = 0;

    int Right() const { return x + width; }
    int Bottom() const { return y + height; }
    bool Has(int pointX, int pointY) const {
        return pointX >= x && pointX < Right() && pointY >= y && pointY < Bottom();
    }
};
