// The planets' maps: islands that grow around the places which the game marks on them.

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

#include "practice/art/Foliage.h"
#include "practice/art/Landscape.h"
#include "practice/art/Shape.h"
#include "practice/art/Together.h"
#include "practice/art/packaged/Family.h"
#include "world/WorldMapPlaces.h"

namespace art {
namespace {

using namespace palette;

enum Look { village, fields, woods, palms, cliffs, mushrooms, city, tower, station, arena };

// The rows of paints fill these fields by position: the sea from far out to the coast, then sand,
// grass and leaves.
struct Paint {
    Colour deep, sea, shallow;
    Colour beach, light, plain, dark;
    Leaves leaves;
};

struct Planet : Paint {
    int width, height;                  // in real pixels
    std::vector<SmallMapPlace> places;  // there, too
};

constexpr Leaves autumn{0x9A4A3C, 0xD97B3E, 0xF7B64A, 0xFFE893}, teal{0x1D6274, 0x2B9894, 0x5ECCB0, 0xB2F0CF};
constexpr Leaves violet{0x4A3A86, 0x7457B8, 0xA88AE0, 0xDCC6FF};

// In the order of the game's planets.
constexpr Paint paints[] = {
    {0x3C9FC8, 0x62BFD6, 0x9BE0E4, 0xF6E0A6, leafLight, leaf, leafDeep, greenLeaves},
    {0x2E8FA6, 0x52B8BC, 0xA6E8DC, 0xFFD9CC, 0xB2F0CF, 0x5ECCB0, 0x2B9894, teal},
    {0x5A62A8, 0x7C8CC8, 0xB9C4E8, 0xFFE9B8, 0xFBDB92, 0xEDB35E, 0xC98245, autumn},
    {0x2C3F74, 0x45629C, 0x7FA0CC, 0xD9DCE6, 0xBFD6C0, 0x8FB3A0, 0x5E8A84, greenLeaves},
    {0xE0A05A, 0xF2C27C, 0xFFE2AC, 0xFFF6D8, 0xE6F5A8, 0xB0DB80, 0x6DB078, blossoms},
    {0x3B2F70, 0x5A4C9C, 0x8F80CC, 0xE6D6F6, 0xC6B2F0, 0x9A84D6, 0x6A54A8, violet},
};

// Maps without a case of their own count as fields, so a place with a new number still gets
// painted.
Look LookOf(int map) {
    switch (map) {
        case 0:
        case 7:
        case 14:
        case 16:
        case 21:
        case 22:
        case 23:
        case 100:
        case 102: return village;
        case 2:
        case 10:
        case 17:
        case 18:
        case 27:
        case 28:
        case 47: return woods;
        case 3:
        case 8: return mushrooms;
        case 4:
        case 12:
        case 20:
        case 36:
        case 38:
        case 42:
        case 43:
        case 44:
        case 96:
        case 98: return cliffs;
        case 5:
        case 13:
        case 29:
        case 30:
        case 33:
        case 34:
        case 35:
        case 94: return palms;
        case 9:
        case 19:
        case 92:
        case 93:
        case 97: return city;
        case 24:
        case 25:
        case 26: return station;
        case 45:
        case 46:
        case 48:
        case 50: return tower;
        case 52:
        case 103: return arena;
        default: return fields;
    }
}

// How much land there is: more than 0 on it.
class Land {
public:
    explicit Land(const Planet &planet) {
        // The radius of a piece. A lone place gets one big island of 78, while several places get
        // 21 each and grow together through their bridges.
        const float size = planet.places.size() == 1 ? 78.0f : 21.0f;
        for (std::size_t i = 0; i < planet.places.size(); ++i) {
            const SmallMapPlace &place = planet.places[i];
            const auto x = static_cast<float>(place.x) / Strip::scale,
                       y = static_cast<float>(place.y) / Strip::scale;
            // A bridge of land to the nearest place before it.
            Piece piece{x, y, x, y, size};
            // Also the limit for a bridge: a place with none before it nearer than 74 keeps its
            // own point as the end and has no road. With places at x = 0, 50 and 200 in one row,
            // the second joins the first, but the third, 150 away, joins nobody. The order of the
            // places thus decides where roads run.
            float nearest = 74;
            for (std::size_t j = 0; j < i; ++j) {
                const float far = std::hypot(pieces[j].x - x, pieces[j].y - y);
                if (far < nearest) {
                    nearest = far;
                    piece.toX = pieces[j].x;
                    piece.toY = pieces[j].y;
                }
            }
            pieces.push_back(piece);
        }
    }

    // The highest value that any piece gives. Around a place it falls from size in the middle to 0
    // at the edge; the 1.25 flattens the island, so that 21 to the side become 16.8 up or down. A
    // bridge gives half the size less the distance to its line.
    float At(float x, float y) const {
        float land = -99;
        for (const Piece &piece : pieces) {
            land = std::max(land, piece.size - Point{x - piece.x, (y - piece.y) * 1.25f}.Length());
            land = std::max(land, piece.size * 0.5f - FromRoad(piece, x, y));
        }
        return land;
    }
    float FromRoad(float x, float y) const {
        float nearest = 99;
        for (const Piece &piece : pieces) nearest = std::min(nearest, FromRoad(piece, x, y));
        return nearest;
    }

private:
    struct Piece {
        float x, y, toX, toY, size;
    };
    // Drops the point onto the line of the bridge. From (0, 0) to (10, 0), the point (4, 3) gives
    // t = 40 / 100 = 0.4 and a distance of 3; for (15, 0) t is held at 1, and the distance to the
    // end is 5.
    static float FromRoad(const Piece &piece, float x, float y) {
        const float dx = piece.toX - piece.x, dy = piece.toY - piece.y, length = dx * dx + dy * dy;
        // length is squared here. A piece without a bridge has 0, which must not reach the
        // division below; 99 is too far for Draw to paint a path.
        if (length < 1) return 99;
        const float t = std::clamp(((x - piece.x) * dx + (y - piece.y) * dy) / length, 0.0f, 1.0f);
        return Point{x - piece.x - dx * t, y - piece.y - dy * t}.Length();
    }

    std::vector<Piece> pieces;
};

// Over the sea: an uneven coast, and islets where nobody lives.
float Height(const Strip &map, const Land &land, float x, float y) {
    const float near = land.At(x, y);
    // Noise of 0.5 leaves the coast where it is; 0.7 lifts the ground by 5.2 and so pushes the
    // coast outwards.
    if (near > -24) return near + 26 * (map.Noise(x, y, 46, 4) - 0.5f);
    // Farther out only peaks of the noise come up: 0.9 gives 70 * 0.14 = 9.8, an islet. Between
    // -34 and -24 up to 13 is taken off, so at the inner end the same peak lies at -3.2, under
    // water, and islets keep away from the coast.
    return std::max(near, 70 * (map.Noise(x + 40, y + 70, 54, 3) - 0.76f)) - 13 * Smooth(-34, -24, near);
}

void PaintPlace(Strip &map, const Planet &planet, const SmallMapPlace &place, Dice &dice) {
    // Above the point, so that this doesn't hide what stands there.
    const float x = static_cast<float>(place.x) / Strip::scale,
                ground = static_cast<float>(place.y) / Strip::scale - 3;
    auto tree = [&](float at, float foot, float size) {
        PaintLimb(map, {at, foot, at, foot - size, size * 0.3f, size * 0.2f});
        PaintFoliage(map,
                     {{at - size * 0.45f, foot - size * 1.3f, size * 0.62f},
                      {at + size * 0.45f, foot - size * 1.3f, size * 0.62f},
                      {at, foot - size * 1.8f, size * 0.7f}},
                     1.9f, planet.leaves, dice);
    };
    auto block = [&](float left, float top, float right, float bottom, Colour colour) {
        map.Polygon({{left, top}, {right, top}, {right, bottom}, {left, bottom}}, colour);
    };
    switch (LookOf(place.mapId)) {
        case village:
            // The middle house comes last and stands 3 lower, so it is in front of the other two.
            for (float side : {-9.0f, 9.0f, 0.0f})
                PaintHouse(map, x + side, ground + (side == 0 ? 0 : -3), 13, 1);
            break;
        case fields:
            // far is even along the radius, so the flowers lie closer together towards the middle
            // of their oval. Every third one is gold.
            for (int i = 0; i < 26; ++i) {
                const float far = dice.Between(0, 1), turn = dice.Between(0, 6.28f);
                map.Blob(x + std::cos(turn) * far * 14, ground - 5 + std::sin(turn) * far * 6, 0.9f, 0.8f,
                         i % 3 ? paper : gold);
            }
            tree(x - 10, ground - 4, 4);
            break;
        case woods:
            for (auto [dx, dy] : {std::pair(-7.0f, -5.0f), {6, -5}, {-11, -1}, {0, -1}, {11, -1}})
                tree(x + dx, ground + dy, 4.6f);
            break;
        case palms:
            for (auto [dx, size] : {std::pair(-7.0f, 15.0f), {6, 18}})
                PaintPalm(map, x + dx, ground, size, dice);
            break;
        case cliffs:
            for (auto [dx, half, height] :
                 {std::tuple(-7.0f, 6.0f, 12.0f), {7.0f, 6.5f, 14.0f}, {0.0f, 7.5f, 20.0f}}) {
                // The whole rock in shade. The light polygon after it has the same ridge and right
                // foot but starts near the middle, which leaves the left flank dark.
                map.Polygon({{x + dx - half, ground},
                             {x + dx - half * 0.3f, ground - height},
                             {x + dx + half * 0.2f, ground - height * 0.9f},
                             {x + dx + half, ground}},
                            rockShade);
                map.Polygon({{x + dx - half * 0.1f, ground},
                             {x + dx - half * 0.3f, ground - height},
                             {x + dx + half * 0.2f, ground - height * 0.9f},
                             {x + dx + half, ground}},
                            rockLight);
            }
            break;
        case mushrooms:
            for (auto [dx, size] : {std::pair(-8.0f, 4.0f), {8, 4.6f}, {0, 6.4f}}) {
                block(x + dx - size * 0.24f, ground - size * 1.9f, x + dx + size * 0.24f, ground, paper);
                map.Blob(x + dx, ground - size * 1.9f, size, size * 0.66f, lacquerDeep);
                map.Blob(x + dx + size * 0.1f, ground - size * 2, size * 0.86f, size * 0.52f, lacquer);
                map.Blob(x + dx + size * 0.3f, ground - size * 2.1f, size * 0.2f, size * 0.15f, paper);
            }
            break;
        case city:
            for (auto [dx, width, height] : {std::tuple(-9.0f, 5.0f, 14.0f),
                                             {9.0f, 5.0f, 12.0f},
                                             {-3.4f, 5.4f, 20.0f},
                                             {3.2f, 5.0f, 16.0f}}) {
                block(x + dx - width / 2, ground - height, x + dx + width / 2, ground, 0x7C8FB8);
                block(x + dx, ground - height, x + dx + width / 2, ground, 0xC3D0E6);
                // Rows of windows, 3 apart, that start in neither the top 2 nor the lowest 2: a
                // house of 14 has them at 2, 5, 8 and 11, one of 12 only the first three.
                for (float row = 2; row < height - 2; row += 3)
                    block(x + dx - width * 0.3f, ground - height + row, x + dx + width * 0.3f,
                          ground - height + row + 1, 0xFFE69A);
            }
            break;
        case tower:
            // From the ground up, so that each floor is painted over the one below. The sizes go
            // 16, 13.6, 11.2 and 8.8.
            for (int floor = 0; floor < 4; ++floor)
                PaintHouse(map, x, ground - static_cast<float>(floor) * 7,
                           16 - 2.4f * static_cast<float>(floor), 1);
            break;
        case station:
            block(x - 8, ground - 3, x + 8, ground, 0x7C8FB8);
            map.Blob(x, ground - 6, 7, 6, 0x9FB2D8);
            map.Blob(x + 1.4f, ground - 7.4f, 4.4f, 3.6f, 0xE2EEFB);
            block(x - 0.5f, ground - 19, x + 0.5f, ground - 11, woodDeep);
            map.Blob(x, ground - 19, 1.8f, 1.8f, lacquer);
            break;
        case arena:
            map.Blob(x, ground - 3, 14, 5.4f, 0x8C6A5C);
            map.Blob(x, ground - 5, 13, 4.8f, 0xE6D2B8);
            map.Blob(x, ground - 4.4f, 9, 3, 0xB98A6C);
            for (float side : {-13.0f, 13.0f}) {
                block(x + side - 0.4f, ground - 17, x + side + 0.4f, ground - 4, woodDeep);
                map.Polygon({{x + side + 0.4f, ground - 17},
                             {x + side + 6, ground - 15},
                             {x + side + 0.4f, ground - 13}},
                            lacquer);
            }
            break;
    }
}

Picture Draw(const Planet &planet, unsigned seed) {
    // Rounded up, so that the last pixels are covered when scale is 4; Part cuts off the surplus
    // at the end.
    Strip map((planet.width + 3) / Strip::scale, (planet.height + 3) / Strip::scale, seed);
    const Land land(planet);
    map.Paint([&](float x, float y) {
        const float depth = Height(map, land, x, y);
        Colour colour = planet.deep.Mix(planet.sea, Smooth(-26, -16, depth))
                            .Mix(planet.shallow, Smooth(-7, -5.5f, depth));
        // Lines of equal depth follow the coast, so a sine of the depth draws foam along it, one
        // line for each 4.5 of depth. It fades out towards -15 and ends at -1, before the sand;
        // only crests above 0.9 show.
        const float wave = std::sin(depth * 1.4f) * Smooth(-15, -7, depth) * Smooth(-1, -3, depth);
        colour = colour.Mix(cloud, 0.28f * Smooth(0.9f, 0.99f, wave));
        colour = colour.Mix(planet.beach, Smooth(-0.2f, 0.2f, depth));
        // Sea and sand are done here. The grass and its rim start farther in, so the steps below
        // would not change this colour.
        if (depth < 1) return colour;
        const float meadow = depth - 2.6f, patch = map.Noise(x + 90, y, 24, 3);
        const Colour grass = planet.light.Mix(planet.plain, Smooth(0.4f, 0.44f, patch))
                                 .Mix(planet.dark, 0.5f * Smooth(0.6f, 0.64f, patch));
        // A dark rim, full at a depth of 2.6, then grass over it from 3.3 to 3.7.
        colour = colour.Mix(planet.dark, Smooth(-0.5f, 0, meadow)).Mix(grass, Smooth(0.7f, 1.1f, meadow));
        // The sine makes the path wind. It shows up to about 1 from the road, meadow keeps it off
        // the coast, and the last factor cuts it into slanting dashes: sand shows where the sine
        // is above about -0.5, two thirds of the way.
        const float road = land.FromRoad(x, y + 2 * std::sin(x / 9));
        return colour.Mix(planet.beach, 0.9f * Smooth(1.3f, 0.8f, road) * Smooth(1, 2, meadow) *
                                            Smooth(-0.2f, 0.2f, std::sin((x + y) * 1.1f) + 0.5f));
    });
    // Waves, trees, places and clouds take their throws from these dice in turn, so one throw more
    // or less in a step shifts all that come after it.
    Dice dice(seed);
    for (int i = 0; i < 170; ++i) {  // waves
        const float x = dice.Between(6, map.Width() - 6), y = dice.Between(4, map.Height() - 4);
        // Waves keep to water deeper than 12. Throws that miss are dropped, so 170 is the most
        // there can be.
        if (Height(map, land, x, y) > -12) continue;
        for (float side : {-1.0f, 1.0f})
            map.Blob(x + side * 1.9f, y, 2, 0.32f, planet.shallow.WithAlpha(150), side * 0.35f);
    }
    for (int i = 0; i < 260; ++i) {  // single trees, far from the places
        const float x = dice.Between(6, map.Width() - 6), y = dice.Between(12, map.Height() - 4);
        const bool isFree =
            std::all_of(planet.places.begin(), planet.places.end(), [&](const SmallMapPlace &place) {
                // Being outside in one direction is enough: a tree 10 to the right of a place and
                // 14 above it is free, but one 10 to the right and 10 above is not.
                return std::abs(static_cast<float>(place.x) / Strip::scale - x) > 17 ||
                       std::abs(static_cast<float>(place.y) / Strip::scale - y) > 13;
            });
        if (!isFree || Height(map, land, x, y) < 6) continue;
        PaintFoliage(map, {{x, y - 2.4f, dice.Between(1.8f, 3)}}, 1.6f, planet.leaves, dice);
    }
    // A copy, as planet is const. Sorted by y, places lower on the map are painted later and cover
    // those behind them.
    std::vector<SmallMapPlace> places = planet.places;
    std::sort(places.begin(), places.end(),
              [](const SmallMapPlace &a, const SmallMapPlace &b) { return a.y < b.y; });
    for (const SmallMapPlace &place : places) PaintPlace(map, planet, place, dice);
    for (int i = 0; i < 7; ++i)
        PaintCloud(map, dice.Between(20, map.Width() - 20), dice.Between(20, map.Height()),
                   dice.Between(26, 50), dice.Between(8, 13), dice);
    return map.Drawn().Part(0, 0, planet.width, planet.height);
}

// number picks the colours and the places alike, so paints must keep the order of worldMapPlanets.
Picture DrawLarge(std::size_t number) {
    const WorldMapPlanet &shown = worldMapPlanets[number];
    Planet planet{paints[number], shown.width, shown.height, {}};
    for (const WorldMapPlace &place : shown.places) planet.places.push_back({place.mapId, place.x, place.y});
    return Draw(planet, static_cast<unsigned>(number) + 3);
}

// Everything on it is drawn larger first, so that it fits between its neighbours.
Picture DrawSmall(std::size_t number) {
    constexpr int width = 250, height = 220, larger = 6;  // real pixels for each logical one
    Planet planet{paints[number], width * larger, height * larger, {}};
    // The places grow with the map: (100, 50) becomes (600, 300) on a sheet of 1500 by 1320.
    for (const SmallMapPlace &place : smallMapPlaces[number])
        planet.places.push_back({place.mapId, place.x * larger, place.y * larger});
    // These seeds start above those of the large maps, which are 3 to 8.
    return Draw(planet, static_cast<unsigned>(number) + 20)
        .ScaledTo(width * Strip::scale, height * Strip::scale);
}

}  // namespace

void DrawFamily(const Folder &folder) {
    Together painting;
    for (std::size_t i = 0; i < std::size(paints); ++i)
        painting.Start([&folder, i] {
            folder.Save(std::string("res/x4/MiniMap/") + worldMapPlanets[i].picture, DrawLarge(i));
        });
    // The small maps are counted by their lists of places, but DrawSmall also reads paints, so
    // there must not be more lists than paints.
    for (std::size_t i = 0; i < smallMapPlaces.size(); ++i)
        painting.Start(
            [&folder, i] { folder.SaveForEachZoom("/img/map" + std::to_string(i), DrawSmall(i)); });
    painting.Finish();
}

}  // namespace art
