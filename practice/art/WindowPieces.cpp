/*
 * Builds the shared parts of windows, some as finished pixels and some as sketches that a caller
 * can still paint at a size of its choice. Sizes come in as logical pixels, and Strip::scale
 * enlarges them when a sketch is painted. The panel joins both ways of drawing: its frame is
 * painted from a sketch, then the cloth is copied over the middle pixel by pixel, so both must be
 * made for the same width and height.
 */
#include "practice/art/WindowPieces.h"

#include <cmath>

#include "practice/art/Strip.h"

namespace art::window {
namespace {

Picture Painted(const Sketch &sketch, int width, int height) {
    return sketch.Painted(0, 0, width, height, Strip::scale);
}

}  // namespace

Shape Box(float left, float top, float right, float bottom, float corners) {
    return Shape().Box(left, top, right, bottom, corners);
}

Picture Cloth(int width, int height) {
    Strip cloth(width, height);
    const auto middleX = static_cast<float>(width) / 2, middleY = static_cast<float>(height) / 2;
    cloth.Paint([&](float x, float y) {
        // Rows of scales are 6 high and every other row is shifted by half a scale. At x 30 the
        // middle is 36 in row 0, but in row 1 it is (floor(1.75) + 0.5) * 24 - 12 = 24.
        const float row = std::floor(y / 6);
        const float odd = static_cast<float>(static_cast<int>(row) % 2);
        const float middle = (std::floor(x / 24 + 0.5f * odd) + 0.5f) * 24 - 12 * odd;
        float wave = 1;
        for (int below = 2; below >= 0; --below) {  // each scale covers the ones above it
            const float foot = (row + static_cast<float>(below) + 1) * 6;
            const float far = std::hypot(x - middle - (below % 2 == 0 ? 0.0f : 12.0f), (y - foot) * 1.6f);
            if (far > 12) continue;
            // Rings repeat every 4 units from the foot of the scale: a distance of 6 gives 0 here,
            // in the middle of a light line, and 8 gives 2, between two lines.
            wave = Smooth(0.4f, 0.9f, std::abs(std::fmod(far, 4.0f) - 2));
            break;
        }
        // This is 0 in the middle and grows towards the corners, where the cloth gets darkest.
        const float edge = std::hypot((x - middleX) / (middleX + 10), (y - middleY) / (middleY + 12));
        return Colour(0x34407C).Mix(0x3F4C8C, 1 - wave).Mix(0x1F2550, Smooth(0.4f, 1.3f, edge));
    });
    return cloth.Drawn();
}

Picture Panel(int width, int height) {
    const auto right = static_cast<float>(width), bottom = static_cast<float>(height);
    Sketch frame;
    frame.Form(Box(0.8f, 0.8f, right - 0.8f, bottom - 0.8f, 7), redTint, 1);
    frame.Form(Box(2.6f, 2.6f, right - 2.6f, bottom - 2.6f, 6), goldTint, 0.7f, 0.4f);
    frame.Form(Box(4, 4, right - 4, bottom - 4, 5), nightTint, 0.5f, 0.4f);
    Picture panel = Painted(frame, width, height);
    const Picture cloth = Cloth(width, height);
    constexpr int edge = 5 * Strip::scale + 2, corner = 4 * Strip::scale;
    for (int y = edge; y < panel.Height() - edge; ++y) {
        const int fromEnd = std::min(y - edge, panel.Height() - edge - 1 - y);
        // Follows a quarter circle so that the square cloth keeps inside the frame's round
        // corners. The first row is moved in by the whole corner, as the root is 0 there, and from
        // the row numbered corner onwards nothing is cut.
        const int inset =
            fromEnd < corner
                ? corner -
                      static_cast<int>(std::sqrt(corner * corner - (corner - fromEnd) * (corner - fromEnd)))
                : 0;
        for (int x = edge + inset; x < panel.Width() - edge - inset; ++x) panel.Set(x, y, cloth.At(x, y));
    }
    return panel;
}

Picture Plate(int width, int height, const Tint &tint) {
    const auto right = static_cast<float>(width), bottom = static_cast<float>(height);
    // Low plates get smaller corners: a height of 12 gives 4 instead of 5, and the inner box then
    // 3.
    const float corners = std::min(5.0f, bottom / 3);
    Sketch plate;
    plate.Form(Box(0.9f, 0.9f, right - 0.9f, bottom - 0.9f, corners), goldTint, 0.7f);
    plate.Form(Box(2.2f, 2.2f, right - 2.2f, bottom - 2.2f, corners - 1), tint, 1, 0.4f);
    return Painted(plate, width, height);
}

Picture Well(int width, int height) {
    const auto right = static_cast<float>(width), bottom = static_cast<float>(height);
    const float corners = std::min(4.0f, bottom / 4);
    Sketch well;
    well.Form(Box(0.5f, 0.5f, right - 0.5f, bottom - 0.5f, corners), {0x6B78BE, 0x4C5AA0, 0x2C3670}, 0.6f,
              0.5f);
    well.Form(Box(1.6f, 1.6f, right - 1.6f, bottom - 1.6f, corners - 0.8f), {0x232A58, 0x1D2349, 0x171B3A},
              0.6f, 0.3f);
    return Painted(well, width, height);
}

Sketch CloseMark(float width, float height) {
    // The second arm is the first one mirrored from top to bottom, so the two limbs cross in the
    // middle.
    const Point middle{width / 2, height / 2}, arm{width * 0.18f, height * 0.2f}, other{arm.x, -arm.y};
    const float thick = height * 0.076f;
    Sketch close;
    close.Form(Box(1, 1, width - 1, height - 1, height * 0.29f), redTint, 1.2f);
    close.Form(Shape()
                   .Limb({{middle + arm * -1, thick}, {middle + arm, thick}})
                   .Limb({{middle + other * -1, thick}, {middle + other, thick}}),
               paperTint, 0.5f, 0.5f);
    return close;
}

Sketch Clock(float size) {
    const float middle = size / 2, radius = middle - 0.6f;
    Sketch clock;
    clock.Form(Shape().Ball({middle, middle}, radius), goldTint, 0.6f, 0.5f);
    clock.Form(Shape().Ball({middle, middle}, radius * 0.7f), paperTint, 0.5f, 0.3f);
    // The long hand points to twelve and the short one to three. Both go 0.3 past the middle,
    // which closes the corner between them.
    clock.Mark(Box(middle - 0.3f, middle - radius * 0.54f, middle + 0.3f, middle + 0.3f), palette::ink);
    clock.Mark(Box(middle - 0.3f, middle - 0.3f, middle + radius * 0.43f, middle + 0.3f), palette::ink);
    return clock;
}

// No slash is added between the pieces, so under and name have to bring their own.
void Shelf::Save(const std::string &name, const Picture &picture) const {
    folder.Save("res/x4" + under + name, picture);
}

void Shelf::Save(const std::string &name, const Sketch &sketch, int width, int height) const {
    Save(name, Painted(sketch, width, height));
}

}  // namespace art::window
