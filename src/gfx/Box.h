#pragma once

// A rectangle of the picture, in logical pixels; or of a Sheet, in its units.
struct Box {
    int x = 0, y = 0, width = 0, height = 0;

    constexpr int Right() const { return x + width; }
    constexpr int Bottom() const { return y + height; }
    bool Has(int pointX, int pointY) const {
        return pointX >= x && pointX < Right() && pointY >= y && pointY < Bottom();
    }
    constexpr bool Overlaps(const Box &other) const {
        return x < other.Right() && other.x < Right() && y < other.Bottom() && other.y < Bottom();
    }
    constexpr Box Grown(int by) const { return {x - by, y - by, width + 2 * by, height + 2 * by}; }
};
