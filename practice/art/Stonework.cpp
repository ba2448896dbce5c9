#include "practice/art/Stonework.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace art {

// Cut like a gem: the nearest of some planes is what one sees.
void PaintBoulder(Strip &strip, float x, float foot, float half, float height, const Stone &stone,
                  Dice &dice) {
    struct Plane {
        float x, y, z, away, light;
    };
    std::vector<Plane> planes;
    const auto add = [&](float turn, float tilt, float away) {
        const Plane plane{std::cos(turn) * std::sin(tilt), std::sin(turn) * std::sin(tilt), std::cos(tilt),
                          away, 0};
        planes.push_back(plane);
        planes.back().light =
            0.5f * plane.x - 0.72f * plane.y + 0.48f * plane.z + dice.Between(-0.06f, 0.06f);
    };
    constexpr float round = 6.2832f;
    for (auto [count, tilt, away] : {std::tuple(9, 1.4f, 0.94f), {7, 1.0f, 0.93f}, {5, 0.5f, 0.84f}})
        for (int i = 0; i < count; ++i)
            add((static_cast<float>(i) + dice.Between(0, 0.8f)) * round / static_cast<float>(count),
                tilt + dice.Between(-0.12f, 0.12f), away + dice.Between(-0.1f, 0.06f));

    const float high = height * 0.62f, middle = foot - height + high;
    strip.Paint(x - half * 1.1f, foot - height * 1.1f, x + half * 1.1f, foot, [&](float px, float py) {
        const float u = (px - x) / half, v = (py - middle) / high;
        float nearest = 1e9f, second = 1e9f;
        const Plane *seen = nullptr;
        for (const Plane &plane : planes) {
            const float z = (plane.away - plane.x * u - plane.y * v) / plane.z;
            if (z < nearest) {
                second = nearest;
                nearest = z;
                seen = &plane;
            } else {
                second = std::min(second, z);
            }
        }
        const float inside = nearest * seen->z * std::min(half, high);
        if (inside < -0.3f) return Colour();
        const float grain = strip.Noise(px, py, 9, 3) - 0.5f, light = seen->light + 0.22f * grain;
        Colour colour = stone.shade.Mix(stone.plain, Smooth(0.05f, 0.32f, light))
                            .Mix(stone.light, Smooth(0.62f, 0.9f, light));
        colour = colour.Mix(stone.light,
                            0.4f * Smooth(0.05f, 0.01f, second - nearest) * Smooth(0.1f, 0.5f, light));
        colour = colour.Mix(stone.moss.Mix(stone.shade, Smooth(0.9f, 0.4f, light)),
                            Smooth(0.28f, 0.36f, -v - 0.35f + 0.9f * grain));
        return colour.Mix(stone.shade, 0.5f * Smooth(7, 1, foot - py)).WithAlpha(Covered(inside));
    });
}

}  // namespace art
