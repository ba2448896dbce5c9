// The same citadel farther up, where it has been quiet for long: fog, plum trees, stairs that lead nowhere.

#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Foliage.h"
#include "practice/art/Landscape.h"
#include "practice/art/Ruins.h"
#include "practice/art/Scene.h"
#include "practice/art/packaged/Decorations/Joinery.h"
#include "practice/art/packaged/Family.h"
#include "practice/land/Place.h"

namespace art {
namespace {

using namespace palette;

// Builds the quiet, foggy map in the same way as its burning sister: painters return pictures, and
// DrawFamily names them, sets them in layers and saves the scene with the ground tiles. Depth
// comes from fog here, both inside the pictures, where peaks and causeway fade out towards their
// feet, and as drifting banks placed between the layers. The layer numbers therefore leave places
// for fog between the far and near peaks and again before everything that stands on the road.
// Pictures that appear twice with another seed, such as peaks and plum trees, share one painter.
constexpr int map = 191;
constexpr float ground = 600, mapWidth = 2016;

constexpr Colour air = 0x8DB7E7, mist = 0xDCE9F4;
constexpr Stone pale{0x4F4C7C, 0x8790B8, 0xE2EAF2, 0x74A98C};
// A darker set for the near columns, which stand before the fog and would otherwise look as pale
// as the ruins behind.
constexpr Stone shade{0x2A2750, 0x3C3A68, 0x6E74A4, 0x3A5A66};
constexpr Leaves plum{0x7A6FA6, 0xB79CC8, 0xE9CFE2, 0xFFF4F6};
constexpr Bark dark{0x3E3458, 0x5E5478, 0x8F88A8};

// ---- Far away.

Picture DrawSky() {
    Strip strip(128, 640);
    // Only y counts, so the picture may be stretched sideways. The warm tone near the horizon is
    // held at one half to let the mist show through.
    strip.Paint([](float, float y) {
        return air.Mix(0xB4D2EE, Smooth(200, 420, y))
            .Mix(mist, Smooth(380, 560, y))
            .Mix(0xF4EFE6, 0.5f * Smooth(470, 600, y));
    });
    return strip.Drawn();
}

Picture DrawSun() {
    Strip strip(200, 200);
    // The wide soft halo goes first, and its radius of 98 leaves a margin of 2 in the picture; the
    // almost solid disc lies on top.
    strip.Blob(100, 100, 98, 98, Colour(0xFFF8E2, 130), 0, 1);
    strip.Blob(100, 100, 40, 40, Colour(0xFFFDF2, 235), 0, 0.2f);
    return strip.Drawn();
}

// Needles of rock that stand out of the fog; on some of them somebody once lived.
Picture DrawPeaks(unsigned seed, float lowest, float highest, float share) {
    // Heights between lowest and highest are measured up from the foot of the picture at 260, so
    // highest has to stay below 260: top would otherwise reach zero or less, and the houses are
    // sized from it.
    Strip strip(900, 260, seed);
    Dice dice(seed);
    constexpr RoofTiles roof{0x4A4876, 0x666A98, 0x8F98BE, 0xB9C2DA};
    for (float x = 60; x < 850; x += dice.Between(70, 150)) {
        const float height = dice.Between(lowest, highest), half = height * dice.Between(0.16f, 0.24f),
                    top = 260 - height;
        if (dice.Between(0, 1) < 0.45f) {
            // The upper roof ends at top + 6 - 2.35 * wide. A peak of height 240 with half = 48
            // has top = 20, so wide is cut from 28.8 to about 7.7 and the roof ends near row 8.
            const float wide = std::min(half * 0.6f, top / 2.6f);  // the tip stays in the picture
            for (int floor = 0; floor < 2; ++floor) {
                // The house starts 6 below the tip, and the rock painted afterwards closes over
                // its foot.
                const float foot = top + 6 - static_cast<float>(floor) * wide * 1.1f;
                Slab(strip, x - wide * 0.6f, foot - wide * 0.7f, x + wide * 0.6f, foot, 0x666A98);
                TiledRoof(strip, {x, foot - wide * 1.25f, foot - wide * 0.6f, wide * 0.4f, wide * 1.1f},
                          roof);
            }
        }
        strip.Paint(x - half * 2, top - 4, x + half * 2, 260, [&](float px, float py) {
            // down is 0 at the tip and 1 at the foot. Noise is squeezed in x and stretched in y,
            // which turns it into long upright ribs.
            const float down = (py - top) / height, flutes = strip.Noise(px * 1.5f, py * 0.3f, 14, 4) - 0.5f;
            // The area starts 4 rows above the tip, where down is negative; without the max, pow
            // would give no number there. The half width grows from 0.55 to 1.05 times half, so
            // the tip is blunt.
            const float across = (px - x) / half + flutes * 0.5f,
                        wide = 0.55f + 0.5f * std::pow(std::max(down, 0.0f), 0.7f);
            // The smaller of two distances, to the side and to the top, decides the outline. The
            // side is multiplied by half to bring it back to pixels, and the ribs make both edges
            // uneven.
            const float inside = std::min((wide - std::abs(across)) * half, py - top - 5 * flutes);
            const float light = across * 0.7f + flutes * 1.4f;
            // Narrow ranges give the rock flat tones with crisp borders. Moss is full where the
            // last value is below 0.1 and gone at 0.2, so it keeps to the upper part.
            return pale.shade.Mix(pale.plain, Smooth(-0.3f, -0.2f, light))
                .Mix(pale.light, 0.7f * Smooth(0.25f, 0.36f, light))
                .Mix(pale.moss, 0.8f * Smooth(0.2f, 0.1f, down + flutes * 0.4f))
                .WithAlpha(Covered(inside));
        });
    }
    strip.Veil(0xC9DDF0, share);
    // This comes after the veil and grows from row 110 to 252, so the feet of the rocks vanish
    // instead of ending at the picture's edge.
    strip.Paint([](float, float y) { return mist.WithAlpha(static_cast<int>(250 * Smooth(110, 252, y))); });
    return strip.Drawn();
}

// ---- What stands there.

// It rises out of the fog, and nobody knows from how deep.
Picture DrawWay() {
    Strip strip(1008, 150, 5);
    PaintCauseway(strip, 8, 44, pale);
    Dice dice(4);
    for (float x = 14; x < 1000;
         x += dice.Between(16, 60)) {  // ivy hangs down, grass grows between the stones
        // The length is at least 8, so the division below is sound. The ivy starts at row 50 and
        // ends at row 90 at the latest.
        const float length = dice.Between(8, 40);
        // Steps of 3 make y odd and even in turn, and so the two greens alternate. The radius
        // shrinks from 3.6 to a little over 0.6.
        for (float y = 0; y < length; y += 3)
            strip.Blob(x + 3 * std::sin(y * 0.3f + x), 50 + y, 3 * (1.2f - y / length), 2,
                       static_cast<int>(y) % 2 ? Colour(0x5C8F80) : pale.moss, dice.Between(-1, 1));
        for (int blade = 0; blade < 5; ++blade)
            strip.Blade(x + dice.Between(-14, 14), 12 + dice.Between(0, 3), dice.Between(3, 8),
                        dice.Between(-3, 3), 1.2f, blade % 2 ? Colour(0x9CC7A6) : pale.moss);
    }
    // Painted over stone and ivy alike: it sets in at row 60 and is nearly solid from 138, so the
    // causeway has no visible lower end.
    strip.Paint([](float, float y) {
        return Colour(0x8E9CCB)
            .Mix(mist, Smooth(90, 150, y))
            .WithAlpha(static_cast<int>(245 * Smooth(60, 138, y)));
    });
    return strip.Drawn();
}

Picture DrawPlum(unsigned seed) {
    Strip strip(150, 150, seed);
    Dice dice(seed);
    // The branches below start at 63, 94, just inside the upper end of this trunk at 62, 92, so
    // that no gap shows at the fork.
    PaintLimb(strip, {70, 150, 62, 92, 13, 8, 9}, dark);
    for (auto [x, y, thick, bend] :
         {std::array{26.0f, 60.0f, 5.0f, -6.0f}, {112, 52, 6, 9}, {70, 34, 5, -7}, {132, 84, 3.4f, 5}})
        PaintLimb(strip, {63, 94, x, y, thick, 1.6f, bend}, dark);
    // Four of these clumps sit on the ends of the branches, for example 26, 56 on the one that
    // ends at 26, 60; the other three fill the crown between them. Move a branch and its clump
    // together.
    for (auto [x, y, radius] : {std::array{26.0f, 56.0f, 17.0f},
                                {44, 40, 15},
                                {72, 30, 20},
                                {98, 40, 16},
                                {116, 54, 18},
                                {132, 82, 11},
                                {62, 60, 11}})
        PaintFoliage(strip, {{x, y, radius}}, 3, plum, dice);
    // Loose petals, scattered from the lower crown down to the ground.
    for (int i = 0; i < 26; ++i)
        strip.Blob(dice.Between(12, 140), dice.Between(80, 148), 1.4f, 0.8f, plum.plain, dice.Between(0, 3));
    // Roots grip the paving, and moss has gathered between them.
    for (auto [x, bend] : {std::pair{46.0f, -3.0f}, {56, -2}, {86, 2}, {98, 3}})
        PaintLimb(strip, {70, 138, x, 149, 5, 1.6f, bend}, dark);
    // Both centres lie below the last row, so just the upper part of the moss shows, as a low
    // mound over the roots.
    strip.Blob(71, 151, 24, 6, 0x5C8F80);
    strip.Blob(74, 152, 19, 5.4f, pale.moss);
    for (int blade = 0; blade < 14; ++blade)
        strip.Blade(dice.Between(48, 94), 150, dice.Between(3, 8), dice.Between(-3, 3), 1.2f,
                    blade % 2 ? Colour(0x9CC7A6) : pale.moss);
    return strip.Drawn();
}

// A light that somebody still tends.
Picture DrawStoneLamp() {
    Strip strip(44, 70, 3);
    // Every block is centred on 22, half the picture's width. The smallest distance to a side is
    // positive inside the block and negative outside, which gives the masonry its outline.
    const auto block = [&](float half, float top, float bottom) {
        PaintMasonry(strip, {22 - half, top, 22 + half, bottom}, 40, pale, [=](float x, float y) {
            return std::min({half - std::abs(x - 22), y - top, bottom - y});
        });
    };
    // The glow must come before the stone, or it would wash over the lamp itself.
    strip.Blob(22, 30, 22, 20, Colour(0xFFE7A8, 110), 0, 1);
    // From the foot upwards, each block reaches one pixel into the one before, so the joints stay
    // closed.
    block(14, 64, 70);
    block(5, 42, 65);
    block(12, 37, 43);
    block(9, 22, 38);
    Slab(strip, 17, 25, 27, 35, 0xFFD98A);
    Slab(strip, 20, 25, 24, 35, 0xFFF8DC);
    TiledRoof(strip, {22, 9, 22, 3, 18}, {pale.shade, pale.plain, pale.light, pale.light});
    return strip.Drawn();
}

Picture DrawBank(unsigned seed) {
    Strip strip(620, 90, seed);
    strip.Paint([&](float x, float y) {
        // Fog is thickest at row 50 and loses 0.5 for every 45 rows away from it. Where the noise
        // is 0.7, row 50 gets 0.4 and full cover, row 23 gets 0.1 and a thin haze, and row 14
        // nothing. Multiplying y by 2.2 flattens the patches.
        const float thick = strip.Noise(x, y * 2.2f, 130, 4) - 0.3f - 0.5f * std::abs(y - 50) / 45;
        return Colour(0xEEF4FA).WithAlpha(static_cast<int>(225 * Smooth(0, 0.34f, thick)));
    });
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    Scene scene("Map191", {251, 743, 19.4f, 18});
    scene.Paint("Troi", 128, 640, DrawSky);
    scene.Paint("MatTroi", 200, 200, DrawSun);
    // The far range is lower and veiled at 0.62; the near one may rise to 240 and is veiled at
    // 0.34, which sets them apart in depth.
    scene.Paint("NuiXa", 900, 260, [] { return DrawPeaks(4, 90, 170, 0.62f); });
    scene.Paint("NuiGan", 900, 260, [] { return DrawPeaks(13, 110, 240, 0.34f); });
    scene.Paint("Duong", 1008, 150, DrawWay);
    scene.Paint("Tuong", 164, 108, [] { return DrawRuinedWall(144, 108, 5, pale); });
    scene.Paint("CauDa", 240, 150, [] { return DrawArches(150, pale); });
    scene.Paint("TuongDa", 176, 204, [] { return DrawGuardian(pale); });
    scene.Paint("CotDo", 136, 104, [] { return DrawFallenColumns(pale); });
    scene.Paint("CuaTrang", 212, 176, [] { return DrawMoonGate(192, 176, pale); });
    scene.Paint("Cot1", 44, 150, [] { return DrawColumn(44, 150, 7, pale); });
    scene.Paint("Cot2", 44, 96, [] { return DrawColumn(44, 96, 3, pale); });
    scene.Paint("Mo1", 150, 150, [] { return DrawPlum(6); });
    scene.Paint("Mo2", 150, 150, [] { return DrawPlum(19); });
    scene.Paint("DenDa", 44, 70, DrawStoneLamp);
    scene.Paint("Suong1", 620, 90, [] { return DrawBank(3); });
    scene.Paint("Suong2", 620, 90, [] { return DrawBank(8); });
    scene.Paint("CotGan", 96, 170, [] { return DrawNearColumn(9, shade); });

    constexpr float whole = mapWidth + 200, middle = mapWidth / 2;
    // Whatever is added must keep far + 1 and far + 3 for the fog before and behind the near
    // peaks, which use far + 2.
    constexpr int far = 10, behind = 40, way = 50, standing = 60, inFront = 100;
    scene.Put("Troi", middle, ground + 40, {.order = 0, .width = whole});
    scene.Put("MatTroi", middle + 150, 520, {.order = 1, .distance = 0.96f});
    scene.Put("NuiXa", middle, ground - 20,
              {.order = far, .distance = 0.8f, .width = 2700, .isRepeated = true});
    scene.Put("NuiGan", middle, ground + 16,
              {.order = far + 2, .distance = 0.5f, .width = 2700, .isRepeated = true});
    // Trees at standing - 1 are still in front of the road but give way to a lamp or wall that
    // they touch.
    scene.Put({{"Duong", 504, ground - 24 + 150, way},
               {"Duong", 1512, ground - 24 + 150, way},
               {"Cot1", 74, ground - 6, behind, 1.1f},
               {"Mo1", 190, ground - 3, standing},
               {"DenDa", 300, ground - 4, standing},
               {"Tuong", 432, ground + 4, standing},
               {"Cot2", 560, ground - 5, behind},
               {"Mo2", 640, ground - 2, standing - 1, 0.9f, true},
               {"CauDa", 804, ground + 2, standing},
               {"DenDa", 966, ground - 4, standing},
               {"TuongDa", 1128, ground + 4, standing},
               {"Mo2", 1262, ground - 3, standing - 1, 1.05f},
               {"CotDo", 1380, ground + 4, standing},
               {"Cot1", 1474, ground - 6, behind, 0.9f, true},
               {"CuaTrang", 1608, ground + 4, standing},
               {"DenDa", 1752, ground - 4, standing},
               {"Mo1", 1846, ground - 2, standing, 1, true},
               {"Cot1", 1960, ground - 6, behind, 1.2f}});

    // Fog lies between all this, and moves.
    for (auto [x, y, distance] :
         {std::array{300.0f, ground - 70, 0.65f}, {1100, ground - 50, 0.65f}, {1700, ground - 80, 0.65f}})
        scene.Put("Suong1", x, y, {.order = far + 1, .scale = 1.3f, .distance = distance, .drift = 6});
    // These banks drift against the others. Their distance of 0.3 is nearer than the 0.5 of the
    // near peaks, while the banks above, at 0.65, fit between the two ranges.
    for (auto [x, lift] : {std::pair(200.0f, 20.0f), {900, 6}, {1600, 26}})
        scene.Put("Suong2", x, ground - lift, {.order = far + 3, .distance = 0.3f, .drift = -9});
    for (float x : {240.0f, 820.0f, 1400.0f, 1980.0f})
        scene.PutFigure("Fog", "animation", x, ground + 92, {.order = inFront});
    // Here lift is added, not subtracted as in the loop before, so these banks lie below the
    // ground line, across the front of the road.
    for (auto [x, lift] : {std::pair(500.0f, 84.0f), {1300, 96}, {2000, 80}})
        scene.Put("Suong1", x, ground + lift,
                  {.order = inFront + 1, .scale = 1.2f, .distance = -0.2f, .drift = 16});
    // The last layer of the scene, so even the nearest fog passes behind these columns.
    for (float x : {560.0f, 1500.0f})
        scene.Put("CotGan", x, ground + 140, {.order = inFront + 2, .scale = 0.86f, .distance = -0.5f});
    scene.Save(folder);
    // The folder name repeats the one given to the scene and has to match it; the tiles come from
    // the place that land knows under map, which must exist.
    folder.Save("Map191/tiledata.bytes", land::FindPlace(map)->tiles.GroundFile());
}

}  // namespace art
