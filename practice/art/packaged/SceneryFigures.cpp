// What moves on the painted maps, in pixels of the map. Where a figure has its (0, 0) stands beside it.

#include "practice/art/Figure.h"
#include "practice/art/Garden.h"
#include "practice/art/Light.h"
#include "practice/art/Strip.h"
#include "practice/art/packaged/Family.h"

namespace art {
namespace {

using namespace palette;

// Takes turns, not radians. A whole multiple of t inside it gives the same value at t and at t +
// 1, so swings that are in sight all the time use factors such as 2, 5 or 11; a fraction there
// would jolt where the animation starts again.
float Wave(float turns) {
    return std::sin(turns * light::turn);
}

// Whatever comes and goes, over and over: how far it has got, from 0 to 1. Nobody sees it jump back.
float Life(float t, float phase, int rounds = 1) {
    // With t = 0.5, phase = 0.75 and one round, way is 1.25 and the result 0.25. The phase may
    // pass 1, but only whole rounds give the same value at t = 0 and at t = 1.
    const float way = static_cast<float>(rounds) * t + phase;
    return way - std::floor(way);
}
// Opacity over one life: zero until 0.05, full from comes to goes, zero again from 0.95. Both ends
// are dark because that is where Life falls from 1 to 0 and whatever uses it leaps back to its
// start. So comes has to stay above 0.05 and goes below 0.95.
float Seen(float life, float comes = 0.3f, float goes = 0.6f) {
    return Smooth(0.05f, comes, life) * Smooth(0.95f, goes, life);
}

Colour Clear(Colour colour, float alpha) {
    return colour.WithAlpha(light::Alpha(alpha));
}

Look Additive(float size = 1) {
    Look look;
    look.blend = "additive";
    look.scaleX = look.scaleY = size;
    return look;
}

// The name ties a bone, what hangs on it and its motion together, so the loops below build it once
// and hand the same string to Bone, Hang and Move.
std::string Numbered(const char *name, int number) {
    return name + std::to_string(number);
}

Sheet::Drawing AddGlow(Sheet &sheet, Colour colour) {
    Sketch glow;
    glow.Free(Shape().Ball({0, 0}, 20), colour, 20);
    return sheet.Add(glow);
}

// ---- Water. Foam is white, like the lines that are painted on the sea.

// The front of a wave that runs up a beach: foam, and clear water behind it.
Picture Surf(int width, unsigned seed) {
    constexpr int height = 30;
    Strip surf(width, height, seed);
    const auto all = static_cast<float>(width);
    surf.Paint([&](float x, float y) {
        // end is 0 at either side and 0.5 in the middle. Through tip it bows the front: before the
        // noise that lies at row 15 at the sides and at row 6 from 34% of the width inwards. Rows
        // count downwards, so the middle runs farthest up the beach.
        const float end = std::min(x, all - x) / all, tip = Smooth(0, 0.34f, end);
        const float front = 15 - 9 * tip + 4 * surf.Noise(x, 4, 46, 2) + 1.6f * surf.Noise(x, 9, 9, 1);
        const float depth = y - front, foam = (1.2f + 3 * surf.Noise(x, 20, 17, 2)) * tip;
        // Cuts at -0.3 and not at 0, which leaves a narrow rim where the edge computed below can
        // fade out instead of ending in steps.
        if (depth < -0.3f) return Colour();
        const float holes =
            Smooth(0.52f, 0.6f, surf.Noise(x, y * 1.7f, 7, 2)) * Smooth(foam, foam + 5, depth);
        const float water = 0.62f * Smooth(15, 2, depth), lace = 0.55f * holes * Smooth(13, 4, depth);
        const float white = Smooth(foam + 0.5f, foam, depth);
        const float edge = std::clamp(depth * Strip::scale + 0.5f, 0.0f, 1.0f) * Smooth(0, 0.2f, end);
        return Clear(seaLight.Mix(cloud, std::max(white, lace)),
                     edge * std::max({white * 0.96f, water, lace}));
    });
    return surf.Drawn();
}

// A long, low swell that comes in: light on its back, shade below.
Picture Swell(int width) {
    constexpr int height = 10;
    Strip swell(width, height, 5);
    const auto all = static_cast<float>(width);
    swell.Paint([&](float x, float y) {
        // along is 0 in the middle and 1 at the ends. The height follows: 4.4 in the middle, about
        // 2.9 halfway out (0.75 to the power of 1.5 is 0.65), 0 at the tips. x must stay within
        // the width, since pow gives no number for a negative base with such an exponent.
        const float along = std::abs(2 * x / all - 1), high = 4.4f * std::pow(1 - along * along, 1.5f);
        const float depth = y - (6 - high) - 0.5f * swell.Noise(x, 3, 11, 2);
        if (depth < -0.3f) return Colour();
        const float white = Smooth(0.35f * high + 0.2f, 0.35f * high - 0.2f, depth);
        const float edge = std::clamp(depth * Strip::scale + 0.5f, 0.0f, 1.0f) * Smooth(1, 0.75f, along);
        return Clear(seaDeep.Mix(cloud, white),
                     edge * std::max(0.95f * white, 0.5f * Smooth(high + 1, 0.4f * high, depth)));
    });
    return swell.Drawn();
}

Sketch Streak(float length) {
    Sketch streak;
    streak.Free(Shape().Oval({0, 0}, length / 2, 0.65f), cloud);
    return streak;
}

// Draws the water onto one sheet, which the three water figures and the palm share. Members are
// initialised in the order of their declaration and the drawings are added to sheet right there,
// so sheet has to remain the first. Glint can serve as an initialiser because it uses nothing but
// sheet.
struct Sea {
    Sheet sheet;
    Sheet::Drawing surfs[2] = {sheet.Add(Surf(190, 3), {95, 12}), sheet.Add(Surf(230, 8), {115, 12})};
    Sheet::Drawing swell = sheet.Add(Swell(170), {85, 6});
    Sheet::Drawing streaks[3] = {sheet.Add(Streak(34)), sheet.Add(Streak(22)), sheet.Add(Streak(13))};
    Sheet::Drawing glint = Glint();

    Sheet::Drawing Glint() {
        Sketch glint;
        Moment{glint, 0}.Glow({0, 0}, 5, cloud, 0.7f);
        Moment{glint, 0}.Star({0, 0}, 7, cloud, 4, 0.1f);
        return sheet.Add(glint);
    }
};

// Runs up the beach and back; the next one comes before it is gone.
void AddSurf(Figure &figure, Figure::Motion &motion, const Sea &sea, int waves, float reach) {
    // The waves are spread evenly over one life: with two of them, the second is at 0.5 when the
    // first begins. Picture and sideways offset alternate, so neighbours differ.
    for (int i = 0; i < waves; ++i) {
        const std::string name = Numbered("surf", i);
        const float phase = static_cast<float>(i) / static_cast<float>(waves);
        const auto run = [phase](float t) { return Life(t, phase); };
        figure.Bone(name, "", {i % 2 == 0 ? -7.0f : 9.0f, 0});
        figure.Hang(name, name, sea.surfs[i % 2]);
        motion.Move(
            name, [=](float t) { return 4 * Wave(run(t)); },
            [=](float t) {
                const float life = run(t);  // comes fast and goes slowly
                // For a reach of 8 this starts at 6, is at -6 when life is about 0.37 (which to
                // the power of 0.7 is 0.5, the top of the sine) and ends at 6 again. The exponent
                // is what makes the way up shorter than the way back.
                return reach * (0.75f - 1.5f * std::sin(3.1416f * std::pow(life, 0.7f)));
            });
        motion.Scale(
            name, [=](float t) { return 0.94f + 0.08f * run(t); },
            [=](float t) { return 0.7f + 0.45f * std::sin(3.1416f * run(t)); });
        motion.Fade(name, [=](float t) { return Seen(run(t), 0.28f, 0.5f); });
    }
}

// About 200 wide, on the line where the beach ends.
Figure ShoreWaves(const Sea &sea) {
    Figure figure;
    // SeaHouse.cpp asks for this motion by the name "animation", as it does for the other figures
    // of the sea, so a new name has to be changed there too.
    AddSurf(figure, figure.Animate("animation", 6), sea, 2, 8);
    return figure;
}

// About 240 wide, and 50 below the line where the beach ends: swells come in and break there.
Figure HouseWaves(const Sea &sea) {
    constexpr int swells = 4;
    Figure figure;
    Figure::Motion &motion = figure.Animate("animation", 8);
    for (int i = 0; i < swells; ++i) {
        const std::string name = Numbered("swell", i);
        const float phase = static_cast<float>(i) / swells, side = i % 2 == 0 ? -26.0f : 30.0f;
        figure.Bone(name, "", {side, 0});
        figure.Hang(name, name, sea.swell);
        // A swell travels from 52 below the line to 8 below it while it grows, and has faded by
        // then. It gives way to the surf added last, which plays between 4.5 and -4.5.
        motion.Move(
            name, [=](float t) { return 12 * Life(t, phase); },
            [=](float t) { return 52 - 44 * Life(t, phase); });
        motion.Scale(
            name, [=](float t) { return 0.7f + 0.5f * Life(t, phase); },
            [=](float t) { return 0.5f + 0.9f * Life(t, phase); });
        motion.Fade(name, [=](float t) { return 0.9f * Seen(Life(t, phase), 0.35f, 0.75f); });
    }
    AddSurf(figure, motion, sea, 2, 6);
    return figure;
}

// Lines of light on open water, 300 wide and 70 high about (0, 0).
Figure Gleam(const Sea &sea) {
    constexpr int lines = 18, glints = 6;
    Figure figure;
    Figure::Motion &motion = figure.Animate("animation", 8);
    // A fixed seed, so each run gives the same water. The numbers come in sequence, and an extra
    // roll anywhere in the loop shifts everything after it.
    Dice dice(12);
    for (int i = 0; i < lines + glints; ++i) {
        const bool isGlint = i >= lines;
        const std::string name = Numbered("light", i);
        // near stands for perspective: 0.43 at the far edge (y = -35) and 1.07 at the near one (y
        // = 35). It shrinks both the size and the drift of what is far away.
        const float y = dice.Between(-35, 35), near = 0.75f + y / 110, phase = dice.Between(0, 1);
        const float drift = dice.Between(5, 14) * near;
        const int rounds = isGlint ? 4 : dice.Whole(1, 2);
        figure.Bone(name, "", {dice.Between(-135, 135), y});
        figure.Hang(name, name, isGlint ? sea.glint : sea.streaks[i % 3], {}, isGlint ? Additive() : Look());
        motion.Move(
            name, [=](float t) { return drift * (Life(t, phase, rounds) - 0.5f); },
            [](float) { return 0.0f; });
        const auto size = [=](float t) { return near * std::sin(3.1416f * Life(t, phase, rounds)); };
        // Within one life, size goes from 0 to near and back. A glint uses it on both axes and
        // flashes up from a point; a streak uses it for its width only. Figure::Motion::Wave is a
        // type here, not the function Wave above: it gives both arms of the choice a common type.
        motion.Scale(
            name, size, isGlint ? Figure::Motion::Wave(size) : [near](float) { return near; });
        motion.Fade(
            name, [=](float t) { return (isGlint ? 1 : 0.85f) * Seen(Life(t, phase, rounds), 0.4f, 0.6f); });
    }
    return figure;
}

// ---- The palm: 125 high, its foot at (0, 0).

struct Palm {
    static constexpr int trunkPieces = 6, frondPieces = 3;
    static constexpr float trunkLength = 15, frondLength = 18;

    // Has to be declared before nut, whose initialiser already draws on it. The nut is therefore
    // the first on the sheet; trunk and fronds follow in the body of the constructor.
    Sheet &sheet;
    std::vector<Sheet::Drawing> trunk, palmFronds[3];  // by how near they are
    Sheet::Drawing nut = Nut();

    explicit Palm(Sheet &sheet) : sheet(sheet) {
        for (int i = 0; i < trunkPieces; ++i) trunk.push_back(sheet.Add(TrunkPiece(i), {9, 18}));
        constexpr Leaves tones[] = {{leafShade, leafShade, 0x2C7C5A, leafDeep},
                                    {leafShade, leafDeep, 0x55AE5A, leaf},
                                    {leafDeep, leaf, 0x9BD662, leafLight}};
        for (int tone = 0; tone < 3; ++tone)
            for (int i = 0; i < frondPieces; ++i)
                palmFronds[tone].push_back(sheet.Add(FrondPiece(i, tones[tone]), {12, 16}));
    }

    // Upwards from its joint, with a little more at both ends for when it bends.
    static Picture TrunkPiece(int number) {
        Strip piece(18, 21);
        piece.Paint([&](float x, float y) {
            // t runs along the whole trunk, not along the piece, so shape and rings continue
            // across a joint: piece 0 at up = 15 and piece 1 at up = 0 both have t = 1/6.
            const float up = 18 - y, t = (static_cast<float>(number) + up / trunkLength) / trunkPieces;
            const float half = 2.7f + 2.6f * std::pow(std::clamp(1 - t, 0.0f, 1.0f), 5.0f) + 0.7f * (1 - t);
            const float across = (x - 9) / half, ring = t * 18 - std::floor(t * 18);
            const Colour colour = Colour(0x6B4A3C)
                                      .Mix(0xA57C55, Smooth(-0.35f, -0.25f, across))
                                      .Mix(0xD9B07C, Smooth(0.3f, 0.4f, across))
                                      .Mix(0x6B4A3C, 0.55f * Smooth(0.78f, 0.84f, ring));
            // A piece reaches 1.6 pixels past its joints, so that no gap opens on the outer side
            // when the trunk bends. Piece 0 has no such rest below: the foot ends at its joint, on
            // the ground.
            const float ends = std::min(up + (number == 0 ? 0.0f : 1.6f), trunkLength + 1.6f - up);
            return colour.WithAlpha(Covered(std::min((1 - std::abs(across)) * half, ends)));
        });
        return piece.Drawn();
    }

    // Leaflets on both sides of a rib that runs to the right.
    static Picture FrondPiece(int number, const Leaves &leaves) {
        constexpr int leaflets = 10;
        Strip piece(46, 32);
        for (int i = 0; i < leaflets; ++i) {
            const float here = (static_cast<float>(i) + 0.5f) / leaflets,
                        t = (static_cast<float>(number) + here) / frondPieces;
            const float length = 2 + 9 * std::sin((0.16f + 0.8f * t) * 3.1416f);
            const float x = 12 + here * frondLength;
            for (const float side : {-1.0f, 1.0f}) {
                const float turn = side * (0.95f - 0.5f * t);
                piece.Blob(x + std::cos(turn) * length / 2, 16 + std::sin(turn) * length / 2, length * 0.56f,
                           1.05f,
                           i % 5 == 2 ? leaves.light
                           : side < 0 ? leaves.plain
                                      : leaves.deep,
                           turn);
            }
        }
        // The rib comes last and lies over the roots of the leaflets. It reaches about 10 to
        // either side of its middle, where 9 would fill the piece, and so overlaps its neighbours.
        piece.Blob(12 + frondLength / 2, 16, frondLength * 0.56f, 0.55f, leaves.light);
        return piece.Drawn();
    }

    Sheet::Drawing Nut() {
        Strip nut(8, 8);
        nut.Blob(4, 4, 3.1f, 3.3f, 0x6B4A3C);
        nut.Blob(4.6f, 3.4f, 2.1f, 2.2f, 0xB07F4F);
        return sheet.Add(nut.Drawn(), {4, 4});
    }
};

// Builds the palm as chains of bones: each trunk piece hangs on the one below it, the crown on the
// last, and each frond is a chain of three from the crown. A turn is passed on to everything
// farther out, so small turns add up to a wide sway at the top.
Figure PalmInTheWind(Sheet &sheet) {
    const Palm palm(sheet);
    Figure figure;
    Figure::Motion &motion = figure.Animate("animation", 6);
    const auto wind = [](float t) { return 0.75f * Wave(t) + 0.35f * Wave(2 * t + 0.2f); };

    std::string below;
    for (int i = 0; i < Palm::trunkPieces; ++i) {
        const std::string name = Numbered("trunk", i);
        figure.Bone(name, below, {0, i == 0 ? 0 : -Palm::trunkLength}, i == 0 ? 2.0f : 2.4f);
        figure.Hang(name, name, palm.trunk[i]);
        motion.Turn(name, [=](float t) { return 0.75f * wind(t - 0.02f * static_cast<float>(i)); });
        below = name;
    }
    // Undoes the lean of the trunk, 2 + 5 * 2.4 = 14 degrees, so the fronds can be laid out as if
    // it stood upright. Another lean or number of trunk pieces needs another number here.
    figure.Bone("crown", below, {0, -Palm::trunkLength}, -14);

    // This palmFronds is a table of where the fronds end, not the pictures of the same name inside
    // Palm.
    for (int i = 0; i < std::ssize(palmFronds); ++i) {
        const auto &[endX, endY, rise, tone] = palmFronds[i];
        const float side = endX < 0 ? -1.0f : 1.0f;
        // The angle of a piece is the slope, at its middle, of a curve from the crown to (endX,
        // endY) that is bent upwards by rise. It takes endX without its sign, as if the frond went
        // to the right; the mirrored bone does the rest. The bindings are copied under their own
        // names because not every compiler lets a lambda capture them directly.
        const auto slope = [&, endX = endX, endY = endY, rise = rise](int piece) {
            const float t = (static_cast<float>(piece) + 0.5f) / Palm::frondPieces;
            return std::atan2(endY - 3.2f * rise * (1 - 2 * t), std::abs(endX)) * 180 / 3.1416f;
        };
        const float size = (std::hypot(endX, endY) + rise * 0.75f) / (Palm::frondPieces * Palm::frondLength);
        std::string holder = "crown";
        for (int piece = 0; piece < Palm::frondPieces; ++piece) {
            const std::string name = Numbered("frond", i) + Numbered("-", piece);
            if (piece == 0) {
                // A bone of its own carries the size and, for fronds to the left, the mirror. The
                // slope sits on the bone below it and so acts inside the mirrored space, where the
                // same angle serves both sides.
                figure.Bone(name + "side", holder, {}, 0, side * size, size);
                figure.Bone(name, name + "side", {}, slope(0));
            } else {
                // The piece already inherits the angle of the one before it, so only the
                // difference is added.
                figure.Bone(name, holder, {Palm::frondLength, 0}, slope(piece) - slope(piece - 1));
            }
            figure.Hang(name, name, palm.palmFronds[tone][piece]);
            const float late = 0.05f * static_cast<float>(piece) + 0.13f * static_cast<float>(i);
            motion.Turn(name, [=](float t) {
                // Outer pieces swing more: 1.5, 2.5 and 3.5. A mirrored bone turns the other way,
                // so side is multiplied into the wind to push both halves of the crown in one
                // direction.
                return (1.5f + static_cast<float>(piece)) *
                       (1.5f * side * wind(t - late / 3) + 0.9f * Wave(4 * t - late * 2));
            });
            holder = name;
        }
    }
    for (int i = 0; const Point at : {Point{-3.4f, 2}, {3, 3}, {0, 5.6f}})
        figure.Hang(Numbered("nut", i++), "crown", palm.nut, at);
    return figure;
}

// ---- Fire: 50 wide on (0, 0), with smoke up to 170.

struct Flames {
    Sheet::Drawing coats[3], flick, ember, smoke, log, glow;

    explicit Flames(Sheet &sheet) {
        constexpr Colour colours[] = {0xF0602F, 0xFFA936, 0xFFEFB0};
        for (int i = 0; i < 3; ++i) {
            const float size = 1 - 0.27f * static_cast<float>(i);
            Sketch coat;
            coat.Free(Tongue(size), colours[i], 1);
            coats[i] = sheet.Add(coat);
        }
        Sketch small;
        small.Free(Shape().Lock({0, 0}, {-2, -4}, {1, -10}, 2.4f), 0xFF8A36, 0.8f);
        small.Free(Shape().Ball({0, 0}, 1.3f), 0xFFE38A, 0.8f);
        flick = sheet.Add(small);
        Sketch spark;
        Moment{spark, 0}.Glow({0, 0}, 3.4f, 0xFF9A40, 0.8f);
        Moment{spark, 0}.Glow({0, 0}, 1.2f, 0xFFF0B8, 1);
        ember = sheet.Add(spark);
        Sketch puff;
        const std::vector<Shape::Joint> balls{
            {{0, 0}, 9}, {{-8, 3}, 6}, {{8, 3}, 6.5f}, {{3, -6}, 6}, {{-5, -5}, 5}};
        // One puff in three layers: the same cluster, with its balls grown by more and shifted by
        // 0.4 of it. The dark layer (1.5) shows at the lower left, the pale one (-3) lies towards
        // the upper right. The smallest radius, 5 - 3 = 2, stays above zero.
        for (const auto &[more, colour] : {std::pair(1.5f, Colour(0x4A3B5C, 150)),
                                           {0.0f, Colour(0x5E4D70, 190)},
                                           {-3.0f, Colour(0x8A7797, 120)}}) {
            Shape shape(3);
            for (const Shape::Joint &ball : balls)
                shape.Ball(ball.at + Point{-more * 0.4f, more * 0.4f}, ball.radius + more);
            puff.Free(shape, colour, 5);
        }
        smoke = sheet.Add(puff);
        Sketch wood;
        wood.Form(Shape().Limb({{{-17, 0}, 2.8f}, {{17, -1}, 2.2f}}), {0x7A4A44, 0x4E2F3A, 0x33202E}, 1,
                  0.5f);
        for (const float x : {-10.0f, -2.0f, 7.0f})
            wood.Mark(Shape().Oval({x, -0.6f}, 2.6f, 0.6f, 0.2f), 0xFF8A36, 0.6f);
        log = sheet.Add(wood);
        glow = AddGlow(sheet, 0xFF8A3A);
    }

    // Its foot is near (0, 0), so when Fire scales a tongue the tip leaps up while the base stays
    // where it is.
    static Shape Tongue(float size) {
        return Shape(3)
            .Lock({0, -6 * size}, {-5 * size, -20 * size}, {2 * size, -40 * size}, 7.4f * size)
            .Ball({0, -6 * size}, 7.6f * size);
    }
};

// What is hung first is painted first: smoke, glow, the log behind, flames, sparks, the log in
// front. That order is what makes the fire burn between the two logs.
Figure Fire(Sheet &sheet) {
    const Flames flames(sheet);
    Figure figure;
    Figure::Motion &motion = figure.Animate("animation", 4);

    constexpr int puffs = 9;
    for (int i = 0; i < puffs; ++i) {
        const std::string name = Numbered("smoke", i);
        const float phase = static_cast<float>(i) / puffs, side = 0.5f * Wave(static_cast<float>(i) * 0.37f);
        const auto life = [phase](float t) { return Life(t, phase); };
        figure.Bone(name, "");
        figure.Hang(name, name, flames.smoke);
        motion.Move(
            name, [=](float t) { return 10 * side + 26 * life(t) * life(t) + 5 * Wave(life(t) + side); },
            [=](float t) { return -34 - 128 * life(t); });
        motion.Turn(name, [=](float t) { return 70 * side * life(t); });
        const auto size = [=](float t) { return 0.65f + 1.4f * life(t); };
        motion.Scale(name, size, size);
        motion.Fade(name, [=](float t) { return 0.62f * Seen(life(t), 0.3f, 0.35f); });
    }

    figure.Bone("glow", "", {0, -18});
    figure.Hang("glow", "glow", flames.glow, {}, Additive(3));
    motion.Fade("glow", [](float t) { return 0.3f + 0.08f * Wave(5 * t) + 0.05f * Wave(9 * t); });
    figure.Bone("logBehind", "", {1, -3}, 14);
    figure.Hang("logBehind", "logBehind", flames.log);

    // Tongues that melt into one fire: first the red of all, then the yellow, then what is hottest.
    constexpr struct {
        float x, size;
    } tongues[] = {{-15, 0.6f}, {-8, 0.92f}, {1, 1.25f}, {9, 0.96f}, {16, 0.62f}};
    for (int i = 0; i < std::ssize(tongues); ++i) {
        const std::string name = Numbered("tongue", i);
        const float own = static_cast<float>(i) * 0.37f, size = tongues[i].size;
        figure.Bone(name, "", {tongues[i].x, -1}, tongues[i].x * -0.5f);
        motion.Turn(name, [=](float t) { return 7 * Wave(5 * t + own) + 4 * Wave(8 * t - own); });
        // The same wave narrows a tongue while it stretches it, so the flame seems to keep its
        // mass.
        motion.Scale(
            name, [=](float t) { return size * (1 - 0.09f * Wave(7 * t + own)); },
            [=](float t) { return size * (1 + 0.16f * Wave(7 * t + own) + 0.1f * Wave(11 * t + 2 * own)); });
    }
    // The coats have to be the outer loop. With the tongues outside, the red of one would cover
    // the yellow of its neighbour and the flames would no longer melt together.
    for (int coat = 0; coat < 3; ++coat)
        for (int i = 0; i < std::ssize(tongues); ++i)
            figure.Hang(Numbered("flame", i) + Numbered("-", coat), Numbered("tongue", i),
                        flames.coats[coat]);

    constexpr int loose = 14;
    for (int i = 0; i < loose; ++i) {
        const bool isFlick = i < 5;
        const std::string name = Numbered("loose", i);
        const float phase = static_cast<float>(i) * 0.618f, side = Wave(static_cast<float>(i) * 0.29f);
        const int rounds = isFlick ? 3 : 2;
        const auto life = [=](float t) { return Life(t, phase, rounds); };
        const float high = isFlick ? 40.0f : 95 + 20 * side;
        figure.Bone(name, "", {side * 13, isFlick ? -28.0f : -14.0f});
        figure.Hang(name, name, isFlick ? flames.flick : flames.ember, {}, isFlick ? Look() : Additive());
        // Wave gets 1.3 times life here, so it does not come back to where it began. The jump
        // stays hidden, because Seen is zero at both ends of a life.
        motion.Move(
            name, [=](float t) { return (isFlick ? 3 : 12) * Wave(1.3f * life(t) + phase) + 8 * life(t); },
            [=](float t) { return -high * life(t); });
        const auto size = [=](float t) { return (isFlick ? 1.2f : 1.0f) * (1 - 0.75f * life(t)); };
        motion.Scale(name, size, size);
        motion.Fade(name, [=](float t) { return Seen(life(t), 0.15f, 0.5f); });
    }
    figure.Bone("logBefore", "", {-1, -2.5f}, -11);
    figure.Hang("logBefore", "logBefore", flames.log);
    return figure;
}

// ---- A pipe out of an old wall. Its water falls 64 to (0, 0).

struct Fountain {
    Sheet::Drawing pipe, stream, streak, drop, foam, ring;

    explicit Fountain(Sheet &sheet) {
        Sketch mouth;
        constexpr Tint stone{0xC98A66, 0x6E5A62, 0x2A2638}, bronze{0xE8A868, 0x94603F, 0x4C2F36};
        constexpr float thin = 0.4f;
        mouth.Form(Shape().Oval({-33, -66}, 11, 12), stone, 1.4f, thin);
        mouth.Mark(Shape().Oval({-32.4f, -65.4f}, 8, 9), 0x1E1826);
        mouth.Form(Shape().Limb({{{-30, -66}, 6}, {{-8, -66}, 6}}), bronze, 1.8f, thin);
        for (const float x : {-22.0f, -9.0f})
            mouth.Form(Shape().Box(x, -73.5f, x + 4, -58.5f, 2), bronze, 1.2f, thin);
        mouth.Form(Shape().Oval({-3, -66}, 3.4f, 8), bronze, 1, thin);
        mouth.Mark(Shape().Oval({-2.4f, -66}, 2, 6), 0x1E1826);
        pipe = sheet.Add(mouth);

        Strip water(24, 70, 4);
        water.Paint([&](float x, float y) {
            // The stream bends from column 2 at the top to column 15 at row 68. Held at column 15,
            // that is -13 to 0, the same curve as pathX in Pipe, and the streaks follow the water
            // only while the two agree. min stops the bend in the last rows.
            const float t = y / 68, middle = 2 + 13 * std::sqrt(std::min(t, 1.0f));
            const float half = 4.4f - 1.4f * t - 2.2f * Smooth(0.1f, 0, t);
            const float across = (x - middle) / half;
            const float lines = Smooth(0.5f, 0.62f, water.Noise(x - middle, y * 0.12f, 3, 1));
            return Clear(
                sea.Mix(seaLight, 0.5f + 0.5f * lines).Mix(cloud, Smooth(0.55f, 0.8f, std::abs(across))),
                0.86f * std::clamp((1 - std::abs(across)) * half * Strip::scale, 0.0f, 1.0f) *
                    Smooth(70, 62, y));
        });
        stream = sheet.Add(water.Drawn(), {15, 66});
        Sketch line;
        line.Free(Shape().Oval({0, 0}, 0.8f, 7), cloud, 0.6f);
        streak = sheet.Add(line);
        Sketch ball;
        ball.Free(Shape().Ball({0, 0}, 1.5f), seaLight);
        ball.Free(Shape().Ball({0.3f, -0.3f}, 0.9f), cloud);
        drop = sheet.Add(ball);
        Sketch foamy;
        foamy.Free(Shape(2).Ball({0, 0}, 4).Ball({-4, 1}, 3).Ball({4, 1}, 3), cloud.WithAlpha(235), 1.2f);
        foam = sheet.Add(foamy);
        Sketch ripple;
        ripple.Free(Shape().Ring({0, 0}, 20, 4.4f, 1.1f), cloud);
        ring = sheet.Add(ripple);
    }
};

Figure Pipe(Sheet &sheet) {
    const Fountain fountain(sheet);
    Figure figure;
    Figure::Motion &motion = figure.Animate("animation", 3);
    const auto pathX = [](float t) { return -13 + 13 * std::sqrt(t); };

    constexpr int rings = 3;
    for (int i = 0; i < rings; ++i) {
        const std::string name = Numbered("ring", i);
        const auto life = [i](float t) { return Life(t, static_cast<float>(i) / rings, 1); };
        figure.Bone(name, "", {0, 1});
        figure.Hang(name, name, fountain.ring);
        const auto size = [=](float t) { return 0.25f + 1.2f * life(t); };
        motion.Scale(name, size, size);
        motion.Fade(name, [=](float t) { return 0.8f * Seen(life(t), 0.12f, 0.2f); });
    }
    figure.Bone("pipe", "", {-10.5f, 0});
    figure.Hang("pipe", "pipe", fountain.pipe);
    figure.Bone("stream", "");
    figure.Hang("stream", "stream", fountain.stream);
    motion.Scale(
        "stream", [](float t) { return 1 + 0.03f * Wave(5 * t); }, [](float) { return 1.0f; });
    constexpr int streaks = 7;
    for (int i = 0; i < streaks; ++i) {  // fall faster and faster
        const std::string name = Numbered("streak", i);
        const float phase = static_cast<float>(i) / streaks, side = 2.2f * Wave(static_cast<float>(i) * 0.4f);
        // The power makes it accelerate: after half a life a streak has fallen only a third of the
        // way, as 0.5 to the power of 1.6 is 0.33.
        const auto fallen = [phase](float t) { return std::pow(Life(t, phase, 2), 1.6f); };
        figure.Bone(name, "");
        figure.Hang(name, name, fountain.streak);
        motion.Move(
            name, [=](float t) { return pathX(fallen(t)) + side; },
            [=](float t) { return -60 + 56 * fallen(t); });
        motion.Turn(name, [=](float t) { return -26 * (1 - std::sqrt(fallen(t))); });
        motion.Fade(name, [=](float t) { return 0.9f * Seen(Life(t, phase, 2), 0.3f, 0.75f); });
    }
    for (int i = 0; i < 5; ++i) {
        const std::string name = Numbered("foam", i);
        const float own = static_cast<float>(i) * 0.23f, x = 4.6f * (static_cast<float>(i) - 2);
        figure.Bone(name, "", {x, -0.5f});
        figure.Hang(name, name, fountain.foam);
        const auto size = [=](float t) { return 0.85f - 0.035f * std::abs(x) + 0.2f * Wave(4 * t + own); };
        motion.Scale(name, size, size);
    }
    constexpr int drops = 12;
    for (int i = 0; i < drops; ++i) {
        const std::string name = Numbered("drop", i);
        const float phase = static_cast<float>(i) * 0.618f, out = 17 * Wave(static_cast<float>(i) * 0.31f),
                    high = 11 + 7 * Wave(static_cast<float>(i) * 0.17f);
        const auto life = [phase](float t) { return Life(t, phase, 2); };
        figure.Bone(name, "");
        figure.Hang(name, name, fountain.drop);
        // A throw: x grows evenly, while 4 * life * (1 - life) is 0, 1 and 0 at the start, middle
        // and end. So high, between 4 and 18, is the height of the arc.
        motion.Move(
            name, [=](float t) { return out * life(t); },
            [=](float t) { return -2 - 4 * high * life(t) * (1 - life(t)); });
        motion.Fade(name, [=](float t) { return Seen(life(t), 0.15f, 0.85f); });
    }
    return figure;
}

// ---- Fog: banks that drift to the right, 560 wide and 90 high about (0, 0).

Picture Bank(unsigned seed) {
    constexpr int width = 110, height = 36;
    Strip bank(width, height, seed);
    bank.Paint([&](float x, float y) {
        const float along = 2 * x / width - 1, across = 2 * y / height - 1;
        // 1 in the middle of an ellipse and 0 on its border. It fades the rim and also lifts the
        // noise near the centre, so the bank keeps a body and frays outwards.
        const float inside = 1 - std::hypot(along, across);
        const float lumps = bank.Noise(x, y * 1.6f, 26, 3);
        return Clear(Colour(0xCFE0E6).Mix(cloud, Smooth(0.3f, -0.5f, across)),
                     Smooth(0.02f, 0.75f, inside) * Smooth(0.25f, 0.7f, lumps + 0.25f * inside));
    });
    return bank.Drawn();
}

Figure Fog(Sheet &sheet) {
    constexpr int banks = 9;
    constexpr float lasts = 24;
    const Sheet::Drawing drawings[] = {sheet.Add(Bank(4), {55, 18}), sheet.Add(Bank(9), {55, 18}),
                                       sheet.Add(Bank(17), {55, 18})};
    Figure figure;
    Figure::Motion &motion = figure.Animate("animation", lasts);
    Dice dice(5);
    for (int i = 0; i < banks; ++i) {
        const std::string name = Numbered("bank", i);
        const float phase = static_cast<float>(i) / banks, y = dice.Between(-22, 24),
                    size = dice.Between(2, 3.1f);
        figure.Bone(name, "", {0, y}, 0, size, size * 0.8f);
        figure.Hang(name, name, drawings[i % 3]);
        const auto slowly = [](const std::function<std::vector<float>(float t)> &value) {
            return Curve::Of(lasts, value, 3);
        };
        motion.Move(name, slowly([=](float t) {
                        // Goes from -190 to 190 and jumps back unseen, as the opacity below is
                        // zero at both ends of a life.
                        return std::vector{-190 + 380 * Life(t, phase), 4 * Wave(t * 2 + phase)};
                    }));
        motion.Colour(name, slowly([=](float t) {
                          return std::vector{1.0f, 1.0f, 1.0f, 0.55f * Seen(Life(t, phase), 0.4f, 0.6f)};
                      }));
    }
    return figure;
}

}  // namespace

void DrawFamily(const Folder &folder) {
    // Building Sea draws the water at once, and PalmInTheWind adds the palm to the same sheet. The
    // sheet itself is saved after the figures that use it.
    Sea sea;
    const Figure palm = PalmInTheWind(sea.sheet);
    // The figures name their sheet by this path and the sheet is saved under it, so both have to
    // use the same string.
    const std::string seaSheet = "MapVude/Spine/scenery", ruinSheet = "Map190/Spine/scenery";
    ShoreWaves(sea).Save(folder, "MapVude/Spine/wave1/Wave1_SkeletonData", seaSheet);
    HouseWaves(sea).Save(folder, "MapVude/Spine/wave_vudehouse/Wave_VudeHouse_SkeletonData", seaSheet);
    Gleam(sea).Save(folder, "MapVude/Spine/water_overlay/Water_Overlay_SkeletonData", seaSheet);
    palm.Save(folder, "MapVude/Spine/caydua/CayDua_SkeletonData", seaSheet);
    sea.sheet.Save(folder, seaSheet);

    // Fire, Pipe and Fog draw on this sheet only when they are called below. Saved any earlier, it
    // would lack whatever is drawn after.
    Sheet ruins;
    Fire(ruins).Save(folder, "Map190/Spine/smokefire/SmokeFire_SkeletonData", ruinSheet);
    Pipe(ruins).Save(folder, "Map190/Spine/ongnuoc/OngNuoc_SkeletonData", ruinSheet);
    Fog(ruins).Save(folder, "Map191/Spine/fog/Fog_SkeletonData", ruinSheet);
    ruins.Save(folder, ruinSheet);
}

}  // namespace art
