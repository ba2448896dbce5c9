/*
 * Builds wood and leaves out of overlapping blobs; later ones cover earlier ones, so both
 * functions paint dark first and bright last, with the light from the upper right. The leaves draw
 * from the caller's dice, so drawing more or fewer numbers here changes what that dice gives
 * afterwards.
 */
#include "practice/art/Foliage.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace art {

void PaintLimb(Strip &strip, const Limb &limb, const Bark &bark) {
    const float length = std::hypot(limb.endX - limb.x, limb.endY - limb.y);
    // Two blobs for each pixel of length make them run together; the least of 4 also keeps a limb
    // without length from dividing by zero.
    const int steps = std::max(4, static_cast<int>(length * 2));
    struct Coat {
        Colour colour;
        float aside, width;  // shares of the limb's own
    };
    // The brighter coats are narrower and sit to the right: the plain one ends at 0.3 + 0.66 =
    // 0.96 of the half width, so shade stays visible on the left.
    for (const auto &[colour, aside, width] :
         {Coat{bark.shade, 0, 1}, {bark.plain, 0.3f, 0.66f}, {bark.light, 0.62f, 0.24f}}) {
        for (int i = 0; i <= steps; ++i) {
            const float t = static_cast<float>(i) / static_cast<float>(steps);
            const float half = std::lerp(limb.thickness, limb.endThickness, t) / 2;
            const float knots =
                half * 0.09f * (std::sin(t * length * 0.31f + limb.x) + std::sin(t * length * 0.17f));
            // 4t(1 - t) is 0 at both ends and 1 halfway, so the bend moves the middle by its full
            // amount and leaves the ends.
            const float x = std::lerp(limb.x, limb.endX, t) + limb.bend * 4 * t * (1 - t) + knots;
            const float y = std::lerp(limb.y, limb.endY, t);
            strip.Blob(x + aside * half, y - aside * half * 0.3f, half * width, half * width, colour);
        }
    }
}

void PaintFoliage(Strip &strip, const std::vector<Clump> &clumps, float leaf, const Leaves &leaves,
                  Dice &dice) {
    float top = 1e9f, bottom = -1e9f;
    for (const Clump &clump : clumps) {
        top = std::min(top, clump.y - clump.radius);
        bottom = std::max(bottom, clump.y + clump.radius);
    }
    struct Dab {
        float x, y, light, angle;
    };
    for (const Clump &clump : clumps) {
        const float radius = clump.radius;
        strip.Blob(clump.x, clump.y, radius * 0.95f, radius * 0.88f, leaves.shade);
        std::vector<Dab> dabs;
        const int count = static_cast<int>(7 * radius * radius / (leaf * leaf)) + 8;
        for (int i = 0; i < count; ++i) {
            // The root spreads leaves evenly over the disc; without it they would crowd in its
            // centre.
            const float turn = dice.Between(0, 6.2832f), far = std::sqrt(dice.Between(0, 1));
            const float u = std::cos(turn) * far, v = std::sin(turn) * far;
            const float height = std::sqrt(std::max(0.0f, 1 - far * far));
            const float whole = (clump.y + v * radius - top) / (bottom - top);  // the crown is darker below
            // u, v and height form the ball's normal here, so leaves to the upper right get more
            // light.
            const float light =
                0.5f * u - 0.68f * v + 0.34f * height + 0.34f * (0.45f - whole) + dice.Between(-0.14f, 0.14f);
            // Leaves hang outwards and down.
            dabs.push_back({clump.x + u * radius, clump.y + v * radius * 0.94f, light,
                            u * 0.9f > 0 ? 0.9f + 0.5f * v : -0.9f - 0.5f * v});
        }
        std::sort(dabs.begin(), dabs.end(), [](const Dab &a, const Dab &b) { return a.light < b.light; });
        for (const Dab &dab : dabs) {
            const Colour colour = dab.light < -0.26f  ? leaves.shade
                                  : dab.light < 0.16f ? leaves.deep
                                  : dab.light < 0.56f ? leaves.plain
                                                      : leaves.light;
            strip.Blob(dab.x, dab.y, leaf * 0.62f, leaf * 0.34f, colour, dab.angle);
        }
    }
}

}  // namespace art
