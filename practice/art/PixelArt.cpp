/*
 * Makes small pictures from code: from rows of letters, or as a box with round corners.
 * FromLetters cuts the text into rows and looks up each letter's colour, throwing on bad input.
 * Box asks Inset how deep each pixel lies and picks a rim colour or the fill by that.
 */
#include "practice/art/PixelArt.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "practice/art/Palette.h"

namespace art {

namespace {

Colour OfLetter(char letter) {
    using namespace palette;
    switch (letter) {
        case '.': return {};
        case 'k': return ink;
        // Opaque, as a colour made from a number has alpha 255; "." above gives a clear one.
        case 'K': return 0x000000;
        case 'w': return cloud;
        case 'p': return paper;
        case 'y': return gold;
        case 'Y': return goldLight;
        case 'Q': return goldDeep;
        case 'r': return lacquer;
        case 'R': return lacquerLight;
        case 'D': return lacquerDeep;
        case 'n': return wood;
        case 'N': return woodLight;
        case 'M': return woodDeep;
        case 'g': return leaf;
        case 'G': return leafLight;
        case 'F': return leafDeep;
        case 'b': return sea;
        case 'B': return seaLight;
        case 'V': return seaDeep;
        case 'c': return cloudSoft;
        case 'C': return cloudShade;
        default: throw std::invalid_argument(std::string("no colour has the letter ") + letter);
    }
}

}  // namespace

Picture FromLetters(std::string_view rows) {
    std::vector<std::string_view> lines;
    while (!rows.empty()) {
        const auto end = std::min(rows.find('\n'), rows.size());
        // Empty rows are dropped, so the text may begin or end with a line break.
        if (end > 0) lines.push_back(rows.substr(0, end));
        rows.remove_prefix(std::min(end + 1, rows.size()));
    }
    // The first row sets the width. Text without rows, or a later row that is shorter, throws
    // std::out_of_range; letters beyond the width are ignored.
    Picture picture(static_cast<int>(lines.at(0).size()), static_cast<int>(lines.size()));
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x) picture.At(x, y) = OfLetter(lines[y].at(x));
    return picture;
}

int Inset(int x, int y, int width, int height, float radius) {
    const float halfWidth = static_cast<float>(width) / 2, halfHeight = static_cast<float>(height) / 2;
    // How far the pixel's middle lies past the centre line of the nearer corner's circle; negative
    // in the straight middle part.
    const float across = std::abs(static_cast<float>(x) + 0.5f - halfWidth) - halfWidth + radius;
    const float down = std::abs(static_cast<float>(y) + 0.5f - halfHeight) - halfHeight + radius;
    // In a 10 by 10 box with radius 3, pixel (0, 5) gives 2.5 and so inset 0, while (0, 0) gives
    // about 3.54 and so -1. Deep inside, the second term takes over: (5, 5) gives -1.5 and inset
    // 4.
    const float beyond =
        std::hypot(std::max(across, 0.0f), std::max(down, 0.0f)) + std::min(std::max(across, down), 0.0f);
    // Without floor, the cast would turn -0.44 into 0 and count the corner as inside.
    return static_cast<int>(std::floor(radius - beyond + 0.1f));
}

Picture Box(int width, int height, float radius, const std::vector<Colour> &rim,
            const std::function<Colour(int y)> &fill) {
    Picture box(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const int inset = Inset(x, y, width, height, radius);
            if (inset < 0) continue;
            // With two rim colours, insets 0 and 1 take them and deeper pixels take the fill; an
            // empty rim is fine.
            box.At(x, y) = inset < static_cast<int>(rim.size()) ? rim[inset] : fill(y);
        }
    }
    return box;
}

}  // namespace art
