/*
 * Draws the title picture, a sun with two words before it, and saves it once large and once as 60
 * small moving frames. Letters are polygons; SetWord stretches and bends them and adds them to a
 * Depths, which holds for each pixel its distance from the nearest outline. PaintName and
 * PaintRibbon turn those distances into opacity, so outlines, rims and faces come from the same
 * field with different amounts added. The painters blend onto one picture in turn, emblem, name,
 * ribbon, and a change in that order changes what covers what.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Family.h"

namespace art {

namespace {

using namespace palette;

struct Spot {
    float x, y;
};
using Contour = std::vector<Spot>;

// In pixels. Both should be multiples of Strip::scale, since DrawEmblem divides by it and the
// painters then walk over the full size.
constexpr int width = 800, height = 400;

// Heavy letters in a box 140 high; a second contour is a hole.
const std::map<char, std::vector<Contour>> &Letters() {
    auto ring = [](float x, float y, float radiusX, float radiusY) {
        Contour contour;
        for (int i = 0; i < 28; ++i) {
            // The last point stops short of the first one; contours are closed by the code that
            // reads them.
            const float turn = static_cast<float>(i) / 28 * 6.2832f;
            contour.push_back({x + std::cos(turn) * radiusX, y + std::sin(turn) * radiusY});
        }
        return contour;
    };
    // Built on the first call and kept. The outer contour must come first, because WidthOf and
    // Depths::Add measure that one alone. A word with a letter not in this map makes at() throw.
    static const std::map<char, std::vector<Contour>> letters{
        {'Z',
         {{{4, 0},
           {102, 0},
           {102, 32},
           {48, 104},
           {106, 104},
           {94, 140},
           {0, 140},
           {0, 108},
           {54, 36},
           {0, 36}}}},
        {'O', {ring(58, 70, 58, 72), ring(58, 70, 27, 38)}},
        {'R',
         {{{0, 0},
           {64, 0},
           {92, 20},
           {92, 62},
           {74, 80},
           {104, 140},
           {64, 140},
           {43, 90},
           {35, 90},
           {35, 140},
           {0, 140}},
          {{33, 28}, {56, 28}, {62, 35}, {62, 57}, {56, 64}, {33, 64}}}},
        {'V', {{{0, 0}, {37, 0}, {54, 86}, {71, 0}, {108, 0}, {73, 140}, {35, 140}}}},
        {'A',
         {{{34, 0}, {74, 0}, {108, 140}, {71, 140}, {67, 116}, {41, 116}, {37, 140}, {0, 140}},
          {{54, 40}, {62, 88}, {46, 88}}}},
        {'N',
         {{{0, 0},
           {36, 0},
           {68, 70},
           {68, 0},
           {102, 0},
           {102, 140},
           {68, 140},
           {34, 68},
           {34, 140},
           {0, 140}}}},
        {'L', {{{0, 0}, {36, 0}, {36, 106}, {84, 106}, {84, 140}, {0, 140}}}},
        {'I', {{{0, 0}, {36, 0}, {36, 140}, {0, 140}}}},
        {'E',
         {{{0, 0},
           {86, 0},
           {86, 32},
           {36, 32},
           {36, 54},
           {76, 54},
           {76, 84},
           {36, 84},
           {36, 108},
           {86, 108},
           {86, 140},
           {0, 140}}}},
    };
    return letters;
}

// Takes the rightmost point as the width, so letters must begin at x = 0. The O gives 58 + 58 =
// 116.
float WidthOf(char letter) {
    float right = 0;
    for (const Spot &spot : Letters().at(letter).front()) right = std::max(right, spot.x);
    return right;
}

// How deep each pixel lies inside a drawing, in pixels; below 0 outside.
class Depths {
public:
    // -1000 means far outside: it stays fully clear whatever rim the painters add.
    Depths() : depths(static_cast<std::size_t>(width) * height, -1000.0f) {}

    // Keeps the larger depth where shapes meet, so overlapping ones join into one. Pixels farther
    // than 24 from the outer contour's box are not measured, so a rim wider than that would be cut
    // off. The first contour must not be empty.
    void Add(const std::vector<Contour> &contours) {
        constexpr float reach = 24;
        float left = width, right = 0, top = height, bottom = 0;
        for (const Spot &spot : contours.front()) {
            left = std::min(left, spot.x - reach);
            right = std::max(right, spot.x + reach);
            top = std::min(top, spot.y - reach);
            bottom = std::max(bottom, spot.y + reach);
        }
        for (int y = std::max(0, static_cast<int>(top)); y < std::min<float>(height, bottom); ++y)
            for (int x = std::max(0, static_cast<int>(left)); x < std::min<float>(width, right); ++x) {
                float &depth = depths[static_cast<std::size_t>(y) * width + x];
                depth = std::max(
                    depth, DepthIn(contours, static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f));
            }
    }

    // Beyond the picture counts as outside, so painters can ask for neighbours of border pixels
    // without checks of their own.
    float At(int x, int y) const {
        return x < 0 || y < 0 || x >= width || y >= height ? -1000
                                                           : depths[static_cast<std::size_t>(y) * width + x];
    }

private:
    // The distance comes from the nearest edge of any contour, the sign from counting edges to the
    // right of the point. An odd count is inside. In the middle of the O the count is two, outer
    // ring and hole, so it is outside.
    static float DepthIn(const std::vector<Contour> &contours, float x, float y) {
        float nearest = 1e9f;
        bool inside = false;
        for (const Contour &contour : contours) {
            // j trails i and starts at the last point, which closes the contour.
            for (std::size_t i = 0, j = contour.size() - 1; i < contour.size(); j = i++) {
                const Spot a = contour[j], b = contour[i];
                // Despite its name, length is squared. The lower bound keeps an edge between two
                // equal points from dividing by 0.
                const float dx = b.x - a.x, dy = b.y - a.y, length = std::max(dx * dx + dy * dy, 1e-6f);
                const float t = std::clamp(((x - a.x) * dx + (y - a.y) * dy) / length, 0.0f, 1.0f);
                nearest = std::min(nearest, std::hypot(x - a.x - dx * t, y - a.y - dy * t));
                // One end must lie above y and the other not, so dy is not 0 here and a corner
                // shared by two edges is not counted twice.
                if ((a.y > y) != (b.y > y) && x < dx * (y - a.y) / dy + a.x) inside = !inside;
            }
        }
        return inside ? nearest : -nearest;
    }

    std::vector<float> depths;
};

// Sets a word from `left` to `right`; `place` bends each point of the 140 high line into the picture.
void SetWord(Depths &depths, std::string_view word, float left, float right, float gap,
             const std::function<Spot(Spot)> &place) {
    // Starting at -gap leaves one gap fewer than letters. ZORVAAN is 752 + 6 * 9 = 806 wide, so
    // 732 pixels give a scale of about 0.91. Just x is scaled; the height is up to `place`.
    float all = -gap;
    for (char letter : word) all += WidthOf(letter) + gap;
    const float scale = (right - left) / all;
    float pen = left;
    for (char letter : word) {
        std::vector<Contour> bent;
        for (const Contour &contour : Letters().at(letter)) {
            Contour &target = bent.emplace_back();
            for (std::size_t i = 0; i < contour.size(); ++i) {
                const Spot from = contour[i], to = contour[(i + 1) % contour.size()];
                // Each edge is cut in four so that long straight ones can follow the bend. The end
                // point is left out because the next edge begins with it.
                constexpr int pieces = 4;
                for (int piece = 0; piece < pieces; ++piece) {
                    const float t = static_cast<float>(piece) / pieces;
                    target.push_back(
                        place({pen + scale * std::lerp(from.x, to.x, t), std::lerp(from.y, to.y, t)}));
                }
            }
        }
        depths.Add(bent);
        pen += scale * (WidthOf(letter) + gap);
    }
}

// A soft edge one pixel wide: -0.5 gives 0, 0 gives 127, 0.5 gives 255. Adding n to the depth
// therefore grows a shape by n pixels.
int Covered(float depth) {
    return static_cast<int>(255 * std::clamp(depth + 0.5f, 0.0f, 1.0f));
}

// The sun behind the name, with clouds at its sides. Four pixels are one unit here.
Picture DrawEmblem() {
    Strip strip(width / Strip::scale, height / Strip::scale, 5);
    constexpr float x = 100, y = 41;
    for (int ray = 0; ray < 16; ++ray) {
        // 0.196 is half the step between rays, so none points straight up or sideways. Their feet,
        // at 30, vanish under the discs painted next.
        const float turn = static_cast<float>(ray) / 16 * 6.2832f + 0.196f, half = 0.1f;
        auto at = [&](float angle, float far) {
            return std::pair(x + std::cos(angle) * far, y + std::sin(angle) * far);
        };
        const float far = ray % 2 ? 40.0f : 36.5f;
        strip.Polygon({at(turn - half * 1.5f, 30), at(turn, far + 1.5f), at(turn + half * 1.5f, 30)}, ink);
        strip.Polygon({at(turn - half, 30), at(turn, far), at(turn + half, 30)}, gold);
    }
    strip.Blob(x, y, 33.2f, 33.2f, ink);
    strip.Blob(x, y, 32, 32, goldLight);
    strip.Blob(x, y, 29.5f, 29.5f, lacquerDeep);
    // Covered counts in pixels and this strip in units, hence the factor Strip::scale on the
    // distance.
    strip.Paint(x - 29, y - 29, x + 29, y + 29, [&](float px, float py) {
        const float far = std::hypot(px - x, py - y);
        return lacquerLight.Mix(lacquer, Smooth(y - 26, y + 4, py))
            .Mix(lacquerDeep, Smooth(y + 2, y + 30, py))
            .WithAlpha(Covered((28.7f - far) * Strip::scale));
    });

    auto cloudAt = [&](float middle, float base, float side) {  // rolled like on old temple walls
        constexpr std::array<std::array<float, 3>, 6> rolls{{{0, -6, 8.5f},
                                                             {10, -3.5f, 6},
                                                             {-10, -3, 5.5f},
                                                             {18, -1, 3.8f},
                                                             {-17, -1, 3.2f},
                                                             {4, -11, 5.5f}}};
        // The dark, larger rolls all come first, so the outline runs around the whole cloud and
        // not around each roll.
        for (float grown : {1.1f, 0.0f})
            for (auto [dx, dy, radius] : rolls)
                strip.Blob(middle + side * dx, base + dy, radius + grown, radius + grown,
                           grown > 0 ? ink : cloudShade);
        // Light patches move up and to the right without `side`, so both clouds are lit from the
        // same direction although their shapes are mirrored.
        for (auto [dx, dy, radius] : rolls) {
            strip.Blob(middle + side * dx + 0.4f, base + dy - 0.5f, radius - 0.7f, radius - 0.7f, cloudSoft);
            strip.Blob(middle + side * dx + 0.7f, base + dy - 1, radius - 1.7f, radius - 1.7f, cloud);
        }
    };
    cloudAt(30, 76, 1);
    cloudAt(170, 76, -1);
    return strip.Drawn();
}

void PaintName(Picture &logo) {
    Depths name;
    SetWord(name, "ZORVAAN", 34, 766, 9, [](Spot spot) {
        // Runs from -1 at x = 34 to 1 at x = 766. Letters are 154 high in the middle, from 92 to
        // 246, and 208 at the ends, from 58 to 266.
        const float side = (spot.x - 400) / 366;  // the ends are larger
        const float top = 92 - 34 * side * side, bottom = 246 + 20 * side * side;
        return Spot{spot.x + (spot.y - 70) * -0.05f, std::lerp(top, bottom, spot.y / 140)};
    });

    constexpr int thickness = 13;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            float deepest = -1000, front = name.At(x, y);
            // Looking up to 13 rows higher drags the letters downwards, which gives them a thick
            // lower side.
            for (int back = 0; back <= thickness; ++back) deepest = std::max(deepest, name.At(x, y - back));
            // From the widest shape to the narrowest, each blend leaves a rim of the one before;
            // another order would bury the rims.
            logo.Blend(x, y, ink.WithAlpha(Covered(deepest + 13)));
            logo.Blend(x, y, lacquerDeep.Mix(ink, 0.25f).WithAlpha(Covered(deepest + 8)));
            const float down = static_cast<float>(y - 60) / 200;
            logo.Blend(x, y, lacquer.Mix(lacquerDeep, down).WithAlpha(Covered(front + 8)));
            logo.Blend(x, y, Colour(0x7A2130).WithAlpha(Covered(front + 3)));
            // The face would be fully clear here, so the costly part is skipped.
            if (front < -1) continue;

            Colour face =
                Colour(0xFFF8CF).Mix(gold, Smooth(0.05f, 0.5f, down)).Mix(0xF08A28, Smooth(0.5f, 1, down));
            // Depth grows away from an edge, so the difference between neighbours tells which way
            // the edge faces. At a top edge steep is about 2 and light about 1, which is bright;
            // at a bottom edge both turn negative.
            const float across = name.At(x + 1, y) - name.At(x - 1, y),
                        steep = name.At(x, y + 1) - name.At(x, y - 1);
            const float light = 0.35f * -across + 0.5f * steep;  // from above, a little from the right
            // The slanted rim: full down to a depth of 6, gone at 8. Beyond that the face is flat.
            const float edge = Smooth(8, 6, front);
            face = light > 0 ? face.Mix(0xFFFDF0, 0.85f * edge * std::min(light * 1.3f, 1.0f))
                             : face.Mix(0xB4541C, 0.7f * edge * std::min(-light * 1.3f, 1.0f));
            const float shine = static_cast<float>(y) - 150 - 9 * std::sin(static_cast<float>(x) / 58);
            face = face.Mix(cloud, 0.38f * Smooth(0.8f, -0.8f, shine) * (1 - edge));
            logo.Blend(x, y, face.WithAlpha(Covered(front)));
        }
    }
}

void PaintRibbon(Picture &logo) {
    auto bend = [](float x) { return 0.00022f * (x - 400) * (x - 400); };  // its ends rise
    Depths band, tails, word;
    // Walks along the top to the right and back along the bottom. A positive notch cuts into the
    // right end, a negative one into the left: -20 at 168 puts its point at 188.
    auto strip = [&](Depths &depths, float left, float right, float top, float bottom, float notch) {
        Contour contour;
        for (int i = 0; i <= 24; ++i) {
            const float x = std::lerp(left, right, static_cast<float>(i) / 24);
            contour.push_back({x, top - bend(x)});
        }
        if (notch > 0) contour.push_back({right - notch, (top + bottom) / 2 - bend(right)});
        for (int i = 24; i >= 0; --i) {
            const float x = std::lerp(left, right, static_cast<float>(i) / 24);
            contour.push_back({x, bottom - bend(x)});
        }
        if (notch < 0) contour.push_back({left - notch, (top + bottom) / 2 - bend(left)});
        depths.Add({contour});
    };
    // The tails hang lower than the band and reach 40 pixels under it, so they seem to come from
    // behind.
    strip(tails, 168, 262, 306, 352, -20);
    strip(tails, 538, 632, 306, 352, 20);
    strip(band, 222, 578, 292, 346, 0);
    SetWord(word, "ONLINE", 268, 532, 34, [&](Spot spot) {
        return Spot{spot.x, 303 - bend(spot.x) + spot.y / 140 * 32};
    });

    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const float tail = tails.At(x, y), front = band.At(x, y), letter = word.At(x, y);
            logo.Blend(x, y, ink.WithAlpha(Covered(std::max(tail, front) + 6)));
            logo.Blend(x, y, Colour(0x1A6A6C).WithAlpha(Covered(tail)));
            // A dark rim around the band alone, laid over the tails to part the two.
            logo.Blend(x, y, ink.WithAlpha(Covered(front + 4)));
            // Adding the bend back makes the shading follow the curved cloth, 0 at its upper edge
            // and 1 at its lower, 54 pixels on.
            const float down = (static_cast<float>(y) + bend(static_cast<float>(x)) - 292) / 54;
            Colour cloth = Colour(0x4FC2B0).Mix(0x1F8A86, Smooth(0.1f, 0.95f, down));
            // A gold thread inside the border, full between depths 4 and 5.8.
            cloth = cloth.Mix(goldLight, 0.9f * Smooth(3.2f, 4, front) * Smooth(6.6f, 5.8f, front));
            logo.Blend(x, y, cloth.WithAlpha(Covered(front)));
            logo.Blend(x, y, Colour(0x0F4B55).WithAlpha(Covered(std::max(letter, word.At(x, y - 2)) + 2.5f)));
            logo.Blend(x, y, paper.WithAlpha(Covered(letter)));
        }
    }
}

// Small, it waves like a cloth in a light wind, and now and then a gleam runs over it.
void SaveMoving(const Folder &folder, const Picture &logo) {
    constexpr int frames = 60, smallWidth = 320, smallHeight = 160;
    constexpr float round = 6.2832f, height = 3, waves = 1.5f;
    const Picture still = logo.ScaledTo(smallWidth, smallHeight);
    for (int number = 0; number < frames; ++number) {
        // Frame 60 would have the same wave as frame 0, so the loop closes without a jump. The
        // gleam starts at -160, outside the picture, and crosses it from about frame 9 to 36; the
        // other frames have none.
        const float time = static_cast<float>(number) / frames,
                    gleam = 3 * time * smallWidth - smallWidth / 2.0f;
        Picture frame(smallWidth, smallHeight);
        for (int x = 0; x < smallWidth; ++x) {
            const float along = static_cast<float>(x) / smallWidth;
            const float lift = height * std::sin(round * (waves * along - time));
            // Rounds down also below 0, so the rest stays between 0 and 1: a lift of -1.25 gives
            // row -2 and 0.75.
            const int whole = static_cast<int>(std::floor(lift));
            for (int y = 1; y < smallHeight; ++y) {
                // Stops at the last row but one, since the row after it is read too.
                const int from = std::clamp(y + whole, 0, smallHeight - 2);
                const Colour upper = still.At(x, from), lower = still.At(x, from + 1);
                // An empty pixel may hold a foreign colour, so it borrows its neighbour's and just
                // the opacity fades. Otherwise the edge of the logo could get a fringe.
                Colour pixel = upper.a == 0 ? lower.WithAlpha(0).Mix(lower, lift - static_cast<float>(whole))
                               : lower.a == 0
                                   ? upper.Mix(upper.WithAlpha(0), lift - static_cast<float>(whole))
                                   : upper.Mix(lower, lift - static_cast<float>(whole));
                const float far = std::abs(static_cast<float>(x) + static_cast<float>(y) / 2 - gleam);
                // The gleam takes the pixel's own opacity, so it brightens the logo and leaves the
                // empty ground clear.
                frame.At(x, y) = pixel.Mix(cloud.WithAlpha(pixel.a), 0.6f * Smooth(18, 4, far));
            }
        }
        // Two digits keep the names in order when sorted as text, up to 100 frames.
        const std::string digits = (number < 10 ? "0" : "") + std::to_string(number);
        folder.Save("res/logo/frame_" + digits + "_delay-0.03s", frame);
    }
}

}  // namespace

void DrawFamily(const Folder &folder) {
    Picture logo = DrawEmblem();
    PaintName(logo);
    PaintRibbon(logo);
    folder.Save("res/logo/logo", logo);
    SaveMoving(folder, logo);
}

}  // namespace art
