// A citadel that burned down, and still glows: ashes, banners, a guardian who smiles on.

#include <algorithm>
#include <array>
#include <cmath>

#include "practice/art/Landscape.h"
#include "practice/art/Ruins.h"
#include "practice/art/Scene.h"
#include "practice/art/packaged/Decorations/Joinery.h"
#include "practice/art/packaged/Family.h"
#include "practice/land/Place.h"

namespace art {
namespace {

using namespace palette;

// Builds the burning map: small painters each return one picture, and DrawFamily at the end
// registers them under names, places them by those names in layers, and saves the scene along with
// the map's ground tiles. The painters share no state beyond the constants here, and the seeds
// handed to them make two different pictures out of one painter. Placement runs from the sky
// forward to the sparks nearest the viewer. What a later step paints lies over what came before,
// so the order inside a painter matters as much as the layers do.
constexpr int map = 190;
// Two causeway pictures of 1008 make up the map's width, and heights in DrawFamily are mostly
// written as offsets from the ground line.
constexpr float ground = 600, mapWidth = 2016;

constexpr Colour night = 0x1E2A35, dusk = 0x43334A, blaze = 0xF0803A, embers = 0xFFC46A;
constexpr Stone charred{0x2A2638, 0x5A4A56, 0xC98A66, 0x6E4444};  // lit by fires
// Used for the near columns alone, so that they stand as dark shapes before the lit ruins.
constexpr Stone dark{0x120F1A, 0x1E1826, 0x4A2C34, 0x1A1420};
constexpr CloudTone smoke{0x8A5A58, 0x553F50, 0x2F2B3C, 0xF0945A};

// ---- Far away.

Picture DrawSky() {
    // The colour depends on y alone, so this narrow picture can be stretched over the whole map.
    Strip strip(128, 640);
    strip.Paint([](float, float y) {
        // The ranges overlap, which keeps bands out of the sky: at y = 410 night is still turning
        // to dusk while the red has already begun. The last glow stops at 0.8, so some of the
        // blaze shows through.
        return night.Mix(dusk, Smooth(250, 430, y))
            .Mix(0x9A4A45, Smooth(400, 520, y))
            .Mix(blaze, Smooth(490, 600, y))
            .Mix(embers, 0.8f * Smooth(570, 640, y));
    });
    return strip.Drawn();
}

Picture DrawStars() {
    Strip strip(500, 300, 4);
    Dice dice(9);
    for (int i = 0; i < 110; ++i) {
        const float size = dice.Between(0.3f, 0.9f);
        strip.Blob(dice.Between(0, 500), dice.Between(2, 298), size, size,
                   Colour(0xFFE9D0, dice.Whole(70, 210)));
    }
    return strip.Drawn();
}

Picture DrawSmoke(unsigned seed) {
    Strip strip(340, 110, seed);
    Dice dice(seed);
    PaintCloud(strip, 170, 108, 300, 94, dice, smoke);
    return strip.Drawn();
}

// Towers against the light. Fires still burn inside.
Picture DrawCity(unsigned seed, Colour haze, float share, float highest) {
    Strip strip(800, 220, seed);
    Dice dice(seed);
    constexpr RoofTiles roof{0x2A2036, 0x3D2C42, 0x5C3B48, 0x9A5448};
    // Windows are 3 wide, stand 8 apart, and a little over half of them are lit. The bound right -
    // 5 keeps them off the bright edge: a wall from 30 to 60 has places at 34, 42 and 50, while 58
    // would be too far.
    const auto wall = [&](float left, float top, float right, float foot) {
        Slab(strip, left, top, right, foot, 0x3A2A3E);
        Slab(strip, right - 2, top, right, foot, 0x8A4C48);
        for (float x = left + 4; x < right - 5; x += 8)
            if (dice.Between(0, 1) < 0.55f)
                Slab(strip, x, top + 5, x + 3, top + 12, dice.Whole(0, 1) ? embers : blaze);
    };
    // A tower is at most 48 wide and the next one starts at least 58 further on, so the walls of
    // neighbours stay apart.
    for (float x = 50; x < 760; x += dice.Between(58, 96)) {
        const float half = dice.Between(13, 24), step = half * 1.15f;
        // The parameter highest is no height in pixels here; it just picks the limit. 120 gives up
        // to three floors, 200 up to five.
        const int floors = dice.Whole(1, highest > 150 ? 5 : 3);
        float foot = 220;
        for (int floor = 0; floor < floors; ++floor) {
            // Floors shrink by 14% of the lowest one: a half width of 20 becomes 17.2, then 14.4.
            const float wide = half * (1 - 0.14f * static_cast<float>(floor));
            wall(x - wide, foot - step - 12, x + wide, foot);
            // The dice are asked for the top floor only, as the first test fails on the others. A
            // broken floor gets a jagged stump in place of a roof.
            const bool isBroken = floor + 1 == floors && dice.Between(0, 1) < 0.5f;
            if (isBroken) {
                // The stump starts one pixel below the top of the wall, which leaves no seam
                // between them.
                strip.Polygon({{x - wide, foot - step - 11},
                               {x - wide, foot - step - 24},
                               {x - wide * 0.3f, foot - step - 15},
                               {x, foot - step - 11}},
                              0x3A2A3E);
                break;
            }
            TiledRoof(strip, {x, foot - step - 12 - half * 0.7f, foot - step - 8, wide * 0.6f, wide * 1.6f},
                      roof);
            // The rise must stay below the wall's height of step + 12, or gaps open between
            // floors. With half = 24 it is 38.4 against 39.6. Five such floors with their roof
            // reach about 210 of the 220 rows.
            foot -= step + half * 0.45f;
        }
    }
    // Painted after the towers, so it hides their feet. Within every 13 pixels the first 7 stand 4
    // higher, which makes battlements.
    strip.Paint([&](float x, float y) {  // walls and rubble between them
        const float top = 186 - 26 * strip.Noise(x, 3, 70, 4) - (std::fmod(x, 13.0f) < 7 ? 4.0f : 0.0f);
        // The bounds of Smooth are reversed on purpose: the red is strongest at the upper edge and
        // gone 14 pixels below it.
        return Colour(0x33263A).Mix(0x6A3B42, Smooth(top + 14, top, y)).WithAlpha(Covered(y - top));
    });
    // The haze comes last to dull towers and rubble alike.
    strip.Veil(haze, share);
    return strip.Drawn();
}

// ---- What stands there.

Picture DrawWay() {
    Strip strip(1008, 150, 7);
    PaintCauseway(strip, 8, 44, charred);
    // The fire lives on in the cracks.
    Dice dice(12);
    // Starts are 61 apart and shift by up to 18, so they lie between x = 12 and 963, inside the
    // picture.
    for (int crack = 0; crack < 16; ++crack) {
        float x = 30 + 61 * static_cast<float>(crack) + dice.Between(-18, 18), y = dice.Between(16, 60);
        // The thickness also sets the length: a crack that starts at 1.5 gets nine pieces before
        // it falls below 0.3. Every piece leads downwards by 2 to 9.
        for (float thick = dice.Between(1.1f, 1.9f); thick > 0.3f; thick -= 0.14f) {
            const float toX = x + dice.Between(-9, 9), toY = y + dice.Between(2, 9);
            for (int i = 0; i < 8; ++i) {
                // t stops at 7/8, because the next piece begins where this one ends and would
                // paint that point twice.
                const float t = static_cast<float>(i) / 8, px = std::lerp(x, toX, t),
                            py = std::lerp(y, toY, t);
                // Very faint by itself; the glow builds up where neighbouring blobs overlap. It
                // goes under the bright core.
                strip.Blob(px, py, thick * 5, thick * 4, blaze.WithAlpha(16), 0, 1);
                strip.Blob(px, py, thick, thick * 0.8f, i % 2 ? embers : blaze);
            }
            x = toX;
            y = toY;
        }
    }
    return strip.Drawn();
}

Picture DrawBanner(unsigned seed) {
    Strip strip(76, 120, seed);
    PaintBanner(strip, 12, 120, 108, lacquerLight, lacquer, lacquerDeep, seed);
    return strip.Drawn();
}

Picture DrawSparks(float size, int count, unsigned seed) {
    Strip strip(620, 330, seed);
    Dice dice(seed);
    for (int i = 0; i < count; ++i) {
        // Size and count work against each other: the far layer asks for 60 small sparks, the near
        // one for 22 larger ones.
        const float x = dice.Between(0, 620), y = dice.Between(4, 326), own = size * dice.Between(0.5f, 1.3f);
        strip.Blob(x, y, own * 4, own * 4, blaze.WithAlpha(70), 0, 1);
        strip.Blob(x, y, own * 1.5f, own * 0.7f, i % 3 ? embers : goldLight, -0.5f);
    }
    return strip.Drawn();
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // The size after each name below repeats that of the picture its painter returns, so change
    // both together.
    Scene scene("Map190", {254.6f, 704, 134, 160});
    scene.Paint("Troi", 128, 640, DrawSky);
    scene.Paint("Sao", 500, 300, DrawStars);
    scene.Paint("Khoi1", 340, 110, [] { return DrawSmoke(3); });
    scene.Paint("Khoi2", 340, 110, [] { return DrawSmoke(8); });
    scene.Paint("ThanhXa", 800, 220, [] { return DrawCity(5, 0xD9663E, 0.5f, 120); });
    scene.Paint("ThanhGan", 800, 220, [] { return DrawCity(18, 0x7A3B42, 0.3f, 200); });
    scene.Paint("Duong", 1008, 150, DrawWay);
    // The picture is 20 wider than the wall asked for, here and for the other ruined walls.
    scene.Paint("Tuong1", 164, 108, [] { return DrawRuinedWall(144, 108, 3, charred); });
    scene.Paint("Tuong2", 188, 132, [] { return DrawRuinedWall(168, 132, 9, charred); });
    scene.Paint("Thap", 140, 228, [] { return DrawRuinedWall(120, 228, 15, charred); });
    scene.Paint("CauNuoc", 240, 172, [] { return DrawArches(172, charred); });
    scene.Paint("Cot1", 44, 150, [] { return DrawColumn(44, 150, 4, charred); });
    scene.Paint("Cot2", 44, 96, [] { return DrawColumn(44, 96, 11, charred); });
    scene.Paint("CotDo", 136, 104, [] { return DrawFallenColumns(charred); });
    scene.Paint("TuongDa", 176, 204, [] { return DrawGuardian(charred); });
    scene.Paint("Co1", 76, 120, [] { return DrawBanner(2); });
    scene.Paint("Co2", 76, 120, [] { return DrawBanner(5); });
    scene.Paint("CotGan1", 96, 170, [] { return DrawNearColumn(6, dark); });
    scene.Paint("CotGan2", 96, 170, [] { return DrawNearColumn(17, dark); });
    scene.Paint("TanLua1", 620, 330, [] { return DrawSparks(0.5f, 60, 3); });
    scene.Paint("TanLua2", 620, 330, [] { return DrawSparks(0.9f, 22, 7); });

    constexpr float whole = mapWidth + 200, middle = mapWidth / 2;
    // Gaps between the numbers leave room for steps such as far + 2. The road lies over what is
    // behind and under what is standing, so it covers the feet of the columns.
    constexpr int far = 10, behind = 60, way = 80, standing = 100, inFront = 200;
    scene.Put("Troi", middle, ground + 20, {.order = 0, .width = whole});
    // Widths of repeated pictures are whole multiples of their own: 2500 is five times 500, and
    // the city's 2400 three times 800.
    scene.Put("Sao", middle, 300, {.order = 1, .distance = 0.95f, .width = 2500, .isRepeated = true});
    // Picture, height and scale change with periods of 2, 5 and 3, so no two of the seven clouds
    // match. The heights run 470, 302, 414, 246, 358, 470, 302.
    for (int i = 0; i < 7; ++i) {
        const auto number = static_cast<float>(i);
        scene.Put(i % 2 ? "Khoi1" : "Khoi2", 380 * number, 470 - 56 * static_cast<float>(i * 3 % 5),
                  {.order = 2, .scale = 1 + 0.2f * static_cast<float>(i % 3), .distance = 0.8f, .drift = 5});
    }
    scene.Put("ThanhXa", middle, ground - 6,
              {.order = far, .distance = 0.75f, .width = 2400, .isRepeated = true});
    scene.Put("ThanhGan", middle, ground + 22,
              {.order = far + 1, .distance = 0.45f, .width = 2400, .isRepeated = true});
    scene.Put("TanLua1", middle, ground,
              {.order = far + 2, .distance = 0.4f, .drift = 14, .width = 1860, .isRepeated = true});

    // The road's y adds the picture's height of 150 to its upper edge at ground - 24. The centres
    // 504 and 1512 make the two halves meet at 1008.
    scene.Put({{"Duong", 504, ground - 24 + 150, way},
               {"Duong", 1512, ground - 24 + 150, way},
               {"Cot1", 60, ground - 6, behind, 1.1f},
               {"Cot1", 196, ground - 6, behind, 0.9f, true},
               {"Tuong1", 360, ground + 4, standing},
               {"Co1", 262, ground - 4, standing},
               {"CauNuoc", 636, ground + 1, standing},
               {"Cot2", 778, ground - 6, behind},
               {"CotDo", 876, ground + 4, standing},
               {"Co2", 984, ground - 4, standing},
               {"TuongDa", 1128, ground + 4, standing},
               {"Cot2", 1272, ground - 4, behind, 1.1f, true},
               {"Cot1", 1330, ground - 6, behind},
               {"Tuong2", 1476, ground + 4, standing},
               {"Thap", 1644, ground + 4, standing},
               {"Co1", 1750, ground - 4, standing, 1.1f},
               {"Cot1", 1850, ground - 6, behind, 1.1f, true},
               {"Cot1", 1966, ground - 6, behind}});
    // The first row fixes the element type for the rows after it, so its values must all be
    // floats.
    for (auto [x, y, scale] : {std::array{128.0f, ground - 4, 0.8f},
                               {460, ground - 2, 0.6f},
                               {950, ground - 3, 0.9f},
                               {1240, ground - 2, 0.7f},
                               {1580, ground - 3, 0.8f},
                               {1900, ground - 3, 1}})
        scene.PutFigure("SmokeFire", "animation", x, y, {.order = standing + 1, .scale = scale});
    for (float x : {420.0f, 1110.0f, 1700.0f})
        scene.PutFigure("OngNuoc", "animation", x, ground + 112, {.order = way + 1});

    for (auto [x, number] : {std::pair(470.0f, 1), {1010, 2}, {1800, 1}})
        scene.Put(number == 1 ? "CotGan1" : "CotGan2", x, ground + 140,
                  {.order = inFront, .scale = 0.86f, .distance = -0.5f});
    // The highest order of the scene. These sparks drift at 34 against 14 for the far ones, which
    // makes them seem close.
    scene.Put("TanLua2", middle, ground + 80,
              {.order = inFront + 1, .distance = -0.2f, .drift = 34, .width = 1860, .isRepeated = true});
    scene.Save(folder);
    // The number 190 also stands in the scene's name and in this path, apart from the constant
    // map, so all three must change together. The place must exist in land, as the result is used
    // directly.
    folder.Save("Map190/tiledata.bytes", land::FindPlace(map)->tiles.GroundFile());
}

}  // namespace art
