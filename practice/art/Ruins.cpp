/*
 * Paints stone ruins, each as one picture. Walls and gates are described by a form, a function of
 * x and y that is above 0 in the stone and below 0 outside; the smaller of two forms holds only
 * where both do, which is how openings are cut. Columns, boulders and the guardian have painters
 * of their own. What is painted later lies over what came before, so the order of calls matters.
 */
#include "practice/art/Ruins.h"

#include <algorithm>
#include <cmath>

#include "practice/art/Landscape.h"

namespace art {
namespace {

Form Ragged(const Strip &strip, float left, float right, const Ridge &top) {
    // The strip is held by reference and has to outlive the form, while the ridge is copied.
    // `side` moves both ends outwards or inwards together.
    return [&strip, left, right, top](float x, float y) {
        const float side = 5 * (strip.Noise(x * 0.1f, y, 18, 2) - 0.5f);
        return std::min({x - left + side, right + side - x, y - top(x)});
    };
}

}  // namespace

Picture DrawRuinedWall(int width, int height, unsigned seed, const Stone &stone) {
    Strip strip(width + 20, height, seed);
    const float middle = strip.Width() / 2;
    const Ridge top = [&](float x) {
        const float end = std::min(x - 10, strip.Width() - 10 - x);
        return 4 + 8 * Smooth(4, -2, end) + 2 * strip.Noise(x, 5, 12, 2);  // one stands up to its ends
    };
    const Form whole = Ragged(strip, 8, strip.Width() - 8, top);
    PaintMasonry(strip, {0, 0, strip.Width(), strip.Height()}, 14, stone, [&](float x, float y) {
        // The window is all that lies within 12 pixels of an upright line from y 42 to 62, so it
        // is round at both ends and spans 30 to 74.
        const float window = 12 - std::hypot(x - middle, std::max(0.0f, 42 - y) + std::max(0.0f, y - 62));
        return std::min(whole(x, y), -window);
    });
    return strip.Drawn();
}

Picture DrawArches(int height, const Stone &stone) {
    constexpr int width = 240;
    Strip strip(width, height, 13);
    const Ridge top = [&](float x) {
        return 4 + 2 * strip.Noise(x, 4, 14, 2) + 60 * Smooth(226, 238, x) + 18 * Smooth(12, 3, x);
    };
    const Form whole = Ragged(strip, 5, 232, top);
    PaintMasonry(strip, {0, 0, width, strip.Height()}, 14, stone, [&](float x, float y) {
        // Each opening is a half circle of radius 36 about y 78, with its top at 42, and goes
        // straight down from there. Between them, stone stays from x 100 to 128.
        float open = 1e9f;
        for (float middle : {64.0f, 164.0f})
            open = std::min(open, std::hypot(x - middle, std::min(0.0f, y - 78)) - 36);
        return std::min(whole(x, y), open);
    });
    return strip.Drawn();
}

Picture DrawColumn(int width, int height, unsigned seed, const Stone &stone) {
    Strip strip(width, height, seed);
    Dice dice(seed);
    const float half = static_cast<float>(width) * 0.32f;
    PaintColumn(strip, strip.Width() / 2, strip.Height(), half, strip.Height() - half * 1.2f, stone, dice);
    return strip.Drawn();
}

Picture DrawNearColumn(unsigned seed, const Stone &stone) {
    Strip strip(96, 170, seed);
    Dice dice(seed);
    PaintColumn(strip, 48, 170, 30, 130, stone, dice);
    return strip.Drawn();
}

Picture DrawFallenColumns(const Stone &stone) {
    Strip strip(136, 104, 22);
    Dice dice(6);
    // The middle column comes last because it overlaps both others: it spans 48 to 88, while they
    // end at 50 and begin at 86.
    for (auto [x, height] : {std::pair(30.0f, 90.0f), {106, 92}, {68, 95}})
        PaintColumn(strip, x, 104, 20, height, stone, dice);
    for (int i = 0; i < 6; ++i)
        PaintBoulder(strip, 14 + static_cast<float>(i) * 22, 104, dice.Between(8, 13), dice.Between(9, 18),
                     stone, dice);
    PaintMasonry(strip, {2, 4, 134, 18}, 40, stone, [](float x, float y) {  // what they carried
        return std::min({x - 6, 130 - x, y - 4, 15 - y});
    });
    return strip.Drawn();
}

Picture DrawGuardian(const Stone &stone) {
    Strip strip(176, 204, 31);
    Dice dice(2);
    PaintGuardian(strip, 88, 204, 78, 194, stone);
    for (float x : {12.0f, 30.0f, 150.0f, 166.0f})
        PaintBoulder(strip, x, 204, 11, dice.Between(12, 24), stone, dice);
    return strip.Drawn();
}

// Round like the moon.
Picture DrawMoonGate(int width, int height, const Stone &stone) {
    Strip strip(width + 20, height, 17);
    // The centre is 58 above the ground and the opening 61 wide each way, so the lower edge cuts
    // the circle and leaves a way through.
    const float middle = strip.Width() / 2, centre = strip.Height() - 58;
    const Ridge top = [&](float x) { return 4 + 2 * strip.Noise(x, 5, 12, 2); };
    const Form whole = Ragged(strip, 9, strip.Width() - 9, top);
    PaintMasonry(strip, {0, 0, strip.Width(), strip.Height()}, 14, stone, [&](float x, float y) {
        return std::min(whole(x, y), std::hypot(x - middle, y - centre) - 61);
    });
    strip.Paint([&](float x, float y) {  // the stones of its ring
        // The ring spans 55 to 65 and so covers the edge of the masonry at 61.
        const float far = std::hypot(x - middle, y - centre), inside = 5 - std::abs(far - 60);
        // A stone takes 1/6 radian, which is 60 / 6 = 10 pixels along the middle of the ring. A
        // dark joint fills about the first of them.
        const float along = std::atan2(y - centre, x - middle) * 6, part = along - std::floor(along);
        // Light comes from the upper right and is reversed on the inner half, which makes the ring
        // look rounded. Dividing by 1.4, about the root of 2, keeps the result near 0.2 to 0.8.
        const float light = 0.5f + 0.3f * (x - middle - y + centre) / 60 * (far < 60 ? -1.0f : 1.0f) / 1.4f;
        return stone.shade.Mix(stone.plain, Smooth(0.1f, 0.4f, light))
            .Mix(stone.light, Smooth(0.5f, 0.8f, light))
            .Mix(stone.shade, 0.8f * Smooth(0.09f, 0.03f, part))
            .WithAlpha(Covered(inside));
    });
    return strip.Drawn();
}

}  // namespace art
