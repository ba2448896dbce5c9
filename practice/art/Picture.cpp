/*
 * Holds the pixel work of Picture: painting into it, and making changed copies of it. Fill and
 * Draw send each pixel through Blend, which cuts off what lies outside and mixes by alpha. The
 * copying methods leave their source as it was and start from a clear picture, so whatever they
 * don't write stays clear.
 */
#include "practice/art/Picture.h"

#include <algorithm>
#include <cmath>

namespace art {

Picture::Picture(int width, int height, Colour colour)
    : width(width), height(height), pixels(static_cast<std::size_t>(width) * height, colour) {}

void Picture::Set(int x, int y, Colour colour) {
    // Replaces the pixel, alpha included, so unlike Blend it can also make one clear again.
    if (Contains(x, y)) At(x, y) = colour;
}

void Picture::Blend(int x, int y, Colour colour) {
    // Leaving at alpha 0 also keeps the division below from meeting a total of 0.
    if (!Contains(x, y) || colour.a == 0) return;
    Colour &under = At(x, y);
    if (colour.a == 255 || under.a == 0) {
        under = colour;
        return;
    }
    // `rest` is what still shows of the colour below. White at alpha 128 over opaque black leaves
    // 127, so the total is 255 and each channel becomes 128. Half of `alpha` is added to round to
    // the nearest.
    const int rest = under.a * (255 - colour.a) / 255, alpha = colour.a + rest;
    auto mix = [&](int over, int below) {
        return static_cast<std::uint8_t>((over * colour.a + below * rest + alpha / 2) / alpha);
    };
    under.r = mix(colour.r, under.r);
    under.g = mix(colour.g, under.g);
    under.b = mix(colour.b, under.b);
    under.a = static_cast<std::uint8_t>(alpha);
}

void Picture::Fill(int x, int y, int fillWidth, int fillHeight, Colour colour) {
    for (int row = y; row < y + fillHeight; ++row)
        for (int column = x; column < x + fillWidth; ++column) Blend(column, row, colour);
}

void Picture::Draw(const Picture &other, int x, int y) {
    for (int row = 0; row < other.height; ++row)
        for (int column = 0; column < other.width; ++column)
            Blend(x + column, y + row, other.At(column, row));
}

Picture Picture::Part(int x, int y, int partWidth, int partHeight) const {
    Picture part(partWidth, partHeight);
    // The wanted part may stick out on any side; those pixels stay clear and the size is still the
    // one asked for.
    for (int row = 0; row < partHeight; ++row)
        for (int column = 0; column < partWidth; ++column)
            if (Contains(x + column, y + row)) part.At(column, row) = At(x + column, y + row);
    return part;
}

Picture Picture::Mirrored() const {
    Picture mirrored(width, height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) mirrored.At(x, y) = At(width - 1 - x, y);
    return mirrored;
}

Picture Picture::Enlarged(int times) const {
    Picture large(width * times, height * times);
    for (int y = 0; y < large.height; ++y)
        for (int x = 0; x < large.width; ++x) large.At(x, y) = At(x / times, y / times);
    return large;
}

Picture Picture::ScaledTo(int newWidth, int newHeight) const {
    struct Share {
        int pixel;
        float weight;
    };
    // For each new pixel along one axis, lists the old pixels it covers and how much of each. From
    // 5 to 2 the step is 2.5: the first takes pixels 0 and 1 whole and half of 2, the second the
    // other half and 3 and 4.
    auto shares = [](int from, int to) {
        std::vector<std::vector<Share>> all(to);
        const double step = static_cast<double>(from) / to;
        for (int i = 0; i < to; ++i) {
            const double start = i * step, end = (i + 1) * step;
            // The second test guards against rounding that puts `end` just past the last pixel.
            for (int pixel = static_cast<int>(start); pixel < end && pixel < from; ++pixel)
                all[i].push_back(
                    {pixel, static_cast<float>(std::min(end, pixel + 1.0) - std::max<double>(start, pixel))});
        }
        return all;
    };
    const auto columns = shares(width, newWidth), rows = shares(height, newHeight);
    Picture scaled(newWidth, newHeight);
    for (int y = 0; y < newHeight; ++y) {
        for (int x = 0; x < newWidth; ++x) {
            float r = 0, g = 0, b = 0, a = 0, all = 0;
            for (const Share &row : rows[y]) {
                for (const Share &column : columns[x]) {
                    const Colour colour = At(column.pixel, row.pixel);
                    // Colours count by their alpha as well as their area, or the black hidden in
                    // clear pixels would darken the edges. Opaque red beside an equal share of
                    // clear stays pure red, at alpha 128.
                    const float weight = row.weight * column.weight, covered = weight * colour.a;
                    r += covered * colour.r;
                    g += covered * colour.g;
                    b += covered * colour.b;
                    a += covered;
                    all += weight;
                }
            }
            // Nothing visible is covered, so the pixel stays clear and the division by `a` is
            // avoided.
            if (a <= 0) continue;
            auto whole = [](float value) { return static_cast<std::uint8_t>(value + 0.5f); };
            Colour &colour = scaled.At(x, y);
            colour.r = whole(r / a);
            colour.g = whole(g / a);
            colour.b = whole(b / a);
            colour.a = whole(a / all);
        }
    }
    return scaled;
}

}  // namespace art
