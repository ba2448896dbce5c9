// Moving water: strips of 24 x 24 pictures, one below the other.

#include <algorithm>
#include <cmath>
#include <string>

#include "practice/art/Palette.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

constexpr int size = 24;
// One full wave over the width of a picture. x and moved may be multiplied by whole numbers only,
// or the left and right edges no longer meet and the last frame no longer leads to the first.
constexpr float wide = size, turn = 6.2832f / wide;

struct Tone {
    Colour light, plain, deep;
};

// Each frame starts from the same seed, so they differ by the shift alone. With four of them it is
// 0, 6, 12 and 18; the next would be 24, a whole turn and so the first again.
Picture Frames(int count, unsigned seed, const auto &paint) {
    Picture frames(size * Strip::scale, size * Strip::scale * count);
    for (int frame = 0; frame < count; ++frame) {
        Strip tile(size, size, seed);
        paint(tile, wide * static_cast<float>(frame) / static_cast<float>(count));
        frames.Draw(tile.Drawn(), 0, size * Strip::scale * frame);
    }
    return frames;
}

// Below the surface: bands of light that wander.
Picture Depth(const Tone &tone) {
    return Frames(4, 3, [&](Strip &tile, float moved) {
        tile.Paint([&](float x, float y) {
            // Two waves that run against each other bend the bands, which lie 12 apart. The light
            // core shows only where broken is above 0, so that it comes in pieces.
            const float sway =
                1.6f * std::sin((x + moved) * turn) + 0.9f * std::sin((2 * x - moved) * turn + 1);
            const float band = std::cos((y + sway) * turn * 2);
            const float broken = std::sin((x - moved) * turn + y * turn * 2);
            return tone.deep.Mix(tone.plain, 0.35f * Smooth(0.2f, 0.3f, band))
                .Mix(tone.light, 0.28f * Smooth(0.9f, 0.95f, band) * Smooth(0, 0.2f, broken));
        });
    });
}

// Lies over whoever stands in the water: a crest of foam, clear below it.
Picture Surface(const Tone &tone) {
    return Frames(2, 3, [&](Strip &tile, float moved) {
        tile.Paint([&](float x, float y) {
            // The crest stays between 7.7 and 11.3. The second of the two frames is shifted by
            // half a turn, which flips both waves: where one has a crest, the other has a trough.
            const float wave =
                9.5f + 1.3f * std::sin((x + moved) * turn) + 0.5f * std::sin((2 * x - moved) * turn);
            const float depth = y - wave;
            if (depth < -0.2f) return Colour();
            const float second = depth - 5 - 0.9f * std::sin((x - moved) * turn + 2);
            Colour colour =
                cloud.Mix(tone.light, Smooth(0.9f, 1.3f, depth)).Mix(tone.plain, Smooth(2.2f, 2.6f, depth));
            // Falls from 0.95 at the crest to 0.5 at a depth of 4, then to nothing at the lower
            // edge, which is wide - wave below the crest.
            float alpha = 0.95f - 0.45f * Smooth(1, 4, depth) - 0.5f * Smooth(6, wide - wave, depth);
            const float glint = Smooth(0.45f, 0.25f, std::abs(second)) *
                                Smooth(-0.1f, 0.3f, std::sin((x + moved) * turn + 1));
            colour = colour.Mix(cloud, glint);
            // The glint lies where the water has already begun to fade, so it brings its own
            // alpha.
            alpha = std::max(alpha, 0.75f * glint);
            // Depth in real pixels, so that the edge of the crest is smoothed over just one of
            // them.
            return colour.WithAlpha(
                static_cast<int>(255 * alpha * std::clamp(depth * Strip::scale + 0.5f, 0.0f, 1.0f)));
        });
    });
}

// Streaks of foam that drift before the shore.
Picture Streak(int width, float thickness) {
    Strip streak(width, 3);
    const float middle = static_cast<float>(width) / 2;
    // Half a pixel stays free at either end: a width of 8 gives a middle of 4 and a half length of
    // 3.5.
    streak.Blob(middle, 1.5f, middle - 0.5f, thickness, cloud.WithAlpha(190), 0, 0.5f);
    return streak.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    constexpr Tone water{seaLight, sea, seaDeep}, cave{0x9CF2E2, 0x3FA5A8, 0x256F86};
    constexpr Tone coral{0xC8FBE6, 0x6FD9C6, 0x35A7A6}, warm{0xFFE7B0, 0xE0A458, 0xB56C3E};
    folder.SaveForEachZoom("/tWater/wtf", Depth(water));
    folder.SaveForEachZoom("/tWater/twtf", Depth(cave));
    folder.SaveForEachZoom("/tWater/wts", Surface(water));
    folder.SaveForEachZoom("/tWater/wtsN", Surface(coral));
    folder.SaveForEachZoom("/tWater/wtsN2", Surface(warm));
    folder.SaveForEachZoom("/tWater/water_flow_32", Surface(warm));
    folder.Save("res/x4/mainImage/myTexture2dwater1", Streak(8, 0.5f));
    folder.Save("res/x4/mainImage/myTexture2dwater2", Streak(16, 0.7f));
}

}  // namespace art
