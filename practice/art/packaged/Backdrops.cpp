// What the player stands before in the bag: home, as each people knows it.

#include <cmath>

#include "practice/art/Foliage.h"
#include "practice/art/Landscape.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

// The ground lies where the game puts the feet. Of the sky it shows only the lower part.
constexpr int width = 236, height = 240;
constexpr float feet = 166, middle = width / 2.0f;

// Taken from the edge downwards: light gives way to plain between 2 and 10 pixels of depth, and
// plain to deep between 26 and 60.
struct Earth {
    Colour light, plain, deep;
};

// Calm, with a trodden place in the middle.
void PaintGround(Strip &strip, const Earth &earth, Colour path) {
    // Smaller y is higher up. Noise of 0.5 puts the edge at 154.5, above the feet, so the player
    // stands on the ground and not on its rim.
    const auto edge = [&](float x) { return feet - 14 + 5 * strip.Noise(x, 40, 80, 2); };
    strip.Paint([&](float x, float y) {
        // Noise shifts only `patch`, which picks the colours. The outline goes by `depth`, so the
        // colours wander while the edge stays smooth.
        const float depth = y - edge(x), patch = depth + 16 * (strip.Noise(x, y * 2, 46, 3) - 0.5f);
        // An ellipse around the feet, 58 wide and 15 high to each side, where this is 1 on its
        // rim. The limits 1.15 and 0.85 are given in reverse so that the path fades outwards.
        const float trodden = std::hypot((x - middle) / 58, (y - feet - 5) / 15);
        return earth.light.Mix(earth.plain, Smooth(2, 10, patch))
            .Mix(earth.deep, Smooth(26, 60, patch))
            .Mix(path, 0.75f * Smooth(1.15f, 0.85f, trodden + 0.3f * (strip.Noise(x, y, 20, 2) - 0.5f)))
            .WithAlpha(Covered(depth));
    });
}

Picture Village() {
    Strip strip(width, height, 12);
    Dice dice(3);
    PaintSky(strip, dayLight);
    PaintCloud(strip, 60, 125, 110, 34, dice);
    PaintCloud(strip, 182, 119, 90, 26, dice);
    const auto hills = [&](float x) {
        return 143 - Hill(strip, x, 40, 120, 30) - Hill(strip, x, 190, 140, 36);
    };
    PaintTerraces(strip, hills, 40);
    // Comes after the hills and before the house, so that only the distance is hazy.
    strip.Veil(haze, 0.25f);
    PaintHouse(strip, 176, 157, 40, 1);
    PaintTree(strip, 62, 161, 46, greenLeaves, dice);
    PaintTree(strip, 214, 161, 40, blossoms, dice);
    // Painted over the feet of the trees at 161, which lie below its edge; the bushes come later
    // and stand on top.
    PaintGround(strip, {leafLight, leaf, leafDeep}, rice);
    PaintBush(strip, 74, 161, 18, greenLeaves, dice);
    PaintBush(strip, 166, 160, 15, greenLeaves, dice);
    return strip.Drawn();
}

Picture Shore() {
    Strip strip(width, height, 27);
    Dice dice(8);
    PaintSky(strip, dayLight);
    PaintCloud(strip, 170, 127, 130, 36, dice);
    PaintIslands(strip, 9, 4, 134, 16, 34, 0.4f);
    PaintSea(strip, 133, blueSea, dice);
    PaintGround(strip, {0xFBE7BC, 0xF3D796, 0xDDB070}, 0xFFF3D6);
    // After the ground, unlike the trees of the village, so the trunks stand on the sand in full
    // view.
    PaintPalm(strip, 60, 162, 56, dice);
    PaintPalm(strip, 186, 163, 48, dice);
    return strip.Drawn();
}

Picture Desert() {
    Strip strip(width, height, 33);
    Dice dice(5);
    constexpr SkyTone evening{0x6A4C9C, 0xE58FA6, 0xFFD9A8, 0xFFC99A};
    constexpr Leaves leaves{0x8E4B46, 0xC27A45, 0xE7AE55, 0xFAE094};
    PaintSky(strip, evening);
    // The stars draw from the same dice as the trees below, so another number of stars also
    // changes the trees.
    for (int i = 0; i < 40; ++i) {
        const float size = dice.Between(0.3f, 0.8f);
        strip.Blob(dice.Between(0, width), dice.Between(71, 117), size, size,
                   cloud.WithAlpha(dice.Whole(90, 220)));
    }
    strip.Blob(170, 105, 15, 15, Colour(0xFFF3D8, 90), 0, 1);
    strip.Blob(170, 105, 9, 9, 0xFFF0D6);
    const auto dunes = [&](float x) {
        return 149 - Hill(strip, x, 70, 130, 20) - Hill(strip, x, 200, 120, 14);
    };
    // Covers whatever of the sky lies below the crest, so it must follow the stars and the sun.
    strip.Paint([&](float x, float y) {
        const float depth = y - dunes(x);
        return Colour(0xF2B57F).Mix(0xD98C74, Smooth(0, 26, depth)).WithAlpha(Covered(depth));
    });
    PaintTree(strip, 64, 160, 40, leaves, dice);
    PaintTree(strip, 200, 160, 34, leaves, dice);
    PaintGround(strip, {0xFFDDA6, 0xF0BC80, 0xC5745A}, 0xFFE9C4);
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    const auto save = [&](const char *name, const Picture &picture) {
        folder.Save(std::string("res/x4/mainImage/") + name, picture);
    };
    save("inventd", Village());
    save("invennm", Shore());
    save("invenxd", Desert());
}

}  // namespace art
