// The season's book of missions and rewards.

#include <numbers>
#include <string>

#include "practice/art/Palette.h"
#include "practice/art/Sketch.h"
#include "practice/art/Strip.h"
#include "practice/art/WindowPieces.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace window;

// Draws the pictures of a mission and reward book and saves them under /SoSuMenh/. DrawFamily
// makes one Shelf from the folder and hands it down, so all saving goes through it. Plates come
// from Plate, the book icons and the small points badge share Star, and SaveGlow works out its
// lights pixel by pixel.
constexpr float turn = 2 * std::numbers::pi_v<float>;
// The book's words call its cells red and yellow.
constexpr Tint vipTint{0xC8505A, 0xA03A48, 0x6E2434}, freeTint{0xD09C3A, 0xAC7A24, 0x7A5216};

// A light that runs around a cell.
void SaveGlow(const Shelf &shelf, const std::string &name, Colour colour) {
    constexpr int size = 43, frames = 8;
    constexpr float middle = size / 2.0f, reach = 18, fades = 3;
    for (int frame = 0; frame < frames; ++frame) {
        Strip glow(size, size);
        glow.Paint([&](float x, float y) {
            const float across = x - middle, down = y - middle;
            // The larger of the two distances is constant along a square, so this measures how far
            // a pixel lies from a square outline 18 out from the middle, not from a circle.
            const float fromEdge = std::abs(std::max(std::abs(across), std::abs(down)) - reach);
            // Each frame moves the bright spot an eighth of a turn, so a ninth frame would equal
            // the first and the loop has no seam. The cosine also hides the jump of atan2 at half
            // a turn.
            const float ahead = std::atan2(down, across) - turn * static_cast<float>(frame) / frames;
            const float bright = 0.5f + 0.5f * std::cos(ahead);
            return colour.Mix(palette::cloud, bright * bright * 0.45f)
                .WithAlpha(static_cast<int>(255 * Smooth(fades, 0, fromEdge) * (0.4f + 0.6f * bright)));
        });
        shelf.Save(name + std::to_string(frame), glow.Drawn());
    }
}

void Star(Sketch &sketch, Point middle, float radius) {
    std::vector<Point> corners;
    // Even corners are tips and odd ones notches, 36 degrees apart, starting straight up.
    for (int i = 0; i < 10; ++i)
        corners.push_back(middle + Point{0, i % 2 == 0 ? -radius : -radius * 0.48f}.Turned(
                                       turn * static_cast<float>(i) / 10));
    sketch.Form(Shape().Facets(corners), goldTint, 0.8f, 0.5f);
}

// With a star for each thing that it promises.
void SaveBook(const Shelf &shelf, const std::string &name, const Tint &cover, int stars) {
    Sketch book;
    book.Form(Box(4.4f, 3.4f, 27, 28.6f, 1.6f), paperTint, 0.8f);
    book.Form(Box(3, 1.4f, 24.6f, 26.4f, 2), cover, 1.4f);
    book.Mark(Box(5.6f, 1, 6.8f, 27), palette::gold);
    // The stars are spread evenly about y 14: one sits at 14, two at 9.8 and 18.2. Their smaller
    // radius of 4.6 keeps two from overlapping.
    for (int i = 0; i < stars; ++i)
        Star(book, {15.6f, 14 + 8.4f * (static_cast<float>(i) - static_cast<float>(stars - 1) / 2)},
             stars == 1 ? 6.4f : 4.6f);
    shelf.Save(name, book, 30, 30);
}

}  // namespace

void DrawFamily(const Folder &folder) {
    const Shelf shelf{folder};
    shelf.Save("/SoSuMenh/bg0s", Plate(46, 71, vipTint));
    shelf.Save("/SoSuMenh/bg1s", Plate(46, 71, freeTint));
    shelf.Save("/SoSuMenh/bgvips", Plate(46, 71, {0x8A2C50, 0x5E1C38, 0x3C1024}));
    shelf.Save("/SoSuMenh/bgthuongs", Plate(46, 71, {0x8A6426, 0x684818, 0x42300E}));
    shelf.Save("/SoSuMenh/name_pp_sl", Plate(52, 15, redTint));
    shelf.Save("/SoSuMenh/level", Plate(38, 30, redTint));
    shelf.Save("/SoSuMenh/UISoSuMenh", Plate(155, 185, {0x52479C, 0x40377F, 0x2A2458}));
    shelf.Save("/SoSuMenh/UISoVuotCap", Plate(155, 185, nightTint));
    SaveBook(shelf, "/SoSuMenh/LogoT", redTint, 1);
    SaveBook(shelf, "/SoSuMenh/LogoP", blueTint, 2);
    SaveGlow(shelf, "/SoSuMenh/effy", palette::gold);
    SaveGlow(shelf, "/SoSuMenh/effr", 0xFF8A2E);
    Sketch points;
    Star(points, {4.5f, 4.8f}, 4.2f);
    shelf.Save("/SoSuMenh/logodiem", points, 9, 9);
}

}  // namespace art
