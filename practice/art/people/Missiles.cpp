/*
 * Draws shots and arrows into an album and returns tables of the ids it gave them. DrawDarts fills
 * an entry for each size and colour: dots and glints are made once per colour, heads once per
 * size, except that some sizes borrow heads made earlier in the same run. DrawArrows makes one
 * entry per colour, with three directions. The small helpers fill a sketch, move it into the album
 * and hand back the id.
 */
#include "practice/art/people/Missiles.h"

#include <array>

#include "practice/art/Palette.h"

namespace art {
namespace {

using namespace palette;

// Radians, negative because y grows downwards: level, then about 26 and 45 degrees upwards.
constexpr std::array directions{0.0f, -0.46f, -0.785f};  // of the three pictures

// Monsters and people choose from these by number, so that every colour is there for small and large shots.
constexpr std::array<Tint, 6> energies{{{0xFFFBE0, 0xFFD75A, 0xF08A2C},
                                        {0xE8FFFF, 0x7FE3F0, 0x2C8FD0},
                                        {0xFBEEFF, 0xC79BFF, 0x7A4FD8},
                                        {0xFFE2B0, 0xFF8A4A, 0xD23A3A},
                                        {0xF4FFD0, 0xA6DF62, 0x3E9A5C},
                                        {0xFFFFFF, 0xDCE4F2, 0x8E9CC0}}};

// The game itself shoots some of the first five sizes. Only the three races shoot the last two.
constexpr std::array radii{3.0f, 4.4f, 5.8f, 5.8f, 5.8f, 9.0f, 14.0f};
// A shot gets its own great head if its size is 5 or 6 and its colour 0 to 2, so the races'
// colours must stay first in energies.
constexpr int sizes = radii.size(), plainSizes = 5, races = 3;

// Everything is laid out pointing right and then turned by the angle. From beat 0 to 1 the middle
// lock grows from 2.2 to 2.8 radii behind the centre and the outer ones from 1.5 to 2.1, so the
// head flickers.
int DrawHead(Album &album, const Tint &tint, float radius, float angle, float beat) {
    Sketch sketch;
    auto to = [angle](float x, float y) { return Point{x, y}.Turned(angle); };
    for (float side : {-1.0f, 0.0f, 1.0f})
        sketch.Free(
            Shape().Lock(to(0, side * radius * 0.5f), to(-radius, side * radius * (0.7f + beat * 0.3f)),
                         to(-radius * (2.2f + beat * 0.6f - std::abs(side) * 0.7f), side * radius * 0.5f),
                         radius * 0.5f),
            tint.deep);
    sketch.Free(Shape().Ball({}, radius * (1.05f + beat * 0.1f)), tint.deep);
    sketch.Free(Shape().Ball(to(radius * 0.1f, 0), radius * 0.84f), tint.plain);
    sketch.Free(Shape().Ball(to(radius * 0.25f, 0), radius * 0.52f), tint.light);
    sketch.Free(Shape().Ball(to(radius * 0.35f, 0), radius * 0.28f), cloud);
    constexpr int largest = 350;  // the sheets are for what is seen all the time
    return album.Add(std::move(sketch), largest).id;
}

int DrawDot(Album &album, Colour colour, float radius, float soft) {
    Sketch sketch;
    sketch.Free(Shape().Ball({}, radius), colour, soft * radius);
    return album.Add(std::move(sketch)).id;
}

int DrawGlint(Album &album, Colour colour, float size) {
    Sketch sketch;
    std::vector<Point> corners;
    // Even corners reach the full size and odd ones 22 percent of it, which gives four points.
    for (int i = 0; i < 8; ++i)
        corners.push_back(Point{0, i % 2 ? -size * 0.22f : -size}.Turned(static_cast<float>(i) * 0.7854f));
    sketch.Free(Shape().Facets(corners), colour);
    return album.Add(std::move(sketch)).id;
}

}  // namespace

std::vector<Dart> DrawDarts(Album &album) {
    std::vector<Dart> darts(energies.size() * sizes);
    for (std::size_t colour = 0; colour < energies.size(); ++colour) {
        const Tint &tint = energies[colour];
        constexpr int fades = 4, steps = 2;
        std::vector<int> dots;
        for (int fade = 0; fade < fades; ++fade) {
            // Goes 1, 0.75, 0.5, 0.25: the dots shrink from radius 3.2 to 1.55 while alpha falls
            // from 170 to 42.
            const float left = 1 - static_cast<float>(fade) / fades;
            dots.push_back(
                DrawDot(album, tint.plain.WithAlpha(static_cast<int>(170 * left)), 1 + 2.2f * left, 0.7f));
        }
        const int glint = DrawGlint(album, tint.light, 2.4f), smallGlint = DrawGlint(album, cloud, 1.6f);
        for (int size = 0; size < sizes; ++size) {
            const bool isGreat = size >= plainSizes && colour < races;
            // Readers need the same formula: size 5 in colour 2 is entry 5 * 6 + 2 = 32 of 42.
            Dart &dart = darts[static_cast<std::size_t>(size) * energies.size() + colour];
            dart.stepsPerTick = 1;
            dart.glowChance = 12 + 6 * size;
            for (int age = 0; age < fades * steps; ++age) {
                dart.tail.push_back(dots[age / steps]);
                dart.trail.push_back(dots[age / steps]);
                dart.glowEven.push_back(glint);
                dart.glowOdd.push_back(smallGlint);
            }
            if (size > 2 && !isGreat) {  // they are rare, and share their pictures
                // Size 2 is already filled because sizes run upwards; another order would copy an
                // empty head.
                dart.head = darts[2 * energies.size() + colour].head;
                dart.glowHead = darts[colour].glowHead;
                continue;
            }
            for (float beat : {0.0f, 1.0f}) {
                std::vector<int> moment;
                for (float angle : directions)
                    moment.push_back(DrawHead(album, tint, radii[size], angle, beat));
                // Makes six moments, three of each beat, and the glint changes with the beat.
                for (int hold = 0; hold < 3; ++hold) {
                    dart.head.push_back(moment);
                    dart.glowHead.push_back(std::vector(directions.size(), beat > 0 ? glint : smallGlint));
                }
            }
        }
    }
    return darts;
}

std::vector<Arrow> DrawArrows(Album &album) {
    std::vector<Arrow> arrows;
    for (const Tint &tint : energies) {
        // Filled in the order of directions, which has to match the order of the fields in Arrow.
        std::array<int, 3> pictures{};
        for (std::size_t i = 0; i < pictures.size(); ++i) {
            Sketch sketch;
            auto to = [&](float x, float y) { return Point{x, y}.Turned(directions[i]); };
            sketch.Free(Shape().Facets({to(-11, 0), to(-2, -1.8f), to(-4, 0), to(-2, 1.8f)}),
                        tint.plain.WithAlpha(150));
            sketch.Form(Shape().Facets({to(7, 0), to(-1, -3.6f), to(0.6f, 0), to(-1, 3.6f)}), tint, 0.8f,
                        0.6f);
            pictures[i] = album.Add(std::move(sketch)).id;
        }
        arrows.push_back({pictures[0], pictures[1], pictures[2]});
    }
    return arrows;
}

}  // namespace art
